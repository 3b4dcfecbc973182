namespace GaleHarbour;

/// <summary>Everything about one ship.</summary>
public sealed class MainDetailShipDlg2 : PendingForm;
