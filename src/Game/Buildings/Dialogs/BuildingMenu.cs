namespace GaleHarbour;

/// <summary>Decides what the menu over a building offers: what can be done with every building, and what only this kind can do.</summary>
public static partial class BuildingMenu
{
    /// <summary>Up to this castle level newcomers may use their truce.</summary>
    public const int ShieldedCastle = 6;

    static T? Open<T>() where T : UIForm => UIFormManager.Instance.OpenUIForm<T>();
    static Territory Port => Territory.Instance;

    public static List<MenuButton> Of(TerritoryBuilding building)
    {
        if (building.kind == KIND_BUILD_NOTICEBOARD) return [.. Board()];
        List<MenuButton> buttons = [new("UI_COMMON_DETAIL_INFO", "icon_detail", () => Open<MainDetailDlg>())];
        if (building.IsLocked)
        {
            if (TerritoryBuildingController.CurBuildingController is { } locked && locked.CheckLockCondition())
                buttons.Add(new("UI_UNLOCK_BUILDING", "icon_Unlock", locked.Unlock) { Urgent = true });
            return buttons;
        }

        var work = Port.Works.GetWorkInfoByTargetIDX(building.idx);
        var fetch = work == null ? Fetch(building) : null;
        if (work != null && PublicUIMethod.canAccelerate(work.IDX)) buttons.Add(SpeedUp(building, work));
        else if (fetch != null) buttons.Add(fetch);
        else if (work == null && CanUpgrade(building)) buttons.Add(Upgrade(building));

        foreach (var offer in _offers.GetValueOrDefault(building.kind, []))
        {
            var free = offer.When switch { When.Idle => work == null && fetch == null, When.Busy => fetch == null, _ => true };
            if ((free || offer.Makes != 0 && offer.Makes == (eCOMMAND_TYPE?)work?.COMMANDTYPE) && offer.If(building))
                buttons.Add(new(offer.Text, offer.Icon, () =>
                {
                    offer.Tap(building);
                    Advise(offer.Advice);
                }) { Quests = offer.Quests, Marked = offer.Marked(building), Urgent = offer.Urgent(building) });
        }
        return buttons;
    }

    /// <summary>Once its dialog is open, the player may be offered equipment that helps.</summary>
    static void Advise(ePRESET_ADVICE_TYPE advice)
    {
        if (advice != 0) PublicMethod.CheckRecommandPreset(advice, true, false);
    }

    static void OpenUpgrade()
    {
        Open<MainUpgradeDlg>();
        Advise(ePRESET_ADVICE_TYPE.BUILDING_UPGRADE);
    }

    /// <summary>Has the buttons' pictures painted while nobody waits for them.</summary>
    public static void PreparePictures() => AtlasManager.Instance.Get(Theme.Atlas)?.Prepare(_offers.Values.SelectMany(offers => offers)
        .Select(offer => offer.Icon).Concat(["icon_detail", "icon_Unlock", "icon_upgrade", "icon_Speedup"]).Distinct(),
        MainBuildSelectDlg.IconWidth);

    // ---- what every building can do

    /// <summary>A castle that burns has to be saved first.</summary>
    public static bool CanUpgrade(TerritoryBuilding building) =>
        building.GetNextUpgradeBuildingInfo() is { } next && next.buildingLevel <= PublicMethod.GetMaxBuildLevelFromServerAge()
        && !(building.kind == KIND_BUILD_CASTLE && Burns);

    static bool Burns => Port.Works.GetWorkIDX_FireDurabilityType() > 0;

    static MenuButton Upgrade(TerritoryBuilding building) => new("UI_BUILDING_MENU_COMMON_UPGRADE", "icon_upgrade", () =>
    {
        // With the next castle newcomers lose their protection.
        if (building.kind == KIND_BUILD_CASTLE && building.Level == ShieldedCastle
            && (Inventory.Instance.GetItemKindNum(NEWCOMERS_PASS_ITEM_KIND) > 0 || Territory.Instance.Works.IsBeginnerShieldState()))
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), Text("UI_CASTLE_LEVEL7_SHIELD_OFF_MESSAGE"),
                Text("UI_BUILDING_MENU_COMMON_UPGRADE"), OpenUpgrade, Text("UI_COMMON_CONFIRM_CANCEL"));
        else OpenUpgrade();
    })
    {
        Quests = [eEVENTCONDITION_TYPE.UPGRADE_BUILDING],
        Marked = User.Instance.Discounts.CheckDiscountEventType(eCOMBINE_EVENT_TYPE.EVENT_DECREASE_BUILD, building.kind, false)
            || BuffAssistant.GetTotalOnUser(1, eBUFF_STAT_KIND.TIME_BUILD_FEVER) > 1,
        Ready = TerritoryController.Instance?.IsEnableUpgrade(building.GetNextUpgradeBuildingInfo()) == true,
        Refuses = () => building.kind == KIND_BUILD_TORPEDO && IsLargestWorks(building),
    };

    /// <summary>The torpedo works end before other houses do.</summary>
    static bool IsLargestWorks(TerritoryBuilding works)
    {
        var most = TableConstData.Instance.CONST_TORPEDO_MAX_BUILDING_LEVEL;
        if (works.Level < most) return false;
        PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("ERROR_MONSTER_SHARK_BUILDING_LEVEL_MAX"), most));
        return true;
    }

    static MenuButton SpeedUp(TerritoryBuilding building, WORK_INFO work)
    {
        var high = (eCOMMAND_TYPE)work.COMMANDTYPE == eCOMMAND_TYPE.CRAFT_MATERIAL;
        return new(high ? "UI_COMMON_WORK_SPEED_UP_HIGH" : "UI_COMMON_WORK_SPEED_UP", high ? "icon_speedup_high" : "icon_Speedup", () =>
        {
            // The last part of a building work costs nothing.
            if ((eCOMMAND_TYPE)work.COMMANDTYPE == eCOMMAND_TYPE.EXTEND_TYPE && work.Left <= Port.GetBuildUpgradeFreeTimeSec())
                SendBytes(b => b.GS_COMMAND_FREE_COMPLETE_REQ(WorkID: work.IDX));
            else AccelerationDlg.Show(work);
        }) { Urgent = true };
    }

    /// <summary>What has been made here and waits for the player; nothing else is begun before it is fetched.</summary>
    static MenuButton? Fetch(TerritoryBuilding building)
    {
        if (building.kind == KIND_BUILD_WORKSHOP && Inventory.Instance.CraftedSomthing != null)
            return new("UI_Button_CompleteWorkshop", "icon_CompleteWorkshop", () => Inventory.Instance.TakeCrafted()) { Urgent = true };
        foreach (var waiting in Port.Results.WorkRewardStandbyDic.Values)
            if (waiting.TARGET_IDX == building.idx && PortWork.Of((eCOMMAND_TYPE)waiting.COMMANDTYPE) is { FetchText: not "" } work)
                return new(work.FetchText, work.FetchIcon != "" ? work.FetchIcon : TableItemInfo.Instance.Get(waiting.KIND)?.itemIcon ?? "",
                    () => User.Instance.SendGS_WORK_REWARD_REQ(waiting.IDX)) { Urgent = true };
        return null;
    }
}
