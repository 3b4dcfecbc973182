/*
 * Maps the name of each crafting material to a delegate that paints its icon on a given Ink,
 * grouped by the kind of equipment it goes into. Most entries are a single chain of Ink calls;
 * rivets, nails and hides go through small helpers that return the Ink so that calls can nest.
 * Star returns nothing, so brassbadge reaches it through Do.
 */
using static GaleHarbour.Art.Palette;

namespace GaleHarbour.Art;

// What equipment is made of.
static partial class Glyphs
{
    /// <summary>
    /// Order inside an entry matters. In silverbuckle the Cut opens the frame first and the pin is
    /// drawn afterwards, because the pin runs from x = -0.56 to 0.5, right across the opening, and
    /// has to remain whole. The key pearl here is distinct from pearls in Goods.
    /// </summary>
    public static readonly Dictionary<string, Action<Ink>> Materials = new()
    {
        // Hats
        ["felt"] = i => i.Box(0, -0.46f, 1.5f, 0.36f, Moss, 0.16f).Box(0.04f, -0.08f, 1.4f, 0.36f, Leaf, 0.16f)
            .Box(-0.03f, 0.3f, 1.32f, 0.36f, Moss, 0.16f),
        ["horsehair"] = i => i.Path(0.2f, Bark, 0, 0.4f, -0.5f, -0.7f).Path(0.2f, Bark, 0, 0.4f, 0.5f, -0.7f)
            .Path(0.2f, Wood, 0, 0.4f, -0.24f, -0.82f).Path(0.2f, Wood, 0, 0.4f, 0.24f, -0.82f).Path(0.2f, Bark, 0, 0.4f, 0, -0.86f)
            .Ring(0, 0.62f, 0.18f, 0.13f, Bark).Box(0, 0.36f, 0.4f, 0.2f, Red),
        ["brassbadge"] = i => i.Disc(0, 0, 0.76f, Brass).Disc(0, 0, 0.58f, Gold).Do(s => Star(s, 0, 0, 0.42f, Brass)),
        // Coats
        ["sailcloth"] = i => i.Shape(Sail, 0.06f, -0.7f, 0.6f, 0.7f, 0.7f, 0.56f, 0, 0.72f, -0.7f, -0.64f, -0.6f, -0.5f, 0)
            .Line(-0.2f, 0.6f, -0.16f, -0.58f, 0.05f, Straw).Line(0.26f, 0.62f, 0.24f, -0.6f, 0.05f, Straw),
        ["whalebone"] = i => i.Path(0.3f, White, -0.42f, -0.42f, 0.42f, 0.42f).Disc(-0.62f, -0.4f, 0.21f, White)
            .Disc(-0.4f, -0.62f, 0.21f, White).Disc(0.62f, 0.4f, 0.21f, White).Disc(0.4f, 0.62f, 0.21f, White),
        ["copperrivets"] = i => Rivet(Rivet(Rivet(i, -0.38f, -0.32f), 0.4f, -0.28f), 0.02f, 0.38f),
        // Gloves
        ["kidleather"] = i => Hide(i, Skin),
        ["waxedthread"] = i => i.Box(0, 0, 0.84f, 1.1f, Red, 0.08f).Line(-0.38f, 0.2f, 0.38f, 0.3f, 0.05f, Wine)
            .Line(-0.38f, -0.02f, 0.38f, 0.08f, 0.05f, Wine).Line(-0.38f, -0.24f, 0.38f, -0.14f, 0.05f, Wine)
            .Box(0, 0.62f, 1.1f, 0.24f, Wood, 0.08f).Box(0, -0.62f, 1.1f, 0.24f, Wood, 0.08f),
        ["silverbuckle"] = i => i.Box(0, 0, 1.4f, 1.2f, Silver, 0.2f).Cut(c => c.Box(0, 0, 0.9f, 0.7f, Night, 0.1f))
            .Line(-0.56f, 0, 0.5f, 0, 0.14f, Steel),
        // Boots
        ["oxleather"] = i => Hide(i, Wood),
        ["tarredcord"] = i => i.Path(0.2f, Bark, 0.3f, -0.56f, 0.78f, -0.76f).Ring(0, 0, 0.68f, 0.22f, Bark).Ring(0, 0, 0.44f, 0.22f, Wood)
            .Disc(0, 0, 0.3f, Bark),
        ["ironnails"] = i => Nail(Nail(Nail(i, -0.5f, -0.1f), 0.5f, -0.1f), 0, 0.1f),
        // Weapons
        ["toledosteel"] = i => i.Shape(Steel, 0.04f, -0.7f, -0.46f, 0.46f, 0.7f, 0.76f, 0.76f, 0.7f, 0.46f, -0.46f, -0.7f)
            .Line(-0.46f, -0.46f, 0.6f, 0.6f, 0.07f, White).Path(0.2f, Iron, -0.76f, -0.36f, -0.36f, -0.76f),
        ["walnutgrip"] = i => i.Path(0.4f, Wood, -0.42f, -0.62f, -0.16f, 0, 0.5f, 0.36f).Line(-0.5f, -0.3f, -0.14f, -0.4f, 0.06f, Bark)
            .Line(-0.36f, 0, 0, -0.14f, 0.06f, Bark).Line(0, 0.3f, 0.18f, 0, 0.06f, Bark).Disc(0.54f, 0.38f, 0.22f, Brass),
        ["flint"] = i => i.Shape(Slate, 0.05f, -0.72f, -0.2f, -0.3f, 0.5f, 0.2f, 0.68f, 0.72f, 0.1f, 0.4f, -0.62f, -0.3f, -0.6f)
            .Shape(Steel, 0.01f, -0.3f, 0.48f, 0.2f, 0.64f, 0.02f, 0.04f).Shape(Iron, 0.01f, 0.04f, 0, 0.66f, 0.08f, 0.38f, -0.56f),
        // Charms
        ["pearl"] = i => i.Shape(Skin, 0.08f, -0.8f, 0, -0.5f, -0.56f, 0, -0.74f, 0.5f, -0.56f, 0.8f, 0).Disc(0, 0.1f, 0.5f, White)
            .Oval(-0.16f, 0.28f, 0.14f, 0.09f, Sky, 35),
        ["amber"] = i => i.Shape(Orange, 0.16f, -0.46f, -0.46f, -0.56f, 0.2f, 0, 0.56f, 0.56f, 0.22f, 0.42f, -0.46f)
            .Oval(-0.24f, 0.24f, 0.22f, 0.12f, Flame, 40).Oval(0.1f, -0.16f, 0.16f, 0.08f, Bark, 30)
            .Path(0.04f, Bark, -0.06f, -0.02f, 0.24f, -0.34f),
        ["goldwire"] = i => i.Path(0.1f, Gold, 0.4f, -0.44f, 0.6f, -0.7f, 0.84f, -0.66f).Ring(-0.05f, 0.06f, 0.66f, 0.12f, Gold)
            .Ring(0.03f, 0, 0.52f, 0.12f, Brass).Ring(-0.03f, 0.04f, 0.38f, 0.12f, Gold),
    };

