using System.Numerics;
using GaleHarbour.Engine;
using static GaleHarbour.Art.Dawn;
using static GaleHarbour.Art.Palette;

namespace GaleHarbour.Art;

/// <summary>The shots of the first winter: the storm, the barred doors, the lamps that go out.</summary>
static class Coasts
{
    static readonly FxRecipe Rain = FxRecipe.Rain with { Rate = 260, Radius = 9, Life = (0.7f, 0.9f), Size = (0.05f, 0.08f), Stretch = 16,
        Speed = (-19, -16), From = Color.Hex("C4DCE64A"), To = Color.Hex("C4DCE630") };

    static readonly (float X, float Z)[] Lamps = [(-9.5f, 9), (-3, 14), (4, 20), (10.5f, 27), (17, 36), (22, 47), (25, 60), (26, 76)];

    static readonly FxRecipe Spray = new()
    {
        Loop = true, Burst = 16, Rate = 5, Look = FxLook.Puff, Life = (0.9f, 1.7f), Size = (0.5f, 1.1f), Speed = (2.5f, 5.5f), Spread = 24,
        Radius = 1.1f, Gravity = 5, Growth = 2.2f, Spin = 50,
        From = Color.Hex("E4F2F2B8"), To = Color.Hex("B8D0D400"),
    };

    static readonly Mood Gale = new()
    {
        Key = new(-0.5f, 0.42f, 0.75f), KeyColor = Color.Hex("86A2AA"), Shade = Color.Hex("2C4054"), SkyTop = Color.Hex("182430"),
        SkyLow = Color.Hex("5C7A82"), Halo = Color.Hex("30383000"),
        Haze = new(0.013f, 34, 0.012f, 0.95f), Lightning = [1.3f, 1.5f, 5.2f],
        Lamp = new(-4, 7, 18, 17), LampColor = Color.Hex("F09A50"),
    };

    /// <summary>From above: breakers on the cliffs, a few lit windows, and ships where no ship should be.</summary>
    public static readonly Shot Storm = new("I_Cam_Scene1", "I_Cam_Plate_Scene1", 9, Gale, (new(8, 21, -27), new(0, 0, 11)),
        (new(4, 17, -21), new(-1.5f, 1.5f, 16)), 38, set =>
    {
        set.Sky(new(0.72f, 0.7f, 0.05f, 0.8f)).Sea(Color.Hex("1C4250"), 0.7f, new(0.3f, 60, 0.22f), (x, z) => Surf(Shore(x, z)), 0.8f);
        set.Built("Land", c => c.Land(-60, 60, -30, 120, 2.2f, Shore,
            (h, steep) => Scenery.Coast(h, steep + 0.12f) * new Color(0.8f, 0.72f, 0.82f)), 130);
        set.Built("Village", c =>
        {
            c.Shade = 0;
            foreach (var (x, z, turn) in ((float, float, float)[])[(-3, 22, 10), (-7, 24, -14), (1.5f, 25, 22), (-10.5f, 28, 0),
                (-2, 30, 16), (5, 31, -8)])
                c.At(x, MathF.Max(1, Shore(x, z)) - 0.3f, z, turn,
                    t => t.House(0, 0, 2.6f, 2, 2.2f, Color.Hex("BDB2A0"), Color.Hex("7E4E42"), 1.2f), 0.9f);
            c.Ball(-6.2f, -2.4f, 11, 3.1f, Color.Hex("5C6064"), 0.75f, 0.16f, 11).At(-6.2f, 1.9f, 11, 20, Buildings.All[15].Model, 1.05f);
        });
        foreach (var (i, (x, z)) in (((float, float)[])[(-3, 20.7f), (-7, 22.7f), (1.5f, 23.6f), (-2, 28.8f)]).Index())
            set.Glow($"Window{i}", new(x, Shore(x, z) + 1.5f, z), 1.7f, "FF9A4278");
        set.Mirrors(new(-6.2f, 4, 8), 9, "E8873A").Glow("Lighthouse", new(-6.2f, 8.3f, 10.4f), 5, "FFC070B8");
        set.Beam("Beam", new(-6.2f, 8.3f, 11), 30, "FFD49A90", 8);
        set.Ship("Wreck", Ships.Of(7), new(7.4f, -0.3f, 6), 200, 1.1f, 11, 5, furled: true).LocalAngles = new(8, 215, 34);
        foreach (var (i, (x, z)) in (((float, float)[])[(-7.6f, 7.6f), (-3.4f, 8.4f), (-10, 9.5f), (6, 13.5f), (10.5f, 9)]).Index())
        {
            var spray = set.Child($"Spray{i}", x, 0.3f, z).Add<Fx>();
            spray.Recipe = Spray with { Duration = 2.1f + i * 0.37f };
        }
        set.Ship("Running", Ships.Of(12), new(0.2f, 0, 1.2f), -52, 1.15f, 9, 4.4f);
        set.Ship("Far", Ships.Of(6), new(15, 0, 14), -60, 0.8f, 13, 4);
        Pour(set, new(6, 22, -14), 9);
    }, Ease.InOutSine);

