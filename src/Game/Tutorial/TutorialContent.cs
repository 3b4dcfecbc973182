using static GaleHarbour.CamController_FieldObjectFinder;
using static GaleHarbour.GameDefine;
using Speaker = GaleHarbour.Guide_BoxDlg.Speaker;
using static GaleHarbour.TutorialGuide.TutorialCondition;

namespace GaleHarbour;

/// <summary>
/// All lessons, by their number. Who speaks is written as one letter for each line; the lines' keys count up. A tap is reported by the
/// dialog when it has done what it is for, a press is the touch alone.
/// </summary>
public static class TutorialContent
{
    static readonly Dictionary<char, Speaker> _people = new()
        { ['M'] = Speaker.Tansy, ['R'] = Speaker.Rook, ['S'] = Speaker.System, ['I'] = Speaker.Ilvesa, ['L'] = Speaker.Lord };

    /// <summary>Troops of a new tier present themselves when they are fetched, the very first before their barracks.</summary>
    static readonly IEnumerable<KeyValuePair<int, Lesson>> _troops = Enumerable.Range(1, 13).Select(tier => KeyValuePair.Create(
        (int)eTUTORIAL_TYPE.UNIT_FIRST_RECRUIT_TIER_START + tier, new Lesson(0, () =>
        {
            TutorialStep talk = new TutorialStep_TansyTalk(new Guide_BoxDlg.Line(Speaker.Army, $"TUTORIAL_INTRODUCE_PIRATE_T{tier}", tier));
            return tier > 1 ? [talk]
                : [new TutorialStep_BuildingMenuGuide(KIND_BUILD_BARRACK, onlymove: true), talk, Says("STEP05_HIRE", "R", 5)];
        }) { Priority = 10, Answers = true }));

