using static GaleHarbour.Art.Palette;

namespace GaleHarbour.Art;

/// <summary>The frames that forms are made of; all but the middle keeps its size when one is stretched.</summary>
static class Skins
{
    static readonly Color Parchment = Color.Hex("F4E7CB"), Cream = Color.Hex("FCF5E4"), Shadow = new(0.05f, 0.09f, 0.14f, 0.34f),
        Line = Color.Hex("D8C193");

    public const int Size = 96;

    /// <summary>By name: the width of the edge in pixels, and the drawing.</summary>
    public static readonly Dictionary<string, (int Edge, Action<Ink> Draw)> All = new()
    {
        ["skin_window"] = (34, i => { Soft(i, 0.4f); i.Box(0, 0.02f, 1.84f, 1.84f, Brass, 0.34f).Box(0, 0.02f, 1.74f, 1.74f, Navy, 0.3f)
            .Box(0, 0.02f, 1.62f, 1.62f, Parchment, 0.24f); }),
        ["skin_header"] = (34, i => i.Box(0, 0, 1.96f, 1.9f, Brass, 0.3f).Box(0, 0.03f, 1.86f, 1.74f, Navy, 0.26f)
            .Box(0, 0.42f, 1.7f, 0.7f, White.WithAlpha(0.08f), 0.2f)),
        ["skin_card"] = (26, i => i.Box(0, 0, 1.94f, 1.94f, Line, 0.26f).Box(0, 0.02f, 1.84f, 1.84f, Cream, 0.22f)),
        ["skin_row"] = (26, i => { i.Box(0, -0.06f, 1.92f, 1.82f, Line * new Color(0.86f, 0.84f, 0.8f), 0.26f)
            .Box(0, 0.03f, 1.92f, 1.82f, Cream, 0.26f); }),
        ["skin_row_on"] = (26, i => { i.Box(0, -0.06f, 1.92f, 1.82f, Brass, 0.26f).Box(0, 0.03f, 1.92f, 1.82f, Flame, 0.26f)
            .Box(0, 0.03f, 1.76f, 1.66f, Cream, 0.2f); }),
        ["skin_inset"] = (24, i => i.Box(0, 0, 1.94f, 1.94f, Color.Hex("C9B48A"), 0.24f)
            .Box(0, -0.04f, 1.86f, 1.8f, Color.Hex("E8D8B4"), 0.2f)),
        ["skin_plate"] = (30, i => i.Box(0, 0, 1.94f, 1.94f, Navy.WithAlpha(0.86f), 0.42f)
            .Box(0, 0.5f, 1.7f, 0.7f, White.WithAlpha(0.06f), 0.3f)),
        ["skin_plate_rim"] = (30, i => i.Box(0, 0, 1.96f, 1.96f, Brass, 0.42f).Box(0, 0, 1.82f, 1.82f, Navy, 0.36f)),
        ["skin_tooltip"] = (28, i => { Soft(i, 0.3f); i.Box(0, 0.02f, 1.8f, 1.8f, Brass, 0.26f).Box(0, 0.02f, 1.7f, 1.7f, Night, 0.22f); }),
        ["skin_bubble"] = (30, i => i.Box(0, 0, 1.92f, 1.92f, White, 0.4f)),

        ["skin_button"] = (32, i => Button(i, Sea)),
        ["skin_button_green"] = (32, i => Button(i, Color.Hex("5E9E48"))),
        ["skin_button_gold"] = (32, i => Button(i, Color.Hex("E0992F"))),
        ["skin_button_red"] = (32, i => Button(i, Color.Hex("C04B40"))),
        ["skin_button_plain"] = (32, i => Button(i, Color.Hex("BFA877"))),
        ["skin_button_dark"] = (32, i => Button(i, Color.Hex("3A5A76"))),
        ["skin_button_grey"] = (32, i => Button(i, Color.Hex("9A9C99"))),
        ["skin_round"] = (0, i => Round(i.Disc(0, -0.05f, 0.94f, Shadow))),
        ["skin_ring"] = (0, i => i.Ring(0, 0.02f, 0.87f, 0.12f, Color.Hex("7CD35A"))),
        ["skin_round_light"] = (0, i => i.Disc(0, -0.05f, 0.94f, Shadow).Disc(0, 0.02f, 0.92f, Brass).Disc(0, 0.02f, 0.82f, Cream)),
        ["n3dbutton"] = (0, i => i.Shape(Brass, 0.05f, -0.3f, -0.62f, 0, -0.98f, 0.3f, -0.62f).Disc(0, 0.06f, 0.88f, Brass)
            .Disc(0, 0.06f, 0.78f, Cream).Oval(0, 0.4f, 0.56f, 0.34f, White.WithAlpha(0.4f))),
        ["icon_Harvest"] = (0, i => i.Shape(Brass, 0.05f, -0.3f, -0.62f, 0, -0.98f, 0.3f, -0.62f).Disc(0, 0.06f, 0.88f, Brass)
            .Disc(0, 0.06f, 0.78f, Moss).Oval(0, 0.4f, 0.56f, 0.34f, White.WithAlpha(0.2f))),
        ["Field_LevelFlag"] = (0, i => Pennant(i, Brass, Navy)),
        ["Field_LevelFlag_02"] = (0, i => Pennant(i, Cream, Color.Hex("D9962A"))),
        ["Image_EpIcon_Back_01"] = (0, i => Badge(i, Brass, Navy)),
        ["Image_EpIcon_Back_04"] = (0, i => Badge(i, Cream, Color.Hex("D9962A"))),
        ["skin_round_red"] = (0, i => i.Disc(0, 0, 0.92f, White).Disc(0, 0, 0.76f, Red)),

        ["skin_tab"] = (28, i => i.Box(0, -0.3f, 1.92f, 2.4f, Color.Hex("A99468"), 0.3f)
            .Box(0, -0.34f, 1.82f, 2.36f, Color.Hex("D9C597"), 0.26f)),
        ["skin_tab_on"] = (28, i => i.Box(0, -0.3f, 1.96f, 2.5f, Brass, 0.3f).Box(0, -0.36f, 1.84f, 2.5f, Parchment, 0.26f)
            .Box(0, 0.74f, 1.4f, 0.12f, Gold, 0.06f)),
        ["skin_input"] = (24, i => i.Box(0, 0, 1.94f, 1.94f, Color.Hex("AD966A"), 0.2f).Box(0, -0.03f, 1.84f, 1.8f, White, 0.16f)),
        ["skin_bar"] = (30, i => i.Box(0, 0, 1.94f, 1.94f, Night, 0.6f).Box(0, -0.04f, 1.8f, 1.74f, Color.Hex("1B2A38"), 0.52f)),
        ["skin_bar_fill"] = (26, i => i.Box(0, 0, 1.9f, 1.9f, Color.Hex("357C99"), 0.55f)
            .Box(0, 0.42f, 1.6f, 0.5f, White.WithAlpha(0.3f), 0.24f)),
        ["skin_bar_green"] = (26, i => i.Box(0, 0, 1.9f, 1.9f, Leaf, 0.55f).Box(0, 0.42f, 1.6f, 0.5f, White.WithAlpha(0.3f), 0.24f)),
        ["skin_bar_gold"] = (26, i => i.Box(0, 0, 1.9f, 1.9f, Gold, 0.55f).Box(0, 0.42f, 1.6f, 0.5f, White.WithAlpha(0.3f), 0.24f)),
        ["skin_bar_red"] = (26, i => i.Box(0, 0, 1.9f, 1.9f, Red, 0.55f).Box(0, 0.42f, 1.6f, 0.5f, White.WithAlpha(0.3f), 0.24f)),
        ["skin_bar_plain"] = (26, i => i.Box(0, 0, 1.9f, 1.9f, White, 0.55f)),   // takes any colour
        ["skin_thumb"] = (0, i => i.Disc(0, -0.06f, 0.86f, Shadow).Disc(0, 0.02f, 0.84f, Brass).Disc(0, 0.02f, 0.7f, Cream)
            .Disc(0, 0.02f, 0.3f, Sea)),
        ["skin_check"] = (0, i => i.Box(0, 0, 1.8f, 1.8f, Color.Hex("AD966A"), 0.3f).Box(0, -0.02f, 1.56f, 1.54f, White, 0.22f)),
        ["skin_check_on"] = (0, i => i.Box(0, 0, 1.8f, 1.8f, Color.Hex("AD966A"), 0.3f).Box(0, -0.02f, 1.56f, 1.54f, White, 0.22f)
            .Path(0.26f, Leaf, -0.42f, 0, -0.1f, -0.34f, 0.46f, 0.36f)),
        ["skin_slot"] = (24, i => i.Box(0, 0, 1.94f, 1.94f, Color.Hex("A98F5E"), 0.26f).Box(0, 0, 1.78f, 1.78f, Color.Hex("E5D3A8"), 0.2f)
            .Box(0, 0, 1.6f, 1.6f, Color.Hex("D9C494"), 0.16f)),
        ["skin_frame"] = (24, i => Frame(i, 0.86f, 0.24f, Color.Hex("A98F5E"), Color.Hex("E5D3A8"))),
        ["skin_frame_gold"] = (24, i => Frame(i, 0.92f, 0.12f, Brass, Flame)),
        ["skin_glow"] = (40, i => { for (int k = 6; k > 0; k--)
            i.Box(0, 0, 1 + k * 0.15f, 1 + k * 0.15f, Flame.WithAlpha(0.14f), 0.3f + k * 0.07f); }),
        ["skin_shadow"] = (40, i => { for (int k = 7; k > 0; k--)
            i.Box(0, 0, 0.9f + k * 0.15f, 0.9f + k * 0.15f, Night.WithAlpha(0.1f), 0.3f + k * 0.07f); }),
        // Rises from the lower edge, so that light text can be read on any picture.
        ["skin_dusk"] = (0, i => { for (int k = 0; k < 24; k++) i.Box(0, -1.1f, 2.2f, 0.1f + k * 0.09f, Night.WithAlpha(0.055f), 0); }),
        ["skin_line"] = (8, i => i.Box(0, 0, 2, 0.24f, Line, 0)),
        ["skin_white"] = (8, i => i.Box(0, 0, 2.2f, 2.2f, Color.White, 0)),
    };

