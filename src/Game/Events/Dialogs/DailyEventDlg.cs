namespace GaleHarbour;

/// <summary>The events of the day.</summary>
public sealed class DailyEventDlg : PendingForm;
