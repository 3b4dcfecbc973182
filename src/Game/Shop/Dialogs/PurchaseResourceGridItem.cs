namespace GaleHarbour;

public sealed class PurchaseResourceGridItemInfo(NrItemDataInfo row)
{
    public readonly NrItemDataInfo Row = row;
}

/// <summary>A pack of a resource: used when the player has one, else sold for gold.</summary>
public sealed class PurchaseResourceGridItem : Row<PurchaseResourceGridItemInfo>
{
    public enum Components
    {
        Sprite_Item, Label_ItemVol_01, Label_ItemName, Label_Description, Label_ItemNum, Button_Confirm, Button_Purchase_Resource,
        Label_Purchase_Resource,
    }

    protected override void BindEvents()
    {
        BindButton(Components.Button_Confirm, Ask);
        BindButton(Components.Button_Purchase_Resource, Ask);
    }

    void Ask()
    {
        if (Record is not {} pack) return;
        PurchaseConfirmDlg.Open(pack.Row.itemKind, PurchaseResourceDlg.GetNeedResourceInfo());
    }

    protected override void Show(PurchaseResourceGridItemInfo info)
    {
        var row = info.Row;
        var held = PublicMethod.IsBattleRoyalServer() && TableProhibitedInfo.Instance.IsProhibited(row.itemKind) ? 0
            : Inventory.Instance.GetItemKindNum(row.itemKind);
        SetSprite(Components.Sprite_Item, row.atlasName, row.itemIcon);
        SetText(Components.Label_ItemVol_01, row.GetItemVolumnText());
        SetText(Components.Label_ItemName, Text(row.itemName));
        SetText(Components.Label_Description, Text(row.itemInstruction));
        SetText(Components.Label_ItemNum, held > 0 ? $"x{held:N0}" : "");
        SetActive(Components.Button_Confirm, held > 0);
        var price = TableShopResourceInfo.Instance.Get(row.itemKind)?.itemPrice
            ?? TableShopStaminaInfo.Instance.GetByItemKind(row.itemKind)?.itemPrice;
        SetActive(Components.Button_Purchase_Resource, held == 0 && price != null);
        SetText(Components.Label_Purchase_Resource, price ?? 0, true);
    }
}
