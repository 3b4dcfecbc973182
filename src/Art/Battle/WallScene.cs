using System.Numerics;
using GaleHarbour.Engine;
using static GaleHarbour.Art.Palette;

namespace GaleHarbour.Art;

/// <summary>A port behind its wall, as the ships before it see it: they are one unit long, and the wall stands along x.</summary>
static class WallScene
{
    const float Size = 0.125f;   // of the port's houses

    public static Node Make(string name)
    {
        var root = FireScene.Make(name);
        var land = root.Child("Land", 0, 0, -3.3f);
        (land.LocalScale, land.LocalAngles) = (new(Size), new(0, 180, 0));
        land.Shows(new(90, 30, 60), 6, Model);
        foreach (var (i, (from, to)) in Falling.Index())
        {
            land.Child($"T_Rampart_0{i + 1}_on", (from + to) / 2).Shows(new(20, 20, 10), 2, c => Piece(c, to - from));
            land.Child($"T_Rampart_0{i + 1}_off", (from + to) / 2).Shows(new(20, 20, 10), 2, c => Rubble(c, to - from)).On = false;
        }
        return root;
    }

    static readonly Color Stone = Color.Hex("C9BCA2");

    /// <summary>The pieces of the wall that guns can bring down, from the one that falls first.</summary>
    static readonly (float From, float To)[] Falling = [(4.9f, 12.4f), (-14.6f, -4.9f), (12.4f, 20.4f)];

    static void Piece(Clay c, float wide)
    {
        c.Shade = 2.4f;
        c.Box(0, 0.4f, 0, wide, 4, 1.7f, Stone).Box(0, 3.2f, -0.12f, wide, 0.3f, 1.8f, Stone * Town.Bright)
            .Merlons(0, 4.4f, -0.6f, wide, true, Stone * Town.Bright);
    }

    /// <summary>Broken ends, and stones between them.</summary>
    static void Rubble(Clay c, float wide)
    {
        c.Shade = 2.4f;
        foreach (float side in (float[])[-1, 1])
            for (int i = 0; i < 4; i++)
                c.Box(side * (wide / 2 - 0.3f - i * 0.6f), 0.4f, c.Chance(-0.2f, 0.2f), 0.7f, 3.2f - i * 0.9f, 1.6f,
                    Stone * new Color(0.94f, 0.92f, 0.9f));
        for (int i = 0; i < 26; i++)
            c.Ball(c.Chance(-0.5f, 0.5f) * wide, 0.3f, c.Chance(-2.2f, 1.2f), c.Chance(0.3f, 0.85f), Stone * new Color(0.9f, 0.88f, 0.86f),
                0.8f, 0.25f, 6);
    }

    static void Model(Clay c)
    {
        c.Shade = 2.4f;
        Color rock = Color.Hex("9A9088"), sand = Color.Hex("E6CF9C"), stone = Stone, plaster = Color.Hex("EFE0C0");
        c.Taper(0, -1.5f, 9, 74, 2.1f, 30, 0.97f, 0.9f, sand).Taper(0, 0.5f, 14, 62, 1.5f, 18, 0.94f, 0.86f, Grass)
            .Taper(0, 1.8f, 18, 40, 2.2f, 11, 0.85f, 0.8f, Grass * new Color(0.92f, 0.95f, 0.9f));
        for (int i = 0; i < 26; i++) c.Ball(-34 + i * 2.7f, -1, -5.2f + c.Chance(-0.8f, 0.8f), c.Chance(0.7f, 1.5f), rock, 0.7f, 0.16f, 7);
        foreach (var (from, to) in ((float, float)[])[(-29, -14.6f), (20.4f, 29)])
            c.Box((from + to) / 2, 0.4f, 0, to - from, 4, 1.7f, stone)
                .Box((from + to) / 2, 3.2f, -0.12f, to - from, 0.3f, 1.8f, stone * Town.Bright)
                .Merlons((from + to) / 2, 4.4f, -0.6f, to - from, true, stone * Town.Bright);
        foreach (float x in (float[])[-29, -16, 22, 29]) c.Tower(x, 0, 1.7f, 5.6f, stone, Roof, 2.4f);
        foreach (float x in (float[])[-3.4f, 3.4f]) c.Tower(x, -0.2f, 1.9f, 7, stone, Navy, 3).Flag(x, 9.6f, -0.2f, 1.6f, Red);
        c.Box(0, 0.4f, 0, 4, 5, 1.8f, stone).Box(0, 0.4f, -0.95f, 2.6f, 3.2f, 0.2f, Bark).Merlons(0, 5.4f, -0.6f, 4, true, stone);
        foreach (float x in (float[])[-24, -20, -17, 23, 26]) c.Cannon(x, 4.4f, -0.1f, 0, 1.1f);
        for (int i = 0; i < 15; i++)
        {
            float x = -26 + i * 3.8f;
            c.At(0, 1.9f, 0, 0, t => t.House(x, 8 + i % 3 * 1.6f, 2.8f, c.Chance(2.2f, 3.4f), 2.6f, i % 4 == 1 ? Straw : plaster,
                i % 3 == 0 ? Color.Hex("3F7FA3") : Roof, 1.5f));
            if (i % 2 == 0) c.Tree(x + 1.9f, 13, 1.3f, 2);
        }
        c.At(1, 3.8f, 17, 0, t => t.Box(0, 0, 0, 9, 5, 6, stone).Merlons(0, 5, -2.8f, 9, true, stone * Town.Bright)
            .Box(0, 5, 0, 5, 3.4f, 4, plaster).Hip(0, 8.4f, 0, 5, 3, 4, Color.Hex("3F7FA3"))
            .Tower(-4.6f, -3, 1.3f, 7.4f, stone, Color.Hex("3F7FA3"), 3).Tower(4.6f, -3, 1.3f, 8.6f, stone, Color.Hex("3F7FA3"), 3)
            .Flag(0, 11.2f, 0, 2.2f, Red));
    }
}
