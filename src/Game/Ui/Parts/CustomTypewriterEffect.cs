namespace GaleHarbour;

/// <summary>Writes out a label's text letter by letter, with a breath after each sentence. A tap shows the rest at once.</summary>
public sealed class CustomTypewriterEffect : Component
{
    const string Unseen = "[00]";

    [Template] public int charsPerSecond = 30;
    [Template] public float delayOnPeriod = 0.25f, delayOnNewLine = 0.1f;
    [Template] public bool useSkip = true;

    Label _label = null!;
    string _text = "";
    int _shown;
    double _next;

    public Action? onFinished;
    public bool isActive { get; private set; }

    protected override void Created()
    {
        _label = Node.GetOrAdd<Label>();
        Listener.On(Node).Click += _ => SkipTextDirection();
    }

    /// <summary>Writes a text; the label has the room of the whole from the start.</summary>
    public void Write(string text)
    {
        _text = text;
        _shown = 0;
        _next = 0;
        isActive = text != "";
        Show();
        if (!isActive) onFinished?.Invoke();
    }

    public void SkipTextDirection()
    {
        if (useSkip) Finish();
    }

    public void Finish()
    {
        if (!isActive) return;
        (_shown, isActive) = (_text.Length, false);
        Show();
        onFinished?.Invoke();
    }

    protected override void Frame()
    {
        if (!isActive || Clock.RealNow < _next) return;
        // A slow frame catches up on the letters that it is late for.
        var due = Math.Max(1, (int)(Clock.RawDelta * Math.Max(1, charsPerSecond)));
        var pause = 0f;
        for (; due > 0 && pause == 0 && _shown < _text.Length; due--) pause = WriteOne();
        _next = Clock.RealNow + pause + 1f / Math.Max(1, charsPerSecond);
        Show();
        if (_shown >= _text.Length) Finish();
    }

    /// <summary>Shows one more letter, with the tags before it; answers how long to pause after it.</summary>
    float WriteOne()
    {
        while (_label.MarkupOn && Markup.TryRead(_text, _shown, out var tag)) _shown += tag.Length;
        if (_shown >= _text.Length) return 0;
        var letter = _text[_shown];
        _shown += char.IsHighSurrogate(letter) && _shown + 1 < _text.Length ? 2 : 1;
        if (letter == '\n') return delayOnNewLine;
        return letter is '.' or '!' or '?' && (_shown >= _text.Length || _text[_shown] <= ' ') ? delayOnPeriod : 0;
    }

    void Show() => _label.Text = _shown >= _text.Length ? _text : _text[.._shown] + Unseen + Markup.Strip(_text[_shown..]);

    protected override void TurnedOff() => Finish();
}
