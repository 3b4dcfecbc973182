namespace GaleHarbour;

/// <summary>What it costs to mend a ship; that is done at once.</summary>
public sealed class ShipRepairDlg : ShipDialog
{
    public enum Components
    {
        Back_Collider, Sprite_Ship, Label_Explanation, Label_ShipName, Label_ShipEndurance, ScrollView_ResourceList, Grid_ResourceList,
            Mark_CanonInfo, Label_CanonName, Sprite_Tier, Button_Repair, Button_x, Sprite_Paper_TitleBack,
    }

    public OrderDesk Desk { get; private set; } = null!;

    public override void BindUIEvents() => Desk = new(this)
    {
        Order = Components.Button_Repair, Needs = Components.Grid_ResourceList,
        Price = () => Ship == null ? null : PriceOf(Ship),
        Send = _ => SendBytes(b => b.GS_SHIP_REPAIR_REQ([Ship!.shipUID])),
        Sound = () => PublicSoundMethod.PlayShipMakeOrRepair(),
    };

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

        Desk.Refresh();
    }

    /// <summary>Servers of the battle royal mend ships without cannons.</summary>
    internal static OrderPrice PriceOf(Ship ship)
    {
        if (TableShipInfo.Instance.Get(ship.shipKind, ship.shipLevel) is not { } row
            || PublicMethod.BuildingRow(KIND_BUILD_SHIPYARD) is not { } yard) return OrderPrice.None;
        return OrderPrice.OfShipRepair(row, 1 - ship.durabilityRatio, yard, Buyer.Me, cannons: !PublicMethod.IsBattleRoyalServer());
    }
}
