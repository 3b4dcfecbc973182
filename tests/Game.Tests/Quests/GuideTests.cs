using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class GuideTests
{
    [Fact]
    public void A_guide_leads_to_a_ship_and_to_one_button_of_its_menu()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Until(() => TerritoryController.Instance!.GetShipController(User.Instance._dicShipInfo.Keys.First()) != null);
        client.Run(2);
        TutorialManager.Instance.Add(99,
            new TutorialGuide(99).AddStep(new TutorialStep_ShipGuide(_ => true)).AddStep(new TutorialStep_MenuClick("icon_Organize")));
        client.Until(() => UIFormManager.Instance.isShow<MainBuildSelectDlg>());
        client.Run(2);
        Assert.ThrowsAny<Exception>(() => client.Tap("Button_01"));
        client.Tap(UIFormManager.Instance.FindUIForm<MainBuildSelectDlg>()!.ButtonWith("icon_Organize")!);
        client.Run(0.5f);
        Assert.True(UIFormManager.Instance.isShow<CrewOrganizationDlg>());
        Assert.False(TutorialManager.Instance.IsRunningGuide());
    }

    [Fact]
    public void The_first_skill_point_leads_to_the_skills()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Run(2);
        TutorialManager.Instance.OnNewTutorial(33);
        for (var line = 0; line < 2; line++)
        {
            client.Until(() => UIFormManager.Instance.isShow<Guide_BoxDlg>());
            client.Run(0.5f);
            client.Tap(UIFormManager.Instance.FindUIForm<Guide_BoxDlg>()!.GetGameObject(Guide_BoxDlg.Components.Back_Collider)!);
        }
        client.Tap("Button_UserPortrait");
        client.Tap("Button_Skill");
        client.Run(1);
        Assert.NotNull(Node.FindActive("LordTreeDlg2"));
    }

    [Fact]
    public void People_of_the_story_talk_until_the_last_line_is_read()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Run(2);
        TutorialManager.Instance.Add(99, new TutorialGuide(99).AddStep(new TutorialStep_NpcsTalk(
            new(StoryPerson.Marsh, "STORYMODE_CH1_INTRO_01"), new(StoryPerson.Lord, "STORYMODE_CH1_INTRO_02"),
            new(StoryPerson.Rook, "STORYMODE_CH1_INTRO_03") { Alone = true })));
        string[] shown = ["PortraitOffset_3", "PortraitOffset_1 PortraitOffset_3", "PortraitOffset_3"];
        foreach (var people in shown)
        {
            client.Until(() => UIFormManager.Instance.isShow<StoryDialogBoxDlg>());
            client.Run(0.5f);
            var box = UIFormManager.Instance.FindUIForm<StoryDialogBoxDlg>()!.Node;
            Assert.Equal(people.Split(' '),
                ((string[])["PortraitOffset_1", "PortraitOffset_2", "PortraitOffset_3"]).Where(place => box.Find(place)!.On));
            client.Tap(box.Find("Back_Collider")!);
        }
        client.Run(0.5f);
        Assert.False(UIFormManager.Instance.isShow<StoryDialogBoxDlg>());
        Assert.False(TutorialManager.Instance.IsRunningGuide());
        client.Tap("Button_Item");   // the bars are back
    }

    [Fact]
    public void A_new_level_in_the_middle_of_a_lesson_can_be_taken()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Run(2);
        UIFormManager.Instance.OpenUIForm<LordLevelUpDlg2>();
        client.Run(1);
        TutorialManager.Instance.SpotGuide(TerritoryController.Instance!.GetBuildingController_ByKind(KIND_BUILD_CASTLE)!.Node);
        client.Tap("Button_GetReward");
        client.Run(1);
        Assert.False(UIFormManager.Instance.isShow<LordLevelUpDlg2>());
        Assert.True(UIFormManager.Instance.isShow<SpotGuideDlg>());   // the lesson goes on
    }
}
