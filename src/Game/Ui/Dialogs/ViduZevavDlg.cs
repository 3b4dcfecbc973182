namespace GaleHarbour;

/// <summary>Fills the sides of a wide window.</summary>
public sealed class ViduZevavDlg : UIForm;
