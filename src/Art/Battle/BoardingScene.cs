using System.Numerics;
using GaleHarbour.Engine;
using static GaleHarbour.Art.Palette;

namespace GaleHarbour.Art;

/// <summary>
/// Two decks side by side, lashed together, with planks between them. People are one unit high; the decks lie at <see cref="Deck"/>.
/// </summary>
static class BoardingScene
{
    public const float Deck = 2.6f;
    const float Long = 24, Wide = 6.2f, Gap = 0.8f;

    static readonly (Color Paint, Color Stripe, Color Cloth) Own = (Color.Hex("35608A"), Gold, Sail),
        Enemy = (Color.Hex("7C3029"), Paper, Color.Hex("D9584C"));

    public static Node Make(string name)
    {
        var root = FireScene.Make(name, size: 6);
        Decks(root.Child("Decks", 0, Deck, 0));
        return root;
    }

    /// <summary>One deck alone, in the middle, for what climbs aboard from the sea.</summary>
    public static Node Alone(string name)
    {
        var root = FireScene.Make(name, size: 6);
        root.Child("Decks", Gap + Wide / 2, Deck, 0).Shows(new(30, 40, 40), 6, c =>
        {
            c.Shade = 0;
            Half(c, -1, Own);
        });
        return root;
    }

    static Node Decks(Node both) => both.Shows(new(30, 40, 40), 6, c =>
    {
        c.Shade = 0;
        Half(c, -1, Own);
        Half(c, 1, Enemy);
        foreach (float z in (float[])[-3.6f, 2.4f])
            c.Beam(new(-Gap - 1, 0.75f, z - 0.2f), new(Gap + 1, 0.8f, z + 0.2f), 0.1f, Bark)
                .Box(0, 0.78f, z, 2 * Gap + 2.2f, 0.1f, 0.9f, Plank);
        // Grapnels
        foreach (float z in (float[])[-7, -1, 5.4f]) c.Beam(new(-Gap - 0.2f, 1, z), new(Gap + 3, 3.6f, z + 1.6f), 0.05f, Straw);
    });

    static void Half(Clay c, float side, (Color Paint, Color Stripe, Color Cloth) look)
    {
        var (paint, stripe, cloth) = look;
        const int Boards = 14;
        float middle = side * (Gap + Wide / 2);
        for (int i = 0; i < Boards; i++)
            c.Box(middle + ((i + 0.5f) / Boards - 0.5f) * Wide, -0.2f, 0, Wide / Boards - 0.03f, 0.2f, Long,
                i % 3 == 0 ? Plank * new Color(0.92f, 0.9f, 0.88f) : Plank);
        c.Box(middle, -0.3f, 0, Wide, 0.1f, Long, Bark);
        foreach (float edge in (float[])[side * Gap, side * (Gap + Wide)])
        {
            c.Box(edge, -3.4f, 0, 0.3f, 3.3f, Long, paint).Box(edge, -0.5f, 0, 0.36f, 0.35f, Long, stripe);
            foreach (var (from, to) in ((float, float)[])[(-12, -4.3f), (-2.9f, 1.7f), (3.1f, 12)])
                c.Box(edge, 0, (from + to) / 2, 0.24f, 0.75f, to - from, paint)
                    .Box(edge, 0.75f, (from + to) / 2, 0.4f, 0.12f, to - from, Bark);
        }
        foreach (float z in (float[])[-8.6f, -0.6f, 4.4f]) c.Cannon(side * (Gap + Wide - 1.1f), 0, z, side * -90, 1.1f);
        foreach (float z in (float[])[-11.4f, 7.5f])
        {
            c.Tube(middle, 0, z, 0.36f, 0.26f, 15, Bark, 9).Tube(middle, 0, z, 0.5f, 0.5f, 0.3f, Iron, 9)
                .Beam(new(middle - 3.3f, 11, z), new(middle + 3.3f, 11, z), 0.24f, Bark)
                .Beam(new(middle - 3.6f, 5.4f, z), new(middle + 3.6f, 5.4f, z), 0.26f, Bark);
            if (z > 0) c.Glowing(sail => Canvas(sail, middle, z, cloth), 0.6f);   // the sun shines through
            foreach (float rail in (float[])[side * (Gap + 0.1f), side * (Gap + Wide - 0.1f)])
                for (int i = -1; i <= 1; i++) c.Beam(new(rail, 0.8f, z + i * 0.6f), new(middle, 9, z), 0.05f, Bark);
        }
        c.Barrel(middle + side * 1.9f, 9.4f, 0, 1.2f).Barrel(middle + side * 1.2f, 10, 0, 1.2f).Crate(middle - side * 1.6f, 9.6f, 0, 1)
            .Barrel(middle + side, -6.6f, 0, 1.1f).Crate(middle + side * 0.4f, -10.4f, 0, 0.9f);
    }

    /// <summary>A sail between two yards, full of wind.</summary>
    static void Canvas(Clay c, float x, float z, Color cloth)
    {
        const int Cells = 6;
        Vector3 At(int i, int k) => new(x + ((float)i / Cells * 2 - 1) * (3.3f + 0.3f * k / Cells), 10.9f - 5.3f * k / Cells,
            z - 0.2f + 1.7f * MathF.Sin(MathF.PI * k / Cells) * (1 - MathF.Pow((float)i / Cells * 2 - 1, 2) * 0.6f));
        for (int i = 0; i < Cells; i++)
            for (int k = 0; k < Cells; k++)
                c.Sheet((At(i, k), default), (At(i + 1, k), default), (At(i + 1, k + 1), default), (At(i, k + 1), default),
                    k is 1 or 4 ? cloth * new Color(0.92f, 0.88f, 0.84f) : cloth);
    }
}
