using GaleHarbour.Engine;
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>The story, from the cave to the sea of a memory and back.</summary>
public sealed class StoryTests : IDisposable
{
    readonly TestClient _client = new();

    public void Dispose() => _client.Dispose();

    Player Me => _client.Server.State.Players[0];

    /// <summary>A port whose ships are far too strong for the first chapter, with its bottle before the player.</summary>
    void TakeTheFirstBottle(int castle = 8)
    {
        var settle = _client.Server.Settle!;
        _client.Server.Settle = player =>
        {
            settle(player);
            player.Buildings.Find(building => building.Kind == KIND_BUILD_CASTLE)!.Level = castle;
            foreach (var ship in player.Ships)
            {
                ship.Kind = 12;
                ship.Durability = 60_000;
                ship.Crew = new() { [12] = 2000 };
            }
        };
        _client.EnterPort("ann");
        _client.Run(2);
        CaveMainDlg2.Visit();
        _client.Tap("Button_Sell");
        _client.Tap("Button_Chapter01");
    }

    void Listen()
    {
        _client.Until(() => UIFormManager.Instance.FindUIForm<StoryDialogBoxDlg>() is { Visible: true, IsComplete: false });
        while (UIFormManager.Instance.FindUIForm<StoryDialogBoxDlg>() is { Visible: true, IsComplete: false } box)
        {
            _client.Run(0.5f);
            _client.Tap(box.GetGameObject(StoryDialogBoxDlg.Components.Back_Collider)!);
        }
    }

    static FieldObject? Foe =>
        FieldMapManager.Get(FieldType.STORY)?.fManager.FieldObjects.FirstOrDefault(thing => thing.occupancy == Occupancy.Monster);

    /// <summary>Sends the best ships to one foe after the other, until somebody speaks again.</summary>
    void Fight()
    {
        var step = Me.Tale.Step;
        while (Me.Tale.Step == step && Me.Tale.Id > 0)
        {
            _client.Until(() => Foe != null && User.Instance.Ships._dicShipInfo.Values.All(ship => !ship.isShipSailing));
            Foe!.OnClick();
            _client.Tap("Button_Attack");
            _client.Tap("Button_Best");
            _client.Tap("Button_Sailing");
            var beaten = Me.Tale.Beaten.Count;
            _client.Until(() => Me.Tale.Step != step || Me.Tale.Beaten.Count > beaten, 90);
            _client.Run(1);
        }
    }

    [Fact]
    public void When_the_whole_story_is_told_two_letters_come()
    {
        const int End = 43;
        var last = 0;
        _client.EnterPort("ann");
        while (TableStoryTriggerInfo.Instance.Get(End, last + 1) != null) last++;
        Me.Tale = new() { Id = End, Step = last };
        SendBytes(b => b.GS_STORY_STEP_COMPLETE_REQ(End, last));
        _client.Until(() => Me.TalesDone.Contains(End));
        Assert.Equal(["Forty-one lamps", "Re: Oil"], Me.Mails!.TakeLast(2).Select(letter => NTextManager.Instance.GetText(letter.Title)));
    }

    [Fact]
    public void Corvane_is_asked_to_come_along_before_his_card_says_that_he_does()
    {
        const int End = 43;
        var last = 0;
        _client.EnterPort("ann");
        var forms = UIFormManager.Instance;
        while (TableStoryTriggerInfo.Instance.Get(End, last + 1) != null) last++;
        Me.Tale = new() { Id = End, Step = last };
        SendBytes(b => b.GS_STORY_STEP_COMPLETE_REQ(End, last));
        _client.Until(() => forms.isShow<StoryDialogBoxDlg>());
        var ship = TerritoryController.Instance!.GetShipController(Me.Ships[^1].Id)!.Node;
        Assert.False(ship.OnInScene);
        _client.Run(2);
        var nearestBerth = TerritoryController.Instance.GetShipPositionDummy(1)!.Node.Pos;   // they stand on the quay
        Assert.InRange(Vector3.Distance(GameCameraController.Instance!.Node.Pos, nearestBerth), 0, 1.5f);
        Listen();   // and see his ship coming
        _client.Until(() => forms.isShow<UniqueShipFilmDlg>());
        _client.Until(() => forms.isShow<StoryResultDlg>());
        Assert.True(ship.OnInScene);
        forms.CloseUIForm<StoryResultDlg>();
        StoryTalks.TellRest();
        _client.Until(() => forms.isShow<StoryDialogBoxDlg>() || forms.isShow<RookShadowDlg>());
        Assert.False(forms.isShow<RookShadowDlg>());
        Listen();
        _client.Until(() => forms.isShow<RookShadowDlg>());
    }

