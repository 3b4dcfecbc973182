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

    /// <summary>What the best of the neighbours has in the end; without it nobody is ranked.</summary>
    public long Best { get; init; }

    /// <summary>What can be had by its deeds: nobody has 7 points where each counts 10.</summary>
    public long Possible(long points) => Deeds.Length == 0 ? points : points / Unit * Unit;

    long Unit => Deeds.Aggregate(0L, (all, deed) => (long)System.Numerics.BigInteger.GreatestCommonDivisor(all, deed.Points));

    /// <summary>As it is for a harbour with that castle.</summary>
    public Festival For(int castle) => this with
    {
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

    public int Season => (int)(Start / 86400);

    /// <summary>Points for doing something, with a thing of that kind or with any.</summary>
    public sealed record Deed(eEVENTCONDITION_TYPE What, int Points, int Which = 0);

    /// <summary>What reaching so many points brings.</summary>
    public sealed record Step(long Points, params (int Kind, int Count)[] Gifts);

    /// <summary>What a place in the ranking brings.</summary>
    public sealed record Place(int Best, int Worst, params (int Kind, int Count)[] Gifts);
}
