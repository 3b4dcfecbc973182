namespace GaleHarbour.Engine;

/// <summary>Shows a text.</summary>
public class Label : Widget
{
    [Template] string _text = "";
    [Template] Font _font = Font.Default;
    [Template] float _fontSize = 22, _lineSpacing;
    [Template] bool _bold, _ellipsis, _markup = true;
    [Template] int _maxLines;
    [Template] Overflow _overflow;
    [Template] TextAlign _align;
    [Template] Color? _gradientBottom, _rim;

    readonly TextBlock _block = new();
    bool _laid;

    public string Text { get => _text; set => Set(ref _text, value ?? ""); }
    public Font Font { get => _font; set => Set(ref _font, value); }
    public float FontSize { get => _fontSize; set => Set(ref _fontSize, MathF.Max(1, value)); }
    public bool Bold { get => _bold; set => Set(ref _bold, value); }
    /// <summary>Units added between lines.</summary>
    public float LineSpacing { get => _lineSpacing; set => Set(ref _lineSpacing, value); }
    /// <summary>0 for any number.</summary>
    public int MaxLines { get => _maxLines; set => Set(ref _maxLines, value); }
    public bool IsMultiLine => _maxLines != 1;
    public Overflow Overflow { get => _overflow; set => Set(ref _overflow, value); }
    /// <summary>Ends a text that was cut with "…".</summary>
    public bool Ellipsis { get => _ellipsis; set => Set(ref _ellipsis, value); }
    public TextAlign Align { get => _align; set => Set(ref _align, value); }
    /// <summary>Whether tags such as [FF0000] count, or stand there as they are.</summary>
    public bool MarkupOn { get => _markup; set => Set(ref _markup, value); }
    /// <summary>Colours of each line's head and foot, multiplied with the label's own; none for one colour.</summary>
    public Color? GradientBottom { get => _gradientBottom; set => Set(ref _gradientBottom, value); }

    /// <summary>A thin line around the letters, for a text on a ground that changes.</summary>
    public Color? Rim { get => _rim; set => Set(ref _rim, value); }

    /// <summary>The room that the text takes.</summary>
    public Vector2 PrintedSize => Block.Size;
    /// <summary>The text as it is shown, with a line feed at the end of each wrapped line.</summary>
    public string ProcessedText => Block.Processed();
    public int LineCount => Block.Lines.Count;
    /// <summary>The size in which it is written, smaller than <see cref="FontSize"/> when it had to shrink.</summary>
    public float FinalFontSize => Block.FontSize;
    /// <summary>True when not all of the text is seen.</summary>
    public bool IsCut => Block.IsCut;

    /// <summary>The text laid out; places count from <see cref="TopLeft"/>.</summary>
    public TextBlock Block
    {
        get
        {
            Settle();
            return _block;
        }
    }

    /// <summary>Where the text's first line begins, in the label's own coordinates.</summary>
    public Vector2 TopLeft
    {
        get
        {
            // The caret of an empty text stands where the text will be
            var (r, high) = (Rect, _block.Size.Y > 0 ? _block.Size.Y : _block.Step);
            return new(r.X, r.Top - (r.Height - high) * (1 - Pivot.Up()));
        }
    }

    /// <summary>The index between characters that is nearest to a point of the world.</summary>
    public int CaretAt(Vector3 world) => Block.CaretAt(Here(world));
    /// <summary>The target of the link at a point of the world.</summary>
    public string? LinkAt(Vector3 world) => Block.LinkAt(Here(world));

    /// <summary>
    /// How many characters have to be left out at the start of a text, so that the rest fits the label's width in one line.
    /// </summary>
    public int Excess(string text)
    {
        // Only what could fit is measured, so that a long text costs no more than a short one.
        var start = Math.Max(0, text.Length - (int)(Width / (_fontSize * 0.15f)) - 8);
        var probe = new TextBlock { Text = text[start..], Font = _font, FontSize = _fontSize, Bold = _bold, Markup = _markup };
        probe.Lay();
        for (var i = 0; i < probe.Text.Length; i++)
            if (probe.Size.X - probe.Caret(i).X <= Width && !char.IsLowSurrogate(probe.Text[i])) return start + i;
        return text.Length;
    }

    Vector2 Here(Vector3 world)
    {
        Settle();
        var at = Node.ToLocal(world);
        return new Vector2(at.X, at.Y) - TopLeft;
    }

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        _laid = false;
        Repaint();
    }

    protected override void Changed()
    {
        _laid = false;
        base.Changed();
    }

    protected override void Settle()
    {
        if (_laid) return;
        _laid = true;
        var (width, height) = Unsettled;
        _block.Text = _text;
        _block.Font = _font;
        _block.FontSize = _fontSize;
        _block.Bold = _bold;
        _block.Markup = _markup;
        _block.LineGap = _lineSpacing;
        _block.MaxLines = _maxLines;
        _block.Ellipsis = _ellipsis;
        _block.Align = _align != TextAlign.Auto ? _align
            : Pivot.Across() switch { 0 => TextAlign.Left, 1 => TextAlign.Right, _ => TextAlign.Center };
        _block.Width = _overflow == Overflow.ResizeFreely ? 0 : width;
        _block.Height = _overflow is Overflow.Shrink or Overflow.Clamp ? height : 0;
        // More than this cannot be seen, however small it is written.
        _block.Longest = _block.Height > 0 ? (int)(width * height / (_fontSize * _fontSize * 0.04f)) + 64 : int.MaxValue;
        if (_overflow == Overflow.Shrink) _block.LayToFit();
        else _block.Lay();
        if (_overflow is Overflow.Shrink or Overflow.Clamp) return;
        Resize(_overflow == Overflow.ResizeFreely ? MathF.Ceiling(_block.Size.X) : width,
            MathF.Ceiling(MathF.Max(_block.Size.Y, _fontSize)));
        _laid = true;
    }

    /// <summary>Paints behind the text, from its first line's top left on.</summary>
    internal Action<Canvas, Vector2>? Behind;

    protected internal override void Paint(Canvas canvas)
    {
        const float Thick = 1.3f;
        Behind?.Invoke(canvas, TopLeft);
        if (_rim is { } rim)
            foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(-1, 0), (1, 0), (0, -1), (0, 1)])
                _block.Paint(canvas, TopLeft + new Vector2(x, y) * Thick, rim, rim);
        _block.Paint(canvas, TopLeft, Color * (_gradientBottom ?? Color.White), Color);
    }
}
