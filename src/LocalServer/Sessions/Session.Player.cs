namespace GaleHarbour.Server;

/// <summary>The lord and the stocks.</summary>
public sealed partial class Session
{
    void SendStocks() => Send(b => b.GS_ASSET_UPDATE_NFY(Me.Bread, Me.Wood, 0, Me.Silver, Me.Gold));

    void SendBattlePower() => Send(b => b.GS_LORD_BATTLEPOWER_NFY(BattlePower(b)));

    /// <summary>What makes a player strong; fighters are all at home and aboard.</summary>
    internal readonly record struct Powers(int Houses, int Lord, int Scholars, int Navy, int Fighters, int Equipment)
    {
        /// <summary>What can only be gained, not put on and taken off.</summary>
        public List<int> Parts => [Houses, Lord, Scholars, Navy, Fighters];
        public int All => Parts.Sum() + Equipment;

        public static Powers Of(Player who) => new(
            who.Buildings.Sum(building => building.Row?.battlePower ?? 0), TableLordInfo.Instance.Get(who.Level)?._battlePower ?? 0,
            who.Research.Sum(research => TableRoyalSocietyInfo.Instance.GetAny(research.Key, research.Value)?._battlePower ?? 0),
            (int)who.Ships.Sum(ship => ship.Row is { } row ? GaleHarbour.BattlePower.OfShip(row) : 0)
                + (int)who.Navigators.Where(mate => mate.Ship != 0).Sum(mate => mate.Row?.GetBattlePower(mate.Level) ?? 0),
            (int)who.Troops.Concat(who.Ships.SelectMany(ship => ship.Crew))
                .Sum(troops => TableBarrackInfo.Instance.Get(troops.Key) is { } troop
                    ? GaleHarbour.BattlePower.OfTroop(troop) * troops.Value : 0),
            who.Equipment.Where(piece => piece.Worn).Sum(piece => GaleHarbour.BattlePower.OfEquipment(LevelOf(piece), piece.Tier)));
    }

    int AllPower => Powers.Of(Me).All;

    Offset<Fb.BATTLEPOWER_DATA> BattlePower(FlatBufferBuilder b)
    {
        var power = Powers.Of(Me);
        return b.BATTLEPOWER_DATA(power.All, power.Navy, power.Equipment, power.Fighters, power.Scholars, power.Lord, power.Houses);
    }
}
