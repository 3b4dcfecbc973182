namespace GaleHarbour.Engine;

/// <summary>Movements that slow down by themselves, the same at any frame rate.</summary>
public static class Springs
{
    /// <summary>The share of the remaining way that a spring goes in some seconds.</summary>
    public static float Share(float strength, float seconds) => 1 - MathF.Exp(-strength * seconds);

    public static Vector3 Towards(Vector3 from, Vector3 to, float strength, float seconds) => Vector3.Lerp(from, to, Share(strength, seconds));

    /// <summary>How far a momentum, counted in units a sixtieth of a second, carries in some seconds; it is worn down by then.</summary>
    public static Vector3 Glide(ref Vector3 momentum, float strength, float seconds)
    {
        var worn = Share(strength, seconds);
        var way = momentum * (60 * worn / strength);
        momentum *= 1 - worn;
        return way;
    }
}
