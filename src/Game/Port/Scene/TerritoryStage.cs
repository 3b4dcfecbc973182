using System.Collections;

namespace GaleHarbour;

/// <summary>The home port: prepares its scene, has the buildings put up on the first visit, and shows it when the login is over.</summary>
public sealed class TerritoryStage : CoState
{
    static readonly PerWorld<Action?> _onClickBuilding = new(() => null);
    static readonly PerWorld<bool> _initComplete = new(() => false);

    /// <summary>Runs once when the port is shown.</summary>
    public static Action? onClickBuilding { get => _onClickBuilding.Value; set => _onClickBuilding.Value = value; }
    /// <summary>The player is in the port, and sees it.</summary>
    public static bool _InitComplete { get => _initComplete.Value; private set => _initComplete.Value = value; }

    static GameCameraController? Camera => GameCameraController.Instance;
    static User Me => User.Instance;

    public override void OnStart()
    {
        var (main, from) = (GameMain.Instance, GameMain.Instance.mainStage);
        if (from == nameof(StartStage) && Camera is { } camera) camera.LOCK = camera.LockBuildingOpen = true;   // until the port stands

        main.SetActiveMapRoot(typeof(TerritoryStage));
        var port = TerritoryController.Load();
        port.Node.On = true;
        port.isLoading = false;
        if (from != nameof(StartStage) && Me.isReadTuto_Intro != User.IntroStatus.NONE) StartTerritoryStageZoomIn();

        Me.Send_GS_GUILD_LIST_REQ();
        if (Me.HasGuild()) Me.SendGS_GUILD_WORK_SUPPORT_LIST_REQ(0);
        if (!Me.Ships.bSetShipData)
        {
            Me.Ships.bSetShipData = true;
            Territory.Instance.Send_GS_SHIP_GET_REQ();
        }
        port.CreateBuildingListData_ByServer(Territory.Instance.BuildingDic);
        if (from == nameof(FieldStage)) UpdateMainUI(SelectPortraitAndPlayTerritoryIntro());
        else if (from == nameof(StoryStage)) UpdateMainUI(StoryCave.IsOpen);
        else if (from == nameof(IntroStage) && Me.isReadTuto_Intro == User.IntroStatus.PORTRAIT)   // he has watched it again
        {
            UpdateMainUI(false);
            UIFormManager.Instance.OpenUIForm<RollingNoticeDlg>();
        }
        port.CheckBuildingHeadUpIcon();
        port.CatchUp();
        RankManager.Instance.WatchChanges(true);
        PromiseLoader.Instance.preload();
        SetCoUpdater(OnUpdate());
    }

    public override void OnClear()
    {
        _InitComplete = false;
        Camera?.SaveTerritoryCamPos();   // wherever he goes, he comes back to where he has looked
        Me.IsLoginPackageShopOpen = false;   // whoever has sailed on is not called back to a shop
        TerritoryUnit_MovingUnit.DestroyAll();
    }
    public override void OnChangeMainstate() => PublicUIMethod.UpdateResources();

    public override IEnumerator OnUpdate()
    {
        if (Me.isReadTuto_Intro == User.IntroStatus.NONE) Me.isReadTuto_Intro = User.IntroStatus.MOVIE;
        while (GameFramework.Instance.FindLoginDlg() != null) yield return null;
        ShowPort();
        while (true)
        {
            if (Me.IsLoginShopOpen && UIFormManager.Instance.IsStandBy() && !EventDirectionQueueManager.Instance.IsRunningEvent())
            {
                ImageNoticeDlg.CheckAndShowImageNotice();
                NoticeMessageBoxDlg.Ask();
                Me.IsLoginShopOpen = false;
            }
            else if (Me.IsLoginPackageShopOpen && Me.PackageShop.LoginPackage != null)
            {
                Me.IsLoginPackageShopOpen = false;
                EventDirectionQueueManager.Instance.Add(new LoginPackageDirection());
            }
            yield return null;
        }
    }

    static void ShowPort()
    {
        Camera?.ResetDrawingByRenderLayer();
        UIFormManager.Instance.ShowDrawingByRenderLayer();
        _InitComplete = true;   // from now on people may clear the screen for a talk
        if (!StoryCave.IsOpen) StartSound();
        if (!TutorialManager.Instance.IsRunningGuide()) UIFormManager.Instance.BlockEscapeButton(false);
        UIFormManager.Instance.FindUIForm<MainTopDlg>()?.SetStage(MainTopDlg.eMainTopStage.eMAINTOP_STAGE_TERRITORY);
        UIFormManager.Instance.FindUIForm<MainBottomDlg>()?.SetStage(MainBottomDlg.eMAINBOTTOM_STAGE.eMAINBOTTOM_STAGE_TERRITORY);
        PublicUIMethod.MainUI(!StoryCave.IsOpen);
        Me.IsPrevStoryStage = false;

        SendBytes(b => b.CS_GS_SCENE_POSITION_NFY(ScenePos: (sbyte)eSCENE_TYPE.SCENE_TERRITORY));
        Me.Navigators.VaildShipMateAnimation = true;
        PerformanceChecker.SetEndTime();
        if (GameMain.IsInitialExecution)
        {
            GameProfiler.Instance.AddProfileDataGroupTotal(GameProfiler.Category.Total);
            if (Display.Backend.Draws) Tween.After(1, BuildingMenu.PreparePictures);
        }
        EnterServer();
        var waiting = onClickBuilding;
        onClickBuilding = null;
        waiting?.Invoke();
        BattleReplay.Return();
        GameMain.Instance.SetInitialExecution();
    }

