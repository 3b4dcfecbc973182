/*
 * Maps the name of each trade good to a delegate that paints its icon onto the Ink it is handed.
 * The caller looks up a name and invokes the result, which runs a chain of Ink calls from back to
 * front, so later pieces cover earlier ones. Tin, copper and coffee repeat one piece at three
 * positions, by nesting calls to Bar or Bean that each hand the same Ink on to the next. The table
 * belongs to the Glyphs class and so shares its private helpers, but its keys are not found in All
 * or Materials.
 */
using static GaleHarbour.Art.Palette;

namespace GaleHarbour.Art;

// What the cities trade.
static partial class Glyphs
{
    /// <summary>
    /// These add to the colours imported from Palette and, being private members of Glyphs, can be
    /// used by the class's other tables too. The drawing delegates read them when they run, not
    /// when the dictionary is built, so the order in which the static fields are initialised does
    /// not matter to them.
    /// </summary>
    static readonly Color Clear = Color.Hex("BFE3EE"), Cream = Color.Hex("F5E9C8"), Copper = Color.Hex("C9713C"),
        Saffron = Color.Hex("E2562B");

    /// <summary>
    /// The numbers after the colour and the small float in Shape, or after the width and colour in
    /// Path, are x, y pairs, so adding or dropping a single number shifts the rest. Oval takes
    /// half-sizes: in silk, ovals of 0.76 meet a Shape whose sides are at x = -0.76 and 0.76. Box
    /// takes full sizes. The indexer form of the initialiser lets a repeated key replace the
    /// earlier entry without an error.
    /// </summary>
    public static readonly Dictionary<string, Action<Ink>> Goods = new()
    {
        ["oliveoil"] = i => i.Oval(0, -0.26f, 0.56f, 0.58f, Copper).Shape(Copper, 0.05f, -0.24f, 0.5f, 0.24f, 0.5f, 0.4f, 0, -0.4f, 0)
            .Box(0, 0.62f, 0.62f, 0.2f, Bark, 0.08f).Path(0.12f, Copper, 0.24f, 0.5f, 0.66f, 0.4f, 0.5f, -0.06f)
            .Oval(-0.08f, -0.26f, 0.2f, 0.13f, Leaf, 30).Oval(0.14f, -0.36f, 0.13f, 0.13f, Moss),
        ["honey"] = i => i.Box(0, -0.2f, 1.14f, 1.16f, Gold, 0.24f).Box(0, 0.52f, 1.0f, 0.26f, Wood, 0.08f)
            .Shape(Paper, 0.03f, -0.36f, 0.02f, 0.36f, 0.02f, 0.36f, -0.5f, -0.36f, -0.5f)
            .Shape(Orange, 0.02f, 0, 0, 0.2f, -0.12f, 0.2f, -0.36f, 0, -0.48f, -0.2f, -0.36f, -0.2f, -0.12f),
        ["wool"] = i => i.Disc(0, -0.04f, 0.72f, Cream).Path(0.06f, Straw, -0.6f, 0.2f, 0, 0.36f, 0.6f, 0.2f)
            .Path(0.06f, Straw, -0.68f, -0.06f, 0, 0.08f, 0.68f, -0.06f)
            .Path(0.06f, Straw, -0.6f, -0.34f, 0, -0.2f, 0.6f, -0.34f).Path(0.09f, Cream, 0.4f, -0.6f, 0.66f, -0.76f, 0.86f, -0.66f),
        ["tin"] = i => Bar(Bar(Bar(i, 0.02f, 0.22f, Steel), -0.34f, -0.32f, Steel), 0.38f, -0.32f, Steel),
        ["copper"] = i => Bar(Bar(Bar(i, 0.02f, 0.22f, Copper), -0.34f, -0.32f, Copper), 0.38f, -0.32f, Copper),
        ["glassware"] = i => i.Shape(Clear, 0.06f, -0.46f, 0.8f, 0.46f, 0.8f, 0.3f, 0.16f, 0, 0, -0.3f, 0.16f)
            .Line(0, 0, 0, -0.6f, 0.12f, Clear).Box(0, -0.7f, 0.8f, 0.16f, Clear, 0.07f)
            .Shape(Wine, 0.04f, -0.38f, 0.5f, 0.38f, 0.5f, 0.24f, 0.18f, 0, 0.08f, -0.24f, 0.18f),
        ["sheets"] = i => i.Box(0.08f, -0.08f, 1.1f, 1.4f, Straw, 0.03f, -8).Box(0, 0, 1.1f, 1.4f, Paper, 0.03f, 4)
            .Box(0, 0, 1.2f, 0.16f, Red, 0.02f, 4).Disc(0, 0, 0.16f, Wine),
        ["tea"] = i => i.Box(0, -0.14f, 1.2f, 1.1f, Moss, 0.06f).Box(0, 0.5f, 1.26f, 0.24f, Wood, 0.05f).Disc(0, -0.16f, 0.4f, Paper)
            .Oval(-0.08f, -0.12f, 0.24f, 0.12f, Leaf, 45).Oval(0.12f, -0.22f, 0.2f, 0.1f, Moss, -30),
        ["coffee"] = i => Bean(Bean(Bean(i, -0.34f, -0.26f, 30), 0.36f, -0.3f, -25), 0.02f, 0.34f, 10),
        ["sugar"] = i => i.Shape(White, 0.1f, -0.2f, 0.8f, 0.2f, 0.8f, 0.6f, -0.64f, -0.6f, -0.64f)
            .Shape(Sea, 0.04f, -0.47f, -0.1f, 0.47f, -0.1f, 0.6f, -0.66f, -0.6f, -0.66f).Box(0, -0.4f, 0.9f, 0.07f, White),
        ["pepper"] = i => i.Oval(0, -0.5f, 0.8f, 0.28f, Wood).Disc(-0.36f, -0.24f, 0.17f, Night).Disc(0, -0.3f, 0.17f, Dark)
            .Disc(0.36f, -0.24f, 0.17f, Night).Disc(-0.18f, 0, 0.17f, Dark)
            .Disc(0.18f, 0.02f, 0.17f, Night).Disc(0, 0.28f, 0.17f, Dark).Path(0.07f, Leaf, 0.04f, 0.42f, 0.24f, 0.74f)
            .Oval(0.44f, 0.66f, 0.24f, 0.11f, Leaf, -15),
        ["silk"] = i => i.Oval(0, 0.3f, 0.76f, 0.34f, Violet).Shape(Violet, 0.04f, -0.76f, 0.3f, 0.76f, 0.3f, 0.76f, -0.2f, -0.76f, -0.2f)
            .Oval(0, -0.2f, 0.76f, 0.34f, Violet).Oval(0, 0.3f, 0.5f, 0.2f, Wine).Oval(0, 0.3f, 0.2f, 0.08f, Violet)
            .Shape(Red, 0.05f, 0.1f, -0.3f, 0.7f, -0.2f, 0.8f, -0.8f, 0.3f, -0.7f),
        ["porcelain"] = i => i.Oval(0, -0.16f, 0.54f, 0.5f, White).Shape(White, 0.05f, -0.22f, 0.74f, 0.22f, 0.74f, 0.2f, 0.2f, -0.2f, 0.2f)
            .Box(0, 0.74f, 0.6f, 0.14f, White, 0.06f).Box(0, -0.68f, 0.6f, 0.16f, White, 0.05f)
            .Path(0.07f, Sea, -0.46f, 0, -0.2f, 0.1f, 0, 0, 0.2f, 0.1f, 0.46f, 0).Disc(0, -0.24f, 0.15f, Sea)
            .Disc(-0.28f, -0.22f, 0.08f, Sea).Disc(0.28f, -0.22f, 0.08f, Sea),
        ["chessmen"] = i => i.Box(0, -0.66f, 1.0f, 0.24f, Cream, 0.07f)
            .Shape(Cream, 0.05f, -0.34f, -0.54f, 0.38f, -0.54f, 0.3f, 0.2f, 0.1f, 0.74f, -0.2f, 0.8f, -0.14f, 0.56f, -0.56f, 0.24f, -0.44f,
                0.02f, -0.1f, 0.1f)
            .Disc(-0.14f, 0.4f, 0.07f, Night).Path(0.06f, Straw, 0.24f, 0.52f, 0.32f, 0.1f, 0.3f, -0.3f),
        ["saffron"] = i => i.Oval(-0.34f, 0.04f, 0.24f, 0.56f, Violet, 28).Oval(0.34f, 0.04f, 0.24f, 0.56f, Violet, -28)
            .Oval(0, 0.1f, 0.26f, 0.62f, Color.Hex("A77BD0"))
            .Path(0.09f, Saffron, 0, -0.3f, -0.16f, 0.4f).Path(0.09f, Saffron, 0, -0.3f, 0.02f, 0.5f)
            .Path(0.09f, Saffron, 0, -0.3f, 0.2f, 0.4f).Line(0, -0.4f, 0, -0.86f, 0.1f, Leaf),
        ["pearls"] = i => i.Path(0.04f, Straw, -0.7f, 0.5f, -0.5f, -0.2f, 0, -0.5f, 0.5f, -0.2f, 0.7f, 0.5f)
            .Disc(-0.7f, 0.48f, 0.14f, White).Disc(-0.62f, 0.14f, 0.16f, White).Disc(-0.42f, -0.18f, 0.18f, White)
            .Disc(0.7f, 0.48f, 0.14f, White).Disc(0.62f, 0.14f, 0.16f, White).Disc(0.42f, -0.18f, 0.18f, White).Disc(0, -0.4f, 0.28f, Cream)
            .Disc(-0.08f, -0.32f, 0.08f, White),
    };

    /// <summary>
    /// Both ovals share the centre and the turn, in degrees, so the dark crease stays on the bean's
    /// long axis however it is tilted. The crease's 0.32 is shorter than the bean's 0.38, which
    /// leaves a brown rim at each end. It must be drawn second or the bean would hide it.
    /// </summary>
    static Ink Bean(Ink ink, float x, float y, float turn) =>
        ink.Oval(x, y, 0.26f, 0.38f, Wood, turn).Oval(x, y, 0.05f, 0.32f, Bark, turn);
}
