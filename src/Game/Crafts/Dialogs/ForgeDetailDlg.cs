namespace GaleHarbour;

/// <summary>Weapons or cannons in store, tier by tier; here they are melted down.</summary>
public sealed class ForgeDetailDlg : StockDetailDlg
{
    public new enum Components { Label_Info = Own, Label_HaveNum, Label_UsageNotice }

    List<NrItemDataInfo> _items = [];
    MainForge2Dlg.ForgeType _type;

    public static void OpenForgeDetailDlg(MainForge2Dlg.ForgeType type, int tier)
    {
        if (UIFormManager.Instance.GetUIForm<ForgeDetailDlg>() is not { } dialog) return;
        dialog._type = type;
        dialog._items = MainForge2Dlg.Stored(type);
        dialog.Index = Math.Max(0, dialog._items.FindIndex(item => item.ArmsTier == tier));
        dialog.Open();
    }

    public override void BindUIControls()
    {
        base.BindUIControls();
    }

    protected override int Kinds => _items.Count;

    protected override long ShowKind()
    {
        var (item, tier, cannon) = (_items[Index], _items[Index].ArmsTier, _type == MainForge2Dlg.ForgeType.Cannon);
        var held = Inventory.Instance.GetItemKindNum(item.itemKind);
        SetSprite(StockDetailDlg.Components.Sprite_Tier, cannon ? PublicUIMethod.GetCannonSpriteName(tier)
            : PublicUIMethod.GetWeaponSpriteName(tier));
        SetText(StockDetailDlg.Components.Sprite_Level, tier, false);
        SetText(StockDetailDlg.Components.Label_Name, Text(item.itemName));
        SetText(Components.Label_HaveNum, string.Format(Text("UI_FORGE_CURRENT_ITEM_COUNT"), $"{held:N0}"));
        SetText(Components.Label_Info, Text(item.itemInstruction));
        SetText(Components.Label_UsageNotice, Text("UI_COMMON_AREA_CANNON_INFO_UNIQUE_SHIP_USE"));
        SetActive(Components.Label_UsageNotice, cannon);
        return held;
    }

    protected override void GiveAway(int count) => User.Instance.SendGS_FORGE_DELETE_REQ(_items[Index].itemKind, count);
}
