using System.Numerics;
using static GaleHarbour.Art.Palette;

namespace GaleHarbour.Art;

/// <summary>Parts that houses share. The port is seen from the side of -x and -z, so fronts face there.</summary>
static class Town
{
    static readonly Color Glass = Color.Hex("F7D98A"), Frame = Color.Hex("5E3E26"), Plaster = Color.Hex("EBDDBF"),
        Base = Color.Hex("8E8A82");

    /// <summary>A house with timbers, windows on its two visible sides, a door and a gabled roof.</summary>
    public static Clay House(this Clay c, float x, float z, float w, float h, float d, Color wall, Color roof, float peak = 1.4f,
        bool timber = true, float turn = 0) => c.At(x, 0, z, turn, t =>
    {
        t.Box(0, 0, 0, w + 0.16f, 0.3f, d + 0.16f, Base).Box(0, 0.3f, 0, w, h - 0.3f, d, wall)
            .Gable(0, h, 0, w, peak, d, roof, 0.28f, wall);
        if (timber)
        {
            foreach (float side in (float[])[-1, 1]) t.Box(side * w / 2, 0.3f, -d / 2, 0.14f, h - 0.3f, 0.14f, Frame);
            t.Box(-w / 2, 0.3f, d / 2, 0.14f, h - 0.3f, 0.14f, Frame).Box(0, h - 0.12f, -d / 2, w, 0.12f, 0.12f, Frame)
                .Box(-w / 2, h - 0.12f, 0, 0.12f, 0.12f, d, Frame);
        }
        t.Door(0, -d / 2);
        int across = Math.Max(1, (int)(w / 1.5f)), deep = Math.Max(1, (int)(d / 1.3f));
        for (float level = 0.9f; level < h - 0.8f; level += 1.5f)
        {
            for (int i = 0; i < across; i++)
            {
                float at = (i + 0.5f) / across * w - w / 2;
                if (MathF.Abs(at) > 0.7f || level > 2) t.Window(at, level, -d / 2, false);
            }
            for (int i = 0; i < deep; i++) t.Window((i + 0.5f) / deep * d - d / 2, level, -w / 2, true);
        }
    });

    public static Clay Door(this Clay c, float x, float z, float size = 1) =>
        c.Box(x, 0.1f, z, 0.95f * size, 1.5f * size, 0.14f, Frame).Box(x, 0.1f, z - 0.03f, 0.7f * size, 1.35f * size, 0.14f, Bark)
            .Box(x, 0, z - 0.25f, 1.1f * size, 0.14f, 0.5f, Base);

    /// <summary>A lit window in the wall at the given depth; on the side wall, along is its z.</summary>
    public static Clay Window(this Clay c, float along, float y, float wall, bool side) => side
        ? c.Box(wall, y, along, 0.1f, 0.75f, 0.62f, Frame).Glowing(t => t.Box(wall - 0.02f, y + 0.08f, along, 0.1f, 0.59f, 0.46f, Glass))
        : c.Box(along, y, wall, 0.62f, 0.75f, 0.1f, Frame).Glowing(t => t.Box(along, y + 0.08f, wall - 0.02f, 0.46f, 0.59f, 0.1f, Glass));

    public static Clay Chimney(this Clay c, float x, float y, float z, float h) =>
        c.Box(x, y, z, 0.5f, h, 0.5f, Roof * new Color(0.8f, 0.75f, 0.75f)).Box(x, y + h, z, 0.62f, 0.16f, 0.62f, Slate);

    public static Clay Flag(this Clay c, float x, float y, float z, float h, Color color) =>
        c.Tube(x, y, z, 0.05f, 0.04f, h, Bark, 5).Windy(x, y + h - 0.35f, z, 0.2f, t =>
    {
        const int Folds = 5;
        for (int i = 0; i < Folds; i++)
        {
            float wide = 0.95f / Folds, at = x - 0.03f - (i + 0.5f) * wide;
            t.Box(at, y + h - 0.62f, z, wide, 0.56f, 0.05f, color).Box(at, y + h - 0.42f, z, wide, 0.14f, 0.07f, Paper);
        }
    });

