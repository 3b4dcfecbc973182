namespace GaleHarbour;

/// <summary>Rook Vannor, who leads into the story.</summary>
public sealed class TerritoryUnit_Rook : TerritoryResident<TerritoryUnit_Rook>
{
    const string Home = "SpawnPoint_Rook";
    const int StoryTutorial = 2000;

    static int StoryQuest => TableConstData.Instance.CONST_STORY_OPEN_QUEST;

    protected override string Title => Text("UI_MAIN_POP_ROOKVANNOR");
    protected override string Front => "SpawnPoint_MyLord";

    public static void RefreshUnitInstance()
    {
        Begin(KIND_OBJ.T_RookVannor, Home);
        if (Instance is { } unit) PersonHeadupDlg.Over<HeadupDlg_Rook>(unit.Node);
    }

    public override void OnClick()
    {
        base.OnClick();
        if (User.Instance.isReadTuto_Intro != User.IntroStatus.PORTRAIT || WaitsForRampart) return;
        ShowName(true);
        if (PublicMethod.IsNormalServer() && !PublicMethod.CheckShipMateUnLock() && !CheckCanMoveToStory()) CurrentTrritoryUnit = null;
        else Focus();
    }

    /// <summary>Whether he tells his story yet. If not, he says so, or the guide that leads there goes on.</summary>
    bool CheckCanMoveToStory()
    {
        if (TutorialManager.Instance.HasClearTutorial(StoryTutorial)
            || QuestManager.Instance.NormalQuestList.HasCompletedOrRewarded(StoryQuest)) return true;
        if (CanStartStoryMode()) return false;
        Movement.PlayTalk(2);
        UIFormManager.Instance.GetUIForm<Guide_BoxDlg>()?.Say(
            [(Guide_BoxDlg.Speaker.Rook, "STORYMODE_ROOKVANNOR_NOTREADY"), (Guide_BoxDlg.Speaker.System, "STORYMODE_ROOKVANNOR_NOTREADY_1")], () => { });
        return false;
    }

    static bool CanStartStoryMode()
    {
        if (QuestManager.Instance.RecommandQuest is not { CompleteType: not QuestCompleteType.COMPLETED } quest || quest.Kind != StoryQuest)
            return false;
        if (TutorialManager.Instance.CurrentGuide is not { State: TutorialGuide.TutorialState.RUNNING or TutorialGuide.TutorialState.WAIT } guide || guide.QuestKind != quest.Kind) return false;
        guide.Start();
        TutorialManager.Instance.DetachGuideArrowFromObject();
        return true;
    }
}
