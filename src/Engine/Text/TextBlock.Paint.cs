/*
 * Draws the laid-out lines as textured quads, so Lay or one of its variants must have run since
 * the text or a layout setting last changed. Paint walks the lines and the glyph array together,
 * sends each glyph to Ink or Sign, then adds a line's underlines and, after a cut, the dots. Glyph
 * places are in parts of the font size and turn into canvas units here.
 */
namespace GaleHarbour.Engine;

// Glyphs become pictures only here, when something is drawn.
public sealed partial class TextBlock
{
    /// <summary>Paints the lines below a point, with one colour at the foot of each line and one at its head.</summary>
    internal void Paint(Canvas canvas, Vector2 topLeft, Color low, Color high)
    {
        var pages = AtlasPages.Now;
        topLeft = canvas.OnPixel(topLeft);
        // One glyph pixel measures unit on the canvas: size 22 at sharpness 1.5 gives 33 pixels
        // and a unit of 2/3. Dividing by the clamped count keeps the text at its size even at the
        // limits.
        var pixels = Math.Clamp((int)MathF.Round(FontSize * canvas.Sharpness), 5, 400);
        var unit = FontSize / pixels;
        // Runs on across lines, which works because glyphs and lines both ascend by character
        // index.
        var next = 0;
        foreach (var line in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_lines))
        {
            var baseline = topLeft.Y + MathF.Round(line.Baseline / unit) * unit;
            // Glyph X counts from the start of the whole text, so the pen at the line's start is
            // taken off.
            var (start, gap) = (line.X - _at[line.Start] * FontSize, 0f);
            for (; next < _glyphCount && _glyphs[next].Char < line.End; next++)
            {
                ref var glyph = ref _glyphs[next];
                if (glyph.Char < line.Start) continue;
                if (line.BlankGap > 0 && _chars[glyph.Char] == ' ') gap += line.BlankGap;
                var style = _styles[glyph.Style];
                var x = start + gap + glyph.X * FontSize;
                if (glyph.File < 0) Sign(canvas, pages, glyph.Id, new(topLeft.X + x, baseline), low.A * style.Alpha);
                else Ink(canvas, pages, glyph.File, glyph.Id, Font.IsThickened(glyph.File, style.Bold), x, glyph.Y * FontSize, topLeft.X,
                    baseline, pixels, unit, Tint(low, style), Tint(high, style));
            }
            Underlines(canvas, pages, line, topLeft.X, baseline, low);
            // A last line cut down to nothing ends where the line before it may end too; comparing
            // starts keeps the dots off that earlier line.
            if (_ellipsis == line.End && line.Start == _lines[^1].Start)
                Dots(canvas, pages, line, topLeft.X, baseline, pixels, unit, low, high);
        }
    }

    /// <summary>
    /// A colour tag's alpha already sits in style.Alpha, so only the label's alpha is multiplied
    /// in: 0.5 and 0.5 give 0.25.
    /// </summary>
    static Color Tint(Color own, in TextStyle style) => (style.Color ?? own).WithAlpha(own.A * style.Alpha);

    static void Ink(Canvas canvas, AtlasPages pages, int file, int id, bool thick, float x, float y, float left, float baseline, int pixels,
        float unit, Color low, Color high)
    {
        if (low.A <= 0 && high.A <= 0) return;
        // Snaps to quarter pixels: 10.3 becomes 10.25, whole 10 and step 1. Floor keeps the step
        // at 0 to 3 left of zero too: -0.25 gives -1 and 3.
        var pen = MathF.Round(x / unit * 4) / 4;
        var whole = MathF.Floor(pen);
        var patch = pages.Glyph(file, id, pixels, (int)((pen - whole) * 4), thick);
        if (patch.Width == 0) return;
        canvas.Quad(patch.Material, new(left + (whole + patch.Left) * unit, baseline + (MathF.Round(y / unit) + patch.Bottom) * unit,
            patch.Width * unit, patch.Height * unit), patch.Uv, low, high);
    }

    void Sign(Canvas canvas, AtlasPages pages, int codePoint, Vector2 at, float alpha)
    {
        if (Emoji.Find(codePoint) is not { } sprite) return;
        var size = EmojiWidth * FontSize * 0.94f;
        var patch = pages.Sprite(sprite, size / sprite.Width * canvas.Sharpness);
        canvas.Quad(patch.Material, new(at.X + FontSize * 0.03f, at.Y - FontSize * 0.23f, size, size), patch.Uv,
            Color.White.WithAlpha(alpha));
    }

    void Underlines(Canvas canvas, AtlasPages pages, in TextLine line, float left, float baseline, Color color)
    {
        for (int i = line.Start, end; i < line.End; i = end)
        {
            var style = _styles[_styleOf[i]];
            // A run ends where the style index changes, so each bar has one colour.
            for (end = i + 1; end < line.End && _styleOf[end] == _styleOf[i]; end++) { }
            if (!style.Underline) continue;
            var (from, to) = (XOf(line, i), XOf(line, end));
            // Whole screen pixels, at least one, so that small text keeps its line.
            var thick = MathF.Max(1 / canvas.Sharpness, MathF.Round(FontSize * 0.055f * canvas.Sharpness) / canvas.Sharpness);
            canvas.Quad(pages.White.Material,
                new(left + from, baseline - MathF.Round(FontSize * 0.14f * canvas.Sharpness) / canvas.Sharpness - thick, to - from, thick),
                pages.White.Uv, Tint(color, style));
        }
    }

    void Dots(Canvas canvas, AtlasPages pages, in TextLine line, float left, float baseline, int pixels, float unit, Color low, Color high)
    {
        var style = _count == 0 ? TextStyle.Plain : _styles[_styleOf[Math.Max(line.Start, line.End - 1)]];
        var file = Font.FileOf('…', style.Bold);
        if (!Font.File(file).Shaper.TryGetNominalGlyph('…', out var id)) return;
        // BlankGap can be left out because Arrange never justifies the last line.
        Ink(canvas, pages, file, (int)id, false, line.X + (_at[line.End] - _at[line.Start]) * FontSize, 0, left, baseline, pixels, unit,
            Tint(low, style), Tint(high, style));
    }
}
