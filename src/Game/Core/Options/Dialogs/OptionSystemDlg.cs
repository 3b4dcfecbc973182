namespace GaleHarbour;

/// <summary>Sound, picture and menus.</summary>
public sealed class OptionSystemDlg : UIForm
{
    public void SaveSystemOption() => Pending.Do();
}
