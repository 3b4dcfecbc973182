using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>What the next level of a building asks for and brings, and the order for it.</summary>
public sealed partial class MainUpgradeDlg : UIForm
{
    public enum Components
    {
        Label_Title, Button_Return,
        Sprite_Building, Label_NextLevel, Label_LevelNo, LevelStep, Label_LevelStep, Label_Detail, Detail2, Label_Detail2, Sheet_Requirement,
        Button_ImmUpgrade, Label_ImmUpgrade, Label_GoldNum, Sprite_Gold, Button_Upgrade, Label_Upgrade, Label_UpgradeTime, Sprite_Clock, Sprite_Event_ImmeUp, Label_Event_ImmeUp,
        Button_PackageRecommend, Label_RecommendNotice,
    }

    InfinityGrid _needs = null!;
    TerritoryBuildingController? _controller;
    NrBuildingDataInfo? _next;
    RequireToProduce _cost;
    /// <summary>The server's word on how long it takes; until it comes there is neither time nor price.</summary>
    long? _seconds;
    bool _instant;

    TerritoryBuilding? Building => OrNull(_controller)?.BuildingData;
    static bool GoesOn => GameFramework.Instance.IsContentStateOn(GameFramework.CONTENT_MAINTAIN_UPGRADE_UI);

    public override eGameEvent[] updateEventIDs => [eGameEvent.UserAssetsUpdated, eGameEvent.ChangeEquipPreset, eGameEvent.Items, eGameEvent.GuildInfoUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => Refresh();

    public override void BindUIControls()
    {
        BindControl<Components>();
        _needs = GetControl<InfinityGrid>(Components.Sheet_Requirement);
        _needs.Init<RequirementRow>();
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Return);
        BindButton(Components.Button_Upgrade, Click_Upgrade);
        BindButton(Components.Button_ImmUpgrade, Click_ImmUpgrade);
        BindButton(Components.Button_PackageRecommend, () => User.Instance.PackageShop.SendGS_SHOP_PACKAGE_SUB_GROUP_LIST_GET_REQ(0, 1));
    }

    public override void Open()
    {
        _controller = TerritoryBuildingController.CurBuildingController;
        base.Open();
        if (Building is not { } building)
        {
            Close();
            return;
        }
        _controller!.refreshDataCallback += Recv_ImmComplete;
        SetText(Components.Label_Title, Text(TableBuildingInfo.Instance.Get(building.kind)?.buildingName ?? ""));
        SetSprite(Components.Sprite_Building, $"icon_Building_{building.kind:D2}");
        SetActive(Components.Button_PackageRecommend, false);
        User.Instance.PackageShop.SendGS_SHOP_PACKAGE_SUB_GROUP_LIST_GET_REQ(0, 1, IsJustUpdate: true);
        Refresh();
    }

    public override void Close()
    {
        // "Go to" may have chosen another building meanwhile.
        if (OrNull(_controller) is { } controller) controller.refreshDataCallback -= Recv_ImmComplete;
        base.Close();
    }

