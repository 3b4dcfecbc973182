using System.Numerics;
using GaleHarbour.Engine;
using static GaleHarbour.Art.Dawn;

namespace GaleHarbour.Art;

/// <summary>
/// The cave of memories: wet rock around a cabinet made from a ship's stern, one lamp, and five bottles with a night in each.
/// Its animator flies the camera in, to a bottle and back, and into it.
/// </summary>
static class Cave
{
    const float Pool = -3.7f, Angle = 37;

    static readonly Vector3 Rest = new(0, 0.1f, -11.9f), Lamp = new(-2.12f, 0.05f, -0.5f);
    static readonly Color Oak = Color.Hex("7A5236"), Old = Color.Hex("5E3E2A"), Salt = Color.Hex("EEF0EA");

    static readonly Mood Light = new()
    {
        Key = new(0.5f, 0.8f, -0.5f), KeyColor = Color.Hex("1E3A50"), Shade = Color.Hex("222E42"), SkyTop = Color.Hex("0A1420"),
        SkyLow = Color.Hex("14283A"), Halo = Color.Hex("00000000"), Haze = new(0.05f, 14, 0, 0.8f),
        Lamp = new(Lamp.X, Lamp.Y + 0.1f, Lamp.Z - 1.5f, 12), LampColor = new(1.5f, 0.98f, 0.54f),
    };

    public static Node Make(string name)
    {
        var root = new Node(name);
        var wet = new Material(Shader.Scene);
        wet.Params.Set("_Wet", 0.9f);
        Furnish(root, wet);
        // The pool lies so still that all of it stands in it once more, upside down.
        var mirror = root.Child("Mirror", 0, 2 * Pool, 0);
        mirror.LocalScale = new(1, -1, 1);
        var below = wet.Copy();
        below.Params.Set("_Lamp", Light.Lamp with { Y = 2 * Pool - Light.Lamp.Y });
        Furnish(mirror, below);
        root.Child("Pool", 0, Pool, -4).Shows(new(40, 0.1f, 40), 0,
            c => { c.Shade = 0; c.Quad(new(-20, 0, -20), new(-20, 0, 20), new(20, 0, 20), new(20, 0, -20), Color.Hex("0A283A88")); },
            new Material(Shader.Alpha) { Queue = 3200 });
        foreach (var (x, z, pause) in ((float, float, float)[])[(-1.1f, -2.6f, 3.1f), (1.7f, -3.6f, 4.3f)])
        {
            var drip = root.Child("Drip", x, Pool + 0.02f, z).Add<Fx>();
            (drip.Recipe, drip.Queue) = (FxRecipe.Ring with { Duration = pause, Loop = true, Life = (2.6f, 2.6f), Size = (0.25f, 0.25f),
                Growth = 8, From = Color.Hex("B8DCEC70"), To = Color.Hex("B8DCEC00") }, 3300);
        }

        var eye = root.Child("Camera_IlvesaBottle", Rest.X, Rest.Y, Rest.Z);
        var camera = eye.Add<Camera>();
        camera.Near = 0.04f;
        camera.Far = 1500;
        camera.Clear = Color.Black;
        camera.Depth = 10;
        camera.Mask = 1 << (int)Layer.Default;
        var shooting = eye.Add<Shooting>();
        (shooting.Light, shooting.Angle) = (Light, Angle);

        var graph = root.Add<StateAnim>().Graph;
        Fly("CaveCam_IntoCave", 3.5f, Ease.OutCubic, (new(1.2f, 1.5f, -17), new(-3, -5, 0)), (Rest, default));
        for (int i = 1; i <= 5; i++)
        {
            Bottles.Make(mirror, i).Name = $"Mirrored{i}";
            var bottle = Bottles.Make(root, i);
            Vector3 before = bottle.LocalPos + new Vector3(0, 0.12f, -3.4f), inside = bottle.LocalPos + new Vector3(0.2f, -0.16f, -0.72f);
            Fly($"BottleCam_{i:D2}", 1.6f, Ease.InOutCubic, (Rest, default), (before, new(2, 0, 0)));
            Fly($"BottleCam_{i:D2}_Reverse", 1.2f, Ease.InOutCubic, (before, new(2, 0, 0)), (Rest, default));
            Fly($"IntoBottle_{i:D2}", 2.4f, Ease.InOutQuad, (before, new(2, 0, 0)), (inside, new(-13, -14, 3)), 66);
        }
        Bottles.HangCandles(root);
        return root;

        void Fly(string state, float seconds, Ease ease, (Vector3 At, Vector3 Angles) from, (Vector3 At, Vector3 Angles) to,
            float angle = Angle) => graph.Add(state, seconds, false, new KeyClip(state, seconds)
            // A wider lens makes the ship large
            .Keys("Camera_IlvesaBottle", (eye, value) => eye.Get<Shooting>()!.Angle = value.X, ease, (0, new(Angle)), (seconds, new(angle)))
            .Keys("Camera_IlvesaBottle", KeyClip.Channel.Pos, ease, (0, from.At), (seconds, to.At))
            .Keys("Camera_IlvesaBottle", KeyClip.Channel.Angles, ease, (0, from.Angles), (seconds, to.Angles)));
    }

