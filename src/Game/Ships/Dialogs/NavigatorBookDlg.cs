namespace GaleHarbour;

/// <summary>All navigators that there are.</summary>
public sealed class NavigatorBookDlg : PendingForm;
