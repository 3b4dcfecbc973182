namespace GaleHarbour;

/// <summary>Decides what the menu over a building offers: what can be done with every building, and what only this kind can do.</summary>
public static class BuildingMenu
{
    /// <summary>Buildings that make something which then waits there: the works, and the button that fetches it.</summary>
    static readonly Dictionary<int, (eCOMMAND_TYPE[] Works, string Text, string Icon)> _results = new()
    {
        [KIND_BUILD_BARRACK] = ([eCOMMAND_TYPE.ARMY_TYPE, eCOMMAND_TYPE.ARMY_TIERUP_TYPE], "UI_Button_CompleteHire", "icon_CompleteHire"),
        [KIND_BUILD_HOSPITAL] = ([eCOMMAND_TYPE.HOSPITAL_TREATMENT_TYPE], "UI_Button_CompleteCure", "icon_CompleteCure"),
        [KIND_BUILD_POWCAMP] = ([eCOMMAND_TYPE.POWCAMP_COAX_TYPE], "UI_Button_CompletePrisoner", "icon_CompletePrisoner"),
        [KIND_BUILD_FORGE] = ([eCOMMAND_TYPE.FORGE_TYPE], "UI_Button_CompleteWarSupplies", "icon_CompleteWeapon"),
        [KIND_BUILD_BOOMHOUSE] = ([eCOMMAND_TYPE.CANNON_TYPE], "UI_Button_CompleteWarSupplies", "icon_CompleteCannon"),
    };

    /// <summary>What only some buildings do, while nothing is being built there.</summary>
    static readonly Dictionary<int, Func<TerritoryBuilding, IEnumerable<MenuButton>>> _own = new()
    {
        [KIND_BUILD_CASTLE] = _ => [new("UI_BUILDING_CITY_BUFF", "icon_BaseBuff", () => Open<BaseBuffDlg>()) { Quests = [eEVENTCONDITION_TYPE.USE_ITEM_KEY] }],
        [KIND_BUILD_FARM] = Field, [KIND_BUILD_LUMBERMILL] = Field, [KIND_BUILD_SILVERMINE] = Field,
        [KIND_BUILD_BARRACK] = Barracks,
        [KIND_BUILD_SHIPYARD] = Shipyard,
        [KIND_BUILD_DOCK] = ShipMenu.Dock,
    };

    static T? Open<T>() where T : UIForm => UIFormManager.Instance.OpenUIForm<T>();

    public static List<MenuButton> Of(TerritoryBuilding building)
    {
        List<MenuButton> buttons = [new("UI_COMMON_DETAIL_INFO", "icon_detail", () => Open<MainDetailDlg>())];
        var work = Territory.Instance.GetWorkInfoByTargetIDX(building.idx);
        if (building.IsLocked)
        {
            if (TableBuildingInfo.Instance.Get(building.kind) is { } first && Territory.Instance.IsBuildingConditionCheck(first))
                buttons.Add(new("UI_UNLOCK_BUILDING", "icon_Unlock", () => TerritoryBuildingController.CurBuildingController?.Unlock()) { Urgent = true });
            return buttons;
        }
        if (work != null && PublicUIMethod.canAccelerate(work.IDX))
            buttons.Add(new("UI_COMMON_WORK_SPEED_UP", "icon_Speedup", () => SpeedUp(building, work)) { Urgent = true });
        else if (_results.TryGetValue(building.kind, out var result) && Waiting(building, result.Works) is { } waiting)
        {
            buttons.Add(new(result.Text, result.Icon, () => User.Instance.SendGS_WORK_REWARD_REQ(waiting.IDX)) { Urgent = true });
            return buttons;
        }
        else if (work == null && building.GetNextUpgradeBuildingInfo() is { } next && next.buildingLevel <= PublicMethod.GetMaxBuildLevelFromServerAge())
            buttons.Add(new("UI_BUILDING_MENU_COMMON_UPGRADE", "icon_upgrade", () => Open<MainUpgradeDlg>()) { Quests = [eEVENTCONDITION_TYPE.UPGRADE_BUILDING] });
        if (_own.TryGetValue(building.kind, out var own) && building.status != TerritoryBuilding.Status.UPGRADING) buttons.AddRange(own(building));
        return buttons;
    }

    static WORK_REWARD_STANDBY? Waiting(TerritoryBuilding building, eCOMMAND_TYPE[] works) =>
        works.Select(type => Territory.Instance.GetWorkRewardStandbyByCommandType(type, building.idx)).FirstOrDefault(waiting => waiting != null);

    /// <summary>The last part of a building work costs nothing.</summary>
    static void SpeedUp(TerritoryBuilding building, WORK_INFO work)
    {
        if ((eCOMMAND_TYPE)work.COMMANDTYPE == eCOMMAND_TYPE.EXTEND_TYPE && PublicMethod.leftGameTimeDueDay(work.COMPLETETIME) <= Territory.Instance.GetBuildUpgradeFreeTimeSec())
            NFlatBufferBuilder.SendBytes(b => Fb.GS_COMMAND_FREE_COMPLETE_REQ.CreateGS_COMMAND_FREE_COMPLETE_REQ(b, WorkID: work.IDX));
        else if (UIFormManager.Instance.GetUIForm<AccelerationDlg>()?.SetPosIndex(building.posIndex) ?? false) Open<AccelerationDlg>();
        else PublicSoundMethod.PlayClickFail();
    }

    static IEnumerable<MenuButton> Field(TerritoryBuilding building) =>
        [new("UI_BUILDING_MENU_COMMON_COLLECT", building.kind switch { KIND_BUILD_FARM => "icon_resource_bread", KIND_BUILD_LUMBERMILL => "icon_resource_wood", _ => "icon_resource_silver" },
            () => NFlatBufferBuilder.SendBytes(b => Fb.GS_PRODUCTION_REQ.CreateGS_PRODUCTION_REQ(b, BIDXCOLLECT: building.idx)))];

    static IEnumerable<MenuButton> Barracks(TerritoryBuilding building)
    {
        yield return new("UI_BUILDING_MENU_BARRACK_TRAIN_TROOP", "icon_Hire", () => Train(false))
        {
            Quests = [eEVENTCONDITION_TYPE.HAVE_ARMY, eEVENTCONDITION_TYPE.RECRUIT_UNIT, eEVENTCONDITION_TYPE.RECRUIT_UNIT_OVER, eEVENTCONDITION_TYPE.RECRUIT_UNIT_OVER_START],
        };
        var level = PublicMethod.getMinImmorotalHireBarrackLevel();
        if (level != -1 && building.Level >= level) yield return new("UI_TROOP_IMMORTAL_TITLE_BARRACK", "icon_ImmotalPirate", () => Train(true));
    }

    static void Train(bool immortal)
    {
        MainBarrackDlg._isImmortal = immortal;
        Open<MainBarrackDlg>();
    }

    /// <summary>A finished ship is launched first.</summary>
    static IEnumerable<MenuButton> Shipyard(TerritoryBuilding building)
    {
        if (User.Instance.GetLaunchingCeremonyShip() != null) yield return new("SHIPLAUNCHINGCEREMONY", "icon_Launching", User.Instance.Send_GS_SHIP_LAUNCHING_REQ) { Urgent = true };
    }
}
