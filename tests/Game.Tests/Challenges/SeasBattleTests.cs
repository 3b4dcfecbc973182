using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>The battle between servers: a copy of the harbour sails over, gold goes along, and both come home.</summary>
public sealed class SeasBattleTests : IDisposable
{
    const long Gold = 500, Taken = 50;

    readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    readonly TestClient _client;

    public SeasBattleTests() => _client = new(null, file: Kept);

    string Kept => Path.Combine(_folder, "server.json");

    public void Dispose()
    {
        _client.Dispose();
        Directory.Delete(_folder, true);
    }

    Player Ann => _client.Server.State.Players[0];
    Player Copy => _client.Server.Contest.CopyOf(Ann)!;

    void EnterGrown()
    {
        _client.Server.Settle += player =>
        {
            player.Buildings.Find(building => building.Kind == KIND_BUILD_CASTLE)!.Level = 18;
            player.Gold = Gold;
        };
        _client.EnterPort("ann");
        _client.Run(2);
    }

    void GoOver()
    {
        SeasRanking.Visit();
        _client.Tap("Button_Confirm");
        _client.Until(() => UIFormManager.Instance.isShow<IntegratedServerGoldDlg>());
        _client.Run(1);
        _client.Tap(_client.In(() => UIFormManager.Instance.FindUIForm<IntegratedServerGoldDlg>()!.Node.Find("Button_Confirm")!));
        _client.Until(() => UIFormManager.Instance.isShow<IntegratedServerOpenDlg>(), 200);   // it greets him, and goes by itself
        _client.Until(() => !UIFormManager.Instance.isShow<IntegratedServerOpenDlg>());
        Arrive(1);
    }

    void Arrive(int server)
    {
        _client.Until(() => User.Instance.m_ServerType == server && GameMain.IsTerritoryStage && TerritoryStage._InitComplete
            && GameFramework.Instance.FindLoginDlg() is not { Visible: true }, 200);
        _client.Run(3);
    }

    [Fact]
    public void Each_player_of_a_server_finds_his_equals_over_there()
    {
        EnterGrown();
        var server = _client.Server;
        Player[] lords = [Ann, .. new[] { 30, 12 }.Select(castle => new Player
        {
            Uid = server.State.NextId(), Name = $"{castle}", Mails = [],
            Buildings = [new() { Kind = KIND_BUILD_CASTLE, Level = castle }],
        })];
        server.State.Players.AddRange(lords[1..]);
        server.After(0, () => Array.ForEach(lords, lord => server.Contest.Go(lord, 0)));
        server.Step(1);
        int[] others = server.Abroad!.Within(() => SeaLife.All.Where(thing => thing.IsHarbour).Select(thing => thing.Level).ToArray());
        Assert.All(lords, lord =>
        {
            Assert.Contains(others, level => level < lord.Castle.Level && level > lord.Castle.Level - 5);
            Assert.Contains(others, level => level > lord.Castle.Level && level < lord.Castle.Level + 5);
        });
    }

    [Fact]
    public void Whom_a_fleet_has_set_sail_for_stays_as_strong_when_another_player_comes()
    {
        EnterGrown();
        var server = _client.Server;
        var bob = new Player { Uid = server.State.NextId(), Name = "bob", Mails = [],
            Buildings = [new() { Kind = KIND_BUILD_CASTLE, Level = 40 }] };
        server.State.Players.Add(bob);
        void Go(Player lord)
        {
            server.After(0, () => server.Contest.Go(lord, 0));
            server.Step(1);
        }
        SeaThing[] Others() => server.Abroad!.Within(() => SeaLife.All.Where(thing => thing.IsHarbour).ToArray());
        Go(Ann);
        var before = Others();
        var met = before.First(other => other.Kind % 2 == 1);   // the second player would find his equals among these
        server.Abroad!.Within(() => server.Abroad.SessionOf(server.Abroad.State.Players[0]).At<FleetsDesk>()
            .Muster(GameDefine.eFIELD_COMMAND_TYPE.RECONNAISSANCE, [], met));
        Go(bob);
        var changed = before.Zip(Others()).Where(pair => pair.First.Level != pair.Second.Level).Select(pair => pair.First).ToArray();
        Assert.True(changed.Length > before.Length / 4);
        Assert.DoesNotContain(met, changed);
    }

