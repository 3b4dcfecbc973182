namespace GaleHarbour;

/// <summary>Somebody's ships in the harbour of a city at war.</summary>
public sealed record TradeCityTroopInfo(long UserID, string UserName, string GuildName, bool Leader, int TroopShipNum, int TroopUnitNum,
    long BattlePower,
    int LordImageID)
{
    public static TradeCityTroopInfo Of(Fb.TROOP_USER troop) => new(troop.UserID, troop.UserName, troop.GuildName, troop.Leader,
        troop.Ship.Count,
        troop.Ship.Sum(ship => ship.ShipFreight.Sum(crew => crew.CurLoadage)), troop.ShipBattlePower + troop.UnitBattlePower,
        troop.LordImageID);
}
