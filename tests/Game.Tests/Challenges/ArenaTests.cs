using GaleHarbour.Server;

namespace GaleHarbour.Tests;

public sealed class ArenaTests : IDisposable
{
    readonly TestClient _client = new();

    Player Ann => _client.Server.State.Players[0];

    public void Dispose() => _client.Dispose();

    [Theory]
    [InlineData(10)]
    [InlineData(24)]
    public void The_weak_are_easy_and_the_strong_can_be_beaten(int castle)
    {
        _client.EnterPort("ann");
        var all = Person.AllNeighbours;
        int Wins(double strength) => (from i in Enumerable.Range(0, 5)
                                      from j in Enumerable.Range(1, 5)
                                      let mine = Rivals.LordOf(all[i], castle)
                                      let theirs = Rivals.LordOf(all[i + j], (long)(strength * mine.Power))
                                      select FoughtBattle.Try(new(Encounter.NewId(new(i), (uint)j), [mine], [theirs]) { IsHunt = true }))
                                      .Count(battle => battle.AttackerWins);
        Assert.InRange(Wins(0.7), 20, 25);
        Assert.InRange(Wins(1), 12, 22);
        Assert.InRange(Wins(1.2), 1, 14);   // who has a third more wins nine fights of ten
    }

    /// <summary>Whatever ships one chooses, some opponents are beaten and some hardly; but weak ones beat only the weak, which earns little.</summary>
    [Fact]
    public void Each_fleet_meets_its_equals_and_the_better_one_earns_more()
    {
        const int Sloop = 2, Troops = 6;
        _client.Server.Settle = player => GrownLord.Grow(_client.Server, player);
        _client.EnterPort("pace");
        int Offered(int? kind)
        {
            var ships = Ann.Ships.Where(ship => ship.Row?.IsUniqueShip() == false).OrderByDescending(ship => ship.Row!.shipTier).Take(5).ToArray();
            foreach (var ship in ships) ship.Kind = kind ?? ship.Kind;
            Ann.Arena.Deck = ships.ToDictionary(ship => ship.Id, ship => new Dictionary<int, int> { [Troops] = ship.Row!.specPirates });
            (Ann.Arena.Rivals, Ann.Arena.RivalsAt, Meridia.Instance.Opponents) = ([], 0, []);
            SendBytes(b => b.GS_BATTLEGROUND_UPDATE_OPPONENT_REQ(Ann.Arena.Season));
            _client.Until(() => Meridia.Instance.Opponents.Count > 0);
            var odds = Meridia.Instance.Opponents.ConvertAll(lord => lord.Odds);
            Assert.Contains(odds, each => each >= BattleForecast.Odds.Costly);
            Assert.Contains(odds, each => each <= BattleForecast.Odds.Even);
            return Meridia.Instance.Opponents.Sum(lord => lord.Gain);
        }
        var best = Offered(null);
        Assert.InRange(Offered(Sloop), 6, best / 3);
    }

