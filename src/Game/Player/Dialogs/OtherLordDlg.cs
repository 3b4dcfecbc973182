namespace GaleHarbour;

/// <summary>What another lord lets others know of himself.</summary>
public sealed class OtherLordDlg : PendingForm;
