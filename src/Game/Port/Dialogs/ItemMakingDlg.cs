namespace GaleHarbour;

/// <summary>Where materials and other things are crafted.</summary>
public sealed class ItemMakingDlg : UIForm;
