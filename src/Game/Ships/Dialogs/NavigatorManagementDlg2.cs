namespace GaleHarbour;

/// <summary>The navigators in service.</summary>
public sealed class NavigatorManagementDlg2 : PendingForm;
