namespace GaleHarbour;

/// <summary>A ship of a deck, with who steers her.</summary>
public sealed class GridItem_ArenaShip : Row<JsonShip>
{
    public enum Components { Button_Ship, Sprite_Ship, Label_Level, Sprite_Navigator, ChiefNavigator, Label_Crew }

    protected override void BindEvents() => BindButton(Components.Button_Ship, Choose);

    protected override void Show(JsonShip ship)
    {
        SetSprite(Components.Sprite_Ship, PublicUIMethod.GetShipSpriteName(ship.ShipKind));
        SetText(Components.Label_Level, PublicUIMethod.GetBuildingLevelString(ship.ShipLevel));
        SetText(Components.Label_Crew, ship.Freights.Sum(troops => troops.Seen + troops.TotalCount), true);
        SetActive(Components.Sprite_Navigator, ship.ShipMateKind > 0);
        SetPortrait_ShipMate(Components.Sprite_Navigator, ship.ShipMateKind);
        SetBorder_ShipMate(Components.ChiefNavigator, ship.ShipMateBorderType);
    }
}
