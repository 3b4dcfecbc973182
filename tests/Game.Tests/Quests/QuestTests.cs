using static GaleHarbour.QuestCompleteType;

namespace GaleHarbour.Tests;

public sealed class QuestTests : IDisposable
{
    readonly TestClient _client = new();

    public void Dispose() => _client.Dispose();

    [Fact]
    public void The_quest_line_pays_what_is_done_and_leads_to_what_is_not()
    {
        _client.EnterPort("ann");
        _client.Until(() => UIFormManager.Instance.isShow<MainBottomDlg>());
        _client.Run(1);
        var ann = _client.Server.State.Players[0];
        var (bread, first) = (User.Instance.Bread, _client.Text("Label_Talk"));
        Assert.Contains("(done)", first);

        _client.Tap("Sprite_TalkBox");
        _client.Until(() => User.Instance.Bread > bread && _client.Text("Label_Talk") != first);
        TakeReward();
        Assert.Equal(ann.Bread, User.Instance.Bread);

        for (var i = 0; i < 30 && _client.Text("Label_Talk").Contains("(done)"); i++)
        {
            _client.Tap("Sprite_TalkBox");
            TakeReward();
        }
        var open = QuestManager.Instance.RecommandQuest!;
        Assert.Equal((PROCESSING, (int)eEVENTCONDITION_TYPE.RECRUIT_UNIT), (open.CompleteType, open.ConditionKind));
        _client.Tap("Sprite_TalkBox");
        Hear("A ship needs a crew.", "I know some people. Do not ask where from.");
        _client.Until(() => UIFormManager.Instance.isShow<MainBuildSelectDlg>());
        Assert.Equal(KIND_BUILD_BARRACK, TerritoryBuildingController.CurBuildingController!.BuildingData!.kind);
        _client.Run(1);
        Assert.ThrowsAny<Exception>(() => _client.Tap("Button_01"));   // the lesson leaves nothing else to touch
        _client.Tap("Button_03");
        _client.Until(() => UIFormManager.Instance.isShow<MainBarrackDlg>());
        _client.Tap("Button_Hire");
        Hear("They march left when I say right. This will take a while.", "Hourglasses shorten the wait. You have a few in your bag.");
        Assert.Contains(ann.Works, work => work.Type == eCOMMAND_TYPE.ARMY_TYPE);

        void Hear(params string[] lines)
        {
            foreach (var line in lines)
            {
                _client.Until(() => UIFormManager.Instance.FindUIForm<Guide_BoxDlg>() is { Visible: true } box
                    && box.GetText(Guide_BoxDlg.Components.Label_Story) == line);
                _client.Run(0.5f);
                _client.Tap(UIFormManager.Instance.FindUIForm<Guide_BoxDlg>()!.GetGameObject(Guide_BoxDlg.Components.Back_Collider)!);
            }
        }

        void TakeReward()
        {
            _client.Until(() => UIFormManager.Instance.isShow<GetItemPackageDlg>());
            _client.Tap("Button_Confirm");
            _client.Until(() => !UIFormManager.Instance.isShow<GetItemPackageDlg>());
            _client.Run(0.5f);
        }
    }

    [Fact]
    public void The_board_pays_days_and_feats_once_and_counts_the_points()
    {
        _client.EnterPort("ann");
        _client.Until(() => UIFormManager.Instance.isShow<MainBottomDlg>());
        _client.Run(1);
        var (quests, user, ann) = (QuestManager.Instance, User.Instance, _client.Server.State.Players[0]);
        int day =
            TableDailyQuestInfo.Instance.GetEnum().Values.First(row => row.conditionKind == (int)eEVENTCONDITION_TYPE.RECRUIT_UNIT).kind,
            feat = TableChallengeQuestInfo.Instance.GetEnum().Values.First(row =>
                row.conditionKind == (int)eEVENTCONDITION_TYPE.RECRUIT_UNIT).kind;
        (ann.Daily[day], ann.Feats[feat]) = (new() { Count = 125 }, new() { Count = 200 });

        _client.Tap("Button_Tansy");   // the board asks for the day's counts when it opens
        _client.Until(() => UIFormManager.Instance.isShow<TansyDlg>() && quests.DailyQuestList.Get(COMPLETED, day) != null);
        _client.Tap("Button_Menu_3");
        foreach (var points in (int[])[10, 20])   // each step that the board shows as done is paid
        {
            _client.Tap("Button_QuestReward");
            _client.Until(() => (user.DPoint.CurrentPoint, ann.DailyPoints) == (points, points));
            _client.Run(0.1f);
        }
        Assert.Equal(0, quests.DailyQuestList.CompleteCount());
        Assert.Contains(": +1", _client.Text("PopUpAlarmDlg"));   // the second step pays with something for the bag

        quests.UpdateChallengeQuest(feat, 200, 0);
        var gold = user.Gold;
        _client.Tap("Button_Menu_2");
        _client.Tap("Button_QuestReward");
        _client.Until(() => user.Gold > gold);
        Assert.Equal((ann.Gold, 0), (user.Gold, quests.ChallengeQuestList.CompleteCount()));
    }

    [Fact]
    public void What_a_quest_asks_of_a_grown_lord_is_still_to_be_done()
    {
        const int Hunted = 65;
        _client.EnterPort("ann");
        var (ann, session) = (_client.Server.State.Players[0], _client.Server.Sessions[0]);
        _client.Server.After(0, () =>
        {
            ann.Castle.Level = QuestRow.Grown;
            ann.Deeds[(int)eEVENTCONDITION_TYPE.KILL_MONSTER] = Hunted;
            session.At<Server.QuestsDesk>().UpdateQuests();
        });
        _client.Run(1);
        var hunts = ann.Quests.Select(quest => (Row: TableQuestInfo.Instance.Get(quest.Key)!, Count: quest.Value))
            .Where(quest => quest.Row.ConditionKind == (int)eEVENTCONDITION_TYPE.KILL_MONSTER)
            .ToLookup(quest => quest.Row.CountsAnew, quest => quest.Count);
        Assert.All(hunts[false], count => Assert.Equal(Hunted, count));
        Assert.Equal(0, Assert.Single(hunts[true]));
    }