    static void Furnish(Node cave, Material wet)
    {
        cave.Built("Rock", Rock, 30, wet);
        cave.Built("Crystals", Crystals, 12, wet);
        cave.Built("Cabinet", Cabinet, 10, wet);
        cave.Built("Lantern", Lantern, 4, wet);
        cave.Glow("Flame", Lamp + new Vector3(0, 0, -0.25f), 0.8f, "FFE0A0D0").Flicker = 0.14f;
        cave.Glow("Lamplight", Lamp + new Vector3(0, 0, -0.3f), 3.6f, "FF9C4488");
    }

    /// <summary>A vault that opens towards the viewer; it hangs down in spikes, and stands up from the pool in others.</summary>
    static void Rock(Clay c)
    {
        const int Around = 46, Deep = 20;
        c.Shade = 0;
        Vector3 At(int i, int k)
        {
            float a = MathF.Tau * (i + 1.5f * Noise(new(k * 1.7f, i * 2.3f), 1)) / Around, far = k / (float)Deep,
                rough = Noise(new(MathF.Cos(a) * 3 + 9 + far * 5, MathF.Sin(a) * 3 + far * 4), 3);
            float open = k == 0 ? 0 : 1.5f + 5.6f * MathF.Pow(far, 0.45f) + (rough - 0.5f) * 3.4f;
            return new(MathF.Cos(a) * open * 1.12f, MathF.Sin(a) * open * 1.05f + 0.4f,
                3.1f - far * far * 22 + (rough - 0.5f) * 1.6f * MathF.Min(1, k));
        }
        for (int k = 0; k < Deep; k++)
            for (int i = 0; i < Around; i++)
            {
                Vector3 a = At(i, k), b = At((i + 1) % Around, k), d = At((i + 1) % Around, k + 1), e = At(i, k + 1);
                var stone = Color.Lerp(Color.Hex("68727E"), Color.Hex("A09686"),
                    c.Chance(0, 0.7f) + 0.3f * Noise(new(i * 0.4f, k * 0.5f), 2));
                if (MathF.Max(a.Y, d.Y) < Pool) continue;
                c.Tri(a, b, d, stone).Tri(a, d, e, stone * new Color(0.95f, 0.95f, 0.97f));
            }
        for (int i = 0; i < 26; i++)
        {
            float x = c.Chance(-6.5f, 6.5f), z = c.Chance(-5, 1.8f), high = c.Chance(0.8f, 2.6f), r = c.Chance(0.16f, 0.5f);
            float top = 6.6f - MathF.Abs(x) * 0.35f - 0.1f * z;
            c.In(Matrix4x4.CreateRotationX(MathF.PI) * Matrix4x4.CreateTranslation(x, top, z),
                t => t.Tube(0, 0, 0, r, r * 0.5f, high * 0.5f, Color.Hex("7C7870"), 7)
                    .Tube(0, high * 0.5f, 0, r * 0.5f, 0, high * 0.6f, Color.Hex("9A958A"), 7));
        }
        foreach (var (x, z, r) in ((float, float, float)[])[(-4.4f, -2.4f, 1.1f), (4.5f, -1.8f, 1.3f), (-3.4f, -4.2f, 0.6f),
            (3.5f, -4.4f, 0.7f), (5.4f, -4.4f, 1.2f), (-5.8f, -4.8f, 1.4f)])
            c.Ball(x, Pool - r * 0.8f, z, r, Color.Hex("676B70"), 0.9f, 0.2f, 9);
    }

    /// <summary>Salt grows wherever something has dripped for long enough.</summary>
    static void Crystals(Clay c)
    {
        c.Shade = 0;
        foreach (var (x, y, z, size) in ((float, float, float, float)[])
            [(-3.5f, Pool, -1.5f, 1.1f), (3.6f, Pool, -1.2f, 1.3f), (-4.3f, Pool + 0.5f, -2.4f, 0.8f), (4.4f, Pool + 0.6f, -2, 0.9f),
                (-3.25f, 3.2f, 0.1f, 0.5f), (3.3f, 1.2f, -0.1f, 0.45f), (2.8f, Pool, -2.6f, 0.6f), (-2.5f, Pool, -2.8f, 0.5f),
                (5.2f, -1, -0.4f, 0.9f), (-5, 0.8f, 0, 0.9f)])
            for (int i = 0; i < 8; i++)
            {
                float r = c.Chance(0.07f, 0.17f) * size, h = c.Chance(0.35f, 1.15f) * size;
                var lean = Matrix4x4.CreateRotationX(c.Chance(-0.6f, 0.4f)) * Matrix4x4.CreateRotationZ(c.Chance(-0.65f,
                    0.65f)) * Matrix4x4.CreateTranslation(x + c.Chance(-0.34f, 0.34f) * size, y - 0.1f, z + c.Chance(-0.25f, 0.25f) * size);
                c.In(lean, t => t.Tube(0, 0, 0, r * 0.9f, r, h, Salt, 6).Tube(0, h, 0, r, 0, r * 1.8f, Color.White, 6));
            }
    }

