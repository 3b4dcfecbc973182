namespace GaleHarbour;

/// <summary>A present for every day.</summary>
public sealed class DailyAttendanceDlg : PendingForm;