    [Fact]
    public void A_lord_sails_over_wins_points_and_comes_home_with_what_is_left()
    {
        EnterGrown();
        Ann.Bookmarks.Add(new(1, "Silver isle", 0, 51, 30));
        Assert.NotNull(Node.FindActive("Sprite_PowerReward"));
        GoOver();
        Assert.Null(Node.FindActive("Sprite_PowerReward"));   // what he took there would be gone at home
        Assert.Equal((Gold - Taken, Taken, Taken), (Ann.Gold, Copy.Gold, User.Instance.Gold));
        Assert.Empty(Copy.Bookmarks);   // somebody else lives there
        Assert.Equal(0, _client.In(() => DailyActivity.Open));   // what he did for it would stay here
        Assert.Equal("1,000", _client.Text("Label_BattlePower"));

        Assert.NotEmpty(_client.Server.Abroad!.State.Chats.Values.SelectMany(lines => lines));   // the others talk

        var (sea, contest) = (_client.Server.Abroad!.Sea, _client.Server.Contest);
        var isle = sea.Nearest(Copy.IsleX, Copy.IsleY, thing => thing.IsHarbour)!;
        var before = contest.PointsOf(isle.Id);
        Copy.Ships.Clear();
        for (var i = 0; i < 5; i++) Copy.Ships.Add(Server.Ship.New(_client.Server.State, 12, i));
        foreach (var ship in Copy.Ships) ship.Crew = new() { [12] = 400 };
        var crew = Ann.Ships[0].Crew.Values.Sum();
        _client.In(() =>
        {
            SendBytes(b => b.GS_FIELD_COMMAND_REQ(CommandType: (sbyte)eFIELD_COMMAND_TYPE.BATTLE_USER,
                ShipIDX: [.. Copy.Ships.Select(ship => ship.Id), .. new long[10 - Copy.Ships.Count]], EndX: isle.X, EndY: isle.Y));
            return 0;
        });
        _client.Until(() => User.Instance.BattleRoyalPoint > 1000, 300);
        Assert.Equal(before + 1000, contest.PointsOf(isle.Id) + Ann.Contest.Points);
        Assert.Equal(crew, Ann.Ships[0].Crew.Values.Sum());

        Copy.Gold -= 20;   // spent over there
        IntegratedServerInfoDlg.GoHome();
        Arrive(0);
        Assert.Equal((Gold - 20, Gold - 20), (Ann.Gold, User.Instance.Gold));
    }

    public static TheoryData<ePACKET_ID> Answers =>
        [ePACKET_ID.GS_BATTLEROYAL_MOVE_TO_BATTLEROYALSERVER_ACK, ePACKET_ID.GS_SERVER_CHANGE_ACK, ePACKET_ID.GS_LOGIN_ACK,
            ePACKET_ID.GS_BATTLEROYAL_SEND_GOLD_ACK];