    public static readonly IReadOnlyDictionary<int, Lesson> All = new Dictionary<int, Lesson>(_troops)
    {
        // ---- the first days in port
        [12] = new(551, () =>
        [
            Says("STEP01_REPAIR_GATE", "M", interrupts: true), Goes(KIND_BUILD_RAMPART), Menu("icon_WallRepair"),
            Taps<WallRepairDlg>("Button_Repair"),
        ]) { Unless = [Busy(KIND_BUILD_RAMPART)], InDialogs = true },
        [13] = new(0, () => [Says("STEP01_REPAIR_GATE", "M", 2)]) { Answers = true },
        [14] = new(1001, () => [Says("STEP02_BUILD_FARM", "MRMM"), OnField(), Taps<MainBuildDlg>("Button_Build")])
            { Priority = 1, InDialogs = true },
        [15] = new(0, () => [Says("STEP02_BUILD_FARM", "M", 5)]) { Answers = true },
        [16] = new(1002, () => [Says("STEP03_BUILD_LUMBERMILL", "MR"), OnField(), Taps<MainBuildDlg>("Button_Build")])
            { Priority = 2, InDialogs = true },
        [17] = new(0, () => [Says("STEP03_BUILD_LUMBERMILL", "M", 3)]) { Answers = true },
        [18] = new(801, () =>
        [
            Says("STEP04_BUILD_SHIP", "MR"), Goes(KIND_BUILD_SHIPYARD), Menu("icon_ShipBuild"), Taps<MainShipyardDlg>("Button_Built"),
            new TutorialStep_WaitForReceive(ePACKET_ID.GS_SHIP_SET_ACK, () => TutorialManager.Instance.OnNewTutorial(22)),
        ]) { Ends = COMPLETE_ON_TUTOEND, Priority = 3, Unless = [Busy(KIND_BUILD_SHIPYARD)], InDialogs = true },
        [20] = new(802, () =>
        [
            Says("STEP05_HIRE", "MR"), Unless(Trains, Goes(KIND_BUILD_BARRACK)), Unless(Trains, Menu("icon_Hire")),
            Unless(Trains, Taps<MainBarrackDlg>("Button_Hire")), Unless(Trains, new TutorialStep_WaitForWork(eCOMMAND_TYPE.ARMY_TYPE)),
            Unless(TroopsWait, Says("STEP05_HIRE", "MS", 3, interrupts: true)), Unless(TroopsWait, Goes(KIND_BUILD_BARRACK)),
            Unless(TroopsWait, Menu("icon_Speedup")), Unless(TroopsWait, Taps<AccelerationDlg>("Button_Confirm")),
            new TutorialStep_HeadupIcon(KIND_BUILD_BARRACK),
        ]) { Unless = [Busy(KIND_BUILD_BARRACK)] },
        [22] = new(0, () =>
        [
            new TutorialStep_BuildingMenuGuide(KIND_BUILD_SHIPYARD, onlymove: true), Says("STEP06_CEREMONY", "RMR"),
            new TutorialStep_HeadupIcon(KIND_BUILD_SHIPYARD),
        ]) { Ends = COMPLETE_ON_STEP, EndStep = 1, Unless = [() => !User.Instance.Ships.HaveLaunchingShip() || !HasBerth()] },

        // ---- the present of the day
        [80] = new(0, () =>
        [
            Says("DAILY_PRESENT", "MR"), Presses<MainTopDlg>("Button_ShopItem"),
            Presses<CombineGroupIcon>("Button_Event", row => row.Record.Title == Text("UI_SPECIAL_ATTENDANCE_TITLE")),
            Presses<GridItem_AttendDay>("", row => row.IsReady),
        ]) { IsDone = () => UserDataMgr.Instance.GetCurData() is { IsTaken: true }, Unless = [() => !UserDataMgr.Instance.HasPresent] },

        // ---- the lord
        [24] = new(550, () =>
        [
            Says("STEP09_CHANGE_LORDNAME", "M"), Taps<MainTopDlg>("Button_UserPortrait"), Taps<LordInfoDlg>("Button_Rename"),
            Leaves<LordReNameDlg>("Input_Name"),
        ]),
        [31] = new(804, () =>
        [
            Says("STEP18_INVENTORY", "M"), Taps<MainBottomDlg>("Button_Item"), Presses<ItemGridItem>("Button_Item_0"),
            Presses<ItemGridItem>("Button_Ext"),
        ]) { Ends = COMPLETE_ON_START },
        [33] = new(0, () =>
        [
            Says("STEP19_LORD_LEVEL", "MS"), Taps<MainTopDlg>("Button_UserPortrait"), Taps<LordInfoDlg>("Button_Skill"),
            Presses<LordSkillButton>("Button_Temp"), Taps<LordSkillDetailDlg2>("Button_Point1"),
            Leaves<LordTreeDlg2>("Button_Return"), Leaves<LordInfoDlg>("Button_Return"),
        ]) { Ends = COMPLETE_ON_TUTOEND, Unless = [() => User.Instance.LORD.HasLearnt(User.Instance.Presets.m_CurSkillPresetNum)] },

        // ---- ships
        [28] = new(800, () =>
        [
            Says("STEP13_REPAIR", "M"), new TutorialStep_ShipGuide(IsWorn), Menu("icon_ShipRepair"), Taps<ShipRepairDlg>("Button_Repair"),
        ]) { Unless = [() => !AnyShip(IsWorn)] },
        [29] = new(818, () =>
        [
            Says("STEP14_REINFORCE", "MS"), new TutorialStep_ShipGuide(CanBeFitted), Menu("icon_ShipUpgrade"),
            Presses<GridItem_ShipUpgrade>("Button_UpgradeItem_0"), Taps<ShipUpgradeDlg>("Button_Upgrade"),
        ]) { Unless = [() => !AnyShip(CanBeFitted)] },
        [30] = new(819, () =>
        [
            Says("STEP15_DECORATE_SAIL", "M"), new TutorialStep_ShipGuide(IsSound), Menu("icon_detail"),
            Presses<MainDetailShipDlg2>("Button_Color"), Taps<ShipColorDlg>("Button_Random"), Taps<ShipColorDlg>("Button_Painting"),
        ]) { Unless = [() => !AnyShip(IsSound)] },

        // ---- the houses of the port
        [34] = new(0, () =>
        [
            Says("STEP12_CURE", "M"), Goes(KIND_BUILD_HOSPITAL), Menu("icon_Cure"), Taps<HospitalDlg>("Button_Care"),
        ])
        {
            Priority = 3, IsDone = () => Works(eCOMMAND_TYPE.HOSPITAL_TREATMENT_TYPE),   // he has found the way by himself
            Unless = [Busy(KIND_BUILD_HOSPITAL), () => !User.Instance.Hospital_.IsAbleCure()],
        },
        [35] = new(0, () => [Says("STEP32_PRISONER", "MS"), Goes(KIND_BUILD_POWCAMP), Menu("icon_Prisoner")])
            { Priority = 2, Unless = [Busy(KIND_BUILD_POWCAMP), () => !User.Instance.POWCamp_.HasPow()] },
        [36] = new(616, () =>
        [
            Says("STEP21_RESEARCH", "MM"), Goes(KIND_BUILD_ROYALSOCIETY), Menu("icon_Reserch"), Presses<RoyalSocietyDlg>("Button_Page"),
            Presses<COM_Node>("Button_Temp", node => node.Research.IsOpen),
            Taps<MainRoyalDetailDlg>("Button_Upgrade"),   // it leaves the pages by itself
            Says("STEP22_RESEARCH_BOOST", "RRMS"), Goes(KIND_BUILD_ROYALSOCIETY), Menu("icon_Speedup"),
            Taps<AccelerationDlg>("Button_Confirm"),
        ]) { Unless = [Busy(KIND_BUILD_ROYALSOCIETY), () => Territory.Instance.GetBuildInfo(KIND_BUILD_ROYALSOCIETY) == null] },

        [56] = new(780, () => [Says("BUILD_SHIP_WAIT", "M"), new TutorialStep_ReqWorkComplete(eCOMMAND_TYPE.SHIP_TYPE)])
            { Unless = [() => Territory.Instance.Works.GetWorkInfoFromCommandType(eCOMMAND_TYPE.SHIP_TYPE) == null] },

        // ---- the sea
        [26] = new(901, () =>
        [
            Says("STEP10_BATTLE_MONSTER", "M", 1, () => Text("MONSTER_KIND_1_NAME")), ToSea(),
            new TutorialStep_FieldObjectGuide(OBJECT_FIND_TARGET.MONSTER, 1), Taps<MonsterInfoDlg>("Button_Attack"), .. Sails(),
            Says("STEP10_BATTLE_MONSTER", "M", 2), new TutorialStep_FollowFiledShip(eFIELD_COMMAND_TYPE.BATTLE_MONSTER),
        ]) { Ends = QUEST_COMPLETE_ONLY, AtSea = true, Unless = [NoFleet] },
        [27] = new(0, () => [Says("STEP10_BATTLE_MONSTER", "MS", 3), Presses<MainReportDlg>("Button_ReportMail")])
            { Answers = true, AtSea = true, Makes = () => User.Instance.mailBox.HuntingMails.Count > 0,
                Unless = [() => User.Instance.NeedsNoviceGuide] },   // advice after a defeat comes first
        [57] = new(0, () => [Says("STEP10_BATTLE_MONSTER", "M", 5), Leaves<MainBottomDlg>("Button_Convert")])
        {
            Answers = true, Priority = 2, AtSea = true, InPort = false, IsDone = () => GameMain.IsTerritoryStage,
            Unless = [() => !TutorialManager.Instance.HasClearTutorial(27)],
        },
        [66] = new(806, () =>
        [
            Says("STEP23_COLLECT_RESOURCE", "M"), ToSea(), new TutorialStep_FieldObjectGuide(OBJECT_FIND_TARGET.RESOURCE, 1, 1, 2),
            Menu("icon_Occupy"), .. Sails(), Says("STEP23_COLLECT_RESOURCE", "M", 2), new TutorialStep_AfterTimePast(),
        ]) { AtSea = true, Unless = [NoFleet] },
        [70] = new(0, () =>
        [
            Says("STEP23_COLLECT_RESOURCE", "LR", 4), Taps<MainBottomDlg>("Button_Mail"), Taps<MailboxDlg>("Report"),
            Presses<GridItem_Mail_New>("Button_Mail", row => row.Title.mailType == eMAIL_TYPE.MAIL_TYPE_BATTLE_CITY_TUTORIAL),
            Presses<MailMenu>("Button_Right_00"),
        ]) { Priority = 1 },
        [71] = new(0, () => [Says("STEP23_COLLECT_RESOURCE", "R", 6)]) { Answers = true },
        [68] = new(950, () =>
        [
            Says("STEP31_BATTLE_ADMCTERRITORY", "MRM"), ToSea(), new TutorialStep_FieldObjectGuide(OBJECT_FIND_TARGET.ADMC),
        ]) { AtSea = true, Makes = () => TableQuestInfo.Instance.Get(950) != null, Unless = [NoFleet] },
        [69] = new(2100, () =>
        [
            Says("STEP34_BATTLE_MERCHANTSHIP", "M"), ToSea(),
            new TutorialStep_FieldObjectGuide(OBJECT_FIND_TARGET.MONSTER, 1, MIN_MERCHANT_KIND, MAX_MERCHANT_KIND),
            Taps<MonsterInfoDlg>("Button_Attack"),
        ]) { Ends = COMPLETE_ON_START, AtSea = true, Unless = [NoFleet] },
        [48] = new(949, () =>
        [
            Says("STEP33_BATTLE_REPLAY", "M"), Taps<MainBottomDlg>("Button_Mail"), Taps<MailboxDlg>("Report"),
            new TutorialStep_Report(), Presses<MailMenu>("Button_Right_00"),
        ]) { Ends = COMPLETE_ON_START, AtSea = true, Makes = TutorialStep_Report.Ask, Unless = [() => !TutorialStep_Report.IsThere] },

        // ---- ships' crews, and who comes into the bay
        [64] = new(830, () => [Says("STEP17_MANAGE_CREW", "M"), new TutorialStep_ShipCrewManage()])
            { Ends = COMPLETE_ON_TUTOEND, Unless = [() => TutorialStep_ShipCrewManage.Ship == null] },
        [65] = new(406, () =>
        [
            new TutorialStep_EmpireShip(), Says("STEP20_ENCOUNT_ADMCSHIP", "M"), new TutorialStep_EmpireShip(untilSunk: true),
            Says("STEP20_ENCOUNT_ADMCSHIP", "M", 2),
        ])
            { Ends = COMPLETE_ON_TUTOEND, Unless = [() => TutorialStep_EmpireShip.Ship == null] },

        // ---- trade
        [52] = new(0, () =>
        [
            Says("STEP27_TRADE", "M", 4, () => Traders.CityName(City(IsEmpty))), ToSea(),
            new TutorialStep_TradeCityGuide(() => City(IsEmpty)), Menu("icon_shop"),
            Says("STEP27_TRADE", "M", 5, interrupts: true), Presses<TradeCityLobbyDlg>("Button_Buy"),
        ]) { AtSea = true, Unless = [() => City(IsEmpty) == 0] },
        [53] = new(0, () =>
        [
            Says("STEP27_TRADE", "MM", 6), Goes(KIND_BUILD_WAREHOUSE), Menu("Icon_Trade_Town_information"),
            Unless(KnowsBuyer, Presses<WareHouseCityInfoDlg2>("Button_Recommend")), Presses<WareHouseGridItem_Stock>("Button_Sailing2"),
            new TutorialStep_UnitOrganization(typeof(TradeCityFreightGridItem), "Slider_Quantity"),
            Taps<TradeCityFreightDlg>("Button_Save"),
            .. Sails(),
        ])
        {
            Unless = [NoFleet, Busy(KIND_BUILD_WAREHOUSE), () => User.Instance.GetWareHouseCurAmount() == 0,
                () => !KnowsBuyer() && !HasNews()],
        },
        [55] = new(0, () =>
        [
            Says("STEP27_TRADE", "MM", 8, () => Traders.CityName(City(Earns))), ToSea(),
            new TutorialStep_TradeCityGuide(() => City(Earns)), Menu("icon_shop"), Presses<TradeCityLobbyDlg>("Button_Sell"),
        ]) { AtSea = true, Unless = [() => City(Earns) == 0] },

        // ---- what the tide and the sea give back
        [1] = new(0, () =>
        [
            new TutorialStep_BuildingMenuGuide(KIND_BUILD_SHIPWRECK, onlymove: true), Says("STEP07_SHIPWRECK", "MMM"),
            new TutorialStep_HeadupIcon(KIND_BUILD_SHIPWRECK),
        ]) { Unless = [() => !ShipWreck.IsThere, () => User.Instance.Ships.HaveLaunchingShip() && HasBerth()] },   // the launch comes first
        [51] = new(0, () => [Says("STEP07_SHIPWRECK", "M", 4)]) { Answers = true },
        [2] = new(0, () =>
        [
            Says("STEP11_TREASURE", "MM"), Goes(KIND_BUILD_REPOSITORIUM), Menu("icon_TreasureBook"),
            Presses<GridItem_TreasureSet>("", row => row.Record.HasPieces), Leaves<TreasureBookPageDlg>("Button_Return"),
        ])
        {
            Priority = 1, Unless = [Busy(KIND_BUILD_REPOSITORIUM), () => !Inventory.Instance.TreasureInven.HasTreasure(),
                () => TerritoryController.Instance?.GetBuildingController_ByKind(KIND_BUILD_REPOSITORIUM)?.BuildingData
                    is not { IsLocked: false }],
        },

        // ---- what a higher castle opens
        [7] = new(0, () =>
        [
            Before(() => TerritoryController.Instance?.GetEmptyForest()?.Focus(), Says("STEP26_RESOURCE_FIELD_OPEN", "MS")),
        ]) { Unless = [() => TerritoryController.Instance?.GetEmptyForest() == null] },
        [3] = new(0, () => [new TutorialStep_BuildingMenuGuide(KIND_BUILD_WORKSHOP, onlymove: true), Says("STEP29_FORGE_CRAFT", "MRRMR")]),

        // ---- the forge
        [73] = new(565, () =>
        [
            Unless(() => TutorialManager.Instance.HasClearTutorial(3), Says("STEP29_FORGE_CRAFT", "MRRMR")),
            Says("STEP29_FORGE_CRAFT", "SS", 6), Goes(KIND_BUILD_WORKSHOP), Menu("icon_Workshop"),
            Presses<GridItem_EquipmentCombinationListDlg>("", row => EquipmentCombinationInfolDlg.CanMake(row.Record)),
            Taps<EquipmentCombinationInfolDlg>("Button_Production"),
        ]) { Ends = COMPLETE_ON_TUTOEND, Unless = [Busy(KIND_BUILD_WORKSHOP), PieceWaits, NothingToMake] },
        [74] = new(0, () =>
        [
            Says("STEP29_FORGE_CRAFT", "S", 8), new TutorialStep_HeadupIcon(KIND_BUILD_WORKSHOP),
            Unless(WearsAnything, Taps<ObtentionDlg>("Button_Confirm")),
        ]) { Unless = [() => !PieceWaits()] },

        // ---- navigators
        [75] = new(11500, () =>
        [
            Talks("QUEST_STORY_KIND_2100_{0}", "RLRLR"), new TutorialStep_UnitMenuGuide(() => TerritoryUnit_Rook.Instance),
            Menu("item_Navigator_Invitation"), Taps<NavigatorTalk2Dlg>("Button_Greeting"),
        ]) { Unless = [NoNavigators, () => User.Instance.Navigators.ExistsNotGreetingMate()] },
        [77] = new(11501, () =>
        [
            Talks("QUEST_STORY_KIND_2101_{0}", "RLR"), new TutorialStep_ShipGuide(TakesNavigator), Menu("icon_Organize"),
            Presses<GridItem_Navigator>("Navigator", row => row.Record.mateID > 0), Taps<CrewOrganization2Dlg>("Button_Save"),
        ]) { Unless = [NoNavigators, () => !AnyShip(TakesNavigator)] },
        [78] = new(11502, () =>
        [
            Talks("QUEST_STORY_KIND_2102_{0}", "LRLRLR"), new TutorialStep_UnitMenuGuide(() => TerritoryUnit_Rook.Instance),
            Menu("icon_Sailer_Management"), Presses<GridItem_MateManage2>("Button_Management"),
            Presses<NavigatorInfoDlg>("Button_Growth"), Presses<NavigatorInfoDlg>("Button_Present1"),
        ]) { Unless = [NoNavigators] },
        [79] = new(0, () =>
        [
            Talks("STORYMODE_CH5_INTRO_{0:D2}", "LRMLR"), Notice("SYSTEM_STORYMODE_CH5_EVENT_NOTICE_01"),
        ])
            { Answers = true, Ends = NO_COMPLETE, Priority = 3 },

        // ---- presents of the advisers
        [58] = Present(14, "STEP24_RESEARCH_PIRATE_T2", "RS"), [59] = Present(15, "STEP28_RESEARCH_PIRATE_T3", "RMS"),
        [60] = Present(16, "STEP25_RESEARCH_SHIP_T2", "MS"), [61] = Present(17, "STEP30_RESEARCH_SHIP_T3", "MS"),
        [62] = Present(13, "STEP16_TREASURE_CHEST", "MM", chest =>
            [Taps<MainBottomDlg>("Button_Item"), new TutorialStep_BagItem(chest),
                Presses<ItemGridItem>("Button_Ext", row => row.Info is { IsExtension: true })]),
    };

