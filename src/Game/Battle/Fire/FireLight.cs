namespace GaleHarbour;

/// <summary>The hour at which sea battles are fought: a low warm sun, blue shade, golden haze. It ends when its node is switched off.</summary>
public sealed class FireLight : Component
{
    public static readonly Vector3 ToSun = Vector3.Normalize(new(0.6f, 0.4f, 0.72f));

    static readonly (string Name, Vector4 Battle, Vector4 Plain)[] _values =
    [
        ("_FakeLightDir", new(-ToSun, 0), new(0.45f, -0.8f, 0.4f, 0)),
        ("_SunTint", new(1.16f, 0.98f, 0.8f, 1), new(1.04f, 1, 0.93f, 1)),
        ("_ShadeTint", new(0.56f, 0.53f, 0.65f, 1), new(0.47f, 0.54f, 0.72f, 1)),
        ("_Haze", new(0.99f, 0.8f, 0.66f, 0.007f), default),
    ];

    protected override void TurnedOn()
    {
        foreach (var (name, battle, _) in _values) Material.Common.Set(name, battle);
    }

    protected override void TurnedOff()
    {
        foreach (var (name, _, plain) in _values) Material.Common.Set(name, plain);
    }
}
