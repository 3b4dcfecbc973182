namespace GaleHarbour;

/// <summary>A ring of buttons in the scene, over what the player has tapped.</summary>
public abstract class RingMenu : UIForm
{
    /// <summary>The controls of one button.</summary>
    /// <param name="Mark">Shown while an event favours it.</param>
    protected readonly record struct Slot(Enum Button, Enum Label, Enum Sprite, Enum? Mark = null);

    /// <summary>
    /// What bars and buttons take up at the screen's edges, in units of the forms; those at the side make room for many buttons.
    /// </summary>
    const float Side = 10, WideSide = 116, Top = 130;
    public const float Bottom = 246;

    List<MenuButton> _buttons = [];
    Node? _effect;
    /// <summary>What the ring takes up around its middle, with all buttons in their places.</summary>
    Rect _reach;

    /// <summary>The seconds in which the buttons fly to their places.</summary>
    const float Flight = 0.22f;
    double _settlesAt;

    /// <summary>Buttons that still fly cannot have been aimed at.</summary>
    protected override bool TakesTaps => base.TakesTaps && Clock.RealNow >= _settlesAt;

    /// <summary>The places that the template has for buttons.</summary>
    protected abstract Slot[] Slots { get; }
    public IReadOnlyList<MenuButton> Buttons => _buttons;

    protected virtual float Scale => 0.045f;

    /// <summary>How many places a button stands from the lowest point of the arc, to the right.</summary>
    protected virtual float PlaceOf(int slot) => slot - (_buttons.Count - 1) / 2f;

    Node Ring => GetGameObject(Slots[0].Button)!.Parent!;

    /// <summary>
    /// As large on the screen from everywhere, for its buttons must be hit. The camera goes no farther than the port does: at its end the
    /// ring stands beside what it is about, rather than beyond the screen or below the bars.
    /// </summary>
    protected override void LateFrame()
    {
        SceneSign.Face(Node, Scale * UiRoot.Shrunk / SceneSign.Size * SceneSign.Distance(Node), steady: 1);
        if (_buttons.Count == 0) return;
        var (pixel, side) = (1 / UiRoot.PixelSize, _buttons.Count > 2 ? Side : WideSide);
        var free = Rect.Between(new(side * pixel, Bottom * pixel), new(Display.Width - side * pixel, Display.Height - Top * pixel));
        Ring.LocalPos = new(SceneSign.Aside(Node, _reach, free), 0);
    }

    public override void BindUIEvents()
    {
        for (var i = 0; i < Slots.Length; i++)
        {
            var slot = i;
            BindButton(Slots[i].Button, () => Tap(slot));
            BindButton(Slots[i].Label, () => Tap(slot));   // beside the buttons a tap closes the ring
        }
    }

    public override void Init()
    {
        IsStatic = true;
        Node.Get<Cell>()?.Lay();
    }

    public override void Open()
    {
        base.Open();
        Node.Get<Panel>()?.Depth = 3;   // before the signs over other things
        UIFormManager.Instance.FindUIForm<OperateFleetDlg>()?.Unfold(false);   // there is no room for both
        _buttons = [];
        Refresh();
    }

    /// <summary>Shows the buttons, unless they are the same as before.</summary>
    protected void Offer(List<MenuButton> buttons)
    {
        var before = _buttons;
        _buttons = buttons.Count > Slots.Length ? buttons[..Slots.Length] : buttons;
        if (_buttons.Count > 0 && _buttons.Select(button => button.Text).SequenceEqual(before.Select(button => button.Text))) return;
        for (var i = 0; i < Slots.Length; i++) SetActive(Slots[i].Button, false);
        _reach = Widget.BoundsOf(Ring) ?? default;   // of the name
        for (var i = 0; i < Slots.Length; i++)
        {
            var slot = Slots[i];
            SetActive(slot.Button, i < _buttons.Count);
            if (i >= _buttons.Count) continue;
            SetText(slot.Label, Text(_buttons[i].Text));
            SetSprite(slot.Sprite, _buttons[i].Icon);
            if (slot.Mark != null) SetActive(slot.Mark, _buttons[i].Marked);
            FlyOut(GetGameObject(slot.Button)!, i);
        }
        _settlesAt = Clock.RealNow + Flight;
        MakeRoom(NeedsRoom);
        if (!IsCalling(ShowWaits)) Call(ShowWaits, 0, 1);
        ReleaseEffect();
        CancelCall(PointOut);
        Call(PointOut, 0.25f);   // when the buttons are in their places
    }