    [Fact]
    public void Who_leaves_before_he_has_heard_how_it_ended_hears_it_when_he_comes_back()
    {
        const int LastOfChapter = 3;
        var last = 0;
        _client.EnterPort("ann");
        while (TableStoryTriggerInfo.Instance.Get(LastOfChapter, last + 1) != null) last++;
        Me.Tale = new() { Id = LastOfChapter, Step = last };
        SendBytes(b => b.GS_STORY_STEP_COMPLETE_REQ(LastOfChapter, last));
        _client.Until(() => UIFormManager.Instance.isShow<StoryResultDlg>());
        UIFormManager.Instance.CloseUIForm<StoryResultDlg>();   // the game ends here
        SnapshotTests.Enter(_client, again: true);
        _client.Until(() => UIFormManager.Instance.isShow<StoryDialogBoxDlg>());
        _client.Run(2);
        Assert.Equal(0, UiCamera.Main!.Camera.Mask & Layers.Mask(Layers.Forms));   // nothing else is on the screen
        var ship = TerritoryController.Instance!.GetShipController(Me.Ships[^1].Id)!;   // they speak of her
        Assert.InRange(Vector3.Distance(GameCameraController.Instance!.Node.Pos, ship.Node.Pos), 0, 1.5f);
        Listen();
        _client.Until(() => new[] { true, false }.All(inCave => Me.Tutorials[StoryOrder.Mark(LastOfChapter, after: true, inCave)] == 1));
    }

    [Fact]
    public void Who_left_before_the_Tenacity_came_in_hears_first_that_she_is_there()
    {
        const int LongWayHome = 33;
        _client.EnterPort("ann");
        StoryTalks.HearBefore(LongWayHome, null, () => { });
        Listen();
        TutorialManager.Instance.UpdateTutoServerInfo(StoryOrder.Mark(LongWayHome, after: true, inCave: false), 0);
        StoryTalks.TellRest();
        _client.Until(() => UIFormManager.Instance.isShow<StoryDialogBoxDlg>());
        Assert.Contains("Come quickly", _client.Text("Label_Detail"));
    }

    [Fact]
    public void A_part_is_played_from_the_bottle_to_its_reward()
    {
        const int ivoryDice = 4006;
        TakeTheFirstBottle();
        var dice = Me.Items.GetValueOrDefault(ivoryDice);
        _client.Tap("Button_Start");
        Listen();   // to those who tell why
        _client.Until(() => GameMain.IsStoryStage);
        Listen();
        Fight();
        Listen();
        Fight();
        Listen();
        _client.Until(() => UIFormManager.Instance.isShow<StoryResultDlg>());
        Assert.Equal(dice + 1, Inventory.Instance.GetItemNum(ivoryDice));
        _client.Tap("Button_GetReward");
        _client.Until(() =>
        {
            Assert.False(UIFormManager.Instance.isShow<MainWorkerDlg>());   // he wakes up in the cave
            return GameMain.IsTerritoryStage && TerritoryStage._InitComplete;
        });
        Listen();   // to what Ilvesa makes of it
        _client.Tap("Button_Chapter01");
        Assert.True(StoryEpisode.Of(1)[0].IsDone);
        Assert.Equal(0, User.Instance.Story.m_story_ID);
        Assert.DoesNotContain(User.Instance.Ships._dicShipInfo.Values, ship => ship.isShipSailing);
    }

    [Fact]
    public void Who_watches_a_battle_in_the_story_comes_back_to_the_letter_about_it()
    {
        TakeTheFirstBottle();
        _client.Tap("Button_Start");
        Listen();
        _client.Until(() => GameMain.IsStoryStage);
        Listen();
        var letters = UIFormManager.Instance.OpenUIForm<MailboxDlg>()!;
        BattleReplay.BeginOver(null, letters);
        BattleReplay.Watch(Practice.Of(2, port: false, seed: 3));
        _client.Until(() => Node.FindActive("Button_Skip") != null);
        _client.Tap("Button_Skip");
        _client.Tap("Button_Yes");
        _client.Until(() => GameMain.IsStoryStage && letters.Visible);
    }

