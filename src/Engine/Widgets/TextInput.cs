using System.Runtime.InteropServices;

namespace GaleHarbour.Engine;

/// <summary>Lets the player type into a label. The text is always valid and within its limit, whatever is typed or pasted.</summary>
public partial class TextInput : Component, IPressed, IDragged, ISelected
{
    public enum InputType { Standard = 0, AutoCorrect = 1, Password = 2 }
    public enum Validation { None = 0, Integer = 1, Float = 2, Alphanumeric = 3, Username = 4, Name = 5, Filename = 6 }
    public enum KeyboardType { Default = 0, ASCIICapable = 1, NumbersAndPunctuation = 2, URL = 3, NumberPad = 4, PhonePad = 5,
        NamePhonePad = 6, EmailAddress = 7 }
    public enum OnReturnKey { Default = 0, Submit = 1, NewLine = 2 }

    /// <summary>Gives the character to append at the end of the text accepted so far, or '\0' to drop it.</summary>
    public delegate char OnValidate(ReadOnlySpan<char> text, int charIndex, char addedChar);

    static readonly PerWorld<TextInput?> _current = new(() => null);
    /// <summary>The input whose calls are running.</summary>
    public static TextInput? Current => _current.Value;
    /// <summary>The input that has the keyboard.</summary>
    public static TextInput? Selection => UiCamera.Selected?.Get<TextInput>();

    [Template] public Label? Label;
    [Template] public InputType Type;
    [Template] public OnReturnKey ReturnKey;
    [Template] public KeyboardType Keyboard;
    [Template] public Validation Validates;
    /// <summary>In 16-bit units; 0 for none.</summary>
    [Template] public int CharacterLimit;
    /// <summary>The preference that keeps the text; empty for none.</summary>
    [Template] public string SavedAs = "";
    /// <summary>What Tab leads to; without it, the next text of the form.</summary>
    [Template] public Node? SelectOnTab;
    [Template] public bool SelectAllTextOnFocus = true;
    [Template] public Color ActiveTextColor = Color.White, CaretColor = new(1, 1, 1, 0.8f),
        SelectionColor = Color.Bytes(255, 223, 141, 128);
    [Template] string _value = "";
    public OnValidate? Validator;

    public Calls Submits { get; } = new();
    public Calls Changes { get; } = new();

    string? _defaultText;
    Color _defaultColor;
    int _start, _end;   // of the selection; the caret stands at its end
    string _composing = "";
    bool _ellipsis;

    public string Value { get => _value; set => Set(value); }
    /// <summary>The text is the player's own, not what the form has put there.</summary>
    public bool IsTyped { get; private set; }

    /// <summary>Shown while the input is empty; at first what its label says.</summary>
    public string DefaultText
    {
        get
        {
            Init();
            return _defaultText ?? "";
        }
        set
        {
            Init();
            _defaultText = value;
            UpdateLabel();
        }
    }

    public bool IsSelected
    {
        get => UiCamera.Selected == Node;
        set
        {
            if (value) UiCamera.Selected = Node;
            else if (IsSelected) UiCamera.Selected = null;
        }
    }

    public int SelectionStart { get => _start; set => Mark(value, _end); }
    public int SelectionEnd { get => _end; set => Mark(_start, value); }
    public string GetLeftText() => _value[..Math.Min(_start, _end)];
    public string GetRightText() => _value[Math.Max(_start, _end)..];
    public string GetSelection() => _value[Math.Min(_start, _end)..Math.Max(_start, _end)];
    public void RemoveFocus() => IsSelected = false;

    /// <summary>Puts a valid form of the text, cut to the limit.</summary>
    public void Set(string? value, bool notify = true)
    {
        Init();
        IsTyped = false;
        var valid = Validate(value ?? "");
        if (valid == _value) return;
        _value = valid;
        _first = 0;
        _start = _end = valid.Length;
        if (!IsSelected) Save();
        UpdateLabel();
        if (notify) Tell(Changes);
    }

    /// <summary>Replaces the selection, as typing and pasting do.</summary>
    public virtual void Insert(string text)
    {
        var right = GetRightText();
        var result = new List<char>(_value.Length + text.Length);
        result.AddRange(GetLeftText());
        Append(result, text, CharacterLimit > 0 ? CharacterLimit - right.Length : int.MaxValue);
        var caret = result.Count;
        Append(result, right, int.MaxValue);
        var before = _value;
        _value = new(CollectionsMarshal.AsSpan(result));
        _start = _end = Math.Min(caret, _value.Length);
        UpdateLabel();
        if (_value == before) return;
        IsTyped = _value != "";
        Tell(Changes);
    }

