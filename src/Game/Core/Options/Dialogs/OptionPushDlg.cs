namespace GaleHarbour;

/// <summary>Which notifications the player wants.</summary>
public sealed class OptionPushDlg : UIForm
{
    public void SavePushOption() => Pending.Do();
}
