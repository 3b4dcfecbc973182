using System.Numerics;
using GaleHarbour.Engine;
using static GaleHarbour.Art.Palette;

namespace GaleHarbour.Art;

/// <summary>Isles that belong to nobody, and the towns that trade. Five units are a cell.</summary>
static class WildIsles
{
    static readonly Color Sand = Color.Hex("EBD7A4"), Wet = Color.Hex("C9B583"), Rock = Color.Hex("96928C"), Dark = Color.Hex("7C7A7D"),
        Plaster = Color.Hex("EFE2C6"), Cobble = Color.Hex("C2B69C");
    static readonly Color[] Walls = [Plaster, Color.Hex("E6B98A"), Color.Hex("D9D5C8"), Color.Hex("E8CF8F"), Color.Hex("C9D8D2")],
        Roofs = [Color.Hex("B9533A"), Color.Hex("3F7FA3"), Color.Hex("C46A3D"), Color.Hex("55866A")];

    static readonly Spots.Spot Palms = new(2, 3.1f, 5, c =>
    {
        Beach(c, 3.1f, 3);
        c.Palm(0.3f, 0.5f, 3.6f, 20).Palm(-0.8f, 0.1f, 2.9f, 200).Palm(0.7f, -0.9f, 2.3f, 110)
            .Ball(1.6f, 0.1f, 0.7f, 0.5f, Rock, 0.8f, 0.15f, 7).Ball(-1.7f, 0, 1.1f, 0.35f, Rock, 0.8f, 0.15f, 6);
    }, 3);

    static readonly Spots.Spot Stacks = new(2, 2.6f, 5.5f, c =>
    {
        Crag(c, 0.2f, 0.4f, 1.5f, 4.6f);
        Crag(c, -1.3f, -0.7f, 0.9f, 2.6f);
        Crag(c, 1.5f, -1.1f, 0.7f, 1.7f);
        c.Tree(0.2f, 0.4f, 0.4f, 4.2f).Ball(-2.1f, -0.3f, 1, 0.5f, Dark, 0.8f, 0.2f, 7);
    });

    static readonly Spots.Spot Light = new(2, 2.8f, 9, c =>
    {
        new Coast(2.8f, 41).Land(c, (-0.3f, -0.6f, Dark), (0, 0.1f, Dark), (0.5f, 0.8f, Rock), (1, 1.1f, Grass));
        c.At(0.2f, 1, 0.2f, 0, t =>
        {
            for (int i = 0; i < 4; i++) t.Tube(0, i * 1.15f, 0, 0.95f - i * 0.11f, 0.84f - i * 0.11f, 1.15f, i % 2 == 0 ? White : Red, 10);
            t.Tube(0, 4.6f, 0, 0.75f, 0.75f, 0.16f, Stone, 10).Glowing(l => l.Tube(0, 4.75f, 0, 0.42f, 0.42f, 0.7f, Flame, 8))
                .Tube(0, 5.45f, 0, 0.62f, 0, 0.6f, Red, 10);
        });
        c.At(-1.1f, 1.1f, -0.5f, 0, t => t.House(0, 0, 1.9f, 1.2f, 1.5f, Plaster, Roofs[0], 0.9f, false, 25), 0.6f);
    }, 41);

    static readonly Spots.Spot Wooded = new(3, 5.2f, 5, c =>
    {
        new Coast(5.2f, 57).Land(c, (-0.3f, -0.6f, Wet), (0, 0.02f, Wet), (0.4f, 0.25f, Sand), (1, 0.4f, Sand), (1.3f, 0.8f, Grass),
            (2.4f, 1.3f, Leaf * Town.Bright), (3.6f, 1.9f, Grass));
        foreach (var (x, z, y, size) in ((float, float, float, float)[])[(0.2f, 0.5f, 1.8f, 1), (1.4f, 1, 1.4f, 0.85f),
            (-1.2f, 1.6f, 1.4f, 0.9f), (-0.9f, -0.7f, 1.6f, 0.8f), (1.6f, -0.9f, 1.3f, 0.75f), (-2.4f, 0.3f, 1.1f, 0.75f),
            (0.3f, 2.6f, 1.1f, 0.85f), (2.7f, 0.4f, 1, 0.6f), (0.2f, -2.2f, 1.1f, 0.6f)]) c.Tree(x, z, size, y);
        c.Ball(-3.3f, 0.1f, -1.6f, 0.7f, Rock, 0.8f, 0.15f, 7).Ball(3.4f, 0.1f, 1.9f, 0.6f, Rock, 0.8f, 0.15f, 7)
            .Palm(-2.2f, -2.6f, 2.6f, 220, 0.4f);
    }, 57);

