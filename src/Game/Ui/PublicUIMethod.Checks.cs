namespace GaleHarbour;

// What a running work allows, and badges.
public static partial class PublicUIMethod
{
    public static bool canWork(long WorkID) => WorkID < 0;
    /// <summary>Some crafts take their time whatever is offered.</summary>
    public static bool canAccelerate(long WorkID) => canGoldAccelerate(WorkID) && Territory.Instance.Works.GetWorkInfo(WorkID) is { } work
        && !OrderKind.Of((eCOMMAND_TYPE)work.COMMANDTYPE).TakesItsTime
        && !(work.COMMANDTYPE == (byte)eCOMMAND_TYPE.CRAFT_MATERIAL && ItemMakingDlg.TakesItsTime(work));
    public static bool canGoldAccelerate(long WorkID) =>
        WorkID > 0 && Territory.Instance.Works.GetWorkInfo(WorkID) is { } work && work.Left > 0;
    public static bool IsBuildingUpgrade(long WorkID) =>
        Territory.Instance.Works.GetWorkInfo(WorkID) is { COMMANDTYPE: (byte)eCOMMAND_TYPE.EXTEND_TYPE };

    /// <summary>While the rampart lies in ruins and nobody mends it, that comes first, and is shown to who has not declined it.</summary>
    public static bool RepairRampartFirstCheck()
    {
        const int Repair = 551;
        if (PublicMethod.IsBattleRoyalServer() || QuestManager.Instance.NormalQuestList.Get(QuestCompleteType.PROCESSING, Repair) == null
            || Territory.Instance.GetBuildInfo(GameDefine.KIND_BUILD_RAMPART) is not { } rampart
            || Territory.Instance.Works.WorkDic.Values.Any(work => work.TARGET_IDX == rampart.i64IDX)) return true;
        PublicSoundMethod.PlayClickFail();
        SetPopUpAlarmMsg(Text("ERROR_REPAIR_RAMPART_FIRST"));
        var (lessons, lesson) = (TutorialManager.Instance, TutorialLinks.OpensWith(Repair));
        if (lessons.IsRunningGuide() || lessons.HasClearTutorial(lesson)) return false;
        lessons.AddTutorialForce(lesson);
        lessons.Get(lesson)?.Start();
        return false;
    }
}
