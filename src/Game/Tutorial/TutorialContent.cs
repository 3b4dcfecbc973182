using static GaleHarbour.GameDefine;
using static GaleHarbour.Guide_BoxDlg.Speaker;
using static GaleHarbour.TutorialGuide.TutorialCondition;

namespace GaleHarbour;

// What the tutorials consist of: the first steps in the port.
public sealed partial class TutorialManager
{
    static bool Works(eCOMMAND_TYPE type) => Territory.Instance.WorkDic.Values.Any(work => work.COMMANDTYPE == (byte)type);
    static bool Trains() => Works(eCOMMAND_TYPE.ARMY_TYPE) || Works(eCOMMAND_TYPE.ARMY_TIERUP_TYPE);
    static bool TroopsWait() => Territory.Instance.ContainsArmyTypeWorkRewardStandby();
    static Func<bool> Busy(int building) => () =>
        Territory.Instance.GetBuildInfo(building) is { } data
        && Territory.Instance.WorkDic.Values.Any(work => work.TARGET_IDX == data.i64IDX);
    static bool DialogOpen() => !UIFormManager.Instance.IsSoonStandBy();

    static bool AnyShip(Func<Ship, bool> fits) => User.Instance._dicShipInfo.Values.Any(ship => ship.IsAtHome && fits(ship));
    static readonly Func<Ship, bool> _sound = ship => !ship.isShipBroken, _worn = ship => ship.IsNeedShipRepair();

    static TutorialStep When(Func<bool> done, TutorialStep step)
    {
        step.CompleteChecker = done;
        return step;
    }

    TutorialGuide? Make(int kind)
    {
        var guide = kind switch
        {
            12 => new(kind, 551, QUEST_OPEN, QUEST_COMPLETE) { CancelChecker = { Busy(KIND_BUILD_RAMPART) } },
            14 => new(kind, 1001, QUEST_OPEN, QUEST_COMPLETE) { Priority = 1 },
            16 => new(kind, 1002, QUEST_OPEN, QUEST_COMPLETE) { Priority = 2 },
            18 => new(kind, 801, QUEST_OPEN, COMPLETE_ON_TUTOEND) { Priority = 3, CancelChecker = { Busy(KIND_BUILD_SHIPYARD) } },
            20 => new(kind, 802, QUEST_OPEN, QUEST_COMPLETE) { CancelChecker = { Busy(KIND_BUILD_BARRACK), DialogOpen } },
            13 or 15 or 17 => new(kind, 0, NONE, COMPLETE_ON_START) { CancelChecker = { DialogOpen } },
            22 => new TutorialGuide(kind, 0, NONE, COMPLETE_ON_STEP) { EndStepIndex = 1,
                CancelChecker = { DialogOpen, () => !User.Instance.HaveLaunchingShip() } },
            24 => new(kind, 550, QUEST_OPEN, QUEST_COMPLETE) { CancelChecker = { DialogOpen } },
            28 => new(kind, 800, QUEST_OPEN, QUEST_COMPLETE) { CancelChecker = { DialogOpen, () => !AnyShip(_worn) } },
            29 => new(kind, 818, QUEST_OPEN, QUEST_COMPLETE) { CancelChecker = { DialogOpen, () => !AnyShip(_sound) } },
            31 => new(kind, 804, QUEST_OPEN, COMPLETE_ON_START) { CancelChecker = { DialogOpen } },
            33 => new(kind, 0, NONE, COMPLETE_ON_TUTOEND) { CancelChecker = { DialogOpen } },
            36 => new(kind, 616, QUEST_OPEN, QUEST_COMPLETE) { CancelChecker = { DialogOpen, Busy(KIND_BUILD_ROYALSOCIETY),
                () => Territory.Instance.GetBuildInfo(KIND_BUILD_ROYALSOCIETY) == null } },
            > 900 and <= 913 => new(kind, 0, NONE, COMPLETE_ON_START) { Priority = 10, CancelChecker = { DialogOpen } },
            _ => null,
        };
        if (guide == null) return null;
        foreach (var step in Steps(kind)) guide.AddStep(step);
        return guide;
    }

