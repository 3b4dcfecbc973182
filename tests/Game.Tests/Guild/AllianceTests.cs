using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>An evening in an alliance: finding one or founding it, helping, and parting.</summary>
public class AllianceTests
{
    static bool HasGuild(TestClient client) => client.In(() => User.Instance.HasGuild());

    static void Type(TestClient client, Enum input, string text) =>
        client.In(() => UIFormManager.Instance.FindUIForm<GuildMakeDlg>()!.GetControl<TextInput>(input).Value = text);

    [Fact]
    public void Who_joins_is_greeted_helps_allies_and_gets_help()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var player = client.Server.State.Players[0];
        player.Masters[1] = new() { Level = 2 };
        client.Tap("Button_Guild");
        client.Until(() => client.In(() => UIFormManager.Instance.FindUIForm<GuildListDlg>() != null));
        client.In(() =>
        {
            GuildInfoDlg.OpenCard(GuildManager.Instance.GetGuildInfoList().Find(guild => guild._nickname == "FOX")!._id);
            return true;
        });
        client.Run(1);
        client.Tap(client.In(() =>
            UIFormManager.Instance.FindUIForm<GuildInfoDlg>()!.GetGameObject(GuildInfoDlg.Components.Button_GuildMake)!));
        client.Until(() => HasGuild(client));
        client.Until(() => client.In(() => ChatManager.Instance.GetChats(eCHAT_CATEGORY.GUILD).Count > 0));

        Assert.True(client.In(() => GuildManager.Instance.GetGuild().GetCurrentOpenSkillCount_AllCategory()) > 0,
            "there is nothing to bring things for");

        client.Tap("Button_Guild");
        client.Until(() => client.In(() => GuildManager.Instance.GetSupportWorkCnt(User.Instance.UID) > 0));
        client.In(() =>
        {
            GuildSupportDlg.OpenList();
            return true;
        });
        client.Tap("Button_AllSupport");
        client.Until(() => client.In(() => GuildManager.Instance.GetSupportWorkCnt(User.Instance.UID) == 0));

        var work = new Work { Id = 77, Type = eCOMMAND_TYPE.EXTEND_TYPE, Kind = GameDefine.KIND_BUILD_FARM, Start = LocalServer.Now,
            End = LocalServer.Now + 36000 };
        player.Works.Add(work);
        var end = work.End;
        client.In(() =>
        {
            SendBytes(b => b.GS_GUILD_WORK_SUPPORT_REQUEST_REQ(WorkID: 77));
            return true;
        });
        client.Until(() => work.End < end);

