namespace GaleHarbour;

/// <summary>The fleets that defend a port together.</summary>
public sealed class FleetSupportDlg : PendingForm;
