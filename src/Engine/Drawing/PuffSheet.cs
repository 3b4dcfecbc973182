namespace GaleHarbour.Engine;

/// <summary>Paints them: clouds in three clear tones, lit from above, all else white on nothing.</summary>
static class PuffSheet
{
    const int Cell = 128, Columns = 4, Rows = 3;

    sealed class State
    {
        public readonly Material Alpha, Glow;

        public State()
        {
            var sheet = new Texture(Cell * Columns, Cell * Rows, Paint) { Name = "Puffs", Mips = true };
            (Alpha, Glow) = (new(Shader.Alpha, sheet), new(Shader.Additive, sheet));
        }
    }

    static readonly PerWorld<State> _state = new(() => new());

    public static Material Alpha => _state.Value.Alpha;
    public static Material Glow => _state.Value.Glow;

    public static Rect Place(PuffLook look, int number)
    {
        var cell = (int)look + (look == PuffLook.Cloud ? number % 4 : 0);
        return new(cell % Columns / (float)Columns, 1 - (cell / Columns + 1) / (float)Rows, 1f / Columns, 1f / Rows);
    }

    static Rgba[] Paint()
    {
        var pixels = new Rgba[Cell * Columns * Cell * Rows];
        var clouds = Enumerable.Range(0, 4).Select(Balls).ToArray();
        for (var i = 0; i < pixels.Length; i++)
        {
            int column = i % (Cell * Columns), row = i / (Cell * Columns), cell = row / Cell * Columns + column / Cell;
            float x = (column % Cell + 0.5f) / Cell * 2 - 1, y = 1 - (row % Cell + 0.5f) / Cell * 2;
            pixels[i] = cell < 4 ? Cloud(clouds[cell], x, y) : Color.White.WithAlpha(Solid((PuffLook)cell, x, y));
        }
        return pixels;
    }

    static Vector3[] Balls(int seed)
    {
        var random = new Random(seed * 31 + 5);
        return [new(0, -0.05f, 0.52f), .. Enumerable.Range(0, 7).Select(i =>
            MathF.SinCos(MathF.Tau * (i + 0.6f * random.NextSingle()) / 7) is var (sin, cos)
            ? new Vector3(cos * 0.44f, sin * 0.4f - 0.03f, 0.26f + 0.14f * random.NextSingle()) : default)];
    }

    /// <summary>The nearest of some balls, lit from above.</summary>
    static Color Cloud(Vector3[] balls, float x, float y)
    {
        float nearest = -1, light = 0, edge = 0;
        foreach (var b in balls)
        {
            float dx = (x - b.X) / b.Z, dy = (y - b.Y) / b.Z, r = dx * dx + dy * dy;
            edge = Math.Max(edge, Fall(MathF.Sqrt(r), 0.5f, 1));
            if (r >= 1 || MathF.Sqrt(1 - r) * b.Z is var z && z <= nearest) continue;
            nearest = z;
            light = dy * 0.34f + MathF.Sqrt(1 - r) * 0.3f + y * 0.62f;
        }
        var tone = 0.68f + 0.17f * (1 - Fall(light, -0.15f, 0.25f)) + 0.15f * (1 - Fall(light, 0.3f, 0.65f));
        return new(tone, tone * (0.94f + 0.06f * tone), tone * (0.86f + 0.12f * tone) + 0.1f * (1 - tone), edge);
    }

    static float Solid(PuffLook look, float x, float y)
    {
        float r = MathF.Sqrt(x * x + y * y), a = MathF.Atan2(y, x);
        return look switch
        {
            PuffLook.Dot => Fall(r, 0, 0.97f) * Fall(r, 0, 0.97f),
            PuffLook.Flash =>
                Math.Min(1, Fall(r, 0.1f, 0.5f) + Fall(r / (0.55f + 0.4f * MathF.Pow(MathF.Abs(MathF.Cos(a * 3.5f)), 3)), 0.3f, 1)),
            PuffLook.Tongue =>
                Fall(MathF.Abs(x) / Math.Max(0.05f, 0.62f * MathF.Pow(Math.Clamp((1 - y) / 1.5f, 0, 1), 0.8f) * Fall(-y, 0.3f, 0.98f)), 0,
                    1),
            PuffLook.Streak => Fall(MathF.Abs(x), 0.05f, 0.4f) * Fall(MathF.Abs(y), 0.2f, 0.95f),
            PuffLook.Shard => Fall(MathF.Abs(x) * 4.4f + MathF.Abs(y + x * 0.5f), 0.8f, 0.9f),
            PuffLook.Drop => Fall(MathF.Sqrt(x * x * 2.4f + y * y), 0.6f, 0.85f),
            PuffLook.Ring => Fall(MathF.Abs(r - 0.8f + 0.03f * MathF.Sin(a * 9)), 0.03f, 0.1f),
            _ => 0,
        };
    }

    /// <summary>1 up to a, falling smoothly to 0 at b.</summary>
    static float Fall(float at, float a, float b)
    {
        var t = Math.Clamp((b - at) / (b - a), 0, 1);
        return t * t * (3 - 2 * t);
    }
}
