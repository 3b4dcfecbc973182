namespace GaleHarbour;

// What sails are painted with, each counted from 0; ships and servers know it by these numbers.
public sealed partial class GameMain
{
    /// <summary>A dye, and how it looks in the shade.</summary>
    public readonly record struct ColorData(Color color, Color color1);

    const int Patterns = 1, Dyes = 2, Symbols = 4;

    public Texture?[] sailTexures => field ??= Load(Patterns, "Sails/Pattern_");
    public Texture?[] symbolTexures => field ??= Load(Symbols, "Sails/Symbol_");
    public ColorData[] dyeColors =>
        field ??= [.. Choices(Dyes).Select(kind => TableSailDyeingColorInfo.Instance.Get(kind)?.DyeColorRgb ?? [255, 255, 255])
            .Select(Dye)];

    static List<int> Choices(int what) => TableSailDyeingInfo.Instance.Get(what)?.DyeList ?? [];
    static Texture?[] Load(int what, string path) => [.. Choices(what).Select(number => Assets.Load<Texture>($"{path}{number:00}"))];

    static ColorData Dye(List<int> rgb)
    {
        var color = Color.Bytes((byte)rgb[0], (byte)rgb[1], (byte)rgb[2]);
        return new(color, new(color.R * 0.62f, color.G * 0.64f, color.B * 0.78f, 1));   // shade is blue, as under an open sky
    }
}
