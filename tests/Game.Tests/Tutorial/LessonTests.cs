using GaleHarbour.Engine;
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

public class LessonTests
{
    [Fact]
    public void Each_lesson_has_its_words_and_points_at_buttons_that_answer()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        List<string> faults = [];
        foreach (var (kind, lesson) in TutorialContent.All)
            foreach (var step in lesson.Steps())
                faults.AddRange(Faults(step).Select(fault => $"{kind}: {fault}"));
        Assert.Empty(faults);
    }

    /// <summary>Or it would be given anew at each sign-in.</summary>
    [Fact]
    public void Each_lesson_is_remembered()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.In(() =>
        {
            foreach (var kind in TutorialContent.All.Keys) TutorialManager.Instance.Remember(kind);
        });
        client.Run(2);
        Assert.All(TutorialContent.All.Keys, kind => Assert.Equal(1, client.Server.State.Players[0].Tutorials.GetValueOrDefault(kind)));
    }

    static IEnumerable<string> Faults(TutorialStep step)
    {
        var keys = step switch
        {
            TutorialStep_TansyTalk talk => talk.Lines.Select(line => line.Key),
            TutorialStep_NpcsTalk talk => talk.Lines.Select(line => line.TextKey),
            _ => [],
        };
        foreach (var key in keys)
            if (NTextManager.Instance.GetText(key) is var text && (text == "" || text == key)) yield return $"nobody has written {key}";
        var (part, button) = step switch
        {
            TutorialStep_DlgClick click => (click.Dialog, click.Button),
            TutorialStep_PartClick click => (click.Part, click.Button),
            _ => (null, ""),
        };
        if (part == null) yield break;
        var isForm = part.IsSubclassOf(typeof(UIForm));
        var shown = isForm ? UIFormManager.Instance.GetUIForm(part)?.Node : Assets.Load<Node>("UI/Prefabs/" + part.Name);
        var target = button == "" ? shown : shown?.Find(button);
        if (target == null) yield return $"{part.Name} has no {button}";
        else if (target.Get<Collider>() == null) yield return $"{part.Name}/{button} cannot be tapped";
        else if (isForm && target.Get<TextInput>() == null && target.Get<Listener>()?.Click == null)
            yield return $"{part.Name}/{button} does not answer";
    }

    [Fact]
    public void Whoever_taps_what_is_pointed_at_comes_to_the_end_of_each_lesson()
    {
        using var client = new TestClient();
        client.Server.Settle = player => Enrich(client.Server.State, player);
        client.EnterPort("ann");
        client.Run(1);
        int[] inPort = [14, 3, 7, 24, 31, 33, 29, 30, 34, 35, 36, 20, 64, 65, 73, 75, 77, 78, 58, 62, 2, 901], atSea = [26, 66, 68, 69];
        const int wreck = 1;
        foreach (var kind in inPort) Play(client, kind);
        Play(client, wreck);
        client.Until(() => UIFormManager.Instance.isShow<WreckDlg>());   // it breaks up when the lesson is over
        foreach (var kind in atSea) Play(client, kind);
        var navigators = client.Server.State.Players[0].Navigators;
        Assert.Equal(2, navigators[0].Level);   // the first presents cost nothing
        Assert.NotEqual(1, navigators.Max(mate => mate.CameAt));   // for the lesson somebody comes though nobody is due
        client.Tap("Button_Convert");
        client.Until(() => GameMain.IsTerritoryStage && TerritoryStage._InitComplete);
        Play(client, 53);   // the fleet stays with the traders
        // The only buyer he knew of paid less than the goods had cost
        Assert.Equal(2, client.Server.State.Players[0].Items[GameDefine.TRADECITY_QUOTES_TICKET_ITEM_KIND]);
    }

    [Fact]
    public void Whoever_is_to_build_a_fleet_gets_one_of_its_ships_overnight()
    {
        const int aSmallFleet = 780, overnight = 56, sloop = 1, yard = 3;
        using var client = new TestClient();
        client.Server.Settle = player =>
        {
            GrownPort.Settle(client.Server.State, player);
            player.Quests[aSmallFleet] = 0;
        };
        client.EnterPort("ann");
        client.Run(1);
        SendBytes(b => b.GS_COMMAND_REQ((sbyte)eCOMMAND_TYPE.SHIP_TYPE, sloop, 0, 1, yard));
        client.Until(() => Territory.Instance.Works.GetWorkInfoFromCommandType(eCOMMAND_TYPE.SHIP_TYPE) != null);
        TutorialManager.Instance.OnNewTutorial(overnight);
        TutorialManager.Instance.Get(overnight)!.Start();   // the player turns to the quest
        FollowAll(client);
        Assert.NotNull(User.Instance.Ships.GetLaunchingCeremonyShip());
        Assert.True(TutorialManager.Instance.HasClearTutorial(overnight));
    }

    /// <summary>
    /// Everything that a lesson can be about is there: navigators, somebody asleep on deck, a raider in the bay, goods to sell.
    /// </summary>
    static void Enrich(State state, Player player)
    {
        const int darkGull = 301, ysolde = 9101, pieceOfTreasure = 100211;
        GrownPort.Settle(state, player);
        foreach (var building in player.Buildings)   // with a table for whoever is trained
            if (building.Kind is GameDefine.KIND_BUILD_CASTLE or GameDefine.KIND_BUILD_MEALPLACE) building.Level = 12;
        var gull = Server.Ship.New(state, darkGull, 100);
        player.Ships.Add(gull);
        player.Navigators.Add(new() { Id = state.NextId(), Kind = GameDefine.SHIP_MATE_KIND_ROOK_VANNOR, Ship = gull.Id });
        player.Navigators.Add(new() { Id = state.NextId(), Kind = ysolde, MetAt = 1, CameAt = 1 });
        player.GuestAt = LocalServer.Now;
        player.Raiders[0] = 1;
        var good = TableTradeItemInfo.Instance.Keys.Cast<int>().First();
        player.Warehouse.Add(new() { Id = state.NextId(), Kind = good, Count = 20, Price = 5, At = 1 });
        player.Quotes[1] = new() { At = LocalServer.Now, Prices = { [good] = 4 }, Left = { [good] = 100 } };
        player.Items[GameDefine.TRADECITY_QUOTES_TICKET_ITEM_KIND] = 3;
        player.Silver = 20000;
        player.Items[pieceOfTreasure] = 1;
        player.WreckAt = 1;
        player.Buildings.Add(Building.New(state, 8, GameDefine.KIND_BUILD_REPOSITORIUM));
    }

    internal static void Play(TestClient client, int kind)
    {
        var lessons = TutorialManager.Instance;
        CloseAll(client);
        FollowAll(client);   // those that begin by themselves
        lessons.AddTutorialForce(kind);
        var guide = lessons.Get(kind);
        Assert.True(guide != null, $"Lesson {kind} has nothing to teach");
        // fleets come home first
        for (var left = 300; left > 0 && guide.Start() != TutorialGuide.StartResult.START; left--) client.Run(1);
        Assert.True(guide.IsRunning, $"Lesson {kind} does not begin");
        FollowAll(client);
        if (guide.CompleteCondition != TutorialGuide.TutorialCondition.QUEST_COMPLETE_ONLY)
            Assert.True(guide.State == TutorialGuide.TutorialState.COMPLETE,
                $"Lesson {kind} ends before its last step: {guide.GetCurrentStep()}");
        CloseAll(client);
    }

    static void CloseAll(TestClient client)
    {
        for (var tries = 0; UIFormManager.Instance.IsWorking(); tries++)
        {
            Assert.True(tries < 30, $"{string.Join(", ", UIFormManager.Instance.GetWorkingUIFormList())} cannot be closed");
            UIFormManager.Instance.onEscape();
            client.Run(0.5f);
        }
    }

    /// <summary>Taps whatever the player is shown, until nobody wants to teach him anything.</summary>
    internal static void FollowAll(TestClient client)
    {
        for (var (taps, idle) = (0, 0f); idle < 2; idle += 0.5f)
        {
            client.Run(0.5f);
            if (TutorialManager.Instance is not { CurrentGuide: { IsRunning: true } guide }) continue;
            idle = 0;
            for (var left = 60f; guide.IsRunning && PointedAt == null && left > 0; left -= 0.5f) client.Run(0.5f);
            if (!guide.IsRunning) continue;
            Assert.True(PointedAt != null, $"Lesson {guide.Kind} does not show where to go on: {guide.GetCurrentStep()}");
            var target = PointedAt!;
            Assert.True(taps++ < 60, $"Lesson {guide.Kind} has no end");
            if (UiCamera.Of(target.Layer) == null) client.Tap(target.Get<Collider>()!.Bounds.Center);
            else
            {
                // What it teaches may be done before the tap: then the lesson has ended, and its menu goes.
                client.Until(() => PointedAt != target || client.CanTap(target));
                if (PointedAt == target) client.Tap(target);
            }
        }
        Assert.DoesNotContain(client.Logged, line => line.Contains("breaks off"));
    }

    /// <summary>What the player sees that he is to touch.</summary>
    static Node? PointedAt =>
        UIFormManager.Instance.FindUIForm<Guide_BoxDlg>() is { Visible: true, Closing: false } talk ? talk.Node.Find("Back_Collider")
        : UIFormManager.Instance.FindUIForm<StoryDialogBoxDlg>() is { Visible: true, Closing: false } story
            ? story.Node.Find("Back_Collider")
        : UIFormManager.Instance.FindUIForm<SpotGuideDlg>() is { Visible: true, Closing: false } sheet ? sheet.Target
        : TutorialManager.Instance.CurrentGuide?.GetCurrentStep() is TutorialStep_Click
            && UIFormManager.Instance.FindUIForm<GuideArrowDlg>() is { Visible: true, Closing: false } arrow ? arrow.Target : null;

    [Fact]
    public void A_lesson_can_be_left_alone_and_one_that_breaks_off_is_not_done()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        FollowAll(client);
        var lessons = TutorialManager.Instance;
        lessons.OnNewTutorial(24);
        lessons.Get(24)!.Start();
        client.Tap("Button_Known");
        client.Run(1);
        Assert.True(lessons.HasClearTutorial(24));
        Assert.Null(PointedAt);
        client.Tap("Button_UserPortrait");   // the screen is the player's again
        client.Until(() => UIFormManager.Instance.isShow<LordInfoDlg>());
        UIFormManager.Instance.CloseUIForm<LordInfoDlg>();
        client.Run(1);

        lessons.OnNewTutorial(28);
        var guide = lessons.Get(28)!;
        Assert.Equal(TutorialGuide.StartResult.CANCEL, guide.Start());   // no ship is worn
        lessons.Add(998, new TutorialGuide(998).AddStep(new TutorialStep_DlgClick(typeof(ShipRepairDlg), "Button_Repair")));
        client.Until(() => lessons.IsRunningGuide());
        client.Until(() => !lessons.IsRunningGuide());
        Assert.False(lessons.HasClearTutorial(998));
        Assert.Null(PointedAt);
        Assert.False(UIFormManager.Instance.FindUIForm<SpotGuideDlg>() is { Visible: true, Closing: false });
    }

    [Fact]
    public void The_first_wounded_bring_the_lesson_about_the_hospital_even_if_the_player_leaves_before_it()
    {
        const int hospital = 34;
        using var client = new TestClient();
        client.Server.Settle += player =>
        {
            player.Wounded.Clear();
            player.Tutorials.Remove(hospital);
        };
        client.EnterPort("ann");
        FollowAll(client);
        UIFormManager.Instance.OpenUIForm<MainItemDlg>();   // he is busy
        var ann = client.Server.State.Players[0];
        ann.Wounded[1] = 3;
        client.Server.Sessions[0].At<WoundedDesk>().SendPatients();
        client.Run(0.5f);
        Assert.Equal(0, ann.Tutorials[hospital]);
        SnapshotTests.Enter(client, again: true);
        UIFormManager.Instance.CloseUIForm<MainItemDlg>();
        client.Until(() => TutorialManager.Instance.CurrentGuide is { IsRunning: true, Kind: hospital }, 60);
    }

    [Fact]
    public void A_lesson_hears_the_tap_on_a_button_that_was_bound_anew_meanwhile()
    {
        const int lesson = 998;
        using var client = new TestClient();
        client.EnterPort("ann");
        FollowAll(client);
        var lessons = TutorialManager.Instance;
        var guide = new TutorialGuide(lesson).AddStep(new TutorialStep_PartClick(typeof(MainTopDlg), "Button_ShopItem"));
        lessons.Add(lesson, guide);
        client.Until(() => PointedAt != null);
        var target = PointedAt!;
        Listener.On(target).Click = _ => { };   // as when its row is filled with news
        client.Run(0.5f);
        client.Tap(target);
        client.Run(1);
        Assert.Equal(TutorialGuide.TutorialState.COMPLETE, guide.State);
    }

    [Fact]
    public void A_tap_in_the_bright_spot_beside_a_round_button_is_meant_for_the_button()
    {
        const int lesson = 998;
        using var client = new TestClient();
        client.EnterPort("ann");
        FollowAll(client);
        var lessons = TutorialManager.Instance;
        var guide = new TutorialGuide(lesson).AddStep(new TutorialStep_BuildingMenuGuide(GameDefine.KIND_BUILD_CASTLE))
            .AddStep(new TutorialStep_MenuClick("icon_upgrade"));
        lessons.Add(lesson, guide);
        client.Until(() => PointedAt != null && client.CanTap(PointedAt));
        var beside = client.In(() =>
        {
            var disc = Widget.BoundsOf(PointedAt!, below: false)!.Value;
            return UiCamera.Of(PointedAt!.Layer)!.Camera.WorldToScreen(PointedAt.ToWorld(new(disc.Right + 6, disc.Top - 6, 0)));
        });
        client.Tap(new Vector2(beside.X, beside.Y));
        client.Run(1);
        Assert.Equal(TutorialGuide.TutorialState.COMPLETE, guide.State);
    }

    [Fact]
    public void Words_stand_above_a_dark_sheet_that_came_while_pages_were_open()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        FollowAll(client);
        var forms = UIFormManager.Instance;
        client.In(() =>
        {
            forms.OpenUIForm<MainItemDlg>();
            forms.OpenUIForm<LordInfoDlg>();
            TutorialManager.Instance.SpotGuide(null);
            return 0;
        });
        client.Run(1);
        forms.CloseUIForm<LordInfoDlg>();
        forms.CloseUIForm<MainItemDlg>();
        client.Run(1);
        var heard = false;
        client.In(() =>
        {
            forms.GetUIForm<Guide_BoxDlg>()!.Say([(Guide_BoxDlg.Speaker.Rook, "TUTORIAL_STEP06_CEREMONY_01")], () => heard = true);
            return 0;
        });
        client.Run(1);
        client.Tap("Back_Collider");
        client.Until(() => heard);
    }

    [Fact]
    public void Between_two_lessons_the_player_has_time_of_his_own()
    {
        const int first = 996, reply = 997, second = 998;
        using var client = new TestClient();
        client.EnterPort("ann");
        FollowAll(client);
        var (lessons, isOver) = (TutorialManager.Instance, false);
        TutorialGuide Make(int kind) => new TutorialGuide(kind).AddStep(new TutorialStep_WaitForComplete(() => isOver));
        lessons.Add(first, Make(first));
        client.Until(() => lessons.CurrentGuide is { IsRunning: true, Kind: first });
        isOver = true;
        client.Until(() => !lessons.IsRunningGuide());

        isOver = false;
        var answer = Make(reply);
        answer.Answers = true;
        lessons.Add(reply, answer);
        client.Run(1);
        Assert.Equal(reply, lessons.CurrentGuide!.Kind);   // what answers him does not wait
        isOver = true;
        client.Until(() => !lessons.IsRunningGuide());

        isOver = false;
        lessons.Add(second, Make(second));
        TerritoryUnit.DestroyAllTerritoryUnit();   // or he taps the sign over somebody who strolls past the house
        for (var i = 0; i < 20; i++)   // he taps a house for longer than anybody waits
        {
            client.Run(2);
            client.Tap(TerritoryController.Instance!.Node.Find("Plate_01")!.Pos + new Vector3(0, 0, -12));
            Assert.False(lessons.IsRunningGuide(), $"lesson {lessons.CurrentGuide?.Kind} at tap {i}");
        }
        client.Run(8);
        Assert.False(lessons.IsRunningGuide());   // nobody talks over the menu that he has opened
        UIFormManager.Instance.CloseUIForm<MainBuildSelectDlg>();
        for (var i = 0; i < 20; i++)   // he reaches for something else
        {
            client.Point(new(100 + i, 300));
            client.Run(0.3f);
        }
        Assert.False(lessons.IsRunningGuide());
        client.Until(() => lessons.CurrentGuide is { IsRunning: true, Kind: second }, 5);
    }

    [Fact]
    public void No_lesson_begins_while_people_of_the_story_talk()
    {
        const int lesson = 998, leisure = 40;
        using var client = new TestClient();
        client.EnterPort("ann");
        FollowAll(client);
        var lessons = TutorialManager.Instance;
        StoryDialogBoxDlg.Say([new(StoryPerson.Marsh, "STORYMODE_CH1_INTRO_01")]);
        lessons.Add(lesson, new TutorialGuide(lesson).AddStep(new TutorialStep_WaitForComplete(() => false)));
        client.Run(leisure);
        Assert.False(lessons.IsRunningGuide());
        client.Tap(StoryDialogBoxDlg.Components.Back_Collider.ToString());
        client.Until(() => lessons.CurrentGuide is { IsRunning: true, Kind: lesson }, 10);
    }

    [Fact]
    public void Nobody_talks_over_a_reward_whichever_comes_first()
    {
        const int lesson = 998, leisure = 40;
        using var client = new TestClient();
        client.EnterPort("ann");
        FollowAll(client);
        void Reward() => client.In(() => PublicUIMethod.ShowGetItemPackageDlg([1102], [2], 0, eOPEN_PACKAGE_EFFECT_TYPE.NORMAL));
        bool IsGiven() => UIFormManager.Instance.isShow<GetItemPackageDlg>();
        bool IsTalking() => UIFormManager.Instance.isShow<Guide_BoxDlg>();
        Reward();
        client.Until(IsGiven);
        TutorialManager.Instance.Add(lesson, new TutorialGuide(lesson) { Answers = true }
            .AddStep(new TutorialStep_TansyTalk((Guide_BoxDlg.Speaker.Rook, "TUTORIAL_STEP06_CEREMONY_01"))));
        client.Run(leisure);
        Assert.False(IsTalking());
        client.Tap("Button_Confirm");
        client.Until(IsTalking);
        Reward();
        client.Run(2);
        Assert.False(IsGiven());
        client.Tap("Back_Collider");
        client.Until(IsGiven);
    }

    [Fact]
    public void People_of_the_story_let_a_lesson_come_to_its_end()
    {
        const int lesson = 998, story = 1;
        using var client = new TestClient();
        client.EnterPort("ann");
        FollowAll(client);
        var (lessons, isOver) = (TutorialManager.Instance, false);
        lessons.Add(lesson, new TutorialGuide(lesson).AddStep(new TutorialStep_WaitForComplete(() => isOver)));
        client.Until(() => lessons.IsRunningGuide(), 60);
        lessons.UpdateTutoServerInfo(StoryOrder.Mark(story, after: true, inCave: true), 0);
        StoryTalks.TellRest();
        client.Run(2);
        Assert.False(UIFormManager.Instance.isShow<StoryDialogBoxDlg>());
        isOver = true;
        client.Until(() => UIFormManager.Instance.isShow<StoryDialogBoxDlg>());
    }

    [Fact]
    public void The_way_out_of_a_lesson_hides_nothing_that_the_page_says()
    {
        const int lesson = 998;
        using var client = new TestClient();
        client.EnterPort("ann");
        FollowAll(client);
        var page = UIFormManager.Instance.OpenUIForm<HospitalDlg>()!;
        TutorialManager.Instance.Add(lesson,
            new TutorialGuide(lesson).AddStep(new TutorialStep_DlgClick(typeof(HospitalDlg), "Button_Care")));
        client.Until(() => Node.FindActive("SpotGuideDlg")?.Find("Button_Known") is { OnInScene: true }, 60);
        var known = Node.FindActive("SpotGuideDlg")!.Find("Button_Known")!;
        var way = Widget.BoundsOf(known, page.Node)!.Value;
        Assert.DoesNotContain(page.Node.AllBelow<Label>(), label => label.Node.OnInScene && label.Text != ""
            && Widget.BoundsOf(label.Node, page.Node)!.Value.Cut(way) is { Width: > 0, Height: > 0 });
    }

    [Fact]
    public void A_tap_too_many_does_not_reach_what_lies_under_a_talk()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        FollowAll(client);
        TerritoryUnit.DestroyAllTerritoryUnit();   // nobody strolls past the yard
        UIFormManager.Instance.GetUIForm<Guide_BoxDlg>()!.Say([(Guide_BoxDlg.Speaker.Tansy, "UI_COMMON_NOTICE")], () => { });
        client.Run(1);
        client.Tap("Back_Collider");
        var yard = TerritoryController.Instance!.GetBuildingController_ByKind(KIND_BUILD_DOCK)!.Node.Get<BoxShape>()!.Bounds.Center;
        client.Tap(yard);
        client.Run(1);
        Assert.False(UIFormManager.Instance.isShow<MainBuildSelectDlg>());
        client.Tap(yard);
        client.Run(1);
        Assert.True(UIFormManager.Instance.isShow<MainBuildSelectDlg>());
    }
}
