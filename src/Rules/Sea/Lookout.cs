namespace GaleHarbour;

/// <summary>From which levels on the watchtower makes out more of a fleet than that it comes.</summary>
public static class Lookout
{
    public const int SeesShips = 5, SeesCrews = 10;
}
