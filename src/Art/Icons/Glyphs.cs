/*
 * Holds the general icon table, All, and the shape helpers that the class's tables build on. An
 * entry is looked up by name and invoked with an Ink, and everything it draws has to end up in
 * that same Ink, because an Action returns nothing. Drawings are centred on 0, 0 with y growing
 * upwards, and x and y stay roughly between -1 and 1. Helpers that return the Ink can be nested or
 * chained, while Star and Frame return nothing and are slipped into a chain through Do. Pieces are
 * painted back to front, so the order of calls is part of the picture.
 */
using static GaleHarbour.Art.Palette;

namespace GaleHarbour.Art;

/// <summary>The things that icons show, each drawn once.</summary>
static partial class Glyphs
{
    /// <summary>
    /// Keys are case-sensitive, and indexing with an unknown one throws KeyNotFoundException. The
    /// entries of Goods and Materials are not included here. The delegates capture nothing, so one
    /// can be run again on another Ink. Two entries need care: gear receives its angle from Around
    /// in radians but must convert it to degrees for the turn of Box, and wheat ignores the
    /// returned Ink while it loops, drawing pairs of grains at y = -0.2, 0.06, 0.32 and 0.58 before
    /// 0.84 ends the loop.
    /// </summary>
    public static readonly Dictionary<string, Action<Ink>> All = new()
    {
        // Stores and money
        ["bread"] = i => i.Oval(0, -0.05f, 0.82f, 0.5f, Bread, 18).Path(0.09f, Paper, -0.42f, -0.02f, -0.3f, 0.26f)
            .Path(0.09f, Paper, -0.1f, 0.06f, 0.02f, 0.36f).Path(0.09f, Paper, 0.22f, 0.14f, 0.34f, 0.42f),
        ["wood"] = i => Log(Log(Log(i, 0, 0.28f), -0.22f, -0.3f), 0.26f, -0.3f),
        ["silver"] = i => Bar(Bar(Bar(i, 0.02f, 0.22f, Silver), -0.34f, -0.32f, Silver), 0.38f, -0.32f, Silver),
        ["iron"] = i => Bar(Bar(Bar(i, 0.02f, 0.22f, Iron), -0.34f, -0.32f, Iron), 0.38f, -0.32f, Iron),
        ["gold"] = i => Coin(Coin(Coin(i, -0.3f, -0.34f, 0.4f), 0.36f, -0.3f, 0.4f), 0.02f, 0.24f, 0.5f),
        ["coin"] = i => Coin(i, 0, 0, 0.78f),
        ["gem"] = i => i.Shape(Sky, 0.03f, -0.75f, 0.2f, -0.4f, 0.62f, 0.4f, 0.62f, 0.75f, 0.2f, 0, -0.72f)
            .Shape(White.WithAlpha(0.65f), 0.01f, -0.32f, 0.2f, -0.16f, 0.55f, 0.16f, 0.55f, 0.32f, 0.2f)
            .Shape(Sea, 0.01f, -0.3f, 0.12f, 0.3f, 0.12f, 0, -0.62f),
        ["honour"] = i => i.Shape(Wine, 0.02f, -0.4f, 0.9f, -0.05f, 0.9f, 0.12f, 0.1f, -0.2f, 0.1f)
            .Shape(Red, 0.02f, 0.4f, 0.9f, 0.05f, 0.9f, -0.12f, 0.1f, 0.2f, 0.1f).Disc(0, -0.3f, 0.5f, Gold)
            .Do(s => Star(s, 0, -0.3f, 0.3f, White)),
        ["chest_open"] = i => i.Shape(Plank, 0.06f, -0.69f, 0.12f, -0.76f, 0.72f, 0.76f, 0.72f, 0.69f, 0.12f).Shape(Night, 0.04f, -0.6f,
            0.1f, -0.65f, 0.6f, 0.65f, 0.6f, 0.6f, 0.1f)
            .Disc(-0.36f, 0.06f, 0.22f, Gold).Disc(0.36f, 0.06f, 0.22f, Gold).Disc(0, 0.14f, 0.26f, Gold).Box(0, -0.36f, 1.5f, 0.8f, Wood,
                0.08f)
            .Box(0, -0.02f, 1.52f, 0.14f, Brass).Box(-0.52f, -0.37f, 0.13f, 0.78f, Brass).Box(0.52f, -0.37f, 0.13f, 0.78f, Brass),
        ["chest"] = i => i.Box(0, -0.3f, 1.5f, 0.8f, Wood, 0.08f).Shape(Plank, 0.06f, -0.69f, 0.12f, -0.6f, 0.5f, 0.6f, 0.5f, 0.69f, 0.12f)
            .Box(0, 0.1f, 1.52f, 0.14f, Brass).Box(-0.52f, -0.1f, 0.13f, 1.2f, Brass).Box(0.52f, -0.1f, 0.13f, 1.2f, Brass)
            .Box(0, 0.03f, 0.3f, 0.36f, Gold).Disc(0, 0.05f, 0.07f, Night),
        ["crate"] = i => i.Box(0, 0, 1.4f, 1.4f, Plank, 0.08f).Line(-0.5f, -0.5f, 0.5f, 0.5f, 0.2f, Wood)
            .Do(s => Frame(s, 0.62f, 0.2f, Wood)),
        ["barrel"] = i => i.Oval(0, 0, 0.62f, 0.85f, Wood).Box(0, 0.42f, 1.16f, 0.13f, Iron).Box(0, -0.42f, 1.16f, 0.13f, Iron)
            .Line(-0.22f, -0.7f, -0.22f, 0.7f, 0.03f, Bark).Line(0.22f, -0.7f, 0.22f, 0.7f, 0.03f, Bark),
        ["sack"] = i => i.Oval(0, -0.22f, 0.66f, 0.6f, Bread).Shape(Bread, 0.05f, -0.3f, 0.8f, 0.3f, 0.8f, 0.14f, 0.3f, -0.14f, 0.3f)
            .Box(0, 0.36f, 0.42f, 0.12f, Red).Disc(0, -0.25f, 0.24f, Gold),
        ["gift"] = i => i.Box(0, -0.25f, 1.2f, 0.95f, Red, 0.06f).Box(0, 0.27f, 1.4f, 0.32f, Wine, 0.06f).Box(0, -0.1f, 0.24f, 1.2f, Gold)
            .Ring(-0.24f, 0.58f, 0.17f, 0.12f, Gold).Ring(0.24f, 0.58f, 0.17f, 0.12f, Gold),
        ["cart"] = i => i.Path(0.12f, Iron, -0.85f, 0.6f, -0.55f, 0.6f, -0.3f, -0.3f, 0.55f, -0.3f)
            .Shape(Gold, 0.04f, -0.5f, 0.4f, 0.8f, 0.4f, 0.58f, -0.12f, -0.34f, -0.12f).Disc(-0.18f, -0.6f, 0.15f, Iron)
            .Disc(0.45f, -0.6f, 0.15f, Iron),
        ["ticket"] = i => i.Box(0, 0, 1.6f, 0.9f, Straw, 0.08f, 12)
            .Cut(c => c.Disc(-0.8f, -0.17f, 0.17f, Night).Disc(0.8f, 0.17f, 0.17f, Night)).Do(s => Star(s, 0, 0, 0.3f, Red)),

        // War
        ["sword"] = i => Sword(i, 45),
        ["swords"] = i => Sword(Sword(i, 45), 135),
        ["shield"] = i => i.Shape(Gold, 0.05f, -0.68f, 0.66f, 0, 0.8f, 0.68f, 0.66f, 0.6f, -0.2f, 0, -0.82f, -0.6f, -0.2f)
            .Shape(Sea, 0.03f, -0.5f, 0.5f, 0, 0.62f, 0.5f, 0.5f, 0.44f, -0.14f, 0, -0.6f, -0.44f, -0.14f).Do(s => Anchor(s, 0.5f, White)),
        ["cannon"] = i => i.Shape(Iron, 0.09f, -0.62f, -0.08f, -0.5f, 0.28f, 0.78f, 0.54f, 0.86f, 0.26f).Disc(-0.66f, 0.06f, 0.14f, Iron)
            .Shape(Wood, 0.05f, -0.8f, -0.5f, 0.4f, -0.5f, 0.3f, -0.16f, -0.6f, -0.16f).Do(s => Wheel(s, -0.25f, -0.48f, 0.32f)),
        ["bomb"] = i => i.Disc(-0.08f, -0.16f, 0.62f, Dark).Disc(-0.3f, 0.08f, 0.13f, Steel).Box(0.36f, 0.38f, 0.3f, 0.26f, Iron, 0.04f, 45)
            .Path(0.08f, Straw, 0.44f, 0.46f, 0.56f, 0.7f, 0.76f, 0.66f).Do(s => Star(s, 0.78f, 0.68f, 0.2f, Flame)),
        ["target"] = i => i.Disc(0, 0, 0.8f, Red).Disc(0, 0, 0.58f, White).Disc(0, 0, 0.36f, Red).Disc(0, 0, 0.14f, White),
        ["helmet"] = i => i.Shape(Steel, 0.08f, -0.6f, -0.1f, -0.5f, 0.42f, 0, 0.62f, 0.5f, 0.42f, 0.6f, -0.1f)
            .Box(0, -0.22f, 1.6f, 0.24f, Iron, 0.1f).Path(0.16f, Red, 0, 0.6f, 0.2f, 0.8f, 0.55f, 0.74f),
        ["armour"] =
            i => i.Shape(Steel, 0.07f, -0.7f, 0.56f, -0.3f, 0.66f, -0.14f, 0.4f, 0.14f, 0.4f, 0.3f, 0.66f, 0.7f, 0.56f, 0.5f, 0.06f, 0.5f,
                -0.66f, -0.5f, -0.66f, -0.5f, 0.06f).Line(0, 0.3f, 0, -0.62f, 0.05f, Iron).Box(0, -0.42f, 1.04f, 0.13f, Brass),
        ["glove"] = i => i.Shape(Wood, 0.1f, -0.35f, -0.2f, -0.4f, 0.36f, 0.3f, 0.5f, 0.42f, -0.2f)
            .Path(0.22f, Wood, -0.3f, 0.3f, -0.3f, 0.6f).Path(0.22f, Wood, -0.04f, 0.3f, -0.04f, 0.72f)
            .Path(0.22f, Wood, 0.22f, 0.3f, 0.22f, 0.66f).Path(0.22f, Wood, 0.4f, 0, 0.66f, 0.26f)
            .Box(0.02f, -0.5f, 0.9f, 0.44f, Brass, 0.08f),
        ["boot"] = i => i.Shape(Wood, 0.1f, -0.36f, 0.66f, 0.16f, 0.66f, 0.16f, -0.1f, 0.62f, -0.3f, 0.62f, -0.5f, -0.36f, -0.5f)
            .Box(0.12f, -0.66f, 1.16f, 0.16f, Bark).Box(-0.1f, 0.6f, 0.76f, 0.22f, Plank, 0.06f),
        ["hat"] = i => i.Shape(Navy, 0.08f, -0.86f, -0.2f, -0.4f, 0.5f, 0, 0.36f, 0.4f, 0.5f, 0.86f, -0.2f, 0, -0.4f)
            .Path(0.08f, Gold, -0.84f, -0.16f, 0, -0.38f, 0.84f, -0.16f).Disc(0, 0.08f, 0.15f, White),
        ["ring"] = i => i.Ring(0, -0.2f, 0.48f, 0.18f, Gold).Shape(Red, 0.03f, -0.24f, 0.5f, 0, 0.82f, 0.24f, 0.5f, 0, 0.22f),
        ["skull"] = i => i.Disc(0, 0.14f, 0.62f, White).Box(0, -0.45f, 0.62f, 0.44f, White, 0.1f).Disc(-0.24f, 0.06f, 0.17f, Night)
            .Disc(0.24f, 0.06f, 0.17f, Night).Shape(Night, 0.01f, -0.08f, -0.24f, 0.08f, -0.24f, 0, -0.1f)
            .Line(-0.12f, -0.62f, -0.12f, -0.46f, 0.05f, Night).Line(0.12f, -0.62f, 0.12f, -0.46f, 0.05f, Night),
        ["heart"] = i => i.Disc(-0.32f, 0.22f, 0.4f, Red).Disc(0.32f, 0.22f, 0.4f, Red)
            .Shape(Red, 0.02f, -0.68f, 0.02f, 0, 0.3f, 0.68f, 0.02f, 0, -0.74f).Oval(-0.36f, 0.34f, 0.14f, 0.09f, White, 35),
        ["muscle"] = i => i.Disc(0, 0, 0.74f, Orange)
            .Shape(Flame, 0.02f, -0.1f, 0.6f, 0.42f, 0.12f, 0.06f, 0.1f, 0.22f, -0.6f, -0.36f, -0.04f, 0, -0.02f),
        ["people"] = i => Person(Person(Person(i, -0.44f, 0.02f, 0.7f, Slate), 0.44f, 0.02f, 0.7f, Slate), 0, -0.06f, 0.95f, Red),
        ["soldier"] = i => Person(i, 0, -0.1f, 1.15f, Red).Shape(Night, 0.03f, -0.5f, 0.42f, -0.2f, 0.8f, 0.2f, 0.8f, 0.5f, 0.42f),
        ["tent"] = i => i.Shape(Sail, 0.03f, 0, 0.66f, 0.84f, -0.6f, -0.84f, -0.6f)
            .Shape(Night, 0.01f, 0, 0.3f, 0.26f, -0.58f, -0.26f, -0.58f).Line(0, 0.6f, 0, 0.88f, 0.06f, Wood)
            .Shape(Red, 0.01f, 0.03f, 0.88f, 0.34f, 0.78f, 0.03f, 0.68f),

        // Sea
        ["anchor"] = i => Anchor(i, 1, Steel),
        ["ship"] = i => i.Shape(Wood, 0.05f, -0.8f, -0.2f, 0.86f, -0.2f, 0.56f, -0.64f, -0.54f, -0.64f)
            .Line(0, -0.2f, 0, 0.86f, 0.08f, Bark).Shape(Sail, 0.04f, -0.06f, 0.76f, -0.62f, 0.06f, -0.06f, -0.04f)
            .Shape(Sail, 0.04f, 0.08f, 0.7f, 0.62f, 0.4f, 0.5f, -0.04f, 0.08f, -0.04f).Shape(Red, 0.01f, 0, 0.95f, 0.3f, 0.88f, 0, 0.8f),
        ["wheel"] = i => Wheel(i, 0, 0, 0.85f),
        ["compass"] = i => i.Disc(0, 0, 0.82f, Brass).Disc(0, 0, 0.64f, Paper).Shape(Red, 0.01f, 0.36f, 0.36f, -0.13f, 0.13f, 0.13f, -0.13f)
            .Shape(Night, 0.01f, -0.36f, -0.36f, -0.13f, 0.13f, 0.13f, -0.13f).Disc(0, 0, 0.07f, Gold),
        ["map"] =
            i => i.Shape(Paper, 0.03f, -0.84f, 0.5f, -0.3f, 0.66f, 0.28f, 0.48f, 0.84f, 0.66f, 0.84f, -0.5f, 0.28f, -0.66f, -0.3f, -0.48f,
                -0.84f, -0.64f).Oval(-0.25f, 0, 0.3f, 0.24f, Leaf, 20).Path(0.06f, Red, -0.1f, -0.1f, 0.2f, -0.28f, 0.48f, 0)
                .Path(0.08f, Red, 0.42f, 0.1f, 0.62f, 0.3f).Path(0.08f, Red, 0.62f, 0.1f, 0.42f, 0.3f),
        ["spyglass"] = i => i.Path(0.44f, Brass, 0.2f, 0.2f, 0.6f, 0.6f).Path(0.32f, Wood, -0.2f, -0.2f, 0.2f, 0.2f)
            .Path(0.2f, Brass, -0.66f, -0.66f, -0.2f, -0.2f).Disc(0.64f, 0.64f, 0.15f, Sky),
        ["fish"] = i => i.Oval(0.1f, 0, 0.6f, 0.36f, Sea).Shape(Sea, 0.03f, -0.4f, 0, -0.84f, 0.36f, -0.84f, -0.36f)
            .Disc(0.42f, 0.08f, 0.07f, White).Disc(0.44f, 0.08f, 0.035f, Night),
        ["monster"] = i => i.Path(0.26f, Violet, -0.7f, -0.7f, -0.62f, -0.1f, -0.36f, -0.5f)
            .Path(0.26f, Violet, 0.7f, -0.7f, 0.62f, -0.1f, 0.36f, -0.5f).Oval(0, 0.2f, 0.5f, 0.6f, Violet).Disc(-0.2f, 0.2f, 0.15f, Flame)
            .Disc(0.2f, 0.2f, 0.15f, Flame).Disc(-0.17f, 0.18f, 0.06f, Night).Disc(0.17f, 0.18f, 0.06f, Night)
            .Path(0.2f, Violet, -0.2f, -0.35f, -0.14f, -0.76f).Path(0.2f, Violet, 0.2f, -0.35f, 0.14f, -0.76f),
        ["mermaid"] = i => i.Path(0.26f, Sea, 0, 0, 0.1f, -0.4f, -0.2f, -0.62f)
            .Shape(Sky, 0.04f, -0.16f, -0.62f, -0.64f, -0.42f, -0.5f, -0.86f).Oval(0, 0.1f, 0.2f, 0.3f, Skin).Disc(0, 0.52f, 0.3f, Orange)
            .Disc(0.02f, 0.5f, 0.2f, Skin),
        ["crow"] = i => i.Shape(Night, 0.03f, -0.5f, 0.5f, -0.72f, 0.86f, -0.2f, 0.66f).Disc(-0.14f, 0.1f, 0.56f, Night).Shape(Night, 0.05f,
            -0.6f, -0.06f, 0.3f, -0.2f, 0.06f, -0.86f, -0.74f, -0.86f).Shape(Orange, 0.03f, 0.24f, 0.34f, 0.92f, 0.04f, 0.22f,
            -0.16f).Disc(0.02f, 0.24f, 0.18f, White).Disc(0.06f, 0.24f, 0.09f, Night).Disc(0.66f, -0.24f, 0.24f, Gold).Disc(0.66f, -0.24f,
            0.14f, Brass),
        ["torpedo"] = i => i.Path(0.42f, Iron, -0.4f, -0.3f, 0.4f, 0.3f).Path(0.43f, Red, 0.34f, 0.26f, 0.46f, 0.35f)
            .Shape(Steel, 0.03f, -0.5f, -0.1f, -0.9f, -0.3f, -0.3f, -0.76f, -0.2f, -0.42f),
        ["bottle"] = i => i.Box(0, -0.25f, 0.84f, 1.1f, Moss, 0.2f).Box(0, 0.5f, 0.3f, 0.6f, Moss, 0.08f).Box(0, 0.82f, 0.26f, 0.2f, Plank)
            .Box(0, -0.3f, 0.85f, 0.44f, Paper, 0.02f),

        // Land
        ["castle"] = i => i.Box(0, -0.3f, 1.2f, 0.9f, Stone).Box(-0.58f, -0.02f, 0.42f, 1.44f, Stone)
            .Box(0.58f, -0.02f, 0.42f, 1.44f, Stone).Shape(Roof, 0.03f, -0.86f, 0.66f, -0.3f, 0.66f, -0.58f, 0.96f)
            .Shape(Roof, 0.03f, 0.86f, 0.66f, 0.3f, 0.66f, 0.58f, 0.96f).Box(0, -0.5f, 0.36f, 0.52f, Bark, 0.16f),
        ["house"] = i => i.Box(0, -0.3f, 1.2f, 0.9f, Paper).Shape(Roof, 0.05f, -0.82f, 0.1f, 0, 0.78f, 0.82f, 0.1f)
            .Box(0.22f, -0.46f, 0.32f, 0.58f, Bark).Box(-0.28f, -0.26f, 0.3f, 0.3f, Sky),
        ["tower"] = i => i.Shape(Stone, 0.03f, -0.42f, -0.82f, -0.3f, 0.42f, 0.3f, 0.42f, 0.42f, -0.82f).Box(0, 0.46f, 0.86f, 0.2f, Slate)
            .Disc(0, 0.64f, 0.2f, Flame).Shape(Roof, 0.03f, -0.38f, 0.74f, 0.38f, 0.74f, 0, 0.98f).Box(0, -0.2f, 0.6f, 0.2f, Red, 0),
        ["wall"] = i => i.Box(0, -0.2f, 1.7f, 0.9f, Stone).Box(-0.65f, 0.36f, 0.34f, 0.34f, Stone).Box(0, 0.36f, 0.34f, 0.34f, Stone)
            .Box(0.65f, 0.36f, 0.34f, 0.34f, Stone).Line(-0.8f, -0.1f, 0.8f, -0.1f, 0.04f, Slate)
            .Line(-0.8f, -0.4f, 0.8f, -0.4f, 0.04f, Slate).Line(-0.3f, -0.1f, -0.3f, 0.2f, 0.04f, Slate)
            .Line(0.2f, -0.4f, 0.2f, -0.1f, 0.04f, Slate),
        ["wheat"] = i => { i.Path(0.07f, Brass, 0, -0.86f, 0, 0.5f); for (float y = -0.2f; y < 0.7f; y += 0.26f)
            i.Oval(-0.2f, y, 0.22f, 0.1f, Straw, 130).Oval(0.2f, y, 0.22f, 0.1f, Straw, 50); i.Oval(0, 0.74f, 0.11f, 0.22f, Straw); },
        ["tree"] = i => i.Box(0, -0.6f, 0.2f, 0.6f, Bark).Shape(Moss, 0.05f, -0.62f, -0.3f, 0.62f, -0.3f, 0, 0.34f)
            .Shape(Leaf, 0.05f, -0.48f, 0.14f, 0.48f, 0.14f, 0, 0.84f),
        ["mine"] = i => i.Shape(Slate, 0.06f, -0.86f, -0.6f, -0.3f, 0.56f, 0.02f, 0.1f, 0.34f, 0.7f, 0.86f, -0.6f)
            .Shape(Night, 0.04f, -0.24f, -0.6f, -0.24f, -0.2f, 0, -0.04f, 0.24f, -0.2f, 0.24f, -0.6f),
        ["isle"] = i => i.Oval(0, -0.46f, 0.86f, 0.3f, Straw).Path(0.12f, Bark, 0, -0.4f, 0.1f, 0.1f, 0.02f, 0.42f)
            .Path(0.16f, Leaf, 0.02f, 0.42f, -0.4f, 0.6f, -0.62f, 0.3f).Path(0.16f, Leaf, 0.02f, 0.42f, 0.4f, 0.66f, 0.66f, 0.34f)
            .Path(0.16f, Moss, 0.02f, 0.42f, -0.2f, 0.16f).Path(0.16f, Moss, 0.02f, 0.42f, 0.34f, 0.2f),

        // Work
        ["hammer"] = i => i.Path(0.16f, Wood, -0.6f, -0.7f, 0.24f, 0.3f).Box(0.3f, 0.36f, 0.9f, 0.42f, Steel, 0.06f, -50),
        ["anvil"] = i => i.Shape(Iron, 0.05f, -0.84f, 0.36f, 0.66f, 0.36f, 0.66f, 0.1f, 0.2f, -0.1f, 0.2f, -0.3f, 0.5f, -0.56f, -0.5f,
            -0.56f, -0.2f, -0.3f, -0.2f, -0.1f),
        ["gear"] =
            i => i.Around(8, (s, a) => s.Box(MathF.Cos(a) * 0.66f, MathF.Sin(a) * 0.66f, 0.3f, 0.28f, Steel, 0.05f, a * 180 / MathF.PI))
                .Disc(0, 0, 0.62f, Steel).Cut(c => c.Disc(0, 0, 0.24f, Night)),
        ["blueprint"] = i => i.Box(0, 0, 1.44f, 1.2f, Sea, 0.05f)
            .Path(0.06f, White, -0.5f, -0.16f, 0.5f, -0.16f, 0.3f, -0.4f, -0.34f, -0.4f, -0.5f, -0.16f)
            .Line(0, -0.16f, 0, 0.4f, 0.06f, White).Path(0.05f, White, 0.02f, 0.38f, 0.36f, -0.02f, 0.02f, -0.02f),
        ["book"] = i => i.Shape(Wine, 0.05f, -0.84f, 0.5f, 0.84f, 0.5f, 0.84f, -0.6f, -0.84f, -0.6f)
            .Shape(Paper, 0.03f, -0.74f, 0.56f, -0.1f, 0.5f, 0, 0.4f, 0, -0.5f, -0.74f, -0.44f)
            .Shape(Paper, 0.03f, 0.74f, 0.56f, 0.1f, 0.5f, 0, 0.4f, 0, -0.5f, 0.74f, -0.44f).Line(-0.55f, 0.2f, -0.2f, 0.16f, 0.05f, Slate)
            .Line(-0.55f, -0.05f, -0.2f, -0.09f, 0.05f, Slate).Line(0.2f, 0.16f, 0.55f, 0.2f, 0.05f, Slate)
            .Line(0.2f, -0.09f, 0.55f, -0.05f, 0.05f, Slate),
        ["scroll"] = i => i.Box(0, 0, 1.1f, 1.3f, Paper, 0.03f).Box(0, 0.66f, 1.44f, 0.26f, Straw, 0.13f)
            .Box(0, -0.66f, 1.44f, 0.26f, Straw, 0.13f).Line(-0.34f, 0.28f, 0.34f, 0.28f, 0.07f, Slate)
            .Line(-0.34f, 0.04f, 0.34f, 0.04f, 0.07f, Slate).Line(-0.34f, -0.2f, 0.1f, -0.2f, 0.07f, Slate).Disc(0.3f, -0.32f, 0.15f, Red),
        ["letter"] = i => i.Box(0, 0, 1.64f, 1.1f, Paper, 0.06f).Path(0.07f, Brass, -0.74f, 0.46f, 0, -0.08f, 0.74f, 0.46f)
            .Disc(0, -0.08f, 0.2f, Red),
        ["quill"] = i => i.Shape(White, 0.05f, 0.7f, 0.8f, 0.06f, 0.5f, -0.3f, -0.24f, -0.2f, -0.34f, 0.5f, 0.1f)
            .Line(-0.66f, -0.8f, 0.5f, 0.6f, 0.06f, Slate),
        ["key"] = i => i.Ring(-0.4f, 0.4f, 0.28f, 0.18f, Gold).Path(0.17f, Gold, -0.2f, 0.2f, 0.6f, -0.6f)
            .Path(0.14f, Gold, 0.3f, -0.3f, 0.5f, -0.1f).Path(0.14f, Gold, 0.52f, -0.52f, 0.74f, -0.3f),
        ["lock"] = i => i.Ring(0, 0.24f, 0.36f, 0.17f, Steel, 0, 180).Line(-0.36f, 0.24f, -0.36f, 0, 0.17f, Steel)
            .Line(0.36f, 0.24f, 0.36f, 0, 0.17f, Steel).Box(0, -0.34f, 1.24f, 0.9f, Gold, 0.1f).Disc(0, -0.24f, 0.12f, Night)
            .Line(0, -0.3f, 0, -0.54f, 0.09f, Night),
        ["unlock"] = i => i.Ring(0.3f, 0.36f, 0.36f, 0.17f, Steel, 0, 180).Line(-0.06f, 0.36f, -0.06f, 0, 0.17f, Steel)
            .Box(0, -0.34f, 1.24f, 0.9f, Gold, 0.1f).Disc(0, -0.24f, 0.12f, Night).Line(0, -0.3f, 0, -0.54f, 0.09f, Night),
        ["clock"] = i => i.Disc(0, 0, 0.82f, Brass).Disc(0, 0, 0.64f, White).Line(0, 0, 0, 0.44f, 0.1f, Night)
            .Line(0, 0, 0.3f, -0.12f, 0.1f, Red),
        ["hourglass"] = i => i.Shape(Sky, 0.04f, -0.44f, 0.66f, 0.44f, 0.66f, 0.07f, 0, 0.44f, -0.66f, -0.44f, -0.66f, -0.07f, 0)
            .Shape(Straw, 0.02f, -0.26f, 0.34f, 0.26f, 0.34f, 0, 0.02f).Shape(Straw, 0.02f, -0.34f, -0.6f, 0.34f, -0.6f, 0, -0.3f)
            .Box(0, 0.74f, 1.24f, 0.2f, Wood).Box(0, -0.74f, 1.24f, 0.2f, Wood),
        ["speed"] = i => i.Shape(Leaf, 0.04f, -0.8f, 0.5f, -0.06f, 0, -0.8f, -0.5f).Shape(Grass, 0.04f, 0, 0.56f, 0.82f, 0, 0, -0.56f),

        // Signs
        ["hand"] = i => i.Line(-0.5f, -0.3f, -0.66f, 0.06f, 0.26f, Skin).Box(-0.14f, 0.32f, 0.28f, 1, Skin, 0.14f)
            .Box(0.1f, -0.22f, 0.84f, 0.62f, Skin, 0.18f).Line(0.12f, 0.06f, 0.12f, -0.12f, 0.04f, Wood)
            .Line(0.32f, 0.04f, 0.32f, -0.12f, 0.04f, Wood).Box(0.08f, -0.68f, 0.92f, 0.34f, Sea, 0.08f),
        ["brush"] = i => i.Line(0.72f, 0.76f, 0, -0.02f, 0.18f, Wood).Line(0.08f, 0.06f, -0.16f, -0.2f, 0.34f, Steel)
            .Shape(Red, 0.08f, 0.02f, -0.28f, -0.26f, -0.02f, -0.74f, -0.76f),
        ["star"] = i => Star(i, 0, 0, 0.86f, Gold),
        ["crown"] = i => i.Shape(Gold, 0.05f, -0.74f, -0.44f, -0.8f, 0.4f, -0.36f, 0, 0, 0.62f, 0.36f, 0, 0.8f, 0.4f, 0.74f, -0.44f)
            .Disc(0, -0.24f, 0.12f, Red).Disc(-0.42f, -0.24f, 0.09f, Sky).Disc(0.42f, -0.24f, 0.09f, Sky),
        ["medal"] = i => i.Shape(Sea, 0.02f, -0.36f, 0.86f, 0.36f, 0.86f, 0.16f, 0.1f, -0.16f, 0.1f).Disc(0, -0.28f, 0.5f, Gold)
            .Disc(0, -0.28f, 0.34f, Brass).Do(s => Star(s, 0, -0.28f, 0.26f, Flame)),
        // Pinned to the corner of a portrait, which it covers
        ["patron"] = i => i.Shape(Sea, 0.02f, 0.42f, 0.02f, 0.82f, 0.02f, 0.72f, -0.4f, 0.52f, -0.4f).Disc(0.62f, -0.62f, 0.34f, Gold)
            .Disc(0.62f, -0.62f, 0.24f, Brass).Do(s => Star(s, 0.62f, -0.62f, 0.19f, Flame)),
        ["trophy"] = i => i.Ring(0, 0.36f, 0.54f, 0.12f, Brass)
            .Shape(Gold, 0.06f, -0.46f, 0.74f, 0.46f, 0.74f, 0.32f, 0.08f, 0, -0.12f, -0.32f, 0.08f).Box(0, -0.34f, 0.18f, 0.5f, Brass)
            .Box(0, -0.68f, 0.9f, 0.24f, Wood),
        ["flag"] = i => i.Line(-0.56f, -0.86f, -0.56f, 0.86f, 0.13f, Wood)
            .Shape(Red, 0.04f, -0.46f, 0.76f, 0.2f, 0.62f, 0.8f, 0.74f, 0.62f, 0.34f, 0.8f, -0.02f, 0.2f, -0.12f, -0.46f, 0.02f)
            .Do(s => Star(s, 0.08f, 0.32f, 0.2f, White)),
        ["pennant"] = i => i.Line(-0.62f, -0.86f, -0.62f, 0.86f, 0.13f, Wood)
            .Shape(Night, 0.03f, -0.54f, 0.76f, 0.86f, 0.2f, -0.54f, -0.36f)
            .Disc(-0.18f, 0.24f, 0.24f, White).Box(-0.18f, 0, 0.24f, 0.18f, White, 0.04f)
            .Disc(-0.27f, 0.2f, 0.07f, Night).Disc(-0.09f, 0.2f, 0.07f, Night),
        ["bell"] = i => i.Shape(Gold, 0.1f, -0.62f, -0.36f, -0.4f, 0, -0.3f, 0.48f, 0, 0.62f, 0.3f, 0.48f, 0.4f, 0, 0.62f, -0.36f)
            .Disc(0, 0.76f, 0.12f, Brass).Disc(0, -0.58f, 0.17f, Brass),
        ["whistle"] = i => i.Ring(-0.62f, -0.34f, 0.2f, 0.07f, Brass).Path(0.2f, Silver, -0.82f, 0.2f, 0.3f, 0.3f)
            .Path(0.1f, Iron, -0.62f, -0.1f, 0.2f, 0).Disc(0.5f, 0.12f, 0.34f, Silver).Disc(0.44f, 0.3f, 0.1f, Night),
        ["horn"] = i => i.Path(0.56f, Straw, -0.42f, 0.34f, -0.3f, 0.06f).Path(0.44f, Straw, -0.3f, 0.06f, -0.04f, -0.28f)
            .Path(0.3f, Straw, -0.04f, -0.28f, 0.36f, -0.4f).Path(0.17f, Brass, 0.36f, -0.4f, 0.7f, -0.12f, 0.76f, 0.2f)
            .Oval(-0.46f, 0.46f, 0.4f, 0.2f, Brass, 20).Oval(-0.46f, 0.46f, 0.28f, 0.12f, Night, 20),
        ["chat"] = i => i.Oval(0, 0.12f, 0.82f, 0.6f, White).Shape(White, 0.04f, -0.5f, -0.2f, -0.1f, -0.4f, -0.6f, -0.8f)
            .Disc(-0.34f, 0.12f, 0.1f, Sea).Disc(0, 0.12f, 0.1f, Sea).Disc(0.34f, 0.12f, 0.1f, Sea),
        ["search"] = i => i.Path(0.24f, Wood, 0.3f, -0.3f, 0.7f, -0.7f).Disc(-0.14f, 0.14f, 0.6f, Brass).Disc(-0.14f, 0.14f, 0.43f, Sky)
            .Oval(-0.28f, 0.3f, 0.16f, 0.08f, White, 40),
        ["info"] = i => i.Disc(0, 0, 0.8f, Sea).Disc(0, 0.4f, 0.13f, White).Line(0, 0.1f, 0, -0.42f, 0.2f, White),
        ["question"] = i => i.Disc(0, 0, 0.8f, Sea).Ring(0, 0.2f, 0.24f, 0.16f, White, -60, 190)
            .Line(0.08f, -0.02f, 0, -0.22f, 0.16f, White).Disc(0, -0.48f, 0.1f, White),
        ["alarm"] = i => i.Shape(Red, 0.1f, 0, 0.7f, 0.76f, -0.6f, -0.76f, -0.6f).Line(0, 0.3f, 0, -0.16f, 0.17f, White)
            .Disc(0, -0.42f, 0.1f, White),
        ["plus"] = i => i.Box(0, 0, 1.3f, 0.42f, Leaf, 0.12f).Box(0, 0, 0.42f, 1.3f, Leaf, 0.12f),
        ["minus"] = i => i.Box(0, 0, 1.3f, 0.42f, Orange, 0.12f),
        ["check"] = i => i.Path(0.3f, Leaf, -0.6f, 0.02f, -0.16f, -0.42f, 0.62f, 0.48f),
        ["cross"] = i => i.Path(0.28f, Red, -0.5f, -0.5f, 0.5f, 0.5f).Path(0.28f, Red, 0.5f, -0.5f, -0.5f, 0.5f),
        ["up"] = i => i.Shape(Leaf, 0.06f, 0, 0.78f, 0.66f, 0.06f, 0.26f, 0.06f, 0.26f, -0.7f, -0.26f, -0.7f, -0.26f, 0.06f, -0.66f, 0.06f),
        ["down"] = i => i.Shape(Orange, 0.06f, 0, -0.78f, 0.66f, -0.06f, 0.26f, -0.06f, 0.26f, 0.7f, -0.26f, 0.7f, -0.26f, -0.06f,
            -0.66f, -0.06f),
        ["left"] = i => i.Path(0.24f, White, 0.3f, 0.6f, -0.34f, 0, 0.3f, -0.6f),
        ["right"] = i => i.Path(0.24f, White, -0.3f, 0.6f, 0.34f, 0, -0.3f, -0.6f),
        ["back"] = i => i.Path(0.2f, Straw, 0.6f, -0.5f, 0.66f, 0, 0.36f, 0.26f, -0.4f, 0.26f)
            .Shape(Straw, 0.04f, -0.8f, 0.26f, -0.3f, 0.68f, -0.3f, -0.16f),
        ["refresh"] = i => i.Ring(0, 0, 0.56f, 0.2f, Sky, 40, 300).Shape(Sky, 0.04f, 0.2f, 0.5f, 0.7f, 0.1f, 0.76f, 0.7f),
        ["trash"] = i => i.Shape(Slate, 0.05f, -0.5f, 0.3f, 0.5f, 0.3f, 0.4f, -0.76f, -0.4f, -0.76f).Box(0, 0.46f, 1.3f, 0.2f, Iron)
            .Box(0, 0.64f, 0.4f, 0.16f, Iron).Line(-0.16f, 0.1f, -0.14f, -0.56f, 0.06f, Night)
            .Line(0.16f, 0.1f, 0.14f, -0.56f, 0.06f, Night),
        ["menu"] = i => i.Box(0, 0.46f, 1.3f, 0.24f, White, 0.1f).Box(0, 0, 1.3f, 0.24f, White, 0.1f)
            .Box(0, -0.46f, 1.3f, 0.24f, White, 0.1f),
        ["eye"] = i => i.Shape(White, 0.1f, -0.74f, 0, -0.3f, 0.36f, 0.3f, 0.36f, 0.74f, 0, 0.3f, -0.36f, -0.3f, -0.36f)
            .Disc(0, 0, 0.32f, Sea).Disc(0, 0, 0.15f, Night),
        ["dice"] = i => i.Box(0, 0, 1.3f, 1.3f, White, 0.2f, 12).Disc(0, 0, 0.14f, Red).Disc(-0.4f, 0.28f, 0.12f, Night)
            .Disc(0.4f, -0.28f, 0.12f, Night).Disc(0.27f, 0.4f, 0.12f, Night).Disc(-0.27f, -0.4f, 0.12f, Night),
        ["potion"] = i => i.Disc(0, -0.25f, 0.58f, Sky).Shape(Violet, 0.05f, -0.48f, -0.2f, 0.48f, -0.2f, 0.3f, -0.66f, -0.3f, -0.66f)
            .Box(0, 0.42f, 0.3f, 0.5f, Sky).Box(0, 0.74f, 0.4f, 0.2f, Plank),

        // Elements
        ["fire"] = i => i.Shape(Orange, 0.08f, -0.5f, -0.3f, -0.4f, 0.2f, -0.16f, 0, 0.04f, 0.74f, 0.34f, 0.24f, 0.5f, -0.3f, 0.2f, -0.7f,
            -0.24f, -0.7f).Shape(Flame, 0.06f, -0.2f, -0.4f, 0.02f, 0.12f, 0.22f, -0.36f, 0.02f, -0.6f),
        ["water"] = i => i.Disc(0, -0.22f, 0.54f, Sea).Shape(Sea, 0.03f, -0.46f, 0.02f, 0, 0.84f, 0.46f, 0.02f)
            .Oval(-0.2f, -0.26f, 0.1f, 0.2f, Foam, -20),
        ["wind"] = i => i.Path(0.15f, Sky, -0.8f, 0.2f, 0.3f, 0.2f, 0.5f, 0.44f, 0.26f, 0.62f)
            .Path(0.15f, White, -0.6f, -0.08f, 0.7f, -0.08f).Path(0.15f, Sky, -0.8f, -0.36f, 0.2f, -0.36f, 0.4f, -0.6f, 0.16f, -0.76f),
        ["light"] =
            i => i.Around(8, (s, a) => s.Path(0.13f, Gold, MathF.Cos(a) * 0.6f, MathF.Sin(a) * 0.6f, MathF.Cos(a) * 0.82f,
                MathF.Sin(a) * 0.82f)).Disc(0, 0, 0.44f, Flame),
        ["dark"] = i => i.Disc(0, 0, 0.7f, Violet).Cut(c => c.Disc(0.34f, 0.2f, 0.54f, Night)).Do(s => Star(s, 0.36f, 0.2f, 0.2f, Flame)),
    };

