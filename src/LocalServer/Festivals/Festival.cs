using static GaleHarbour.GameDefine.eEVENTCONDITION_TYPE;

namespace GaleHarbour.Server;

/// <summary>Something that all harbours do together for a while: what counts for it, and what it brings.</summary>
sealed record Festival(int Id, int Group, eCOMBINE_EVENT_TYPE Type, string Name, string Icon, string Picture, long Start, long End)
{
    public bool Runs => LocalServer.Now >= Start && LocalServer.Now < End;

    /// <summary>What it is about: houses, fields of research, items, packages.</summary>
    public long[] Targets { get; init; } = [];
    public long[] Values { get; init; } = [];

    /// <summary>What earns points.</summary>
    public Deed[] Deeds { get; init; } = [];
    public Step[] Steps { get; init; } = [];
    public Place[] Places { get; init; } = [];

    /// <summary>How often all steps can be earned.</summary>
    public int Rounds { get; init; } = 1;

    /// <summary>
    /// What the best of the neighbours has in the end, in the race for strength in percent of his own; without it nobody is ranked.
    /// </summary>
    public long Best { get; init; }

    /// <summary>The castle level from which on anything of it can be done.</summary>
    public int Opens => Deeds.Length > 0 ? Deeds.Min(deed => Opening.Of(deed.What)) : EventAim.Opens(Type, Targets);

    /// <summary>What can be had by its deeds: nobody has 7 points where each counts 10.</summary>
    public long Possible(long points, int castle)
    {
        var unit = Deeds.Aggregate(0L, (all, deed) => (long)System.Numerics.BigInteger.GreatestCommonDivisor(all, Worth(deed, castle)));
        return unit == 0 ? points : points / unit * unit;
    }

    /// <summary>
    /// What a deed earns: where lords compete, the more, the longer it takes in a harbour with that castle. Builders and ships have
    /// help that grows along, scholars have not.
    /// </summary>
    int Worth(Deed deed, int castle)
    {
        const int Young = 15, Even = 5;
        const double Slower = 1.13;
        var longer = Math.Pow(Slower, Math.Max(0, castle - Young));
        return Best == 0 || longer <= 1 ? deed.Points : deed.What switch
        {
            UPGRADE_RESEARCH => (int)Math.Round(deed.Points * longer / Even) * Even,
            UPGRADE_BUILDING_COUNT or POSSESE_RESOURCE or BUILD_SHIP or UPGRADE_SHIP =>
                (int)Math.Round(deed.Points * Math.Sqrt(longer) / Even) * Even,
            _ => deed.Points,
        };
    }

    /// <summary>
    /// The same for what it happened to: a thing of that kind, which has reached that level by it. No single ship wins a race.
    /// </summary>
    public int Worth(Deed deed, int castle, int which, int level) =>
        Best > 0 && Shipwork.Share(deed.What, which, level, castle) is { } share
            ? (int)Math.Clamp(Math.Round(Worth(deed, castle) * share), 1, Best / 2) : Worth(deed, castle);

    /// <summary>As it is for a harbour with that castle.</summary>
    public Festival For(int castle) => this with
    {
        Deeds = [.. Deeds.Select(deed => deed with { Points = Worth(deed, castle) })],
        Steps = [.. Steps.Select(step => step with { Gifts =
            [.. step.Gifts.Select(gift => GrownGift.At(castle, gift.Kind, gift.Count))] })],
    };

    /// <summary>Takes all steps that are reached and not paid.</summary>
    public List<(int Kind, int Count)> Take(FestivalScore score)
    {
        List<(int, int)> gifts = [];
        while (Steps.Length > 0)
        {
            foreach (var (i, step) in Steps.Index())
                if (score.Points >= step.Points && score.Paid.Add(i)) gifts.AddRange(step.Gifts);
            if (!GoesOn(score)) break;
        }
        return gifts;
    }

    /// <summary>Whoever has all steps begins them anew, as often as there are rounds.</summary>
    public bool GoesOn(FestivalScore score)
    {
        if (score.Paid.Count < Steps.Length || score.Rounds + 1 >= Rounds) return false;
        score.Rounds++;
        score.Points -= Steps[^1].Points;
        score.Paid.Clear();
        return true;
    }

    public int Season => (int)(Start / OneDay);

    /// <summary>Points for doing something, with a thing of that kind or with any.</summary>
    public sealed record Deed(eEVENTCONDITION_TYPE What, int Points, int Which = 0);

    /// <summary>What reaching so many points brings.</summary>
    public sealed record Step(long Points, params (int Kind, int Count)[] Gifts);

    /// <summary>What a place in the ranking brings.</summary>
    public sealed record Place(int Best, int Worst, params (int Kind, int Count)[] Gifts);
}