    /// <summary>
    /// The highlight sits up and to the left, and its offset of about 0.09 plus its radius of 0.2
    /// stays inside the 0.38 disc. The closest two rivets in copperrivets have centres about 0.762
    /// apart, just over two radii, so a larger radius would make them overlap.
    /// </summary>
    static Ink Rivet(Ink i, float x, float y) => i.Disc(x, y, 0.38f, Orange).Disc(x - 0.06f, y + 0.07f, 0.2f, Flame);
    /// <summary>
    /// The point x, y lies within the shaft, not at the head: the tip is 0.74 below it and the head
    /// is centred 0.54 above. With y = 0.1 the tip lands at -0.64 and the head at 0.64. The head
    /// comes last to cover the flat top of the shaft.
    /// </summary>
    static Ink Nail(Ink i, float x, float y) =>
        i.Shape(Iron, 0.02f, x - 0.09f, y + 0.5f, x + 0.09f, y + 0.5f, x, y - 0.74f).Box(x, y + 0.54f, 0.4f, 0.18f, Steel, 0.06f);
    /// <summary>
    /// One outline serves both leathers, with only the colour changing. The 13 points mirror each
    /// other across x = 0, with (0, -0.74) as the unpaired one, so moving a point means moving its
    /// partner, such as (0.62, 0.24) and (-0.62, 0.24).
    /// </summary>
    static Ink Hide(Ink i, Color color) => i.Shape(color, 0.1f, -0.58f, 0.7f, -0.2f, 0.5f, 0.2f, 0.5f, 0.58f, 0.7f, 0.62f, 0.24f, 0.4f,
        -0.1f, 0.64f, -0.62f, 0.2f, -0.5f, 0, -0.74f, -0.2f, -0.5f, -0.64f, -0.62f, -0.4f, -0.1f, -0.62f, 0.24f);
}