    /// <summary>Makes way for what unfolds over the scene: a ring would shine through.</summary>
    public static void CloseAny()
    {
        UIFormManager.Instance.CloseUIForm<MainBuildSelectDlg>();
        UIFormManager.Instance.CloseUIForm<MainFieldSelectDlg>();
        UIFormManager.Instance.CloseUIForm<FleetSelectDlg>();
    }

    void ShowWaits()
    {
        for (var i = 0; i < _buttons.Count; i++)
            if (_buttons[i].ReadyAt > 0)
                SetText(Slots[i].Label, ServerClock.Left(_buttons[i].ReadyAt) is > 0 and var left
                    ? PublicMethod.TimeToString(left) : Text(_buttons[i].Text));
    }

    public override bool GoesBack()
    {
        Close();
        return true;
    }

    void PointOut()
    {
        if (Visible && !Closing && !Ok(_effect)) ShowEffect(Next());
    }

    /// <summary>The button that the player is shown to; -1 for none.</summary>
    protected abstract int Next();

    /// <summary>The buttons fly from the middle to their places on an arc below it.</summary>
    void FlyOut(Node button, int slot)
    {
        // Four and more stand closer, and smaller, so that the outer ones and their names stay on the screen.
        var (width, height, step, size) = _buttons.Count > 3 ? (138, 146, 0.74f, 0.76f) : (168, 146, 0.79f, 1);
        var (sin, cos) = MathF.SinCos(-MathF.PI / 2 + PlaceOf(slot) * step);
        var place = new Vector2(cos * width, sin * height);
        if (Widget.BoundsOf(button) is { } area)
            _reach = Rect.Between(Vector2.Min(new(_reach.X, _reach.Y), place + size * new Vector2(area.X, area.Y)),
                Vector2.Max(new(_reach.Right, _reach.Top), place + size * new Vector2(area.Right, area.Top)));
        Tween.Kill(button);
        (button.LocalPos, button.LocalScale) = (default, new(0.3f));
        Tween.Move(button, new(place, 0), Flight).Ease(Ease.OutBack);
        Tween.Scale(button, size, Flight).Ease(Ease.OutQuad);
    }

    void Tap(int slot)
    {
        if (slot >= _buttons.Count || Closing) return;
        PublicSoundMethod.Play_SelectIcon();
        TellLesson(GetGameObject(Slots[slot].Button)!);
        var tapped = _buttons[slot];
        if (tapped.Refuses()) return;
        Close();
        tapped.Tap();
    }

    /// <summary>The button that has this picture now.</summary>
    public Node? ButtonWith(string icon) =>
        _buttons.FindIndex(button => button.Icon == icon) is >= 0 and var slot ? GetGameObject(Slots[slot].Button) : null;

    const int Behind = -2;   // the glow stands around the disc, not over its picture

    /// <summary>Points out one of the buttons to a beginner.</summary>
    public void ShowEffect(string icon) => ShowEffect(_buttons.FindIndex(button => button.Icon == icon));
    public void ShowEffect(int button)
    {
        ReleaseEffect();
        if (button >= 0 && button < _buttons.Count)
            _effect = FXManager.Instance.AcquireInstance(KIND_OBJ.FX_UI_Strengthen_Button, GetGameObject(Slots[button].Button)!,
                zOffset: Behind, manageTimeLife: false);
        _effect?.SetLayerDeep(Layers.C4);
    }

    void ReleaseEffect()
    {
        if (Ok(_effect)) FXManager.Instance.ReleaseInstance(KIND_OBJ.FX_UI_Strengthen_Button, _effect);
        _effect = null;
    }

    /// <summary>Many buttons reach as far as those at the screen's side.</summary>
    public bool NeedsRoom => _buttons.Count > 2;

    static void MakeRoom(bool needed)
    {
        UIFormManager.Instance.FindUIForm<MainTopDlg>()?.ShowModes(!needed);
        UIFormManager.Instance.FindUIForm<MainWorkerDlg>()?.ShowButtons(!needed);
        UIFormManager.Instance.FindUIForm<MainReportDlg>()?.ShowButton(!needed);
        UIFormManager.Instance.FindUIForm<MainBottomDlg>()?.ShowAlarmInfo();
    }

    public override void CloseProcess()
    {
        base.CloseProcess();
        MakeRoom(false);
    }

    public override void Close_End()
    {
        base.Close_End();
        ReleaseEffect();
    }
}