    /// <summary>Once after each login: the battle between servers greets its guests, and who has come home for gold may go back.</summary>
    static void EnterServer()
    {
        if (!Me.m_FirstEnterServer) return;
        Me.m_FirstEnterServer = false;
        if (PublicMethod.IsBattleRoyalServer()) IntegratedServerOpenDlg.ShowUI(Me.m_SeaOfDeathSeasonInfo.CurrentState);
        else if (Me.BattleRoyalChargeGold)
        {
            Me.BattleRoyalChargeGold = false;
            Me.ShowBattleRoyalRechargeGoldUI();
        }
    }

    internal static void StartSound()
    {
        if (GameFramework.Instance.audioState)
        {
            AudioManager.Instance.StopSound_BGM_AMB();
            AudioManager.Instance.PlayBGM("BGM_Territory", 0.5f);
        }
        Territory.Instance.PlaySound_GroundCliff(true);
        GameMain.Instance.ShowWeather();
    }

    /// <summary>Puts the camera where the player left it, or on a building that somebody has asked for.</summary>
    public static void StartTerritoryStageZoomIn()
    {
        UIFormManager.Instance.CloseAllForm4HXR(Me.isReadTuto_Intro == User.IntroStatus.NONE);
        Camera?.SetCurComponent(GameCameraController.CamComponentType.Territory, Me.isReadTuto_Intro == User.IntroStatus.PORTRAIT);
        if (!Me.Focus.SetReserveFucusBuilding() && Camera is { } camera && camera.GetCurComponent() is CamComponent_Territory port)
            camera.SetPosition(camera.LoadTerritoryCamPos(port.StartPos));
    }

    /// <summary>The bars of the port, unless something else is shown first.</summary>
    public static void UpdateMainUI(bool hidden)
    {
        if (UIFormManager.Instance.OpenUIForm<MainTopDlg>() is not { } top) return;
        top.SetStage(MainTopDlg.eMainTopStage.eMAINTOP_STAGE_TERRITORY);
        top.UpdateData();
        var workers = UIFormManager.Instance.OpenUIForm<MainWorkerDlg>();
        var reports = UIFormManager.Instance.OpenUIForm<MainReportDlg>();
        if (!hidden)
        {
            top.ShowMonthlyNotice();
            return;
        }
        top.Hide();
        workers?.Hide();
        reports?.Hide();
    }

    /// <summary>Shows a new player how it began and lets him choose a lord; false when that is behind him.</summary>
    static bool SelectPortraitAndPlayTerritoryIntro()
    {
        if (Me.isReadTuto_Intro == User.IntroStatus.PORTRAIT || UIFormManager.Instance.OpenUIForm<IntroDlg>() is not { } film) return false;
        film._closeFunc = () =>
        {
            StartSound();
            ChooseLord();
        };
        return true;
    }

    static void ChooseLord()
    {
        if (UIFormManager.Instance.OpenUIForm<LordPortraitDlg2>() is { } choice) choice.onSelectComplete = () =>
        {
            Me.isReadTuto_Intro = User.IntroStatus.PORTRAIT;
            Me.Send_GS_USER_TUTORIAL_SET_REQ((sbyte)User.IntroStatus.PORTRAIT);
            UIFormManager.Instance.FindUIForm<MainTopDlg>()?.Show();
            UIFormManager.Instance.FindUIForm<MainWorkerDlg>()?.Show();
            EventDirectionQueueManager.Instance.Add(new TerritoryIntro());
        };
    }

    /// <summary>The port stands: the login gives way to it.</summary>
    internal static void OnPortBuilt()
    {
        Me.CheckLastDirectionLevel();
        if (Camera is { } camera) camera.LOCK = camera.LockBuildingOpen = false;
        var login = GameFramework.Instance.FindLoginDlg();
        if (login != null && GameMain.IsTerritoryStage) StartTerritoryStageZoomIn();
        login?.Leave();
        UpdateMainUI(SelectPortraitAndPlayTerritoryIntro());
        if (TerritoryController.Instance is { } port) port.isLoading = true;
        Territory.Instance.Send_GS_SHIP_GET_REQ();
        SendBytes<Fb.GS_CLIENT_LODING_FINISH_REQ>();
        if (GameMain.Instance.ShortcutIndex != 0) GameMain.Instance.ShortCutItem_Exec();
    }
}
