namespace GaleHarbour;

/// <summary>A stat that is better, or worse, on all of a lord's ships or troops, by a share and by an amount, both in ten-thousandths.</summary>
public readonly record struct ReportBuff(int Kind, long Share, long Amount)
{
    /// <summary>These decide nothing in battle.</summary>
    static readonly eSTAT_SHIP[] _elsewhere =
    [
        eSTAT_SHIP.STAT_SHIP_MAX_LOADAGE, eSTAT_SHIP.STAT_SHIP_SAIL_SPEED,
        eSTAT_SHIP.STAT_SHIP_MAX_UPGRADE_LEVEL, eSTAT_SHIP.STAT_SHIP_MAX_UPGRADE_POINT,
    ];

    /// <summary>What works on those who fight for him. Where it is not the same for all tiers, the most counts.</summary>
    public static ReportBuff[] Of(IStatBuff lords, ReportLord lord)
    {
        var his = new BuffPredUserDefault().Option(lord.Uid, 0, 0);
        var most = new SortedDictionary<int, ReportBuff>();
        foreach (var kind in KindsOf(lord).Distinct())
        {
            if (!lords.GetFigure(kind, out var figure, his)) continue;
            var stat = new STATKIND(kind).kindBase;
            var (known, found) = (most.GetValueOrDefault(stat), new ReportBuff(stat, figure.mulValue, figure.addValue));
            if (found.Weight.CompareTo(known.Weight) > 0) most[stat] = found;
        }
        return [.. most.Values];
    }

    (long, long) Weight => (Math.Abs(Share), Math.Abs(Amount));

    static IEnumerable<int> KindsOf(ReportLord lord)
    {
        foreach (var ship in lord.Ships)
            if (TableShipInfo.Instance.Get(ship.Kind, ship.Level) is { } row)
                foreach (var (stat, _, buffs) in ShipStats.All)
                    if (!_elsewhere.Contains(stat))
                        foreach (var kind in buffs(row)) yield return kind;
        foreach (var troops in lord.Ships.SelectMany(ship => ship.Crew).Concat(lord.Troops).Select(troops => troops.Kind).Distinct())
            if (TableBarrackInfo.Instance.Get(troops) is { } row)
                foreach (var kind in TroopStats.BuffsOf(row)) yield return kind;
    }
}
