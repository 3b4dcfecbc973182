namespace GaleHarbour;

/// <summary>What castle, embassy and depot make of resources.</summary>
public sealed class ItemMakingDlg : PendingForm;
