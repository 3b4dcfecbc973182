namespace GaleHarbour;

/// <summary>What the merchants from overseas have brought.</summary>
public sealed class Delegation2Dlg : PendingForm;
