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

    /// <summary>As battles and gun towers have left his ships.</summary>
    public static ReportLord? AtSea(March march)
    {
        if (HomeOf(march.Lord) is not { } home) return null;
        var lord = AtSea(home, march.Strength);
        lord = lord with { Ships = [.. lord.Ships.Where(ship => march.Fleet.Ships.Contains(ship.Uid))] };
        if (march.Holes == 0) return lord;
        var (sound, alive) = (1 - Math.Min(1, march.Holes / (double)HullOf(lord)), 1 - Math.Min(1, march.Fallen / (double)Math.Max(1,
            CrewOf(lord))));
        return lord with
        {
            Ships = [.. lord.Ships.Select(ship => ship with
                { Sound = sound, Crew = [.. ship.Crew.Select(troops => troops with { Count = (int)(troops.Count * alive) })] })],
        };
    }

    public static long HullOf(ReportLord lord) => lord.Ships.Sum(ship => (long)ship.Durability);
    public static int CrewOf(ReportLord lord) => lord.Ships.Sum(ship => ship.Crew.Sum(troops => troops.Count));

    public static long Hold(ReportLord lord) => lord.Ships.Sum(ship => (long)ship[eSTAT_SHIP.STAT_SHIP_MAX_LOADAGE]);
}