    /// <param name="bit">The row of the advisers' table that says what they give.</param>
    /// <param name="use">What the player can do with it.</param>
    static Lesson Present(int bit, string key, string speakers, Func<int, TutorialStep[]>? use = null)
    {
        static Item? Of(int bit) => TableTanseyInfo.Instance.Get(1 << bit)?.Reward;
        return new(0, () =>
        {
            var says = Says(key, speakers);
            says.Present = Of(bit);
            var given = says.Present?.kind ?? 0;
            // Who has used it by himself meanwhile is not led to it
            return [says, .. (use?.Invoke(given) ?? []).Select(step => Unless(() => Inventory.Instance.GetItemKindNum(given) < 1, step))];
        }) { Makes = () => Of(bit) != null };
    }

    /// <summary>Null for what teaches nothing, or not now.</summary>
    public static TutorialGuide? Make(int kind) => All.GetValueOrDefault(kind)?.Make(kind);

    // ---- the steps

    static TutorialStep_TansyTalk Says(string key, string speakers, int first = 1, Func<string>? named = null, bool interrupts = false) =>
        new([.. speakers.Select((who, i) => new Guide_BoxDlg.Line(_people[who], $"TUTORIAL_{key}_{first + i:D2}"))])
            { Delay = 0.3f, Named = named, Interrupts = interrupts };

