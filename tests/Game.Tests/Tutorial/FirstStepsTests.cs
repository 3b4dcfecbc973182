using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>What a new lord is led to, and how he gets away from it.</summary>
public class FirstStepsTests
{
    const int Rampart = 551, Farm = 1001, FirstCatch = 806;

    static bool IsOpen(int quest) => QuestManager.Instance.NormalQuestList.Get(QuestCompleteType.PROCESSING, quest) != null;
    static TerritoryBuildingController House(int kind) => TerritoryController.Instance!.GetBuildingController_ByKind(kind)!;

    [Fact]
    public void The_broken_rampart_comes_first_and_can_also_be_mended_without_the_lesson()
    {
        using var client = new TestClient();
        client.Server.Settle = null;
        client.EnterPort("ann");
        client.Run(2);
        Assert.Equal(Rampart, QuestManager.Instance.RecommandQuest!.Kind);

        House(GameDefine.KIND_BUILD_CASTLE).OnClick();   // another house shows the way
        client.Run(1);
        Assert.Equal(12, TutorialManager.Instance.CurrentGuide!.Kind);
        client.Tap("Button_Known");
        client.Run(1);
        Assert.False(TutorialManager.Instance.IsRunningGuide());

        House(GameDefine.KIND_BUILD_RAMPART).OnClick();
        client.Until(() => UIFormManager.Instance.isShow<MainBuildSelectDlg>());
        client.Run(1);
        client.Tap(UIFormManager.Instance.FindUIForm<MainBuildSelectDlg>()!.ButtonWith("icon_WallRepair")!);
        client.Tap("Button_Repair");
        client.Until(() => !IsOpen(Rampart));
        QuestManager.Instance.RecommandQuest!.ReqRewardGet();
        client.Until(() => QuestManager.Instance.RecommandQuest!.Kind == Farm);
    }

    [Fact]
    public void Whoever_taps_on_after_the_last_word_stays_in_the_lesson()
    {
        using var client = new TestClient();
        client.Server.Settle = null;
        client.EnterPort("ann");
        client.Run(2);
        House(GameDefine.KIND_BUILD_CASTLE).OnClick();
        client.Until(() => UIFormManager.Instance.isShow<Guide_BoxDlg>());
        for (var taps = 0; taps < 8; taps++)
        {
            client.Tap(new Vector2(420, 280));   // where the words stood
            client.Run(0.7f);
        }
        Assert.True(TutorialManager.Instance.IsRunningGuide());
    }

    [Fact]
    public void The_first_haul_is_defended_and_its_report_teaches_how_to_watch_a_battle()
    {
        using var client = new TestClient();
        client.Server.Settle += player => player.Tutorials.Remove(70);
        client.EnterPort("ann");
        client.Until(() => IsOpen(FirstCatch));
        LessonTests.Play(client, 66);
        var me = client.Server.State.Players[0];
        client.Until(() => !IsOpen(FirstCatch), 10);   // nobody waits for the voyage, nor until the holds are full
        Assert.True(me.Fleets.Count == 0 || me.Fleets[0] is { GoesHome: true, Catch: > 0 });
        Assert.Contains(me.Mails!, mail => mail.Type == GameDefine.eMAIL_TYPE.MAIL_TYPE_BATTLE_CITY_TUTORIAL);
        if (GameMain.IsFieldStage) client.Tap("Button_Convert");
        client.Until(() => TutorialManager.Instance.CurrentGuide?.Kind == 70);
        LessonTests.FollowAll(client);
        client.Until(() => GameMain.Instance.mainStage == nameof(ReplayBattleStage));
        GameMain.Instance.ChangeStage(typeof(TerritoryStage));
        client.Until(() => TutorialManager.Instance.CurrentGuide?.Kind == 71);
    }
}
