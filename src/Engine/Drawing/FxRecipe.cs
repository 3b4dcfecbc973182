namespace GaleHarbour.Engine;

/// <summary>What kind of particles an effect throws, and how they move. Lengths are world units, times seconds.</summary>
public sealed record FxRecipe
{
    /// <summary>How long new particles come; a loop starts again then.</summary>
    public float Duration { get; init; } = 1;
    public bool Loop { get; init; }
    /// <summary>Particles at once at the start, and in each second after it.</summary>
    public int Burst { get; init; }
    public float Rate { get; init; }

    public FxLook Look { get; init; }
    /// <summary>Brightens what lies behind it instead of covering it.</summary>
    public bool Glows { get; init; }
    /// <summary>Lies on the ground instead of facing the camera.</summary>
    public bool Flat { get; init; }
    /// <summary>Stretched along its way, that many times its width.</summary>
    public float Stretch { get; init; } = 1;

    /// <summary>Each particle takes a value between the two.</summary>
    public (float Least, float Most) Life { get; init; } = (0.6f, 1);
    public (float Least, float Most) Size { get; init; } = (0.2f, 0.4f);
    public (float Least, float Most) Speed { get; init; } = (1, 2);
    /// <summary>Its size at the end, as a part of that at the start.</summary>
    public float Growth { get; init; } = 1;
    /// <summary>Colours at birth and at death; between them it fades in quickly and out slowly.</summary>
    public Color From { get; init; } = Color.White;
    public Color To { get; init; } = Color.White;

    /// <summary>Degrees around straight up in which they start: 0 upwards, 90 the upper half, 180 everywhere.</summary>
    public float Spread { get; init; } = 180;
    /// <summary>They start somewhere within this distance.</summary>
    public float Radius { get; init; }
    /// <summary>Speed gained downwards in each second; negative rises.</summary>
    public float Gravity { get; init; }
    /// <summary>The part of its speed lost in a second.</summary>
    public float Drag { get; init; }
    /// <summary>Degrees in a second, either way.</summary>
    public float Spin { get; init; }
    /// <summary>Moves along with the node.</summary>
    public bool Follows { get; init; }

    public static readonly FxRecipe Explosion = new()
    {
        Duration = 0.2f, Burst = 26, Look = FxLook.Puff, Glows = true, Life = (0.4f, 0.9f), Size = (0.5f, 1), Speed = (1.5f, 6),
        Drag = 0.95f, Growth = 1.7f,
        From = Color.Hex("FF86267A"), To = Color.Hex("C41E0C60"), Spin = 90,
    };
    public static readonly FxRecipe Smoke = new()
    {
        Duration = 2, Loop = true, Rate = 14, Look = FxLook.Puff, Life = (1.4f, 2.4f), Size = (0.4f, 0.7f), Speed = (0.5f, 1), Spread = 20,
        Radius = 0.15f, Growth = 3,
        Gravity = -0.35f, From = Color.Hex("5A5F66C0"), To = Color.Hex("B8BEC400"), Spin = 40,
    };
    public static readonly FxRecipe Fire = new()
    {
        Duration = 2, Loop = true, Rate = 44, Look = FxLook.Puff, Glows = true, Life = (0.5f, 1), Size = (0.5f, 0.85f),
        Speed = (0.8f, 1.5f), Spread = 14, Radius = 0.3f, Growth = 0.3f,
        Gravity = -2, From = Color.Hex("FF7A1E78"), To = Color.Hex("C7260A90"), Spin = 120,
    };
    public static readonly FxRecipe Splash = new()
    {
        Duration = 0.25f, Burst = 24, Rate = 60, Look = FxLook.Drop, Life = (0.5f, 0.9f), Size = (0.12f, 0.3f), Speed = (2.5f, 5),
        Spread = 28, Radius = 0.2f, Gravity = 9, Growth = 0.6f, Stretch = 1.5f,
        From = Color.Hex("FFFFFF"), To = Color.Hex("BFE9F5A0"),
    };
    public static readonly FxRecipe Sparkle = new()
    {
        Duration = 1.5f, Rate = 16, Burst = 3, Look = FxLook.Star, Glows = true, Life = (0.4f, 0.9f), Size = (0.3f, 0.7f),
        Speed = (0, 0.3f), Radius = 0.8f, Growth = 0.3f,
        From = Color.Hex("FFF6C9"), To = Color.Hex("FFD25E"), Spin = 60, Follows = true,
    };
    public static readonly FxRecipe Ring = new()
    {
        Duration = 0.1f, Burst = 1, Look = FxLook.Ring, Flat = true, Life = (0.9f, 0.9f), Size = (0.5f, 0.5f), Speed = (0, 0), Growth = 6,
        From = Color.Hex("FFFFFFE0"), To = Color.Hex("FFFFFF00"), Follows = true,
    };
    public static readonly FxRecipe Beam = new()
    {
        Duration = 1.5f, Rate = 5, Burst = 2, Look = FxLook.Shaft, Glows = true, Life = (0.7f, 1.1f), Size = (0.5f, 0.9f), Stretch = 4,
        Speed = (0.02f, 0.05f), Spread = 0, Radius = 0.35f,
        From = Color.Hex("7FD0FF60"), To = Color.Hex("4A9BFF30"), Follows = true,
    };
    public static readonly FxRecipe Glow = new()
    {
        Duration = 1.5f, Loop = true, Rate = 3, Burst = 2, Look = FxLook.Dot, Glows = true, Life = (0.9f, 1.3f), Size = (1.6f, 2.2f),
        Speed = (0, 0), Growth = 1.2f,
        From = Color.Hex("FFD98040"), To = Color.Hex("FFB83A28"), Follows = true,
    };
    public static readonly FxRecipe Rain = new()
    {
        Duration = 2, Loop = true, Rate = 90, Look = FxLook.Streak, Life = (0.6f, 0.8f), Size = (0.14f, 0.2f), Stretch = 8,
        Speed = (-9, -8), Spread = 3, Radius = 5,
        From = Color.Hex("D4E6F2A0"), To = Color.Hex("D4E6F280"),
    };
    public static readonly FxRecipe Wake = new()
    {
        Duration = 2, Loop = true, Rate = 9, Look = FxLook.Puff, Flat = true, Life = (1.2f, 2), Size = (0.25f, 0.45f), Speed = (0, 0.1f),
        Radius = 0.15f, Growth = 4,
        From = Color.Hex("FFFFFFB0"), To = Color.Hex("E8F8FF00"), Spin = 20,
    };
    public static readonly FxRecipe Confetti = new()
    {
        Duration = 0.5f, Burst = 40, Rate = 50, Look = FxLook.Flake, Life = (1.4f, 2.2f), Size = (0.14f, 0.24f), Speed = (4, 7),
        Spread = 30, Gravity = 4, Drag = 0.6f,
        From = Color.White, To = Color.White, Spin = 500,
    };
    public static readonly FxRecipe Hit = new()
    {
        Duration = 0.1f, Burst = 14, Look = FxLook.Streak, Glows = true, Life = (0.3f, 0.55f), Size = (0.22f, 0.34f), Stretch = 4,
        Speed = (3, 7), Drag = 0.95f, Growth = 0.5f,
        From = Color.Hex("FFF3C0"), To = Color.Hex("FF8A2A"),
    };
}