        var asking = client.In(() => User.Instance.AsksForMasters.Select(ally => ally.m_lPersonID).ToArray());
        Assert.NotEmpty(asking);
        client.In(() => UIFormManager.Instance.OpenUIForm<EnMasseSupportDlg>());
        client.Tap("Button_Confirm");
        client.Until(() => client.In(() => !User.Instance.AsksForMasters.Any()));
        Assert.Equal(asking.Order(), player.Lent.Keys.Order());
    }

    [Fact]
    public void Each_further_seat_finds_somebody_who_takes_it()
    {
        const int MoreSeats = GameDefine.SKILL_GUILDSKILL_KIND + 7, Look = 600;
        using var client = new TestClient();
        client.EnterPort("ann");
        var (server, ann) = (client.Server, client.Server.State.Players[0]);
        var mine = server.Alliances.All[0];
        server.Alliances.Join(mine, server.Chat.Find(ann.Uid)!);
        List<int> members = [];
        for (short level = 0; GuildLearning.Row(MoreSeats, level) != null; level++)
        {
            mine.Studies[MoreSeats] = new() { Level = level };
            for (var i = 0; i < 3; i++) server.Step(Look);
            members.Add(mine.Members.Count);
        }
        Assert.Equal(Enumerable.Range(members[0], members.Count), members);
    }

    [Fact]
    public void A_deputy_takes_the_lead_from_a_player_who_stays_away()
    {
        using var client = new TestClient();
        using (var other = new TestClient(client)) TestSession.LogIn(other, "bob");
        var (server, bob) = (client.Server, client.Server.State.Players[0]);
        server.Cut();
        client.EnterPort("ann");
        var ann = server.State.Players[1];
        var mine = Person.AllNeighbours.Select(person => server.Alliances.Of(person.Id)).First(alliance => alliance != null)!;
        mine.Members[server.Alliances.LeaderOf(mine)!.Id].Rank = Alliances.Deputy;
        foreach (var (lord, rank) in (ReadOnlySpan<(Player, byte)>)[(bob, Alliances.Leader), (ann, Alliances.Deputy)])
        {
            server.Alliances.Join(mine, server.Chat.Find(lord.Uid)!);
            mine.Members[lord.Uid].Rank = rank;
        }
        void Claim()
        {
            SendBytes(b => b.GS_GUILD_MEMBER_MASTER_CHANGE_REQ(mine.Id, bob.Uid, ann.Uid));
            client.Run(1);
        }

        bob.SeenAt = LocalServer.Now - 3600;
        Claim();
        Assert.Equal(Alliances.Leader, mine.Members[bob.Uid].Rank);
        bob.SeenAt -= TableConstData.Instance.CONST_GUILDMASTER_OUT_TIME;
        Claim();
        Assert.Equal((Alliances.Deputy, Alliances.Leader), (mine.Members[bob.Uid].Rank, mine.Members[ann.Uid].Rank));
    }

    [Fact]
    public void Allies_gather_side_by_side_where_there_is_room_for_both()
    {
        using var ann = new TestClient();
        ann.EnterPort("ann");
        using var bob = new TestClient(ann);
        bob.EnterPort("bob");
        var (server, lords) = (ann.Server, ann.Server.State.Players);
        var mine = Person.AllNeighbours.Select(person => server.Alliances.Of(person.Id)).First(alliance => alliance != null)!;
        foreach (var lord in lords) server.Alliances.Join(mine, server.Chat.Find(lord.Uid)!);
        var spot = server.Sea.Nearest(lords[0].IsleX, lords[0].IsleY, thing => thing is { What: Occupancy.Resource, Kind: 5 })!;
        Assert.Equal(2, TableFieldResourceInfo.Instance.Get(spot.Kind)!.limitLord);
        foreach (var (client, lord) in (ReadOnlySpan<(TestClient, Player)>)[(ann, lords[0]), (bob, lords[1])])
            client.In(() =>
            {
                new FieldOrder(eFIELD_COMMAND_TYPE.RESOURCE_COLLECT, eFIELD_MOVE_GOTO.GOTO_RESOURCE, spot.X, spot.Y)
                    .Send([.. lord.Ships.Select(ship => ship.Id)]);
                return 0;
            });
        bob.Until(() => lords.TrueForAll(lord => lord.Fleets is [{ IsGathering: true }]), 120);
        Assert.InRange(lords.Sum(lord => lord.Fleets[0].Aim), 1, server.Sea.Left(spot));
    }

    [Fact]
    public void A_founder_invites_promotes_expels_and_disbands()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var player = client.Server.State.Players[0];
        var gold = player.Gold;
        client.Tap("Button_Guild");
        client.Tap("Button_GuildMake");
        client.Run(1);
        Type(client, GuildMakeDlg.Components.Input_GuildName, "The Late Larks");
        Type(client, GuildMakeDlg.Components.Input_GuildNickName, "lar");
        client.Tap("Button_Yes");
        client.Until(() => HasGuild(client));
        Assert.Equal(gold - TableConstData.Instance.CONST_GUILD_CREATE_GOLD, player.Gold);
        Assert.Contains("[LAR]", Markup.Strip(client.Text("Label_GuildName")));

        var mine = client.Server.Alliances.Of(player.Uid)!;
        Person[] lords = [.. Person.AllNeighbours.Where(person => client.Server.Alliances.Of(person.Id) == null)
            .OrderBy(person => person.Power)];
        var free = lords[0];
        client.In(() =>
        {
            GuildLordInfoDlg.OpenOf(free.Id);
            return true;
        });
        client.Tap("Button_Plus");
        client.Until(() => mine.Members.ContainsKey(free.Id));
        client.Until(() => client.In(() => GuildManager.Instance.GetMemberCount() == mine.Members.Count));
        void Look() => client.In(() =>
        {
            UIFormManager.Instance.OpenUIForm<GuildMemberDlg>()!.SetData(GuildManager.Instance.GetMemberInfoFromPersonID(free.Id)!, "LAR",
                "");
            return true;
        });
        Look();
        client.Tap("Button_RankUp");
        client.Until(() => mine.Members[free.Id].Rank == Alliances.Regular);
        client.Run(1);
        Look();
        const int Hatter = 1;
        var learned = TableMasterInfo.Instance.Get(Hatter, 1)!.LevelInfo.RequiredExp;
        player.Masters[Hatter] = new() { Level = 2, Exp = learned };
        client.Tap("Button_Masters");
        client.Tap("Button_BuffSupport");
        client.Until(() => client.In(() => User.Instance.SupportedMasters.GetMasterLevel(Hatter) > 0));   // the ally returns the favour
        Assert.True(player.Masters[Hatter].Exp > learned);
        Assert.False(Node.FindActive("Button_Masters")!.Get<Button>()!.Enabled);   // once a day
        client.In(() =>
        {
            GuildSupportDlg.OpenList();
            return true;
        });
        client.Tap("Sprite_Tabinert_Master");
        client.Until(() => client.In(() => Node.FindActive("Label_Master")?.Get<Label>()?.Text.StartsWith("Hatter")) == true);
        client.In(() =>
        {
            UIFormManager.Instance.FindUIForm<GuildSupportDlg>()!.Close();
            return true;
        });
        player.Works.Single(work => work.Type == eCOMMAND_TYPE.MASTER_BUFF_SUPPORT_TYPE).End = LocalServer.Now;
        client.Until(() => client.In(() => User.Instance.SupportedMasters.GetMasterLevel(Hatter) == 0));
        Look();
        client.Tap("Button_GuildOut");
        client.Tap("Button_Yes");
        client.Until(() => !mine.Members.ContainsKey(free.Id));

        // The alliance learns what its leader has opened, as soon as all is there
        const int Drill = GameDefine.SKILL_GUILDSKILL_KIND + 1;
        client.In(() =>
        {
            UIFormManager.Instance.OpenUIForm<GuildResearchDetailDlg2>()!.Refresh(Drill);
            return true;
        });
        client.Tap("Research_Open");
        client.Until(() =>
            client.In(() => GuildManager.Instance.GetGuild().GetSkill(Drill).State == eGUILD_SKILL_STATE.eGUILD_SKILL_STATE_ENABLE));
        var bread = player.Bread;
        client.Tap("Button_Support");
        client.Until(() => player.Bread < bread);
        Assert.Equal(bread - player.Bread, mine.Studies[Drill].Brought[0]);
        var needs = TableGuildResearchInfo.Instance.Get(Drill, 0)!;
        foreach (var good in GuildGift.Goods) mine.Studies[Drill].Brought[good] = needs._requirements[good]._max - 1;
        mine.Studies[Drill].Brought[1] = needs._requirements[1]._max;
        mine.Studies[Drill].Brought[3] = needs._requirements[3]._max;
        client.Tap("Button_Support");
        client.Until(() => mine.Studies[Drill].Ends > 0);
        mine.Studies[Drill].Ends = LocalServer.Now;
        client.Server.Step(needs._reqSecond);
        client.Run(1);
        Assert.Equal(1, client.In(() => GuildManager.Instance.GetGuild().GetSkill(Drill).Level));

        // A skill that it knows is used for honour, and helps its members
        const int WarCry = 2;
        (mine.Honour, mine.Studies[WarCry].Level) = (5000, 1);
        client.In(() =>
        {
            SendBytes(b => b.GS_GUILD_BUFF_SET_REQ(mine.Id, WarCry));
            return true;
        });
        client.Until(() => client.In(() => GuildManager.Instance.GetActiveSkillState(WarCry)?.ExpireTime > ServerClock.Now));
        Assert.True(mine.Honour < 5000);

        client.In(() => UIFormManager.Instance.OpenUIForm<GuildManageDlg>());
        client.Tap("Button_GuildBreak");
        client.Tap("Button_Yes");
        client.Until(() => !HasGuild(client));
        client.Run(2);
        Assert.Null(client.In(() => UIFormManager.Instance.FindUIForm<GuildMenuDlg>()));
    }

    [Fact]
    public void A_special_gift_costs_and_brings_what_the_player_was_shown()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var (player, mine) = (client.Server.State.Players[0], client.Server.Alliances.All[0]);
        const int Drill = GameDefine.SKILL_GUILDSKILL_KIND + 1, Hourglass = 2001;
        var me = mine.Members[player.Uid] = new() { Rank = Alliances.Regular, Joined = LocalServer.Now - 90000, Gifts = 2 };
        var study = mine.Studies[Drill] = new() { State = AllianceStudy.Open };
        (player.Bread, player.Gold) = (5000, 100);
        GiftTerms Shown() => client.In(() => new GuildGiftLine(Drill, 0).Terms);
        void Offer(GiftTerms terms)
        {
            me.Offer = new(0, terms, LocalServer.Now + 1000);
            client.In(() =>
            {
                SendBytes<Fb.GS_PATCH_END_REQ>();   // all is told anew
                return true;
            });
            client.Run(1);
            Assert.Equal(terms, Shown());
            client.In(() =>
            {
                UIFormManager.Instance.OpenUIForm<GuildResearchDetailDlg2>()!.Refresh(Drill);
                return true;
            });
            client.Run(1);
        }
        Node BringBread() => client.In(() => UIFormManager.Instance.FindUIForm<GuildResearchDetailDlg2>()!
            .GetControl<InfinityGrid>(GuildResearchDetailDlg2.Components.Grid_Support).Rows.OfType<GridItem_GuildResearchDetail>()
            .First(row => row.Record.Good == 0).GetGameObject("Button_Support")!);
        (long Bread, long Gold, long Brought, long Hourglasses) Now() =>
            (player.Bread, player.Gold, study.Brought[0], player.Items.GetValueOrDefault(Hourglass));
        (long Bread, long Gold, long Brought, long Hourglasses) Give()
        {
            var (before, gifts) = (Now(), me.Gifts);
            client.Tap(BringBread());
            client.Until(() => me.Gifts > gifts);
            var after = Now();
            return (before.Bread - after.Bread, before.Gold - after.Gold, after.Brought - before.Brought,
                after.Hourglasses - before.Hourglasses);
        }

        Offer(new(Multiple: 3));
        var unit = client.In(() => new GuildGiftLine(Drill, 0).Unit);
        Assert.Equal((unit, 0, 3 * unit, 0), Give());
        Assert.Null(me.Offer);
        client.Until(() => Shown() == default);

        Assert.Equal((unit, 0, unit, 0), Give());
        Assert.NotNull(me.Offer);   // every few gifts the next one is special
        client.Until(() => client.In(() => GuildGift.Goods.Any(good => new GuildGiftLine(Drill, good).Terms != default)));

        Offer(new(Present: Hourglass));
        Assert.Equal((unit, 0, unit, 1), Give());
        Offer(new(Gold: 5));
        Assert.Equal((0, 5, 3 * unit, 0), Give());

        // The last gift is no larger than what is lacking
        study.Brought[0] = GuildLearning.Row(Drill, 0)!._requirements[0]._max - 5;
        Offer(new(Multiple: 2));
        Assert.Equal((3, 0, 5, 0), Give());
        study.Brought[0] = 0;

        // Who was shown another price pays nothing, and sees the new one
        Offer(new(Gold: 5));
        me.Offer = null;
        var before = Now();
        client.Tap(BringBread());
        client.Until(() => Shown() == default);
        Assert.Equal(before, Now());
    }

    [Fact]
    public void An_ally_is_sent_resources_and_things_as_far_as_tickets_go()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var (player, mine) = (client.Server.State.Players[0], client.Server.Alliances.All[0]);
        const int Present = 4300, Purse = 1503;
        var ticket = TableConstData.Instance.CONST_GUILD_RESOURCES_SUPPORT_NEEDITEM;
        mine.Members[player.Uid] = new() { Rank = Alliances.Regular, Joined = LocalServer.Now - 90000 };
        player.Buildings.First(building => building.Kind == GameDefine.KIND_BUILD_CASTLE).Level = 8;
        player.Items[ticket] = 12;
        player.Items[Present] = 3;
        player.Bread = 30_000;
        client.In(() =>
        {
            SendBytes<Fb.GS_PATCH_END_REQ>();   // all is told anew
            return true;
        });
        client.Until(() => HasGuild(client) && client.In(() => UIFormManager.Instance.isShow<FortressLevelUpDlg>()));
        client.In(() =>
        {
            UIFormManager.Instance.FindUIForm<FortressLevelUpDlg>()!.Close();
            return true;
        });

        void Choose()
        {
            client.In(() =>
            {
                GuildSupportDlg.OpenList();
                return true;
            });
            client.Tap("Sprite_Tabinert_Resource");
            client.Until(() => Node.FindActive("Button_Window_Option_004") != null);
            client.Tap(client.In(() =>
                UIFormManager.Instance.FindUIForm<GuildSupportDlg>()!.GetControl<InfinityGrid>(GuildSupportDlg.Components.Grid_GuildResourceList)
                .Rows.OfType<GridItem_GuildResourceList>().MaxBy(ally => ally.Record.m_TerritoryDepotAsset.i64Bread)!
                .GetGameObject("Button_Window_Option_004")!));
        }
        Choose();
        client.Tap("Button_Sprite_Add_01");
        client.Tap("Button_Sprite_Add_01");   // the second load is what is left
        client.Tap("Button_Confirm");
        client.Until(() => player.Bread == 0);
        Assert.Equal(10, player.Items[ticket]);
        client.Until(() => client.In(() => Inventory.Instance.GetItemKindNum(ticket) == 10));

        Choose();
        client.Tap("Sprite_Tab_Item");
        client.Tap("Button_Sprite_Plus");
        client.Tap("Button_Sprite_Plus");   // each takes ten tickets
        client.Tap("Button_Confirm");
        client.Until(() => player.Items[Present] == 2);
        Assert.Equal(0, player.Items[ticket]);

        // What may not be sent does not go along with what may
        (player.Items[ticket], player.Items[Purse]) = (50, 5);
        var ally = mine.Members.Keys.First(id => id != player.Uid);
        client.In(() => SendBytes(b => b.GS_GUILD_MEMBER_SUPPORT_INFO_UPDATE_REQ(TargetUserID: ally,
            SupportItems: [b.NEED_ITEM(Present, 1), b.NEED_ITEM(Purse, 5)])));
        client.Run(0.5f);
        Assert.Equal((50, 2, 5), (player.Items[ticket], player.Items[Present], player.Items[Purse]));
    }

    /// <summary>Some servers count them among the works at sea.</summary>
    [Fact]
    public void Buildings_and_research_of_the_alliance_are_known_however_the_server_tells_of_them()
    {
        const int Drill = GameDefine.SKILL_GUILDSKILL_KIND + 1;
        using var client = new TestClient();
        client.EnterPort("ann");
        var (server, mine) = (client.Server.Sessions.Single(), client.Server.Alliances.All[0]);
        client.Server.Alliances.Join(mine, Person.Of(client.Server.State.Players[0]));
        client.Until(() => HasGuild(client));
        var (build, learn) = ((sbyte)eCOMMAND_TYPE.FIELD_GUILD_BUILD_TYPE, (sbyte)eCOMMAND_TYPE.FIELD_GUILD_SKILL_RESEARCH_TYPE);
        server.Send(b => b.GS_FIELD_GUILD_COMMAND_ACK(0, build, 300, 310, GameDefine.KIND_BUILD_GUILD_BUOY, FieldObjectID: 77));
        server.Send(b => b.GS_WORK_FIELD_GUILD_COMPLETE_NFY(0, build, Kind: GameDefine.KIND_BUILD_GUILD_BUOY, Level: 1,
            CellX: 300, CellY: 310, HP: 500, Status: 1));
        server.Send(b => b.GS_FIELD_GUILD_COMMAND_ACK(0, learn, Kind: Drill));
        server.Send(b => b.GS_WORK_FIELD_GUILD_COMPLETE_NFY(0, learn, Drill, 1,
            Status: (sbyte)eGUILD_SKILL_STATE.eGUILD_SKILL_STATE_ENABLE));
        client.Until(() => client.In(() => GuildManager.Instance.GetGuild().GetSkill(Drill).Level) == 1);
        var buoy = client.In(() => GuildManager.Instance.GetGuild().GetBuildInfoFromFieldObjectID(77))!;
        Assert.Equal((1, 500, 1), (buoy.Level, buoy.HP, buoy.Status));
    }

    [Fact]
    public void A_fortress_stands_when_all_is_brought_and_makes_room_for_a_cellar()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var (player, alliances) = (client.Server.State.Players[0], client.Server.Alliances);
        var mine = alliances.All[0];
        mine.Houses.Clear();
        mine.Members[player.Uid] = new() { Rank = Alliances.Deputy, Joined = LocalServer.Now - 90000 };
        client.In(() =>
        {
            SendBytes<Fb.GS_PATCH_END_REQ>();
            return true;
        });
        client.Until(() => HasGuild(client));
        void Place(int kind, int x, int y) => client.In(() =>
        {
            SendBytes(b => b.GS_GUILD_BUILD_UPDATE_REQ(mine.Id, 0, kind, (short)x, (short)y));
            return true;
        });

        var free = client.Server.Sea.Map;
        var (x, y) = Enumerable.Range(0, 4000).Select(i => (player.IsleX + 6 + i % 60, player.IsleY + i / 60))
            .First(at => free.IsMovableZone(at.Item1, at.Item2, 6));
        Place(GameDefine.KIND_BUILD_GUILD_DEPOT, x, y);   // nobody has claimed these waters
        client.Run(1);
        Assert.Empty(mine.Houses);
        Place(GameDefine.KIND_BUILD_GUILD_FORTRESS, x, y);
        client.Until(() => client.In(() => GuildManager.Instance.GetGuild().GetBuildCount() == 1));
        Assert.False(free.IsMovableZone(x, y, 1));

        var (site, needs) = (mine.Houses[0], TableGuildBuildingInfo.Instance.Get(GameDefine.KIND_BUILD_GUILD_FORTRESS, 1)!.sRESOURCE);
        foreach (var good in GuildGift.Goods) site.Brought[good] = needs[good].TOTALRESOURCE;
        site.Brought[0] -= 1;
        var bread = player.Bread;
        client.In(() => UIFormManager.Instance.OpenUIForm<GuildBuildingListDlg2>() != null);
        client.Tap("Button_Support");
        client.Run(1);
        client.Tap(client.In(() =>
            UIFormManager.Instance.FindUIForm<GuildBuildSupportDlg2>()!.GetControl<InfinityGrid>(GuildBuildSupportDlg2.Components.Grid_Support)
            .Rows.First().GetGameObject("Button_Support")!));
        client.Until(() => site.Status == AllianceHouse.Built);
        Assert.Equal(1, bread - player.Bread);   // no more than what was lacking
        client.Until(() => client.In(() => GuildManager.Instance.GetGuild().HaveBuildFromKind(GameDefine.KIND_BUILD_GUILD_FORTRESS)));

        Place(GameDefine.KIND_BUILD_GUILD_DEPOT, x + 3, y + 3);
        client.Until(() => mine.Houses.Count == 2);

        // A boat brings bread to the cellar, and another fetches it
        var cellar = mine.Houses[1];
        cellar.Level = 1;
        cellar.Status = AllianceHouse.Built;
        player.Bread = 5000;
        void Sail(Action open, string button)
        {
            client.In(() =>
            {
                SendBytes<Fb.GS_PATCH_END_REQ>();
                return true;
            });
            client.Run(1);
            client.In(() =>
            {
                open();
                return true;
            });
            for (var i = 0; i < 4; i++) client.Tap("Button_Sprite_Add_01");
            client.Tap(button);
            client.Until(() => player.Fleets.Count == 1);
            client.Server.Step(player.Fleets[0].Journey);
            client.Server.Step(player.Fleets[0].Journey);
            client.Until(() => player.Fleets.Count == 0);
        }
        Sail(() => GuildStorageDlg.OpenAt(cellar.X, cellar.Y), "Button_Storage");
        Assert.Equal((3000, 2000), (player.Bread, mine.Members[player.Uid].Cellar[0]));
        Sail(() => GuildWithdrawDlg.OpenAt(cellar.X, cellar.Y), "Button_Storage");
        Assert.Equal((3800, 1200), (player.Bread, mine.Members[player.Uid].Cellar[0]));

        // Taken down, it waits for another place
        client.In(() =>
        {
            GuildBuildingListDlg2.AskToWithdraw(cellar.X, cellar.Y, () => { });
            return true;
        });
        client.Run(1);
        Assert.Contains("40 points", client.Text("Label_Contents").Replace('\n', ' '));
        client.Tap("Button_Yes");
        client.Until(() => cellar.Status == AllianceHouse.Stored);
        Assert.Contains(cellar, mine.Houses);
    }

    [Fact]
    public void A_leader_pins_up_a_notice_answers_the_roll_and_shares_out_what_was_earned()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var (player, alliances) = (client.Server.State.Players[0], client.Server.Alliances);
        var mine = alliances.All[0];
        foreach (var member in mine.Members.Values) member.Rank = Math.Min(member.Rank, Alliances.Deputy);
        mine.Members[player.Uid] = new() { Rank = Alliances.Leader, Joined = LocalServer.Now - 90000, Contribution = 1000 };
        mine.Honour = 6000;
        mine.Tax = 20_000;
        mine.RollCalled = LocalServer.Now - 3600;
        client.In(() =>
        {
            SendBytes(b => b.GS_GUILD_INFO_REQ(mine.Id));
            return true;
        });
        client.Until(() => HasGuild(client));
        void Open(Action open) => client.In(() =>
        {
            open();
            return true;
        });

        var before = mine.Notices.Count;
        Open(GuildNoticeDlg.OpenBoard);
        client.Tap("Button_Write");
        client.Run(1);
        void Write(Enum input, string text) =>
            Open(() => UIFormManager.Instance.FindUIForm<GuildNoticeWriteDlg>()!.GetControl<TextInput>(input).Value = text);
        Write(GuildNoticeWriteDlg.Components.Input_GuildNoticeTitle, "Crabs");
        Write(GuildNoticeWriteDlg.Components.Input_GuildNoticeContent, "one\ntwo\nthree\nfour\nfive");
        client.Tap("Button_Regist");
        Assert.Equal(before, mine.Notices.Count);
        Write(GuildNoticeWriteDlg.Components.Input_GuildNoticeContent, "Nobody sinks crabs alone.");
        client.Tap("Button_Regist");
        client.Until(() => mine.Notices.Count == before + 1);
        client.Until(() => client.In(() => GuildManager.Instance.GetGuild().Board.GetNewNoticeCount() == before + 1));

        // Enough are there: each step of the present lies in the mail, once
        var mails = player.Mails!.Count;
        var here = alliances.Members(mine)
            .Count(each => Alliances.Answered(mine, each.Person, each.Member) >= LocalServer.Now / 86400 * 86400) + 1;
        Open(GuildAttendanceDlg.OpenRoll);
        client.Tap("Button_Attendance");
        client.Until(() => client.In(() => !GuildManager.Instance.GetGuild().IsEnableAttendanceMember(player.Uid)));
        Assert.Equal(TableGuildAttendanceReward.Instance.GetAll().Values.Count(tier => tier._attendanceMemberNum <= here),
            player.Mails.Count - mails);

        var (bread, share) =
            (player.Bread, mine.Members[player.Uid].Contribution / (double)mine.Members.Values.Sum(member => member.Contribution));
        Open(GuildStatsDlg.OpenStats);
        client.Tap("Sprite_Tab2");
        client.Tap("Button_Sprite_Plus1");
        client.Tap("Button_Sprite_Plus2");
        client.Tap("Button_Distribution");
        client.Until(() => (mine.Honour, mine.Tax) == (5400, 18_000));
        Assert.Equal((long)Math.Ceiling(GuildShare.Of(600).Bread * share), player.Bread - bread);
        Assert.Equal(0, mine.Members[player.Uid].Contribution);

        // Who hands over the lead has nothing more to wait for
        var heir = mine.Members.First(member => member.Value.Rank == Alliances.Deputy).Key;
        Open(() => UIFormManager.Instance.OpenUIForm<GuildMemberDlg>()!.SetData(GuildManager.Instance.GetMemberInfoFromPersonID(heir)!,
            "", ""));
        client.Tap("Button_RankUp");
        client.Tap("Button_Yes");
        client.Until(() => client.In(() => GuildManager.Instance.GetGuild().IsMaster(heir)));
        Assert.False(client.In(() => Waiting.Any));
    }

    [Fact]
    public void A_lord_whom_the_player_invites_from_the_list_joins()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var (ann, alliances) = (client.Server.State.Players[0], client.Server.Alliances);
        var mine = alliances.All[0];
        mine.Members[ann.Uid] = new() { Rank = Alliances.Deputy, Joined = LocalServer.Now - 90000 };
        client.In(() =>
        {
            SendBytes<Fb.GS_PATCH_END_REQ>();
            return true;
        });
        client.Until(() => HasGuild(client));
        client.In(() =>
        {
            GuildInvitationDlg.OpenList();
            return true;
        });
        client.Until(() => Node.FindActive("Button_Invite") != null);
        var (name, before) = (client.Text("Label_GuildMemberName"), mine.Members.Count);
        client.Tap("Button_Invite");
        client.Until(() => mine.Members.Count > before, atMost: 60);
        Assert.Contains(alliances.Members(mine), member => member.Person.Name == name);
    }

    [Fact]
    public void What_an_alliance_has_researched_and_conquered_counts_on_the_screen_as_at_sea()
    {
        using var client = new TestClient();
        client.Server.Settle += _ =>
        {
            foreach (var city in Enumerable.Range(1, 12)) client.Server.Cities.Find(city)!.Holder = client.Server.Alliances.All[0].Id;
        };
        client.EnterPort("ann");
        var (server, player) = (client.Server, client.Server.State.Players[0]);
        int[] Shown() => client.In(() => User.Instance.Ships.GetShipFromShipID(player.Ships[0].Id)!) is var ship
            ? [ship.buffedSailSpeed, ship.buffedGunPowerToShip, ship.buffedArmor, ship.buffedMaxDurability] : [];
        var before = Shown();

        foreach (var research in Enumerable.Range(1, 20))
            server.Alliances.All[0].Studies[GameDefine.SKILL_GUILDSKILL_KIND + research] = new() { Level = 5 };
        server.Alliances.Join(server.Alliances.All[0], Person.Of(player));
        client.Until(() => HasGuild(client));
        client.Run(1);
        Assert.All(Shown().Zip(before), stat => Assert.True(stat.First > stat.Second));
        Assert.Empty(string.Join('\n', StrengthTests.Misjudged(server, player)));
    }

    [Fact]
    public void Who_lacks_silver_for_a_gift_is_told_so()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Run(1);
        client.Server.Faults[ePACKET_ID.GS_GUILD_REQUIRE_ASSET_UPDATE_REQ] = new(Result: R_FAIL_LACK_SILVER);
        SendBytes(b => b.GS_GUILD_REQUIRE_ASSET_UPDATE_REQ(GuildTerms.ForHouses));
        client.Run(0.5f);
        Assert.Equal("You lack resources.", client.Text("PopUpAlarmDlg"));
    }
}