    static readonly Spots.Spot Arch = new(3, 4.4f, 6, c =>
    {
        Crag(c, -2.4f, 0.6f, 1.7f, 4.4f);
        Crag(c, 2.2f, -0.4f, 1.5f, 3.9f);
        for (int i = 0; i < 7; i++)
            c.Ball(-2.2f + i * 0.72f, 3 + 0.9f * MathF.Sin(i * MathF.PI / 6), 0.5f - i * 0.14f, 0.95f, i % 2 == 0 ? Rock : Dark,
                0.75f, 0.15f, 7);
        c.Tree(-2.5f, 0.7f, 0.5f, 4.1f).Tree(2.3f, -0.5f, 0.4f, 3.6f).Ball(0.5f, -0.4f, 2.6f, 0.8f, Dark, 0.7f, 0.2f, 7)
            .Ball(-0.6f, -0.3f, -2.7f, 0.6f, Dark, 0.7f, 0.2f, 7);
    });

    static readonly Spots.Spot Wreck = new(3, 4.2f, 5, c =>
    {
        Beach(c, 4.2f, 12);
        c.In(Matrix4x4.CreateScale(0.9f) * Matrix4x4.CreateRotationZ(0.35f) * Matrix4x4.CreateRotationY(0.9f)
            * Matrix4x4.CreateTranslation(-1, 0.5f, -1),
            t => t.Body(Ships.Of(4) with { Paint = Color.Hex("6E5B4C"), Stripe = Slate, Guns = 0 })
                .Beam(new(0, 0.4f, -0.6f), new(0.3f, 4, -0.3f), 0.2f, Bark, 0.6f)
                .Beam(new(-0.9f, 2.9f, -0.5f), new(1.1f, 3.2f, -0.3f), 0.12f, Bark));
        c.Palm(1.5f, 1, 3, 60).Palm(0.4f, 1.9f, 2.5f, 150).Barrel(1, -1.6f, 0.4f, 0.7f).Crate(1.7f, -1, 0.4f, 0.5f, 30);
    }, 12);

    static readonly Spots.Spot Volcano = new(4, 7.6f, 9, c =>
    {
        new Coast(7.6f, 73).Land(c, (-0.3f, -0.6f, Dark), (0, 0.05f, Dark), (0.5f, 0.3f, Sand), (1.1f, 0.5f, Leaf * Town.Bright),
            (2.5f, 1.5f, Grass), (3.6f, 2.8f, Leaf), (4.7f, 4.6f, Rock), (5.6f, 6.4f, Dark), (6.1f, 6.9f, Dark),
            (6.4f, 6.1f, Color.Hex("4A4248")));
        c.Glowing(l => l.Tube(0, 6.05f, 0, 1.1f, 0.9f, 0.1f, Flame, 10));
        for (int i = 0; i < 16; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            float far = 5.2f + i % 3 * 0.5f;
            c.Tree(cos * far, sin * far, 0.6f + i % 4 * 0.1f, 0.9f + (6.2f - far) * 0.6f);
        }
    }, 73);

    static readonly Spots.Spot Lagoon = new(4, 7, 4, c =>
    {
        // A ring of sand with an opening, around still water.
        for (int i = 0; i < 15; i++)
        {
            var (sin, cos) = MathF.SinCos(0.5f + i * 0.38f);
            float far = 5.3f + 0.5f * MathF.Sin(i * 1.9f);
            c.Ball(cos * far, -1.1f, sin * far, 1.5f + i % 3 * 0.15f, Sand, 0.5f, 0.05f, 9)
                .Ball(cos * far, -0.3f, sin * far, 0.9f, Grass, 0.45f, 0.08f, 8);
            if (i % 2 == 0) c.Palm(cos * far, sin * far, 2.2f + i % 4 * 0.4f, i * 55, 0.3f);
        }
        c.At(0.4f, 0, -0.6f, 30, t => t.Ship(Ships.Of(2), 0.3f, 0, 0, 0));
    });

