namespace GaleHarbour.Engine;

/// <summary>
/// The light of a scene, in battle as in a film. Everything in it takes its colours from here, so that sky, sea and land belong together.
/// </summary>
public sealed record Mood
{
    /// <summary>Leads to the sun or the moon.</summary>
    public Vector3 Key { get; init; } = new(0.4f, 0.5f, 0.6f);
    public Color KeyColor { get; init; } = Color.White;
    public Color Shade { get; init; } = Color.Hex("5A6A8C");
    public Color SkyTop { get; init; } = Color.Hex("24486E");
    public Color SkyLow { get; init; } = Color.Hex("D8A888");
    /// <summary>The glow around the light; its alpha says how narrow that is.</summary>
    public Color Halo { get; init; } = Color.Hex("80502840");
    /// <summary>Where the scene's one lamp hangs, and how far it reaches.</summary>
    public Vector4 Lamp { get; init; } = new(0, 0, 0, 1);
    public Color LampColor { get; init; } = Color.Black;
    /// <summary>The second in which the lamp goes out.</summary>
    public float LampUntil { get; init; } = float.MaxValue;
    /// <summary>How thick, from which distance on, how fast it thins out upwards, the most that it hides.</summary>
    public Vector4 Haze { get; init; } = new(0.01f, 10, 0.05f, 0.9f);
    /// <summary>Seconds after which lightning strikes.</summary>
    public float[] Lightning { get; init; } = [];

    /// <summary>Lights everything that is drawn from now on.</summary>
    /// <param name="seconds">Since the shot began.</param>
    public void Shine(float seconds)
    {
        float flash = 0;
        foreach (float at in Lightning)
            if (seconds >= at) flash += MathF.Exp(-(seconds - at) * 7) * (0.6f + 0.4f * MathF.Cos((seconds - at) * 40));
        var all = Material.Common;
        all.Set("_KeyDir", new Vector4(Vector3.Normalize(Key), 0));
        all.Set("_KeyColor", Brighter(KeyColor, flash * 0.9f));
        all.Set("_Shade", Brighter(Shade, flash * 0.35f));
        all.Set("_SkyTop", Brighter(SkyTop, flash * 0.25f));
        all.Set("_SkyLow", Brighter(SkyLow, flash * 0.3f));
        all.Set("_Halo", Halo);
        all.Set("_Lamp", Lamp);
        all.Set("_LampColor", seconds < LampUntil ? LampColor
            : Color.Lerp(LampColor, Color.Black, MathF.Min(1, (seconds - LampUntil) * 2.5f)));
        all.Set("_Haze", Haze);
        // what stands in port too knows only the colours of full light and of shade
        all.Set("_FakeLightDir", new Vector4(-Vector3.Normalize(Key), 0));
        all.Set("_ShadeTint", Shade);
        all.Set("_SunTint", new Color(Shade.R + KeyColor.R, Shade.G + KeyColor.G, Shade.B + KeyColor.B));
    }

    /// <summary>The scene is over: what is drawn from now on lies in plain daylight again.</summary>
    public static void End()
    {
        foreach (var (name, value) in ShaderText.Daylight) Material.Common.Set(name, value);
    }

    static Color Brighter(Color color, float by) => new(color.R + by * 0.85f, color.G + by * 0.95f, color.B + by, color.A);
}
