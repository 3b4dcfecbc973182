namespace GaleHarbour;

/// <summary>Turns a base value and the sums of its buffs into the buffed value, or asks a function.</summary>
public class BuffCalculator(Func<int, double, UNITVALUE, double>? func = null)
{
    const int MAX_DISCOUNT_UNITNUM = 9001;

    public double Calculate(int kind, double baseStat, UNITVALUE total) =>
        func?.Invoke(kind, baseStat, total) ?? OnCalculate(kind, baseStat, total);

    protected virtual double OnCalculate(int kind, double baseStat, UNITVALUE total) =>
        GetTotalDirectlyByUnitValues(baseStat, total.mulValue, total.addValue, total.disValue);

    // Figures on screen are rounded up, so the last bit shows: client and server must multiply in this very order.
    public static double GetTotalDirectlyByUnitValues(double baseStat, long mulUnitValue, long addUnitValue, long disUnitValue) =>
        Discounted(Multiplied(baseStat, mulUnitValue) + addUnitValue * BuffRef.VALUE_PER_UNITNUM, disUnitValue);

    /// <summary>What the buffs change in a stat that is counted in basis points.</summary>
    public static long GetAppliedBasisPointByUnitValues(long baseStat, UNITVALUE figures) =>
        (long)Discounted(Multiplied(baseStat, figures.mulValue) + figures.addValue * BuffRef.PERCENT_PER_UNITNUM,
            figures.disValue) - baseStat;

    static double Multiplied(double value, long units) =>
        units > 0 ? value * Factor(units) : units < 0 ? value / Factor(-units) : value;

    static double Discounted(double value, long units) =>
        units < 0 ? value * Factor(Math.Max(units, -MAX_DISCOUNT_UNITNUM)) : value;

    static double Factor(long units) => (10000 + units) * BuffRef.VALUE_PER_UNITNUM;
}
