namespace GaleHarbour;

/// <summary>The barrel in the depot.</summary>
public sealed class RumStorageDlg : PendingForm;