    static void Cabinet(Clay c)
    {
        c.Shade = 0;
        foreach (float side in (float[])[-1, 1])
        {
            for (int i = 0; i < 4; i++)
                c.Taper(side * 3.02f, Pool - 0.2f + i * 1.75f, 0.15f, 0.34f, 1.75f, 1.7f, 0.97f, 1,
                    i % 2 == 0 ? Oak : Oak * new Color(0.93f, 0.92f, 0.9f));
            c.Ball(side * 3.02f, 3.3f, -0.5f, 0.24f, Palette.Brass, 1, 0, 9);
        }
        for (int i = 0; i < 9; i++)
            c.Box(-2.6f + i * 0.65f, Pool, 0.98f, 0.62f, 7 + 0.7f * MathF.Cos((i - 4) * 0.33f), 0.14f,
                Color.Lerp(Old, Oak, c.Chance(0, 0.35f)));
        foreach (float y in Bottles.Shelves)
        {
            c.Box(0, y - 0.16f, 0.1f, 5.9f, 0.16f, 1.72f, Oak).Box(0, y - 0.2f, -0.79f, 6, 0.22f, 0.12f, Color.Hex("946444"))
                .Box(0, y - 0.12f, -0.86f, 5.7f, 0.05f, 0.04f, Palette.Brass);
            for (int i = 0; i < 13; i++)   // salt drips off the edge
            {
                float x = c.Chance(-2.9f, 2.9f), r = c.Chance(0.03f, 0.07f), long_ = c.Chance(0.1f, 0.34f);
                c.In(Matrix4x4.CreateRotationX(MathF.PI) * Matrix4x4.CreateTranslation(x, y - 0.16f, -0.83f),
                    t => t.Tube(0, 0, 0, r, 0, long_, Salt, 5)).Ball(x, y - 0.03f, -0.78f, r * 1.7f, Salt, 0.5f, 0.2f, 6);
            }
        }
        // The arch above once was a stern.
        const int Parts = 12;
        Vector3 Arch(int i, float more) => new(MathF.Sin((i - Parts / 2f) / Parts * 2.1f) * (3.7f + more) * 0.98f,
            3.05f + (MathF.Cos((i - Parts / 2f) / Parts * 2.1f) - 0.5f) * (1.5f + more), -0.5f);
        for (int i = 0; i < Parts; i++)
            c.Beam(Arch(i, 0), Arch(i + 1, 0), 0.36f, Oak)
                .Beam(Arch(i, 0.16f) - new Vector3(0, 0, 0.14f), Arch(i + 1, 0.16f) - new Vector3(0, 0, 0.14f), 0.09f, Palette.Brass);
        // What a keeper needs: a book, a bowl of salt, a pair of spectacles' worth of patience.
        c.At(2.05f, Bottles.Shelves[1], -0.1f, 12,
            t => t.Box(0, 0, 0, 0.9f, 0.16f, 0.7f, Palette.Wine).Box(0, 0.02f, -0.02f, 0.86f, 0.12f, 0.7f, Palette.Paper)
                .Box(0.05f, 0.17f, 0, 0.76f, 0.14f, 0.62f, Palette.Navy).Tube(0, 0.31f, 0, 0.17f, 0.3f, 0.2f, Color.Hex("B8A890"), 10)
                .Ball(0, 0.38f, 0, 0.24f, Salt, 0.6f, 0.1f, 8));
    }

    static void Lantern(Clay c)
    {
        c.Shade = 0;
        c.At(Lamp.X, Bottles.Shelves[1], Lamp.Z + 0.25f, 0, t =>
        {
            t.Tube(0, 0, 0, 0.36f, 0.3f, 0.14f, Palette.Brass, 8)
                .Glowing(g => g.Tube(0, 0.2f, 0, 0.14f, 0.2f, 0.25f, Color.Hex("FFD890"), 8)
                    .Tube(0, 0.45f, 0, 0.2f, 0, 0.35f, Color.Hex("FFF0C0"), 8));
            for (int i = 0; i < 6; i++) t.At(0, 0, 0, i * 60 + 30, bar => bar.Box(0, 0.12f, 0.28f, 0.045f, 0.85f, 0.045f, Palette.Brass));
            t.Tube(0, 0.94f, 0, 0.38f, 0.12f, 0.26f, Palette.Brass, 8).Tube(0, 1.2f, 0, 0.07f, 0.07f, 0.1f, Palette.Brass, 6);
        });
    }
}
