namespace GaleHarbour;

/// <summary>What a ship brings when she is sold: half of what she cost to build, and nothing for her cannons.</summary>
public readonly record struct ShipSale(long Bread, long Wood, long Silver)
{
    public static ShipSale Of(NrShipDataInfo ship) => new(ship.breadCost / 2, ship.woodCost / 2, ship.silverCost / 2);
}
