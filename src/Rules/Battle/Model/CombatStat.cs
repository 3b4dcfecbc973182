namespace GaleHarbour;

/// <summary>
/// A stat in battle: as it was reported, and as skills have made it. Each change is rounded at once, so their order matters.
/// </summary>
public struct CombatStat(int reported)
{
    public readonly int Reported = reported;
    public int Buffed = reported;

    public void Reset() => Buffed = Reported;

    /// <param name="mulRealValue">A share of the reported stat, in ten-thousandths.</param>
    public int Change(double mulRealValue, double addRealValue) =>
        Buffed = Round(Math.Max(0, mulRealValue / 10000.0 * Reported + Buffed + addRealValue));

    /// <summary>A share in ten-thousandths.</summary>
    public static int Share(int value, double mulRealValue) => Round(mulRealValue / 10000.0 * value);

    public static int Round(double value) => (int)Revise.FarFromZero(value);
}
