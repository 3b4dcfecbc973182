namespace GaleHarbour;

/// <summary>
/// Why GS_COMMAND_ACK refuses an order to the port, beside what <see cref="eRESULT"/> names. The order alone says what some of them
/// mean; R_FAIL is whatever must be so before: points to be used, a building, a research, something to hurry.
/// </summary>
public static class OrderResult
{
    public const int
        YardIsBusy = -3, IsResearching = -5,
        /// <summary>What was made before has not been fetched.</summary>
        StillInTheWay = -6,
        /// <summary>The arms of new troops, or the parts of a ship.</summary>
        NoParts = -50,
        DockIsFull = 6071;
}
