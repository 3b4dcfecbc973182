using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Art;

/// <summary>
/// How each of the five ships that stories tell of comes home. Every scene is one shot, and ends as her bow passes the camera.
/// </summary>
static class Homecomings
{
    const string Camera = "Cam_ShipLaunching", Plate = "Direct_Scene";
    const float Seconds = 8;
    const int DarkGull = 301, GreyWraith = 302, RedLantern = 303, Tenacity = 304, HollowBell = 305;

    static readonly Color Moon = Color.Hex("FFF1CC");

    /// <summary>The camera waits beside her course.</summary>
    /// <param name="side">1 when she comes from the left, -1 from the right.</param>
    static Shot Of(Mood light, int side, Action<Node> set) => new(Camera, Plate, Seconds, light,
        (new(-7 * side, 1.6f, -15), new(-7 * side, 5.6f, 10)), (new(-8.5f * side, 2.6f, -13), new(1.2f * side, 4.6f, 0)), 42, set,
        Ease.InOutSine);

    /// <summary>Brings her out of the distance, and past the camera.</summary>
    static void Sails(this Node set, int kind, int side, float roll = 2, float beat = 6)
    {
        const float Size = 1.15f, Turn = 151;
        var hull = Ships.Of(kind);
        var ship = set.Ship("Ship", hull, new(-9 * side, 0, 21), side > 0 ? Turn : -Turn, Size, roll, beat);
        if (hull.Lantern is { } light)
            ship.Find("Body")!.Glow("Lantern", new(0, Ships.Rail(hull, 0.95f) + 0.95f, hull.Length / 2 + 0.12f), 2.2f, "FFFFFF").Tint =
                light;
        ship.Drift(new(15 * side, 0, -27.5f), Seconds + 2);
    }

