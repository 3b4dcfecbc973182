namespace GaleHarbour;

/// <summary>
/// Over the chart of the sea: the signs of all places that matter to the player, what shall be shown, the
/// cities with who holds them, and the way back.
/// </summary>
public sealed partial class FieldMapDlg : UIForm
{
    public enum Components
    {
        Markers, Marker, Marker_Icon, Marker_Text, Marker_Name, Marker_War, Marker_Time, Resources_Box, Label_Resources, Button_Return,
        Button_City, City_Info, Grid_ServerList,
        Button_Details, Sprite_Arrow_01, Sprite_Arrow_02, Details, Button_Federation, Button_Resources, Button_Conquest,
        Sprite_Eyes_Federation, Sprite_Eyes_Resources, Sprite_Eyes_Conquest, Botton_Information, Legend_Rankers, Conquest_CitySituation,
        Label_ConquestMarentine,
        VeteranGenTime, Label_GenTime, Button_World, Button_Situation,
    }

    Rows<GridItem_FieldMapCity.Info> _cities = null!;
    bool enableDetail;

    static FieldMapContoller? Chart => GameMain.Instance?.GetMapData(typeof(FieldMapStage))?.Get<FieldMapContoller>();
    static CamComponent_FieldMap? Eye => GameCameraController.Instance?.GetCurComponent() as CamComponent_FieldMap;

