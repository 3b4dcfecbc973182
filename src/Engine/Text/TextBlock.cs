using HarfBuzzSharp;

namespace GaleHarbour.Engine;

/// <summary>
/// A text laid out in lines. Its arrays are kept, so that a changed text allocates nothing. Places are counted from the top left, y up;
/// indices are those of <see cref="Text"/>, tags included.
/// </summary>
public sealed partial class TextBlock
{
    /// <summary>Parts of the font size above and below the baseline, the same for all files so that mixed lines stand evenly.</summary>
    public const float Ascent = 1.05f, Descent = 0.31f, LineHeight = Ascent + Descent;
    /// <summary>What accents alone reach into: a text has room enough without it.</summary>
    const float Air = 0.2f;
    const float EmojiWidth = 1.25f;

    static readonly PerWorld<HarfBuzzSharp.Buffer> _buffer = new(() => new() { ClusterLevel = ClusterLevel.MonotoneCharacters });
    // The caret must be able to stand between f and i
    static readonly Feature[] _features = [new(Tag.Parse("liga"), 0), new(Tag.Parse("clig"), 0)];

    char[] _chars = new char[32];        // the text without its tags
    int[] _from = new int[33];           // where each stands in Text
    float[] _at = new float[33];         // the pen before each, in parts of the font size
    byte[] _styleOf = new byte[32];
    TextGlyph[] _glyphs = new TextGlyph[32];
    readonly List<TextStyle> _styles = [];
    readonly List<TextLine> _lines = [];
    int _count, _glyphCount, _ellipsis;
    string? _shaped;
    (Font, bool Bold, bool Markup, int Longest) _shapedAs;

    public string Text = "";
    public Font Font = Font.Default;
    public float FontSize = 22;
    public bool Bold;
    public bool Markup = true;
    public TextAlign Align;
    /// <summary>Added between lines.</summary>
    public float LineGap;
    /// <summary>The room to wrap in; 0 for none.</summary>
    public float Width;
    public float Height;
    /// <summary>0 for any number.</summary>
    public int MaxLines;
    /// <summary>Ends a text that was cut with "…".</summary>
    public bool Ellipsis;
    /// <summary>Characters beyond it are left out: no more could be seen.</summary>
    public int Longest = int.MaxValue;

    /// <summary>How much room the lines take.</summary>
    public Vector2 Size { get; private set; }
    public IReadOnlyList<TextLine> Lines => _lines;
    /// <summary>True when not all of the text found room.</summary>
    public bool IsCut { get; private set; }
    /// <summary>Some word was too long for its line.</summary>
    bool _splits;
    internal TextStyle Style(int index) => _styles[index];
    /// <summary>Distance from one baseline to the next.</summary>
    public float Step => FontSize * LineHeight + LineGap;

    public void Lay()
    {
        Shape();
        Wrap();
    }

    /// <summary>The same, a little smaller where a word would go on in the next line.</summary>
    public void LayWords()
    {
        Lay();
        if (_splits) KeepWords();
    }

    /// <summary>Lays the text out in the largest size, up to the present one, at which all of it fits its room.</summary>
    public void LayToFit(float smallest = 8)
    {
        LayWords();
        if (Fits) return;
        var (low, high) = (MathF.Min(smallest, FontSize), FontSize);
        while (high - low > 0.5f)
        {
            FontSize = (low + high) / 2;
            Wrap();
            if (Fits) low = FontSize;
            else high = FontSize;
        }
        FontSize = MathF.Floor(low * 2) / 2;
        Wrap();
    }

    void KeepWords()
    {
        const float Least = 0.7f, Step = 0.5f;
        var full = FontSize;
        while (_splits && FontSize > full * Least)
        {
            FontSize -= Step;
            Wrap();
        }
        if (!_splits) return;
        FontSize = full;
        Wrap();
    }

    bool Fits => !IsCut && (Width <= 0 || Size.X <= Width + 0.01f) && (Height <= 0 || Size.Y <= Height + Air * FontSize + 0.01f);

    // ---- from text to glyphs

    void Shape()
    {
        if (ReferenceEquals(_shaped, Text) && _shapedAs == (Font, Bold, Markup, Longest)) return;
        (_shaped, _shapedAs) = (Text, (Font, Bold, Markup, Longest));
        Read();
        _glyphCount = 0;
        var pen = 0f;
        for (int start = 0, end; start < _count; start = end)
        {
            var file = FileAt(start);
            for (end = start + 1; end < _count && _styleOf[end] == _styleOf[start] && Continues(file, end); end++) { }
            pen = file < 0 ? Signs(start, end, pen) : Run(file, start, end, pen);
        }
        _at[_count] = pen;
    }

