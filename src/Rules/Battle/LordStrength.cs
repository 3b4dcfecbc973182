namespace GaleHarbour;

/// <summary>
/// What a lord's ships, their crews and his port are worth in a fight. A ship's page, the odds before a fight, the watchtower's alarm and
/// the fight itself all reckon by it: whatever makes one of them better makes them all better.
/// </summary>
/// <param name="alliance">Whose buffs count for him, where they are held apart from his own.</param>
/// <param name="buffs">All that makes him better.</param>
public sealed class LordStrength(long lord, long alliance, IStatBuff buffs)
{
    const int OfLord = (int)eBUFF_OWNERTYPE.USER, OfShip = (int)eBUFF_OWNERTYPE.SHIP;

    static TableBuffElemInfo Elems => TableBuffElemInfo.Instance;

    readonly BuffPredicator _his = new BuffPredUserDefault().Option(lord, alliance, 0);

    /// <summary>A lord whom no player plays, with buffs of these levels.</summary>
    public LordStrength(long lord, IEnumerable<(NrBuffElemInfo Buff, int Level)> buffs)
        : this(lord, 0, Table(lord, OfLord, buffs.SelectMany(buff => Elems.MakeBuffUnits(lord, OfLord, buff.Level, [buff.Buff])))) { }

    public IStatBuff Buffs => buffs;

    static BuffTable Table(long holder, int type, IEnumerable<BuffUnit> buffs)
    {
        var table = new BuffTable();
        table.SetTag(holder, type);
        table.AddBuffs(buffs);
        return table;
    }

    // ---- ships

    /// <summary>His ships as they go into battle together.</summary>
    public ReportShip[] Fleet(IEnumerable<FittedShip> ships)
    {
        FittedShip[] fleet = [.. ships];
        return [.. fleet.Select(With(fleet).Ready)];
    }

    /// <summary>The lord with that fleet: a ship of the stories is good for all who sail with her.</summary>
    public LordStrength With(IEnumerable<FittedShip> fleet) => new(lord, alliance, new BuffSum(buffs,
        Table(lord, OfLord, fleet.SelectMany(ship => Elems.MakeBuffUnits(lord, OfLord, ship.Level, ship.Row?.fleetBuffElems ?? [])))));

    public ReportShip Ready(FittedShip ship)
    {
        var all = new BuffSum(buffs, OwnBuffs(ship));
        var theirs = new BuffPredCrew(ship.Uid).Option(lord, alliance, 0);
        return new ReportShip(ship.Uid, ship.Kind, ship.Level, StatsOf(ship, all), ship.Sound,
            ReportTroops.Of(ship.Crew, stats => stats.ApplyTotal(all, theirs)))
        {
            MateKind = ship.Navigator.Kind,
            MateLevel = ship.Navigator.Level,
            MateBorder = ship.NavigatorBorder,
            Element = (eSHIPMATE_ATTRIBUTE)(TableShipMateInfo.Instance.Get(ship.Navigator.Kind)?.mateAttribute ?? 0),
            Skills = ship.Skills,
            Upgrades = ship.Upgrades,
        }.WithOwnHands();
    }

    /// <summary>Her stats by <see cref="eSTAT_SHIP"/>.</summary>
    public MultiStatTable StatsOf(FittedShip ship) => StatsOf(ship, new BuffSum(buffs, OwnBuffs(ship)));

    MultiStatTable StatsOf(FittedShip ship, IStatBuff all)
    {
        if (ship.Row is not { } row) return new();
        var stats = ShipStats.Of(row);
        stats.ApplyTotal(all, new BuffPredShipDefault().Option(ship.Uid, lord, alliance, 0), ShipStats.Calculator);
        return stats;
    }

    /// <summary>What her level, her fittings, her blessings and her navigator give her.</summary>
    BuffTable OwnBuffs(FittedShip ship) => Table(ship.Uid, OfShip, ship.Row is not { } row ? [] :
    [
        .. Elems.MakeBuffUnits(ship.Uid, OfShip, row.shipLevel, row.levelBuffElems),
        .. ship.Upgrades.SelectMany(upgrade => Math.Min(upgrade.Value, HighestFitting(row)) is > 0 and var level
            ? Elems.MakeBuffUnits(ship.Uid, OfShip, level, TableShipUpgradeInfo.Instance.Get(upgrade.Key, level)?.buffElems ?? []) : []),
        .. ship.Blessings.Select(blessing => ShipStats.Blessing(ship.Uid, (eSTAT_SHIP)blessing.Key, blessing.Value)).OfType<BuffUnit>(),
        .. Elems.MakeBuffUnits(ship.Uid, OfShip, ship.Navigator.Level,
            (TableShipMateStatInfo.Instance.Get(ship.Navigator.Kind)?.listStatBuffInfos ?? []).Select(stat => Elems.Get((int)stat.lBuffUID))
                .OfType<NrBuffElemInfo>()),
    ]);

    /// <summary>Research lets better fittings into a ship; what is built in beyond that waits for it.</summary>
    int HighestFitting(NrShipDataInfo row) =>
        (int)Revise.FarFromZero(buffs.GetTotal(row.GetMaxUpgradeLevelStatKind, row.upgradeMaxLevel, _his));

    // ---- his port

    /// <summary>Troops ashore, by their kind.</summary>
    public ReportTroops[] Garrison(IEnumerable<KeyValuePair<int, int>> camp) =>
        ReportTroops.Of(camp, stats => stats.ApplyTotal(buffs, _his));

    /// <summary>How much more than usual his wall endures.</summary>
    public double Endurance => buffs.GetTotal((int)eBUFF_STAT_KIND.BATTLE_RAMPART_MAXENDURANCE, 1, _his);

    /// <param name="durability">What is left of it, as if nothing strengthened it.</param>
    public ReportWall Wall(int level, int durability)
    {
        var (usual, endurance) = (ReportWall.Of(level, Math.Max(0, durability)), Endurance);
        return usual with
        {
            Durability = (int)(usual.Durability * endurance),
            Sound = (int)(usual.Sound * endurance),
            Power = (int)buffs.GetTotal((int)eBUFF_STAT_KIND.BATTLE_RAMPART_CANNONTOWER, usual.Power, _his),
        };
    }
}
