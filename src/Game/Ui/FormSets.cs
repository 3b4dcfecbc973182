namespace GaleHarbour;

/// <summary>Forms that are treated alike, by the names of their classes; a class counts for those that derive from it.</summary>
static class FormSets
{
    /// <summary>Kept when they close, for their next opening.</summary>
    public static readonly HashSet<string> Persistent =
    [
        "MainBottomDlg", "MainTopDlg", "FieldNavi", "DebugDlg", "MessageBoxDlg", "PopUpAlarmDlg", "PopupOccupyCityDlg",
        "N3DWorkInfoDlg", "StatusDlg", "Baggage2ndDlg", "PopUpBattlePowerDlg", "UITouchDlg", "MainBuildSelectDlg",
        "MainFieldSelectDlg", "MainReportDlg", "MainWorkerDlg", "N3DFBPresentDlg", "ImportantMessageBoxDlg", "RollingNoticeDlg",
        "ImageNoticeDlg", "PopUpSwypeBannerDlg", "ViduZevavDlg", "StoryDialogBoxDlg", "FleetStateDlg", "GamblingDiceDlg_New01", "TansyDlg",
    ];

    /// <summary>May open beside a form that otherwise stands alone.</summary>
    public static readonly HashSet<string> Exceptions =
    [
        "MainTopDlg", "MainBottomDlg", "MainReportDlg", "MainWorkerDlg", "HeadupDlg", "N3DWorkInfoDlg", "CastleInfoDlg",
        "Territory_CastleInfoDlg", "RollingNoticeDlg", "ViduZevavDlg", "OperateFleetDlg",
        "FieldNavi", "StoryDialogBoxDlg", "FleetStateDlg", "AttackAlarmDlg", "MessageBoxDlg", "StoreItemListDlg", "SpecialStoreRatioDlg",
    ];

    /// <summary>On the screen while the player does nothing in particular.</summary>
    public static readonly HashSet<string> Default2D =
    [
        "MainTopDlg", "MainBottomDlg", "DebugDlg", "FieldNavi", "GuideArrowDlg", "MainWorkerDlg", "MainReportDlg",
        "PopUpAlarmDlg", "PopUpBattlePowerDlg", "RollingNoticeDlg", "InputBlockDlg", "InputBlockDlg2",
        "SpotGuideDlg", "ViduZevavDlg", "OperateFleetDlg", "StateNoticeDlg", "PopupOccupyCityDlg",
    ];

    /// <summary>Stay open when the stage changes.</summary>
    public static readonly HashSet<string> AcrossStages =
    [
        "FrontDarkDlg", "MemoryLightDlg", "MainBottomDlg", "MainTopDlg", "MainReportDlg", "MainWorkerDlg", "FieldNavi",
        "DebugDlg", "MessageBoxDlg", "PopUpAlarmDlg", "ViduZevavDlg", "N3DFBPresentDlg", "RollingNoticeDlg", "MainFieldSelectDlg",
        "ImageNoticeDlg", "PopUpSwypeBannerDlg",
        "LoginDlg", "Login2Dlg", "AttackAlarmDlg", "ImportantMessageBoxDlg", "ChallengesRewardListDlg", "ChallengesMapDlg",
        "ChallengesMapHardestDlg", "SpotGuideDlg", "OperateFleetDlg", "BattleOfMeridiaDlg", "BattleOfMeridiaScoreDlg",
        "BattleUserListDlg", "GuildMeleeDlg", "MeleeBattleTableDLG", "PopupOccupyCityDlg",
    ];

    /// <summary>Stand in the panels beside the band of a wide window.</summary>
    public static readonly HashSet<string> Side = ["ChatSystemDlg", "StatusDlg"];

    /// <summary>Never moved away with the other forms before a cinematic, and never brought back after it.</summary>
    public static readonly HashSet<string> NeverHidden =
        ["MainTopDlg", "MainBottomDlg", "MainReportDlg", "MainWorkerDlg", "N3DWorkInfoDlg", "CastleInfoDlg", "Territory_CastleInfoDlg",
            "RollingNoticeDlg", "ViduZevavDlg"];
    public static readonly HashSet<string> NeverShownAgain =
        ["MainTopDlg", "MainBottomDlg", "MainReportDlg", "MainWorkerDlg", "CorpsStatusDlg", "N3DWorkInfoDlg", "CastleInfoDlg",
            "Territory_CastleInfoDlg", "RollingNoticeDlg"];

    /// <summary>Drawn even while a presentation has all other forms hidden: the player has to hear of it.</summary>
    public static readonly HashSet<string> AlwaysSeen =
        ["MessageBoxDlg", "MessageBoxSecondDlg", "ImportantMessageBoxDlg", "PopUpAlarmDlg", "LoadingMarkDlg"];

    /// <summary>A swipe that begins on one of these is no way back.</summary>
    public static readonly HashSet<string> NoSwipe =
    [
        "OpenBuildingDlg", "LoginDlg", "Login2Dlg", "IntroDlg", "LordPortraitDlg2", "SpotGuideDlg", "InputBlockDlg", "InputBlockDlg2",
        "PurchaseConfirmDlg", "MainDetailShipDlg2", "MeridiaDlg2", "ImportantMessageBoxDlg", "SecretRequestDlg2",
        "ChallengesMapDlg", "ChallengesMapHardestDlg", "ChatSystemDlg",
    ];

    /// <summary>How far above the last ordinary form these stand; null stays where it is.</summary>
    public static readonly Dictionary<string, int?> Depths = new()
    {
        ["InputBlockDlg"] = 100, ["InputBlockDlg2"] = 100, ["LoadingMarkDlg"] = 950, ["PopUpAlarmDlg"] = 1001, ["MessageBoxDlg"] = 1000,
        ["MessageBoxSecondDlg"] = 1020, ["PopupOccupyCityDlg"] = 1005, ["OpenBuildingDlg"] = 1000, ["AttackAlarmDlg"] = null,
        ["ImportantMessageBoxDlg"] = 1100,
        ["MemoryLightDlg"] = 850, ["SpotGuideDlg"] = 900, ["StoryDialogBoxDlg"] = 901, ["Guide_BoxDlg"] = 901,
    };

    public static bool Has(this HashSet<string> set, Component? form)
    {
        for (var type = form?.GetType(); type != null && type != typeof(Component); type = type.BaseType)
            if (set.Contains(type.Name)) return true;
        return false;
    }
}
