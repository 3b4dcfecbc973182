namespace GaleHarbour;

/// <summary>The arena.</summary>
public sealed class BattleOfMeridiaDlg : PendingForm;
