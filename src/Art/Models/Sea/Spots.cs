/*
 * Holds the recipes for gathering places and alliance buildings, each a Spot with its size in
 * cells and a function that draws it into a Clay. SeaModels looks a name up in All, or asks Fence
 * for a rampart, then sets the anchors from Height and adds surf where Shore is above zero. It
 * hands Model to both the mesh and the shadow, so a recipe should only draw and keep nothing
 * between runs. Boat, Reef and Hoist are parts that are used more than once.
 */
using System.Numerics;
using GaleHarbour.Engine;
using static GaleHarbour.Art.Palette;

namespace GaleHarbour.Art;

/// <summary>Where fleets gather goods, and what alliances build in the sea. A cell is five units wide.</summary>
static class Spots
{
    static readonly Color Sand = Color.Hex("EBD7A4"), Rock = Color.Hex("8B8986"), Rust = Color.Hex("A65B3A"), Plaster = Color.Hex("EFE2C6");

    /// <param name="Cells">How many cells it covers each way.</param>
    /// <param name="Shore">The radius of the land, or of the water that breaks around it.</param>
    /// <param name="Coast">Which of the coasts its land has.</param>
    public sealed record Spot(int Cells, float Shore, float Height, Action<Clay> Model, int? Coast = null);

    /// <summary>
    /// The keys are the names by which SeaModels finds a model, so they must match letter for
    /// letter. Recipes count in model units, five to a cell: a place of one cell has 2.5 from its
    /// middle to its edge.
    /// </summary>
    public static readonly Dictionary<string, Spot> All = new()
    {
        // Fishing boats around a full net.
        ["F_Farm"] = new(1, 0, 2.6f, c =>
        {
            c.Shade = 0;
            for (int i = 0; i < 12; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / 12);
                c.Ball(cos * 1.7f, -0.1f, sin * 1.7f, 0.2f, i % 2 == 0 ? Red : White, 1, 0, 7);
                // The rope goes on to the next float, 30 degrees farther. After the last one the
                // angle is a full turn, so the ring closes without a special case.
                var (sin2, cos2) = MathF.SinCos(MathF.Tau * (i + 1) / 12);
                c.Beam(new(cos * 1.7f, 0.1f, sin * 1.7f), new(cos2 * 1.7f, 0.1f, sin2 * 1.7f), 0.08f, Straw);
            }
            // leap is the height of the fish. Scaling stretches a ball along z into its body, and
            // the tail starts inside the end of it; the tail is drawn in both windings so that it
            // shows from either side.
            foreach (var (x, z, turn, leap) in ((float, float, float, float)[])[(-0.6f, -0.2f, 30, 0.9f), (0.5f, 0.5f, 200, 1.2f),
                (0.3f, -0.8f, 110, 0.4f), (-0.5f, 0.9f, 290, 0.3f)])
                c.At(x, leap, z, turn,
                    t => t.In(Matrix4x4.CreateScale(0.5f, 0.8f, 1.5f), f => f.Ball(0, -0.2f, 0, 0.34f, Steel * Town.Bright, 1, 0, 8))
                        .Tri(new(0, 0.1f, 0.4f), new(0, 0.5f, 0.85f), new(0, -0.2f, 0.8f), Sea)
                        .Tri(new(0, -0.2f, 0.8f), new(0, 0.5f, 0.85f), new(0, 0.1f, 0.4f), Sea), 1.35f);
            c.At(-1.8f, 0, 1.5f, 30, t => Boat(t, Red)).At(2, 0, -1, 200, t => Boat(t, Color.Hex("3F7FA3")));
        }),
        // A wooded bank with felled trunks.
        ["F_Sawmill"] = new(1, 2.05f, 3, c =>
        {
            new Coast(2.05f, 31).Land(c, (-0.2f, -0.4f, Sand), (0, 0.02f, Sand), (0.3f, 0.2f, Sand), (0.7f, 0.35f, Grass),
                (1.1f, 0.42f, Leaf));
            c.At(0, 0.36f, 0, 0, t =>
            {
                // The trees stand mostly towards +z and the trunks towards -z, the side from which
                // the map is seen, so the wood does not hide them.
                foreach (var (x, z, size) in ((float, float, float)[])[(0.9f, 0.9f, 0.95f), (0.1f, 1.2f, 0.8f), (1.3f, 0.1f, 0.75f),
                    (-0.8f, 1, 0.6f), (0.5f, 0.4f, 0.6f)]) t.Tree(x, z, size);
                t.Logs(-0.6f, -0.6f, 0.24f, 1.7f, 3).Logs(0.7f, -1, 0.2f, 1, 2).Tube(-1.3f, 0, 0.3f, 0.22f, 0.2f, 0.3f, Plank, 7)
                    .Tube(-1, 0, 0.8f, 0.18f, 0.16f, 0.25f, Plank, 7);
            });
        }),
        // Sharp reefs with red ore, and a hoist over the shaft.
        ["F_Ironmine"] = new(1, 1.9f, 3.2f, c =>
        {
            Reef(c, Color.Hex("726C6E"), 3);
            // The lumps are placed by hand and nothing ties them to the rocks of Reef. Whoever
            // moves those rocks must check that the ore is neither buried nor left hanging, here
            // and in the gold mine.
            foreach (var (x, y, z) in ((float, float, float)[])[(-0.9f, 0.75f, -0.5f), (0.2f, 1.5f, 0), (0.9f, 0.7f, -0.6f),
                (-0.2f, 0.6f, -1.1f)]) c.Ball(x, y, z, 0.34f, Rust, 0.8f, 0.2f, 6);
            Hoist(c, Iron, Rust);
        }),
        // A wreck on a reef, its silver scattered about.
        ["F_Silvermine"] = new(1, 1.9f, 3.2f, c =>
        {
            Reef(c, Rock, 5);
            // The matrices work from left to right: shrink, lean by 24 degrees, turn by 34, then
            // move. Moving earlier would shrink and turn the offset too. The broken mast and its
            // yard are given in the hull's own units, so they lean with it.
            c.In(Matrix4x4.CreateScale(0.72f) * Matrix4x4.CreateRotationZ(0.42f) * Matrix4x4.CreateRotationY(0.6f)
                * Matrix4x4.CreateTranslation(0.1f, 0.95f, -0.1f),
                t => t.Body(Ships.Of(5) with { Paint = Color.Hex("6E5B4C"), Stripe = Slate, Guns = 0 })
                    .Beam(new(0, 0.4f, -0.6f), new(0.3f, 4, -0.3f), 0.2f, Bark, 0.6f)
                    .Beam(new(-0.9f, 2.9f, -0.5f), new(1.1f, 3.2f, -0.3f), 0.12f, Bark));
            foreach (var (x, y, z) in ((float, float, float)[])[(-1, 0.4f, -0.8f), (-0.5f, 0.35f, -1.2f), (0.2f, 0.35f, -1.3f),
                (0.9f, 0.4f, -0.9f)])
                c.Box(x, y, z, 0.46f, 0.22f, 0.26f, Silver * Town.Bright).Box(x + 0.1f, y + 0.22f, z, 0.4f, 0.2f, 0.24f, White);
        }),
        ["F_Goldmine"] = new(1, 1.9f, 3.2f, c =>
        {
            Reef(c, Color.Hex("A08C6C"), 7);
            foreach (var (x, y, z) in ((float, float, float)[])[(-0.9f, 0.7f, -0.6f), (0.1f, 1.6f, 0), (0.9f, 0.6f, -0.7f),
                (-0.2f, 0.5f, -1.1f), (0.5f, 1, -0.4f)]) c.Ball(x, y, z, 0.32f, Gold * Town.Bright, 0.8f, 0.2f, 6);
            Hoist(c, Brass, Gold);
        }),

