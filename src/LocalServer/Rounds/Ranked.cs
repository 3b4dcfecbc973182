namespace GaleHarbour.Server;

/// <summary>Somebody in a ranking, and what he has to show.</summary>
sealed record Ranked(Person Who, long Value)
{
    const int Most = 1000;

    /// <summary>The best first. Who has nothing to show is not ranked.</summary>
    public static List<Ranked> Sorted(IEnumerable<Ranked> all) =>
        [.. all.Where(one => one.Value > 0).OrderByDescending(one => one.Value).ThenBy(one => one.Who.Id).Take(Most)];
}
