using System.Collections;

namespace GaleHarbour;

/// <summary>
/// The base of every dialog. One instance is made, bound and set up once, opened and closed, and destroyed when it has closed unless
/// its class is <see cref="FormAttribute.Kept"/>.
/// </summary>
public abstract partial class UIForm : BoundPart
{
    public enum eUIType { UT_MAIN, UI_POPUP, UI_MAX }
    public enum ReasonType { None, Escape, AddNewForm }
    public enum ePlayTween { None, SkipTween, PlayTween, END }

    FormAttribute? _manner;
    internal FormAttribute Manner => _manner ??= FormAttribute.Of(GetType());

    const float invisible_zpos = -100, visible_zpos = 0;

    public UIFormManager Owner = null!;
    public eUIType UIType { get; set; }
    public ReasonType CloseReason;
    /// <summary>Whether the next open or close plays the form's tweens.</summary>
    public ePlayTween IsPlayTweenOpenClose { get; set; } = ePlayTween.PlayTween;
    /// <summary>Called whenever the form has closed.</summary>
    public Action? _closeFunc;
    Action? _closeFuncPrivate, callBack;
    UIForm[]? prevUIForms;
    readonly List<OnEventDispatchDelegate<eGameEvent>> _heard = [];

    /// <summary>Part of the screen that stays, such as a bar.</summary>
    public bool IsStatic { get; set; }
    public bool IsChild { get; set; }
    public bool ignoreDeviceEsc { get; set; }
    public bool ignoreOpenCheck { get; set; }
    /// <summary>While it is open no other form opens.</summary>
    public bool ignoreOtherDlg { get; set; }
    public bool Visible { get; set; }
    public bool Closing { get; protected set; }
    /// <summary>Its last tweens run, and then it has closed.</summary>
    internal bool Leaves;
    public bool IsOpenInitialize { get; protected set; }

    /// <summary>The bars of the screen make room while the form is open; pages do so by themselves.</summary>
    public virtual bool HidesBars => Node.Get<PageSheet>() != null;

    /// <summary>The changes and the events that the form wants to hear of.</summary>
    public virtual eGameEvent[] updateEventIDs => [];
    public virtual eGameEvent[] dispatchEventIDs => [];

    public virtual void BindUIControls() { }
    public virtual void BindUIEvents() { }
    public virtual void Init() { }
    /// <summary>The first time that this instance opens.</summary>
    public virtual void OpenInitialize() { }
    public virtual void SetControl() { }
    public virtual void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => Refresh();
    public virtual void OnGameEventDispatched(eGameEvent eventID, IEventDispatchParam? param) { }
    public virtual void OnLanguageChange() { }
    public virtual void Relogin_Refresh() { }
    public virtual void CloseProcess() { }
    /// <summary>Takes the way back for something of its own, such as a part that is folded out; false leaves it to others.</summary>
    public virtual bool GoesBack() => false;

    protected override void Created()
    {
        if (updateEventIDs.Length > 0) GameEventController.Instance.AttachUpdateListener(OnGameEventUpdated, updateEventIDs);
        if (dispatchEventIDs.Length > 0) GameEventController.Instance.AttachDispatchListener(OnGameEventDispatched, dispatchEventIDs);
    }

    protected override void Destroyed()
    {
        GameEventController.Instance.DetachUpdateListener(OnGameEventUpdated);
        GameEventController.Instance.DetachDispatchListener(OnGameEventDispatched);
        foreach (var heard in _heard) GameEventController.Instance.DetachDispatchListener(heard);
    }

    /// <summary>For parts that all forms of a kind have: they hear of an event as long as the form is there.</summary>
    public void Hear<T>(eGameEvent eventID, Action<T> heard) where T : class, IEventDispatchParam
    {
        OnEventDispatchDelegate<eGameEvent> listener = (_, param) => heard((T)param!);
        _heard.Add(listener);
        GameEventController.Instance.AttachDispatchListener(listener, [eventID]);
    }

    public virtual void Open()
    {
        Owner.Open(this);
        Closing = false;
        FirstOpen();
    }

    /// <summary>Closes other forms, which open again when this one has closed.</summary>
    public virtual void Open(UIForm[]? prevUIForms)
    {
        CloseReason = ReasonType.None;
        Open();
        this.prevUIForms = prevUIForms;
        foreach (var form in prevUIForms ?? []) if (Ok(form)) form.CloseWithReason(ReasonType.AddNewForm);
    }

    void FirstOpen()
    {
        // A form that was refused has closed again, and may be gone.
        if (IsOpenInitialize || !Alive) return;
        IsOpenInitialize = true;
        OpenInitialize();
    }

    public void CloseWithReason(ReasonType reason)
    {
        CloseReason = reason;
        Close();
    }

