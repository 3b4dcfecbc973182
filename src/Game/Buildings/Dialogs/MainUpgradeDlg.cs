using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>What the next level of a building asks for and brings, and the order for it.</summary>
[Form(HidesSigns = true)]
public sealed partial class MainUpgradeDlg : UIForm
{
    public enum Components
    {
        Label_Title, Button_Return,
        Sprite_Building, Label_NextLevel, Label_LevelNo, LevelStep, Label_LevelStep, Label_Detail, Detail2, Label_Detail2,
        Sheet_Requirement,
        Button_ImmUpgrade, Label_ImmUpgrade, Label_GoldNum, Sprite_Gold, Button_Upgrade, Label_Upgrade, Label_UpgradeTime, Sprite_Clock,
        Sprite_Event_ImmeUp, Label_Event_ImmeUp,
        Button_PackageRecommend, Label_RecommendNotice,
    }

    const int Offers = 1;   // the group of packages that help to build

    TerritoryBuildingController? _controller;
    NrBuildingDataInfo? _next;

    public OrderDesk Desk { get; private set; } = null!;

    TerritoryBuilding? Building => OrNull(_controller)?.BuildingData;
    static bool GoesOn => GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_MAINTAIN_UPGRADE_UI);

    public override eGameEvent[] updateEventIDs => [.. OrderDesk.Events, eGameEvent.ShopUpdated];

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (changes.ContainsKey(eGameEvent.ShopUpdated)) ShowOffers();
        Refresh();
    }

    public override void BindUIEvents()
    {
        Desk = new(this)
        {
            Order = Components.Button_Upgrade, Time = Components.Label_UpgradeTime, Now = Components.Button_ImmUpgrade,
            Gold = Components.Label_GoldNum,
            Needs = Components.Sheet_Requirement,
            Makes = [eCOMMAND_TYPE.EXTEND_TYPE],
            Target = () => Building?.idx ?? 0,
            Price = () => _next == null ? null : OrderPrice.OfBuilding(_next, Buyer.Me),
            Asks = () => _next == null ? null
                : new(eCOMMAND_TYPE.EXTEND_TYPE, _next.buildingKind, Building!.posIndex, _next.buildTime,
                    (int)eBUFF_STAT_KIND.TIME_BUILD + _next.buildingLevel),
            Conditions = () => _next!.dicNeedBuilding.Select(need => Requirement.Building(need.Key, need.Value)),
            Allows = now => !IsLastLevel(Building!) && (now || HasWorker()),
            Send = now => Territory.Instance.Send_GS_COMMAND_REQ(eCOMMAND_TYPE.EXTEND_TYPE, Building!.kind, Building.posIndex, 0, now),
            Sound = () => PublicSoundMethod.PlayCompleteBuild(),
            Stays = () => GoesOn && Building!.Level > 1 && Building.kind != KIND_BUILD_CASTLE,
            Done = () => { if (!Desk.IsOpen) Desk.End(); },
            Ticks = UpdateEventUI,
        };
        BindButton(Components.Button_PackageRecommend,
            () => User.Instance.PackageShop.Go(new(SubGroup: Offers)));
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
        SetText(Components.Label_Title, Text(TableBuildingInfo.Instance.Get(building.kind)?.buildingName ?? ""));
        SetSprite(Components.Sprite_Building, $"icon_Building_{building.kind:D2}");
        SetActive(Components.Button_PackageRecommend, false);
        SetActive(Components.Detail2, false);
        HttpRequest.RequestHint(Offers);
        Refresh();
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

        SetText(Components.Label_NextLevel,
            Text(PublicMethod.IsGoldLevel(_next.buildingLevel) ? "UI_BUILDING_INFO_SLEVEL_NEXT" : "UI_COMMON_NEXT_LEVEL"));
        SetText(Components.Label_LevelNo,
            PublicUIMethod.GetSLevelString(_next.buildingLevel) + (_next.buildingSubLevel > 0 ? $"-{_next.buildingSubLevel}" : ""));
        var steps = TableBuildingInfo.Instance.GetSubLevelCount(building.kind, building.Level);
        SetActive(Components.LevelStep, steps > 0);
        SetText(Components.Label_LevelStep, $"{building.SubLevel}/{steps + 1}");
        Desk.Refresh();
    }

    /// <summary>What events and buffs take off the time.</summary>
    void UpdateEventUI()
    {
        if (Building is not { } building) return;
        var user = User.Instance;
        var left = ServerClock.UtcLeft(user.Discounts.UpgradeDiscountEndTime(building.kind));
        var discount = left > 0 ? user.Discounts.UpgradeDiscountValue(building.kind) : 0;
        if (discount == 0 && IsActive(Components.Detail2)) PublicUIMethod.SetPopUpAlarmMsg(Text("UI_FESTIVAL_EVENT_TIME_OUT_NOTICE"));
        SetActive(Components.Detail2, discount > 0);
        if (discount > 0)
            SetText(Components.Label_Detail2,
                string.Format(Text("EVENT_KIND_14_TITLE"), PublicMethod.TimeToString(left), Math.Round(discount / 100.0)));
        var percent = discount / 100.0 + Math.Max(0, (BuffAssistant.GetTotalOnUser(1, eBUFF_STAT_KIND.TIME_BUILD_FEVER) - 1) * 100);
        SetActive(Components.Sprite_Event_ImmeUp, percent > 0);
        SetText(Components.Label_Event_ImmeUp, percent >= 100 ? Text("UI_UPGRADE_ZERO_OVER_MAX") : $"-{percent:0.#}%");
    }

    // ---- orders

    static bool IsLastLevel(TerritoryBuilding building) => building.Level >= PublicMethod.GetMaxBuildLevelFromServerAge();

    bool HasWorker()
    {
        if (Desk.HasBuilder()) return true;
        PublicSoundMethod.PlayClickFail();
        return false;
    }

    void ShowOffers()
    {
        var hint = User.Instance.PackageShop.GetHint(Offers);
        SetActive(Components.Button_PackageRecommend, hint != "");
        SetText(Components.Label_RecommendNotice, hint);
    }
}