    public static readonly Dictionary<string, Shot[]> Scenes = new()
    {
        // No lamp and no sound: only gulls, and a dark shape that grows before the moon.
        ["FX_UniqueShip_DarkGull"] = [Of(new()
        {
            Key = new(0.34f, 0.24f, 1), KeyColor = Color.Hex("B8CCEA"), Shade = Color.Hex("2C3B62"), SkyTop = Color.Hex("0C1530"),
            SkyLow = Color.Hex("3A5684"), Halo = Color.Hex("3A4A6C18"), Haze = new(0.006f, 30, 0.04f, 0.8f),
        }, 1, set =>
        {
            set.Sky(new(0.4f, 0.9f, 0.01f, 0.75f), Moon with { A = 0.15f }, 0.9f, 0.14f)
                .Sea(Color.Hex("081428"), 0.1f, new(0.11f, 70, 0.8f));
            set.Sails(DarkGull, 1, 1.2f, 7);
            for (int i = 0; i < 5; i++)
            {
                var gull = Birds.Gull(set, $"Gull{i}");
                (gull.LocalPos, gull.LocalAngles) = (new(4 - i * 1.7f, 6.5f + i * 29 % 5 * 0.7f, 12 - i * 2.2f), new(0, 190 + i * 9, 0));
                gull.Drift(new(-3, 0.5f, -16), Seconds + 2);
            }
        })],

        // The fog comes first. It takes her a while to follow.
        ["FX_UniqueShip_GreyWraith"] = [Of(new()
        {
            Key = new(-0.5f, 0.5f, 0.8f), KeyColor = Color.Hex("A4CCC2"), Shade = Color.Hex("41616A"), SkyTop = Color.Hex("24444C"),
            SkyLow = Color.Hex("7FA6A2"), Halo = Color.Hex("30484000"), Haze = new(0.05f, 15, 0.03f, 0.93f),
        }, -1, set =>
        {
            set.Sky(new(0.6f, 0.8f, 0.01f, 0.8f)).Sea(Color.Hex("1C444A"), 0.06f, new(0.09f, 80, 0.08f));
            set.Sails(GreyWraith, -1, 1.2f, 8);
            // No sheet of it may cut through her
            foreach (var (i, (z, high, thick)) in (((float, float, string)[])[(38, 12, "E0"), (30, 9, "C8"), (-5, 2.6f, "70"),
                (-8.5f, 1.8f, "58")])
                .Index())
                set.Fog($"Fog{i}", new(i % 2 * 8 - 4, high * (z < 0 ? 0.5f : 0.2f), z), 30 + MathF.Max(0, z * 1.6f), high,
                    Color.Hex("DCF0EC" + thick), new(2.6f, 1, 0.03f + i * 0.006f, 0)).Drift(new(i % 2 == 0 ? 4 : -4, 0, 0), Seconds + 2);
        })],

        // Between black rocks, behind the light that has misled nobody since.
        ["FX_UniqueShip_RedLantern"] = [Of(new()
        {
            Key = new(0.5f, 0.22f, 1), KeyColor = Color.Hex("C86A58"), Shade = Color.Hex("3C2C4C"), SkyTop = Color.Hex("1C1836"),
            SkyLow = Color.Hex("8A4658"), Halo = Color.Hex("6C302018"), Haze = new(0.01f, 26, 0.03f, 0.85f),
            Lamp = new(-3, 4.5f, 3, 13), LampColor = Color.Hex("FF5A34"),
        }, 1, set =>
        {
            set.Sky(new(0.5f, 0.8f, 0.01f, 0.85f), stars: 0.6f).Sea(Color.Hex("141430"), 0.1f, new(0.11f, 70, 0.6f));
            set.Mirrors(new(0, 2.5f, 0), 7, "E04A2C");
            set.Built("Rocks", c =>
            {
                c.Shade = 1.2f;
                foreach (var (x, z, high, wide) in ((float, float, float, float)[])[(-15, 8, 7, 3), (-18, 16, 10, 4),
                    (13, 10, 6.5f, 2.6f), (20, 20, 11, 4.2f), (2, 34, 5, 2.4f), (-6, 30, 4, 2)])
                    c.At(x, -0.8f, z, x * 40, t => t.Taper(0, 0, 0, wide * 1.5f, high * 0.62f, wide * 1.3f, 0.62f, 0.66f,
                        Color.Hex("4A4450"))
                        .Taper(0.15f, high * 0.6f, 0.1f, wide * 0.9f, high * 0.42f, wide * 0.8f, 0.3f, 0.34f, Color.Hex("585060")));
            }, 24);
            set.Sails(RedLantern, 1);
        })],

        // After fifty years she has the sun behind her, and her flag is still up.
        ["FX_UniqueShip_Tenacity"] = [Of(new()
        {
            Key = new(0.25f, 0.2f, 1), KeyColor = Color.Hex("FFC078"), Shade = Color.Hex("6C6684"), SkyTop = Color.Hex("4A78A4"),
            SkyLow = Color.Hex("FFBE88"), Halo = Color.Hex("8A542408"), Haze = new(0.007f, 30, 0.03f, 0.75f),
        }, -1, set =>
        {
            set.Sky(new(0.5f, 0.7f, 0.01f, 1.05f))
                .Sea(Color.Hex("2A6A86"), 0.14f, new(0.11f, 80, 0.7f));
            set.Sails(Tenacity, -1);
            for (int i = 0; i < 2; i++)
                set.Fog($"Smoke{i}", new(i * 16 - 9, 2.5f, 24 + i * 6), 30, 9, Color.Hex("FFE2C880"), new(3, 1, 0.02f, 0))
                    .Drift(new(i * 6 - 3, 0, 0), Seconds + 2);
        })],

        // One hears her before one sees her, and then the sky clears a little.
        ["FX_UniqueShip_Hollowbell"] = [Of(new()
        {
            Key = new(-0.4f, 0.4f, 0.9f), KeyColor = Color.Hex("9CB8B4"), Shade = Color.Hex("34505A"), SkyTop = Color.Hex("1C2C36"),
            SkyLow = Color.Hex("6E9090"), Halo = Color.Hex("30383000"), Haze = new(0.012f, 28, 0.015f, 0.92f),
            Lightning = [1.2f, 1.4f, 4.8f],
            Lamp = new(0, 5, 1, 5), LampColor = Color.Hex("FFB860"),
        }, 1, set =>
        {
            set.Sky(new(0.72f, 0.7f, 0.05f, 0.8f)).Sea(Color.Hex("1C4250"), 0.42f, new(0.24f, 60, 0.08f));
            set.Mirrors(default, 1, "000000");   // the swell would draw the lamp out to what looks like a sandbank
            set.Sails(HollowBell, 1, 5, 4.6f);
            Coasts.Pour(set, new(1, 14, -4), 9);
        })],
    };
}
