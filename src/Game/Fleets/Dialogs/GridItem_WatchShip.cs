namespace GaleHarbour;

/// <summary>A ship of somebody's fleet, and how many are aboard.</summary>
public sealed class GridItem_WatchShip : Row<Ship>
{
    public enum Components { Sprite_Ship, Label_Name, Label_ShipPower, Label_Soldier }

    public override void BindControls() => BindControl<Components>();

    protected override void Show(Ship ship)
    {
        SetSprite(Components.Sprite_Ship, ship.GetShipInfo?.shipIconName ?? "ship");
        SetText(Components.Label_Name, ship.shipName != "" ? Markup.Escape(ship.shipName) : Text(ship.GetShipInfo?.strName ?? ""));
        SetText(Components.Label_ShipPower, string.Format(Text("UI_COMMON_LEVEL_FORMAT"), ship.shipLevel));
        SetText(Components.Label_Soldier, ship.GetUnitCount(), true);
    }
}
