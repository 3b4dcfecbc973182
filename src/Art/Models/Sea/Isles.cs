/*
 * Draws a player's isle into a Clay from the castle level alone. SeaModels calls Model for the
 * land with its town, Root for the rock that shows when the isle is lifted, and Ship for the
 * vessel beside it. Model splits the level into a tier and a step and hands both to Castle, so
 * that castle and houses change together. Shore is shared: the land is built on it here, and
 * SeaModels lays the surf along the same line.
 */
using System.Numerics;
using GaleHarbour.Engine;
using static GaleHarbour.Art.Palette;

namespace GaleHarbour.Art;

/// <summary>
/// The isles of the players as they lie in the sea: a town that grows with the castle, its quay and its ships. An isle is ten units wide.
/// </summary>
static class Isles
{
    static readonly Color Sand = Color.Hex("EBD7A4"), Wet = Color.Hex("C9B583"), Plaster = Color.Hex("EFE2C6"), Rock = Color.Hex("96928C"),
        Cobble = Color.Hex("C2B69C");

    /// <summary>What a castle is roofed with, one colour for each five levels.</summary>
    static readonly Color[] Roofs = [Straw, Color.Hex("B9533A"), Color.Hex("3F7FA3"), Color.Hex("55866A"), Wine, Color.Hex("5A4C93"), Gold];

    /// <summary>Where houses stand, in the order in which they are built.</summary>
    static readonly (float X, float Z, float Turn)[] Lots = [(-2.7f, 0.9f, 20), (1.2f, -2.8f, -15), (2.9f, 0.3f, 70), (-1.3f, 3, 5),
        (2.4f, 2.4f, 40), (-3.1f, -0.8f, 80), (2.6f, -1.7f, -30), (0.7f, 3.3f, -5), (-2.7f, 2.3f, 50)];

    /// <summary>
    /// Bays and points move the line by at most 12 percent, so the shore lies 4.82 from the middle
    /// at the farthest, within the isle's five units.
    /// </summary>
    public static readonly Coast Shore = new(4.3f, 17);

    public static void Model(Clay c, int level)
    {
        // Five levels make a tier: level 12 gives tier 2 and step 1. Above level 35 the tier stays
        // at 6, the last roof, while the step goes on cycling.
        int tier = Math.Clamp((level - 1) / 5, 0, Roofs.Length - 1), step = (level - 1) % 5;
        (c.Shade, c.Gust) = (0.5f, SeaModels.Size);
        // The entries run from under the water inwards, and each colour covers the band that ends
        // at its entry. The last one closes the middle at 0.8, the height on which the castle is
        // set.
        Shore.Land(c, (-0.3f, -0.6f, Wet), (0, 0.02f, Wet), (0.35f, 0.25f, Sand), (0.75f, 0.32f, Sand), (1, 0.62f, Grass),
            (1.5f, 0.78f, Leaf * Town.Bright), (1.9f, 0.8f, tier == 0 ? Grass : Cobble));
        c.At(0.1f, 0.8f, 0.3f, 0, t => Castle(t, tier, step), 0.54f);
        foreach (var (i, (x, z, turn)) in Lots.Index())
        {
            // The ground falls towards the shore, so lots more than 3.1 from the middle stand
            // lower: the one at (-1.3, 3) is 3.27 away and gets 0.6.
            float y = new Vector2(x, z).Length() > 3.1f ? 0.6f : 0.75f;
            if (i < 2 + step + tier)
                c.At(x, y, z, 0, t => t.House(0, 0, 1.9f, 1.3f + i % 3 * 0.25f, 1.6f, i % 2 == 0 ? Plaster : Color.Hex("D9A860"),
                    i % 3 == 0 ? Roofs[Math.Max(1, tier)] : Color.Hex("B9533A"), 1, false, turn), 0.42f);
            else c.Tree(x, z, 0.62f, y);
        }
        foreach (var (x, z, size) in ((float, float, float)[])[(-3.3f, 1.6f, 0.6f), (3.3f, 1.3f, 0.55f), (0, 3.7f, 0.6f),
            (-0.9f, 3.5f, 0.45f), (1.8f, 3.2f, 0.5f), (3.4f, -0.7f, 0.42f)]) c.Tree(x, z, size, 0.5f);
        c.Ball(3.6f, -0.3f, 1.9f, 0.7f, Rock, 0.8f, 0.14f, 7).Ball(-3.4f, -0.3f, 2.6f, 0.6f, Rock, 0.9f, 0.14f, 7)
            .Ball(-3.9f, -0.2f, 2, 0.35f, Rock, 0.9f, 0.14f, 6);

        // The quay looks towards the player, who sees the map from the corner of -x and -z.
        c.At(-2.1f, 0, -2.1f, 45, t =>
        {
            t.Box(0, 0, 0.1f, 1.9f, 0.84f, 1.1f, Cobble).Box(0, 0.24f, -1.5f, 0.62f, 0.14f, 2.6f, Plank);
            for (int i = 0; i < 4; i++) t.Tube(i % 2 * 0.6f - 0.3f, -0.3f, -0.9f - i / 2 * 1.6f, 0.07f, 0.07f, 0.85f, Bark, 6);
            t.At(0, 0.84f, 0, 0, q => q.Crate(-1.1f, 0.1f).Barrel(-0.5f, 0).Crate(1.1f, 0.2f, 0, 0.6f, -20).Barrel(1.5f, 0.3f), 0.5f);
        });
    }