    [Theory, MemberData(nameof(Answers))]
    public void A_connection_that_breaks_on_the_way_loses_and_doubles_nothing(ePACKET_ID at)
    {
        EnterGrown();
        void Break(ePACKET_ID id)
        {
            _client.Server.Faults[id] = new(Cut: true);
            _client.Until(() => !_client.Server.Everybody.Any(session => session.IsOpen), 60);
            _client.Server.Faults[id] = Fault.None;
        }
        long Everything() => Ann.Gold + Ann.Contest.Chest + (_client.Server.Contest.CopyOf(Ann)?.Gold ?? 0);

        _client.In(() =>
        {
            SendBytes(b => b.GS_BATTLEROYAL_MOVE_TO_BATTLEROYALSERVER_REQ(SendGold: Taken));
            return 0;
        });
        Break(at);
        Assert.Equal(Gold, Everything());
        Arrive(1);
        Assert.Equal((Gold - Taken, Taken, Taken), (Ann.Gold, Copy.Gold, User.Instance.Gold));

        IntegratedServerInfoDlg.GoHome();
        Break(at switch
        {
            ePACKET_ID.GS_BATTLEROYAL_MOVE_TO_BATTLEROYALSERVER_ACK => ePACKET_ID.GS_BATTLEROYAL_MOVE_TO_NORMALSERVER_ACK,
            ePACKET_ID.GS_BATTLEROYAL_SEND_GOLD_ACK => ePACKET_ID.GS_BATTLEROYAL_RECEV_GOLD_ACK, _ => at,
        });
        Assert.Equal(Gold, Everything());
        Arrive(0);
        Assert.Equal((Gold, Gold), (Ann.Gold, User.Instance.Gold));
    }

    [Fact]
    public void Servers_that_end_while_gold_is_on_its_way_know_of_it_and_pay_a_season_that_they_slept_through()
    {
        EnterGrown();
        _client.Server.Contest.Go(Ann, Taken);
        _client.Server.Save();

        var again = _client.OtherServer(Kept);
        var ann = again.State.Players[0];
        Assert.Equal((Gold - Taken, Taken, true), (ann.Gold, ann.Contest.Chest, ann.IsAbroad));
        Assert.Equal(ann.Uid, again.Abroad!.State.Players[0].Uid);

        ann.Contest.Points += 100;   // he has fought
        again.Step(5 * 86400);
        Assert.Equal((Gold, false), (ann.Gold + ann.Contest.Chest, ann.IsAbroad));
        Assert.Single(ann.Mails!, mail => mail.Text == "SYSTEM_MAIL_ROYAL_REWARD_TEXT");
    }

    [Fact]
    public void Who_has_only_looked_in_has_no_place()
    {
        EnterGrown();
        _client.Server.Contest.Go(Ann, 0);
        Ann.Contest.Points -= 100;   // a truce has cost him some
        _client.Server.Step(5 * 86400);
        Assert.DoesNotContain(Ann.Mails!, mail => mail.Text == "SYSTEM_MAIL_ROYAL_REWARD_TEXT");
    }

    [Fact]
    public void Who_rises_among_the_lords_over_there_is_told_so()
    {
        EnterGrown();
        GoOver();
        List<(int Before, int Now)> places = [];
        _client.In(() => FlatBufferReceiver.Add<Fb.GS_RANKING_CHANGE_NFY>(nfy =>
            places.AddRange(nfy.RankChangeInfo.Where(change => change.Type != 0).Select(change => (change.PrevRank, change.CurRank)))));
        foreach (var points in (int[])[1, 1_000_000])
        {
            Ann.Contest.Points = points;
            _client.In(() => SendBytes(b => b.GS_RANKING_CHANGE_REQ(ShowNotify: 1)));
            _client.Run(1);
        }
        var (before, now) = Assert.Single(places);
        Assert.True(before > now && now == 1);
    }