    [Fact]
    public void What_is_lost_on_the_way_is_said_again_and_who_wakes_up_begins_anew()
    {
        TakeTheFirstBottle();
        _client.Tap("Button_Start");
        Listen();
        _client.Until(() => GameMain.IsStoryStage);
        _client.Until(() => UIFormManager.Instance.FindUIForm<StoryDialogBoxDlg>() is { Visible: true, IsComplete: false });
        _client.Server.Faults[ePACKET_ID.GS_STORY_PROGRESS_NFY] = new(Drop: true);
        Listen();
        _client.Until(() => Me.Tale.Step == 1);
        Assert.Equal(0, User.Instance.Story.m_story_STEP);
        _client.Server.Faults[ePACKET_ID.GS_STORY_PROGRESS_NFY] = Fault.None;
        _client.Until(() => User.Instance.Story.m_story_STEP == 1);
        Assert.Equal(1, Me.Tale.Step);

        UIFormManager.Instance.OpenUIForm<StoryProgressDlg>();
        _client.Tap("Button_Abandon");
        _client.Tap("Button_Yes");
        _client.Until(() => GameMain.IsTerritoryStage);
        Assert.Equal((0, 0), (Me.Tale.Id, User.Instance.Story.m_story_ID));
        _client.Tap("Button_Chapter01");
        _client.Tap("Button_Start");
        _client.Until(() => GameMain.IsStoryStage && Me.Tale.Id == 1);
        Assert.Equal(0, Me.Tale.Step);

        Listen();
        _client.Run(1);   // the bars slide back
        _client.Tap("Button_Home");   // and the story waits
        _client.Until(() => GameMain.IsTerritoryStage && !UIFormManager.Instance.AnyOpen(form => form.HidesBars));
        Assert.Equal(1, Me.Tale.Id);
    }

    [Fact]
    public void A_chapter_ends_also_for_somebody_whom_its_captain_has_joined_before()
    {
        const int Rook = 9000, Last = 4;
        _client.EnterPort("ann");
        (Me.TalesDone, Me.Buildings.Find(building => building.Kind == KIND_BUILD_CASTLE)!.Level) = ([1, 2, 3], 8);
        Me.Navigators.Add(new() { Id = _client.Server.State.NextId(), Kind = Rook });
        SnapshotTests.Enter(_client, again: true);
        _client.Run(2);
        User.Instance.Navigators.HireUniqueShipMate(Rook, Last);
        _client.Until(() => User.Instance.Story.IsClearStory(Last));
        Assert.Single(Me.Navigators, mate => mate.Kind == Rook);
    }

    [Fact]
    public void The_last_chapter_begins_with_a_letter_that_comes_once()
    {
        const int First = 41;
        _client.EnterPort("ann");
        Me.Buildings.Find(building => building.Kind == KIND_BUILD_CASTLE)!.Level = 30;
        Me.TalesDone = [.. TableStoryInfo.Instance.GetEnum().Keys.Where(part => part < First)];
        bool IsHers(Mail mail) => mail.Type == eMAIL_TYPE.MAIL_TYPE_ILVESA_STORY;
        _client.Until(() => Me.Mails!.Exists(IsHers));
        MailboxDlg.Open(eMAIL_CATEGORY.MESSAGE, Me.Mails!.Find(IsHers)!.Id);
        _client.Tap("Button_Right_00");   // Rook, for one, knows nothing of lies
        Listen();
        Assert.Single(Me.Mails!, IsHers);
        User.Instance.Story.m_story_ClearedIDs.Add(First);
        MailboxDlg.Open(eMAIL_CATEGORY.MESSAGE, Me.Mails!.Find(IsHers)!.Id);
        _client.Until(() => Node.FindActive("MailText") != null);
        Assert.Null(Node.FindActive("Button_Right_00"));   // she has no use for him any more
    }