    /// <summary>
    /// Lets a helper that returns nothing, or whose result is not needed, sit in the middle of a
    /// chain. For example, flag draws its pole and cloth and then calls Star through here, and
    /// ticket does so after its Cut. The callback must draw on the Ink it receives, since whatever
    /// it returns is dropped.
    /// </summary>
    static Ink Do(this Ink ink, Action<Ink> more)
    {
        // Runs at once rather than being stored, so its strokes land above those already in the
        // chain and below those that follow.
        more(ink);
        // Hands back the same object, which keeps the next call in the chain on the same drawing.
        return ink;
    }

    /// <summary>
    /// The thick line is the trunk, rising 0.1 from left to right, and the pale disc is its sawn
    /// end. The disc's radius of 0.23 is half the line's width of 0.46, so the end matches the
    /// trunk; change the two together. The ring comes last, as a growth ring on the cut face. For x
    /// = 0 and y = 0.28 the trunk runs from (-0.4, 0.28) to (0.36, 0.38).
    /// </summary>
    static Ink Log(Ink i, float x, float y) =>
        i.Line(x - 0.4f, y, x + 0.36f, y + 0.1f, 0.46f, Wood).Disc(x - 0.42f, y, 0.23f, Plank).Ring(x - 0.42f, y, 0.11f, 0.035f, Wood);

