/*
 * Builds what the sea map shows of ships under way: the ship as a tree of nodes, and the textures
 * of route and border lines. Make picks a hull by name, scales it and sorts the parts by how they
 * move: hull and sails hang under a node that nods, while shadow, bow wave and wake stay on the
 * root. BowWave makes the foam's mesh; Line and Border compute their pixels by formula. Make, Line
 * and Border return null for names they do not know.
 */
using System.Numerics;
using GaleHarbour.Engine;
using static GaleHarbour.Art.Palette;

namespace GaleHarbour.Art;

/// <summary>Ships as they sail over the sea map: the hulls of the port, seen from afar, with a bow wave. They look along +z.</summary>
static class SeaShips
{
    /// <summary>Small ships are drawn larger than they are, or nobody would see them.</summary>
    const float Least = 0.34f, PerLength = 0.042f;
    static readonly Material White = new(Shader.Alpha) { Queue = 2250, TwoSided = true };

    public static Node? Make(string name)
    {
        if (!name.StartsWith("F_Ship") && !name.StartsWith("U_F_Ship") && name != "F_SecretShip_00"
            && !name.StartsWith("F_TORPEDO")) return null;
        var kind = Names.Number(name);
        // Names with U take their hull 300 numbers higher, torpedoes share hull 1 whatever their
        // number, and number 0 is hull 12 in dark paint. The with makes a changed copy, so the
        // hull from Ships.Of keeps its own paint.
        var hull = name[0] == 'U' ? Ships.Of(kind + 300)
            : name.StartsWith("F_TORPEDO") ? Ships.Of(1) with { Paint = Red, Stripe = Night, Band = Red, Lateen = false }
            : kind == 0 ? Ships.Of(12) with { Paint = Night, Stripe = Silver, Band = Night } : Ships.Of(kind);
        // The sails are fuller than in the port: they are what one sees.
        hull = hull with { Sails = hull.Sails * 0.92f };
        // length is measured on the map, tall in the hull's own units, and size converts from hull
        // to map. A hull 10 long becomes 0.34 + 0.42 = 0.76, one 20 long only 1.18.
        float length = Least + hull.Length * PerLength, size = length / hull.Length, tall = hull.Length * 0.75f;

        var root = new Node(name).Anchors(("EffectDummyRoot", 0, 0.12f, 0), ("DM_FX_Buff", 0, tall * size * 0.5f, 0));
        root.Touch(new(0, 0.15f, 0), new(0.5f, 0.3f, length * 1.2f));
        // The clip below sets this node's angles outright. The half turn that brings the bow to +z
        // is therefore kept on Body beneath it, where the animation does not overwrite it.
        var rocks = root.Child("Rocks");
        var body = rocks.Child("Body");
        (body.LocalScale, body.LocalAngles) = (new(size), new(0, 180, 0));
        Vector3 box = new(hull.Beam * 2.6f, tall * 2, hull.Length * 1.5f);
        body.Child("Hull").Shows(box, 1, c => { c.Shade = 0; c.Body(hull).Rig(hull); });
        body.Child("Sails").Shows(box, 1, c => { c.Shade = 0; c.Cloth(hull); });
        var shade = root.Child("Shadow", 0, 0.015f, 0);
        (shade.LocalScale, shade.LocalAngles) = (new(size), new(0, 180, 0));
        shade.Shaded(hull.Length * 0.5f + tall * 0.6f, c => c.Body(hull).Cloth(hull), 0.3f);

        var wave = root.Child("BowWave", 0, 0.03f, 0).Add<MeshShow>();
        (wave.Mesh, wave.Shared) = (new MeshData(Box.Around(new(0, 0, -length * 0.4f), new(length * 1.4f, 0.1f, length * 2.4f)),
            () => BowWave(length, hull.Beam * size)) { Name = name + " wave" }, White);
        var wake = root.Child("Wake", 0, 0.025f, -length * 0.42f).Add<Trail>();
        wake.Life = 1.5f;
        wake.Width = hull.Beam * size * 0.8f;
        wake.Tint = Color.Hex("E9FFFF70");

        // Ships beside each other do not nod in step.
        float beat = 2.2f + kind % 5 * 0.23f;
        // Both tracks end on the value they start with, or the loop would jump. They find their
        // nodes by name, so Rocks and BowWave must keep theirs. Number 7 gets a beat of 2.2 + 2 *
        // 0.23 = 2.66.
        root.Add<StateAnim>().Graph = new StateGraph().Add("Run", beat, true, new KeyClip("Run", beat, true)
            .Keys("Rocks", KeyClip.Channel.Angles, Ease.InOutSine, (0, new(-2.5f, 0, -2)), (beat / 2, new(2.5f, 0, 2)),
                (beat, new(-2.5f, 0, -2)))
            .Keys("BowWave", KeyClip.Channel.Scale, Ease.InOutSine, (0, Vector3.One), (beat / 2, new(1.14f, 1, 1.06f)),
                (beat, Vector3.One)));
        return root;
    }