    /// <summary>On the shingle: boats out of reach of the sea, boards across every door.</summary>
    public static readonly Shot Barred = new("I_Cam_Scene2_A01", "I_Cam_Plate_Scene2", 6, Gale with { Lightning = [3.4f],
        Lamp = new(2, 2.5f, 4.4f, 10), LampColor = Color.Hex("FFA050"), Haze = new(0.03f, 12, 0.03f, 0.9f) },
        (new(-2.6f, 1.7f, -5.6f), new(-0.6f, 2.2f, 6)), (new(-0.8f, 1.7f, -5.2f), new(0.4f, 2.2f, 6)), 42, set =>
    {
        set.Sky(new(0.75f, 0.8f, 0.04f, 0.8f), foot: -400);   // no sea here
        set.Built("Ground", c => c.Land(-30, 30, -14, 40, 1.3f, (x, z) => 0.35f * Noise(new(x * 0.5f, z * 0.5f), 3) + Smooth(9, 26, z) * 9,
            (h, s) => Color.Lerp(Color.Hex("6E6A66"), Color.Hex("6B7A4E"), Smooth(0.8f, 2.5f, h))), 60, Scenery.Wet);
        set.Built("Houses", c =>
        {
            foreach (var (x, wall, roof, turn) in ((float, string, string, float)[])[(-7.5f, "C9B794", "7A4A3E", 8),
                (-1.6f, "D8CBB0", "54707E", -4), (4.4f, "C2A27C", "8A4C3C", 5), (10.2f, "CFC2A8", "5E6E5A", -8)])
                c.At(x, 0.1f, 8, turn, t =>
                {
                    t.House(0, 0, 4.2f, 3, 3.4f, Color.Hex(wall), Color.Hex(roof), 1.9f);
                    foreach (float tilt in (float[])[-0.34f, 0.3f, 0.04f])
                        t.Beam(new(-0.75f, 0.95f - tilt, -1.9f), new(0.75f, 0.95f + tilt, -1.9f), 0.2f, Plank);
                });
            c.Barrel(0.9f, 5.7f, 0.1f, 1.1f).Barrel(0.3f, 6, 0.1f, 1.1f).Crate(7.2f, 5.4f, 0.1f, 0.9f)
                .Beam(new(2, 0, 5.5f), new(2, 3, 5.5f), 0.12f, Bark).Beam(new(2, 2.9f, 5.5f), new(2, 2.9f, 4.9f), 0.08f, Bark)
                .Box(2, 2.4f, 5, 0.2f, 0.3f, 0.2f, Gold);
        }, 20, Scenery.Asleep);
        set.Glow("Lantern", new(2, 2.55f, 5), 1.5f, "FFA858C0");
        foreach (var (i, (x, z, turn, kind)) in (((float, float, float, int)[])[(-3.9f, 2.8f, 152, 1), (1.1f, 0.9f, 118, 2),
            (6.6f, 3.4f, 165, 3)]).Index())
        {
            var boat = set.Ship($"Boat{i}", Ships.Of(kind), new(x, 0.75f, z), turn, 0.82f, 0.01f, 6, furled: true);
            boat.LocalAngles = new(-3, turn, i == 1 ? 17 : -15);
        }
        Pour(set, new(-1, 9, -3), 7);
    });

