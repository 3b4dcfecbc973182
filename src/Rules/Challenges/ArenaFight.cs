namespace GaleHarbour;

/// <summary>What a fight in the arena is worth.</summary>
public static class ArenaFight
{
    /// <summary>What a defeat takes.</summary>
    public const int Loss = 10;

    /// <summary>The points for a victory: few where it was certain, many against a deck that should have won.</summary>
    public static int Gain(BattleForecast.Odds odds) => odds switch
    {
        BattleForecast.Odds.Easy => 10,
        BattleForecast.Odds.Costly => 16,
        BattleForecast.Odds.Even => 28,
        _ => 40,
    };
}
