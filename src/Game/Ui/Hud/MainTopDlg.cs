namespace GaleHarbour;

/// <summary>The bar at the top of the screen: stocks, the lord, running buffs, and buttons for what is going on.</summary>
[Form(Kept = true, Stays = true, BesideOthers = true, Idle = true, InFilms = true)]
public sealed partial class MainTopDlg : MainBar
{
    public enum eMainTopStage { eMAINTOP_STAGE_NONE = -1, eMAINTOP_STAGE_TERRITORY, eMAINTOP_STAGE_FIELD, eMAINTOP_STAGE_STORY }

    public enum Components
    {
        Animation_Anchor_Top, Animation_Anchor_TopLeft, Animation_Anchor_TopRight, Buttons,
        Slider_Resource_01, Slider_Resource_02, Slider_Resource_04, Label_Bread, Label_Wood, Label_Silver,
        Button_UserPortrait, User_Portrait, Label_Level, Sprite_Bluegaege, Sprite_Greengaege, Notice_Number, Label_Noticel_Number,
        Button_Detail_Info, Ani_Battle_Detail_Info, Sprite_TotalPower, Sprite_PowerReward, Label_Combatpower, Slider_SmallGauge,
        Sprite_DetailList_WindowDown, Grid_Score, Label_NoScore,
        Label_Ship_Power, Label_Striking_Power, Label_House_Power, Label_Lord_Power, Label_Making_Power, Label_Reserch_Power,
        BuffList, BuffItem_Odd1, BuffItem_Odd2, BuffItem_Odd3, BuffItem_Odd4, BuffItem_Odd5, BuffItem_More,
        Sprite_BuffItem_Odd1, Sprite_BuffItem_Odd2, Sprite_BuffItem_Odd3, Sprite_BuffItem_Odd4, Sprite_BuffItem_Odd5,
        Sprite_BuffItemGlow_Odd1, Sprite_BuffItemGlow_Odd2, Sprite_BuffItemGlow_Odd3, Sprite_BuffItemGlow_Odd4, Sprite_BuffItemGlow_Odd5,
        Sprite_TimeGaugeOdd1, Sprite_TimeGaugeOdd2, Sprite_TimeGaugeOdd3, Sprite_TimeGaugeOdd4, Sprite_TimeGaugeOdd5,
        BuffTooltip, Grid_BuffToolTip, Sprite_FurtherBg, Event_Pivot, Grid_Event,
        Button_ShopItem, Notice_Event, Label_ShopYellowNum, Button_Package, Sprite_Packgae, Label_RestTime, Button_SpecialShop,
        Label_RestTime_SpecialShop, Button_SpecialStorePopup, Sprite_SpecialStorePopup, Label_SpecialStorePopup, Sprite_Speech,
        Label_Speech,
        Button_SecretRequest, Notice_EventYellowDot2, Label_ShopYellowNum2, Button_UniqueShip, Sprite_UniqueShip,
        Label_Button_Unique_RestTime, Button_StoryTime, Label_Time,
        Button_MermaidCombat, Label_MermaidTime, Button_ShipRecovery, Label_TimeLeft, Button_ProtectConfine, Label_TimeLeft_02,
        Button_Return_Event, Label_Return_Time, BattlePoint, Sprite_BattlePoint, Label_BattlePower, Label_PointChange,
        MyGrade, Label_MyGrade, Button_Return, Label_LastTime, Button_Question,
    }

    /// <summary>What folds out, and the button that does it.</summary>
    static readonly (Components Fold, Components Button)[] _openParts =
        [(Components.Ani_Battle_Detail_Info, Components.Button_Detail_Info), (Components.BuffTooltip, Components.BuffList),
            (Components.Event_Pivot, Components.Button_ShopItem)];

    TopResourceBar _stocks = null!;

    static Lord LORD => User.Instance.LORD;
    static bool IsStart => OrNull(GameMain.Instance)?.mainStage == nameof(StartStage);

    public eMainTopStage GetMainTopStage { get; private set; } = eMainTopStage.eMAINTOP_STAGE_NONE;

    public override eGameEvent[] updateEventIDs =>
    [
        eGameEvent.UserAssetsUpdated, eGameEvent.UserLordInfoUpdated, eGameEvent.ShipDataUpdated, eGameEvent.StoryModeUpdated,
        eGameEvent.BuildingDataUpdated, eGameEvent.StageChanged, eGameEvent.NewSecretMissionUpdated,
        eGameEvent.WorksUpdated, eGameEvent.ShopUpdated, eGameEvent.EventsUpdated, eGameEvent.BattlePowerUpdated, eGameEvent.QuestsUpdated,
        eGameEvent.BattleRoyalUpdated, eGameEvent.Items, eGameEvent.LimitsUpdated, eGameEvent.MailUpdated,
    ];

    /// <summary>What the number at the events' button counts: what they bring, what the bag can pay there, letters of the shop.</summary>
    static readonly eGameEvent[] _ofEvents = [eGameEvent.EventsUpdated, eGameEvent.Items, eGameEvent.LimitsUpdated, eGameEvent.MailUpdated];

