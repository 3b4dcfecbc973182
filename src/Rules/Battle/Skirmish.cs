namespace GaleHarbour;

/// <summary>How a fight between two fleets ends, by their strength and a little luck. The server decides by it, so that the client can tell the player beforehand.</summary>
public static class Skirmish
{
    public enum Odds { Lost, Even, Costly, Easy }

    /// <summary>How much luck can add to the attackers' strength, or take from it.</summary>
    const double Luck = 0.1, CostlyUpTo = 1.6, LostByLosers = 0.6, LostByWinners = 0.3;

    /// <param name="luck">From -1 to 1.</param>
    public static bool Wins(long attackers, long defenders, double luck) => attackers > 0 && attackers * (1 + Luck * luck) >= defenders;

    /// <summary>The share of the attackers' troops that are wounded: few against weak defenders.</summary>
    public static double Losses(long attackers, long defenders, double luck) =>
        Wins(attackers, defenders, luck) ? LostByWinners * Math.Pow(Math.Min(1, defenders / (attackers * (1 + Luck * luck))), 2) : LostByLosers;

    /// <summary>What the player can expect, whatever the luck.</summary>
    public static Odds Estimate(long attackers, long defenders) =>
        Wins(attackers, defenders, -1) ? attackers >= defenders * CostlyUpTo ? Odds.Easy : Odds.Costly : Wins(attackers, defenders, 1) ? Odds.Even : Odds.Lost;
}