    public static Clay Barrel(this Clay c, float x, float z, float y = 0, float size = 1) =>
        c.At(x, y, z, 0, t => t.Tube(0, 0, 0, 0.24f, 0.3f, 0.35f, Wood, 8).Tube(0, 0.35f, 0, 0.3f, 0.24f, 0.35f, Wood, 8)
            .Tube(0, 0.14f, 0, 0.3f, 0.3f, 0.06f, Iron, 8).Tube(0, 0.5f, 0, 0.3f, 0.3f, 0.06f, Iron, 8), size);

    public static Clay Crate(this Clay c, float x, float z, float y = 0, float size = 0.7f, float turn = 12) =>
        c.At(x, y, z, turn, t => t.Box(0, 0, 0, 1, 1, 1, Plank).Box(0, 0.02f, 0, 1.06f, 0.14f, 1.06f, Wood)
            .Box(0, 0.84f, 0, 1.06f, 0.14f, 1.06f, Wood), size);

    public static Clay Tower(this Clay c, float x, float z, float r, float h, Color wall, Color roof, float peak = 2) =>
        c.Tube(x, 0, z, r * 1.12f, r, h, wall, 10).Tube(x, h, z, r * 1.2f, r * 1.2f, 0.4f, wall * Bright, 10)
            .Tube(x, h + 0.4f, z, r * 1.35f, 0, peak, roof, 10)
            .Box(x - r * 0.72f, h * 0.62f, z - r * 0.72f, 0.3f, 0.7f, 0.3f, Frame);

    /// <summary>Merlons along the top of a straight wall.</summary>
    public static Clay Merlons(this Clay c, float x, float y, float z, float length, bool alongX, Color color)
    {
        int count = Math.Max(2, (int)(length / 0.8f));
        for (int i = 0; i < count; i++)
        {
            float at = (i + 0.5f) / count * length - length / 2;
            c.Box(x + (alongX ? at : 0), y, z + (alongX ? 0 : at), 0.42f, 0.42f, 0.42f, color);
        }
        return c;
    }

    public static Clay Cannon(this Clay c, float x, float y, float z, float turn, float size = 1) => c.At(x, y, z, turn, t => t
        .Box(0, 0.1f, 0.1f, 0.5f, 0.28f, 0.9f, Wood).Beam(new(0, 0.5f, 0.6f), new(0, 0.66f, -0.9f), 0.34f, Dark, 0.7f)
        .Beam(new(0, 0.65f, -0.8f), new(0, 0.67f, -0.95f), 0.32f, Iron)
        .In(Matrix4x4.CreateRotationZ(MathF.PI / 2) * Matrix4x4.CreateTranslation(0.32f, 0.22f, -0.15f),
            w => w.Tube(0, 0, 0, 0.22f, 0.22f, 0.1f, Bark, 8))
        .In(Matrix4x4.CreateRotationZ(MathF.PI / 2) * Matrix4x4.CreateTranslation(-0.22f, 0.22f, -0.15f),
            w => w.Tube(0, 0, 0, 0.22f, 0.22f, 0.1f, Bark, 8)), size);

    public static Clay Tree(this Clay c, float x, float z, float size, float y = 0) => c.At(x, y, z, c.Chance(0, 360), tree => tree.Windy(0,
        0, 0, 0.035f, t =>
    {
        if (t.Chance(0, 1) < 0.62f)
            t.Tube(0, 0, 0, 0.16f, 0.1f, 0.8f, Bark, 6).Tube(0, 0.55f, 0, 0.95f, 0.28f, 1.1f, Moss, 8)
                .Tube(0, 1.35f, 0, 0.72f, 0.16f, 1, Leaf * new Color(0.86f, 0.92f, 0.8f), 8).Tube(0, 2.1f, 0, 0.48f, 0, 1, Leaf, 8);
        else
            t.Tube(0, 0, 0, 0.17f, 0.12f, 1.1f, Bark, 6).Ball(0, 0.8f, 0, 0.85f, Leaf, 0.85f, 0.1f, 8)
                .Ball(0.35f, 1.3f, 0.1f, 0.55f, Grass, 0.85f, 0.1f, 7);
    }), size);

    public static readonly Color Bright = new(1.12f, 1.1f, 1.08f);
}
