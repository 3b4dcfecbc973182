namespace GaleHarbour;

/// <summary>Has somebody look at a harbour or a place before a fleet is sent there.</summary>
public sealed class FieldScoutDlg : PendingForm
{
    public static void OpenRequest() => UIFormManager.Instance.OpenUIForm<FieldScoutDlg>();
}
