namespace GaleHarbour;

/// <summary>What was in the presents that the player has opened.</summary>
public sealed class GuildGiftDlg3 : UIForm
{
    public enum Components { Button_x, Label_Title2, Button_All, Label_Close, Grid_ResourcePackage }

    const int Most = 5;

    Rows<GridItem_PackageInfo> _things = null!;
    Action _then = () => { };

    public static void Show(IEnumerable<Item> things, Action then)
    {
        if (UIFormManager.Instance.OpenUIForm<GuildGiftDlg3>() is not { } form) return;
        form._then = then;
        form._things.SetFitting([.. things.GroupBy(thing => thing.kind).Select(same =>
            new GridItem_PackageInfo(null, same.Key, same.Sum(thing => thing.num), true, true, false))], Most);
    }

    public override void BindUIControls() => _things = BindList<GridItem_Package, GridItem_PackageInfo>(Components.Grid_ResourcePackage);

    public override void BindUIEvents() => BindClose(Components.Button_All);

    public override void CloseProcess()
    {
        base.CloseProcess();
        _then();
    }
}
