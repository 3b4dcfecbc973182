using System.Text;

namespace GaleHarbour.Engine;

// Where things stand in a laid-out text: characters, links, the caret and what is selected.
public sealed partial class TextBlock
{
    /// <summary>The character under a point, or -1 beside the text.</summary>
    public int CharAt(Vector2 point)
    {
        if (_lines.Count == 0 || point.Y > 0 || point.Y < -Size.Y) return -1;
        var line = _lines[LineAt(point.Y)];
        for (var i = line.Start; i < line.End; i++)
            if (point.X >= XOf(line, i) && point.X < XOf(line, i + 1)) return _from[i];
        return -1;
    }

    /// <summary>The place between characters that is nearest to a point.</summary>
    public int CaretAt(Vector2 point)
    {
        if (_lines.Count == 0) return 0;
        var line = _lines[LineAt(point.Y)];
        var at = line.Start;
        while (at < line.End && point.X > (XOf(line, at) + XOf(line, at + 1)) / 2) at++;
        while (at > line.Start && at < _count && !LineBreaks.Within(_chars.AsSpan(0, _count), at)) at--;
        return _from[at];
    }

    /// <summary>The target of the link under a point.</summary>
    public string? LinkAt(Vector2 point) => CharAt(point) is >= 0 and var at ? LinkOf(at) : null;

    /// <summary>The target of the link that the character belongs to.</summary>
    public string? LinkOf(int index) => Plain(index) is var at && at < _count ? _styles[_styleOf[at]].Link : null;

    /// <summary>The line that a character stands in.</summary>
    public int LineOf(int index)
    {
        var at = Plain(index);
        for (var i = _lines.Count - 1; i > 0; i--)
            if (at >= _lines[i].Start) return i;
        return 0;
    }

    /// <summary>The caret before a character: no width, as high as the line.</summary>
    public Rect Caret(int index)
    {
        if (_lines.Count == 0) return new(0, -Step, 0, Step);
        var line = _lines[LineOf(index)];
        return new(XOf(line, Math.Min(Plain(index), line.End)), line.Baseline - Descent * FontSize, 0, LineHeight * FontSize);
    }

    /// <summary>The boxes that cover the characters from one index to another, one a line.</summary>
    public void Cover(int from, int to, List<Rect> boxes)
    {
        var (start, end) = (Plain(from), Plain(to));
        foreach (var line in _lines)
        {
            var (a, b) = (Math.Max(start, line.Start), Math.Min(end, line.End));
            if (a < b) boxes.Add(new(XOf(line, a), line.Baseline - Descent * FontSize, XOf(line, b) - XOf(line, a), LineHeight * FontSize));
        }
    }

    /// <summary>The index so many lines further down, or up when negative, at the same place across.</summary>
    public int Move(int index, int lines)
    {
        var to = LineOf(index) + lines;
        if (to < 0) return 0;
        if (to >= _lines.Count) return Text.Length;
        return CaretAt(new(Caret(index).X, _lines[to].Baseline));
    }

    public int StartOfLine(int index) => _lines.Count == 0 ? 0 : _from[_lines[LineOf(index)].Start];
    public int EndOfLine(int index) => _lines.Count == 0 ? 0 : _from[_lines[LineOf(index)].End];

    /// <summary>The text as it is shown: cut to what fits, tags kept, with a line feed at each wrapped line's end.</summary>
    public string Processed()
    {
        if (_lines.Count < 2 && !IsCut) return Text;
        var shown = new StringBuilder(Text.Length + _lines.Count);
        for (var i = 0; i < _lines.Count; i++)
        {
            var line = _lines[i];
            var end = i < _lines.Count - 1 ? _from[_lines[i + 1].Start] : IsCut ? _from[line.End] : Text.Length;
            var part = Text.AsSpan(i == 0 ? 0 : _from[line.Start], end - (i == 0 ? 0 : _from[line.Start]));
            shown.Append(i < _lines.Count - 1 ? part.TrimEnd(" \n") : part);
            if (i < _lines.Count - 1) shown.Append('\n');
        }
        if (_ellipsis >= 0) shown.Append('…');
        return shown.ToString();
    }

    /// <summary>Where a character's left edge stands; the index counts the text without tags.</summary>
    internal float XOf(in TextLine line, int at) =>
        line.X + (_at[at] - _at[line.Start]) * FontSize + (line.BlankGap > 0 ? line.BlankGap * Blanks(line, at) : 0);

    int LineAt(float y) => Math.Clamp((int)(-y / Step), 0, _lines.Count - 1);

    /// <summary>From an index of the text to one of the text without tags.</summary>
    int Plain(int index)
    {
        var found = Array.BinarySearch(_from, 0, _count + 1, index);
        return found >= 0 ? found : Math.Min(~found, _count);
    }
}
