namespace GaleHarbour;

/// <summary>The prisoners: who is held, and who may be won over.</summary>
public sealed class POWcampDlg : UIForm
{
    /// <summary>Asks the server who is held; the answer opens the dialog.</summary>
    public static void Ask() => Pending.Do();
}
