namespace GaleHarbour.Engine;

/// <summary>A named picture of an atlas: a texture, or a part of one in pixels from its lower left corner.</summary>
public sealed record SpriteImage(string Name, Texture Picture, Rect? Part = null)
{
    /// <summary>Left, bottom, right and top edge, in pixels, that keep their size when the picture is stretched.</summary>
    public Vector4 Border { get; init; }
    public int Width => (int)(Part?.Width ?? Picture.Width);
    public int Height => (int)(Part?.Height ?? Picture.Height);
}