    /// <summary>Two streaks of foam that spread from the bow.</summary>
    static MeshData BowWave(float length, float beam)
    {
        const int Steps = 10;
        var foam = new WhiteWater();
        foreach (var side in (float[])[-1, 1])
            for (var i = 0; i <= Steps; i++)
            {
                // t runs from 0 at the bow to 1, a full length behind the middle. The thickness
                // grows from 0.05 to 0.1 of the length near t = 0.31 and is back at 0.05 from
                // 0.625 on.
                float t = (float)i / Steps, out0 = beam * 0.12f + t * (beam * 0.55f + length * 0.22f), z = length * (0.5f - t * 1.5f),
                    thick = length * (0.05f + 0.05f * MathF.Sin(MathF.PI * MathF.Min(1, t * 1.6f)));
                var alpha = MathF.Pow(1 - t, 1.3f);
                // The first row of each side starts a new strip; otherwise the end of one streak
                // would be joined to the start of the other.
                foam.Row(i == 0, (new(side * (out0 - thick * 0.4f), 0, z), new(1, 1, 1, 0)),
                    (new(side * (out0 + thick * 0.3f), 0, z), new(1, 1, 1, 0.95f * alpha)),
                    (new(side * (out0 + thick), 0, z), new(1, 1, 1, 0)));
            }
        return foam.Mesh();
    }

    /// <summary>The pattern of a route line, to be tinted: arrows that point ahead on a band with dark edges.</summary>
    public static Texture? Line(string name)
    {
        const int Wide = 128, High = 64;
        var broad = name == "Line_Rally";
        if (!broad && name != "Line_Fleet") return null;
        return new(Wide, High, () =>
        {
            var pixels = new Rgba[Wide * High];
            for (var y = 0; y < High; y++)
                for (var x = 0; x < Wide; x++)
                {
                    float u = (x + 0.5f) / Wide, across = MathF.Abs((y + 0.5f) / High * 2 - 1);
                    // The picture is twice as long as high.
                    var arrow = (u * 2 + across * 0.62f) % 2;
                    // Towards the edges the same value of arrow lies farther back, which bends the
                    // stripe from 0.5 to 1.14 into a point ahead. The remainder of 2 carries it
                    // across the seam where the picture repeats.
                    float tip = Soft(arrow - 0.5f) * Soft(1.14f - arrow) * Soft(0.9f - across),
                        band = Soft((broad ? 0.94f : 0.72f) - across), rim = band * Soft(across - (broad ? 0.8f : 0.5f));
                    var bright = MathF.Max(tip, 0.8f - 0.5f * rim);
                    pixels[y * Wide + x] = new Color(bright, bright, bright, MathF.Max(tip, band * (0.34f + 0.1f * rim)));
                }
            return pixels;

            static float Soft(float inside) => Math.Clamp(inside * 9 + 0.5f, 0, 1);
        }) { Name = name, Repeat = true };
    }

    /// <summary>The line around waters, to be tinted: a band with a glow towards the inside; broken where they are not won yet.</summary>
    public static Texture? Border(string name)
    {
        const int Wide = 128, High = 64;
        if (name is not ("Line_Region" or "Line_Progress")) return null;
        return new(Wide, High, () =>
        {
            var pixels = new Rgba[Wide * High];
            for (var y = 0; y < High; y++)
                for (var x = 0; x < Wide; x++)
                {
                    float u = (x + 0.5f) / Wide * 4 % 1, out0 = 1 - (y + 0.5f) / High, band = Soft(0.09f - MathF.Abs(out0 - 0.7f));
                    var dash = name == "Line_Region" ? 1 : Soft(0.28f - MathF.Abs(u - 0.5f));
                    float rim = 0.45f * Soft(0.13f - MathF.Abs(out0 - 0.7f)) * dash,
                        glow = out0 < 0.7f ? 0.32f * MathF.Pow(out0 / 0.7f, 1.8f) : 0;
                    var (line, soft) = (band * dash, MathF.Max(rim, glow));
                    // The rim is dark only where it is stronger than the glow, which stays white.
                    // The glow leaves out dash, so it runs on unbroken past the gaps.
                    var bright = MathF.Max(line, rim > glow ? 0.25f : 1);
                    pixels[y * Wide + x] = new Color(bright, bright, bright, MathF.Max(line, soft));
                }
            return pixels;

            static float Soft(float inside) => Math.Clamp(inside * 22 + 0.5f, 0, 1);
        }) { Name = name, Repeat = true };
    }
}
