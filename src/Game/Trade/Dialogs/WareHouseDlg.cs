namespace GaleHarbour;

/// <summary>The goods in the warehouse.</summary>
public sealed class WareHouseDlg : PendingForm;
