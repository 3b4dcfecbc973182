namespace GaleHarbour;

/// <summary>What goods cost in the trade cities.</summary>
public sealed class WareHouseCityInfoDlg2 : PendingForm;
