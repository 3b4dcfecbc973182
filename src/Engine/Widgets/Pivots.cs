namespace GaleHarbour.Engine;

public static class Pivots
{
    /// <summary>0 left, 0.5 middle, 1 right.</summary>
    public static float Across(this Pivot pivot) => (int)pivot % 3 / 2f;

    /// <summary>0 bottom, 0.5 middle, 1 top.</summary>
    public static float Up(this Pivot pivot) => 1 - (int)pivot / 3 / 2f;

    public static Pivot At(float across, float up) => (Pivot)((int)((1 - up) * 2) * 3 + (int)(across * 2));
}
