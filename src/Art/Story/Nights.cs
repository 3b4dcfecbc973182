using System.Numerics;
using GaleHarbour.Engine;
using static GaleHarbour.Art.Dawn;
using static GaleHarbour.Art.Palette;

namespace GaleHarbour.Art;

/// <summary>The shots of the dark: what people saw, and the one window that stayed lit.</summary>
static class Nights
{
    static readonly Color Moonlight = Color.Hex("A9C2E6"), Moon = Color.Hex("FFF1CC");

    static readonly Mood Moonlit = new()
    {
        Key = new(0, 0.3f, 1), KeyColor = Moonlight, Shade = Color.Hex("27365C"), SkyTop = Color.Hex("0C1530"),
        SkyLow = Color.Hex("34507C"), Halo = Color.Hex("3A4A6C18"), Haze = new(0.008f, 24, 0.05f, 0.85f),
    };

    /// <summary>Close above black water: rings of light around one feather.</summary>
    public static readonly Shot Feather = new("I_Cam_Scene2_B01", "I_Cam_Plate_Scene2", 7,
        Moonlit with { Key = new(0.03f, 0.55f, 1), SkyLow = Color.Hex("2A4470"), Haze = new(0.05f, 8, 0.05f, 0.9f) },
        (new(0.35f, 1.75f, -2.3f), new(0, 0, 0.12f)), (new(0.1f, 1.35f, -1.75f), new(0, 0, 0.08f)), 42, set =>
    {
        set.Sky(new(0.3f, 0.9f, 0.01f, 0.7f), Moon with { A = 0.06f }, 1)
            .Sea(Color.Hex("050B18"), 0.01f, new(0.085f, 44, 0.5f), step: 0.5f, grain: 2.6f);
        var float_ = set.Child("Feather", 0, 0.045f, 0);
        float_.Built("Vane", Plume, 3, Scenery.Cloth);
        float_.Add<StateAnim>().Graph = new StateGraph().Add("Turn", 12, true, new KeyClip("Turn", 12, true)
            .Keys("", KeyClip.Channel.Angles, Ease.InOutSine, (0, new(0, 52, 0)), (6, new(1.5f, 66, 2)), (12, new(0, 52, 0))));
        var rings = set.Child("Rings", 0, 0.05f, 0).Add<Fx>();
        rings.Recipe = FxRecipe.Ring with { Duration = 2.2f, Loop = true, Life = (5.5f, 5.5f), Size = (0.9f, 0.9f), Growth = 5,
            From = Color.Hex("9FBCEA66"), To = Color.Hex("6E8CC000") };
    });

    /// <summary>The black ship crosses the moon, and not a lamp is lit on her.</summary>
    public static readonly Shot Gull = new("I_Cam_Scene04_A01", "I_Cam_Plate_Scene4", 8,
        Moonlit with { Key = new(0, 0.19f, 1), Haze = new(0.006f, 30, 0.04f, 0.8f) },
        (new(0, 2.2f, -26), new(-0.8f, 6.2f, 10)), (new(0, 2.6f, -23), new(0.8f, 6.2f, 10)), 36, set =>
    {
        set.Sky(new(0.42f, 0.9f, 0.008f, 0.75f), Moon with { A = 0.185f }, 0.9f, 0.14f)
            .Sea(Color.Hex("081428"), 0.12f, new(0.11f, 70, 0.35f));
        var gull = Ships.Of(15) with { Paint = Color.Hex("15161C"), Stripe = Color.Hex("1C1E26"), Band = Color.Hex("22242E"), Guns = 0,
            Stern = 0.9f };
        set.Ship("DarkGull", gull, new(-4.2f, 0, 8), 64, 1.3f, 1.6f, 7, dye: Color.Hex("1C2030")).Drift(new(8, 0, 2), 8);
        set.Fog("Fog", new(0, 1.4f, 26), 90, 9, Color.Hex("8CA4CC70"), new(5, 1, 0.02f, 0));
    });

    /// <summary>So near that one ought to hear her.</summary>
    public static readonly Shot GullPasses = Gull with
    {
        Camera = "I_Cam_Scene04_A02", Seconds = 4.5f, Angle = 44,
        From = (new(-7, 1.1f, -4), new(-1, 4.6f, 9)), To = (new(-5.6f, 1.2f, -4), new(1.6f, 4.8f, 9)),
    };

    /// <summary>She is smaller each time one looks.</summary>
    public static readonly Shot GullLeaves = Gull with
    {
        Camera = "I_Cam_Scene04_A03", Seconds = 5, From = (new(3, 7, -40), new(1, 8, 10)), To = (new(3, 9, -46), new(1, 9, 10)), Angle = 40,
    };

