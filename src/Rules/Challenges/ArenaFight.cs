namespace GaleHarbour;

/// <summary>What a fight in the arena is worth.</summary>
public static class ArenaFight
{
    /// <summary>What a defeat takes.</summary>
    public const int Loss = 10;

    /// <summary>The points for a victory: the stronger the fleet that was beaten, the more.</summary>
    /// <param name="usual">What lords of the winner's castle sail with who leave nothing out.</param>
    public static int Gain(long theirs, long usual)
    {
        const double OverSuchALord = 30;
        return (int)Math.Max(1, Math.Round(OverSuchALord * theirs / Math.Max(1, usual)));
    }
}
