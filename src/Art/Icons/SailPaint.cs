using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Art;

/// <summary>
/// What sails are painted with: patterns, which repeat from side to side, and emblems. Both are masks that take any colour.
/// </summary>
static class SailPaint
{
    const int Size = 200, Fine = 3;   // each pixel is the mean of Fine x Fine
    const float EmblemPart = 0.84f;   // of the sail's height

    /// <summary>Where the second colour shows; x runs along the yard and y up, from 0 to 1.</summary>
    static readonly Func<float, float, bool>[] Patterns =
    [
        (_, _) => false,
        (_, y) => Odd(y * 5),
        (_, y) => Odd(y * 11),
        (x, _) => Odd(x * 4 + 0.5f),
        (x, _) => Odd(x * 10 + 0.5f),
        (x, y) => Odd(x * 2 + y * 2),
        (x, y) => Odd(x * 4 - y * 4),
        (x, y) => Odd(y * 4 + MathF.Abs(Part(x) - 0.5f) * 4),
        (x, y) => Odd(x * 4) != Odd(y * 4),
        (x, y) => MathF.Abs(Part(x * 3) - 0.5f) + MathF.Abs(Part(y * 3) - 0.5f) < 0.34f,
        (_, y) => y < 0.5f,
        (_, y) => y is < 0.2f or > 0.8f,
        (x, y) => Odd(y * 6 + 0.35f * MathF.Sin(x * 2 * MathF.Tau)),
        (x, y) => Vector2.Distance(new(Part(x * 4 + (Odd(y * 4) ? 0.5f : 0)), Part(y * 4)), new(0.5f)) < 0.26f,
        (x, y) => MathF.Abs(Part(x) - 0.5f) < 0.1f || MathF.Abs(y - 0.5f) < 0.1f,
        (x, y) => Part(x * 3 + y * 3) < 0.24f || Part(x * 3 - y * 3) < 0.24f,
    ];

    /// <summary>Glyphs whose light parts make an emblem; the first sail bears none.</summary>
    static readonly string[] Emblems = ["", "anchor", "skull", "crown", "star", "swords", "heart", "wheel", "fish", "light", "castle",
        "fire", "key", "wheat", "monster", "cannon", "bell"];

    public static Texture Pattern(string name, int number) => new(Size, Size, () =>
    {
        var pixels = new Rgba[Size * Size];
        for (int i = 0; i < pixels.Length; i++)
        {
            byte dyed = (byte)(Covered(number, i % Size, i / Size) * 255);
            pixels[i] = new(dyed, dyed, dyed, 255);
        }
        return pixels;
    }) { Name = name, Repeat = true, Mips = true };

    public static Texture Emblem(string name, int number) => new(Size, Size, () => DrawEmblem(number)) { Name = name, Mips = true };

    /// <summary>A sail for the painter's list, with the pattern or with the emblem.</summary>
    public static Texture Sample(string name, int number, bool emblem) => new(Size, Size, () =>
    {
        Color cloth = Palette.Sail, dye = emblem ? Palette.Navy : Palette.Sea;
        var sign = emblem ? DrawEmblem(number) : [];
        var pixels = new Rgba[Size * Size];
        for (int i = 0; i < pixels.Length; i++)
        {
            float x = (i % Size + 0.5f) / Size, y = (i / Size + 0.5f) / Size;
            // The yard is straight, the sides and the foot are drawn in.
            float side = 0.04f + 0.06f * MathF.Sin(y * MathF.PI), foot = 0.95f - 0.09f * MathF.Sin(x * MathF.PI);
            float inside = Math.Clamp(MathF.Min(MathF.Min(x - side, 1 - side - x), MathF.Min(y - 0.04f, foot - y)) * Size, 0, 1);
            float dyed = emblem ? sign[i].A / 255f : Covered(number, i % Size, i / Size),
                light = 0.86f + 0.14f * MathF.Sin((x * 0.7f + 0.3f) * MathF.PI);
            pixels[i] = new Color((cloth.R + (dye.R - cloth.R) * dyed) * light, (cloth.G + (dye.G - cloth.G) * dyed) * light,
                (cloth.B + (dye.B - cloth.B) * dyed) * light, inside);
        }
        return pixels;
    }) { Name = name };

    static float Covered(int number, int column, int row)
    {
        var pattern = Patterns[number % Patterns.Length];
        int dyed = 0;
        for (int k = 0; k < Fine * Fine; k++)
            if (pattern((column + (k % Fine + 0.5f) / Fine) / Size, 1 - (row + (k / Fine + 0.5f) / Fine) / Size)) dyed++;
        return dyed / (float)(Fine * Fine);
    }

    static Rgba[] DrawEmblem(int number)
    {
        const int Wide = (int)(Size * EmblemPart), Edge = (Size - Wide) / 2;
        var pixels = new Rgba[Size * Size];
        if (number == 0) return pixels;
        var ink = new Ink { Outline = 0, Relief = 0 };
        Glyphs.All[Emblems[number % Emblems.Length]](ink);
        var bytes = ink.Render(Wide);
        for (int i = 0; i < Wide * Wide; i++)
        {
            float light = (bytes[i * 4] * 0.3f + bytes[i * 4 + 1] * 0.59f + bytes[i * 4 + 2] * 0.11f) / 255;
            pixels[(Edge + i / Wide) * Size + Edge + i % Wide] = new(255, 255, 255,
                (byte)(bytes[i * 4 + 3] * Math.Clamp((light - 0.24f) / 0.14f, 0, 1)));
        }
        return pixels;
    }

    static bool Odd(float at) => ((int)MathF.Floor(at) & 1) != 0;
    static float Part(float at) => at - MathF.Floor(at);
}