    [Fact]
    public void A_chosen_fleet_wins_points_and_nobody_is_met_twice()
    {
        _client.EnterPort("ann");
        _client.In(() => Territory.Instance.GetBuildInfo(GameDefine.KIND_BUILD_CASTLE)!).i32Level =
            TableConstData.Instance.CONST_ENTER_LEVEL_MERIDIA_BATTLEGROUND;
        _client.In(() => DailyActivity.All.First(row => row.Icon == "icon_MeridiaArena")).Go();
        _client.Tap("Button_Fight");   // no fleet yet: it is chosen first
        _client.Tap("Button_Best");
        _client.Tap("Button_Sailing");
        _client.Until(() => Meridia.Instance.Deck != null);
        Assert.Equal(Ann.Arena.Deck.Keys, Meridia.Instance.Deck!.Ships.Select(ship => ship.UID));
        Assert.All(Meridia.Instance.Deck.Ships, ship => Assert.True(ship.Durability > 0 && ship.Freights.Sum(troops => troops.Sound) > 0));

        BattleRankDlg.OpenList();
        _client.Tap("GridItem_RankTop");   // the ships of the best can be looked at
        _client.Until(() => UIFormManager.Instance.isShow<BattleUserFightDlg>());
        Assert.False(_client.In(() => UIFormManager.Instance.FindUIForm<BattleUserFightDlg>()!.Node.Find("Button_Fight")!.On));
        UIFormManager.Instance.CloseUIForm<BattleUserFightDlg>();
        UIFormManager.Instance.CloseUIForm<BattleRankDlg>();
        _client.Run(1);

        var alliance = _client.Server.Alliances.All[0];
        foreach (var stranger in _client.In(() => Person.AllNeighbours.Where(who => who.AllianceId == 0).ToArray()))
            alliance.Members[stranger.Id] = new();
        _client.Tap("Button_Fight");
        _client.Until(() => UIFormManager.Instance.isShow<BattleUserListDlg>());
        Assert.All(Meridia.Instance.Opponents, lord => Assert.StartsWith("[", lord.Name));   // also who joined one later
        foreach (var crew in Ann.Arena.Deck.Values) (crew[12], _) = (500, crew.Remove(1));   // nobody stands against these
        var (opponents, crews) = (Meridia.Instance.Opponents.ToArray(), Ann.Ships.Sum(ship => ship.Crew.Values.Sum()));
        _client.Tap("Button_Lord");
        _client.Until(() => UIFormManager.Instance.isShow<BattleUserFightDlg>());
        _client.Run(1);
        _client.Tap(_client.In(() => UIFormManager.Instance.FindUIForm<BattleUserFightDlg>()!.Node.Find("Button_Fight")!));
        _client.Until(() => Node.FindActive("Button_Skip") != null);
        _client.Tap("Button_Skip");
        _client.Tap("Button_Yes");
        _client.Until(() => UIFormManager.Instance.isShow<BattleOfMeridiaScoreDlg>());

        Assert.True(Ann.Arena.Points > 0);
        Assert.Equal((Ann.Arena.Points, 4, crews),
            (Meridia.Instance.Points, Meridia.Instance.Fights, Ann.Ships.Sum(ship => ship.Crew.Values.Sum())));
        var beaten = Assert.Single(Ann.Arena.Rivals, rival => rival.IsBeaten).Id;
        Assert.Equal(opponents.Where(lord => lord.Id != beaten), Meridia.Instance.Opponents);
        _client.Tap("Button_Close");
        _client.Run(1);
        Assert.True(UIFormManager.Instance.isShow<BattleUserListDlg>());   // he can go on at once

        var points = Ann.Arena.Points;
        Ann.Arena.VisitAt = 0;   // somebody came in the meantime
        _client.Until(() => Meridia.Instance.Points != points);
        _client.Run(5);
        var visits = Ann.Mails!.Where(mail => mail.Type == eMAIL_TYPE.MAIL_TYPE_BATTLEGROUND).Skip(1).Select(mail => mail.SentAt).ToArray();
        Assert.Equal([8 * 3600, 8 * 3600], visits.Zip(visits.Skip(1), (one, next) => next - one));   // each letter says when he came

        SendBytes(b => b.GS_BATTLEGROUND_BATTLE_TICKET_REQ(Meridia.Instance.Season));
        _client.Until(() => Meridia.Instance.Bought == 1);
        Meridia.Instance.Bought = 0;
        _client.Server.Cut();
        _client.Until(() => Meridia.Instance.Bought == 1);   // the next one is as dear as before
    }

    [Fact]
    public void The_navigators_of_a_player_who_leads_are_named_among_those_who_win()
    {
        _client.EnterPort("ann");
        (int Kind, int Wins)[] Winners()
        {
            (int, int)[]? named = null;
            Questions.Ask(b => b.GS_BATTLEGROUND_CURRENT_SEASON_MATE_RANK_GET_REQ(), ack =>
                named = [.. ack.MateData.Select(mate => (mate.MateKind[0], mate.WinCount))]);
            _client.Until(() => named != null);
            return named!;
        }
        var own = TableShipMateInfo.Instance.GetAll().Keys.Except(Winners().Select(mate => mate.Kind)).First();
        (Ann.Arena.Deck, Ann.Arena.Points, Ann.Arena.Battles) = (new() { [Ann.Ships[0].Id] = new(Ann.Ships[0].Crew) }, 5000, 9);
        Ann.Navigators.Add(new() { Id = 7001, Kind = own, Ship = Ann.Ships[0].Id });
        Assert.Equal((own, 250), Winners()[0]);
    }
}