    static TutorialStep Notice(string key) => new TutorialStep_TansyTalk(new Guide_BoxDlg.Line(Speaker.System, key));

    static TutorialStep Taps<T>(string button, TutorialStep_Type deed = TutorialStep_Type.DLGCLICK) where T : UIForm =>
        new TutorialStep_DlgClick(typeof(T), button, deed);

    static TutorialStep Presses<T>(string button, Func<T, bool>? fits = null) where T : BoundPart =>
        new TutorialStep_PartClick(typeof(T), button, fits == null ? null : part => fits((T)part));

    /// <summary>The same, but the player may do other things first.</summary>
    static TutorialStep Leaves<T>(string button) where T : BoundPart => new TutorialStep_PartClick(typeof(T), button) { IsFree = true };

    static TutorialStep Menu(string icon) => new TutorialStep_MenuClick(icon);
    static TutorialStep Goes(int building) => new TutorialStep_BuildingMenuGuide(building);
    static TutorialStep OnField() => new TutorialStep_ResourcePlateGuide();
    static TutorialStep ToSea() => Unless(() => GameMain.IsFieldStage, Taps<MainBottomDlg>("Button_Convert"));

    /// <summary>The player chooses ships for what he has tapped, and they set sail.</summary>
    static TutorialStep[] Sails() =>
        [Taps<UnitOrganizationDlg2>("Button_Best", TutorialStep_Type.SHIP_ORG), Taps<UnitOrganizationDlg2>("Button_Sailing")];

