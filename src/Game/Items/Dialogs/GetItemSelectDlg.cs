namespace GaleHarbour;

/// <summary>Lets the player take one thing out of a package.</summary>
public sealed class GetItemSelectDlg : UIForm
{
    public enum Components { Grid_ResourcePackage, Back_Collider, Button_Confirm }

    readonly List<GridItem_PackageInfo> _choices = [];
    Rows<GridItem_PackageInfo> _grid = null!;
    (int Kind, long Count) _package;

    public override void BindUIControls()
    {
        _grid = BindList<GridItem_Package, GridItem_PackageInfo>(Components.Grid_ResourcePackage);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Back_Collider, Close);
        BindButton(Components.Button_Confirm, OnClick_Confirm);
    }

    /// <summary>Begins anew with a package of which so many are used.</summary>
    public void SetPackageItem(int itemKind, long itemCount)
    {
        _package = (itemKind, itemCount);
        _choices.Clear();
    }

    public void SetItem(Item item)
    {
        if (_choices.Find(choice => choice.ItemKind == item.kind) is { } there) there.ItemCount += item.num;
        else _choices.Add(new(null, item.kind, item.num, false, false, false) { IsChoice = true });
    }

    public override void Open()
    {
        base.Open();
        _grid.SetData(_choices);
    }

    void OnClick_Confirm()
    {
        if (_grid.Chosen is not { } chosen)
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text("UI_SELECT_BOX_EXPLAIN"));
            return;
        }
        SendBytes(b => b.GS_ITEM_USE_REQ(b.USE_ITEM(ItemKind: _package.Kind, ItemNum: _package.Count,
            ItemCurNum: Inventory.Instance.GetItemKindNum(_package.Kind), ItemSelectKind: chosen.ItemKind)));
        Close();
    }
}
