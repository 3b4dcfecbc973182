namespace GaleHarbour.Engine;

/// <summary>Paints the particles' pictures, white on nothing, into one sheet, so that effects are drawn together.</summary>
static class FxLooks
{
    const int Cell = 64, Columns = 4, Rows = 3;

    sealed class State
    {
        public readonly Material Alpha, Glow;

        public State()
        {
            var sheet = new Texture(Cell * Columns, Cell * Rows, Paint) { Name = "Particles" };
            (Alpha, Glow) = (new(Shader.Alpha, sheet), new(Shader.Additive, sheet));
        }
    }

    static readonly PerWorld<State> _state = new(() => new());

    public static Material Material(bool glows) => glows ? _state.Value.Glow : _state.Value.Alpha;

    public static Rect Place(FxLook look) =>
        new((int)look % Columns / (float)Columns, 1 - ((int)look / Columns + 1) / (float)Rows, 1f / Columns, 1f / Rows);

    static Rgba[] Paint()
    {
        var pixels = new Rgba[Cell * Columns * Cell * Rows];
        for (var i = 0; i < pixels.Length; i++)
        {
            int column = i % (Cell * Columns), row = i / (Cell * Columns);
            var look = (FxLook)(row / Cell * Columns + column / Cell);
            var x = (column % Cell + 0.5f) / Cell * 2 - 1;
            var y = 1 - (row % Cell + 0.5f) / Cell * 2;
            pixels[i] = Color.White.WithAlpha(Alpha(look, x, y));
        }
        return pixels;
    }

    /// <summary>How solid a picture is at a point between -1 and 1; nothing reaches its border.</summary>
    static float Alpha(FxLook look, float x, float y)
    {
        var r = MathF.Sqrt(x * x + y * y);
        return look switch
        {
            FxLook.Dot => Fall(r, 0, 0.95f) * Fall(r, 0, 0.95f),
            FxLook.Puff =>
                1 - (1 - Blob(x, y, 0, 0.05f, 0.62f)) * (1 - Blob(x, y, -0.38f, -0.16f, 0.45f)) * (1 - Blob(x, y, 0.4f, -0.1f, 0.42f)) * (1
                    - Blob(x, y, 0.12f, 0.4f, 0.42f)),
            FxLook.Ring => Fall(MathF.Abs(r - 0.78f), 0.02f, 0.16f),
            FxLook.Star => Math.Min(1, Fall(r, 0, 0.3f) + Fall(MathF.Abs(x * y) * 26 + r * r, 0, 0.8f)),
            FxLook.Streak => Fall(MathF.Abs(x), 0.02f, 0.16f) * Fall(MathF.Abs(y), 0.2f, 0.95f),
            FxLook.Flake => Fall(MathF.Max(MathF.Abs(x), MathF.Abs(y) * 1.6f), 0.75f, 0.85f),
            FxLook.Drop => Fall(MathF.Sqrt(x * x * 3 + y * y), 0.45f, 0.85f),
            FxLook.Zed => Math.Max(Fall(MathF.Max(MathF.Abs(x) - 0.5f, MathF.Abs(MathF.Abs(y) - 0.5f)), 0.08f, 0.2f),
                Fall(MathF.Max(MathF.Abs(y) - 0.5f, MathF.Abs(x - y) * 0.7f), 0.08f, 0.2f)),
            _ => Fall(MathF.Abs(x), 0, 0.85f) * Fall(-y, 0.2f, 0.95f) * Fall(y, 0.7f, 0.98f),
        };
    }

    static float Blob(float x, float y, float atX, float atY, float radius) =>
        Fall(MathF.Sqrt((x - atX) * (x - atX) + (y - atY) * (y - atY)), radius * 0.25f, radius);

    /// <summary>1 up to a, falling smoothly to 0 at b.</summary>
    static float Fall(float at, float a, float b)
    {
        var t = Math.Clamp((b - at) / (b - a), 0, 1);
        return t * t * (3 - 2 * t);
    }
}
