namespace GaleHarbour.Engine;

// Keys, pointer and input methods.
public partial class TextInput
{
    internal void Take(in InputEvent e)
    {
        switch (e.Kind)
        {
            case InputKind.Text:
                _composing = "";
                Insert(e.Text);
                break;
            case InputKind.Compose:
                if (_composing == e.Text) break;
                _composing = e.Text;
                UpdateLabel();
                break;
            case InputKind.KeyDown when _composing == "":   // the input method has the keys
                Take(e.Key);
                break;
        }
    }

    /// <summary>Does what the key asks for; false when the input has no use for it.</summary>
    public virtual bool Take(Key key)
    {
        var shortcut = Input.KeyHeld(Key.Control) || Input.KeyHeld(Key.Command);
        var block = Label?.Block;
        switch (key)
        {
            case Key.Backspace: Erase(shortcut ? Word(_end, -1) : Step(_end, -1)); return true;
            case Key.Delete: Erase(shortcut ? Word(_end, 1) : Step(_end, 1)); return true;
            case Key.Left: Go(shortcut ? Word(_end, -1) : Step(_end, -1)); return true;
            case Key.Right: Go(shortcut ? Word(_end, 1) : Step(_end, 1)); return true;
            case Key.Home: Go(Label is { IsMultiLine: true } ? _first + block!.StartOfLine(_end - _first) : 0); return true;
            case Key.End: Go(Label is { IsMultiLine: true } ? _first + block!.EndOfLine(_end - _first) : _value.Length); return true;
            case Key.PageUp: Go(0); return true;
            case Key.PageDown: Go(_value.Length); return true;
            case Key.Up: Go(_first + (block?.Move(_end - _first, -1) ?? 0)); return true;
            case Key.Down: Go(_first + (block?.Move(_end - _first, 1) ?? 0)); return true;
            case Key.A when shortcut: Mark(0, _value.Length); return true;
            case Key.C when shortcut: Copy(); return true;
            case Key.X when shortcut:
                Copy();
                Insert("");
                return true;
            case Key.V when shortcut: Insert(App.Clipboard); return true;
            case Key.Enter:
                if (Label is { IsMultiLine: true } && ReturnKey == OnReturnKey.Submit == shortcut) Insert("\n");
                else Submit();
                return true;
            case Key.Tab:
                UiCamera.Selected = OrNull(SelectOnTab) ?? NextText();
                return true;
            case Key.Escape:
                RemoveFocus();
                return true;
            default: return false;
        }
    }

    void Copy()
    {
        if (_start != _end && Type != InputType.Password) App.Clipboard = GetSelection();
    }

    void Erase(int to)
    {
        if (_start == _end) _end = to;
        if (_start != _end) Insert("");
    }

    void Go(int to)
    {
        to = Math.Clamp(to, 0, _value.Length);
        Mark(Input.KeyHeld(Key.Shift) ? _start : to, to);
    }

    void Mark(int start, int end)
    {
        (_start, _end) = (Math.Clamp(start, 0, _value.Length), Math.Clamp(end, 0, _value.Length));
        UpdateLabel();
    }

    /// <summary>The next place in that direction that does not stand within a sign.</summary>
    int Step(int from, int by)
    {
        var to = from + by;
        while (to > 0 && to < _value.Length && !LineBreaks.Within(_value, to)) to += by;
        return Math.Clamp(to, 0, _value.Length);
    }

    /// <summary>The start of the word before, or the end of the one that follows.</summary>
    int Word(int from, int by)
    {
        while (Next(from, by) is { } c && !IsOfWord(c)) from += by;
        return EndOfWord(from, by);
    }

    int EndOfWord(int from, int by)
    {
        while (Next(from, by) is { } c && IsOfWord(c)) from += by;
        return from;
    }

    char? Next(int from, int by) => by < 0 ? from > 0 ? _value[from - 1] : null : from < _value.Length ? _value[from] : null;
    static bool IsOfWord(char c) => char.IsLetterOrDigit(c) || LineBreaks.JoinsLast(c);

    Node NextText()
    {
        var form = Node;
        for (var at = Node; at != null; at = at.Parent)
            if (at.Get<Panel>() != null) form = at;
        var texts = form.AllBelow<TextInput>();
        return texts[(texts.IndexOf(this) + 1) % texts.Count].Node;
    }

    void IPressed.OnPress(bool down)
    {
        if (!down || !Working) return;
        var isSecond = Clock.RealNow - _pressedAt < DoubleClick;
        (_pressedAt, _marksWord) = (Clock.RealNow, false);
        if (_fresh) _fresh = false;   // the press that selected it
        else
        {
            var before = _end;
            Point(Input.KeyHeld(Key.Shift));
            if (!isSecond || _end != before) return;
            _marksWord = true;
            Mark(EndOfWord(_end, -1), EndOfWord(_end, 1));
        }
    }
    const float DoubleClick = 0.4f;
    double _pressedAt = double.NegativeInfinity;
    bool _fresh, _marksWord;

    void IDragged.OnDrag(Vector2 delta)
    {
        if (Working && IsSelected && !_marksWord) Point(true);
    }

    /// <summary>Puts the caret under the pointer.</summary>
    void Point(bool extend)
    {
        if (Label == null || _value == "") return;
        var to = Math.Min(_value.Length, _first + Label.CaretAt(Pointer()));
        Mark(extend ? _start : to, to);
    }

    Vector3 Pointer()
    {
        var touch = UiCamera.Touch;
        if (touch.Camera is not { } camera) return touch.Point;
        var ray = camera.ScreenRay(touch.At);
        return ray.At(Vector3.Dot(Node.Pos - ray.From, Node.Forward) / Vector3.Dot(ray.Along, Node.Forward));
    }

    public virtual void OnSelect(bool selected)
    {
        Init();
        _composing = "";
        if (Label is { } label)
        {
            if (selected) (_ellipsis, label.Ellipsis) = (label.Ellipsis, false);
            else label.Ellipsis = _ellipsis;
        }
        var marksAll = selected && SelectAllTextOnFocus && Label is not { IsMultiLine: true };   // a letter would be gone with one key
        _fresh = marksAll && UiCamera.Touch.IsDown;
        (_start, _end) = (marksAll ? 0 : _value.Length, _value.Length);
        if (!selected)
        {
            _first = 0;
            Display.Backend.TypeAt(null);
        }
        UpdateLabel();
    }
}
