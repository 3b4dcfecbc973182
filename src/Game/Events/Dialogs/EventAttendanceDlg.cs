namespace GaleHarbour;

/// <summary>Presents for every day of a running event.</summary>
public sealed class EventAttendanceDlg : PendingForm;
