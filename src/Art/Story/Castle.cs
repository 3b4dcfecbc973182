using System.Numerics;
using GaleHarbour.Engine;
using static GaleHarbour.Art.Dawn;

namespace GaleHarbour.Art;

/// <summary>The castle of Gale Harbour as the film shows it: from the sea, on its rock, and inside the tower of the lamp.</summary>
static class Castle
{
    /// <summary>Where the lit window is.</summary>
    public static readonly Vector3 Light = new(2.6f, 17.1f, 8.3f);

    static readonly Color Wall = Color.Hex("9C9890"), Roof = Color.Hex("3F6E90"), Rock = Color.Hex("78736C");

    /// <param name="lit">Whether the harbour below has woken up.</param>
    public static void Build(Node set, bool lit)
    {
        set.Built("Rock", c =>
        {
            c.Land(-26, 30, -2, 46, 1.7f, Height,
                (h, steep) => steep > 0.3f || h < 0.6f ? Color.Lerp(Color.Hex("5C5A5A"), Rock, Smooth(0, 5, h)) : Color.Hex("6C8250"));
            c.Shade = 0;
            foreach (var (x, z, size) in ((float, float, float)[])[(-6.4f, 12.5f, 0.8f), (-8, 15, 1), (9.4f, 14, 0.9f), (10.6f, 17, 1.1f),
                (-4.6f, 19, 1)]) c.Tree(x, z, size, Height(x, z) - 0.2f);
        }, 60);
        set.Built("Castle", c =>
        {
            c.Shade = 0;
            c.At(0, 8.1f, 12, 0, t =>
            {
                t.Taper(0, -2.4f, 0, 9.4f, 3.4f, 7.4f, 0.93f, 0.93f, Wall * new Color(0.86f, 0.86f, 0.88f)).Box(0, 1, 0, 8, 2.6f, 6, Wall)
                    .Merlons(0, 3.6f, -2.9f, 8, true, Wall).Merlons(-3.9f, 3.6f, 0, 6, false, Wall).Merlons(3.9f, 3.6f, 0, 6, false, Wall);
                t.Tower(-4.1f, -2.9f, 1.15f, 4.9f, Wall, Roof, 2.4f).Tower(4.1f, 2.9f, 1.15f, 5.6f, Wall, Roof, 2.6f)
                    .Tower(-4.1f, 2.9f, 1.1f, 6.2f, Wall, Roof, 2.6f);
                t.Box(-1.2f, 3.6f, 0.6f, 3.6f, 2.6f, 3.4f, Wall * Town.Bright).Hip(-1.2f, 6.2f, 0.6f, 3.6f, 2.3f, 3.4f, Roof, 0.3f);
                // The tower of the lamp.
                t.Tube(2.6f, 0, -2, 1.75f, 1.4f, 7.2f, Wall * Town.Bright, 12).Tube(2.6f, 7.2f, -2, 1.72f, 1.78f, 0.45f, Wall, 12)
                    .Tube(2.6f, 7.6f, -2, 1.5f, 1.5f, 2.3f, Wall * Town.Bright, 12).Tube(2.6f, 9.9f, -2, 2, 0, 3.6f, Roof, 12);
                t.Box(2.6f, 8, -3.42f, 1.2f, 1.72f, 0.2f, Color.Hex("4A3A30"))
                    .Glowing(g => g.Box(2.6f, 8.12f, -3.48f, 0.92f, 1.45f, 0.16f, Color.Hex("FFD27A")))
                    .Box(2.6f, 8.1f, -3.58f, 0.07f, 1.5f, 0.04f, Color.Hex("4A3A30"))
                    .Box(2.6f, 8.8f, -3.58f, 0.95f, 0.07f, 0.04f, Color.Hex("4A3A30"));
                t.Flag(-1.2f, 8.3f, 0.6f, 1.8f, Palette.Red);
            });
        }, 30);
        set.Glow("Window", Light + new Vector3(0, -0.1f, -0.5f), 6.5f, "FFA548B0").Flicker = 0.05f;
        set.Glow("Flame", Light + new Vector3(0, -0.1f, -0.6f), 1.7f, "FFE2A0C0").Flicker = 0.1f;
        if (!lit) return;
        set.Built("Harbour", c =>
        {
            c.Shade = 0;
            c.Box(-12.5f, -1, 8.5f, 11, 2, 4, Color.Hex("A49A8C"));
            foreach (var (i, x) in ((float[])[-16.6f, -13.4f, -10.2f]).Index())
                c.At(x, 0.9f, 9.4f + i % 2 * 0.8f, i * 9 - 8,
                    t => t.House(0, 0, 2.7f, 2.3f, 2.3f, Color.Hex(i == 1 ? "E6D3AC" : "EBDDBF"),
                        Color.Hex(i == 2 ? "3F7FA3" : "B9533A"), 1.4f));
            for (int i = 0; i < 6; i++) c.Box(-9.4f, -0.6f, 5.8f - i * 1.5f, 1.7f, 1.3f, 1.42f, Palette.Plank);
        }, 30);
    }

