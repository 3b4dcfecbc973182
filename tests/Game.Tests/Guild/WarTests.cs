using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>The alliance war, from the first fleet to the season's reward.</summary>
public sealed class WarTests : IDisposable
{
    const int Day = 86400;

    readonly TestClient _client = new();

    static GuildBattleGround War => GuildBattleGround.Instance;
    Player Ann => _client.Server.State.Players[0];
    Alliance Foxes => _client.Server.Alliances.Of(Ann.Uid)!;

    public void Dispose() => _client.Dispose();

    /// <summary>Ann has been with an alliance for days, the Sea Foxes or her own, and her castle is high enough.</summary>
    void EnterPort(Alliance? own = null)
    {
        var settle = _client.Server.Settle!;
        _client.Server.Settle = player =>
        {
            settle(player);
            player.Buildings.Find(house => house.Kind == GameDefine.KIND_BUILD_CASTLE)!.Level = 10;
            var hers = own ?? _client.Server.Alliances.All[0];
            if (own != null) _client.Server.State.Alliances.Add(own);
            hers.Members[player.Uid] = new() { Joined = LocalServer.Now - 2 * Day,
                Rank = own == null ? Alliances.Beginner : Alliances.Leader };
        };
        _client.EnterPort("ann");
        _client.Until(() => War.isSeason);
    }

    void Choose(string fleet)
    {
        _client.Tap(fleet);
        _client.Until(() => UIFormManager.Instance.isShow<MeleeUnitOrganizationDlg>());
        _client.Tap(_client.In(() => Node.FindActive("Normal_Button_NoSelect")!));
        _client.Tap("Button_Sailing");
        _client.Until(() => !UIFormManager.Instance.isShow<MeleeUnitOrganizationDlg>());
    }

    void Draw()
    {
        Foxes.War.Closes = LocalServer.Now - 1;
        _client.Until(() => War.isMatch);
    }

    [Fact]
    public void A_day_goes_from_the_fleets_to_the_flags()
    {
        EnterPort();
        _client.In(() => GuildMeleeDlg.Visit());
        Choose("Button_FleetOrganization_02");
        Choose("Button_FleetOrganization_01");
        Assert.Empty(Ann.War.Attack.Keys.Intersect(Ann.War.Defence.Keys));   // no ship does both
        Assert.True(Foxes.War.Closes < LocalServer.Now + 120, "everybody has chosen, and still all wait");

        Draw();
        var war = Foxes.War;
        var days = war.Won + war.Drawn + war.Lost;
        Assert.Equal(war.Ours.Count, war.Theirs.Count);
        _client.Tap("Button_Fight");
        _client.Until(() => UIFormManager.Instance.isShow<MeleeBattleTableDLG>());   // after both were presented
        Assert.Equal(GuildLimits.WarFlags * war.Theirs.Count, War.guildDataYour.FlagsLeft);

        foreach (var (id, crew) in Ann.War.Attack)   // nobody stands against these
        {
            Ann.Ship(id)!.Kind = 12;
            crew[12] = 500;
        }
        var (crews, honour) = (Ann.Ships.Sum(ship => ship.Crew.Values.Sum()), Ann.Honour);
        _client.Tap(_client.In(() => UIFormManager.Instance.FindUIForm<MeleeBattleTableDLG>()!.Node.AllBelow<GridItem_OpponentList>()
            .First().Node.Find("Button_Lord")!));
        _client.Until(() => UIFormManager.Instance.isShow<GuildBattleReadyDlg>());
        _client.Run(1);
        _client.Tap(_client.In(() => UIFormManager.Instance.FindUIForm<GuildBattleReadyDlg>()!.Node.Find("Button_Fight")!));
        _client.Until(() => Node.FindActive("Button_Skip") != null);
        _client.Tap("Button_Skip");
        _client.Tap("Button_Yes");
        _client.Until(() => UIFormManager.Instance.isShow<MeleeBattleTableDLG>());
        _client.Run(1);

        var beaten = Assert.Single(war.Ours[Ann.Uid].Taken);
        Assert.Equal((3, 3, 1), (beaten.Value, war.Theirs[beaten.Key].Lost, War.guildDataMe.ticket));
        Assert.Equal((war.Points, true), (War.guildDataMe.guildBaseData.totalWinPoint, War.guildDataYour.userList[beaten.Key].IsBeaten));
        Assert.Equal((crews, true), (Ann.Ships.Sum(ship => ship.Crew.Values.Sum()), Ann.Honour > honour));
        Assert.Contains(Ann.Mails!, mail => mail is { Type: eMAIL_TYPE.MAIL_TYPE_GUILD_BATTLEGROUND, Battle: not 0 });   // to be seen again

        // The neighbours fight, too, and in the end all flags are counted
        (war.NextAttack, war.Closes) = (LocalServer.Now + 1, war.Day);
        _client.Server.Step(Wars.EndOf(war) - LocalServer.Now + 1);
        _client.Run(1);
        Assert.True(war.IsOver);
        Assert.All(war.Ours.Concat(war.Theirs).Where(lord => lord.Key != Ann.Uid), lord => Assert.Equal(0, lord.Value.Tickets));
        Assert.Equal((days + 1, (war.Won, war.Drawn, war.Lost)), (war.Won + war.Drawn + war.Lost,
            (War.guildDataMe.winCount, War.guildDataMe.drawCount, War.guildDataMe.loseCount)));
    }

