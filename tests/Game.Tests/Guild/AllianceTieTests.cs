using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>How a lord comes to an alliance and goes from it, and how its members reach each other.</summary>
public class AllianceTieTests
{
    static bool HasGuild(TestClient client) => client.In(() => User.Instance.HasGuild());

    /// <summary>A lord who has been in the first alliance for a day.</summary>
    static (Player Player, Alliance Alliance) Member(TestClient client, byte rank)
    {
        client.EnterPort("ann");
        var (player, alliance) = (client.Server.State.Players[0], client.Server.Alliances.All[0]);
        if (rank == Alliances.Leader)
            foreach (var member in alliance.Members.Values) member.Rank = Alliances.Beginner;
        alliance.Members[player.Uid] = new() { Rank = rank, Joined = LocalServer.Now - 90000 };
        client.In(() => SendBytes<Fb.GS_PATCH_END_REQ>());
        client.Until(() => HasGuild(client));
        return (player, alliance);
    }

    [Fact]
    public void An_invited_lord_joins_by_letter_and_takes_his_things_along_when_he_goes()
    {
        const int Grown = 25;
        using var client = new TestClient();
        client.EnterPort("ann");
        var player = client.Server.State.Players[0];
        client.Until(() => player.Mails!.Exists(mail => mail.Type == eMAIL_TYPE.GUILD_INVITE), 120);   // somebody has noticed him
        var host = client.Server.Alliances.Find(player.Invitations.Single())!;
        var (stranger, before) = (client.Server.Alliances.All.First(other => other != host), player.Mails!.Count);
        client.In(() => SendBytes(b => b.GS_GUILD_INVITE_ACCEPT_REQ(stranger.Id)));
        client.Run(2);
        Assert.False(HasGuild(client), "nobody had invited him there");

        client.In(() => SendBytes(b => b.GS_GUILD_INVITE_ACCEPT_REQ(host.Id)));
        client.Until(() => HasGuild(client));
        Assert.Equal(before, player.Mails.Count);   // the first alliance brings a present, and the invitation is gone
        Assert.DoesNotContain(player.Mails, mail => mail.Type == eMAIL_TYPE.GUILD_INVITE);

        player.Buildings.Single(house => house.Kind == GameDefine.KIND_BUILD_CASTLE).Level = Grown;
        host.Members[player.Uid].Cellar = [700, 80, 0, 9];
        player.War.Defence[player.Ships[0].Id] = [];
        var (bread, wood, silver) = (player.Bread, player.Wood, player.Silver);
        client.In(() => SendBytes(b => b.GS_GUILD_MEMBER_LEAVE_REQ(host.Id, player.Uid)));
        client.Until(() => !HasGuild(client));
        Assert.Equal((bread + 700, wood + 80, silver + 9), (player.Bread, player.Wood, player.Silver));
        Assert.Empty(player.War.Defence);   // the ship is free for another berth

        client.In(() => SendBytes(b => b.GS_GUILD_MEMBER_APPLY_REQ(stranger.Id)));
        client.Run(10);
        Assert.False(HasGuild(client), "a grown lord waits before he joins another");
        player.LeftAllianceAt -= TableConstData.Instance.CONST_GUILD_LEAVE_LIMIT_TIME * 60;
        client.In(() => SendBytes(b => b.GS_GUILD_MEMBER_APPLY_REQ(stranger.Id)));
        client.Until(() => HasGuild(client));
        Assert.Equal(before, player.Mails.Count);
    }

    [Fact]
    public void A_neighbour_who_leads_promotes_who_brings_much_and_shares_out_what_came_in()
    {
        const int Day = 86400, Tax = 100_000;
        using var client = new TestClient();
        var (player, alliance) = Member(client, Alliances.Beginner);
        var me = alliance.Members[player.Uid];
        me.Contribution = 90_000;
        (alliance.Tax, alliance.SharedAt) = (Tax, LocalServer.Now - 6 * Day);
        client.Until(() => me.Rank == Alliances.Regular, 300);
        client.Until(() => User.Instance.GuildMemberRank == Alliances.Regular);
        Assert.Equal((Tax, 0), (alliance.Tax, me.SharedAt));

        var silver = player.Silver;
        alliance.SharedAt -= Day;
        client.Until(() => me.SharedAt > 0, 300);
        Assert.InRange(player.Silver - silver, Tax / 2, Tax);
        Assert.Equal((Alliances.Regular, 0), (me.Rank, alliance.Tax));   // one rank a day
    }

