using System.Collections;

namespace GaleHarbour;

/// <summary>People of the story talk with each other, before the scene alone; a tap brings the next line.</summary>
[Form(Kept = true, BesideOthers = true, Above = 901)]
public sealed class StoryDialogBoxDlg : UIForm
{
    public enum Components { Back_Collider, PortraitOffset_1, PortraitOffset_2, PortraitOffset_3, Window, Label_Detail, Topbar,
        Label_Title, Sprite_Next }

    public enum CharacterPosition { Unknown, Left, Center, Right, Count }

    const float Solemn = 0.35f;   // seconds before a tap can bring the next line
    const float Listening = 0.82f, Arrival = 0.3f, Startled = 0.4f;
    static readonly Color _listener = new(0.62f, 0.62f, 0.7f, 1);

    /// <summary>Who stands at each place now.</summary>
    readonly StoryPerson?[] _standing = new StoryPerson?[(int)CharacterPosition.Count];
    readonly Vector3[] _home = new Vector3[(int)CharacterPosition.Count];
    readonly List<StoryScriptInfo> _lines = [];
    int _now;
    double _since;
    Action? _ended;
    Action<StoryPerson>? _speaks;

    public override bool HidesBars => true;
    /// <summary>The last line has been read.</summary>
    public bool IsComplete => _now >= _lines.Count;
    /// <summary>The player has closed the box before the last line.</summary>
    public bool WasLeft { get; private set; }

    protected override Enum MainButton => Components.Back_Collider;
    internal override bool GoesOnBySpace => true;
    public override void BindUIEvents() => BindButton(Components.Back_Collider, Next);

    public override void OpenInitialize()
    {
        Node.Get<Cell>()?.Lay();
        for (var place = CharacterPosition.Left; place < CharacterPosition.Count; place++) _home[(int)place] = At(place).LocalPos;
    }

    Node At(CharacterPosition place) => GetGameObject(Components.PortraitOffset_1 + (int)place - 1)!;

    /// <summary>Opens the box with a talk. The call comes once, also when the box is closed before the last line.</summary>
    /// <param name="speaks">Hears who speaks with each line.</param>
    public static void Say(IEnumerable<StoryScriptInfo> lines, Action? ended = null, Action<StoryPerson>? speaks = null)
    {
        if (UIFormManager.Instance.GetUIForm<StoryDialogBoxDlg>() is { } box) box.Begin(lines, ended, speaks);
        else ended?.Invoke();
    }

    /// <summary>Goes on talking after the lines that are still to come.</summary>
    public void AddScript(IEnumerable<StoryScriptInfo> lines) => _lines.AddRange(lines);

    void Begin(IEnumerable<StoryScriptInfo> lines, Action? ended, Action<StoryPerson>? speaks)
    {
        _lines.Clear();
        AddScript(lines);
        _now = 0;
        _ended = ended;
        _speaks = speaks;
        WasLeft = false;
        if (_lines.Count == 0)
        {
            Close();
            return;
        }
        Open();
        for (var place = CharacterPosition.Left; place < CharacterPosition.Count; place++) Leave(place);
        ignoreDeviceEsc = GameMain.IsStoryStage;
        Node.SetLayerDeep(Layers.FormsOverlay);
        UIFormManager.Instance.HideDrawingByRenderLayer();
        UIFormManager.Instance.FindUIForm<PopUpAlarmDlg>()?.GiveWay();
        ShowLine();
    }

    void ShowLine()
    {
        var line = _lines[_now];
        var speaks = line.Place is CharacterPosition.Center or CharacterPosition.Right ? line.Place : CharacterPosition.Left;
        for (var place = CharacterPosition.Left; place < CharacterPosition.Count; place++)
        {
            if (place == speaks && line.Who.Portrait != "") Speak(place, line);
            else if (line.Alone) Leave(place);
            else Listen(place);
        }
        SetActive(Components.Topbar, line.Who.Name != "");
        var plate = GetGameObject(Components.Topbar)!;
        plate.LocalPos = plate.LocalPos with { X = _home[(int)speaks].X };
        SetText(Components.Label_Title, line.Who.Name);
        SetText(Components.Label_Detail, Text(line.TextKey).Replace("{0}", StoryPerson.Lord.Name));
        _since = Clock.RealNow;
        _speaks?.Invoke(line.Who);
    }

    /// <summary>Comes in from the side, or steps forward.</summary>
    void Speak(CharacterPosition place, StoryScriptInfo line)
    {
        const float Aside = 90;
        var (person, home) = (At(place), _home[(int)place]);
        if (_standing[(int)place] != line.Who)
        {
            _standing[(int)place] = line.Who;
            PublicUIMethod.SetPortrait2D(person, line.Who.Portrait);
            person.LocalPos = home with { X = home.X + Aside * MathF.Sign(home.X) };
        }
        person.Get<Sprite>()!.Color = Color.White;
        Tween.Move(person, home, Arrival).Ease(Ease.OutCubic);
        Tween.Scale(person, 1, Arrival).Ease(Ease.OutCubic);
        if (line.Shakes) Run(Shake(person));
    }

    void Listen(CharacterPosition place)
    {
        if (_standing[(int)place] == null) return;
        At(place).Get<Sprite>()!.Color = _listener;
        Tween.Scale(At(place), Listening, Arrival).Ease(Ease.OutCubic);
        // He shrinks around his middle, and must not hang over the text.
        var home = _home[(int)place];
        Tween.Move(At(place), home with { Y = home.Y - (1 - Listening) * At(place).Get<Sprite>()!.Height / 2 }, Arrival).Ease(Ease.OutCubic);
    }

    void Leave(CharacterPosition place)
    {
        _standing[(int)place] = null;
        At(place).On = false;
    }

    static IEnumerator Shake(Node person)
    {
        const float Far = 14, Times = 5, Seconds = 0.5f;
        yield return Wait.Sec(Startled);
        var home = person.LocalPos;
        Tween.Float(0, 1, Seconds,
            at => person.LocalPos = home with { X = home.X + (1 - at) * Far * MathF.Sin(at * Times * MathF.Tau) }, person);
    }

    void Next()
    {
        if (Clock.RealNow - _since < Solemn || IsComplete) return;
        if (++_now < _lines.Count) ShowLine();
        else Close();
    }

    internal override void ForgetNext() => _ended = null;

    public override void Close_End()
    {
        WasLeft = !IsComplete;
        _now = _lines.Count;
        UIFormManager.Instance.ShowDrawingByRenderLayer();
        UiCamera.SkipTaps();
        base.Close_End();
        var ended = _ended;
        _ended = null;
        ended?.Invoke();
    }
}