    public const int LargeSize = 320;

    /// <summary>What is shown larger than an icon: in the size of the others its rim would be ragged.</summary>
    public static readonly Dictionary<string, Action<Ink>> Large = new()
    {
        ["skin_seal"] = i =>
        {
            for (int k = 0; k < 8; k++) i.Disc(0, -0.04f, 0.89f + k * 0.01f, Shadow.WithAlpha(0.06f));
            Round(i);
        },
        ["skin_riddle"] = i => Round(i).Ring(0, 0.24f, 0.24f, 0.15f, Cream, -60, 190).Line(0.08f, 0.02f, 0, -0.18f, 0.15f, Cream)
            .Disc(0, -0.46f, 0.1f, Cream),
        ["skin_cloud"] = i => i.Disc(-0.5f, -0.1f, 0.42f, White).Disc(-0.14f, 0.2f, 0.54f, White).Disc(0.34f, 0.08f, 0.48f, White)
            .Disc(0.62f, -0.16f, 0.34f, White).Box(0.05f, -0.32f, 1.5f, 0.46f, White, 0.22f),
        ["skin_glass"] = Glass,
    };

    /// <summary>A tumbler from the side; its inside is left free for what is in it.</summary>
    static void Glass(Ink i)
    {
        float[] wall = [-0.72f, 0.72f, -0.62f, -0.88f, 0.62f, -0.88f, 0.72f, 0.72f];
        i.Path(0.17f, Night, wall).Path(0.1f, Color.Hex("BFDCE6"), wall).Line(-0.5f, -0.88f, 0.3f, -0.88f, 0.04f, White);
    }

