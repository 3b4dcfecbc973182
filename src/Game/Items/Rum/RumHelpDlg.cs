namespace GaleHarbour;

/// <summary>What the question marks of the dialogs open.</summary>
public sealed class RumHelpDlg : BaseQuestionDlg;
