namespace GaleHarbour;

/// <summary>The offers of the month.</summary>
public sealed class RecommendPackageDlg : PendingForm;
