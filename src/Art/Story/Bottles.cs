using System.Numerics;
using GaleHarbour.Engine;
using static GaleHarbour.Art.Palette;

namespace GaleHarbour.Art;

/// <summary>The five bottles. In each lies a ship in her own weather, lit by her own sky.</summary>
static class Bottles
{
    public static readonly float[] Shelves = [1.25f, -0.85f, -2.95f];

    const float Round = 0.86f, Water = -0.36f;

    /// <summary>What is in a bottle.</summary>
    /// <param name="Glow">The light that it throws on its shelf.</param>
    sealed record Night(float X, int Shelf, Hull Ship, string Top, string Low, string Sun, string Shade, string Sea, string Glow,
        string Sails, FxRecipe Weather);

    static readonly FxRecipe Drops = FxRecipe.Rain with { Rate = 90, Radius = 0.66f, Life = (0.2f, 0.24f), Size = (0.045f, 0.07f),
        Stretch = 4, Speed = (-4.6f, -4), From = Color.Hex("E4E0FFC0"), To = Color.Hex("E4E0FFA0"), Follows = true };
    static readonly FxRecipe Fog = FxRecipe.Smoke with { Rate = 5, Radius = 0.7f, Life = (2.5f, 4), Size = (0.3f, 0.5f),
        Speed = (0.01f, 0.05f), Growth = 1.6f, Gravity = 0, From = Color.Hex("FFFFFFD8"), To = Color.Hex("F4FFFC00"), Follows = true };
    static readonly FxRecipe Sparks = FxRecipe.Sparkle with { Loop = true, Rate = 7, Burst = 0, Radius = 0.7f, Size = (0.06f, 0.13f),
        Speed = (0.02f, 0.12f), Spread = 40, Life = (1.2f, 2.2f) };

    static readonly Night[] All =
    [
        new(-1.42f, 0, Ships.Of(15) with { Paint = Color.Hex("23242C"), Stripe = Color.Hex("34384A"), Band = null, Guns = 0 }, "14204A",
            "5878B8", "B8CCF4", "3C4E80", "16305E", "6C96F0", "4A5474",
            Sparks with { From = Color.Hex("C8DCFF"), To = Color.Hex("7C9CE8") }),
        new(1.42f, 0, Ships.Of(10) with { Paint = Color.Hex("8C9A9C"), Stripe = Color.Hex("C4D0CE"), Band = null }, "5C7C80", "BCD8D0",
            "D8ECE4", "6C8A8E", "4E7E80", "A0E0D0", "E4ECE8", Fog),
        new(0, 1, Ships.Of(8) with { Paint = Color.Hex("8C3A2E"), Stripe = Gold, Band = Red }, "4A1A34", "E8703C", "FFA860", "7C4458",
            "5A2440", "FF7440", "FFFFFF", Sparks with { From = Color.Hex("FFD08A"), To = Color.Hex("FF6A38") }),
        new(-1.42f, 2, Ships.Of(16) with { Paint = Color.Hex("A86A3A"), Stripe = Gold, Band = Color.Hex("EADFC4") }, "4C94C8", "FFE4A8",
            "FFE4B0", "6C8CB0", "2888A8", "FFD070", "FFFFFF",
            Fog with { Rate = 3, From = Color.Hex("FFF0D480"), To = Color.Hex("FFF0D400") }),
        new(1.42f, 2, Ships.Of(7) with { Paint = Color.Hex("5C5474"), Stripe = Color.Hex("B8A4D8"), Band = Color.Hex("8C7CB4") }, "241C40",
            "7C68A8", "C0B0E8", "4C4270", "2C3060", "9C7CF0", "E4DCF8", Drops),
    ];

