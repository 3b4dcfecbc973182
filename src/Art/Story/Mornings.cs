using System.Numerics;
using GaleHarbour.Engine;
using static GaleHarbour.Art.Palette;

namespace GaleHarbour.Art;

/// <summary>The two mornings of the film: one brings the Empire, the other brings the player.</summary>
static class Mornings
{
    /// <summary>Three imperial sails stand before a red sun, evenly spaced, as on a list.</summary>
    public static readonly Shot Empire = new("I_Cam_Scene6_C01", "I_Cam_Plate_Scene6", 7, new()
    {
        Key = new(0.02f, 0.12f, 1), KeyColor = Color.Hex("E8683C"), Shade = Color.Hex("4A3A5C"), SkyTop = Color.Hex("3A2C4E"),
        SkyLow = Color.Hex("D4684A"), Halo = Color.Hex("8C4A1C08"), Haze = new(0.006f, 26, 0.03f, 0.8f),
    }, (new(-1.5f, 1.5f, -25), new(0, 6, 10)), (new(1, 1.8f, -22), new(0, 6, 10)), 40, set =>
    {
        set.Sky(new(0.5f, 0.8f, 0.01f, 0.95f), Color.Hex("FFD08C") with { A = 0.075f })
            .Sea(Color.Hex("2A1E38"), 0.16f, new(0.12f, 60, 0.8f));
        var hull = Ships.Of(16) with { Paint = Color.Hex("4A2A30"), Stripe = Color.Hex("D8A23A"), Band = Color.Hex("A83434") };
        foreach (var (i, (x, z, size)) in (((float, float, float)[])[(0, 8, 1.25f), (-8.5f, 17, 1.2f), (9.5f, 19, 1.2f)]).Index())
            set.Ship($"Empire{i}", hull, new(x, 0, z), 172 + i * 5, size, 1.8f, 6.3f + i).Drift(new(0, 0, -3.4f), 8);
    });

    /// <summary>The first of them fills the picture.</summary>
    public static readonly Shot Flagship = Empire with
    {
        Camera = "I_Cam_Scene6_B01", Seconds = 4.5f, Angle = 46,
        From = (new(-3.5f, 0.9f, -6), new(0.4f, 6.2f, 10)), To = (new(-2.8f, 1, -6.6f), new(0.2f, 6.4f, 10)),
    };

    /// <summary>Under that light a ship comes in, and the sun is back.</summary>
    public static readonly Shot Arrival = new("I_Cam_Scene9_A02", "I_Cam_Plate_Scene9", 10, new()
    {
        Key = new(-0.8f, 0.34f, 0.35f), KeyColor = Color.Hex("FFC98C"), Shade = Color.Hex("6A6C92"), SkyTop = Color.Hex("4C7CA6"),
        SkyLow = Color.Hex("FFC08E"), Halo = Color.Hex("7A4A2008"), Haze = new(0.008f, 30, 0.03f, 0.75f),
        Lamp = new(Castle.Light.X, Castle.Light.Y, Castle.Light.Z - 1.6f, 16), LampColor = Color.Hex("FFB058"),
    }, (new(9, 3, -33), new(0.6f, 7.6f, 8)), (new(4.5f, 4, -29), new(-0.4f, 8.4f, 10)), 43, set =>
    {
        set.Sky(new(0.5f, 0.7f, 0.01f, 1.05f), Color.Hex("FFF2CC") with { A = 0.05f }).Sea(Color.Hex("2A7590"), 0.1f, new(0.1f, 90, 0.55f),
            (x, z) => 0.8f * Dawn.Smooth(15, 10.5f, new Vector2(x - 1, (z - 12) * 1.1f).Length()));
        set.Mirrors(default, 0.1f, "000000");
        Castle.Build(set, lit: true);
        set.Ship("NewLord", Ships.Of(12) with { Band = Red }, new(7.5f, 0, -11), -42, 1.1f, 1.8f, 6).Drift(new(-5.5f, 0, 4.5f), 11);
        for (int i = 0; i < 6; i++)
        {
            var gull = Birds.Gull(set, $"Gull{i}");
            (gull.LocalPos, gull.LocalAngles) = (new(-3 + i * 1.9f, 7 + i * 37 % 5, -6 + i * 23 % 7), new(0, 200 + i * 31, 0));
        }
    }, Ease.OutSine);
}
