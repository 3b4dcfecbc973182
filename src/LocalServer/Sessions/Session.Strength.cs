using Strength = GaleHarbour.BattlePower;

namespace GaleHarbour.Server;

/// <summary>What the player's ships can do, with all buffs, as the client shows it.</summary>
public sealed partial class Session
{
    /// <param name="mine">The player's buffs.</param>
    MultiStatTable StatsOf(Ship ship, BuffTable mine) => ship.Row is not { } row ? new()
        : ShipStats.Of(row, ship.Id, Me.Uid, mine, ship.Upgrades,
            NavigatorOn(ship) is { } mate ? (mate.Kind, mate.Level) : default, (buffs, table) =>
        {
            foreach (var (stat, value) in ship.Blessings)
                if (ShipStats.BlessingBuffs.TryGetValue((eSTAT_SHIP)stat, out var buff))
                    buffs.CreateBuff(table, TableBuffElemInfo.Instance.Get(buff())?.buffProperty, value,
                        (int)eBUFF_CALCTYPE.BUFF_CALCTYPE_ADDITIVE);
        });

    static int Stat(MultiStatTable stats, eSTAT_SHIP which) => (int)Revise.FarFromZero(stats[(int)which]);

    /// <summary>The player with these ships, as they go into battle.</summary>
    /// <param name="crews">Other crews than those who are aboard now.</param>
    public ReportLord AsLord(IEnumerable<Ship> ships, Dictionary<long, Dictionary<int, int>>? crews = null)
    {
        var (fleet, mine) = (ships.ToArray(), Buffs());
        foreach (var ship in fleet)   // a ship of the stories is good for all who sail with her
            mine.AddBuffs(TableBuffElemInfo.Instance.MakeBuffUnits(Me.Uid, OfUser, ship.Level, ship.Row?.fleetBuffElems ?? []));
        return new(Me.Uid, Me.Name, Me.Level, [.. fleet.Select(ship => new ReportShip(ship.Id, ship.Kind, ship.Level, StatsOf(ship, mine),
            ship.Durability / Math.Max(1.0, ship.Row?.durability ?? 0),
            ReportTroops.Of(crews?.GetValueOrDefault(ship.Id) ?? ship.Crew, stats => stats.ApplyTotal(mine, OfMine)))
            {
                Name = ship.Name, Sails = SailsOf(ship), MateKind = NavigatorOn(ship)?.Kind ?? 0, MateLevel = NavigatorOn(ship)?.Level ?? 0,
                Element = (eSHIPMATE_ATTRIBUTE)(NavigatorOn(ship)?.Row?.mateAttribute ?? 0), Skills = SkillsOn(ship),
                Upgrades = [.. ship.Upgrades],
            }.WithOwnHands())])
        {
            Image = Me.Portrait, Castle = Castle.Level, Guild = MyAlliance?.Tag ?? "", Flag = MyAlliance?.Flag ?? 0, Patron = PatronLevel, X = Me.IsleX, Y = Me.IsleY, Buffs = mine,
            IsInsured = Me.Works.Exists(work => work.Type == eCOMMAND_TYPE.ISLE_INSURANCE_TYPE && work.End > LocalServer.Now),
        };
    }

    (int, int)[] SkillsOn(Ship ship) =>
        NavigatorOn(ship) is { Row: { } row } mate ? [.. row.mateSkillUID.Select((skill, i) => ((int)skill, mate.SkillLevel(i)))] : [];
}