    /// <summary>
    /// Draws an ingot as a trapezoid, 0.8 wide at the base and 0.52 at the top, with a translucent
    /// white stripe that lets the metal's colour show through. At (0.02, 0.22) the base runs from x
    /// = -0.38 to 0.42 at y = 0.02, and the top lies at y = 0.44. Silver, iron, tin and copper
    /// repeat the same three positions, so a new size affects all four stacks. The lower two bars
    /// overlap by 0.08 at the base, where the one drawn last wins.
    /// </summary>
    static Ink Bar(Ink i, float x, float y, Color color) =>
        i.Shape(color, 0.04f, x - 0.4f, y - 0.2f, x - 0.26f, y + 0.22f, x + 0.26f, y + 0.22f, x + 0.4f, y - 0.2f)
            .Box(x, y + 0.14f, 0.46f, 0.07f, White.WithAlpha(0.7f));

    /// <summary>
    /// Every measure is a fraction of r, so a coin looks the same at any size. With r = 0.78, as in
    /// the coin entry, the ring has radius 0.56 and the star reaches 0.39. In gold the largest coin
    /// is drawn last and so stands in front of the other two.
    /// </summary>
    static Ink Coin(Ink i, float x, float y, float r)
    {
        // The gold face goes down before the ring and the star, as it would cover both of them.
        i.Disc(x, y, r, Gold).Ring(x, y, r * 0.72f, r * 0.1f, Brass);
        // Half the radius keeps the star's points clear of the ring at 0.72 of it. Star returns
        // nothing, which is why this helper has a body and is not one chain.
        Star(i, x, y, r * 0.5f, Brass);
        // Returning the Ink is what allows gold to nest three coins in one expression.
        return i;
    }

