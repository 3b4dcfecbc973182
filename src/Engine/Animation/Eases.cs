namespace GaleHarbour.Engine;

/// <summary>The curves behind <see cref="Ease"/>: progress from 0 to 1 in, the eased one out.</summary>
public static class Eases
{
    /// <summary>How far the "back" curves go beyond; both ways at once they go further.</summary>
    const float Overshoot = 1.70158f, OvershootBothWays = 1.525f * Overshoot;

    public static float At(this Ease ease, float t)
    {
        if (ease == Ease.Linear) return t;
        var kind = (int)ease - 1;
        // Every family is given by its "in" curve; the other two mirror it.
        return (kind % 3) switch
        {
            0 => In(kind / 3, t),
            1 => 1 - In(kind / 3, 1 - t),
            _ => t < 0.5f ? In(kind / 3, 2 * t, OvershootBothWays) / 2 : 1 - In(kind / 3, 2 - 2 * t, OvershootBothWays) / 2,
        };
    }

    static float In(int family, float t, float overshoot = Overshoot) => family switch
    {
        0 => 1 - MathF.Cos(t * MathF.PI / 2),
        1 => t * t,
        2 => t * t * t,
        3 => t * t * t * t,
        4 => t * t * t * t * t,
        5 => t <= 0 ? 0 : MathF.Pow(2, 10 * t - 10),
        6 => 1 - MathF.Sqrt(Math.Max(0, 1 - t * t)),
        7 => t * t * ((overshoot + 1) * t - overshoot),
        8 => t is <= 0 or >= 1 ? t : -MathF.Pow(2, 10 * t - 10) * MathF.Sin((t * 10 - 10.75f) * (2 * MathF.PI / 3)),
        _ => 1 - Bounce(1 - t),
    };

    static float Bounce(float t)
    {
        const float high = 7.5625f, span = 2.75f;
        return t switch
        {
            < 1 / span => high * t * t,
            < 2 / span => high * (t -= 1.5f / span) * t + 0.75f,
            < 2.5f / span => high * (t -= 2.25f / span) * t + 0.9375f,
            _ => high * (t -= 2.625f / span) * t + 0.984375f,
        };
    }
}