    static Ink Round(Ink i) =>
        i.Disc(0, 0.02f, 0.92f, Brass).Disc(0, 0.02f, 0.82f, Navy).Oval(0, 0.36f, 0.6f, 0.38f, White.WithAlpha(0.09f));

    /// <summary>Nothing but the edge, to lie over a picture.</summary>
    static void Frame(Ink i, float half, float thick, Color wood, Color shine)
    {
        const float round = 0.24f;
        var way = new List<float>();
        for (int k = 0; k <= 24; k++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI / 12 * Math.Min(k, 24) + 0.001f);
            way.AddRange([MathF.Sign(cos) * (half - round) + cos * round, MathF.Sign(sin) * (half - round) + sin * round]);
        }
        way.AddRange([way[0], way[1]]);
        i.Path(thick, wood, [.. way]).Path(thick * 0.42f, shine, [.. way]);
    }

    static void Soft(Ink i, float round)
    {
        for (int k = 0; k < 3; k++) i.Box(0, -0.03f, 1.86f + k * 0.06f, 1.88f + k * 0.06f, Shadow.WithAlpha(0.16f), round);
    }

    static void Pennant(Ink i, Color rim, Color cloth) =>
        i.Shape(Shadow, 0.1f, -0.74f, 0.86f, 0.74f, 0.86f, 0.74f, -0.44f, 0, -0.9f, -0.74f, -0.44f)
            .Shape(rim, 0.1f, -0.74f, 0.9f, 0.74f, 0.9f, 0.74f, -0.38f, 0, -0.82f, -0.74f, -0.38f)
        .Shape(cloth, 0.06f, -0.66f, 0.82f, 0.66f, 0.82f, 0.66f, -0.34f, 0, -0.72f, -0.66f, -0.34f)
        .Box(0, 0.6f, 1.2f, 0.3f, White.WithAlpha(0.1f), 0.1f);

    /// <summary>A little shield that bears a level.</summary>
    static void Badge(Ink i, Color rim, Color field) => i.Disc(0, -0.06f, 0.92f, Shadow).Disc(0, 0.02f, 0.9f, rim)
        .Disc(0, 0.02f, 0.74f, field).Oval(0, 0.34f, 0.5f, 0.3f, White.WithAlpha(0.12f));

    static void Button(Ink i, Color color) => i.Box(0, -0.06f, 1.92f, 1.84f, color * new Color(0.55f, 0.55f, 0.58f), 0.42f)
        .Box(0, 0.05f, 1.92f, 1.76f, color, 0.42f).Box(0, 0.05f, 1.78f, 1.62f, Color.Lerp(color, Color.White, 0.13f), 0.36f)
        .Box(0, -0.12f, 1.78f, 1.28f, color, 0.36f);
}
