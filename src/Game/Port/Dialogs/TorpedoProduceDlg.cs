namespace GaleHarbour;

/// <summary>Builds torpedoes.</summary>
public sealed class TorpedoProduceDlg : PendingForm;
