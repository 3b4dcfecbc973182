namespace GaleHarbour;

/// <summary>Troops who wait in the cave because the camp is full.</summary>
public sealed class CaveStorageDlg : PendingForm;