    /// <summary>Asks before a letter is lost.</summary>
    internal void LeaveByEscape()
    {
        void Leave() => CloseWithReason(ReasonType.Escape);
        if (Node.AllBelow<TextInput>().Exists(text => text is { IsTyped: true, Label.IsMultiLine: true }))
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), Text("UI_COMMON_TEXT_LOST"), Text("UI_COMMON_TEXT_LOSE"), Leave);
        else Leave();
    }

    public virtual void Close()
    {
        Closing = true;
        Owner.Close(this, Close_End);
    }

    public virtual void Close_End()
    {
        Closing = false;
        _closeFunc?.Invoke();
        _closeFuncPrivate?.Invoke();
        var before = prevUIForms;
        prevUIForms = null;
        foreach (var form in before ?? []) Owner.Reopen(form);
    }

    /// <summary>The forms that closed for this one stay closed.</summary>
    internal virtual void ForgetPrevious() => prevUIForms = null;
    /// <summary>The game begins anew: what was to follow when the form has closed no longer does.</summary>
    internal virtual void ForgetNext() => _closeFunc = null;

    public void CloseToTime(float seconds) => Call(Close, seconds);

    /// <summary>A task that ends when the form has closed; the last one to wait is the one that is told.</summary>
    public IEnumerator WaitForClose()
    {
        if (!Node.OnInScene) yield break;
        var closed = false;
        _closeFuncPrivate = () =>
        {
            closed = true;
            _closeFuncPrivate = null;
        };
        while (!closed && Alive) yield return null;
    }

    /// <summary>
    /// Makes a button close the form, with a click. The round one of a header does so by itself, until the form gives it something else to
    /// do.
    /// </summary>
    public void BindClose(Enum button)
    {
        BindButton(button, Close);
        BindBeside(GetGameObject(button));
    }

    internal void BindWayOut()
    {
        if (Node.GetBelow<WayOut>(includeOff: true)?.Node is not { } button) return;
        Controls.OnClick(button, _ => Close());
        BindBeside(button);
    }

    /// <summary>
    /// A tap beside a popup does what the button does that leads out of it, unless the form has a use of its own for such taps.
    /// </summary>
    void BindBeside(Node? button)
    {
        if (button == null || Node.Find("Back_Collider") is not { } beside || Listener.On(beside).Click != null) return;
        Listener.On(beside).Click = _ =>
        {
            // What was typed is not lost by accident.
            if (button.OnInScene && !Node.AllBelow<TextInput>().Any(input => input.IsTyped)) Listener.On(button).Click?.Invoke(button);
        };
    }

    /// <summary>What the Enter key presses: the button with which most players answer a message.</summary>
    protected virtual Enum? MainButton => null;
    /// <summary>People talk, and the space bar brings the next line, too; it never answers a question.</summary>
    internal virtual bool GoesOnBySpace => false;

    internal void PressMain()
    {
        if (UiCamera.Looked >= _newUntil && MainButton is { } button && GetGameObject(button) is { OnInScene: true } node) Listener.On(node).Click?.Invoke(node);
    }

    /// <summary>Reports what the player has tapped to the lesson that may wait for it.</summary>
    public void TellLesson(Enum button) => TutorialManager.Instance.OnClear(TutorialStep_Type.DLGCLICK, Node.Name, button.ToString());
    protected void TellLesson(Node button) => TutorialManager.Instance.OnClear(TutorialStep_Type.DLGCLICK, Node.Name, button.Name);

    public virtual void Delete() => Owner.Delete(this);

    /// <summary>Out of view for a while; it stays open.</summary>
    public virtual void Hide() => SetVisible(false, invisible_zpos);
    public virtual void Show() => SetVisible(true, visible_zpos);
    internal bool IsOutOfView => Node.Pos.Z < invisible_zpos / 2;

    void SetVisible(bool visible, float z)
    {
        Visible = visible;
        Node.Pos = Node.Pos with { Z = z };
    }

    /// <summary>Makes a scroll view as high as its text, until that has to scroll, and lays the form out anew.</summary>
    protected void FitToText(Enum view, Enum text, float least = 110, float most = 620)
    {
        if (FindControl<Cell>(view) is { } room && FindControl<Cell>(text) is { } label)
        {
            var edges = 2 * (FindControl<ScrollView>(view)?.Panel.Softness.Y ?? 0);
            room.Height = Math.Clamp(label.HeightFor(room.Size.X) + edges, least, most);
        }
        Node.Get<Cell>()?.Lay();
        FindControl<ScrollView>(view)?.ResetPosition();
    }

    public void SetCallBack(Action? call) => callBack = call;
    public virtual void Refresh() => callBack?.Invoke();

    public int GetPanelDepth() => Node.Get<Panel>()?.Depth ?? 0;

    /// <summary>Puts the form's panels one above the other from this depth on, in the order that they have.</summary>
    public void SetPanelDepth(int depth)
    {
        if (Node.Get<Panel>() == null) return;
        foreach (var panel in Node.AllBelow<Panel>(includeOff: true).OrderBy(p => p.Depth)) panel.Depth = depth++;
    }

    public void SetPanelDepth_ByLastDepth(UIForm dlg) => Owner.SetPanelDepth_ByLastDepth(dlg);
    public void SetFowardDepth(UIForm dlg) => SetPanelDepth(dlg.GetPanelDepth() + 1);

    public void DecreasePanelDepth(int amount)
    {
        if (Node.Get<Panel>() == null) return;
        foreach (var panel in Node.AllBelow<Panel>(includeOff: true)) panel.Depth -= amount;
    }

    public void LookAtCamera_3DUI(Camera? camera)
    {
        if (Ok(camera)) Node.Rot = camera.Node.Rot;
    }

    /// <summary>Puts the form into the scene, at a node's head-up place, and lets it go there.</summary>
    public void SetParent(Node? parentObj, Vector3 localePos, Vector3 localScale)
    {
        Owner.SetPickedGameObject(parentObj);
        if (parentObj != null) Node.SetParent(parentObj.Find("DM_Headup") ?? parentObj, keepWorld: false);
        else Node.SetParent(null);
        LookAtCamera_3DUI(GameCameraController.Instance?.GetCamera(GameCameraController.CameraLayerType.C4));
        (Node.LocalPos, Node.LocalScale) = (localePos, localScale);
        if (parentObj != null) Node.SetParent(null);
    }
}
