namespace GaleHarbour;

/// <summary>What is special about a member's next gift of a good: its price in gold, how often it counts, or a present for him.</summary>
public readonly record struct GiftTerms(int Gold = 0, int Multiple = 0, int Present = 0)
{
    const int ForGold = 3;

    /// <summary>What the alliance gets where a usual gift would bring that much.</summary>
    public int Arrives(int unit) => unit * Math.Max(1, Multiple) * (Gold > 0 ? ForGold : 1);

    /// <summary>What the giver brings: the last gift is no larger than what is lacking.</summary>
    public int Takes(int unit, long lacking) => (int)Math.Min(unit, (lacking + Arrives(1) - 1) / Arrives(1));
}
