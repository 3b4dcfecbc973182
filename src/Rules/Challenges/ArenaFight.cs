namespace GaleHarbour;

/// <summary>What a fight in the arena is worth.</summary>
public static class ArenaFight
{
    const int Even = 20, Least = 5, Most = 40;
    /// <summary>What a defeat takes.</summary>
    public const int Loss = 10;

    /// <summary>The points for a victory: few against a weak deck, many against one that should have won.</summary>
    public static int Gain(long mine, long theirs)
    {
        var odds = theirs / (double)Math.Max(1, mine);
        return (int)Math.Clamp(Math.Round(Even * odds * odds * odds), Least, Most);
    }
}