    [Fact]
    public void Allies_help_once_with_a_work_and_take_nothing_back_that_an_hourglass_has_saved()
    {
        const int Hour = 3600;
        using var client = new TestClient();
        var (player, _) = Member(client, Alliances.Regular);
        var work = new Work { Id = 77, Type = eCOMMAND_TYPE.EXTEND_TYPE, Kind = GameDefine.KIND_BUILD_FARM, Start = LocalServer.Now,
            End = LocalServer.Now + 10 * Hour, Target = player.Buildings.Find(house => house.Kind == GameDefine.KIND_BUILD_FARM)!.Id };
        player.Works.Add(work);
        WORK_INFO SignInAnew()
        {
            client.In(() => SendBytes<Fb.GS_PATCH_END_REQ>());
            client.Run(1);
            return client.In(() => Territory.Instance.Works.GetWorkInfo(work.Id)!);
        }
        void Ask() => client.In(() => SendBytes(b => b.GS_GUILD_WORK_SUPPORT_REQUEST_REQ(WorkID: work.Id)));

        Assert.Equal(0, SignInAnew().ISSUPPORT);
        Ask();
        client.Until(() => work.Helpers?.Count == 1, 15);
        work.End -= 8 * Hour;
        client.Until(() => work.Helpers!.Count == 2, 15);
        client.Run(0.5f);
        Assert.Equal(work.End, client.In(() => Territory.Instance.Works.GetWorkInfo(work.Id)!.COMPLETETIME));

        Assert.Equal(1, SignInAnew().ISSUPPORT);
        client.Until(() => work.Helpers!.Count == 5, 60);
        client.Run(30);
        var helped = work.Helpers!.Count;
        Ask();
        client.Run(15);
        Assert.Equal(helped, work.Helpers.Count);
    }

    [Fact]
    public void A_full_alliance_can_turn_an_applicant_away()
    {
        using var client = new TestClient();
        var alliance = Member(client, Alliances.Leader).Alliance;
        var applicant = Person.AllNeighbours.First(person => client.Server.Alliances.Of(person.Id) == null).Id;
        alliance.Applicants[applicant] = LocalServer.Now;
        for (var i = 1; alliance.Members.Count < Alliances.MostMembers(alliance); i++) alliance.Members[-i] = new();
        client.In(() => SendBytes(b => b.GS_GUILD_MEMBER_JOIN_REQ(applicant)));
        client.Until(() => !alliance.Applicants.ContainsKey(applicant));
    }

