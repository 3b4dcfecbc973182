namespace GaleHarbour;

/// <summary>What it costs to mend a ship; that is done at once.</summary>
public sealed class ShipRepairDlg : ShipDialog
{
    public enum Components
    {
        Back_Collider, Sprite_Ship, Label_Explanation, Label_ShipName, Label_ShipEndurance, ScrollView_ResourceList, Grid_ResourceList, Mark_CanonInfo, Label_CanonName, Sprite_Tier, Button_Repair, Button_x, Sprite_Paper_TitleBack,
    }

    InfinityGrid _needs = null!;
    GameLogic.Resources.ASSET _cost;
    List<ITEM_INFO> _items = [];

    public override void BindUIControls()
    {
        BindControl<Components>();
        _needs = GetControl<InfinityGrid>(Components.Grid_ResourceList);
        _needs.Init<RequirementRow>();
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_x);
        BindButton(Components.Button_Repair, ShipRepair);
    }

    public override void Open()
    {
        base.Open();
        if (Ship is not { isShipPerfect: true }) return;
        PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_SHIP_REPAIR_FULL_ENDURANCE"));
        Close();
    }

    public override void Refresh()
    {
        if (!Visible || Ship is not { } ship) return;
        SetSprite(Components.Sprite_Ship, ship.GetIconName);
        SetText(Components.Label_ShipName, ship.GetShipName_n_Kind("\n"));
        SetText(Components.Label_ShipEndurance, $"{ship.buffedCurDurability:N0}/{ship.buffedMaxDurability:N0}");

        var (bread, wood, silver, cannons, others) = (0L, 0L, 0L, new List<ITEM_INFO>(), new List<ITEM_INFO>());
        PublicMethod.CalcNeedResourceFromShip(ship.shipUID, ref bread, ref wood, ref silver, ref cannons, ref others);
        (_cost, _items) = (new() { bread = bread, wood = wood, silver = silver }, [.. cannons, .. others]);
        _needs.SetData(Requirement.Stocks(_cost).Concat(_items.Select(item => Requirement.Amount(TableItemInfo.Instance.Get(item.ItemKind)?.itemIcon ?? "", Inventory.Instance.GetItemKindNum(item.ItemKind), item.ItemNum, () => MainForge2Dlg.GoTo(this, item.ItemKind)))).ToList(), toStart: false);
        Grey(Components.Button_Repair, !HasItems || !ResourceItems.Has(_cost) && !ResourceItems.Cover(_cost));
    }

    bool HasItems => _items.TrueForAll(item => Inventory.Instance.GetItemKindNum(item.ItemKind) >= item.ItemNum);

    void ShipRepair()
    {
        if (Ship is not { } ship || !HasItems) return;
        if (!ResourceItems.Has(_cost))
        {
            if (!ResourceItems.Offer(_cost, false, ShipRepair)) PublicSoundMethod.PlayClickFail();
            return;
        }
        PublicSoundMethod.PlayShipMakeOrRepair();
        SendBytes(b => b.GS_SHIP_REPAIR_REQ([ship.shipUID]));
        TellLesson(Components.Button_Repair);
        Close();
    }
}