    /// <summary>A town on a hill, with a long quay towards -z where the ships of all seas lie.</summary>
    static Spots.Spot TownOf(int style) => new(6, 12.2f, 9, c =>
    {
        c.Shade = 0.5f;
        new Coast(12.2f, 83 + style * 7).Land(c, (-0.4f, -0.7f, Wet), (0, 0.02f, Wet), (0.5f, 0.25f, Sand), (1.2f, 0.45f, Sand),
            (1.8f, 0.9f, Grass), (3.2f, 1.1f, Grass), (3.6f, 1.5f, Cobble), (7.2f, 1.7f, Cobble), (7.6f, 2.5f, Stone),
            (8.2f, 2.6f, Cobble));
        int house = 0;
        foreach (var (ring, count, up) in ((float, int, float)[])[(10.1f, 22, 0.95f), (7.7f, 15, 1.45f), (5.9f, 10, 1.55f)])
            for (int i = 0; i < count; i++)
            {
                float angle = MathF.Tau * (i + ring * 0.37f) / count;
                var (sin, cos) = MathF.SinCos(angle);
                if (sin < -0.72f && MathF.Abs(cos) < 0.6f) continue;   // the way down to the quay stays open
                house++;
                if (ring > 10 && house % 4 == 0) c.Tree(cos * ring, sin * ring, 0.7f, up);
                else c.At(cos * ring, up, sin * ring, 0,
                    t => t.House(0, 0, 2, 1.4f + house % 3 * 0.35f, 1.7f, Walls[(house + style) % 5],
                        Roofs[(house + house / 3 + style) % 4], 1, false, 90 - angle * 180 / MathF.PI), 0.72f);
            }
        c.At(0, 2.5f, 0.4f, 0, t =>
        {
            t.Box(0, 0, 0, 4.6f, 2.4f, 3.6f, Plaster).Hip(0, 2.4f, 0, 4.6f, 1.2f, 3.6f, Roofs[style % 4], 0.3f)
                .Tower(1.5f, 1, 1, 5.2f, Plaster, style == 1 ? Gold : Roofs[(style + 1) % 4], 2.2f)
                .Flag(-1.2f, 3.4f, 0, 2.4f, style == 0 ? Red : style == 1 ? Gold : Sea);
            for (int i = -2; i <= 2; i++) t.Window(i * 0.85f, 1.2f, -1.8f, false);
            t.Door(0, -1.85f);
        });
        c.At(0, 1.65f, -5, 0, t =>
        {
            t.Tube(0, 0, 0, 0.9f, 0.9f, 0.35f, Stone, 10).Tube(0, 0.3f, 0, 0.75f, 0.75f, 0.08f, Color.Hex("6FC9DA"), 10)
                .Tube(0, 0.3f, 0, 0.16f, 0.1f, 1, Stone, 7);
            foreach (var (x, z, cloth) in ((float, float, Color)[])[(-3, 0.6f, Red), (-2.2f, -1.7f, Sea), (2.8f, 0.4f, Gold),
                (2, -1.8f, Moss)]) t.Tent(x, z, 1.1f, cloth, White);
        });
        // The quay, its cranes and its goods.
        c.Box(2.5f, -0.7f, -11.2f, 9.5f, 1.2f, 2.6f, Stone).Box(2.5f, 0.5f, -11.2f, 9.7f, 0.12f, 2.8f, Cobble);
        foreach (float x in (float[])[-0.8f, 5.8f])
        {
            c.Box(x, 0.3f, -13.7f, 0.9f, 0.16f, 3.4f, Plank);
            for (int i = 0; i < 4; i++) c.Tube(x + i % 2 * 0.8f - 0.4f, -0.4f, -12.9f - i / 2 * 1.9f, 0.09f, 0.09f, 1.1f, Bark, 6);
        }
        c.At(0, 0.6f, -11, 0, t => t.Crane(0.2f, 0.2f, 200).Crate(3, 0.2f).Crate(3.9f, 0.4f, 0, 0.8f, 30).Barrel(4.8f, 0).Barrel(5.3f, 0.4f)
            .Sacks(6, 0.2f), 0.75f);
        c.At(2.5f, 0, -13.8f, 0, t => t.Ship(Ships.Of(9), 0.42f, 0, 0, 0)).At(8, 0, -12.9f, 20, t => t.Ship(Ships.Of(5), 0.36f, 0, 0, 0));
        foreach (var (x, z) in ((float, float)[])[(-10.2f, -4.4f), (-11, 1), (10.8f, -3), (11, 2.4f), (-6.8f, -9)])
            c.Palm(x, z, 2.6f, x * 40, 0.4f);
    }, 83 + style * 7);

