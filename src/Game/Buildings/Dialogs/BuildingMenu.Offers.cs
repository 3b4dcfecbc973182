using static GaleHarbour.GameDefine.eCOMMAND_TYPE;
using static GaleHarbour.GameDefine.eEVENTCONDITION_TYPE;

namespace GaleHarbour;

// What only some buildings do.
public static partial class BuildingMenu
{
    /// <summary>Nothing is done there; also while something is; also beside what waits to be fetched.</summary>
    enum When { Idle, Busy, Always }

    sealed record Offer(string Text, string Icon, Action<TerritoryBuilding> Tap, When When = When.Idle)
    {
        /// <summary>The work that begins here: while it runs, its dialog shows it.</summary>
        public eCOMMAND_TYPE Makes;
        public Func<TerritoryBuilding, bool> If = _ => true, Marked = _ => false, Urgent = _ => false;
        public eEVENTCONDITION_TYPE[] Quests = [];
        /// <summary>What other equipment may help with.</summary>
        public ePRESET_ADVICE_TYPE Advice;
    }

    static Offer Opens<T>(string text, string icon, When when = When.Idle) where T : UIForm => new(text, icon, _ => Open<T>(), when);

    static readonly Dictionary<int, Offer[]> _offers = new()
    {
        [KIND_BUILD_CASTLE] =
        [
            Opens<BaseBuffDlg>("UI_BUILDING_CITY_BUFF", "icon_BaseBuff", When.Always) with { Quests = [USE_ITEM_KEY] },
            Opens<CastleDurabilityDlg>("UI_CASTLE_ENDURANCE_TITLE", "icon_Castle_Endurance", When.Always)
                with { If = castle => Burns || IsDamaged(castle) && !IsHurried(castle) },
            Crafts(ItemMakingDlg.Craft.License, "UI_BUILDING_MENU_CASTLE_CRAFT_CERTIFICATE", "icon_Certificate")
                with { If = castle => !Burns && TableCraftItemInfo.Instance.GetTargetMap(castle.kind) is { Count: > 0 },
                    Quests = [CRAFT_LICENSE] },
        ],
        [KIND_BUILD_FARM] = [Harvest("icon_resource_bread")], [KIND_BUILD_LUMBERMILL] = [Harvest("icon_resource_wood")],
        [KIND_BUILD_IRONMINE] = [Harvest("icon_HarvestIron")], [KIND_BUILD_SILVERMINE] = [Harvest("icon_resource_silver")],
        [KIND_BUILD_BARRACK] =
        [
            new("UI_BUILDING_MENU_BARRACK_TRAIN_TROOP", "icon_Hire", _ => Train(false), When.Busy)
            {
                Advice = ePRESET_ADVICE_TYPE.PRODUCT_ARMY, Quests = [HAVE_ARMY, RECRUIT_UNIT, RECRUIT_UNIT_OVER, RECRUIT_UNIT_OVER_START],
                Marked = _ => User.Instance.Discounts.Check_DecreaseTimeByPirate(0),
            },
            new("UI_TROOP_IMMORTAL_TITLE_BARRACK", "icon_ImmotalPirate", _ => Train(true), When.Busy)
            {
                Advice = ePRESET_ADVICE_TYPE.PRODUCT_ARMY, If = barracks =>
                    PublicMethod.getMinImmorotalHireBarrackLevel() is not -1 and var least && barracks.Level >= least,
                Marked = _ => User.Instance.Discounts.Check_DecreaseTimeByPirate(0),
            },
        ],
        [KIND_BUILD_SHIPYARD] =
        [
            Opens<MainShipyardDlg>("UI_BUILDING_MENU_SHIPYARD_BUILD_SHIP", "icon_ShipBuild", When.Busy)
                with { If = _ => !IsLaunchDue, Advice = ePRESET_ADVICE_TYPE.BUILD_SHIP,
                    Quests = [HAVE_SHIP, BUILD_SHIP, BUILD_SHIP_START, BUILD_SHIP_OVER] },
            Crafts(ItemMakingDlg.Craft.RecoveryTool, "ITEM_KIND_4400_NAME", "icon_BackUpTool")
                with { If = _ => !IsLaunchDue, Quests = [CRAFT_RECOVERYTOOL] },
            Crafts(ItemMakingDlg.Craft.Blueprint, "UI_MAKE_BLUEPRINT_SUBTITLE", "item_BluePrint_PremiumShip")
                with { If = yard => !IsLaunchDue && yard.Level >= TableCraftItemInfo.Instance.GetMinLevelBlueprint(yard.kind) },
            new("UI_BUILDING_MENU_SHIPYARD_BUILD_SHIP_INFO", "icon_detail",
                _ => ShipDialog.OpenFor<MainDetailShipDlg2>(User.Instance.Ships.GetLaunchingCeremonyShip()!.shipUID))
                    { If = _ => IsLaunchDue },
            new("SHIPLAUNCHINGCEREMONY", "icon_Launching",
                _ => ShipyardHeadupDlg.IfThereIsRoom(User.Instance.Ships.Send_GS_SHIP_LAUNCHING_REQ)) { If = _ => IsLaunchDue },
            Opens<UpperShipMakingDlg>("UI_SHIPYARD_SHIP_TIERUP_HIGHRANK_MAKE", "blueprint", When.Always)
                with { If = _ => Inventory.Instance.GetItemKindNum(SHIP_TIERUP_BLUEPRINT_KIND) > 0 },
        ],
        [KIND_BUILD_DOCK] = [Opens<ShipManagementDlg>("UI_BUILDING_MENU_DOCK_MANAGEMENT", "icon_ShipRealignment")
            with { Quests = [SHIP_BATCH] }],
        [KIND_BUILD_DEPOT] =
        [
            Opens<RumStorageDlg>("UI_DEPOT_BARRELSTORAGE_BUTTON", "icon_RumStorage", When.Always),
            Crafts(ItemMakingDlg.Craft.HighResource, "UI_BUILDING_INFO_SLEVEL_ITEM_MAKING", "icon_MakeResource")
                with { If = depot => depot.Level >= TableConstData.Instance.CONST_DEPOT_ITEM_PRODUCTION_LEVEL },
        ],
        [KIND_BUILD_EMBASSY] =
        [
            new("UI_GUILD_WORK_SUPPORT", "icon_GuildSupport", _ => GuildSupportDlg.OpenList(), When.Busy)
                { If = _ => User.Instance.HasGuild(), Quests = [SUPPORT_GUILD_WORK] },
            Crafts(ItemMakingDlg.Craft.Codex, "UI_EMBASSY_MENU_CRAFT_CODEX", "icon_PirateCodex") with { Quests = [CRAFT_PIRATECODEX] },
            Crafts(ItemMakingDlg.Craft.Summon, "UI_EMBASSY_MENU_SUMMONER", "item_MonsterSummon")
                with { Makes = CRAFT_SUMMON, If = embassy => embassy.Level >= TableCraftItemInfo.Instance.GetLevel(KIND_BUILD_EMBASSY) },
        ],
        [KIND_BUILD_WAREHOUSE] =
        [
            new("UI_TRADE_INFO", "Icon_Trade_Town_information", _ => WareHouseCityInfoDlg2.OpenList(), When.Busy)
                { Quests = [TRADE, GOTO_TRADECITY, CHECK_MARKETPRICE] },
            Opens<WareHouseDlg>("UI_BUILDING_MENU_WAREHOUSE_TRADEITEM_LIST", "Icon_Trade_warehouse", When.Busy),
        ],
        [KIND_BUILD_REPOSITORIUM] =
        [
            Opens<TreasureBookListDlg>("UI_BUILDING_MENU_REPOSITORIUM_OPEN", "icon_TreasureBook")
                with { Advice = ePRESET_ADVICE_TYPE.TREASURE, Urgent = _ => TeachesTreasures,
                    Quests = [TREASURE_SKILL_USE, COLLECT_TREASURE_SET, ACQUIRE_TREASURE] },
        ],
        [KIND_BUILD_WATCHTOWER] =
        [
            new("UI_LORD_BUTTON_EXPLORE", "spyglass", _ => LordAchieveDlg.OpenAsked(), When.Always)
                { Quests = [WATCHTOWER_SEARCH, WATCHTOWER_SEARCH_MONSTER, WATCHTOWER_SEARCH_MERCHANT] },
            Opens<WatchtowerDlg>("UI_WATCHTOWER_MENU", "bell", When.Always),
        ],
        [KIND_BUILD_RAMPART] = [new("UI_BUILDING_MENU_RAMPART_REPAIR", "icon_WallRepair", Repair) { Quests = [REPAIR_RAMPART] }],
        [KIND_BUILD_ROYALSOCIETY] =
        [
            Opens<RoyalSocietyDlg>("UI_BUILDING_MENU_ROYALSOCIETY_RESEARCH", "icon_Reserch", When.Busy) with
            {
                Quests = [UPGRADE_RESEARCH, UPGRADE_RESEARCH2, RESEARCH_PROGRESS], Marked = _ =>
                    User.Instance.Discounts.CheckEnableResearchDiscountEvent(),
            },
        ],
        [KIND_BUILD_POWCAMP] = [new("UI_BUILDING_MENU_POWCAMP_SEE_PRISONER", "icon_Prisoner", _ => POWcampDlg.Visit(), When.Busy)],
        [KIND_BUILD_HOSPITAL] = [new("UI_BUILDING_MENU_HOSPITAL_CURE", "icon_Cure", hospital => HospitalDlg.Visit(hospital.idx), When.Busy)
            { Quests = [HEAL_UNIT] }],
        [KIND_BUILD_GAMBLINGHOUSE] =
        [
            Opens<GamblingDiceDlg_New01>("UI_GAMBLEHOUSE_GAME_DICE", "iCon_Casino_Dice") with { Quests = [GAMBLE] },
            new("UI_CROW_STORE", "crow", _ => RecommendPackageDlg.OpenList(), When.Busy)
                { If = _ => GameFramework.Instance.MonthlyStatus && User.EnableShop() },
        ],
        [KIND_BUILD_TORPEDO] = [Opens<TorpedoProduceDlg>("UI_MONSTER_SHARK_SUMMONS_START_BUTTON", "icon_Torpedo", When.Busy)
            with { Quests = [CAPTURE_TORPEDO] }],
        [KIND_BUILD_FORGE] =
        [
            new("UI_BUILDING_MENU_FORGE_CRAFT_WEAPON", "icon_MakeWeapon",
                _ => MainForge2Dlg.Show(MainForge2Dlg.ForgeType.Weapon), When.Busy)
            {
                Marked = _ => User.Instance.Discounts.Check_DecreaseTimeByPirate(0), Advice = ePRESET_ADVICE_TYPE.PRODUCT_WEAPON,
                Quests = [PRODUCT_WEAPON, PRODUCT_WEAPON_OVER, PRODUCT_WEAPON_OVER_START],
            },
        ],
        [KIND_BUILD_BOOMHOUSE] = [new("UI_BUILDING_MENU_FORGE_CRAFT_CANNON", "icon_MakeCannon",
            _ => MainForge2Dlg.Show(MainForge2Dlg.ForgeType.Cannon), When.Busy)
                { Advice = ePRESET_ADVICE_TYPE.PRODUCT_CANNON, Quests = [PRODUCT_CANNON, PRODUCT_CANNON_OVER, PRODUCT_CANNON_OVER_START] }],
        [KIND_BUILD_WORKSHOP] =
        [
            Opens<EquipmentCombinationListDlg>("UI_WORKSHOP_CRAFTING", "icon_Workshop", When.Busy) with
            {
                Advice = ePRESET_ADVICE_TYPE.CRAFT_EQUIP, Quests =
                [
                    USE_WORKSHOP, CREATE_EQUIP, CRAFT_EQUIP_ACCESSORY, CRAFT_EQUIP_BODY, CRAFT_EQUIP_FOOT, CRAFT_EQUIP_HAND,
                    CRAFT_EQUIP_HEAD, CRAFT_EQUIP_WEAPON, CRAFT_EQUIP_ACCESSORY_OVER, CRAFT_EQUIP_BODY_OVER, CRAFT_EQUIP_FOOT_OVER,
                    CRAFT_EQUIP_HAND_OVER, CRAFT_EQUIP_HEAD_OVER, CRAFT_EQUIP_WEAPON_OVER, CRAFT_EQUIP_01LV, CRAFT_EQUIP_07LV,
                    CRAFT_EQUIP_15LV, CRAFT_EQUIP_20LV, CRAFT_EQUIP_23LV, CRAFT_EQUIP_26LV, CRAFT_EQUIP_28LV, CRAFT_EQUIP_30LV,
                ],
            },
            new("UI_WORK_CONDITION_PRODUCT_ACCEL", "icon_WorkshopSpeedUp",
                _ => ItemMakingDlg.Show(ItemMakingDlg.Craft.Hourglass), When.Busy)
                { Quests = [CRAFT_EQUIP_ACCEL] },
        ],
        [KIND_BUILD_TRADING_DELEGATION] = [Opens<Delegation2Dlg>("UI_TRADE_BUTTON", "icon_Store")
            with { Quests = [DELEGATION, DELEGATION_USE_SILVER] }],
        [KIND_BUILD_CAVE] =
        [
            Opens<MainShelterDlg>("UI_BUILDING_MENU_CAVE_LAIR", "icon_Return", When.Busy),
            new("UI_BUILDING_MENU_CAVE_SEND", "icon_Forming", _ => ShowWaiting()) { If = HasRoom },
        ],
    };

