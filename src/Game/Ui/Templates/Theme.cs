namespace GaleHarbour;

/// <summary>Frames, colours and sizes of all forms, so that they look like one game.</summary>
public static class Theme
{
    public const string Atlas = "Atlas_Theme";

    /// <summary>What a finger can hit.</summary>
    public const float Touch = 64;
    public const float Gap = 12, Margin = 26, HeaderHeight = 84, ButtonHeight = 78, TabHeight = 70, BarHeight = 30,
        InputHeight = 62, Icon = 52;

    public const float Small = 21, Normal = 25, Big = 31, Title = 35;

    /// <summary>Texts on parchment and on dark plates.</summary>
    public static readonly Color Ink = Color.Hex("43352A"), InkDim = Color.Hex("8A7558"), Light = Color.Hex("FFF6E0"),
        LightDim = Color.Hex("B9C7D2"), Rim = new(0.1f, 0.13f, 0.18f, 0.5f),
        Good = Color.Hex("4C8B3A"), Bad = Color.Hex("C4453A"), Accent = Color.Hex("C27D1E"), Dim = new(0.03f, 0.07f, 0.12f, 0.62f);

    /// <summary>What can be read on that colour.</summary>
    public static Color On(Color ground) => ground.R * 0.3f + ground.G * 0.59f + ground.B * 0.11f > 0.6f ? Ink : Light;

    /// <summary>The frame of a button by its look; a plain one is blue.</summary>
    public static string Button(string look) => look switch
    {
        "" or "blue" => "skin_button",
        "round" => "skin_round",
        _ => "skin_button_" + look,
    };
}
