using System.Numerics;

namespace GaleHarbour;

/// <summary>How long fleets are under way.</summary>
public static class Voyage
{
    /// <summary>Seconds that one cell takes at a speed of 1.</summary>
    const double Cell = 1000;

    /// <summary>So long ships lie before their target until it is decided, if nobody waits for others.</summary>
    public const int FightSeconds = 6;

    /// <summary>A fleet sails as fast as its ships do on average; 0 for one that cannot sail.</summary>
    public static long Seconds(double cells, IEnumerable<double> speeds) =>
        speeds.DefaultIfEmpty().Average() is > 0 and var speed ? (long)Math.Ceiling(cells * Cell / speed) : 0;

    /// <summary>So many ships of one lord come before a city at war.</summary>
    public static int MostBeforeCity => TableConstData.Instance.CONST_SAILING_SHIP_SELECTION_LIMIT_OCCUPY_WAR_NUM_MAX is >= 1 and var most
        ? most : 3;

    public static long Seconds(ReportLord lord, Vector2 from, Vector2 to) =>
        Seconds(Vector2.Distance(from, to), lord.Ships.Select(ship => (double)ship[eSTAT_SHIP.STAT_SHIP_SAIL_SPEED]));
}