        ["F_Fotress_01"] = new(2, 3.9f, 6, c =>
        {
            new Coast(3.9f, 5).Land(c, (-0.2f, -0.4f, Rock), (0, 0.02f, Rock), (0.4f, 0.7f, Rock), (0.8f, 0.9f, Stone));
            // 0.9 is the height of the innermost ring of land. The two must change together, or
            // the fortress would float or sink.
            c.At(0, 0.9f, 0, 0, t =>
            {
                t.Box(0, 0, 0, 5.6f, 2.2f, 5.6f, Stone).Box(0.3f, 2.2f, 0.3f, 2.8f, 2, 2.8f, Plaster)
                    .Hip(0.3f, 4.2f, 0.3f, 2.8f, 1.4f, 2.8f, Navy).Flag(0.3f, 5.4f, 0.3f, 1.6f, Red);
                // One round draws two walls and two corners: -2.7 puts towers at (-2.7, -2.7) and
                // (-2.7, 2.7), and 2.7 does the other two.
                foreach (float side in (float[])[-2.7f, 2.7f])
                    t.Merlons(0, 2.2f, side, 5.6f, true, Stone * Town.Bright).Merlons(side, 2.2f, 0, 5.6f, false, Stone * Town.Bright)
                        .Tower(side, side, 0.9f, 3, Stone, Navy, 1.5f).Tower(side, -side, 0.9f, 3, Stone, Navy, 1.5f);
                t.Box(0, 0, -2.85f, 1.6f, 1.6f, 0.2f, Rock).Box(0, 0, -2.92f, 1.1f, 1.3f, 0.2f, Bark).Cannon(-1.5f, 2.2f, -2.2f, 0)
                    .Cannon(1.5f, 2.2f, -2.2f, 0);
            }, 0.86f);
        }),
        ["F_Depot1"] = new(2, 3.7f, 4.6f, c =>
        {
            new Coast(3.7f, 9).Land(c, (-0.2f, -0.4f, Sand), (0, 0.02f, Sand), (0.4f, 0.3f, Sand), (0.8f, 0.5f, Color.Hex("C2B69C")));
            c.At(0, 0.5f, 0, 0,
                t => t.House(-0.9f, 0.6f, 3.2f, 2, 2.6f, Color.Hex("D9A860"), Color.Hex("55866A"), 1.4f)
                    .House(1.9f, 0.9f, 1.8f, 1.6f, 2.2f, Plaster, Color.Hex("B9533A"), 1.1f).Crate(-1.4f, -1.6f, 0, 0.9f)
                    .Crate(-0.5f, -1.7f, 0, 0.7f, -10).Barrel(0.4f, -1.6f).Barrel(0.9f, -1.5f).Sacks(1.6f, -1.3f)
                    .Flag(2.7f, 0, -0.9f, 3.2f, Red));
        }),
        ["F_CannonTower1"] = new(1, 1.7f, 4.2f, c =>
        {
            Reef(c, Rock, 11);
            // The platform ends at 2.4 + 0.3 = 2.7. The gun is a node of its own, which
            // SeaModels.Guns sets at that same height, so a taller tower needs a change there as
            // well.
            c.Tube(0, 0.3f, 0, 1.15f, 0.95f, 2.1f, Stone, 10).Tube(0, 2.4f, 0, 1.25f, 1.25f, 0.3f, Stone * Town.Bright, 10)
                .Flag(0.7f, 2.7f, 0.6f, 1.6f, Red).Window(-0.2f, 1.1f, -0.95f, false);
        }),
        ["F_Guildbuoy_01"] = new(2, 0, 4, c =>
        {
            c.Tube(0, -0.4f, 0, 1.9f, 1.9f, 0.7f, Red, 12).Tube(0, 0.3f, 0, 1.7f, 1.5f, 0.3f, White, 12);
            // The legs start at 0.5, sunk into the white top that ends at 0.6, and lean in to 0.35
            // of their spread. That is 0.49 from the middle, still under the lamp's plate of
            // radius 0.6.
            foreach (var (x, z) in ((float, float)[])[(-1, -1), (1, -1), (-1, 1), (1, 1)])
                c.Beam(new(x, 0.5f, z), new(x * 0.35f, 3, z * 0.35f), 0.18f, Iron);
            c.Tube(0, 3, 0, 0.6f, 0.6f, 0.15f, Iron, 8).Glowing(t => t.Ball(0, 3.1f, 0, 0.42f, Flame, 1, 0, 8)).Flag(0, 3.9f, 0, 1.5f, Red);
        }),
    };

    /// <summary>A rampart joins those beside it: 1 west, 2 south, 4 north, 8 east.</summary>
    public static Spot Fence(int sides) => new(1, 0, 1.6f, c =>
    {
        c.Tube(0, -0.5f, 0, 0.75f, 0.6f, 1.9f, Stone, 8).Tube(0, 1.4f, 0, 0.75f, 0, 0.7f, Slate, 8);
        // Each bit that is set adds one wall; 9 is 1 + 8, a run from west to east. A wall is 2
        // long around 1.5, so it goes from 0.5, inside the post, to 2.5, the edge of the cell,
        // where the neighbour's wall meets it.
        foreach (var (bit, x, z) in ((int, float, float)[])[(1, -1, 0), (2, 0, -1), (4, 0, 1), (8, 1, 0)])
            if ((sides & bit) != 0)
                c.Box(x * 1.5f, -0.5f, z * 1.5f, x == 0 ? 0.7f : 2, 1.5f, z == 0 ? 0.7f : 2, Stone * new Color(0.94f, 0.94f, 0.94f));
    });

    static void Boat(Clay c, Color paint)
    {
        var hull = Ships.Of(1) with { Paint = paint, Stripe = White };
        c.Ship(hull, 0.52f, 0, 0, 0);
    }

    /// <summary>
    /// The common ground of the mines and the cannon tower; the seed changes only the outline, as
    /// the rocks have fixed places. The three largest stand towards +z, which leaves the side
    /// towards the viewer low for a hoist or scattered silver.
    /// </summary>
    static void Reef(Clay c, Color rock, int seed)
    {
        new Coast(1.7f, seed).Land(c, (-0.2f, -0.5f, rock * new Color(0.8f, 0.8f, 0.85f)), (0.1f, 0.2f, rock), (0.4f, 0.34f, rock));
        foreach (var (x, z, r, tall) in ((float, float, float, float)[])[(0.5f, 0.7f, 0.95f, 1.15f), (-0.7f, 0.5f, 0.75f, 1),
            (1.2f, -0.1f, 0.5f, 1), (-1.2f, -0.4f, 0.42f, 1), (0, 1.2f, 0.6f, 1.2f)])
            c.Ball(x, -0.1f, z, r, rock * new Color(c.Chance(0.92f, 1.1f), c.Chance(0.92f, 1.08f), 1), tall, 0.16f, 7);
    }

    /// <summary>
    /// Three legs meet at 2.1, and the rope hangs from just below that down to 0.9. The bucket
    /// reaches from 0.5 to 0.92, so the rope ends within its rim; a change to one height needs the
    /// others to follow.
    /// </summary>
    static void Hoist(Clay c, Color metal, Color ore) => c.At(-0.3f, 0.25f, -0.7f, 20, t => t
        .Beam(new(-0.6f, 0, 0), new(0, 2.1f, 0), 0.16f, Bark).Beam(new(0.6f, 0, 0), new(0, 2.1f, 0), 0.16f, Bark)
        .Beam(new(0, 0, 0.7f), new(0, 2.1f, 0), 0.16f, Bark).Beam(new(0, 2.05f, 0), new(0, 0.9f, 0), 0.05f, Straw)
        .Tube(0, 0.5f, 0, 0.24f, 0.32f, 0.42f, metal, 7).Ball(0, 0.8f, 0, 0.25f, ore, 0.7f, 0.2f, 6));
}