    /// <summary>Steps around the inside of the tower, up into the light.</summary>
    public static void Stairs(Node set)
    {
        const float Round = 3.4f;   // the wall
        static Vector3 Step(float i) => new(MathF.Sin(-2.1f + i * 0.19f) * 2.55f, i * 0.3f - 0.2f, MathF.Cos(-2.1f + i * 0.19f) * 2.55f);
        set.Built("Tower", c =>
        {
            c.Shade = 0;
            const int Sides = 22, Rows = 24;
            for (int i = 0; i < Sides; i++)
                for (int row = 0; row < Rows; row++)
                {
                    // Each stone stands out of the wall a little more or less than the next.
                    float a = -1.95f + 3.9f * (i + row % 2 * 0.5f) / Sides, b = a + 3.9f / Sides, y = row * 0.62f - 1.4f,
                        r = Round - c.Chance(0, 0.09f);
                    Vector3 P(float turn, float up, float deep) => new(MathF.Sin(turn) * deep, up, MathF.Cos(turn) * deep);
                    float gap = 0.008f;
                    c.Quad(P(a + gap, y + 0.02f, r), P(a + gap, y + 0.6f, r), P(b - gap, y + 0.6f, r), P(b - gap, y + 0.02f, r),
                        Color.Lerp(Color.Hex("8E8578"), Color.Hex("A89C8A"), c.Chance(0, 1)));
                    // Mortar
                    c.Quad(P(a, y, Round + 0.04f), P(a, y + 0.64f, Round + 0.04f), P(b, y + 0.64f, Round + 0.04f), P(b, y, Round + 0.04f),
                        Color.Hex("5A534C"));
                }
            for (int i = 2; i < 21; i++)
            {
                Vector3 at = Step(i);
                c.At(at.X, 0, at.Z, (-2.1f + i * 0.19f) * 180 / MathF.PI,
                    t => t.Box(0, -2, 0, 0.66f, at.Y + 1.86f, 1.6f, Color.Hex("857A6C"))
                        .Box(0, at.Y - 0.14f, -0.03f, 0.7f, 0.14f, 1.7f, Color.Hex(i % 2 == 0 ? "B0A492" : "A39784")));
            }
        }, 14);
        set.Built("Slit", c =>
        {
            c.Shade = 0;
            c.At(-1.75f, 3.6f, 2.72f, -32.8f,
                t => t.Box(0, -0.15f, 0, 0.74f, 0.18f, 0.3f, Color.Hex("B0A492")).Box(0, 1.5f, 0, 0.8f, 0.24f, 0.3f, Color.Hex("B0A492"))
                    .Box(-0.3f, 0, 0, 0.16f, 1.5f, 0.26f, Color.Hex("A39784")).Box(0.3f, 0, 0, 0.16f, 1.5f, 0.26f, Color.Hex("A39784"))
                .Glowing(g => g.Box(0, 0, 0.05f, 0.46f, 1.5f, 0.2f, Color.Hex("2E4A82")))
                .Glowing(g => g.Box(0.08f, 1, -0.06f, 0.035f, 0.035f, 0.02f, Color.Hex("E8F0FF"))
                    .Box(-0.1f, 0.55f, -0.06f, 0.025f, 0.025f, 0.02f, Color.Hex("E8F0FF"))));
        }, 8);
        set.Glow("Lamplight", new(2.2f, 6.3f, 1.6f), 4.6f, "FFB05890");

        var marsh = Figures.Make("T_TobinMarsh")!;
        marsh.SetParent(set);
        marsh.Name = "Marsh";
        marsh.Find("Shadow")!.On = false;
        Dress(marsh);
        marsh.Find("Arm")!.Child("OilCan", 0.05f, -0.5f, -0.12f).Built("Can", c =>
        {
            c.Shade = 0;
            c.Tube(0, -0.1f, 0, 0.12f, 0.09f, 0.2f, Palette.Brass, 9).Tube(0, 0.1f, 0, 0.09f, 0.02f, 0.07f, Palette.Gold, 9)
                .Beam(new(0, 0.02f, -0.09f), new(0, 0.2f, -0.3f), 0.035f, Palette.Gold)
                .Beam(new(0, 0.12f, 0.02f), new(0, 0.2f, 0.02f), 0.02f, Palette.Brass);
        }, 1);
        var walk = marsh.Get<StateAnim>()!.Graph.Find("Move")!;
        marsh.Get<StateAnim>()!.Graph = new StateGraph().Add("Move", 1.7f, true, walk.Clip);
        const int Steps = 9;
        (float, Vector3)[] places = [.. Enumerable.Range(0, Steps)
            .Select(i => (i * 0.85f, Step(8.4f + i * 0.62f) * new Vector3(0.93f, 1, 0.93f) + new Vector3(0, 0.02f, 0)))];
        (float, Vector3)[] turns = [.. Enumerable.Range(0, Steps)
            .Select(i => (i * 0.85f, new Vector3(0, (-2.1f + (8.4f + i * 0.62f) * 0.19f) * 180 / MathF.PI + 90, 0)))];
        set.Add<StateAnim>().Graph = new StateGraph().Add("Climb", 7.5f, false,
            new KeyClip("Climb", 7.5f).Keys("Marsh", KeyClip.Channel.Pos, Ease.InOutSine, places)
                .Keys("Marsh", KeyClip.Channel.Angles, Ease.Linear, turns));
    }

    /// <summary>Puts a figure of the port into the light of the film.</summary>
    static void Dress(Node figure)
    {
        if (figure.Get<MeshShow>() is { } show) show.Shared = Scenery.Solid;
        foreach (var part in figure.Kids) Dress(part);
    }

    static float Height(float x, float z)
    {
        float far = new Vector2((x - 1) * 0.85f, (z - 13) * 1.05f).Length(), rough = Noise(new(x * 0.3f, z * 0.3f), 3);
        float rock = Smooth(13, 7.2f, far + rough * 3.4f) * 8.6f, hills = Smooth(20, 44, z) * 8 * rough;
        return -1.2f + rock + hills + rough * 0.7f;
    }
}
