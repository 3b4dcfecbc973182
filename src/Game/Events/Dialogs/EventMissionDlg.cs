namespace GaleHarbour;

/// <summary>Missions of a running event.</summary>
public sealed class EventMissionDlg : PendingForm;
