namespace GaleHarbour;

/// <summary>Rounding in the player's favour or the game's, whatever the sign.</summary>
public static class Revise
{
    public static long FarFromZero(double value) => (long)(value > 0 ? Math.Ceiling(value) : Math.Floor(value));
    /// <summary>The same for prices, times and rooms: 15 % off 500,000 leaves 425,000, whatever the last bit of the product says.</summary>
    public static long Whole(double value) => FarFromZero(value - Math.Sign(value) * 0.000001);
    public static long CloseToZero(double value) => (long)value;
}
