namespace GaleHarbour;

/// <summary>
/// The hour at which sea battles are fought: a low warm sun, blue shade, golden haze. It ends when its node is switched off.
/// </summary>
public sealed class FireLight : Component
{
    static readonly Mood _evening = new()
    {
        Key = new(0.6f, 0.4f, 0.72f), KeyColor = new(0.6f, 0.45f, 0.15f), Shade = new(0.56f, 0.53f, 0.65f),
        SkyTop = Color.Hex("6C9CCB"), SkyLow = Color.Hex("F8C9A4"), Halo = Color.Hex("7A583018"), Haze = new(0.007f, 0, 0.02f, 1),
    };

    public static Vector3 ToSun => Vector3.Normalize(_evening.Key);

    protected override void TurnedOn() => _evening.Shine(0);
    protected override void TurnedOff() => Mood.End();
}