    /// <summary>The rock below an isle, wet and hung with weeds.</summary>
    public static void Root(Clay c)
    {
        (float X, float Z, float Wide, float Deep)[] rocks =
            [(0, 0, 3.4f, 5.2f), (-1.7f, -1.2f, 2.4f, 3.4f), (1.6f, -1.5f, 2.5f, 3.9f), (1.5f, 1.6f, 2.3f, 3), (-1.5f, 1.7f, 2.2f, 3.3f),
                (-0.2f, -2.5f, 1.7f, 2.4f), (-2.8f, 0.4f, 1.5f, 2), (2.8f, 0.2f, 1.5f, 2.2f)];
        foreach (var (i, (x, z, wide, deep)) in rocks.Index())
            c.Taper(x, -deep, z, wide * 0.25f, deep, wide * 0.25f, 6.4f, 6.4f, i % 2 == 0 ? Rock : Wet)
                .Taper(x * 1.2f, -1.1f, z * 1.2f, wide, 1, wide, 1.15f, 1.15f, i % 3 == 0 ? Leaf : Wet);
    }

    /// <summary>A ship of the town at its pier; the larger the castle, the larger it is.</summary>
    public static void Ship(Clay c, int level)
    {
        c.Shade = 0;
        // Multiplying before the whole-number division spreads levels 1 to 35 over ships 1 to 16:
        // level 18 gives 17 * 15 / 34 = 7, so ship 8.
        c.Ship(Ships.Of(1 + Math.Min(34, level - 1) * 15 / 34), 0.34f - Math.Min(34, level) * 0.002f, 0, 0, 0);
    }

    static void Castle(Clay c, int tier, int step)
    {
        Color roof = Roofs[tier], wall = tier < 3 ? Stone : Plaster;
        if (tier == 0)
        {
            // A hall behind a palisade, with a lookout from the third level on.
            for (int i = 0; i < 22; i++)
            {
                // Posts 0 and 21 are neighbours on the ring, so leaving both out opens a single
                // gate, three spacings wide.
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / 22 + 0.7f);
                if (i is not (0 or 21)) c.Taper(cos * 2.9f, 0, sin * 2.9f, 0.5f, 1.5f, 0.5f, 0.6f, 0.6f, i % 2 == 0 ? Wood : Plank);
            }
            c.House(0.3f, 0.3f, 3, 1.9f + step * 0.12f, 2.4f, Color.Hex("D9A860"), roof, 1.7f).Flag(-0.9f, 0, -1.4f, 4.4f, Red);
            if (step < 2) return;
            foreach (var (x, z) in ((float, float)[])[(-0.4f, -0.4f), (0.4f, -0.4f), (-0.4f, 0.4f), (0.4f, 0.4f)])
                c.Beam(new(1.9f + x * 1.5f, 0, 1.7f + z * 1.5f), new(1.9f + x, 3.6f, 1.7f + z), 0.18f, Bark);
            c.Box(1.9f, 3.5f, 1.7f, 1.5f, 0.5f, 1.5f, Plank).Hip(1.9f, 4.7f, 1.7f, 1.2f, 0.8f, 1.2f, roof);
            return;
        }

        float half = 1.9f + tier * 0.16f, high = 1.6f + tier * 0.18f;
        c.Taper(0, -0.2f, 0, half * 2 + 0.6f, 0.5f, half * 2 + 0.6f, 0.96f, 0.96f, Rock).Box(0, 0, 0, half * 2, high, half * 2, wall);
        foreach (float side in (float[])[-1, 1])
            c.Merlons(0, high, side * half, half * 2, true, wall * Town.Bright)
                .Merlons(side * half, high, 0, half * 2, false, wall * Town.Bright);
        (float X, float Z)[] corners = [(-half, -half), (half, half), (-half, half), (half, -half)];
        // The order of the corners counts: the first tower is the nearest to the viewer, the
        // second stands behind the keep and is one unit higher. Level 9 is tier 1 and step 3,
        // which gives 1 + 4 / 2 = 3 towers.
        for (int i = 0; i < Math.Min(4, tier + (step + 1) / 2); i++)
            c.Tower(corners[i].X, corners[i].Z, 0.72f + tier * 0.03f, high + 1 + (i == 1 ? 1 : 0), wall, roof, 1.5f);

        float keep = 1.1f + tier * 0.13f, tall = high + 0.9f + tier * 0.35f + step * 0.16f;
        c.Box(0.1f, 0, 0.1f, keep * 2, tall, keep * 2, Plaster).Hip(0.1f, tall, 0.1f, keep * 2, 1.5f, keep * 2, roof, 0.28f)
            .Flag(0.1f, tall + 1.3f, 0.1f, 1.5f, tier == 6 ? Red : Gold);
        foreach (float at in (float[])[-0.5f, 0.6f])
            c.Window(at, high + 0.5f, 0.1f - keep, false).Window(at, high + 0.5f, 0.1f - keep, true);
        // The door stands 0.06 farther out than its frame, or the frame would cover it.
        c.Box(0, 0, -half, 1.2f, 1.3f, 0.2f, Rock).Box(0, 0, -half - 0.06f, 0.8f, 1.1f, 0.2f, Bark);
        // From this tier on the keep reaches at least 0.1 + 1.62 = 1.72 along x, so the tower's
        // middle is inside it and the top rises out of the roof.
        if (tier >= 4) c.Tower(1.2f, 1.1f, 0.62f, tall + 1.6f, Plaster, roof, 1.9f);
        if (tier >= 5) c.Tower(-1.1f, 1.2f, 0.5f, tall + 0.9f, Plaster, roof, 1.6f);
    }
}