    public string Validate(string text)
    {
        if (text.Length == 0) return "";
        var result = new List<char>(text.Length);
        Append(result, text, CharacterLimit > 0 ? CharacterLimit : int.MaxValue);
        return new(CollectionsMarshal.AsSpan(result));
    }

    /// <summary>Appends what is valid, until the limit is reached. Whole characters only: half a surrogate pair is none.</summary>
    void Append(List<char> to, string text, int limit)
    {
        var lines = Label?.IsMultiLine ?? false;
        var signed = Signs(to);
        for (var i = 0; i < text.Length && to.Count < limit; i++)
        {
            var c = text[i];
            if (c == '\r') c = i + 1 < text.Length && text[i + 1] == '\n' ? '\0' : '\n';
            if (c == '\n' && !lines || c == '\t') c = ' ';
            if (c != '\n' && char.IsControl(c)) continue;
            if (char.IsSurrogate(c))
            {
                if (!char.IsHighSurrogate(c) || i + 1 == text.Length || !char.IsLowSurrogate(text[i + 1])) continue;
                if (to.Count + 2 > limit) break;
                if (Validator != null ? Validator(CollectionsMarshal.AsSpan(to), to.Count, c) == 0
                    : Validates is not (Validation.None or Validation.Filename)) { i++; continue; }
                to.AddRange([c, text[++i]]);
                continue;
            }
            c = Validator != null ? Validator(CollectionsMarshal.AsSpan(to), to.Count, c) : !Enabled ? c : Valid(to, c, ref signed);
            if (c != 0) to.Add(c);
        }
    }

    (bool Minus, bool Point, bool Apostrophe) Signs(List<char> text)
    {
        if (Validates is not (Validation.Integer or Validation.Float or Validation.Name)) return default;
        return (text.Contains('-'), text.Contains('.'), text.Contains('\''));
    }

    char Valid(List<char> text, char c, ref (bool Minus, bool Point, bool Apostrophe) had)
    {
        var last = text.Count > 0 ? text[^1] : ' ';
        switch (Validates)
        {
            case Validation.Integer or Validation.Float:
                if (char.IsAsciiDigit(c)) return c;
                if (c == '-' && text.Count == 0 && !had.Minus) return Had(out had.Minus, c);
                return c == '.' && Validates == Validation.Float && !had.Point ? Had(out had.Point, c) : '\0';
            case Validation.Alphanumeric: return char.IsAsciiLetterOrDigit(c) ? c : '\0';
            case Validation.Username: return char.IsAsciiLetterOrDigit(c) ? char.ToLowerInvariant(c) : '\0';
            case Validation.Filename: return "\t\n\"*/:;<>\\^`|".Contains(c) ? '\0' : c;
            case Validation.Name:
                if (char.IsAsciiLetterLower(c)) return last == ' ' ? char.ToUpperInvariant(c) : c;
                if (char.IsAsciiLetterUpper(c)) return last is ' ' or '\'' ? c : char.ToLowerInvariant(c);
                if (c == ' ') return last is ' ' or '\'' ? '\0' : c;
                return c == '\'' && last != ' ' && !had.Apostrophe ? Had(out had.Apostrophe, c) : '\0';
            default: return c;
        }

        static char Had(out bool sign, char c)
        {
            sign = true;
            return c;
        }
    }

    public void Submit()
    {
        if (!Working) return;
        Tell(Submits);
        Node.Get<Listener>()?.Submit?.Invoke(Node);
        Save();
    }

    void Tell(Calls calls)
    {
        if (_current.Value != null) return;   // a call that changes another input starts no chain
        _current.Value = this;
        try { calls.Run(); }
        finally { _current.Value = null; }
    }

    public void Save()
    {
        if (SavedAs == "") return;
        if (_value == "") Prefs.Delete(SavedAs);
        else Prefs.Set(SavedAs, _value);
    }

    protected override void FirstFrame()
    {
        Init();
        if (SavedAs != "" && Prefs.Has(SavedAs) && _value == "") Set(Prefs.GetText(SavedAs));
        UpdateLabel();
    }

    void Init()
    {
        if (_defaultText != null || Label == null) return;
        (_defaultText, _defaultColor) = (Label.Text, Label.Color);
        Label.MarkupOn = false;
        if (Label.Align != TextAlign.Justified) return;
        Label.Align = TextAlign.Left;
        Log.Warning("Input fields using labels with justified alignment are not supported at this time");
    }
}
