namespace GaleHarbour;

// Whether the bars are on the screen.
public static partial class PublicUIMethod
{
    public enum MAIN_UI_STATE { FREE, FIX, RELEASE }

    static readonly PerWorld<MAIN_UI_STATE> _main_ui_state = new(() => MAIN_UI_STATE.FREE);

    static UIFormManager Forms => UIFormManager.Instance;
    static MainTopDlg? TopBar => Bar<MainTopDlg>();
    static MainBottomDlg? BottomBar => Bar<MainBottomDlg>();

    /// <summary>Bars outlive being closed, as when the game goes back to the title.</summary>
    static T? Bar<T>() where T : UIForm => Forms.FindUIForm<T>() is { Node.On: true } bar ? bar : Forms.OpenUIForm<T>();

    /// <summary>
    /// Shows or hides the bars, which stay away while a form is open that hides them; FIX keeps others from changing that until RELEASE.
    /// </summary>
    public static void MainUI(bool enable, MAIN_UI_STATE main_ui_state = MAIN_UI_STATE.FREE)
    {
        if (enable && Forms.AnyOpen(form => form.HidesBars)) return;
        if (main_ui_state == MAIN_UI_STATE.RELEASE) _main_ui_state.Value = main_ui_state = MAIN_UI_STATE.FREE;
        if (_main_ui_state.Value == MAIN_UI_STATE.FIX) return;
        _main_ui_state.Value = main_ui_state;
        if (enable) CamController_TerritoryShip.Leave();   // the bars would lie over her

        var top = TopBar;
        ShowHide(top, enable);
        ShowHide(BottomBar, enable);
        ShowHide(Forms.FindUIForm<MainWorkerDlg>(), enable && top?.GetMainTopStage == MainTopDlg.eMainTopStage.eMAINTOP_STAGE_TERRITORY);
        ShowHide(Forms.FindUIForm<OperateFleetDlg>(), enable);
        ShowHide(Forms.FindUIForm<MainReportDlg>(), enable);
    }

    static void ShowHide(UIForm? form, bool show)
    {
        if (form == null) return;
        if (show) form.Show();
        else form.Hide();
    }

    // The bars slide out of the way, or back.
    public static void MainUI_SetStateHIDE()
    {
        BottomBar?.HideMenu();
        TopBar?.HideMenu();
    }

    public static void MainUI_SetStateSHOW()
    {
        BottomBar?.Show();
        TopBar?.ShowMenu();
    }

    /// <summary>One that has never been open stays as it is, and so do those that a wide screen shows at its side.</summary>
    public static void ShowHideUIForm(UIForm? form, bool bShow)
    {
        if (form is { IsOpenInitialize: true } && !UIFormManager.IsAtSide(form)) ShowHide(form, bShow);
    }

    public static void UpdateResources() => TopBar?.UpdateData();

    /// <summary>Events have begun or ended, or the player has got further in one: whatever shows them follows, once a frame.</summary>
    public static void RefreshCombineEventUI() => GameEventController.Instance.PushUpdatedEvent(eGameEvent.EventsUpdated, 0);

    /// <summary>Opens a form by its class; one that there is not says so.</summary>
    public static void OpenDlg(string name)
    {
        var type = typeof(UIForm).Assembly.GetType($"{nameof(GaleHarbour)}.{name}");
        if (type is { IsAbstract: false } && type.IsSubclassOf(typeof(UIForm)) && Forms.GetUIForm(type) is { } form) form.Open();
        else ShowAlarmERROR_NOT_DEVELOPMENT_CONTENTS();
    }
}
