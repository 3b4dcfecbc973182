namespace GaleHarbour.Server;

/// <summary>The depot's barrel, which pours into a glass until the glass is emptied.</summary>
public sealed class Rum : Stored
{
    public double Barrel = 100_000, Glass = 2_000;
    /// <summary>How much ran over the full glass since it was last emptied.</summary>
    public double Over;
    /// <summary>Until then it is counted.</summary>
    public long At;

    /// <summary>What fits into an ordinary glass.</summary>
    public static int Measure => TableConstData.Instance.CONST_RUM_MAX_GLASS_SHOW;
    public static double PerSecond => Measure / (double)TableConstData.Instance.CONST_RUM_MAX_GLASS_SEC;

    /// <param name="room">What fits into the glass.</param>
    public void Pour(long now, int room)
    {
        var poured = Math.Min(Barrel, (now - At) * PerSecond);
        At = now;
        Barrel -= poured;
        Over += Math.Max(0, Glass + poured - room);
        Glass = Math.Min(room, Glass + poured);
    }
}
