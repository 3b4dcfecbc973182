namespace GaleHarbour;

/// <summary>Where a ship can lie.</summary>
public sealed class TerritoryShipEmptyDummy : TerritoryBerth
{
    /// <summary>The ship here may be moved while the player arranges them.</summary>
    public bool isCanMove;
}
