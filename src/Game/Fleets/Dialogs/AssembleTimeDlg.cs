namespace GaleHarbour;

/// <summary>How long a rally waits for its members before it sets out.</summary>
public sealed class AssembleTimeDlg : PendingForm;
