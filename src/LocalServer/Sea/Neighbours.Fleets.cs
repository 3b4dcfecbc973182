namespace GaleHarbour.Server;

// The fleets that the neighbours send out.
static partial class Neighbours
{
    /// <summary>None for those who have found no room for a harbour.</summary>
    public static SeaThing? HomeOf(long lord) => Array.Find(SeaLife.All, thing => thing.What == Occupancy.Isle && thing.Id == lord);

    /// <summary>A neighbour with all his ships, as they go into battle.</summary>
    /// <param name="strength">The level that they are as strong as.</param>
    public static ReportLord AtSea(SeaThing home, int strength) =>
        PortOf(home with { Level = strength }).Lord with { Level = home.Level, Castle = home.Level, Troops = [], Wall = null };

    public static ReportLord? AtSea(March march) => HomeOf(march.Lord) is { } home ? AtSea(home, march.Strength) : null;

    public static long Hold(ReportLord lord) => lord.Ships.Sum(ship => (long)ship[eSTAT_SHIP.STAT_SHIP_MAX_LOADAGE]);
}
