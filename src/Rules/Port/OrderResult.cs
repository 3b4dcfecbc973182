namespace GaleHarbour;

/// <summary>
/// Refusals of orders to the port that have no place in <see cref="eRESULT"/>; the order alone says what some of them mean.
/// </summary>
public static class OrderResult
{
    public const int
        /// <summary>What must be so before is not: points to be used, a building, a research, something to hurry.</summary>
        NotYet = 1,
        YardIsBusy = -3, IsResearching = -5,
        /// <summary>What was made before has not been fetched.</summary>
        StillInTheWay = -6,
        NoBread = -10, NoWood = -20, NoIron = -30, NoSilver = -40,
        /// <summary>The arms of new troops, or the parts of a ship.</summary>
        NoParts = -50,
        DockIsFull = 6071;
}
