namespace GaleHarbour.Engine;

/// <summary>A short text that lies on a picture, on a plate as wide as it is, so that it can be read whatever is below.</summary>
public sealed class Badge : Label
{
    const float Side = 7, Above = 0.18f, Below = 0.1f;   // what the plate shows around the letters

    [Template] public SpriteAtlas? Atlas;
    [Template] public string Plate = "";

    protected internal override void Paint(Canvas canvas)
    {
        if (Block.Lines is [{ Width: > 0 } line, ..] && Atlas?.Find(Plate) is { } image)
        {
            var (corner, size) = (TopLeft, FinalFontSize);
            var at = new Rect(corner.X + line.X - Side, corner.Y - PrintedSize.Y + Below * size, line.Width + 2 * Side,
                PrintedSize.Y - (Above + Below) * size);
            var patch = AtlasPages.Now.Sprite(image, Patchwork.Fit(image.Border, at) * canvas.Sharpness);
            new Patchwork(canvas, patch.Material, at, patch.Uv, Color.White.WithAlpha(Color.A), 0)
                .Slice(image.Border, new(image.Width, image.Height));
        }
        base.Paint(canvas);
    }
}