    /// <summary>
    /// Builds a five-pointed star with one point straight up by walking round ten corners that
    /// alternate between an outer and an inner radius. The centre is x, y and r is the distance to
    /// the tips. It returns nothing, so chains call it through Do. Both the corners and the float
    /// passed before them scale with r, so small stars keep the proportions of large ones.
    /// </summary>
    static void Star(Ink i, float x, float y, float r, Color color)
    {
        // Ten corners with two numbers each, stored as x then y, the order in which Shape reads
        // them.
        var xy = new float[20];
        // Ten steps of 36 degrees make one full turn. The first corner is not repeated at the end,
        // as other outlines given to Shape do not repeat theirs either.
        for (int p = 0; p < 10; p++)
        {
            // The angle starts at 90 degrees, so the first tip points up. Even corners are tips at
            // r and odd ones are notches at 0.46 of r; a larger factor makes a fatter star. For r
            // = 0.86 around 0, 0, corner 0 is (0, 0.86), and corner 1, at 126 degrees and 0.396
            // from the centre, is about (-0.23, 0.32). Corner 5 is a notch pointing straight down.
            float a = MathF.PI / 2 + p * MathF.PI / 5, far = p % 2 == 0 ? r : r * 0.46f;
            // Corner p fills slots 2p and 2p + 1, so the last one, p = 9, ends at index 19, the
            // end of the array.
            xy[p * 2] = x + MathF.Cos(a) * far;
            xy[p * 2 + 1] = y + MathF.Sin(a) * far;
        }
        // The array goes into the same trailing parameter that other callers fill with loose
        // numbers. It is created anew in each call, so two stars never share corners.
        i.Shape(color, r * 0.06f, xy);
    }