    /// <summary>A black rock with a stair down into it. Lamps burn beside the mouth; who lights them, nobody has asked.</summary>
    static readonly Spots.Spot Abyss = new(4, 7.4f, 11, c =>
    {
        Color black = Color.Hex("4C4A55"), grey = Color.Hex("63606B"), hole = Color.Hex("14121C");
        c.Shade = 0.6f;
        new Coast(7.4f, 97).Land(c, (-0.4f, -0.7f, black), (0, 0.05f, black), (0.6f, 0.5f, grey), (1.6f, 0.9f, black), (3, 1.4f, grey));
        // Two shoulders and a brow leave the mouth open towards the corner from which the map is seen.
        foreach (var (x, z, r, tall) in ((float, float, float, float)[])[(1.6f, 2.2f, 4.2f, 1.5f), (-2.6f, 2.9f, 3, 1.5f),
            (3.1f, -1.4f, 2.7f, 1.5f), (0.4f, 3.8f, 3.1f, 2.1f), (3.6f, 1.6f, 2.4f, 1.9f)])
            c.Ball(x, 0.2f, z, r, r > 3 ? black : grey, tall, 0.16f, 9);
        c.At(-1.5f, 0, -1.1f, 45, t =>
        {
            t.Tube(0, 0.6f, 0.6f, 2.1f, 1.7f, 3.3f, hole, 10).Box(0, 0.3f, -0.9f, 2.5f, 0.7f, 1.6f, grey)
                .Box(0, 0, -2.2f, 2.1f, 0.6f, 1.2f, black).Box(0, -0.2f, -3.3f, 1.8f, 0.5f, 1.2f, grey);
            t.Glowing(l => l.Ball(0, 0.9f, -1.3f, 0.75f, Color.Hex("4FB7A8"), 0.55f, 0, 9)
                .Ball(0, 1.5f, -1.35f, 0.4f, Color.Hex("9CF0DC"), 0.6f, 0, 8));
            foreach (float side in (float[])[-1.75f, 1.75f])
                t.Beam(new(side, 0.4f, -1.6f), new(side, 3.1f, -1.5f), 0.16f, Bark)
                    .Beam(new(side, 3, -1.5f), new(side * 0.75f, 2.9f, -2), 0.1f, Bark)
                    .Glowing(l => l.Ball(side * 0.75f, 2.35f, -2, 0.32f, Flame, 1.1f, 0, 8));
            // The brow
            for (int i = 0; i < 5; i++)
                t.Ball(-2 + i, 3.9f + 0.4f * MathF.Sin(i * 0.8f), 0.1f, 0.95f, i % 2 == 0 ? black : grey, 0.8f, 0.2f, 7);
            t.Ship(Ships.Of(2), 0.3f, 3.6f, -5.6f, 60);
        });
        c.Tree(4.4f, -2.8f, 0.45f, 0.9f).Tree(-4.6f, 3.6f, 0.5f, 0.9f).Ball(-5.6f, -0.4f, 0.8f, 0.9f, grey, 0.9f, 0.2f, 7)
            .Ball(5.4f, -0.3f, -3.4f, 0.8f, black, 1, 0.2f, 7);
    }, 97);

    public static readonly Dictionary<string, Spots.Spot> All = new()
    {
        ["F_EventIsland_01"] = Abyss,
        ["F_Island_01"] = Palms, ["F_Island_01_A"] = Stacks, ["F_Island_01_B"] = Light, ["F_Island_02"] = Wooded, ["F_Island_03"] = Arch,
        ["F_Island_04"] = Volcano,
        ["F_Island_05"] = Palms, ["F_Island_06"] = Wreck, ["F_Island_07"] = Lagoon, ["F_Island_08"] = Wooded,
        ["F_TradingIsland_01"] = TownOf(0), ["F_TradingIsland_02"] = TownOf(1), ["F_TradingIsland_03"] = TownOf(2),
        ["F_Brackhaven"] = TownOf(3),
    };

    static void Beach(Clay c, float radius, int seed) => new Coast(radius, seed).Land(c, (-0.3f, -0.6f, Wet), (0, 0.02f, Wet),
        (0.4f, 0.25f, Sand), (radius * 0.4f, 0.45f, Sand), (radius * 0.55f, 0.55f, Grass));

    /// <summary>A rock that stands up out of the water, green on top.</summary>
    static void Crag(Clay c, float x, float z, float radius, float height)
    {
        for (int i = 0; i < 4; i++)
            c.Ball(x + c.Chance(-0.12f, 0.12f) * i, -0.7f + i * height * 0.2f, z + c.Chance(-0.12f, 0.12f) * i,
                radius * (1.05f - i * 0.13f), i % 2 == 0 ? Rock : Dark, 0.55f * height / (radius * 2), 0.12f, 8);
        c.Ball(x, height * 0.86f, z, radius * 0.62f, Grass, 0.35f, 0.1f, 8);
    }

    /// <summary>A palm that leans a little.</summary>
    static Clay Palm(this Clay c, float x, float z, float height, float turn, float y = 0.4f) => c.At(x, y, z, turn, palm =>
    {
        Vector3 from = default;
        for (int i = 1; i <= 3; i++)
        {
            Vector3 to = new(height * 0.09f * i * i / 3, height * i / 3, 0);
            palm.Beam(from, to, 0.2f - i * 0.03f, Wood);
            from = to;
        }
        palm.Windy(0, 0, 0, 0.02f, t =>
        {
            for (int i = 0; i < 7; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / 7);
                Vector3 along = new(cos, 0, sin), side = new Vector3(-sin, 0, cos) * 0.24f,
                    middle = from + along * 0.75f + new Vector3(0, 0.22f, 0), tip = from + along * 1.45f - new Vector3(0, 0.35f, 0);
                Color leaf = i % 2 == 0 ? Leaf : Moss;
                t.Quad(from, middle - side, tip, middle + side, leaf).Quad(from, middle + side, tip, middle - side, leaf);
            }
        });
    });
}
