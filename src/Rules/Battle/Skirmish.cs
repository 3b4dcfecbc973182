namespace GaleHarbour;

/// <summary>How a fight between two fleets ends, by their strength and a little luck. The server decides by it, so that the client can tell the player beforehand.</summary>
public static class Skirmish
{
    public enum Odds { Lost, Even, Costly, Easy }

    /// <summary>How much luck can add to the attackers' strength, or take from it.</summary>
    const double Luck = 0.1, CostlyUpTo = 1.6, LostByLosers = 0.6, LostByWinners = 0.3;

    /// <summary>What a ship is worth as she sails now: guns without hands are silent, and a shattered hull carries none.</summary>
    /// <param name="ship">Her strength when she is sound and fully manned.</param>
    /// <param name="troops">That of her crew.</param>
    /// <param name="manned">The crew as a share of her cabins.</param>
    /// <param name="sound">What is left of her hull, as a share of it.</param>
    public static double StrengthOf(double ship, double troops, double manned, double sound) => ship * Math.Min(1, manned) * Math.Min(1, sound) + troops;

    /// <param name="luck">From -1 to 1.</param>
    public static bool Wins(long attackers, long defenders, double luck) => attackers > 0 && attackers * (1 + Luck * luck) >= defenders;

    /// <summary>The share of the attackers' troops that are wounded: few against weak defenders.</summary>
    public static double Losses(long attackers, long defenders, double luck) =>
        Wins(attackers, defenders, luck) ? LostByWinners * Math.Pow(Math.Min(1, defenders / (attackers * (1 + Luck * luck))), 2) : LostByLosers;

    /// <summary>What the player can expect, whatever the luck.</summary>
    public static Odds Estimate(long attackers, long defenders) =>
        Wins(attackers, defenders, -1) ? attackers >= defenders * CostlyUpTo ? Odds.Easy : Odds.Costly : Wins(attackers, defenders, 1) ? Odds.Even : Odds.Lost;
}
