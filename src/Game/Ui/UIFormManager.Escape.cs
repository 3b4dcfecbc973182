namespace GaleHarbour;

// The way back: the Escape key, and a quick swipe to the right.
public sealed partial class UIFormManager
{
    const float LongestSwipe = 0.5f, ShortestSwipe = 0.33f;

    bool _blockEscape, _types;
    Vector2 firstPressPos;
    double dragTime;
    double _nextEnter;
    Node? hitStart;

    /// <summary>Asked in each frame before the key is looked at; true when it has used the key.</summary>
    public event Func<int, bool>? onAndroidEscape;

    public void BlockEscapeButton(bool block) => _blockEscape = block;

    protected override void Frame()
    {
        var typed = _types;   // then the key was the text's, and has done its work there
        _types = TextInput.Selection != null;
        var (enter, space) = (Input.KeyDown(Key.Enter), Input.KeyDown(Key.Space));
        if ((enter || space) && !typed && !_types && UiCamera.Looked > _nextEnter && !Waiting.Any
            && Foremost is { } form && (enter || form.GoesOnBySpace))
        {
            _nextEnter = UiCamera.Looked + UiCamera.Moment;
            form.PressMain();
        }
        if (Input.KeyDown(Key.Escape) && !_blockEscape && !typed
            && !(onAndroidEscape?.GetInvocationList().Cast<Func<int, bool>>().Count(ask => ask(0)) > 0)) onEscape();
        CheckSwipe();
    }

    /// <summary>The form that the player has to answer first.</summary>
    internal UIForm? Foremost => list_uiOpened.Where(form =>
        Ok(form) && form is { Visible: true, Closing: false } && !form.Manner.Idle && !form.IsStatic)
        .MaxBy(form => form.GetPanelDepth());

    /// <summary>Closes the topmost form that can be closed so; without one it goes back a stage, or asks whether to quit.</summary>
    public void onEscape(bool swipe = false)
    {
        if (Waiting.Any) return;
        var stage = GameMain.Instance.mainStage;
        for (var i = list_uiOpened.Count - 1; i >= 0; i--)
        {
            var form = list_uiOpened[i];
            if (Ok(form) && form is { Visible: true, Closing: false } && form.GoesBack()) return;
            if (!Ok(form) || form.IsStatic || !form.Visible || !(form.Node.LocalPos.Z >= 0) || form.IsChild
                || form.ignoreDeviceEsc) continue;
            if (stage == "ReplayBattleStage" && swipe && form is BattleOfMeridiaDlg) return;
            form.LeaveByEscape();
            return;
        }
        switch (stage)
        {
            case "StartStage" when GameFramework.Instance.GetLoginDlg() is { Visible: true } login:
                if (login.IsFirstMenu()) PublicUIMethod.ShowQuitPopupAtLogin();
                else login.BackToFirstMenu();
                break;
            case "StartStage": PublicUIMethod.ShowQuitPopup(); break;
            case "TerritoryStage" when !swipe: PublicUIMethod.ShowQuitPopup(); break;
            case "FieldMapStage" when !swipe
                && User.Instance.CheckCanMoveToField(): GameMain.Instance.ChangeStage(typeof(FieldStage)); break;
            case "WorldMapStage" when !swipe: GameMain.Instance.ChangeStage(typeof(FieldMapStage)); break;
            case "FieldStage" when !swipe:
                GameCameraController.Instance?.StopMoveForce();
                GameMain.Instance.ChangeStage(typeof(TerritoryStage));
                break;
            case "StoryStage" when !swipe: OpenUIForm<StoryProgressDlg>(); break;
            case "ReplayBattleStage" when !swipe: FindUIForm<BattleReplayDlg>()?.Replay_Close(); break;
        }
    }

    void CheckSwipe()
    {
        if (Input.Touches is not [var touch, ..]) return;
        switch (touch.Phase)
        {
            case TouchPhase.Began:
                firstPressPos = touch.Pos;
                dragTime = Clock.RealNow;
                hitStart = UiCamera.At(touch.Pos);
                break;
            case TouchPhase.Ended:
                var way = touch.Pos - firstPressPos;
                if (Clock.RealNow - dragTime <= LongestSwipe && way.X > ShortestSwipe * Display.Width
                    && MathF.Abs(way.Y) < way.Length() / 2 && IsSwipeArea(OrNull(hitStart))) onEscape(swipe: true);
                break;
        }
    }

    /// <summary>Sliders, texts, models that turn, lists that scroll sideways and some forms keep swipes for themselves.</summary>
    bool IsSwipeArea(Node? node)
    {
        if (node == null || TutorialManager.Instance.IsRunningGuide() || node.Layer == Layers.FormsOverlay) return false;
        if (node.GetAbove<Slider>() != null || node.GetAbove<TextInput>() != null || node.GetAbove<ModelView>() != null
            || node.GetAbove<ScrollView>()?.Movement == ScrollView.Ways.Horizontal) return false;
        var form = node.GetAbove<UIForm>();
        if (form?.Manner.NoSwipe == true || FindUIForm<ShipManagementDlg>() is { Visible: true }) return false;
        if (form?.Node.GetBelow<Slider>() is { } slider && slider.Node.Name != "Slider_Rum"
            && slider.Node.Find("Thumb") != null) return false;
        return !(Above(node, "GridItem_Resourcelist") && Above(node, "ExtensionWindow0"));

        static bool Above(Node? at, string name)
        {
            for (; at != null; at = at.Parent)
                if (at.Name.Contains(name)) return true;
            return false;
        }
    }

    /// <summary>Closes the topmost form when it is a pop-up.</summary>
    public void GetKeyDown_Escape()
    {
        if (list_uiOpened.LastOrDefault() is { UIType: UIForm.eUIType.UI_POPUP } top) top.CloseWithReason(UIForm.ReasonType.Escape);
    }
}