    /// <summary>
    /// Strokes a square around the origin. The first corner is given again at the end because Path
    /// draws an open line; without it the left side would be missing. The argument half is the
    /// distance from the centre to the middle of the stroke, so crate's 0.62 with a width of 0.2
    /// reaches 0.72, just past the box edge at 0.7.
    /// </summary>
    static void Frame(Ink i, float half, float width, Color color) =>
        i.Path(width, color, -half, -half, half, -half, half, half, -half, half, -half, -half);

    /// <summary>
    /// Lays the sword out along a straight axis through the origin, then turns each point by the
    /// given angle, anticlockwise from pointing right. On that axis the pommel is centred at -0.8,
    /// the guard crosses at -0.3 and the tip is at 0.95. Swords calls it with 45 and 135, which
    /// puts the tips near (0.67, 0.67) and (-0.67, 0.67), with the blades crossing at the centre
    /// and the second on top.
    /// </summary>
    static Ink Sword(Ink i, float degrees)
    {
        // SinCos takes radians and returns the sine first, so the names must stay in this order;
        // swapping them would mirror the turn.
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        // X and Y together are the usual rotation of a point, where along runs towards the tip and
        // side runs across the blade. At 45 degrees one end of the guard, along -0.3 and side
        // 0.32, becomes about (-0.44, 0.01).
        float X(float along, float side) => along * cos - side * sin;
        // Must use the same pair of arguments as the X call beside it, as each corner is assembled
        // from one call to each.
        float Y(float along, float side) => along * sin + side * cos;
        // Blade, guard, grip and pommel are drawn in that order, so the guard hides the square end
        // of the blade at -0.3. Only positions go through X and Y; the widths of 0.14 and 0.15 and
        // the pommel's radius have no direction and stay as they are.
        return i.Shape(Steel, 0.02f, X(-0.3f, 0.1f), Y(-0.3f, 0.1f), X(0.74f, 0.1f), Y(0.74f, 0.1f), X(0.95f, 0), Y(0.95f, 0),
            X(0.74f, -0.1f), Y(0.74f, -0.1f), X(-0.3f, -0.1f), Y(-0.3f, -0.1f))
            .Line(X(-0.3f, 0.32f), Y(-0.3f, 0.32f), X(-0.3f, -0.32f), Y(-0.3f, -0.32f), 0.14f, Gold)
            .Line(X(-0.36f, 0), Y(-0.36f, 0), X(-0.72f, 0), Y(-0.72f, 0), 0.15f, Wood).Disc(X(-0.8f, 0), Y(-0.8f, 0), 0.11f, Gold);
    }

