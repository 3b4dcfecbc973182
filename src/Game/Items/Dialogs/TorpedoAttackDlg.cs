namespace GaleHarbour;

/// <summary>Sends a torpedo against an isle.</summary>
public sealed class TorpedoAttackDlg : PendingForm;