    public static Node Make(Node cave, int chapter)
    {
        var night = All[chapter - 1];
        var bottle = cave.Child($"Bottle_Ship0{chapter}", night.X, Shelves[night.Shelf] + Round + 0.1f, 0);
        Material Lit(float thin = 0)
        {
            var lit = new Material(Shader.Scene) { TwoSided = thin > 0 };
            lit.Params.Set("_KeyDir", Vector4.Normalize(new(-0.5f, 0.7f, -0.6f, 0)));
            lit.Params.Set("_KeyColor", Color.Hex(night.Sun));
            lit.Params.Set("_Shade", Color.Hex(night.Shade));
            lit.Params.Set("_LampColor", Color.Black);
            lit.Params.Set("_Haze", default(Vector4));
            lit.Params.Set("_Thin", thin);
            return lit;
        }

        bottle.Built("Sky", c => Sky(c, Color.Hex(night.Top), Color.Hex(night.Low)), 2, Lit());
        bottle.Built("Waves", c => Waves(c, Color.Hex(night.Sea)), 2, Lit());
        float size = 1.32f / night.Ship.Length;
        var ship = bottle.Ship("Ship", night.Ship, new(-0.08f, Water + 0.03f, -0.05f), 118, size, 4, 3.6f + chapter * 0.3f);
        ship.Find("Hull")!.Get<MeshShow>()!.Shared = Lit();
        (ship.Find("Sails")!.Get<MeshShow>()!.Shared = Lit(0.7f)).Color = Color.Hex(night.Sails);

        var weather = bottle.Child("Weather", 0, night.Weather.Speed.Most < 0 ? 0.6f : -0.26f, 0).Add<Fx>();
        weather.Recipe = night.Weather;
        if (chapter == 3) bottle.Glow("Lantern", new(0.42f, -0.05f, -0.25f), 0.62f, "FFB070FF");
        if (chapter is 1 or 4)
            bottle.Built("Light",
                c => { c.Shade = 0; c.Glowing(t => t.Ball(0.52f, 0.24f, 0.42f, 0.11f, Color.Hex(chapter == 1 ? "F4F0DC" : "FFF4C8"), 1, 0,
                    12)); }, 2).Glow("Shine", new(0.52f, 0.35f, 0.3f), 0.42f, chapter == 1 ? "A8C0FF90" : "FFE0A0C0");

        var glass = new Material(Shader.Glass) { Color = Color.Lerp(Color.Hex(night.Glow), Color.White, 0.45f), Queue = 3100 };
        var show = bottle.Child("Glass").Add<MeshShow>();
        (show.Mesh, show.Shared) = (new MeshData(Box.Around(default, new(3.4f, 2, 2)), Glass) { Name = "Bottle" }, glass);
        bottle.Built("Cork", Cork, 2.4f);
        bottle.Glow("Glow", new(0, 0, 0.75f), 2.1f, night.Glow + "A8").Flicker = 0.03f;
        var shelf = bottle.Glow("OnTheShelf", new(0, -Round - 0.1f, -0.85f), 1.5f, night.Glow + "C0");
        (shelf.Squash, shelf.Flicker) = (0.16f, 0.03f);
        return bottle;
    }

    /// <summary>When all is told, the bottles that are empty hang from the vault, with a candle in each.</summary>
    public static void HangCandles(Node cave)
    {
        const float Size = 0.48f;
        var candles = cave.Child("Candles");
        candles.On = false;
        foreach (var (i, x, y, z) in ((int, float, float, float)[])[(0, -2.5f, 4.75f, -1.3f), (1, -1.35f, 5.45f, -0.9f),
            (2, -0.1f, 4.85f, -1.6f),
            (3, 1.25f, 5.5f, -1), (4, 2.5f, 4.7f, -1.4f)])
        {
            var bottle = candles.Child($"Candle{i + 1}", x, y, z);
            bottle.LocalScale = new(Size);
            var glass = new Material(Shader.Glass) { Color = Color.Lerp(Color.Hex(All[i].Glow), Color.White, 0.5f), Queue = 3100 };
            var upright = bottle.Child("Upright");
            upright.LocalAngles = new(0, 0, 90);
            var show = upright.Child("Glass").Add<MeshShow>();
            (show.Mesh, show.Shared) = (new MeshData(Box.Around(default, new(3.4f, 2, 2)), Glass) { Name = "Bottle" }, glass);
            bottle.Built("Cord", c => { c.Shade = 0; c.Tube(0, 1.3f, 0, 0.03f, 0.03f, 12, Color.Hex("6C5844"), 5)
                .Tube(0, 1.24f, 0, 0.29f, 0.29f, 0.12f, Bark, 8); }, 14);
            bottle.Built("Candle", c =>
            {
                c.Shade = 0;
                c.Tube(0, -1, 0, 0.3f, 0.24f, 0.16f, Color.Hex("D8C8A4"), 9).Tube(0, -0.9f, 0, 0.17f, 0.15f, 0.62f, Color.Hex("F4E8CC"), 9);
                c.Glowing(t => t.Tube(0, -0.24f, 0, 0.05f, 0.085f, 0.1f, Color.Hex("FFD890"), 7)
                    .Tube(0, -0.14f, 0, 0.085f, 0, 0.24f, Color.Hex("FFF4D0"), 7));
            }, 2);
            bottle.Glow("Flame", new(0, -0.1f, -0.3f), 2, "FFE0A0F0").Flicker = 0.12f;
            bottle.Glow("Candlelight", new(0, 0, -0.4f), 5, "FFB0609C").Flicker = 0.06f;
        }
    }

    /// <summary>How wide the bottle is, from its foot at -1.1 to its mouth.</summary>
    static readonly (float X, float R)[] Shape = [(-1.12f, 0), (-1.12f, 0.6f), (-1.08f, 0.76f), (-0.96f, 0.84f), (-0.8f, Round),
        (0.5f, Round), (0.72f, 0.82f), (0.9f, 0.68f), (1.02f, 0.46f), (1.1f, 0.3f), (1.2f, 0.25f), (1.5f, 0.24f), (1.52f, 0.3f),
        (1.6f, 0.3f)];

