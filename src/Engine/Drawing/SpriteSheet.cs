namespace GaleHarbour.Engine;

/// <summary>A picture with many small ones in it, and the clips that play them in a row.</summary>
public sealed class SpriteSheet(Texture texture)
{
    public record Clip(string[] Frames, float Fps = 10, bool Loop = true);

    public Texture Texture { get; } = texture;
    /// <summary>Each small picture by name, in texture coordinates.</summary>
    public Dictionary<string, Rect> Frames { get; } = [];
    public Dictionary<string, Clip> Clips { get; } = [];

    internal Material Material { get; } = new(Shader.Alpha, texture);

    /// <summary>A sheet of equal cells, named "0", "1", … row by row from the top left.</summary>
    public static SpriteSheet Grid(Texture texture, int columns, int rows)
    {
        var sheet = new SpriteSheet(texture);
        for (var i = 0; i < columns * rows; i++)
            sheet.Frames[$"{i}"] = new(i % columns / (float)columns, 1 - (i / columns + 1) / (float)rows, 1f / columns, 1f / rows);
        return sheet;
    }
}