    [Fact]
    public void Who_is_weaker_than_another_player_of_his_alliance_finds_foes_whom_he_can_beat()
    {
        EnterPort();
        var server = _client.Server;
        var his = _client.In(() =>
        {
            var bob = Start.Player(server.State, "bob");
            server.Settle!(bob);
            server.State.Players.Add(bob);
            bob.Ships.RemoveRange(1, bob.Ships.Count - 1);
            foreach (var player in (Player[])[Ann, bob]) player.War.Defence[player.Ships[0].Id] = player.Ships[0].Crew.ToDictionary();
            server.Wars.Begin(Foxes);
            return server.SessionOf(bob).At<WarDesk>().BestFleet;
        });
        Draw();
        Assert.InRange(Foxes.War.Theirs.Values.Count(foe => foe.Power < his), 2, Foxes.War.Theirs.Count - 2);
    }

    [Fact]
    public void A_leader_signs_up_as_soon_as_there_are_enough()
    {
        var larks = new Alliance { Id = 50, Name = "The Late Larks", Tag = "LAR" };
        EnterPort(larks);
        void SignUp()
        {
            _client.In(() => GuildMeleeDlg.Visit());
            _client.Tap("Button_Enter");
            _client.Run(1);
        }
        SignUp();
        Assert.Equal(0, larks.War.Since);   // alone she would be beaten by everybody
        _client.In(() => UIFormManager.Instance.CloseUIForm<MeleeattendDlg>());

        foreach (var friend in Person.AllNeighbours.Where(person => person.AllianceId == 0).Take(5))
            _client.Server.Alliances.Join(larks, friend);
        _client.Run(1);
        SignUp();
        _client.Until(() => UIFormManager.Instance.isShow<GuildMeleeDlg>());
        Assert.True(larks.War.Since > 0);

        _client.In(() => SendBytes(b => b.GS_GUILD_UPDATE_REQ(IsNickNameChange: 1, GuildName: larks.Name, GuildNickName: "OWL")));
        _client.Run(1);
        Assert.Contains("[OWL]", _client.Text("Label_Title"));
    }

