namespace GaleHarbour.Engine;

/// <summary>The blinking caret of a text input, what is selected, and the line under what is being composed.</summary>
sealed class InputMarks : Widget
{
    readonly List<Rect> _selected = [], _composed = [];
    Rect _caret;
    Vector2 _topLeft;
    Color _caretColor, _selectionColor;
    double _blinks;
    bool _visible;

    public void Show(Label label, Color caret, Color selection, (int Start, int End) marked, (int From, int To) composed, int first)
    {
        (_caretColor, _selectionColor, Depth, _topLeft) = (caret, selection, label.Depth, label.TopLeft);
        var block = label.Block;
        _selected.Clear();
        _composed.Clear();
        if (marked.Start != marked.End) block.Cover(Math.Max(0, Math.Min(marked.Start, marked.End) - first), Math.Max(marked.Start, marked.End) - first, _selected);
        if (composed.From != composed.To) block.Cover(Math.Max(0, composed.From - first), composed.To - first, _composed);
        _caret = block.Caret(marked.End - first);
        (_visible, _blinks) = (true, Clock.RealNow + 0.5);
        Repaint();
    }

    protected override void Frame()
    {
        if (Clock.RealNow < _blinks) return;
        (_visible, _blinks) = (!_visible, Clock.RealNow + 0.5);
        Repaint();
    }

    protected internal override void Paint(Canvas canvas)
    {
        var white = AtlasPages.Now.White;
        foreach (var r in _selected) Fill(r, _selectionColor);
        foreach (var r in _composed) Fill(r with { Height = 2 }, _caretColor);
        if (_visible) Fill(new(_caret.X - 1, _caret.Y, 2, _caret.Height), _caretColor);

        void Fill(Rect r, Color color) => canvas.Quad(white.Material, r with { X = r.X + _topLeft.X, Y = r.Y + _topLeft.Y }, white.Uv, color);
    }
}