    public override void Close_End()
    {
        base.Close_End();
        CancelCalls();
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.BuildingDataUpdated, 0);
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.ShipDataUpdated, 0);
    }

    public override void Refresh()
    {
        if (!Visible || Building is not { } building) return;
        _next = building.GetNextUpgradeBuildingInfo();
        SetActive(Components.Button_Upgrade, _next != null);
        SetActive(Components.Button_ImmUpgrade, _next != null);
        SetText(Components.Label_Detail, GetDetail(building));
        if (_next == null) return;

        _cost = building.CalcUpgradeCost(_next);
        SetText(Components.Label_NextLevel, Text(PublicMethod.IsGoldLevel(_next.buildingLevel) ? "UI_BUILDING_INFO_SLEVEL_NEXT" : "UI_COMMON_NEXT_LEVEL"));
        SetText(Components.Label_LevelNo, PublicUIMethod.GetSLevelString(_next.buildingLevel) + (_next.buildingSubLevel > 0 ? $"-{_next.buildingSubLevel}" : ""));
        var steps = TableBuildingInfo.Instance.GetSubLevelCount(building.kind, building.Level);
        SetActive(Components.LevelStep, steps > 0);
        SetText(Components.Label_LevelStep, $"{building.SubLevel}/{steps + 1}");
        _needs.SetData(Needs(building, _next), toStart: false);
        UpdateButtons();
        UpdateEventUI(building);
        if (!IsCalling(UpdateReqTime)) Call(UpdateReqTime, 0, 3);
    }

    // ---- what it takes

    GameLogic.Resources.ASSET Need => new(_cost.Bread, _cost.Wood, 0, _cost.Silver, 0, 0);

    List<Requirement> Needs(TerritoryBuilding building, NrBuildingDataInfo next)
    {
        List<Requirement> needs = [];
        foreach (var (kind, level) in next.dicNeedBuilding)
            if (TableBuildingInfo.Instance.Get(kind) is { } row)
                needs.Add(new($"icon_Building_{kind:D2}", PublicUIMethod.GetSLevelAndName(level, Text(row.buildingName)), Territory.Instance.GetBuildLevelFromKind(kind) >= level, () => TryToGotoUpgrade(kind)));
        foreach (var (type, need) in ((eRESOURCE_TYPE, long)[])[(eRESOURCE_TYPE.eBREAD, _cost.Bread), (eRESOURCE_TYPE.eWOOD, _cost.Wood), (eRESOURCE_TYPE.eSILVERMINE, _cost.Silver)])
            if (need > 0) needs.Add(Requirement.Amount(type.GetSpriteName(), User.Instance.GetResource(type), need, () => PurchaseResourceDlg.Open_NeedResources(type, Need)));
        for (var i = 0; i < next.costItems.Count; i++)
        {
            var item = next.costItems[i];
            if (item.num > 0 && TableItemInfo.Instance.Get(item.kind) is { } row)
                needs.Add(Requirement.Amount(row.itemIcon, Inventory.Instance.GetItemKindNum(item.kind), item.num, Makes(i) ? () => MainForge2Dlg.GoTo(this, item.kind) : () => GoTo(KIND_BUILD_DEPOT)));
        }
        return needs;

        bool Makes(int index) => index == 0 && building.kind == KIND_BUILD_RAMPART;
    }

    /// <summary>A rampart's cannons can be bought for gold where the server allows it; then research and forge must be far enough to make them.</summary>
    bool BuysCannons => Building?.kind == KIND_BUILD_RAMPART && _next?.costItems.Count > 0 && GameFramework.Instance.IsContentStateOn(GameFramework.CONTENT_EXCHANGE_ITEM_TO_GOLD);

    bool HasItems => _next!.costItems.Where((item, i) => !(i == 0 && BuysCannons)).All(item => Inventory.Instance.GetItemKindNum(item.kind) >= item.num);

    bool CanMakeCannons
    {
        get
        {
            if (!BuysCannons || TableItemInfo.Instance.Get(_next!.costItems[0].kind) is not { } cannon) return true;
            var forge = Territory.Instance.GetBuildLevelFromKind(KIND_BUILD_BOOMHOUSE);
            return User.Instance.rsSkillTree.GetNode(cannon.skillkind) is { Level: not 0 } && (forge == 0 || forge >= cannon.itemvalue6);
        }
    }

    bool CanFinishNow => Territory.Instance.IsBuildingConditionCheck(_next!) && HasItems && CanMakeCannons;
    bool HasResources => User.Instance.IsEnoughBread(_cost.Bread) && User.Instance.IsEnoughWood(_cost.Wood) && User.Instance.IsEnoughSilver(_cost.Silver);

    long TotalGold
    {
        get
        {
            var (user, time) = (User.Instance, Math.Max(0, (_seconds ?? _cost.TimeSec) - Territory.Instance.GetBuildUpgradeFreeTimeSec()));
            var gold = ResourceItems.Cover(Need) ? user.CalcNeedGoldFromMyAssets(0, 0, 0, 0, time) : user.CalcNeedGoldFromMyAssets(Need, time);
            if (!BuysCannons || _next!.costItems[0] is var cannon && TableItemInfo.Instance.Get(cannon.kind) is not { } row || cannon.num - Inventory.Instance.GetItemKindNum(cannon.kind) is not (> 0 and var lacks)) return gold;
            long Of(int one, eBUFF_STAT_KIND stat) => BuffAssistant.GetTotalOnUser_U(lacks * (double)one, stat);
            return gold + user.CalcNeedGoldFromMyAssetsWithoutMyAsset(new(Of(row.itemvalue1, eBUFF_STAT_KIND.RESOURCE_PRODUCE_CANNON), Of(row.itemvalue2, eBUFF_STAT_KIND.RESOURCE_PRODUCE_CANNON), 0,
                Of(row.itemvalue4, eBUFF_STAT_KIND.RESOURCE_PRODUCE_CANNON), 0, 0), Of(row.itemvalue5, eBUFF_STAT_KIND.TIME_PRODUCE_CANNON));
        }
    }

    void UpdateButtons()
    {
        Grey(Components.Button_ImmUpgrade, !CanFinishNow || _instant);
        Grey(Components.Button_Upgrade, !CanFinishNow || !HasResources && !ResourceItems.Cover(Need));
        SetText(Components.Label_UpgradeTime, _seconds is { } seconds ? PublicMethod.TimeToString(seconds) : "...");
        SetText(Components.Label_GoldNum, _seconds == null ? "..." : TotalGold is > 0 and var gold ? PublicUIMethod.ThousandSeparateString(gold) : Text("UI_COMMON_FREE"));
        Node.Get<Cell>()?.Lay();
    }

    // ---- how long it takes

    /// <summary>Buffs and events of the server change the time; it says what holds now.</summary>
    public void UpdateReqTime()
    {
        if (Building is not { } building || _next is not { } next) return;
        SendBytes(b => b.GS_COMMAND_REQTIME_UPDATE_REQ(CommandType: (sbyte)eCOMMAND_TYPE.EXTEND_TYPE, Kind: building.kind,
            PosIndex: building.posIndex, ReqTime: (int)Math.Min(int.MaxValue, _cost.TimeSec), BaseTime: next.buildTime,
            StatKind: (int)eBUFF_STAT_KIND.TIME_BUILD_TIER_LV01 - 1 + next.buildingLevel));
    }

    public void SetReqTime(int seconds)
    {
        CancelCall(UpdateReqTime);
        _seconds = Math.Max(0, seconds);
        if (_next != null) UpdateButtons();
    }

    /// <summary>What events and buffs take off the time.</summary>
    void UpdateEventUI(TerritoryBuilding building)
    {
        var user = User.Instance;
        var left = ServerClock.UtcLeft(user.UpgradeDiscountEndTime(building.kind));
        var discount = left > 0 ? user.UpgradeDiscountValue(building.kind) : 0;
        SetActive(Components.Detail2, discount > 0);
        if (discount > 0) SetText(Components.Label_Detail2, string.Format(Text("EVENT_KIND_14_TITLE"), PublicMethod.TimeToString(left), Math.Round(discount / 100.0)));
        var percent = discount / 100.0 + Math.Max(0, (BuffAssistant.GetTotalOnUser(1, eBUFF_STAT_KIND.TIME_BUILD_FEVER) - 1) * 100);
        SetActive(Components.Sprite_Event_ImmeUp, percent > 0);
        SetText(Components.Label_Event_ImmeUp, percent >= 100 ? Text("UI_UPGRADE_ZERO_OVER_MAX") : $"-{percent:0.#}%");
    }

    // ---- orders

    static bool IsLastLevel(TerritoryBuilding building) => building.Level >= PublicMethod.GetMaxBuildLevelFromServerAge();

    /// <summary>The first thing that is missing, as the number of its refusal.</summary>
    eRESULT Lacks(bool immediate)
    {
        var user = User.Instance;
        return immediate && !user.IsEnoughGold(TotalGold) ? eRESULT.R_FAIL_LACK_GOLD
            : !immediate && !user.IsEnoughBread(_cost.Bread) ? eRESULT.R_FAIL_LACK_BREAD
            : !immediate && !user.IsEnoughWood(_cost.Wood) ? eRESULT.R_FAIL_LACK_WOOD
            : !immediate && !user.IsEnoughSilver(_cost.Silver) ? eRESULT.R_FAIL_LACK_SILVER
            : HasItems ? eRESULT.R_OK : eRESULT.R_FAIL_PRODUCT_CONDITION_ITEM;
    }

    void Click_Upgrade()
    {
        if (Building is not { } building || _next == null || IsLastLevel(building)) return;
        if (!Territory.Instance.CheckWorkslotForBuildingUpgrade(building.kind, building.Level + 1)) PublicSoundMethod.PlayClickFail();
        else if (Lacks(false) is var lack and not eRESULT.R_OK)
        {
            if (ResourceItems.Offer(Need, false, () => { if (Lacks(false) == eRESULT.R_OK) Click_Upgrade(); })) return;
            ErrorNetworkHandler.OnError((int)lack);
            PublicSoundMethod.PlayClickFail();
        }
        else
        {
            PublicSoundMethod.PlayCompleteBuild();
            TellLesson(Components.Button_Upgrade);
            this.CloseWith(() => Order(building, false));
        }
    }

    void Click_ImmUpgrade()
    {
        if (Building is not { } building || _next == null || _instant || IsLastLevel(building)) return;
        if (Lacks(true) is var lack and not eRESULT.R_OK) ErrorNetworkHandler.OnError((int)lack);
        else if (HasResources || !ResourceItems.Offer(Need, true, UpgradeImm)) UpgradeImm();
    }

    void UpgradeImm()
    {
        if (Building is not { } building || !User.Instance.IsEnoughGold(TotalGold)) return;
        PublicSoundMethod.PlayBuyGold();
        if (!GoesOn || building.Level == 1 || building.kind == KIND_BUILD_CASTLE)
        {
            this.CloseWith(() => Order(building, true));
            return;
        }
        _instant = Order(building, true);
        UpdateButtons();
        // An answer that never comes must not keep the button grey.
        Call(Recv_ImmComplete, 2);
    }

    static bool Order(TerritoryBuilding building, bool immediate) => Territory.Instance.Send_GS_COMMAND_REQ(eCOMMAND_TYPE.EXTEND_TYPE, building.kind, building.posIndex, 0, immediate);

    /// <summary>The building has grown: on to the next level, as long as that can be ordered here.</summary>
    void Recv_ImmComplete()
    {
        if (!_instant) return;
        CancelCall(Recv_ImmComplete);
        (_instant, _seconds) = (false, null);
        Refresh();
        if (_next == null || !CanFinishNow) Close();
    }

    public void UpdateRecommendIcon(bool IsActive, string SubNotiText)
    {
        SetActive(Components.Button_PackageRecommend, IsActive);
        SetText(Components.Label_RecommendNotice, SubNotiText);
    }

    // ---- where the missing is found

    void TryToGotoUpgrade(int buildKind)
    {
        if (OrNull(TerritoryController.Instance) is not { } port) return;
        if (port.GetBuildingController_ByKind(buildKind) is { } building)
        {
            Leave();
            if (building.BuildingData!.status != TerritoryBuilding.Status.NORMAL) building.OnClick();
            else building.ShowUpgradeDlg(true);
        }
        else if (Territory.Instance.IsResourceBuilding(buildKind))
        {
            Leave();
            new PlateIndicator(buildKind, false).Help();
        }
    }

    void GoTo(int buildKind)
    {
        if (OrNull(TerritoryController.Instance)?.GetBuildingController_ByKind(buildKind) is not { } building) return;
        Leave();
        building.OnClick();
    }

    void Leave()
    {
        PublicSoundMethod.PlayClickCommon();
        IsPlayTweenOpenClose = ePlayTween.SkipTween;
        Close();
    }
}
