namespace GaleHarbour.Engine;

/// <summary>Movements that slow down by themselves, the same at any frame rate.</summary>
public static class Springs
{
    /// <summary>The share of the remaining way that a spring goes in some seconds.</summary>
    public static float Share(float strength, float seconds) => 1 - MathF.Exp(-strength * seconds);

    public static Vector3 Towards(Vector3 from, Vector3 to, float strength, float seconds) =>
        Vector3.Lerp(from, to, Share(strength, seconds));

    /// <summary>
    /// One step of a soft spring that never swings over: it follows a moving goal by the smooth time, and no faster than the top speed.
    /// </summary>
    public static Vector3 Damp(ref Vector3 speed, Vector3 from, Vector3 to, float smoothTime, float topSpeed, float seconds)
    {
        if (seconds <= 0) return from;
        smoothTime = Math.Max(smoothTime, 0.0001f);
        var away = from - to;
        var (far, most) = (away.Length(), topSpeed * smoothTime);
        if (far > most) away *= most / far;
        var goal = from - away;
        var pull = 2 / smoothTime;
        var worn = MathF.Exp(-pull * seconds);
        var swing = speed + away * pull;
        speed = (speed - swing * (pull * seconds)) * worn;
        return goal + (away + swing * seconds) * worn;
    }

    public static float Damp(ref float speed, float from, float to, float smoothTime, float topSpeed, float seconds)
    {
        Vector3 along = new(speed, 0, 0);
        from = Damp(ref along, new(from, 0, 0), new(to, 0, 0), smoothTime, topSpeed, seconds).X;
        speed = along.X;
        return from;
    }

    /// <summary>How far a momentum, counted in units a sixtieth of a second, carries in some seconds; it is worn down by then.</summary>
    public static Vector3 Glide(ref Vector3 momentum, float strength, float seconds)
    {
        var worn = Share(strength, seconds);
        var way = momentum * (60 * worn / strength);
        momentum *= 1 - worn;
        return way;
    }
}