    IEnumerable<TutorialStep> Steps(int kind) => kind switch
    {
        12 =>
        [
            new TutorialStep_TansyTalk((Tansy, "TUTORIAL_STEP01_REPAIR_GATE_01")) { Delay = 0.3f, Interrupts = true },
            new TutorialStep_BuildingMenuGuide(KIND_BUILD_RAMPART), new TutorialStep_DlgClick(nameof(MainBuildSelectDlg), "Button_03"),
        ],
        13 => [new TutorialStep_TansyTalk((Tansy, "TUTORIAL_STEP01_REPAIR_GATE_02")) { Delay = 0.3f }],
        14 =>
        [
            new TutorialStep_TansyTalk((Tansy, "TUTORIAL_STEP02_BUILD_FARM_01"), (Rook, "TUTORIAL_STEP02_BUILD_FARM_02"),
                (Tansy, "TUTORIAL_STEP02_BUILD_FARM_03"), (Tansy, "TUTORIAL_STEP02_BUILD_FARM_04")),
            new TutorialStep_ResourcePlateGuide(), new TutorialStep_DlgClick(nameof(MainBuildDlg), "Button_Build"),
        ],
        15 => [new TutorialStep_TansyTalk((Tansy, "TUTORIAL_STEP02_BUILD_FARM_05")) { Delay = 0.3f }],
        16 =>
        [
            new TutorialStep_TansyTalk((Tansy, "TUTORIAL_STEP03_BUILD_LUMBERMILL_01"), (Rook, "TUTORIAL_STEP03_BUILD_LUMBERMILL_02")),
            new TutorialStep_ResourcePlateGuide(), new TutorialStep_DlgClick(nameof(MainBuildDlg), "Button_Build"),
        ],
        17 => [new TutorialStep_TansyTalk((Tansy, "TUTORIAL_STEP03_BUILD_LUMBERMILL_03")) { Delay = 0.3f }],
        18 =>
        [
            new TutorialStep_TansyTalk((Tansy, "TUTORIAL_STEP04_BUILD_SHIP_01"), (Rook, "TUTORIAL_STEP04_BUILD_SHIP_02")),
            new TutorialStep_BuildingMenuGuide(KIND_BUILD_SHIPYARD), new TutorialStep_DlgClick(nameof(MainBuildSelectDlg), "Button_03"),
            new TutorialStep_DlgClick(nameof(MainShipyardDlg), "Button_Built"),
                new TutorialStep_WaitForReceive(ePACKET_ID.GS_SHIP_SET_ACK, () => OnNewTutorial(22)),
        ],
        20 =>
        [
            new TutorialStep_TansyTalk((Tansy, "TUTORIAL_STEP05_HIRE_01"), (Rook, "TUTORIAL_STEP05_HIRE_02")),
            When(Trains, new TutorialStep_BuildingMenuGuide(KIND_BUILD_BARRACK)),
                When(Trains, new TutorialStep_DlgClick(nameof(MainBuildSelectDlg), "Button_03")),
            When(Trains, new TutorialStep_DlgClick(nameof(MainBarrackDlg), "Button_Hire")),
                When(Trains, new TutorialStep_WaitForWork(eCOMMAND_TYPE.ARMY_TYPE)),
            When(TroopsWait,
                new TutorialStep_TansyTalk((Tansy, "TUTORIAL_STEP05_HIRE_03"),
                    (Guide_BoxDlg.Speaker.System, "TUTORIAL_STEP05_HIRE_04")) { Delay = 0.3f, Interrupts = true }),
            When(TroopsWait, new TutorialStep_BuildingMenuGuide(KIND_BUILD_BARRACK)),
                When(TroopsWait, new TutorialStep_DlgClick(nameof(MainBuildSelectDlg), "Button_02")),
            When(TroopsWait, new TutorialStep_DlgClick(nameof(AccelerationDlg), "Button_Confirm")),
        ],
        22 =>
        [
            new TutorialStep_BuildingMenuGuide(KIND_BUILD_SHIPYARD, onlymove: true),
            new TutorialStep_TansyTalk((Rook, "TUTORIAL_STEP06_CEREMONY_01"), (Tansy, "TUTORIAL_STEP06_CEREMONY_02"),
                (Rook, "TUTORIAL_STEP06_CEREMONY_03")),
            new TutorialStep_HeadupIcon(KIND_BUILD_SHIPYARD),
        ],
        24 =>
        [
            new TutorialStep_TansyTalk((Tansy, "TUTORIAL_STEP09_CHANGE_LORDNAME_01")),
            new TutorialStep_DlgClick(nameof(MainTopDlg), "Button_UserPortrait"),
            new TutorialStep_DlgClick(nameof(LordInfoDlg), "Button_Rename"),
        ],
        28 =>
        [
            new TutorialStep_TansyTalk((Tansy, "TUTORIAL_STEP13_REPAIR_01")),
            new TutorialStep_ShipGuide(_worn), new TutorialStep_MenuClick("icon_ShipRepair"),
                new TutorialStep_DlgClick(nameof(ShipRepairDlg), "Button_Repair"),
        ],
        29 =>
        [
            new TutorialStep_TansyTalk((Tansy, "TUTORIAL_STEP14_REINFORCE_01"),
                (Guide_BoxDlg.Speaker.System, "TUTORIAL_STEP14_REINFORCE_02")),
            new TutorialStep_ShipGuide(_sound), new TutorialStep_MenuClick("icon_ShipUpgrade"),
        ],
        31 => [new TutorialStep_TansyTalk((Tansy, "TUTORIAL_STEP18_INVENTORY_01")),
            new TutorialStep_DlgClick(nameof(MainBottomDlg), "Button_Item")],
        33 =>
        [
            new TutorialStep_TansyTalk((Tansy, "TUTORIAL_STEP19_LORD_LEVEL_01"),
                (Guide_BoxDlg.Speaker.System, "TUTORIAL_STEP19_LORD_LEVEL_02")) { Delay = 0.3f },
            new TutorialStep_DlgClick(nameof(MainTopDlg), "Button_UserPortrait"),
            new TutorialStep_DlgClick(nameof(LordInfoDlg), "Button_Skill"),
        ],
        36 =>
        [
            new TutorialStep_TansyTalk((Tansy, "TUTORIAL_STEP21_RESEARCH_01"), (Tansy, "TUTORIAL_STEP21_RESEARCH_02")),
            new TutorialStep_BuildingMenuGuide(KIND_BUILD_ROYALSOCIETY), new TutorialStep_MenuClick("icon_Reserch"),
        ],
        // Troops of a new tier present themselves
        > 900 and <= 913 =>
            [new TutorialStep_TansyTalk(new Guide_BoxDlg.Line(Army, $"TUTORIAL_INTRODUCE_PIRATE_T{kind - 900}", kind - 900))],
        _ => [],
    };
}