    [Fact]
    public void A_season_ends_with_a_reward_for_who_has_fought()
    {
        EnterPort();
        Ann.War.Fought = _client.Server.State.WarSeason;
        Foxes.War.Points = 1000;
        var gold = Ann.Gold;
        _client.Server.Step(Wars.Season.End - LocalServer.Now + 1);
        _client.Run(1);
        Assert.Equal(0, Foxes.War.Points);
        Assert.True(Foxes.PastWars.Values.Single() >= 1000);
        var mail = Assert.Single(Ann.Mails!, mail => mail.Title == "SYSTEM_MAIL_WAR_TITLE");
        Assert.Equal(GD_GuildPVPReward.Ref.GetGuildPVPRewardInfo(1)!.items.Select(item => item.itemKind), mail.Present.Keys);
        Assert.False(_client.In(() => War.isSeason));   // a day's rest
        _client.In(() => GuildMeleeDlg.Visit());
        _client.Until(() => UIFormManager.Instance.isShow<GuildMeleeRankDlg>());
        Assert.Equal(string.Format(NTextManager.Instance.GetText("UI_ALLIANCE_BATTLE_INFO_02"), 1), War.GetMyRankText());
    }

    [Fact]
    public void The_war_is_told_at_sea_too()
    {
        EnterPort();
        _client.Run(2);
        _client.Tap("Button_Convert");
        _client.Until(() => FieldStage._InitComplete);
        _client.Server.Sessions[0].Send(b => b.GS_GUILD_BATTLEGROUND_ROLLINGMSG_NFY(1));
        _client.Until(() => Node.FindActive("Label_Description")?.GetBelow<Label>()?.Text == "The fighting is over for today.");
    }

    [Fact]
    public void Who_has_chosen_his_fleets_is_not_asked_for_them()
    {
        EnterPort();
        _client.In(() => GuildMeleeDlg.Visit());
        _client.Until(() => UIFormManager.Instance.isShow<GuildMeleeDlg>());
        _client.Server.After(0, () => _client.Server.Sessions[0].At<WarDesk>().TellWarDay(0));   // it waits until the page has closed
        _client.Until(() => UIFormManager.Instance.isShow<PopupOccupyCityDlg>());
        Choose("Button_FleetOrganization_02");
        Choose("Button_FleetOrganization_01");
        Assert.True(_client.In(() => War.isFirstDeckRegTime));
        _client.In(() => UIFormManager.Instance.CloseUIForm<GuildMeleeDlg>());
        _client.Until(() => !UIFormManager.Instance.isShow<PopupOccupyCityDlg>(), 3);   // told, it would stay longer
    }

    [Fact]
    public void A_season_ends_while_nobody_is_there_and_the_ships_are_free_for_other_berths()
    {
        var server = _client.OtherServer();
        server.Step(1);
        var bob = new Player { Uid = 5, Name = "bob", Buildings = [new() { Kind = GameDefine.KIND_BUILD_CASTLE }],
            War = { Fought = server.State.WarSeason, Attack = { [7] = [] } } };
        server.State.Players.Add(bob);
        var his = server.Alliances.All[0];
        his.Members[bob.Uid] = new();
        his.War.Day = Wars.Season.Start;
        his.War.Points = 900;
        server.Step(Wars.Season.End - LocalServer.Now + 20 * Day);
        Assert.Single(bob.Mails!, mail => mail.Title == "SYSTEM_MAIL_WAR_TITLE");
        Assert.InRange(his.PastWars.Values.Single(), 900, 1150);   // no more flags than the season has days
        Assert.Empty(bob.War.Attack);
    }

    /// <summary>Nobody is too strong for all, and the strongest are worth a second look.</summary>
    [Fact]
    public void Flags_are_there_for_who_chooses_well()
    {
        EnterPort();
        var (mine, others) = (Rivals.LordOf(Person.AllNeighbours[0], 15), Person.AllNeighbours.Skip(1).Take(20).ToArray());
        double Worth(double strength) => Enumerable.Range(0, 5).SelectMany(_ => others).Index().Average(fight =>
        {
            var (luck, who) = fight;
            var battle = FoughtBattle.Try(new(Encounter.NewId(new(luck), 7), [mine],
                [Rivals.LordOf(who, (long)(mine.Power * strength))]) { IsHunt = true });
            return Wars.Worth(battle, mine);
        });
        Assert.InRange(Worth(0.7), 2, 3);
        Assert.InRange(Worth(1), 0.7, 2.4);
        Assert.InRange(Worth(1.4), 0, 1);
    }
}
