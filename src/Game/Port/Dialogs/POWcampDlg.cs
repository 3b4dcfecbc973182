namespace GaleHarbour;

/// <summary>The prisoners: who is held, and who may be won over.</summary>
public sealed class POWcampDlg : PendingForm
{
    /// <summary>Asks the server who is held; the answer opens the dialog.</summary>
    public static void Ask() => UIFormManager.Instance.OpenUIForm<POWcampDlg>();
}
