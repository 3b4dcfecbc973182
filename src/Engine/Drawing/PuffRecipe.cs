namespace GaleHarbour.Engine;

/// <summary>
/// What a battle throws into the air. Lengths are units of the battle's plates, on which a ship is one unit long; times are seconds.
/// </summary>
public sealed record PuffRecipe(PuffLook Look, int Count, params Color[] Colors)
{
    /// <summary>They are born one after the other within that time; a loop begins again after it.</summary>
    public float Span { get; init; } = 0.01f;
    public bool Loop { get; init; }
    public (float Least, float Most) Life { get; init; } = (1, 1);
    public (float Least, float Most) Size { get; init; } = (0.1f, 0.2f);
    public (float Least, float Most) Speed { get; init; }
    /// <summary>Across its way, as a part of its speed.</summary>
    public float Spread { get; init; }
    public float Radius { get; init; }
    public float Growth { get; init; } = 1;
    /// <summary>How soon the air stops it.</summary>
    public float Drag { get; init; }
    public float Gravity { get; init; }
    /// <summary>How much of the wind it takes.</summary>
    public float Drift { get; init; }
    /// <summary>The height of the bow on which its stretch is passed.</summary>
    public float Arc { get; init; }
    public float Stretch { get; init; } = 1;
    public float Spin { get; init; }
    public bool Glows { get; init; }
    public bool Flat { get; init; }
    /// <summary>Turns its bright side to the sun.</summary>
    public bool Lit { get; init; }

    internal Color At(float t)
    {
        var at = t * (Colors.Length - 1);
        var i = Math.Min((int)at, Colors.Length - 2);
        return Color.Lerp(Colors[i], Colors[i + 1], at - i);
    }

    static Color[] C(params string[] hex) => [.. hex.Select(Color.Hex)];

    public static readonly PuffRecipe
        Flash = new(PuffLook.Flash, 2, C("FFE9B0FF", "FFA63CD0", "FF5A1400")) { Life = (0.12f, 0.2f), Size = (0.2f, 0.3f),
            Speed = (0.3f, 0.8f), Growth = 1.6f, Glows = true },
        FlashLight = new(PuffLook.Dot, 1, C("FF9A3C78", "FF6A1E00")) { Life = (0.26f, 0.26f), Size = (1.1f, 1.1f), Glows = true },
        GunSmoke = new(PuffLook.Cloud, 10, C("FFC27AE8", "FFF0DCE0", "FAEADCB8", "EADCDA70", "DCD2DA00")) { Span = 0.14f, Life = (1.8f, 4),
            Size = (0.1f, 0.2f), Speed = (0.4f, 2.6f), Spread = 0.24f, Growth = 3.2f, Drag = 4.2f, Drift = 1, Lit = true },
        Trail = new(PuffLook.Cloud, 44, C("FFF4E2C8", "F7E8DA80", "E9DCDC00")) { Span = 0.8f, Life = (0.3f, 0.65f), Size = (0.035f, 0.05f),
            Growth = 2, Drift = 0.7f, Arc = 0.5f, Lit = true },
        Jet = new(PuffLook.Drop, 90, C("FFFFFFF0", "CDEEF2D8", "A6DCE600")) { Span = 0.8f, Life = (0.3f, 0.7f), Size = (0.03f, 0.07f),
            Speed = (0.05f, 0.3f), Spread = 1, Gravity = 1.6f, Arc = 0.5f },
        Spark = new(PuffLook.Streak, 14, C("FFF0B8FF", "FFA02CFF", "E0400800")) { Life = (0.25f, 0.6f), Size = (0.025f, 0.04f),
            Speed = (1, 2.8f), Spread = 0.9f, Drag = 2, Gravity = 2.6f, Stretch = 4, Glows = true },
        Splinter = new(PuffLook.Shard, 26, C("E0AC6EFF", "A56A3AFF", "7A4A2AFF", "7A4A2A00")) { Life = (0.7f, 1.3f), Size = (0.05f, 0.13f),
            Speed = (0.8f, 2.1f), Spread = 0.8f, Drag = 0.8f, Gravity = 2.9f, Spin = 14 },
        Dust = new(PuffLook.Cloud, 10, C("FFB870E8", "9A7C70C0", "85747878", "8A808800")) { Span = 0.08f, Life = (0.8f, 1.7f),
            Size = (0.12f, 0.22f), Speed = (0.2f, 1), Spread = 1, Growth = 2.4f, Drag = 3, Drift = 1, Lit = true },
        Column = new(PuffLook.Cloud, 70, C("FFFFFFFF", "FFFFFFF0", "EEF8F6B0", "E2F0F000")) { Span = 0.3f, Life = (0.8f, 1.25f),
            Size = (0.08f, 0.15f), Speed = (0.3f, 2.9f), Spread = 0.085f, Radius = 0.03f, Growth = 1.8f, Gravity = 3.6f, Lit = true },
        Spray = new(PuffLook.Drop, 44, C("FFFFFFFF", "F2FAF8F0", "E0F0F060")) { Span = 0.12f, Life = (0.7f, 1.1f), Size = (0.02f, 0.045f),
            Speed = (1.2f, 2.9f), Spread = 0.34f, Gravity = 4, Stretch = 1.8f },
        Rings = new(PuffLook.Ring, 3, C("FFFFFFE0", "FFFFFF90", "FFFFFF00")) { Span = 0.6f, Life = (1.2f, 1.7f), Size = (0.25f, 0.3f),
            Growth = 4.5f, Flat = true },
        Boil = new(PuffLook.Cloud, 60, C("FFFFFF00", "FFFFFFC0", "F0FAF880", "E6F2F000")) { Span = 8, Life = (0.9f, 1.6f),
            Size = (0.1f, 0.2f), Speed = (0.05f, 0.16f), Spread = 1, Radius = 0.12f, Growth = 1.8f, Lit = true },
        Fire = new(PuffLook.Tongue, 34, C("FFD37A00", "FFB03CD8", "FF6A1A80", "C92A0A00")) { Span = 0.8f, Loop = true, Life = (0.4f, 0.75f),
            Size = (0.15f, 0.26f), Speed = (0.35f, 0.7f), Spread = 0.14f, Radius = 0.04f, Growth = 0.5f, Drift = 0.5f, Stretch = 1.5f,
            Glows = true },
        FireGlow = new(PuffLook.Dot, 5, C("FF8A2A00", "FF8A2A48", "FF6A1A00")) { Span = 0.8f, Loop = true, Life = (0.6f, 0.8f),
            Size = (0.7f, 1), Radius = 0.03f, Glows = true },
        Embers = new(PuffLook.Dot, 14, C("FFD070FF", "FF8A2AE0", "E0400A00")) { Span = 2, Loop = true, Life = (1, 2),
            Size = (0.018f, 0.035f), Speed = (0.3f, 0.6f), Spread = 0.5f, Drift = 1.5f, Glows = true },
        BlackSmoke = new(PuffLook.Cloud, 54, C("D8744A00", "7A6062D0", "655B68B0", "7E747C78", "A89C9E30", "C0B4B200")) { Span = 6,
            Loop = true, Life = (4, 6), Size = (0.13f, 0.24f), Speed = (0.28f, 0.44f), Spread = 0.16f, Radius = 0.04f, Growth = 4.6f,
            Drag = 0.3f, Drift = 1.7f, Lit = true };
}