    /// <summary>Takes the tags out and replaces what no font can draw safely.</summary>
    void Read()
    {
        _count = 0;
        _styles.Clear();
        var now = TextStyle.Plain with { Bold = Bold };
        var colors = new ColorStack();
        _styles.Add(now);
        var text = Text.AsSpan();
        for (var i = 0; i < text.Length && _count < Longest; i++)
        {
            if (Markup && text[i] == '[' && GaleHarbour.Engine.Markup.TryRead(text, i, out var tag))
            {
                now = Apply(tag, now, ref colors);
                i += tag.Length - 1;
                continue;
            }
            var c = text[i];
            if (c < ' ' && c != '\n') { if (c != '\t') continue; c = ' '; }
            // Would turn the text around
            if (c is '\u007F' or '\uFEFF' or (>= '\u202A' and <= '\u202E') or (>= '\u2066' and <= '\u2069')) continue;
            if (char.IsSurrogate(c) && !(char.IsHighSurrogate(c) && i + 1 < text.Length && char.IsLowSurrogate(text[i + 1])
                || char.IsLowSurrogate(c) && i > 0 && char.IsHighSurrogate(text[i - 1]))) c = '\uFFFD';
            if (_styles[^1] != now && _styles.Count < 256) _styles.Add(now);
            Put(c, i);
        }
        _from[_count] = _count < Longest ? text.Length : _count == 0 ? 0 : _from[_count - 1] + 1;
    }

    TextStyle Apply(in Markup tag, in TextStyle now, ref ColorStack colors)
    {
        switch (tag.Kind)
        {
            case MarkupKind.Colour:
                colors.Push((now.Color, now.Alpha));
                return now with { Color = tag.Color, Alpha = tag.Color.A };
            case MarkupKind.EndColour:
                var (color, alpha) = colors.Pop();
                return now with { Color = color, Alpha = alpha };
            case MarkupKind.Alpha: return now with { Alpha = tag.Color.A };
            case MarkupKind.Bold or MarkupKind.EndBold: return now with { Bold = Bold || tag.Kind == MarkupKind.Bold };
            case MarkupKind.Underline or MarkupKind.EndUnderline: return now with { Underline = tag.Kind == MarkupKind.Underline };
            case MarkupKind.Raw or MarkupKind.EndRaw: return now;   // a colour replaces the label's own in any case
            case MarkupKind.Link: return now with { Link = Text[tag.Target] };
            default: return now with { Link = null };
        }
    }

    void Put(char c, int from)
    {
        if (_count == _chars.Length)
        {
            Array.Resize(ref _chars, _count * 2);
            Array.Resize(ref _styleOf, _count * 2);
            Array.Resize(ref _from, _count * 2 + 1);
            Array.Resize(ref _at, _count * 2 + 1);
        }
        _chars[_count] = c;
        _from[_count] = from;
        _styleOf[_count] = (byte)(_styles.Count - 1);
        _count++;
    }

    int CodePoint(int at) =>
        char.IsHighSurrogate(_chars[at]) && at + 1 < _count ? char.ConvertToUtf32(_chars[at], _chars[at + 1]) : _chars[at];

    int FileAt(int at) => _chars[at] == '\n' ? -1 : Font.FileOf(CodePoint(at), _styles[_styleOf[at]].Bold);

    /// <summary>What stands for a character that neither the fonts nor the emoji have.</summary>
    int Unknown(out float width)
    {
        var shaper = Font.File(0).Shaper;
        shaper.TryGetNominalGlyph('\uFFFD', out var id);
        width = shaper.GetHorizontalGlyphAdvance(id) / (float)FontFile.Scale;
        return (int)id;
    }

    /// <summary>Blanks and marks stay with the file before them, so that the shaper sees whole words.</summary>
    bool Continues(int file, int at)
    {
        var c = _chars[at];
        if (char.IsLowSurrogate(c)) return true;
        if (file < 0 || c == '\n') return FileAt(at) == file;
        return c == ' ' || LineBreaks.JoinsLast(c) && c > '\u200D' && Font.File(file).Has(c) || FileAt(at) == file;
    }

    float Run(int file, int start, int end, float pen)
    {
        var buffer = _buffer.Value;
        buffer.ClearContents();
        buffer.AddUtf16(_chars.AsSpan(0, _count), start, end - start);
        buffer.GuessSegmentProperties();
        buffer.Direction = Direction.LeftToRight;
        Font.File(file).Shaper.Shape(buffer, _features);
        var infos = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        var next = start;
        for (var i = 0; i < infos.Length; i++)
        {
            var at = (int)infos[i].Cluster;
            while (next <= at) _at[next++] = pen;
            Glyph(new() { Char = at, Id = (int)infos[i].Codepoint, File = (sbyte)file, Style = _styleOf[at],
                X = pen + places[i].XOffset / (float)FontFile.Scale, Y = places[i].YOffset / (float)FontFile.Scale });
            pen += places[i].XAdvance / (float)FontFile.Scale;
        }
        while (next < end) _at[next++] = pen;
        return pen;
    }