    /// <summary>Fog comes in over the reef. On the rock stands a strongbox, and something in it shines.</summary>
    public static readonly Shot Reef = new("I_Cam_Scene04_B01", "I_Cam_Plate_Scene4", 7, new()
    {
        Key = new(-0.6f, 0.55f, 0.8f), KeyColor = Color.Hex("8FC0B4"), Shade = Color.Hex("2C4A54"), SkyTop = Color.Hex("14303A"),
        SkyLow = Color.Hex("4E7C7C"), Halo = Color.Hex("30484000"), Haze = new(0.03f, 9, 0.03f, 0.94f),
        Lamp = new(0.1f, 2.6f, -1.5f, 5.5f), LampColor = Color.Hex("FFC04C"),
    }, (new(-2.2f, 2.3f, -8), new(0.1f, 2.2f, 1)), (new(-0.5f, 2.1f, -6.2f), new(0.1f, 2.1f, 1)), 40, set =>
    {
        set.Sky(new(0.6f, 0.8f, 0.01f, 0.8f)).Sea(Color.Hex("12383E"), 0.08f, new(0.1f, 80, 0.3f),
            (x, z) => 0.75f * Smooth(4.6f, 2.4f, new Vector2(x, z * 1.2f - 0.5f).Length()), 0.6f);
        set.Mirrors(new(0, 1, -1), 3.4f, "B88838");
        set.Built("Rocks", c =>
        {
            c.Shade = 1.4f;
            Color wet = Color.Hex("4E5C60"), dry = Color.Hex("6A7678");
            c.Ball(0, -1.9f, 0.4f, 2.7f, wet, 0.62f, 0.14f, 11).Ball(-2.5f, -1.2f, 1.4f, 1.6f, wet, 0.8f, 0.2f)
                .Ball(2.7f, -0.9f, 1.7f, 1.4f, dry, 1, 0.2f).Ball(1.9f, -0.8f, -1.4f, 0.9f, wet, 0.7f, 0.2f)
                .Ball(-1.7f, -0.7f, -1.6f, 0.7f, wet, 0.8f, 0.2f);
            foreach (var (x, z, h, r) in ((float, float, float, float)[])[(-5.2f, 5, 4.6f, 1.5f), (4.8f, 6, 6, 1.7f),
                (8.5f, 11, 7.5f, 2.6f), (-10, 13, 8, 3), (0.5f, 15, 4, 2.4f), (-3.6f, 9.5f, 3, 1.2f)])
                c.At(x, -0.8f, z, x * 40, t => t.Taper(0, 0, 0, r * 1.5f, h * 0.62f, r * 1.3f, 0.62f, 0.66f, dry)
                    .Taper(0.15f, h * 0.6f, 0.1f, r * 0.9f, h * 0.42f, r * 0.8f, 0.3f, 0.34f, dry * new Color(1.08f, 1.08f, 1.06f)));
        }, 24);
        var box = set.Child("Strongbox", 0, 1.33f, -0.15f);
        box.LocalAngles = new(4, 16, -5);
        box.Built("Box", Chest, 3);
        set.Glow("Gleam", new(0.05f, 2.35f, -0.35f), 1.9f, "FFC45890");
        for (int i = 0; i < 5; i++)
        {
            float z = 12 - i * 3.4f;
            set.Fog($"Fog{i}", new(i % 2 * 5 - 3, 1.5f - i * 0.2f, z), 34 - i * 3.2f, 7 - i * 0.9f,
                Color.Hex("F0FFFB" + (i < 3 ? "FF" : "B8")), new(2.6f, 1, 0.035f + i * 0.008f, 0))
                .Drift(new(i % 2 == 0 ? 2 : -1.6f, 0, -0.8f), 9);
        }
    });

    /// <summary>What shines in it.</summary>
    public static readonly Shot Strongbox = Reef with
    {
        Camera = "I_Cam_Scene04_B02", Seconds = 4, Angle = 38,
        From = (new(1.5f, 3.1f, -3.6f), new(0.1f, 1.9f, 0)), To = (new(0.9f, 2.9f, -2.9f), new(0.1f, 2, 0)),
    };

