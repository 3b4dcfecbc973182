namespace GaleHarbour;

/// <summary>Somebody of the harbour speaks to the player, line by line.</summary>
[Form(Above = 901)]
public sealed class Guide_BoxDlg : UIForm
{
    public enum Speaker { Tansy, Rook, System, Ilvesa, Lord, Army }

    /// <param name="Tier">Of the army, who speaks.</param>
    public readonly record struct Line(Speaker Who, string Key, int Tier = 0)
    {
        public static implicit operator Line((Speaker Who, string Key) line) => new(line.Who, line.Key);
    }

    public enum Components { Back_Collider, Window, PortraitOffset, Sprite_Portrait, Label_Title, Label_Story, Sprite_Next, Button_Known,
        Present, Sprite_Present, Label_Present }

    const float Solemn = 0.35f;   // seconds before a tap can bring the next line
    static readonly (float Middle, float Width) _besideFace = (95, 420), _alone = (0, 600);

    static readonly (string Name, string Portrait)[] _speakers =
        [("UI_QUEST_NPC_NAME_TOBINMARSH", "TobinMarsh"), ("STORYMODE_NPC_NAME_ROOKVANNOR", "RookVannor"), ("UI_COMMON_NOTICE", ""),
            ("STORYMODE_NPC_NAME_ILVESA", "Ilvesa")];

    Line[] _lines = [];
    bool _isLesson;
    int _now;
    double _since;
    Action? _ended;
    string _named = "";

    protected override Enum MainButton => Components.Back_Collider;
    internal override bool GoesOnBySpace => true;

    public override void BindUIEvents()
    {
        BindButton(Components.Back_Collider, Next);
        BindButton(Components.Button_Known, TutorialManager.Instance.Dismiss);
    }

    /// <summary>Escape brings the next line, too.</summary>
    public override bool GoesBack()
    {
        Next();
        return true;
    }

    public override void Init() => (ignoreDeviceEsc, ignoreOpenCheck) = (true, true);

    /// <param name="named">Who or what the lines are about, where they leave room for it.</param>
    /// <param name="present">What the player has been given with these words.</param>
    public void Say(Line[] lines, Action ended, string named = "", Item? present = null, bool isLesson = false)
    {
        _isLesson = isLesson;
        _lines = lines;
        _now = 0;
        _ended = ended;
        _named = named;
        Open();
        // At the end of a lesson there is nothing to leave out
        SetActive(Components.Button_Known, isLesson && TutorialManager.Instance.CurrentGuide is { IsRunning: true } guide
            && guide.GetCurrentStep()?.Index < guide.Steps.Count - 1);
        SetActive(Components.Present, present != null);
        if (present != null && TableItemInfo.Instance.Get(present.kind) is { } item)
        {
            SetSprite(Components.Sprite_Present, item.atlasName, item.itemIcon);
            SetText(Components.Label_Present, $"{Text(item.itemName)} × {present.num:N0}");
        }
        ShowLine();
    }

    /// <summary>What belongs to a lesson ends with it; others have their say.</summary>
    public static void EndLesson()
    {
        if (UIFormManager.Instance.FindUIForm<Guide_BoxDlg>() is { _isLesson: true } talk) talk.Hush();
    }

    /// <summary>Ends the talk without telling anybody.</summary>
    void Hush()
    {
        _ended = null;
        Close();
    }

    public override void Close()
    {
        if (Visible) UiCamera.SkipTaps();
        base.Close();
    }

    void ShowLine()
    {
        var (who, key, tier) = _lines[_now];
        var (name, portrait) = who == Speaker.Army
            ? (TableBarrackInfo.Instance.Get(tier)?.Name ?? "", NrBarrackDataInfo.GetKindSpriteName(tier))
            : who == Speaker.Lord ? (User.Instance.LORD.GetName(), "0") : _speakers[(int)who];
        SetActive(Components.PortraitOffset, portrait != "");
        var (middle, width) = portrait != "" ? _besideFace : _alone;   // no gap where nobody's face is
        foreach (var text in (ReadOnlySpan<Components>)[Components.Label_Title, Components.Label_Story])
        {
            var label = GetControl<Label>(text);
            label.Size = label.Size with { X = width };
            label.Node.LocalPos = label.Node.LocalPos with { X = middle };
        }
        if (portrait != "") SetPortrait_NPC(Components.Sprite_Portrait, portrait);
        SetText(Components.Label_Title, who == Speaker.Lord ? Markup.Escape(name) : Text(name));
        SetText(Components.Label_Story, _named == "" ? Text(key) : string.Format(Text(key), $"[b]{Markup.Escape(_named)}[/b]"));
        _since = Clock.RealNow;
    }

    void Next()
    {
        if (Clock.RealNow - _since < Solemn) return;
        if (++_now < _lines.Length)
        {
            ShowLine();
            return;
        }
        var ended = _ended;
        Hush();
        ended?.Invoke();
    }
}
