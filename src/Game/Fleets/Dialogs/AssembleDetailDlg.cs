namespace GaleHarbour;

/// <summary>One rally: who comes along, and when it sets out.</summary>
public sealed class AssembleDetailDlg : UIForm;
