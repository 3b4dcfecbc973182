namespace GaleHarbour;

/// <summary>Blessings for a ship.</summary>
public sealed class MeridiaDlg2 : PendingForm;