    public override eGameEvent[] updateEventIDs =>
    [
        eGameEvent.TradeUpdated, eGameEvent.GuildInfoUpdated, eGameEvent.FleetsUpdated, eGameEvent.BookmarksUpdated, eGameEvent.SeaUpdated,
    ];

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (!Visible || Closing) return;
        var atSea = (eGameEvent)changes.GetValueOrDefault(eGameEvent.SeaUpdated);
        if ((atSea & eGameEvent.Sea_Patrols) != 0) FindPatrols();
        if ((atSea & eGameEvent.Sea_Deep) != 0) FindDeep();
        if (changes.Keys.Any(change => change != eGameEvent.SeaUpdated)) Refresh();
    }

    public override void BindUIControls()
    {
        _cities = BindList<GridItem_FieldMapCity, GridItem_FieldMapCity.Info>(Components.Grid_ServerList, city => ChooseCity(city.Kind));
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Return, () => GameMain.Instance.ChangeStage(typeof(FieldStage)));
        BindButton(Components.Button_City, () => ShowCities(!IsActive(Components.City_Info)));
        BindButton(Components.Button_Details, () =>
        {
            enableDetail = !enableDetail;
            UpdateControlState();
        });
        BindButton(Components.Button_Situation, () => UIFormManager.Instance.OpenUIForm<ConquestCityPopUpDlg>());
        BindButton(Components.Button_World, () => SendBytes(b => b.GS_SERVERLIST_GET_REQ(IsShowUI: 1)));
        BindLayer(Components.Button_Federation, chart => chart.VisibleGuildInfo(!chart.VisibleGuildInfoValue));
        BindLayer(Components.Button_Resources, chart => chart.VisibleResourceInfo(!chart.VisibleResourceInfoValue, true));
        BindLayer(Components.Button_Conquest, chart => chart.VisibleConquestInfo(!chart.VisibleConquestInfoValue, true));
    }

    void BindLayer(Components button, Action<FieldMapContoller> change) => BindButton(button, () =>
    {
        if (Chart is { } chart) change(chart);
        UpdateControlState();
    });

    public override void Init() => IsStatic = true;

    public override void Open()
    {
        base.Open();
        enableDetail = false;
        _chosenCity = 0;
        SetActive(Components.City_Info, false);
        _patrols = [];
        _strongPatrols = [];
        _patrolsComeAt = 0;
        (_boss, _mermaids) = (null, null);
        User.Instance.Bookmarks.Load(() => FindPatrols(FindDeep));
        Refresh();
        FindRankers();
    }

    /// <summary>The Empire's ships, when they come while the player looks at the chart, too.</summary>
    void FindPatrols(Action? goOn = null) => Ask(b => b.GS_VETERAN_LIST_REQ(User.Instance.UID), ack =>
    {
        _patrols = Places(ack.Position);
        if (ack.Result == 0) _patrolsComeAt = ServerClock.Now + ack.NextDurationTime;
        Ask(b => b.GS_STRONG_LIST_REQ(User.Instance.UID), strong =>
        {
            _strongPatrols = Places(strong.Position);
            Refresh();
            goOn?.Invoke();
        });
    });

    static (int X, int Y)[] Places(IEnumerable<Fb.VECTOR2> places) => [.. places.Select(at => ((int)at.XPos, (int)at.YPos))];

    /// <summary>In the battle between servers, for so long after its beginning, everybody may see where the best lie.</summary>
    void FindRankers()
    {
        _rankers = [];
        if (!PublicMethod.IsBattleRoyalServer() || ServerClock.Utc - User.Instance.m_SeaOfDeathSeasonInfo.StartTime
            > TableConstData.Instance.CONST_BATTLEROYAL_TOP_RANK_DISPLAY_TIME) return;
        Ask(b => b.GS_BATTLEROYAL_RANKER_LIST_REQ(User.Instance.UID), ack => Show(ack.Position),
            (Fb.GS_SEAOFDEATH_RANKER_LIST_ACK ack) => Show(ack.Position));

        void Show(IEnumerable<Fb.VECTOR2> places)
        {
            _rankers = Places(places);
            Refresh();
        }
    }

    void FindDeep()
    {
        (_boss, _mermaids) = (null, null);
        if (User.Instance.WorldBossCount > 0) FindBoss();
        if (PublicMethod.GetGuildBuffRemainTime(GameDefine.MERMAID_SKILL_KIND) > 0) FindMermaids();
        Refresh();
    }

    void FindBoss() => Ask(b => b.GS_FIELD_OBJECT_FIND_REQ(Kind: [GameDefine.WORLDBOSS_KIND_MIN, GameDefine.WORLDBOSS_KIND_MAX]), ack =>
    {
        _boss = (ack.CellX, ack.CellY);
        Refresh();
    });

    void FindMermaids() => Ask(b => b.GS_MERMAIDISLE_INFO_REQ(User.Instance.UID), ack =>
    {
        _mermaids = ack.PositionX > 0 ? (ack.PositionX, ack.PositionY) : null;
        Refresh();
    });

    public override void Refresh()
    {
        PutUpSigns();
        UpdateControlState();
        if (IsActive(Components.City_Info)) FillCities();
    }

    void UpdateControlState()
    {
        SetActive(Components.VeteranGenTime, _patrolsComeAt > 0 && !enableDetail && !IsActive(Components.City_Info));
        SetActive(Components.Sprite_Arrow_01, enableDetail);
        SetActive(Components.Sprite_Arrow_02, !enableDetail);
        SetActive(Components.Details, enableDetail);
        SetActive(Components.Botton_Information, enableDetail && !IsActive(Components.City_Info));
        SetActive(Components.Legend_Rankers, _rankers.Length > 0);
        if (Chart is not { } chart) return;
        Grey(Components.Button_Federation, !User.Instance.HasGuild());
        SetActive(Components.Sprite_Eyes_Federation, User.Instance.HasGuild() && !chart.VisibleGuildInfoValue);
        SetActive(Components.Sprite_Eyes_Resources, !chart.VisibleResourceInfoValue);
        SetActive(Components.Sprite_Eyes_Conquest, !chart.VisibleConquestInfoValue);

        var cities = FieldMapManager.Get(FieldType.PVP)
            ?.fMap.Ports.Keys.Count(port => TableTradeCityInfo.Instance.Get(port) is { Type: 1 }) ?? 0;
        SetActive(Components.Conquest_CitySituation,
            chart.VisibleConquestInfoValue && !IsActive(Components.City_Info));
        SetText(Components.Label_ConquestMarentine,
            $"{Text("UI_MARENTINESEA_CONQUEST")} {GuildManager.Instance.GetGuild().GetCityConqueredCount()}/{cities}");
    }

    // ---- the cities

    void ShowCities(bool show)
    {
        SetActive(Components.City_Info, show);
        Eye?.ScrollDownMap(show);
        if (show) FillCities();
        else _chosenCity = 0;
        UpdateControlState();
    }

    /// <summary>Those at war come first, then those that are held, and whose state ends sooner.</summary>
    void FillCities()
    {
        if (FieldMapManager.Get(FieldType.PVP) is not { } sea) return;
        _cities.SetData([.. sea.fMap.Ports.Keys.Select(User.Instance.Trade.GetTradeCity).OfType<TradeCity>()
            .Where(city => city.tradeCityData != null)
            .OrderBy(city => (!city.IsAtWar, !city.IsHeld, city.Stage?.progressCompleateTime ?? long.MaxValue, -city.PopulationNum))
            .Select(city => new GridItem_FieldMapCity.Info(city))]);
    }

    /// <summary>The chart moves there, and the city's name stands out.</summary>
    void ChooseCity(int kind)
    {
        _chosenCity = kind;
        if (Eye is not { } eye || FieldMapManager.Get(FieldType.PVP) is not { } sea) return;
        var at = sea.fMap.GetTradePortPosition(kind);
        var place = FieldMapContoller.TransformToFieldMap(PublicUIMethod.GetFinalCamPos((int)at.X, (int)at.Y));
        GameCameraController.Instance?.SetTargetPos(place + new Vector3(0, eye.Lowered, 0), YZero: false);
    }
}