    /// <summary>From the sea: a string of lamps along the shore, and one after the other it is gone.</summary>
    public static readonly Shot LampsOut = new("I_Cam_Scene2_A02", "I_Cam_Plate_Scene2", 7, new()
    {
        Key = new(0.55f, 0.1f, 1), KeyColor = Color.Hex("6E7AA8"), Shade = Color.Hex("2A3656"), SkyTop = Color.Hex("131E3C"),
        SkyLow = Color.Hex("8E7C9C"), Halo = Color.Hex("6A3C3404"), Haze = new(0.011f, 20, 0.03f, 0.9f),
        Lamp = new(-5, 2, 12, 24), LampColor = Color.Hex("FFA050"), LampUntil = 5.8f,
    }, (new(2, 2.6f, -18), new(1, 4, 20)), (new(2, 3.6f, -25), new(2, 4.6f, 20)), 40, set =>
    {
        set.Sky(new(0.46f, 0.8f, 0.012f, 0.9f), stars: 0.5f)
            .Sea(Color.Hex("10243E"), 0.05f, new(0.09f, 120, 0.5f), (x, z) => Surf(Bay(x, z)) * 0.7f);
        set.Built("Land", c => c.Land(-70, 110, 0, 150, 2.4f, Bay, Scenery.Coast), 190);
        for (int i = 0; i < Lamps.Length; i++)
        {
            var (x, z) = Lamps[i];
            float ground = MathF.Max(0.6f, Bay(x, z)), out_ = 0.8f + (Lamps.Length - i) * 0.62f;
            var place = set.Child($"Harbour{i}", x, ground - 0.3f, z);
            place.Built("Houses", c =>
            {
                c.Shade = 0;
                c.House(0, 0, 2.4f, 1.9f, 2, Color.Hex("B9AE9C"), Color.Hex("6E4A44"), 1.2f)
                    .House(3, 1.4f, 2.1f, 1.6f, 2, Color.Hex("A99C88"), Color.Hex("4E5C6A"), 1.1f, turn: 14)
                    .Tower(-2.4f, 0.8f, 0.6f, 3.3f, Color.Hex("A8A298"), Color.Hex("6E4A44"), 1.1f);
            }, 8, Scenery.Asleep);
            var lamp = place.Glow("Lamp", new(-2.4f, 4, -0.4f), 3.4f + i * 0.08f, "FFAE5CF0");
            var streak = place.Glow("Mirror", new(-2.4f, -1.4f - ground, -7), 1.5f, "FF9A4C70");
            streak.Squash = 2.2f;
            place.Add<StateAnim>().Graph = new StateGraph().Add("Out", 8, false, new KeyClip("Out", 8)
                .Keys("Lamp", KeyClip.Channel.Alpha, Ease.InQuad, (0, Vector3.One), (out_, Vector3.One), (out_ + 0.12f, new(1.5f)),
                    (out_ + 0.5f, default))
                .Keys("Mirror", KeyClip.Channel.Alpha, Ease.InQuad, (0, Vector3.One), (out_, Vector3.One), (out_ + 0.5f, default)));
        }
    });

    static float Shore(float x, float z)
    {
        float line = 17 + 7 * MathF.Sin(x * 0.13f + 0.9f) - 9 * Smooth(7, 24, x) - 8 * Smooth(-9, -17, x), inland = z - line;
        float skerries = MathF.Max(0, Noise(new(x * 0.24f + 9, z * 0.24f), 2) - 0.64f) * 26 * Smooth(-15, -5,
            inland) * Smooth(5, 0, inland);
        return -1.4f + Smooth(-2, 2.5f, inland) * 2.6f
            + MathF.Max(0, inland) * 0.22f * (0.5f + Noise(new(x * 0.09f, z * 0.09f), 3)) + skerries;
    }

    static float Bay(float x, float z)
    {
        float line = 14 + x * 0.95f + 4 * MathF.Sin(x * 0.3f) - 6, inland = (z - line) * 0.7f;
        return -1.5f + Smooth(-2, 2, inland) * 2.4f + MathF.Max(0, inland - 2) * 0.6f * (0.35f + Noise(new(x * 0.07f + 3, z * 0.07f), 3));
    }

    /// <summary>White water where the ground comes near the surface.</summary>
    static float Surf(float height) => height <= -1.39f ? 0 : Smooth(-1.4f, -0.2f, height) * 0.95f;

    internal static void Pour(Node set, Vector3 at, float reach)
    {
        var rain = set.Child("Rain", at.X, at.Y, at.Z);
        rain.LocalAngles = new(0, 0, -13);
        var drops = rain.Add<Fx>();
        (drops.Recipe, drops.Limit) = (Rain with { Radius = reach }, 400);
    }
}
