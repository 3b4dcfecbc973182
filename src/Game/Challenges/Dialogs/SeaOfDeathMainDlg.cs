namespace GaleHarbour;

/// <summary>The sea where all harbours fight each other.</summary>
public sealed class SeaOfDeathMainDlg : PendingForm;