    [Fact]
    public void A_leader_names_the_ranks_calls_a_sleeper_and_sends_for_the_surgeons()
    {
        const int Pikemen = 1;
        using var client = new TestClient();
        var (player, alliance) = Member(client, Alliances.Leader);

        client.In(GuildMemberListDlg.OpenMine);
        client.Tap("Sprite_Write_Button");
        client.Run(1);
        client.In(() => Node.FindActive("Input_Text_Entry_01")!.Get<TextInput>()!.Value = "Old Lanterns");   // the highest stands first
        client.Tap("Sprite_Write_Button");
        client.Until(() => alliance.RankTags[4] == "Old Lanterns");
        client.Until(() => client.In(() => GuildManager.Instance.GetGuild().GetRankTag(4)) == "Old Lanterns");

        var sleeper = client.In(() => GuildManager.Instance.GetGuild().CreateGuildMemberList().First(member => member.m_i8IsOnline == 0));
        client.In(() => GuildLetterWriteDlg.OpenFor(sleeper));
        client.In(() => UIFormManager.Instance.FindUIForm<GuildLetterWriteDlg>()!
            .GetControl<TextInput>(GuildLetterWriteDlg.Components.Input_GuildNoticeContent).Value = "Are you there?");
        client.Tap("Button_Send");
        client.Until(() => sleeper.m_i8IsOnline != 0, 30);

        client.In(() => LetterWriteDlg.OpenFor(null));
        client.Tap(client.In(() => UIFormManager.Instance.FindUIForm<LetterWriteDlg>()!.GetGameObject(LetterWriteDlg.Components.Button_Guild)!));
        client.Until(() => client.Text("Label_Receiver").Contains(alliance.Name));
        client.In(() => UIFormManager.Instance.CloseUIForm<LetterWriteDlg>());

        using (var other = new TestClient(client)) TestSession.LogIn(other, "bob");
        var away = client.Server.State.Players[^1];
        client.Server.Alliances.Join(alliance, Person.Of(away));
        foreach (var lord in (Player[])[player, away]) (lord.Wounded[Pikemen], lord.Troops[Pikemen]) = (10, 100);
        alliance.Studies[GameDefine.SURGEONS_SKILL_KIND] = new() { Level = 2 };
        alliance.Honour = 5000;
        void CallSurgeons() => client.In(() => SendBytes(b => b.GS_GUILD_BUFF_SET_REQ(alliance.Id, GameDefine.SURGEONS_SKILL_KIND)));
        CallSurgeons();
        client.Until(() => player.Wounded[Pikemen] == 6);
        Assert.Equal((104, 104), (player.Troops[Pikemen], away.Troops[Pikemen]));
        Assert.Equal(4 + 2, player.Deeds[(int)GameDefine.eEVENTCONDITION_TYPE.HEAL_UNIT]);

        player.Troops[Pikemen] = 1_000_000;   // nobody could feed more
        (alliance.Honour, alliance.Studies[GameDefine.SURGEONS_SKILL_KIND].RestsUntil) = (5000, 0);
        CallSurgeons();
        client.Until(() => client.In(() => Node.FindActive("PopUpAlarmDlg")?.AllBelow<Label>().Any(label =>
            label.ProcessedText.Contains("The mess hall and the cave are full")) == true));
        Assert.Equal((6, 1_000_000), (player.Wounded[Pikemen], player.Troops[Pikemen]));
    }

    [Fact]
    public void An_ally_was_here_when_he_sent_ships_out_or_told_of_prices()
    {
        using var client = new TestClient();
        var (player, foxes) = Member(client, Alliances.Beginner);
        var (server, alliances) = (client.Server, client.Server.Alliances);
        var away = alliances.Members(foxes).Select(each => each.Person)
            .First(ally => ally.IsNeighbour && alliances.SeenAt(ally) < LocalServer.Now - 3600);
        var sailed = LocalServer.Now;
        server.After(0, () =>
        {
            server.Marches.Send(SeaLife.All.First(home => home.Id == away.Id), 10, player, eFIELD_COMMAND_TYPE.RALLY,
                eFIELD_MOVE_GOTO.GOTO_FLEET_SUPPORT);
            alliances.TellPrices(foxes);
        });
        client.Run(1);
        Assert.True(alliances.SeenAt(away) >= sailed);
        Assert.All(foxes.Quotes.Values, told => Assert.True(alliances.SeenAt(server.Chat.Find(told.Who)!) >= told.Quote.At));
    }

