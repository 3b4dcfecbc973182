namespace GaleHarbour.Engine;

/// <summary>A picture that hangs from its upper edge and moves in the wind, with a sign of the same atlas on it.</summary>
public sealed class Cloth : Sprite
{
    const int Columns = 6, Rows = 10;
    /// <summary>What stays where it is: the pole that the cloth hangs from.</summary>
    const float Held = 0.14f;

    [Template] string _sign = "";
    SpriteImage? _image;
    (SpriteAtlas?, string) _found;

    public string Sign { get => _sign; set => Set(ref _sign, value ?? ""); }
    /// <summary>How large the sign is, and how far above the middle.</summary>
    [Template] public float SignShare = 0.46f, SignRise = 0.09f;

    SpriteImage? SignImage
    {
        get
        {
            if (_found != (Atlas, _sign)) (_found, _image) = ((Atlas, _sign), _sign == "" ? null : Atlas?.Find(_sign));
            return _image;
        }
    }

    protected override void Frame() => Repaint();

    protected internal override void Paint(Canvas canvas)
    {
        if (Image is { } cloth) Wave(canvas, cloth, new(0, 0, 1, 1));
        if (SignImage is { } sign)
            Wave(canvas, sign, new(0.5f - SignShare / 2, 0.5f + SignRise - SignShare / 2, SignShare, SignShare));
    }

    /// <param name="part">The share of the cloth that the picture covers.</param>
    void Wave(Canvas canvas, SpriteImage image, Rect part)
    {
        var (at, now) = (Rect, Clock.Swing);
        var patch = AtlasPages.Now.Sprite(image, at.Width * part.Width / image.Width * canvas.Sharpness);
        for (var row = 0; row < Rows; row++)
            for (var column = 0; column < Columns; column++)
                canvas.Quad(patch.Material, Corner(column, row), Corner(column, row + 1), Corner(column + 1, row + 1),
                    Corner(column + 1, row));

        QuadVertex Corner(int column, int row)
        {
            var (x, y) = (column / (float)Columns, row / (float)Rows);
            var (across, down) = (part.X + part.Width * x, 1 - part.Y - part.Height * y);
            var free = MathF.Max(0, (down - Held) / (1 - Held));
            var fold = MathF.Sin(now * 2.3f - across * 5 - down * 2.6f);
            var drift = free * (0.035f * MathF.Sin(now * 1.1f - down * 2) + 0.02f * fold);
            var lift = free * 0.03f * MathF.Cos(now * 1.7f - across * 4);
            var light = 1 - MathF.Min(1, free * 2.5f) * 0.15f * (1 + fold);
            return new(new(at.X + at.Width * (across + drift), at.Top - at.Height * (down - lift), 0),
                new(patch.Uv.X + patch.Uv.Width * x, patch.Uv.Y + patch.Uv.Height * y),
                canvas.Faded(new(Color.R * light, Color.G * light, Color.B * light, Color.A)));
        }
    }
}