    /// <summary>Line ends, emoji from their atlas, and a box for what nobody can draw.</summary>
    float Signs(int start, int end, float pen)
    {
        for (var i = start; i < end; i++)
        {
            _at[i] = pen;
            if (_chars[i] == '\n' || char.IsLowSurrogate(_chars[i]) || LineBreaks.JoinsLast(_chars[i])) continue;
            var (file, id, width) = (-1, CodePoint(i), EmojiWidth);
            if (Emoji.Find(id) == null) (file, id) = (0, Unknown(out width));
            Glyph(new() { Char = i, Id = id, File = (sbyte)file, Style = _styleOf[i], X = pen });
            pen += width;
        }
        return pen;
    }

    void Glyph(in TextGlyph glyph)
    {
        if (_glyphCount == _glyphs.Length) Array.Resize(ref _glyphs, _glyphCount * 2);
        _glyphs[_glyphCount++] = glyph;
    }

    // ---- from glyphs to lines

    void Wrap()
    {
        _splits = false;
        _lines.Clear();
        _ellipsis = -1;
        var room = Width > 0 ? Width / FontSize : float.PositiveInfinity;
        var most = MaxLines > 0 ? MaxLines : int.MaxValue;
        if (Height > 0) most = Math.Min(most, Math.Max(1, (int)((Height + Air * FontSize + LineGap + 0.01f) / Step)));
        var start = 0;
        var text = _chars.AsSpan(0, _count);
        while (_lines.Count < most)
        {
            var end = EndOfLine(text, start, room, out var next);
            _lines.Add(new(start, end, 0, 0, 0, 0));
            start = next;
            if (next < 0) break;
        }
        IsCut = start >= 0 || _count >= Longest && _from[_count] < Text.Length;
        if (IsCut && Ellipsis) CutLast(room);
        Arrange();
    }

    /// <summary>Where the line ends, and where the next one starts: -1 when there is none.</summary>
    int EndOfLine(ReadOnlySpan<char> text, int start, float room, out int next)
    {
        var can = -1;
        for (var i = start; i < text.Length; i++)
        {
            if (text[i] == '\n')
            {
                next = i + 1;
                return i;
            }
            if (i > start && LineBreaks.Before(text, i)) can = i;
            if (text[i] == ' ' || _at[i + 1] - _at[start] <= room + 1e-4f || i == start) continue;
            if (can < 0)
            {
                _splits = true;
                for (can = i; can > start + 1 && !LineBreaks.Within(text, can); can--) { }
            }
            next = can;
            return can;
        }
        next = -1;
        return text.Length;
    }

    void CutLast(float room)
    {
        var line = _lines[^1];
        var end = line.End;
        if (!float.IsPositiveInfinity(room))
            while (end > line.Start && _at[end] - _at[line.Start] + 0.8f > room) end--;
        var text = _chars.AsSpan(0, _count);
        while (end > line.Start && (end < _count && !LineBreaks.Within(text, end) || text[end - 1] is ' ' or '.' or ',')) end--;
        _lines[^1] = line with { End = end };
        _ellipsis = end;
    }

    void Arrange()
    {
        var widest = 0f;
        for (var i = 0; i < _lines.Count; i++)
        {
            var width = WidthOf(_lines[i]);
            _lines[i] = _lines[i] with { Width = width, Baseline = -Ascent * FontSize - i * Step };
            widest = MathF.Max(widest, width);
        }
        Size = new(widest, _count == 0 ? 0 : _lines.Count * Step - LineGap);
        var room = Width > 0 ? Width : widest;
        for (var i = 0; i < _lines.Count; i++)
        {
            var line = _lines[i];
            var free = room - line.Width;
            if (Align is TextAlign.Center or TextAlign.Right) _lines[i] = line with { X = Align == TextAlign.Center ? free / 2 : free };
            else if (Align == TextAlign.Justified && i < _lines.Count - 1 && _chars[line.End] != '\n'
                && Blanks(line, line.End) is > 0 and var blanks)
                _lines[i] = line with { BlankGap = free / blanks, Width = room };
        }
    }

    float WidthOf(in TextLine line)
    {
        var end = line.End;
        while (end > line.Start && _chars[end - 1] == ' ' && line.End < _count) end--;   // blanks hang over the edge
        return (_at[end] - _at[line.Start]) * FontSize + (_ellipsis == line.End ? 0.8f * FontSize : 0);
    }

    int Blanks(in TextLine line, int until)
    {
        var blanks = 0;
        for (var i = line.Start; i < until; i++)
            if (_chars[i] == ' ' && i < line.End - 1) blanks++;
        return blanks;
    }

    /// <summary>The last colours that a [-] brings back; deeper ones than it holds are forgotten.</summary>
    struct ColorStack
    {
        [System.Runtime.CompilerServices.InlineArray(16)]
        struct Slots { (Color?, float) _first; }

        Slots _colors;
        int _count;

        public void Push((Color?, float) color)
        {
            if (_count < 16) _colors[_count] = color;
            _count++;
        }

        public (Color?, float) Pop() => _count > 0 && --_count < 16 ? _colors[_count] : (null, 1);
    }
}
