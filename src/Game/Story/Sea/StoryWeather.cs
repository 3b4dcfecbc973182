namespace GaleHarbour;

/// <summary>The light over the sea of a chapter: each memory has an hour and a weather of its own.</summary>
public sealed class StoryWeather : Component
{
    /// <param name="Dark">How far the water is from daylight; lamps burn from the half of it on.</param>
    sealed record Weather(float Dark, Mood Mood);

    static Weather Of(float dark, string sun, string shade, string air, float thick) => new(dark, new()
    {
        Key = new(-0.45f, 0.8f, -0.4f), KeyColor = Color.Hex(sun), Shade = Color.Hex(shade), SkyTop = Color.Hex(air),
        SkyLow = Color.Hex(air), Halo = Color.Hex("00000000"),
        Haze = new(thick, 12, 0, 0.8f),
    });

    static readonly Weather[] _chapters =
    [
        Of(0.95f, "8C9CD0", "34406C", "16224A", 0.006f),   // a clear night
        Of(0.25f, "9CAAA6", "6C7C80", "C4D4D0", 0.05f),    // fog
        Of(0.6f, "D87850", "5A3850", "7C3444", 0.012f),    // the last red of the evening
        Of(0.35f, "C8A888", "6C6468", "A8988C", 0.03f),    // smoke
        Of(0.75f, "A898D8", "443C68", "4C4478", 0.02f),    // a storm that stands still
    ];

    protected override void LateFrame()
    {
        var weather = _chapters[Math.Clamp(StoryOrder.Chapter(User.Instance.Story.m_story_ID), 1, _chapters.Length) - 1];
        weather.Mood.Shine(0);
        Material.Common.Set("_Night", weather.Dark);
    }

    protected override void TurnedOff()
    {
        Mood.End();
        Material.Common.Set("_Night", 0);
    }
}