    [Fact]
    public void Who_has_lost_all_points_may_pay_to_stay()
    {
        const int TruceFlag = 3000;
        EnterGrown();
        GoOver();
        Ann.Contest.Points = 0;
        Ann.Contest.Status = eBATTLE_ROYAL_CHAR_STATUS.eBATTLE_ROYAL_CHAR_OUT;
        Copy.Gold = 100;
        Copy.Items[TruceFlag] = 1;
        Copy.Ships.Add(Server.Ship.New(_client.Server.State, 11, RECOVERY_SHIP_POSINDEX));
        Copy.Works.Add(new() { Id = 99_999, Type = eCOMMAND_TYPE.SHIP_RECOVERY, Target = Copy.Ships[^1].Id, End = LocalServer.Now + 9999 });
        _client.Server.Cut();
        _client.Until(() => User.Instance.BattleUserStatus == eBATTLE_ROYAL_CHAR_STATUS.eBATTLE_ROYAL_CHAR_OUT);
        _client.Run(2);
        UIFormManager.Instance.FindUIForm<MessageBoxDlg>()!.Close();
        _client.Run(1);
        _client.Tap("Button_ShipRecovery");
        _client.Run(1);
        Assert.False(UIFormManager.Instance.isShow<ShipRecoveryDlg>());   // she could do nothing here
        PublicUIMethod.BattleRoyalServerContinue(0);
        _client.Tap("Button_Confirm_2");
        _client.Until(() => User.Instance.BattleRoyalPoint == 500);
        Assert.Equal((40, 40, eBATTLE_ROYAL_CHAR_STATUS.eBATTLE_ROYAL_CHAR_CONTINUE), (Copy.Gold, User.Instance.Gold, Ann.Contest.Status));

        Copy.Gold = 10_000;   // peace costs points, too
        ItemUse.Use(TableItemInfo.Instance.Get(TruceFlag)!, 1);
        _client.Run(1);
        Assert.Equal((500L, Texts.Text("ERROR_COMBINE_SERVER_BATTLE_IMPOSSIBLE_PEACESHIELD")),
            (User.Instance.BattleRoyalPoint, _client.Text("PopUpAlarmDlg")));   // its flag does not count here
        SendBytes(b => b.GS_CITY_BUFF_USE_GOLD_REQ(ItemKind: TruceFlag));
        _client.Until(() => User.Instance.BattleRoyalPoint == 400);
        _client.Until(() => Node.FindActive("Label_PointChange")?.Get<Label>()?.Text == "-100");

        GameMain.Instance.ChangeStage(typeof(WorldMapStage));
        _client.Until(() => GameMain.IsWorldMapStage);
        GridItem_ServerList.MoveTo(1);   // the way home takes no pass
        _client.Run(1);
        Assert.StartsWith("Leave the battle?", _client.Text("Label_Contents"));
        UIFormManager.Instance.CloseUIForm<MessageBoxDlg>();
        _client.Until(() => !UIFormManager.Instance.isShow<MessageBoxDlg>());
        // Who looks at other seas hears of it, too
        _client.Server.Abroad!.Sessions.Single().Send(b =>
            b.GS_BATTLEROYAL_USER_UPDATESTATUS_ACK((int)eBATTLE_ROYAL_CHAR_STATUS.eBATTLE_ROYAL_CHAR_OUT));
        _client.Until(() => UIFormManager.Instance.isShow<MessageBoxDlg>());
    }

    [Fact]
    public void The_end_of_a_season_pays_once_and_brings_everybody_home()
    {
        EnterGrown();
        GoOver();
        Ann.Contest.Points = 1_000_000;
        _client.Server.Step(Contest.Season.End - LocalServer.Now + 1);
        _client.Until(() => UIFormManager.Instance.isShow<IntegratedServerOpenDlg>());
        int Prizes() => Ann.Mails!.Count(mail => mail.Text == "SYSTEM_MAIL_ROYAL_REWARD_TEXT");
        Assert.Equal((1, 1), (Prizes(), Ann.Contest.Rank));
        foreach (var server in (LocalServer[])[_client.Server, _client.Server.Abroad!])   // it is told here and there
        {
            var news = server.Chat.Lines(Chat.All).Single(line => line.Param.StartsWith("100&"));
            Assert.Equal("ann of Sea #1 has won the battle!",
                _client.In(() => ChatNotice.Of(new() { ChatType = (eCHAT_TYPE)news.Type, Param = news.Param })!.Said));
        }

        _client.Server.Step(3 * 3600);   // he has not tapped it away
        Arrive(0);
        _client.Server.Step(86400);
        Assert.Equal((1, Gold, false), (Prizes(), Ann.Gold, Ann.IsAbroad));
    }
}
