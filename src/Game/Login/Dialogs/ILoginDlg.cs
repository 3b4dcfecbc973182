namespace GaleHarbour;

/// <summary>What the two login dialogs have in common.</summary>
public abstract class ILoginDlg : UIForm
{
    /// <summary>True on the page from which going back means to quit.</summary>
    public virtual bool IsFirstMenu() => Pending.Value(true);
    public virtual void BackToFirstMenu() => Pending.Do();
}
