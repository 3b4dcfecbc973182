namespace GaleHarbour;

/// <summary>What those who fight are called on the screen.</summary>
static class BattleNames
{
    /// <summary>The name that her lord gave her, or that of her class.</summary>
    public static string ShownName(this CombatShip ship) =>
        ship.GetShipName() is { Length: > 0 } own ? own
        : TableShipInfo.Instance.Get(ship.GetShipKind(), ship.GetShipLevel()) is { } row ? Text(row.strName) : "";
}