    /// <summary>Passed over when it is done already.</summary>
    static TutorialStep Unless(Func<bool> done, TutorialStep step)
    {
        step.CompleteChecker = done;
        return step;
    }

    static TutorialStep Before(Action looks, TutorialStep step)
    {
        step.OnStartFunc = looks;
        return step;
    }

    /// <summary>People of the story talk with each other, before the camera that looks at Rook.</summary>
    static TutorialStep Talks(string key, string speakers) =>
        new TutorialStep_NpcsTalk([.. speakers.Select((who, i) => new StoryScriptInfo(who switch
            { 'R' => StoryPerson.Rook, 'M' => StoryPerson.Marsh, _ => StoryPerson.Lord }, string.Format(key, i + 1)))])
            { Delay = 0.4f, OnStartFunc = () => TerritoryUnit_Rook.Instance?.Focus(0.3f, onlymove: true, offset: new(-7, 0, -7)) };

    // ---- what keeps a lesson from beginning, or makes a step needless

    static bool Works(eCOMMAND_TYPE type) => Territory.Instance.Works.WorkDic.Values.Any(work => work.COMMANDTYPE == (byte)type);
    static bool Trains() => Works(eCOMMAND_TYPE.ARMY_TYPE) || Works(eCOMMAND_TYPE.ARMY_TIERUP_TYPE);
    static bool TroopsWait() => Territory.Instance.Results.ContainsArmyTypeWorkRewardStandby();
    /// <summary>A work goes on there, or has ended and waits to be collected.</summary>
    static Func<bool> Busy(int building) => () => Territory.Instance.GetBuildInfo(building) is { } data
        && Territory.Instance.Works.WorkDic.Values.Any(work => work.TARGET_IDX == data.i64IDX)
        || TerritoryController.Instance?.GetBuildingController_ByKind(building)?.BuildingData is
            { status: TerritoryBuilding.Status.WORKREWARDSTANDBY };

