using System.Runtime.CompilerServices;
using HarfBuzzSharp;
using StbTrueTypeSharp;

namespace GaleHarbour.Engine;

/// <summary>
/// One file of a font: which characters it has, how they join, and their pixels. Shared by all worlds; nothing in it changes.
/// </summary>
public sealed unsafe class FontFile
{
    /// <summary>Advances and offsets come in this many parts of the font size.</summary>
    internal const int Scale = 1 << 16;

    readonly StbTrueType.stbtt_fontinfo _outlines;
    readonly Lock _drawing = new();

    internal FontFile(string path)
    {
        using var blob = Blob.FromFile(path);
        var face = new Face(blob, 0);
        face.MakeImmutable();
        Shaper = new HarfBuzzSharp.Font(face);
        Shaper.SetScale(Scale, Scale);
        _outlines = StbTrueType.CreateFont(File.ReadAllBytes(path), 0)
            ?? throw new InvalidDataException($"'{path}' is no font: install the game again.");
    }

    internal HarfBuzzSharp.Font Shaper { get; }

    public bool Has(int codePoint) => Shaper.TryGetNominalGlyph(codePoint, out var glyph) && glyph != 0;

    /// <summary>Draws a glyph as coverage, one byte a pixel. Left and top are counted from the pen on the baseline, y down.</summary>
    internal byte[] Draw(int glyph, float pixels, float shift, out int left, out int top, out int width, out int height)
    {
        int x0, y0, x1, y1;
        lock (_drawing)
        {
            var scale = StbTrueType.stbtt_ScaleForMappingEmToPixels(_outlines, pixels);
            StbTrueType.stbtt_GetGlyphBitmapBoxSubpixel(_outlines, glyph, scale, scale, shift, 0, &x0, &y0, &x1, &y1);
            left = x0;
            top = y0;
            width = x1 - x0;
            height = y1 - y0;
            var coverage = new byte[width * height];
            if (coverage.Length > 0)
                fixed (byte* at = coverage) StbTrueType.stbtt_MakeGlyphBitmapSubpixel(_outlines, at, width, height, width, scale, scale,
                    shift, 0, glyph);
            return coverage;
        }
    }

    /// <summary>The same with thicker strokes, for files that have no bold sister.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]   // a form's first glyphs would come before the compiler's second look
    internal byte[] DrawThick(int glyph, float pixels, float shift, out int left, out int top, out int width, out int height)
    {
        const int Fine = 2;   // drawn larger, widened there, then averaged
        var ink = Draw(glyph, pixels * Fine, shift * Fine, out var fineLeft, out var fineTop, out var fineWidth, out var fineHeight);
        left = 0;
        top = 0;
        width = 0;
        height = 0;
        if (ink.Length == 0) return ink;
        var more = Math.Max(1, (int)MathF.Round(pixels * Fine * 0.042f));
        (left, top) = ((int)MathF.Floor((fineLeft - more / 2f) / Fine), (int)MathF.Floor((fineTop - more / 2f) / Fine));
        var (marginX, marginY) = (fineLeft - more / 2 - left * Fine, fineTop - more / 2 - top * Fine);
        (width, height) = ((marginX + fineWidth + more + Fine - 1) / Fine, (marginY + fineHeight + more + Fine - 1) / Fine);

        // Each dot of ink spreads over the next ones, first across, then down.
        var (across, down) = (width * Fine, height * Fine);
        byte[] wide = new byte[across * down], thick = new byte[across * down], result = new byte[width * height];
        for (var y = 0; y < fineHeight; y++)
            Spread(ink.AsSpan(y * fineWidth, fineWidth), wide.AsSpan((y + marginY) * across + marginX), more, 1);
        for (var y = 0; y < fineHeight; y++)
            Spread(wide.AsSpan((y + marginY) * across, across), thick.AsSpan((y + marginY) * across), more, across);
        for (var i = 0; i < result.Length; i++)
        {
            var at = i / width * Fine * across + i % width * Fine;
            result[i] = (byte)((thick[at] + thick[at + 1] + thick[at + across] + thick[at + across + 1]) / 4);
        }
        return result;

        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        static void Spread(ReadOnlySpan<byte> from, Span<byte> to, int more, int step)
        {
            for (var k = 0; k <= more; k++)
            {
                var row = to[(k * step)..];
                for (var x = 0; x < from.Length; x++)
                    if (from[x] > row[x]) row[x] = from[x];
            }
        }
    }
}
