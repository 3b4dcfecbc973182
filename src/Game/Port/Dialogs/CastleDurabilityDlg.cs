namespace GaleHarbour;

/// <summary>What is left of the castle, and the fires in it.</summary>
public sealed class CastleDurabilityDlg : PendingForm;
