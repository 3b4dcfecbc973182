namespace GaleHarbour;

/// <summary>What the two login dialogs have in common.</summary>
public abstract class ILoginDlg : UIForm;
