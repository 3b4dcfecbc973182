namespace GaleHarbour;

/// <summary>Keeps all touches away until the next form opens.</summary>
public sealed class InputBlockDlg2 : InputBlockDlg;