    [Fact]
    public void A_new_tag_is_read_on_the_pages_of_the_cities_that_the_alliance_holds()
    {
        using var client = new TestClient();
        var (_, foxes) = Member(client, Alliances.Leader);
        var city = client.Server.Cities.All[0];
        city.Holder = foxes.Id;
        client.In(() => SendBytes(b => b.GS_GUILD_UPDATE_REQ(IsNickNameChange: 1, GuildName: foxes.Name, GuildNickName: "OWL")));
        client.Until(() => client.In(() => User.Instance.Trade.GetTradeCity(city.Kind)?.OccupationGuildNickName == "OWL"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_is_away_reads_that_his_alliance_has_disbanded_or_that_he_leads_it_now(bool disbands)
    {
        using var client = new TestClient();
        var (player, alliance) = Member(client, Alliances.Leader);
        using (var other = new TestClient(client)) TestSession.LogIn(other, "bob");
        var away = client.Server.State.Players[^1];
        client.Server.Alliances.Join(alliance, Person.Of(away));
        alliance.Members[away.Uid].Rank = Alliances.Deputy;
        foreach (var city in client.Server.Cities.All) city.Holder = 0;
        if (disbands) client.In(() => SendBytes<Fb.GS_GUILD_DELETE_REQ>());
        else client.Server.SessionOf(player).At<AllianceDesk>().LeaveAlliance(alliance);   // he moves to another sea
        client.Until(() => !HasGuild(client));
        Assert.Contains(away.Mails!, letter => disbands ? letter.Text == "UI_GUILD_LOG_DISBAND"
            : letter.Type == eMAIL_TYPE.MAIL_TYPE_GUILD_RANKCHANGED);
    }

    [Fact]
    public void A_truce_of_the_alliance_lasts_an_hour_and_cuts_no_longer_one_short()
    {
        const int Truce = 1, Hour = 3600;
        using var client = new TestClient();
        client.EnterPort("ann");
        var player = client.Server.State.Players[0];
        var alliance = client.Server.Alliances.All[0];
        foreach (var member in alliance.Members.Values) member.Rank = Alliances.Beginner;
        alliance.Members[player.Uid] = new() { Rank = Alliances.Leader, Joined = LocalServer.Now - 90000 };
        alliance.Studies[Truce] = new() { Level = 1 };
        client.In(() => SendBytes<Fb.GS_PATCH_END_REQ>());
        client.Until(() => HasGuild(client));

        long Left() => client.In(() => CityBuffs.Running(TableCityBuffInfo.Instance.Get(CityBuffs.SHIELD)!)?.Left ?? 0);
        void Call()
        {
            (alliance.Honour, alliance.Studies[Truce].RestsUntil) = (5000, 0);
            client.In(() => SendBytes(b => b.GS_GUILD_BUFF_SET_REQ(alliance.Id, Truce)));
            client.Until(() => alliance.Honour < 5000);
            client.Run(1);
        }
        var ally = SeaLife.All.First(home => home.IsHarbour && alliance.Members.ContainsKey(home.Id) && !client.Server.HasTruce(home));
        Call();
        Assert.InRange(Left(), Hour - 10, Hour);
        Assert.True(client.Server.HasTruce(ally));   // neighbours have it, too
        player.Works.Find(work => work.Type == eCOMMAND_TYPE.ISLE_SHIELD_TYPE)!.End += 10 * Hour;
        Call();
        Assert.InRange(Left(), 11 * Hour - 20, 11 * Hour);
        alliance.Studies[Truce].UsedUntil = LocalServer.Now;
        Assert.False(client.Server.HasTruce(ally));
    }

    [Fact]
    public void Nobody_leaves_in_a_rally_and_who_has_left_does_not_celebrate_the_others_victory()
    {
        using var client = new TestClient();
        var (player, alliance) = Member(client, Alliances.Regular);
        void Leave() => client.In(() => SendBytes(b => b.GS_GUILD_MEMBER_LEAVE_REQ(alliance.Id, player.Uid)));

        var fleet = new GaleHarbour.Server.Fleet { Id = 1, Command = eFIELD_COMMAND_TYPE.RALLY,
            Move = (byte)eFIELD_MOVE_GOTO.GOTO_RALLY_ATTACK,
            Start = LocalServer.Now, End = LocalServer.Now + 900 };
        player.Fleets.Add(fleet);
        foreach (var (rally, why) in ((long, string)[])[(7, "You cannot leave during a rally."), (0, "Call your fleets home before you leave.")])
        {
            fleet.Rally = rally;
            Leave();
            client.Until(() => client.In(() => UIFormManager.Instance.isShow<MessageBoxDlg>()));
            Assert.Equal(why, client.Text("Label_Contents").Replace('\n', ' '));
            client.Tap("Button_Confirm");
            client.Until(() => !client.In(() => UIFormManager.Instance.isShow<MessageBoxDlg>()));
            Assert.True(HasGuild(client));
        }
        player.Fleets.Remove(fleet);

        client.In(ConquestCityPopUpDlg.OpenList);
        client.Until(() => client.In(() => UIFormManager.Instance.isShow<ConquestCityPopUpDlg>()));
        client.In(() => EventDirectionQueueManager.Instance.Add(new OccupyCityWinnerDirection(User.Instance.Trade.GetTradeCity(1)!)));
        Leave();
        client.Until(() => !HasGuild(client));
        client.Tap("Button_Close");
        for (var i = 0; i < 5; i++)
        {
            client.Run(1);
            Assert.False(client.In(() => UIFormManager.Instance.isShow<PopupOccupyCityWinnerDlg>()));
        }
    }

    [Fact]
    public void After_midnight_the_alliance_s_cellar_takes_a_new_day_s_amount_from_who_plays_on()
    {
        using var client = new TestClient();
        var (player, alliance) = Member(client, Alliances.Regular);
        (alliance.Members[player.Uid].Stowed, alliance.Members[player.Uid].StowedDay) = ([500, 0, 0, 0], Alliances.Today);
        client.In(GuildManager.AskAnew);
        long Stowed() => client.In(() => GuildManager.Instance.GetDepotDayAssetAmount(player.Uid));
        client.Until(() => Stowed() > 0);
        client.Server.Step(86400);
        client.Until(() => Stowed() == 0);
    }

    [Fact]
    public void A_city_that_the_alliance_holds_makes_its_members_fields_yield_more()
    {
        const int Brackhaven = 1, Hour = 3600;
        using var client = new TestClient();
        client.EnterPort("ann");
        var player = client.Server.State.Players[0];
        var alliance = client.Server.Alliances.All[0];
        var farm = player.Buildings.First(building => building.Kind == GameDefine.KIND_BUILD_FARM);
        double Yield() => client.In(() => BuffAssistant.GetTotalOnUser(TableBuildingInfo.Instance.Get(farm.Kind, farm.Level, 0)!.Yield,
            eBUFF_STAT_KIND.AMOUNT_PRODUCE_RESOURCE_BREAD));
        var alone = Yield();
        alliance.Members[player.Uid] = new() { Rank = Alliances.Regular, Joined = LocalServer.Now - 90000 };
        foreach (var city in client.Server.Cities.All) city.Holder = city.Kind == Brackhaven ? alliance.Id : 0;
        client.In(() => SendBytes<Fb.GS_PATCH_END_REQ>());
        client.Until(() => HasGuild(client));
        client.Run(1);
        Assert.True(Yield() > alone);

        farm.ProductionStart = LocalServer.Now - Hour;
        var bread = player.Bread;
        client.In(() => SendBytes(b => b.GS_PRODUCTION_REQ(farm.Id)));
        client.Until(() => player.Bread > bread);
        Assert.InRange(player.Bread - bread, (long)Yield(), (long)Yield() + 2);
    }

    [Fact]
    public void Each_of_the_first_four_cities_helps_an_alliance_with_something_else()
    {
        eBUFF_STAT_KIND[] gifts = [eBUFF_STAT_KIND.AMOUNT_PRODUCE_RESOURCE, eBUFF_STAT_KIND.TRADE_TAX, eBUFF_STAT_KIND.SPEED_COLLECT_ISLE,
            eBUFF_STAT_KIND.TIME_BUILD];
        using var client = new TestClient();
        var alliance = Member(client, Alliances.Regular).Alliance;
        double[] Known() => client.In(() => gifts.Select(gift => BuffAssistant.GetTotalOnUser(1000, gift)).ToArray());
        void Hold(int cities)
        {
            foreach (var city in client.Server.Cities.All) city.Holder = city.Kind <= cities ? alliance.Id : 0;
            foreach (var city in client.Server.Cities.All) client.Server.Cities.Tell(city);
            client.Run(1);
        }

        Hold(0);
        var before = Known();
        for (var held = 1; held <= gifts.Length; held++)
        {
            Hold(held);
            Assert.Equal(held, before.Zip(Known()).Count(each => each.First != each.Second));
        }
        Assert.Equal(gifts.Select(gift => client.Server.Sessions[0].At<StrengthDesk>().Buffed(1000, gift)), Known());
    }
}