    [Fact]
    public void Whoever_opens_the_last_chest_of_a_day_finds_something_on_top()
    {
        _client.EnterPort("ann");
        _client.Until(() => UIFormManager.Instance.isShow<MainBottomDlg>());
        _client.Run(1);
        var ann = _client.Server.State.Players[0];
        (ann.DailyPoints, ann.PointsPaid) = (130, [1, 2, 3, 4]);
        _client.Tap("Button_Tansy");
        _client.Until(() => UIFormManager.Instance.isShow<TansyDlg>() && User.Instance.DPoint.Waiting == 1);
        _client.Tap("Button_Menu_3");
        var extra = TableDailyPointInfo.Instance.Get(5)!.CompleteRewards[0];
        var before = ann.Items.GetValueOrDefault(extra.kind);
        _client.Run(1);
        _client.Tap(_client.In(() => UIFormManager.Instance.FindUIForm<TansyDlg>()!.Node.AllBelow<GridItem_DailyPoint>()
            .First(chest => chest.Record.Row.Kind == 5).Node.Find("Button_First_1")!));
        _client.Until(() => ann.PointsPaid.Count == 5);
        _client.Until(() => Inventory.Instance.GetItemKindNum(extra.kind) == before + extra.num);
        Assert.Equal(before + extra.num, ann.Items[extra.kind]);
    }

    [Theory]
    [InlineData(5, 0, PROCESSING, 5, 10)]
    [InlineData(25, 0, COMPLETED, 10, 10)]
    [InlineData(25, 1, COMPLETED, 20, 20)]
    [InlineData(25, 2, REWARDED, 20, 20)]   // the third step is still closed
    public void A_daily_quest_is_paid_step_by_step(int count, int paid, QuestCompleteType state, int shown, int target)
    {
        var row = new NrDailyQuestDataInfo { kind = 1 };
        row.targetValues[0] = 10;
        row.targetValues[1] = 20;
        row.targetValues[2] = 30;
        (row.openCastleLevels[1], row.openCastleLevels[2]) = (5, 10);
        var quest = new DailyQuest(row);
        quest.Refresh(7);
        quest.Update(0, 0, count, paid, false);
        Assert.Equal((state, shown, target), (quest.CheckCompletion(), quest.CurrentTotalValue(), quest.CurrentTargetValue()));
    }

    [Fact]
    public void What_allies_do_together_opens_while_the_player_is_there()
    {
        _client.EnterPort("ann");
        bool IsOpen() => QuestManager.Instance.GuildQuestList.Get(PROCESSING, 8000) != null;
        var castle = _client.Server.State.Players[0].Buildings.Find(building => building.Kind == KIND_BUILD_CASTLE)!;
        castle.Level = 3;   // one too low
        SendBytes(b => b.GS_QUEST_GUILD_LIST_GET_REQ());
        _client.Until(() => !IsOpen());
        TerritoryController.Instance!.GetBuildingController_ByKind(KIND_BUILD_CASTLE)!.ShowUpgradeDlg(true);
        _client.Tap("Button_Upgrade");
        _client.Until(IsOpen, 600);
        Assert.Equal(4, castle.Level);
    }

    [Fact]
    public void What_was_done_before_an_alliance_quest_opened_counts_in_it()
    {
        _client.EnterPort("ann");
        var (server, ann) = (_client.Server, _client.Server.State.Players[0]);
        ann.Deeds[(int)eEVENTCONDITION_TYPE.SUPPORT_GUILD_WORK] = 5;
        ann.Deeds[(int)eEVENTCONDITION_TYPE.DONATION_GUILD] = 3;
        _client.In(() =>
        {
            server.Alliances.Join(server.Alliances.All[0], GaleHarbour.Server.Person.Of(ann));
            SendBytes(b => b.GS_QUEST_GUILD_REWARD_GET_REQ(8000));   // for joining; it opens both
        });
        var quests = QuestManager.Instance.GuildQuestList;
        _client.Until(() => quests.Get(COMPLETED, 8001) != null && quests.Get(PROCESSING, 8002) is GuildQuest gifts && gifts.CurrentValue() == 3);
    }

    [Fact]
    public void The_recommended_quest_is_one_to_be_paid_and_never_a_hidden_one()
    {
        var list = new QuestList(QuestType.NORMAL);
        void Add(int kind, int place, int shown) =>
            list.Add(PROCESSING, new Quest(new() { Kind = kind, RecommandedIndex = place, ValidSwitch = shown, TargetValue = 5 }));
        void Count(int kind, long count) => list.UpdateQuest(kind, 0, 0, count, 0, false);
        Add(1, 3, 1);
        Add(2, 2, 1);
        Add(3, 1, 3);
        Count(3, 9);
        Assert.Equal(2, list.GetRecommandQuest()?.Kind);
        Count(1, 9);
        Assert.Equal((1, 5), (list.GetRecommandQuest()!.Kind, ((Quest)list.GetRecommandQuest()!).CurrentValue()));
        list.Rewarded(1, 0);
        Assert.Equal((2, 1), (list.GetRecommandQuest()?.Kind, list.RewardedCount()));
    }
}