    /// <summary>A castle as black as its rock, but for one window; the sea keeps the light warm.</summary>
    public static readonly Shot Window = new("I_Cam_Scene7_A02", "I_Cam_Plate_Scene7", 8, Moonlit with
    {
        Key = new(-0.75f, 0.34f, 0.9f), KeyColor = Color.Hex("6A86B8"), SkyLow = Color.Hex("44608E"),
        Lamp = new(Castle.Light.X, Castle.Light.Y, Castle.Light.Z - 1.6f, 30), LampColor = Color.Hex("FFA548"),
        Haze = new(0.007f, 30, 0.03f, 0.8f),
    }, (new(-1, 2.2f, -28), new(1, 9.5f, 10)), (new(0.5f, 3.2f, -19), new(1.4f, 11.5f, 10)), 42, set =>
    {
        set.Sky(new(0.44f, 0.8f, 0.008f, 0.7f), stars: 1).Sea(Color.Hex("081630"), 0.06f, new(0.1f, 90, 0.35f),
            (x, z) => 0.8f * Smooth(15, 10.5f, new Vector2(x - 1, (z - 12) * 1.1f).Length()));
        set.Mirrors(Castle.Light with { Y = 3.2f, Z = 4 }, 15, "FFA548");
        Castle.Build(set, lit: false);
    }, Ease.InOutSine);

    /// <summary>Inside its tower: an old man, an oil can, and the light that he goes to.</summary>
    public static readonly Shot Stairs = new("I_Cam_Scene8_A03", "I_Cam_Plate_Scene8", 7, Moonlit with
    {
        Shade = Color.Hex("2A2C4A"), KeyColor = Color.Hex("24304E"), Key = new(-0.4f, 0.5f, -0.8f), Lamp = new(1.9f, 5.4f, 0.2f, 9),
        LampColor = new(2.1f, 1.36f, 0.72f), Haze = new(0, 100, 0, 0),
    }, (new(-0.7f, 2.6f, -3.2f), new(-0.35f, 3, 2)), (new(0.2f, 3.5f, -3), new(0.35f, 3.9f, 2)), 44, Castle.Stairs,
    State: "I_Cam_Plate_Scene8");

    static void Plume(Clay c)
    {
        const int Steps = 48;
        c.Shade = 0;
        // The quill is bare at first, bends to one side and lifts its tip off the water.
        Vector3 Spine(float t) => new(0.3f * t * t - 0.1f, 0.03f + 0.16f * t * t * t, -0.8f + t * 1.7f);
        for (int i = 0; i < Steps; i++)
        {
            float t = (float)i / Steps, u = (i + 1f) / Steps;
            c.Beam(Spine(t), Spine(u), 0.032f * (1.15f - t), Color.Hex("5C667C"));
            if (t < 0.2f) continue;
            foreach (float side in (float[])[-1, 1])
            {
                // Each barb leans towards the tip; here and there they have parted.
                float Wide(float at) =>
                    0.3f * MathF.Pow(MathF.Sin(MathF.PI * Math.Clamp((at - 0.17f) / 0.85f, 0, 1)), 0.62f) * (side < 0 ? 1 : 0.66f);
                Vector3 Tip(float at) => Spine(MathF.Min(1, at + 0.09f)) + new Vector3(side * Wide(at), 0.07f * Wide(at), 0);
                bool parted = side < 0 ? i is 21 or 33 : i is 27;
                c.Quad(Spine(t), Tip(t), parted ? Vector3.Lerp(Spine(u), Tip(t), 0.6f) : Tip(u), Spine(u),
                    i % 4 == 0 ? Color.Hex("262C3C") : Color.Hex("1A1E2A"));
            }
        }
    }

    static void Chest(Clay c)
    {
        Color iron = Color.Hex("4A4E54"), oak = Color.Hex("6E4A30");
        c.Shade = 0;
        c.Box(0, 0, 0, 1.5f, 0.72f, 0.95f, oak);
        foreach (float x in (float[])[-0.6f, 0, 0.6f]) c.Box(x, -0.02f, 0, 0.14f, 0.77f, 1.01f, iron);
        c.Box(0, 0.62f, 0, 1.56f, 0.1f, 1.01f, iron).Box(0, 0.36f, -0.52f, 0.28f, 0.34f, 0.08f, Brass)
            .Glowing(t => t.Box(0, 0.7f, 0, 1.34f, 0.05f, 0.8f, Color.Hex("FFC95A")));
        for (int i = 0; i < 9; i++) c.Ball(c.Chance(-0.5f, 0.5f), 0.66f, c.Chance(-0.28f, 0.28f), 0.13f, Gold, 0.6f, 0.1f, 7);
        // The lid stands open a hand's breadth.
        c.In(Matrix4x4.CreateRotationX(0.62f) * Matrix4x4.CreateTranslation(0, 0.74f, 0.47f), t =>
        {
            t.Taper(0, 0, -0.47f, 1.5f, 0.34f, 0.95f, 1, 0.62f, oak);
            foreach (float x in (float[])[-0.6f, 0, 0.6f]) t.Taper(x, -0.01f, -0.47f, 0.14f, 0.38f, 1, 1, 0.62f, iron);
        });
    }
}
