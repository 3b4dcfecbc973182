namespace GaleHarbour;

/// <summary>A ship of somebody whom no player plays, fitted out as a player's would be.</summary>
public sealed record MadeShip(int Kind, int Level, KeyValuePair<int, int>[] Crew)
{
    public KeyValuePair<int, int>[] Upgrades = [];
    public (int Kind, int Level) Navigator;
    /// <summary>Battle skills; without any, those that her navigator knows.</summary>
    public (int Kind, int Level)[] Skills = [];

    /// <param name="lords">The buffs of her lord.</param>
    public ReportShip Ready(long uid, long lord, BuffTable lords)
    {
        var row = TableShipInfo.Instance.Get(Kind, Level)
            ?? TableShipInfo.Instance.Get(Kind, 1) ?? throw new InvalidDataException($"No ship {Kind}");
        var mate = TableShipMateInfo.Instance.Get(Navigator.Kind);
        var his = new BuffPredUserDefault().Option(lord, 0, 0);
        return new(uid, row.shipKind, row.shipLevel, ShipStats.Of(row, uid, lord, lords, Upgrades, Navigator), 1,
            ReportTroops.Of(Crew, stats => stats.ApplyTotal(lords, his)))
        {
            MateKind = Navigator.Kind, MateLevel = Navigator.Level, Element = (eSHIPMATE_ATTRIBUTE)(mate?.mateAttribute ?? 0),
            Skills = Skills, Upgrades = Upgrades,
        };
    }

    /// <summary>What a lord's buffs of some strengths make together.</summary>
    public static BuffTable BuffsOf(long lord, IEnumerable<(NrBuffElemInfo Buff, int Level)> buffs)
    {
        const int User = (int)eBUFF_OWNERTYPE.USER;
        var table = new BuffTable();
        table.SetTag(lord, User);
        foreach (var (buff, level) in buffs) table.AddBuffs(TableBuffElemInfo.Instance.MakeBuffUnits(lord, User, level, [buff]));
        return table;
    }
}
