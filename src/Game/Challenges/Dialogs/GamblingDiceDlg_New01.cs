namespace GaleHarbour;

/// <summary>Dice, for gold.</summary>
public sealed class GamblingDiceDlg_New01 : PendingForm;