    /// <summary>
    /// Draws an anchor centred on the origin, with every length multiplied by size, stroke widths
    /// included, so that shield's half-size copy is not too heavy. The parts are placed to meet.
    /// The shank ends at -0.7, where the arc, centred at -0.1 with radius 0.62, reaches -0.72. The
    /// arc runs from 195 to 345 degrees, the lower side, and ends near x = -0.6 and 0.6, where the
    /// two triangles cover its ends. A move of one part needs the others checked.
    /// </summary>
    static Ink Anchor(Ink i, float size, Color color) =>
        i.Ring(0, 0.66f * size, 0.17f * size, 0.1f * size, color).Line(0, 0.46f * size, 0, -0.7f * size, 0.16f * size, color)
        .Line(-0.34f * size, 0.3f * size, 0.34f * size, 0.3f * size, 0.13f * size, color)
        .Ring(0, -0.1f * size, 0.62f * size, 0.16f * size, color, 195, 345)
        .Shape(color, 0.02f * size, -0.78f * size, -0.34f * size, -0.5f * size, 0, -0.4f * size, -0.4f * size)
        .Shape(color, 0.02f * size, 0.78f * size, -0.34f * size, 0.5f * size, 0, 0.4f * size, -0.4f * size);

    /// <summary>
    /// Each spoke is a full diameter through x, y, so half a turn of directions covers the wheel;
    /// that is why the angle from Around is halved. At an angle of pi the half is a right angle,
    /// and the line runs from y - r to y + r. The spokes reach r while the rim is centred at 0.68
    /// of r, which leaves their ends standing out as handles. Rim and hub are drawn afterwards to
    /// cover the spokes where they cross.
    /// </summary>
    static Ink Wheel(Ink i, float x, float y, float r) =>
        i.Around(4, (s, a) => s.Line(x - MathF.Cos(a / 2) * r, y - MathF.Sin(a / 2) * r, x + MathF.Cos(a / 2) * r, y + MathF.Sin(a / 2) * r,
            r * 0.15f, Wood))
        .Ring(x, y, r * 0.68f, r * 0.2f, Plank).Disc(x, y, r * 0.22f, Brass);

    /// <summary>
    /// A bust: a coat that narrows from 0.84 to 0.6 of size towards the shoulders, then a head
    /// drawn over its upper edge. The point x, y lies just above the shoulders, and all lengths
    /// scale with size. In people the two smaller grey figures come first, so the larger red one
    /// stands in front. Soldier places its hat by fixed numbers: with y = -0.1 and size 1.15 the
    /// head is centred near 0.29 and its top is near 0.61, so changes to the head here must be
    /// matched there.
    /// </summary>
    static Ink Person(Ink i, float x, float y, float size, Color coat) =>
        i.Shape(coat, 0.1f * size, x - 0.42f * size, y - 0.6f * size, x - 0.3f * size, y - 0.02f * size, x + 0.3f * size, y - 0.02f * size,
            x + 0.42f * size, y - 0.6f * size).Disc(x, y + 0.34f * size, 0.28f * size, Skin);
}
