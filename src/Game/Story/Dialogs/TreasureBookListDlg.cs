namespace GaleHarbour;

/// <summary>The sets of treasures, and the powers they give.</summary>
public sealed class TreasureBookListDlg : PendingForm;
