using static GaleHarbour.GameDefine.eCOMMAND_TYPE;
using static GaleHarbour.NrReceiveGame;
using static GaleHarbour.OrderResult;
using static GaleHarbour.PublicSoundMethod;

namespace GaleHarbour;

// One row for each kind.
public sealed partial record PortWork
{
    static string Building(WORK_INFO work) => Text(TableBuildingInfo.Instance.Get(work.KIND)?.buildingName ?? "");
    static string Upgrade(WORK_INFO work)
    {
        var level = work.Level;
        if (level < 1) return Building(work);   // an ally's: to which level nobody tells
        return PublicMethod.IsGoldLevel(level) ? PublicUIMethod.GetSLevelAndName(level, Building(work))
            : string.Format(Text("UI_WORK_CONDITION_UPGRADE"), level, Building(work));
    }

    static string Troops(WORK_INFO work) => Text(TableBarrackInfo.Instance.Get(work.KIND)?.Name ?? "");
    static string Item(WORK_INFO work) => Text(TableItemInfo.Instance.Get(work.KIND)?.itemName ?? "");
    static string Hourglass(WORK_INFO work) =>
        TableBlacksmithInfo.Instance.Get(work.KIND) is { } row ? Text(TableItemInfo.Instance.Get(row.itemKind)?.itemName ?? "") : "";
    static string Research(WORK_INFO work) => Text(TableRoyalSocietyUIInfo.Instance.Get(work.KIND)?._name ?? "");
    static string NewShip(WORK_INFO work) => Text(TableShipInfo.Instance.Get(work.KIND, 1)?.strName ?? "");
    static string Fitting(WORK_INFO work) =>
        TableShipUpgradeInfo.Instance.Get(work.KIND) is { } row ? $"{Text(row.strName)} ({Ship(work)})" : Ship(work);
    static string Ship(WORK_INFO work) => User.Instance.Ships.GetShipFromShipID(work.SHIP_ID)?.GetShipName() ?? "";
    static string TrainedShip(WORK_INFO work) => User.Instance.Ships.GetShipFromShipID(work.SHIP_ID) is { } ship
        ? PublicUIMethod.GetLevelAndName(ship.shipLevel + 1, ship.GetShipName()) : "";

    static void TakeCraft(WORK_REWARD_STANDBY work)
    {
        WorkResults.TakeCraft(work);
        if (!ItemMakingDlg.IsOpenAt(work.TARGET_IDX)) AccelerationObtentionDlg.Present(work.KIND, work.COUNT, darkBack: false);
    }

    static readonly Dictionary<int, string> _ofTroops = new() { [NoParts] = "ERROR_BARRACK_REQUIRE_WEAPON_TO_TRAIN" };
    static readonly Dictionary<int, string> _ofSpeed = new() { [R_FAIL] = "UI_USE_SPEEDUP_FAIL" };

