namespace GaleHarbour;

/// <summary>The chat window.</summary>
public sealed class ChatSystemDlg : UIForm
{
    public void ChangePage(eCHAT_CATEGORY category) => Pending.Do();
}