    /// <summary>A lesson is about treasures.</summary>
    static bool TeachesTreasures => TutorialManager.Instance.CurrentGuide is { Kind: 2 or 62 };

    /// <summary>A new ship stands on the slipway.</summary>
    static bool IsLaunchDue => User.Instance.Ships.GetLaunchingCeremonyShip() != null;

    static Offer Harvest(string icon) =>
        new("UI_BUILDING_MENU_COMMON_COLLECT", icon, field => SendBytes(b => b.GS_PRODUCTION_REQ(BIDXCOLLECT: field.idx)));

    /// <summary>Something that the building makes of items, from a level on that its table names.</summary>
    static Offer Crafts(ItemMakingDlg.Craft craft, string text, string icon) => new(text, icon, building =>
    {
        var rows = TableCraftItemInfo.Instance;
        var least = craft switch { ItemMakingDlg.Craft.HighResource => 0,
            ItemMakingDlg.Craft.RecoveryTool => rows.GetMinLevelShipYard(building.kind),
            ItemMakingDlg.Craft.Blueprint => rows.GetMinLevelBlueprint(building.kind), _ => rows.GetMinLevel(building.kind) };
        if (building.Level >= least)
        {
            ItemMakingDlg.Show(craft);
            return;
        }
        PublicSoundMethod.PlayClickFail();
        if (rows.Get(building.kind, (short)least) is { } first && TableItemInfo.Instance.Get(first.itemKind) is { } item
            && TableBuildingInfo.Instance.Get(building.kind) is { } row)
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("ERROR_REQUIRE_MORE_LEVEL_1"), Text(row.buildingName), least,
                Text(item.itemName)));
    }) { Makes = CRAFT_MATERIAL };

    static void Train(bool immortal)
    {
        MainBarrackDlg._isImmortal = immortal;
        Open<MainBarrackDlg>();
    }

    static bool IsDamaged(TerritoryBuilding building) =>
        building.GetCurrentBuildingInfo() is { } row && building.Durability < row.Durability;

    /// <summary>Something is done there that the player can speed up; masons only come in between other works.</summary>
    static bool IsHurried(TerritoryBuilding building) => PublicUIMethod.canAccelerate(Port.Works.GetWorkIDXFromObjectID(building.idx));

    static void Repair(TerritoryBuilding rampart)
    {
        if (IsDamaged(rampart))
        {
            Open<WallRepairDlg>();
            Advise(ePRESET_ADVICE_TYPE.RAMPART_REPAIR);
        }
        else PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_RAMPART_FULL_ENDURANCE"));
    }

    static void ShowWaiting()
    {
        if (User.Instance.Cave_.GetTotalStorageCaveUnitCount() > 0) Open<CaveStorageDlg>();
        else PublicUIMethod.SetPopUpAlarmMsg(Text("UI_CAVE_LAIR_MESSAGE_NO_STAY_PIRATE"));
    }

    /// <summary>A small cave keeps nobody who has no place in the camp.</summary>
    static bool HasRoom(TerritoryBuilding cave) =>
        cave.GetCurrentBuildingInfo() is not { } row || row.HidingPlaces(false) > 0 || row.HidingPlaces(true) > 0;

    /// <summary>The board has nothing but news.</summary>
    static IEnumerable<MenuButton> Board()
    {
        yield return new("UI_COMMON_COMMUNITY", "icon_EventNotice", () =>
        {
            RollingNoticeDlg.SendRollingExpcetion();   // the player has read the board
            PublicUIMethod.OpenWebPage(SocialManager.Instance.GetCommunityLinkUrl());
        });
        yield return new("UI_SUGGESTION_NOTIFY_BUTTON", "icon_Community", () => Open<SendOpinionInfoDlg>());
        yield return new("UI_EVENTMISSION_TITLE_MENU", "icon_EventMissoin", EventMissionDlg.Visit);
        if (UserDataMgr.Instance is { OnEvent: true, HasPresent: var waits })
            yield return new("UI_SPECIAL_ATTENDANCE_TITLE", "icon_Attendance", EventAttendanceDlg.Visit) { Beckons = waits };
    }
}