    /// <summary>Round, unlike everything else: flat faces would mirror the lamp in patches.</summary>
    static MeshData Glass()
    {
        const int Sides = 36;
        var mesh = new MeshData { Points = new Vector3[Shape.Length * (Sides + 1)], Tris = new int[(Shape.Length - 1) * Sides * 6] };
        for (int i = 0; i < mesh.Points.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * (i % (Sides + 1)) / Sides);
            var (x, r) = Shape[i / (Sides + 1)];
            mesh.Points[i] = new(x * 0.92f, cos * r, sin * r);
            if (i % (Sides + 1) == Sides || i / (Sides + 1) == Shape.Length - 1) continue;
            int[] corners = [i, i + 1, i + Sides + 2, i, i + Sides + 2, i + Sides + 1];
            corners.CopyTo(mesh.Tris, (i / (Sides + 1) * Sides + i % (Sides + 1)) * 6);
        }
        mesh.SmoothNormals();
        mesh.Changed();
        return mesh;
    }

    /// <summary>The bottle's inner radius at a place along it.</summary>
    static float Inside(float x)
    {
        int i = 1;
        while (i < Shape.Length - 1 && Shape[i].X * 0.92f < x) i++;
        var (a, b) = (Shape[i - 1], Shape[i]);
        return a.R + (b.R - a.R) * Math.Clamp((x / 0.92f - a.X) / MathF.Max(0.001f, b.X - a.X), 0, 1) - 0.03f;
    }

    static void Cork(Clay c)
    {
        c.Shade = 0;
        c.In(Matrix4x4.CreateRotationZ(-MathF.PI / 2) * Matrix4x4.CreateTranslation(1.36f, 0, 0),
            t => t.Tube(0, 0, 0, 0.19f, 0.21f, 0.3f, Color.Hex("B88A5A"), 10).Tube(0, 0.08f, 0, 0.27f, 0.25f, 0.1f, Wine, 10));
        foreach (float x in (float[])[-0.72f, 0.48f]) c.Taper(x, -Round - 0.1f, 0, 0.16f, 0.34f, 1.2f, 1, 0.8f, Bark);
    }

    /// <summary>A sky all around the ship. Its faces look inwards, so that from outside one sees only the far half.</summary>
    static void Sky(Clay c, Color top, Color low)
    {
        const int Rows = 20, Columns = 16;
        c.Shade = 0;
        Vector3 P(int row, int column)
        {
            // The first and the last strip close the ends.
            bool end = column is 0 or Columns;
            float x = -1.02f + 1.96f * Math.Clamp(column, 1, Columns - 1) / Columns, r = Inside(x),
                low = MathF.Asin(Math.Clamp((Water - 0.06f) / r, -1, 1)), turn = low + (MathF.PI - 2 * low) * row / Rows;
            return new(end ? x * 1.04f : x, MathF.Sin(turn) * r, end ? 0 : MathF.Cos(turn) * r);
        }
        c.Glowing(t =>
        {
            for (int row = 0; row < Rows; row++)
                for (int column = 0; column < Columns; column++)
                    t.Quad(P(row, column), P(row + 1, column), P(row + 1, column + 1), P(row, column + 1),
                        Color.Lerp(low, top, Dawn.Smooth(Water, Round, (P(row, column).Y + P(row + 1, column + 1).Y) / 2)));
        });
    }

    static void Waves(Clay c, Color sea)
    {
        const int Across = 16, Deep = 10;
        c.Shade = 0;
        Vector3 P(int x, int z)
        {
            float at = -1.01f + 1.92f * x / Across, r = Inside(at), reach = MathF.Sqrt(MathF.Max(0, r * r - Water * Water));
            return new(at, Water + (0.05f * MathF.Sin(x * 1.3f + z * 0.8f) + 0.03f * MathF.Sin(z * 2.1f - x * 0.6f)) * MathF.Min(1,
                reach * 2), -reach + 2 * reach * z / Deep);
        }
        // Below the surface one looks into the water, as far as the glass goes.
        Vector3 Below(int x, int row)
        {
            float at = -1.01f + 1.92f * x / Across, r = Inside(at), down = MathF.Max(-r, Water + (-r - Water) * row / 4f);
            return new(at, down, -MathF.Sqrt(MathF.Max(0, r * r - down * down)));
        }
        for (int x = 0; x < Across; x++)
            for (int z = 0; z < Deep; z++)
            {
                var color = Color.Lerp(sea, Foam, MathF.Max(0, P(x, z).Y - Water - 0.035f) * 6);
                c.Tri(P(x, z), P(x, z + 1), P(x + 1, z + 1), color)
                    .Tri(P(x, z), P(x + 1, z + 1), P(x + 1, z), color * new Color(0.92f, 0.94f, 0.96f));
            }
        for (int x = 0; x < Across; x++)
            for (int row = 0; row < 4; row++)
            {
                float dark = 0.86f - row * 0.15f;
                Vector3 a = row == 0 ? P(x, 0) : Below(x, row), b = row == 0 ? P(x + 1, 0) : Below(x + 1, row);
                c.Quad(Below(x, row + 1), a, b, Below(x + 1, row + 1), sea * new Color(dark, dark, dark * 1.08f));
            }
    }
}
