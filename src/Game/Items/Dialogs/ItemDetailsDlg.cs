namespace GaleHarbour;

/// <summary>Tells what an item is, and what lies in a package.</summary>
public sealed class ItemDetailsDlg : UIForm
{
    public enum Components
    {
        Back_Collider, Button_Confirm, Label_ItemName, Label_ItemVol_01, Label_Num, Label_BodyText, Sprite_ItemIcon, Sprite_Grade,
        Sprite_Dark01, Grid_ResourcePackage,
    }

    Rows<GridItem_PackageInfo> _contents = null!;

    public override void BindUIControls() => _contents = BindList<GridItem_Package, GridItem_PackageInfo>(Components.Grid_ResourcePackage);

    public override void BindUIEvents() => BindClose(Components.Button_Confirm);

    public void SetItemInfo(int itemKind, long itemNum)
    {
        if (TableItemInfo.Instance.Get(itemKind) is not { } row) return;
        SetText(Components.Label_ItemName, Text(row.itemName));
        SetText(Components.Label_Num, itemNum == 0 ? "" : $"{itemNum:N0}");
        SetText(Components.Label_BodyText, Text(row.itemInstruction));
        SetSprite(Components.Sprite_ItemIcon, row.atlasName, row.itemIcon);
        PublicUIMethod.UpdateItemGrade(itemKind, FindControl<Sprite>(Components.Sprite_Grade),
            FindControl<Label>(Components.Label_ItemVol_01), FindControl<Sprite>(Components.Sprite_Dark01));
        SetPackageInfo([]);
        if (row.IsPackageItem() && row.package_info_detail)
            Ask(b => b.GS_PACKAGE_ITEM_INFO_GET_REQ(ItemKind: row.Contents),
                ack => SetPackageInfo([.. ack.ItemInfo.Select(item => new Item(item.ItemKind, item.ItemNum))]));
    }

    void SetPackageInfo(List<Item> contents)
    {
        _contents.View.Node.On = contents.Count > 0;
        Node.Get<Cell>()?.Lay();
        _contents.SetData(contents.Select(item => new GridItem_PackageInfo(null, item.kind, item.num, false, false, false)));
    }
}
