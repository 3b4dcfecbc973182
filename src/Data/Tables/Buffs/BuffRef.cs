namespace GaleHarbour;

/// <summary>How a buff's strength is counted: in ten-thousandths of 1.0, its unit value.</summary>
public static class BuffRef
{
    public const double UNITNUM_PER_VALUE = 10000;
    public const double UNITNUM_PER_PERCENT = 100;
    public const double VALUE_PER_UNITNUM = 0.0001;
    public const double PERCENT_PER_UNITNUM = 0.01;
    public const double MAX_DISCOUNT_RATE = 0.9;

    public static long ConvertRealToUnitValue(double realValue) => (long)(realValue * UNITNUM_PER_VALUE);

    public static double ConvertUnitToRealValue(long unitValue) => unitValue * VALUE_PER_UNITNUM;
}
