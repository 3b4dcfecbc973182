namespace GaleHarbour;

/// <summary>How long fleets are under way.</summary>
public static class Voyage
{
    /// <summary>Seconds that one cell takes at a speed of 1.</summary>
    const double Cell = 1000;

    /// <summary>A fleet sails as fast as its ships do on average; 0 for one that cannot sail.</summary>
    public static long Seconds(double cells, IEnumerable<double> speeds) =>
        speeds.DefaultIfEmpty().Average() is > 0 and var speed ? (long)Math.Ceiling(cells * Cell / speed) : 0;
}