    static readonly Dictionary<eCOMMAND_TYPE, PortWork> _all = new()
    {
        [BUILD_TYPE] = new("button_worker1", "UI_WORK_CONDITION_CONSTRUCT", Building)
        {
            Level = work => work.Level, Guild = "BUILDING", AsksGuild = true, DoneSound = PlayWorkDone,
            TakenSound = _ => PlayCompleteBuild(),
            Begun = GS_COMMAND_ACK_BUILD, Ended = EndBuilding, Taken = work => WorkResults.TellBuilt("UI_MESSAGE_COMPLETE_CONSTRUCT", work),
        },
        [EXTEND_TYPE] = new("icon_upgrade", Name: Upgrade)
        {
            Guild = "BUILDING", AsksGuild = true, DoneSound = PlayWorkDone, TakenSound = _ => PlayCompleteBuild(),
            Begun = GS_COMMAND_ACK_EXTEND, Ended = EndUpgrade, Taken = work => WorkResults.TellBuilt("UI_MESSAGE_COMPLETE_UPGRADE", work),
        },
        [REMOVE_TYPE] = new() { DoneSound = PlayWorkDone, TakenSound = _ => PlayCompleteBuild(), Begun = ShowWork, Ended = EndRemoval },
        [BUILDING_REPAIR_TYPE] = new()
        {
            Guild = "RAMPART", AsksGuild = true, DoneSound = PlayWorkDone, TakenSound = _ => PlayCompleteBuild(),
            Begun = GS_COMMAND_ACK_BUILDING_REPAIR, Ended = EndRepair,
        },
        [ARMY_TYPE] = new("icon_Hire", "UI_WORK_CONDITION_TRAIN", Troops)
        {
            Guild = "BARRACK", DoneSound = PlayWorkDone, TakenSound = PlayBarrackTrainSound,
            Begun = GS_COMMAND_ACK_ARMY, Ended = EndTraining, Flag = eGameEvent.Building_Barrack,
            Taken = work => Territory.Instance.Results.TakeTroops(work),
            FetchText = "UI_Button_CompleteHire", FetchIcon = "icon_CompleteHire", Refusals = _ofTroops,
        },
        [ARMY_TIERUP_TYPE] = new("icon_Hire", "UI_WORK_CONDITION_TRAIN", Troops)
        {
            Guild = "BARRACK", DoneSound = PlayWorkDone, TakenSound = PlayBarrackTrainSound,
            Begun = GS_COMMAND_ACK_ARMY, Ended = EndTraining, Flag = eGameEvent.Building_Barrack,
            Taken = work => Territory.Instance.Results.TakeTroops(work),
            FetchText = "UI_Button_CompleteHire", FetchIcon = "icon_CompleteHire", Refusals = _ofTroops,
        },
        [FORGE_TYPE] = new("icon_MakeWeapon", "UI_WORK_CONDITION_PRODUCT", Item)
        {
            Guild = "FORGE", DoneSound = PlayWorkDone, TakenSound = _ => PlayForge(),
            Begun = WorkInPlace, Ended = EndForging, Flag = eGameEvent.Building_ForgeWeapon,
            Taken = work => Territory.Instance.Results.TakeArms((eCOMMAND_TYPE)work.COMMANDTYPE, work.KIND, work.COUNT),
            FetchText = "UI_Button_CompleteWarSupplies", FetchIcon = "icon_CompleteWeapon",
        },
        [CANNON_TYPE] = new("icon_MakeWeapon", "UI_WORK_CONDITION_PRODUCT", Item)
        {
            Guild = "CANNON", DoneSound = PlayWorkDone, TakenSound = _ => PlayForge(),
            Begun = WorkInPlace, Ended = EndForging, Flag = eGameEvent.Building_ForgeCannon,
            Taken = work => Territory.Instance.Results.TakeArms((eCOMMAND_TYPE)work.COMMANDTYPE, work.KIND, work.COUNT),
            FetchText = "UI_Button_CompleteWarSupplies", FetchIcon = "icon_CompleteCannon",
        },
        [ROYALSOCIETY_SKILL_TYPE] = new("icon_Reserch", "UI_WORK_CONDITION_RESEARCH", Research)
        {
            Level = work => work.COUNT, Guild = "ROYALSOCIETY", DoneSound = PlayResearchDone, TakenSound = _ => PlayShipMakeOrRepair(),
            Begun = GS_COMMAND_ACK_ROYALSOCIETY, Ended = EndResearch,
            AsksGuild = true,
            Refusals = new()
            {
                [IsResearching] = "ERROR_ROYALSOCIETY_ALREADY_RESEARCHING", [R_FAIL] = "ERROR_ROYALSOCIETY_REQUIRE_CONDITION",
            },
        },
        [HOSPITAL_TREATMENT_TYPE] = new("icon_Cure", "UI_WORK_CONDITION_CUER")
        {
            Guild = "CURE", DoneSound = PlayWorkDone, TakenSound = _ => PlayHealers(), Begun = WorkInPlace,
            Flag = eGameEvent.Building_Hospital,
            Ended = (_, work) => EndStay(KIND_BUILD_HOSPITAL, work, "UI_HOSPITAL_RESULT_COMPLETE_CURE"),
            AsksGuild = true, FetchText = "UI_Button_CompleteCure", FetchIcon = "icon_CompleteCure",
        },
        [POWCAMP_COAX_TYPE] = new(Name: Troops)
        {
            Guild = "POW", DoneSound = PlayWorkDone, TakenSound = PlayBarrackTrainSound,
            Begun = WorkInPlace, Ended = (_, work) => EndStay(KIND_BUILD_POWCAMP, work, null),
            AsksGuild = true, FetchText = "UI_Button_CompletePrisoner", FetchIcon = "icon_CompletePrisoner",
        },
        [SHIP_TYPE] = new("icon_ShipBuild", "UI_WORK_CONDITION_SHIPBUILDING", NewShip)
        {
            Guild = "SHIPYARD", AsksGuild = true, Begun = Produce, Ended = EndShipbuilding,
            Refusals = new() { [NoParts] = "ERROR_WORKSHOP_NOT_ENOUGH_MATERIAL", [DockIsFull] = "ERROR_SHIPYARD_ENOUGH_SHIP" },
        },
        [eCOMMAND_TYPE.SHIP_UPGRADE] = new("icon_ShipUpgrade", "UI_WORK_CONDITION_SHIPUPGRADE", Fitting)
        {
            OnShip = true, DoneSound = () => PlayShipMakeOrRepair(), TakenSound = _ => PlayShipMakeOrRepair(),
            Begun = WorkOnShip, Ended = EndShipUpgrade,
            Refusals = new() { [YardIsBusy] = "ERROR_SHIPYARD_FULL_UPGRADE_QUEUE", [R_FAIL] = "UI_SHIP_UPGRADE_NO_UPGRADE_POINT" },
        },
        [SHIP_LEVELUP_TYPE] = new("icon_UniqueShipLevelUP", Name: TrainedShip)
        {
            OnShip = true, DoneSound = () => PlayShipMakeOrRepair(), TakenSound = _ => PlayShipMakeOrRepair(),
            Begun = WorkOnShip, Ended = EndShipLevelUp,
            Refusals = new() { [YardIsBusy] = "ERROR_SHIPYARD_FULL_LEVELUP_QUEUE" },
        },
        [SHIP_REPAIR_TYPE] = new("icon_Repair", Name: Ship) { OnShip = true, Begun = ShowWork },
        [SHIP_COOLTIME_TYPE] = new() { OnShip = true, Begun = ShowWork, Ended = EndCoolTime },
        [SHIP_RECOVERY] = new() { OnShip = true, Begun = (_, _) => { }, Ended = EndRecovery },
        [CRAFT_MATERIAL] = new("icon_Workshop", "UI_WORK_CONDITION_PRODUCT", Item)
        {
            ShowsItem = true, DoneSound = PlayWorkDone, Begun = Produce, Taken = TakeCraft,
            FetchText = "UI_Button_CompleteWorkshop",
        },
        [CRAFT_SUMMON] = new("icon_Workshop", "UI_WORK_CONDITION_PRODUCT", Item)
        {
            ShowsItem = true, DoneSound = PlayWorkDone, Begun = Produce, Taken = TakeCraft,
            FetchText = "UI_Button_CompleteWorkshop",
            Missing =
            [
                R_FAIL_LACK_BREAD, R_FAIL_LACK_WOOD, R_FAIL_LACK_IRON, R_FAIL_LACK_SILVER,
                R_FAIL_LACK_GOLD, R_FAIL_PRODUCT_CONDITION_ITEM, R_FAIL_BUILD_CONDITION,
                R_FAIL_BUILD_CONDITION_POSSESSION_LIMIT, R_FAIL_ALREADY_WORK, R_FAIL_TUTORIAL_MONSTER,
                R_FAIL_TUTORIAL_RESOURCE, R_FAIL_DISCORD_ASSET, R_FAIL_DISCORD_ITEM,
                R_FAIL_INVALID_FIELD_GUILD, R_FAIL_INVALID_FIELD_GUILD_INFO, R_FAIL_FIELD_GUILD_GUILDING,
                R_FAIL_FIELD_GUILD_CAN_NOT_ATTACK,
            ],
        },
        [SUMMON_TORPEDO] = new()
        {
            Begun = GS_COMMAND_ACK_SUMMON_TORPEDO, Taken = WorkResults.TakeTorpedo,
            FetchText = "UI_MONSTER_SHARK_SUMMONS_FINISH_BUTTON", FetchIcon = "icon_Torpedo",
        },
        [CRAFT_ITEM] = new("icon_WorkshopSpeedUp", Name: Hourglass)
        {
            Guild = "EQUIPMENT", DoneSound = () => PlayWorkshop(), TakenSound = _ => PlayWorkshop(), Begun = Produce,
        },
        [CRAFT_EQUIPMENT] = new("icon_Workshop", Name: work => Text(TableItemInfo.Instance.Get(work.KIND)?.itemName))
        {
            Guild = "EQUIPMENT", DoneSound = () => PlayWorkshop(), TakenSound = _ => PlayWorkshop(), Begun = Produce,
            AsksGuild = true,
        },
        [CRAFT_EQUIPMENT_2] = new() { Begun = Produce },

        // Orders that begin no work.
        [ACCELERATION] = new() { Refusals = _ofSpeed },
        [ACCELERATION_GOLD] = new() { Refusals = _ofSpeed },
        [ACCELERATION_NPC] = new() { Refusals = _ofSpeed },
        [GAMBLING_TYPE] = new() { Refusals = new() { [R_FAIL] = "ERROR_GAMBLEHOUSE_ENOUGH_FREE_CHARGE" } },

        // What lies over the port for a while.
        [ISLE_FIRE_TYPE] = new() { Begun = GS_COMMAND_ACK_ISLE_FIRE, IsKept = false, LiesOverPort = true },
        [ISLE_FIRE_DURABILITY_TYPE] = new() { Begun = GS_COMMAND_ACK_DURABILITY, Ended = EndRepair, LiesOverPort = true },
        [TERRITORY_FIRE_SYSTEM_TYPE] = new()
        {
            Ended = (_, _) => SendBytes(b => b.GS_ISLE_STATUS_GET_REQ(UserID: User.Instance.UID)), LiesOverPort = true,
        },
        [ISLE_SHIELD_TYPE] = new() { Begun = GS_COMMAND_ACK_ISLE_SHIELD, Ended = EndItemPeriod, LiesOverPort = true },
        [ISLE_BEGINNER_SHIELD_TYPE] = new() { Ended = (_, _) => RunningWorks.PushWorksUpdated(), LiesOverPort = true },
        [SHIELD_RESTRICTION_TYPE] = new() { Begun = GS_COMMAND_ACK_SHIELD_RESTRICTION, LiesOverPort = true },
        [ISLE_INSURANCE_TYPE] = new()
        {
            Begun = (_, work) => EventDirectionQueueManager.Instance.Add(new EndlessBuffDirection(
                Text("UI_OCEAN_GRACE_GAUN_NOTIES_TITLE"), Text("UI_OCEAN_GRACE_GAUN_NOTIES_CONTENTS_01"),
                Text("UI_OCEAN_GRACE_GAUN_NOTIES_CONTENTS_02"), TableItemInfo.Instance.Get(work.KIND))),
            LiesOverPort = true,
        },
        [ITEM_PERIOD_USE] = new() { Begun = GS_COMMAND_ACK_ITEM_PERIOD_USE, Ended = EndItemPeriod, LiesOverPort = true },
        [BUFF_WORK] = new() { Ended = (_, _) => RunningWorks.PushWorksUpdated(), IsKept = false, LiesOverPort = true },
    };
}