    [Fact]
    public void What_stands_in_a_memory_is_looked_at_by_a_boat()
    {
        const int TablesLaid = 2, TheHouses = 3;
        EnterTale(TablesLaid, TheHouses);
        _client.Until(() => Isle() != null && UIFormManager.Instance.FindUIForm<StoryModeTimeDlg>() is { IsRead: true });
        Isle()!.OnClick();
        _client.Until(() => UIFormManager.Instance.isShow<MainFieldSelectDlg>());
        _client.Run(1);
        _client.Tap("Button_Menu1");
        _client.Tap("Button_Scout");
        _client.Until(() => User.Instance.Story.m_story_STEP == TheHouses + 1, 60);

        static FieldObject? Isle() => FieldMapManager.Get(FieldType.STORY)?.fManager.FieldObjects
            .FirstOrDefault(thing => thing.occupancy == Occupancy.StoryIsle && thing.foBuild.uid != User.Instance.UID);
    }

    [Fact]
    public void A_hole_in_the_sea_is_there_for_who_comes_back_until_the_story_closes_it()
    {
        const int EyeOfTheStorm = 43, FirstWave = 1;
        EnterTale(EyeOfTheStorm, FirstWave);
        _client.Until(() => Node.FindActive("FX_Story_Swirl") != null);
        Me.Tale.Beaten = [1, 2, 3];
        SendBytes(b => b.GS_STORY_STEP_COMPLETE_REQ(EyeOfTheStorm, FirstWave));
        _client.Until(() => Node.FindActive("FX_Story_Swirl") == null);
    }

    void EnterTale(int part, int step)
    {
        _client.EnterPort("ann");
        Me.Tale = new() { Id = part, Step = step, Since = LocalServer.Now };
        User.Instance.Story.BeginStory(part);
        GameMain.Instance.ChangeStage(typeof(StoryStage));
        _client.Until(() => GameMain.IsStoryStage && User.Instance.Story.m_story_STEP == step);
    }

    [Fact]
    public void The_best_ships_for_a_story_are_those_that_win_and_who_would_lose_is_asked()
    {
        const int TheFirst = 1, Wakes = 1, Gull = (int)GameDefine.eUniqueShipKind.DARK_GULL;
        var settle = _client.Server.Settle!;
        _client.Server.Settle = player =>
        {
            settle(player);
            foreach (var ship in player.Ships) ship.Crew = new() { [1] = 1 };
            player.Ships.Add(Server.Ship.New(_client.Server.State, Gull, Gull - 201));
        };
        EnterTale(TheFirst, Wakes);
        _client.Until(() => Foe != null);
        Foe!.OnClick();
        _client.Tap("Button_Attack");
        _client.Tap("Button_Best");
        var (form, hers) = (UIFormManager.Instance.FindUIForm<UnitOrganizationDlg2>()!, Me.Ships.Last().Id);
        Assert.True(form.IsSelected(hers));
        form.Toggle(new(hers));
        _client.Tap("Button_Sailing");
        _client.Until(() => UIFormManager.Instance.isShow<MessageBoxDlg>());
        Assert.DoesNotContain(User.Instance.Ships._dicShipInfo.Values, ship => ship.isShipSailing);
    }

    [Fact]
    public void Who_goes_home_to_a_house_finds_the_way_to_the_sea_there()
    {
        EnterTale(11, 3);
        PublicUIMethod.MoveToTerritory(() => { });
        _client.Until(() => TerritoryStage._InitComplete);
        _client.Run(1);
        _client.Tap("Button_Convert");
        _client.Until(() => GameMain.IsFieldStage);
    }

    [Fact]
    public void A_place_named_in_the_chat_leads_out_of_a_memory()
    {
        EnterTale(11, 3);
        ChatItem.GoTo((Me.IsleX + 40, Me.IsleY));
        _client.Until(() => FieldStage._InitComplete);
        _client.Run(2);
        Assert.Equal(Me.IsleX + 40, GameCameraController.Instance!.CamGroundPosition.X, 3f);
        _client.Tap("Button_Convert");
        _client.Until(() => TerritoryStage._InitComplete);
    }

    [Fact]
    public void A_wait_goes_on_while_the_player_is_in_port()
    {
        const int InTheFog = 11, DoesNothing = 3;
        EnterTale(InTheFog, DoesNothing);
        GameMain.Instance.ChangeStage(typeof(TerritoryStage));
        _client.Until(() => Me.Tale.Step == DoesNothing + 1);
        Assert.True(GameMain.IsTerritoryStage);
    }
}