    public override void BindUIControls()
    {
        _stocks = Node.Add<TopResourceBar>();
        Slide = new(this, (Components.Animation_Anchor_Top, new(0, 200, 0)), (Components.Animation_Anchor_TopLeft, new(0, 240, 0)),
            (Components.Animation_Anchor_TopRight, new(180, 0, 0)));
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_UserPortrait, OnClick_Portrait);
        BindButton(Components.Button_Detail_Info, OnClick_Button_DetainInfo);
        BindButton(Components.Sprite_PowerReward, OnClick_Button_DetainInfo);
        BindPower();
        BindBuffs();
        BindEvents();
        BindShops();
        BindModes();
        foreach (var fold in _openParts.Select(part => part.Fold).Append(Components.Sprite_DetailList_WindowDown))
            GetControl<Widget>(fold).FitsCollider = true;   // a tap beside its rows is none on the port
    }

    public override void Init()
    {
        IsStatic = true;
        SetPanelDepth(GetPanelDepth());   // lists lie before what they lie on, for touches, too
    }

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        // With the depot the room grows
        if (changes.ContainsKey(eGameEvent.UserAssetsUpdated) || changes.ContainsKey(eGameEvent.BuildingDataUpdated)) UpdateAssetsGauge();
        if (changes.ContainsKey(eGameEvent.UserLordInfoUpdated)) UpdateLordInfo();
        if (_ofEvents.Any(changes.ContainsKey)) UpdateCombineEventUI();
        if (changes.ContainsKey(eGameEvent.BattlePowerUpdated)) OnBattlePower();
        else if (changes.ContainsKey(eGameEvent.QuestsUpdated)) updateBattlePower();
        if (changes.ContainsKey(eGameEvent.WorksUpdated))
        {
            updateBuffList();
            UpdateShieldRestrictionTime();
        }
        UpdateModes();
    }

    public override void Open()
    {
        base.Open();
        UpdateData();
        if (!IsCalling(EverySecond)) Call(EverySecond, 1, 1);
        if (!IsCalling(RemindOfStore)) Call(RemindOfStore, HalfHour, HalfHour);
        if (!IsCalling(RemindOfShip)) Call(RemindOfShip, FiveMinutes, FiveMinutes);
        HttpRequestShopPackageNotice();
        GameMain.Instance?.StartUpdateSpecailShopIcon();
    }

    public override void Close_End()
    {
        base.Close_End();
        CancelCalls();
    }

    public override void Hide()
    {
        base.Hide();
        FoldAll();
    }

    public override void Show()
    {
        base.Show();
        ShowMenu();
    }

    public override void Relogin_Refresh() => UpdateData();
    public override void OnLanguageChange() => UpdateData();

    /// <summary>A touch beside what is folded out folds it in.</summary>
    protected override void Frame()
    {
        if (UiCamera.Down.Count == 0) return;
        foreach (var (fold, button) in _openParts)
        {
            if (!IsActive(fold)) continue;
            foreach (var touch in UiCamera.Down)
                if (touch.PressTime > Clock.RealNow - 0.1 && touch.Pressed is { } pressed && !IsIn(pressed, GetGameObject(fold))
                    && !IsIn(pressed, GetGameObject(button))) SetActive(fold, false);
        }
    }

    public override bool GoesBack()
    {
        var any = Array.Exists(_openParts, part => IsActive(part.Fold));
        FoldAll();
        return any;
    }

    static bool IsIn(Node? node, Node? above)
    {
        while (node != null && node != above) node = node.Parent;
        return node != null;
    }

    void EverySecond()
    {
        UpdateShieldRestrictionTime();
        UpdateLordStamina();
        UpdateModes();
        UpdateBuff();
        CheckSpecialEvent();
    }

    public void SetStage(eMainTopStage stage)
    {
        GetMainTopStage = stage;
        PublicUIMethod.ShowHideUIForm(UIFormManager.Instance.FindUIForm<MainWorkerDlg>(),
            Visible && stage == eMainTopStage.eMAINTOP_STAGE_TERRITORY);
        // Who was sent to a house has its menu before him by now
        ShowModes(!UIFormManager.Instance.AnyOpen(form => form is RingMenu { NeedsRoom: true }));
        UpdateModes();
    }

    /// <summary>Everything on the bar.</summary>
    public void UpdateData()
    {
        if (IsStart) return;
        _stocks.UpdateResources();
        UpdateAssetsGauge();
        UpdateLordInfo();
        updateBattlePower();
        updateBuffList();
        UpdateShieldRestrictionTime();
        UpdateModes();
    }

    protected override void TurnedOn()
    {
        base.TurnedOn();
        UpdateData();
    }

    protected override void TurnedOff()
    {
        base.TurnedOff();
        _rising = 0;
    }

    public override void ShowMenu()
    {
        if (Closing || IsFixed) return;
        UITouchDlg.HideUI();
        base.ShowMenu();
    }

    /// <summary>In place of the others. Whoever has tapped its button twice does not fold it in again.</summary>
    void Unfold(Components fold)
    {
        FoldAll();
        Hush();
        RingMenu.CloseAny();
        UIFormManager.Instance.FindUIForm<OperateFleetDlg>()?.Unfold(false);
        SetActive(fold, true);
        MeanAnew();
        DoScaleForwardBase(fold);
    }

    void FoldAll()
    {
        foreach (var (fold, _) in _openParts) SetActive(fold, false);
    }

    public override void HideMenu()
    {
        FoldAll();
        if (!IsFixed) UITouchDlg.Offer();
        base.HideMenu();
    }

    public override void HideMenu_imm()
    {
        FoldAll();
        base.HideMenu_imm();
    }
}
