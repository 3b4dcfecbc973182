namespace GaleHarbour.Server;

/// <summary>The fleets with which neighbours fight for fame: those of lords who know what they do, each in his own way.</summary>
public static class Rivals
{
    const int BestShip = 12, Levels = 10, Fittings = 20, BestTier = 12, Ships = 5, Highest = 40;

    /// <param name="Role">What the ships are good at: 0 for room, 1 for thick walls, 2 for guns.</param>
    /// <param name="Fitted">Their upgrades.</param>
    /// <param name="Skills">What their navigators know.</param>
    sealed record Way(int Role, int[] Fitted, int[] Skills);

    static readonly Way[] _ways =
    [
        new(2, [1, 7], [1, 2]), new(0, [2, 8], [4, 5]), new(1, [3, 4], [8, 3]), new(2, [1, 3], [7, 6]), new(1, [4, 7], [9, 1]),
    ];

    static readonly PerWorld<Dictionary<(long, long), ReportLord>> _decks = new(() => []);

    /// <summary>His fleet of that strength, or the one that he has when it is 0. It is put together once.</summary>
    public static ReportLord DeckOf(Person who, long power)
    {
        if (!_decks.Value.TryGetValue((who.Id, power), out var deck))
            deck = _decks.Value[(who.Id, power)] = power > 0 ? LordOf(who, power) : LordOf(who, who.Level);
        return deck;
    }

    /// <summary>The fleet of a lord whose castle has that level.</summary>
    public static ReportLord LordOf(Person who, int castle) => LordOf(who, castle, 1);

    /// <summary>What lords of such a castle sail with, each in his own way.</summary>
    public static long UsualPower(int castle) => (long)Person.AllNeighbours.Take(_ways.Length).Average(who => LordOf(who, castle).Power);

    /// <summary>The fleet that he would send against somebody of that strength.</summary>
    public static ReportLord LordOf(Person who, long power)
    {
        int low = 1, high = Highest;
        while (low < high)
        {
            var castle = (low + high + 1) / 2;
            if (LordOf(who, castle, 1).Power <= power) low = castle;
            else high = castle - 1;
        }
        // What lies between two levels is a matter of more or fewer hands.
        var (below, above) = (LordOf(who, low, 1), LordOf(who, Math.Min(Highest, low + 1), 1));
        if (below.Power > power) return LordOf(who, low, Math.Max(0.2, power / (double)below.Power));
        for (var hands = 1.0; hands > 0.6; hands -= 0.05)
            if (low < Highest && LordOf(who, low + 1, hands) is var fleet && fleet.Power <= power) return fleet;
        return below;
    }

    static ReportLord LordOf(Person who, int castle, double hands)
    {
        var (way, number) = (_ways[who.Id % _ways.Length], (int)(who.Id % 1000));
        var newest = Enumerable.Range(1, BestShip).Last(kind => TableShipInfo.Instance.Get(kind, 1)?.buildShipyardLevel <= castle);
        var his = new LordStrength(who.Id, Learned(castle));
        return new(who.Id, who.Name, who.Level, [.. Enumerable.Range(0, Math.Min(Ships, 2 + castle / 3)).Select(i =>
        {
            var kind = Math.Clamp(Enumerable.Range(0, 3).Select(older => newest - i / 3 - older)
                .FirstOrDefault(ship => ship % 3 == way.Role, newest), 1, BestShip);
            var level = Math.Min(Levels, 1 + castle / 7);
            var tier = Math.Clamp(1 + castle * 11 / 30 - i % 2, 1, BestTier);
            var steered = castle >= 10 && i <= castle / 8;
            return his.Ready(new(who.Id * 10 + i, kind, level)
            {
                Crew = [new(tier, Math.Max(1, (int)(hands * (TableShipInfo.Instance.Get(kind, level)?.specPirates ?? 0))))],
                Upgrades = [.. way.Fitted.Select(fitting => KeyValuePair.Create(fitting, Math.Min(Fittings, castle / 2)))],
                Navigator = steered ? (Navigators[(number + i * 5) % Navigators.Length], castle) : default,
                Skills = steered ? [(way.Skills[i % 2], Math.Min(5, 1 + castle / 8))] : [],
            }) with { Manned = 1 };
        })]) { Image = who.Face, Castle = castle, Guild = who.Alliance, Buffs = his.Buffs };
    }

    /// <summary>Those whom anybody may meet; the famous ones belong to their ships.</summary>
    static int[] Navigators =>
        [.. TableShipMateInfo.Instance.GetAll().Values.Where(mate => mate.mateType == 0).Select(mate => mate.mateKind).Order()];

    /// <summary>What a royal society that is nearly as high as the castle has taught him.</summary>
    static (NrBuffElemInfo, int)[] Learned(int castle)
    {
        if (_learned.Value.TryGetValue(castle, out var known)) return known;
        var (table, society) = (TableRoyalSocietyInfo.Instance, castle * 4 / 5);
        List<(NrBuffElemInfo, int)> learned = [];
        foreach (var kind in TableRoyalSocietyUIInfo.Instance.Keys.Cast<int>())
        {
            var level = 0;
            while (table.GetAny(kind, level)?._reqBuildings.TrueForAll(need => need._buildingLevel <= society) == true
                && table.GetAny(kind, level + 1) != null) level++;
            if (level > 0) learned.AddRange(table.GetAny(kind, level)!.buffElems.Select(buff => (buff, level)));
        }
        return _learned.Value[castle] = [.. learned];
    }

    static readonly PerWorld<Dictionary<int, (NrBuffElemInfo, int)[]>> _learned = new(() => []);
}
