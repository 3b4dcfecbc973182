namespace GaleHarbour;

/// <summary>The board with everything that there is to do.</summary>
public sealed class TansyDlg : PendingForm;
