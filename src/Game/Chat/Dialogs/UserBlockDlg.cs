namespace GaleHarbour;

/// <summary>The players whose words are not shown.</summary>
public sealed class UserBlockDlg : PendingForm;
