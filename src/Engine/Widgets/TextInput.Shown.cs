namespace GaleHarbour.Engine;

// What the label shows: the part of the text around the caret, so that a long text costs no more than a short one.
public partial class TextInput
{
    readonly List<Rect> _boxes = [];
    double _blinks;
    bool _caretOn;
    int _first;   // the first character that is shown

    /// <summary>Brings label, caret and selection in line with the text.</summary>
    public virtual void UpdateLabel()
    {
        Init();
        if (Label is not { } label) return;
        var selected = IsSelected;
        var empty = _value == "" && _composing == "";
        label.Color = (empty && !selected ? _defaultColor : ActiveTextColor).WithAlpha(label.Alpha);
        if (!selected)
        {
            label.Text = empty ? _defaultText ?? "" : Type == InputType.Password ? new('*', _value.Length) : _value;
            label.Behind = null;
            label.Repaint();
            return;
        }
        var all = Type == InputType.Password ? new string('*', _value.Length) : _value;
        if (_composing != "") all = all.Insert(_end, _composing);
        var caret = _end + _composing.Length;
        _first = FirstShown(label, all, caret);
        var room = (int)(label.Width * Math.Max(label.Height, label.FontSize) / (label.FontSize * label.FontSize * 0.04f)) + 64;
        label.Text = all.Substring(_first, Math.Min(room, all.Length - _first));
        ShowMarks(label, caret);
    }

    /// <summary>Moves the shown part no further than the caret needs.</summary>
    int FirstShown(Label label, string text, int caret)
    {
        if (label.Overflow is not (Overflow.Clamp or Overflow.Shrink)) return 0;
        if (!label.IsMultiLine)
        {
            var most = label.Excess(text);          // further on there would be a gap at the end
            var least = label.Excess(text[..caret]);   // up to here the caret would be hidden
            return Math.Clamp(_first, Math.Min(least, most), Math.Min(most, caret));
        }
        var lines = Math.Max(1, (int)((label.Height + label.LineSpacing) / label.Block.Step));
        if (caret >= _first && LineOf(label, text, _first, caret) < lines)
            return LineOf(label, text, 0, Math.Min(text.Length, 2000)) < lines ? 0 : _first;
        // The lines are counted from a paragraph's start some way before the caret.
        var from = caret < 2000 ? 0 : text.IndexOf('\n', caret - 2000, 1000) is >= 0 and var feed ? feed + 1 : caret - 2000;
        var block = Probe(label, text, from, caret);
        var line = block.LineOf(caret - from);
        return from + block.Lines[Math.Max(0, caret < _first ? line : line - lines + 1)].Start;
    }

    static int LineOf(Label label, string text, int from, int to) =>
        to - from > 4000 ? int.MaxValue : Probe(label, text, from, to).LineOf(to - from);

    static TextBlock Probe(Label label, string text, int from, int to)
    {
        var block = new TextBlock { Text = text[from..to], Font = label.Font, FontSize = label.FontSize, Bold = label.Bold, Markup = false,
            Width = label.Width };
        block.Lay();
        return block;
    }

    void ShowMarks(Label label, int caret)
    {
        (_caretOn, _blinks) = (true, Clock.RealNow + 0.5);
        label.Behind = (canvas, topLeft) => PaintMarks(canvas, topLeft, caret);
        label.Repaint();
        Display.Backend.TypeAt(OnScreen(label, label.Block.Caret(caret - _first)));
    }

    protected override void Frame()
    {
        if (!IsSelected || Clock.RealNow < _blinks) return;
        (_caretOn, _blinks) = (!_caretOn, Clock.RealNow + 0.5);
        Label?.Repaint();
    }

    /// <summary>The selection, a line under what is being composed, and the caret.</summary>
    void PaintMarks(Canvas canvas, Vector2 topLeft, int caret)
    {
        var block = Label!.Block;
        var white = AtlasPages.Now.White;
        _boxes.Clear();
        var composed = _composing != "";
        var (from, to) = composed ? (_end, caret) : (Math.Min(_start, _end), Math.Max(_start, _end));
        if (from != to) block.Cover(Math.Max(0, from - _first), to - _first, _boxes);
        foreach (var box in _boxes) Fill(composed ? box with { Height = 2 } : box, composed ? CaretColor : SelectionColor);
        if (_caretOn) Fill(block.Caret(caret - _first) with { Width = 2 }, CaretColor);

        void Fill(Rect r, Color color) => canvas.Quad(white.Material, r with { X = r.X + topLeft.X, Y = r.Y + topLeft.Y }, white.Uv, color);
    }

    /// <summary>Where the caret stands on the screen, for the candidates of an input method.</summary>
    Rect? OnScreen(Label label, Rect caret)
    {
        if (UiCamera.Main?.Camera is not { } camera) return null;
        var topLeft = label.TopLeft;
        Vector3 a = camera.WorldToScreen(label.Node.ToWorld(new(topLeft.X + caret.X, topLeft.Y + caret.Y, 0))),
            b = camera.WorldToScreen(label.Node.ToWorld(new(topLeft.X + caret.Right, topLeft.Y + caret.Top, 0)));
        return Rect.Between(new(a.X, a.Y), new(b.X, b.Y));
    }

    protected override void TurnedOff()
    {
        if (IsSelected) UiCamera.Selected = null;
    }
}
