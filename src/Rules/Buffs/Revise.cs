namespace GaleHarbour;

/// <summary>Rounding in the player's favour or the game's, whatever the sign.</summary>
public static class Revise
{
    public static long FarFromZero(double value) => (long)(value > 0 ? Math.Ceiling(value) : Math.Floor(value));
    public static long CloseToZero(double value) => (long)value;
}