    static bool IsSound(Ship ship) => !ship.isShipBroken;
    /// <summary>Over others stands no more than what hurries their work.</summary>
    static bool IsIdle(Ship ship) =>
        !Array.Exists(Territory.Instance.Works.GetWorkInfosByTargetIDX(ship.shipUID), work => PublicUIMethod.canAccelerate(work.IDX));
    static bool IsWorn(Ship ship) => ship.IsNeedShipRepair() && IsIdle(ship);
    static bool CanBeFitted(Ship ship) => IsSound(ship) && IsIdle(ship);
    static bool TakesNavigator(Ship ship) => IsSound(ship) && User.Instance.Navigators.CountBatchableMates(ship.shipUID) > 0;
    static bool AnyShip(Func<Ship, bool> fits) => User.Instance.Ships._dicShipInfo.Values.Any(ship => ship.IsAtHome && fits(ship));
    /// <summary>The city where the goods come from buys them too, but at a loss.</summary>
    static bool KnowsBuyer() => User.Instance.Trade.ListWareHouseTradeItem.Exists(good => Offer.For(good)?.Profit > 0);
    static bool HasNews() =>
        Inventory.Instance.GetItemKindNum(TRADECITY_QUOTES_TICKET_ITEM_KIND) > 0 && !User.Instance.Trade.Quotes.IsNew;
    static bool HasBerth() => PublicMethod.CanLaunchNormalShip() || PublicMethod.CanLaunchNormalShipToReservedDock();
    static bool NothingToMake() => !TableCraftEquipmentSetInfo.Instance.Keys.Cast<int>()
        .Any(kind => EquipmentCombinationInfolDlg.CanMake(TableCraftEquipmentSetInfo.Instance.Get(kind)!));
    static bool WearsAnything() => Inventory.Instance.GetEquipments()
        .Exists(piece => piece._state == (byte)Inventory.EQUIPMENT_STATE.EQUIP);
    static bool PieceWaits() => Inventory.Instance.CraftedSomthing != null;
    static bool NoNavigators() => !PublicMethod.CheckShipMateUnLock();

    /// <summary>The city where such a fleet of the player lies; 0 for none.</summary>
    static int City(Func<Fleet, bool> fits) => Fleets.Mine.FirstOrDefault(fleet =>
        fleet is { Command: eFIELD_COMMAND_TYPE.TRADE_CITY, Stays: OCCUPANCY_WAIT_TARADE_CITY } && fits(fleet))?.City ?? 0;
    static bool IsEmpty(Fleet fleet) => Aboard(fleet).Count == 0;
    /// <summary>Something aboard sells there for more than it has cost.</summary>
    static bool Earns(Fleet fleet) => Aboard(fleet).Exists(good => Ware.OfFleet(good, fleet.City).Profit > 0);
    static List<SHIPGROUP_TRADEINFO> Aboard(Fleet fleet) =>
        User.Instance.Trade.GetShipGroupTradeInfo(fleet.Id)?.FindAll(good => good.TradeItemCount > 0) ?? [];

    static bool NoFleet() => !UnitOrganizationDlg2.BestFleet().Any(ship => !ship.IsUniqueShip);
}
