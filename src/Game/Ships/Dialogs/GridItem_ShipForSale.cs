namespace GaleHarbour;

/// <summary>A kind of ship in the shipyard's list.</summary>
/// <param name="lacks">What keeps the yard from building her, in a word or two.</param>
public sealed class GridItem_ShipInfo(NrShipDataInfo ship, bool canBuild, string lacks = "")
{
    public readonly string Lacks = lacks;
    public readonly NrShipDataInfo Ship = ship;
    public readonly bool enableShip = canBuild;
}

public sealed class GridItem_ShipForSale : Row<GridItem_ShipInfo>
{
    public enum Components { Button_Ship, Sprite_Ship, Fx_Sprite_Glow, Label_Tier, Lock, Label_Lock_lv }

    protected override void BindEvents() => BindButton(Components.Button_Ship, Choose);

    protected override void Show(GridItem_ShipInfo row)
    {
        SetText(Components.Label_Tier, row.Ship.shipTier.ToString());
        SetSprite(Components.Sprite_Ship, row.Ship.shipIconName);
        SetSpriteGray(Components.Sprite_Ship, !row.enableShip);
        SetActive(Components.Lock, !row.enableShip);
        SetText(Components.Label_Lock_lv, row.Lacks);
        SetActive(Components.Fx_Sprite_Glow, IsChosen);
    }
}
