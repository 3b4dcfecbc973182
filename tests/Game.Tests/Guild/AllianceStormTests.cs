using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>Fleets against what other alliances have built, and buildings that grow.</summary>
public class AllianceStormTests
{
    [Fact]
    public void A_fleet_beats_the_guard_of_a_sea_wall_robs_a_buoy_and_both_alliances_hear_of_it()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var (server, ann) = (client.Server, client.Server.State.Players[0]);
        var (ours, theirs) = (server.Alliances.All[0], server.Alliances.All[1]);
        client.In(() =>
        {
            server.Alliances.Join(ours, Person.Of(ann));
            SendBytes(b => b.GS_QUEST_GUILD_REWARD_GET_REQ(8000));   // she has joined an alliance; that opens what comes next
            return 0;
        });
        client.Until(() => client.In(() => QuestManager.Instance.GuildQuestList.Get(QuestCompleteType.PROCESSING, 8005) != null));
        AllianceHouse Of(Alliance alliance, int kind) => alliance.Houses.First(house => house.Kind == kind);
        void Attack(AllianceHouse house)
        {
            foreach (var ship in ann.Ships)   // whoever guards there, she wins
            {
                ship.Kind = 8;
                (ship.Crew, ship.Durability) = (new() { [8] = 300 }, ship.Row!.durability);
            }
            client.In(() =>
            {
                SendBytes(b => b.GS_FIELD_COMMAND_REQ(CommandType: (sbyte)GameDefine.eFIELD_COMMAND_TYPE.BATTLE_GUILD_OBJECT,
                    ShipIDX: [.. ann.Ships.Select(ship => ship.Id), .. new long[10 - ann.Ships.Count]], EndX: house.X, EndY: house.Y));
                return 0;
            });
        }

        Attack(Of(ours, GameDefine.KIND_BUILD_GUILD_FENCE));   // not against one's own
        client.Run(1);
        Assert.Empty(ann.Fleets);

        var (wall, buoy) = (Of(theirs, GameDefine.KIND_BUILD_GUILD_FENCE), Of(theirs, GameDefine.KIND_BUILD_GUILD_BUOY));
        ours.Studies.Clear();   // its leader would spend honour on skills meanwhile
        var honour = ours.Honour;
        Attack(wall);
        client.Until(() => ann.Fleets.Count == 1);
        var fleet = ann.Fleets[0].Id;
        bool IsInTheNews() => client.In(() => GuildManager.Instance.GetGuild().Battles.GetGuildBattleList()
            .Any(news => news.ShipGroupID == fleet));
        client.Until(IsInTheNews);
        var hasFallen = false;
        client.Until(() =>
        {
            wall.Durability = Math.Min(wall.Durability, 1);   // also when its owners mend it meanwhile
            hasFallen |= wall.Status == AllianceHouse.Stored;   // they may put it up again before she is home
            return ann.Fleets.Count == 0;
        }, 400);
        Assert.True(hasFallen);
        Assert.False(IsInTheNews());
        Assert.True(ours.Honour > honour && ours.Members[ann.Uid].Contribution > 0);
        Assert.Contains(theirs.Log, line => line.Type == (byte)eGUILD_LOG_TYPE.eGUILD_LOG_BUILD_FENCE_DESTORY && line.Who == ann.Name);
        Assert.Contains("Sea Wall", client.In(() => User.Instance.mailBox.GetTitle(ann.Mails!.Last().Id)?.title ?? ""));

        Assert.NotNull(client.In(() => QuestManager.Instance.GuildQuestList.Get(QuestCompleteType.COMPLETED, 8005)));
        var (bread, stones) = (ann.Bread, buoy.Durability);
        Attack(buoy);
        client.Until(() => ann.Fleets.Count == 1);
        var least = stones;
        client.Until(() =>
        {
            least = Math.Min(least, buoy.Durability);   // its owners may have mended it before she is home
            return ann.Fleets.Count == 0;
        }, 400);
        Assert.InRange(least, 1, stones - 1);
        Assert.True(ann.Bread > bread);
    }

    [Fact]
    public void Who_may_turn_the_guns_reads_who_has_scouted_a_building_of_his_alliance()
    {
        using var ann = new TestClient();
        ann.EnterPort("ann");
        using var bob = new TestClient(ann);
        bob.EnterPort("bob");
        var (server, spy, ben) = (ann.Server, ann.Server.State.Players[0], ann.Server.State.Players[1]);
        var theirs = server.Alliances.All[0];
        server.Alliances.Join(theirs, Person.Of(ben));
        var wall = theirs.Houses.First(house => house.Kind == GameDefine.KIND_BUILD_GUILD_FENCE);
        int Scouted(byte rank)
        {
            theirs.Members[ben.Uid].Rank = rank;
            ann.In(() => SendBytes(b => b.GS_FIELD_COMMAND_REQ(CommandType: (sbyte)GameDefine.eFIELD_COMMAND_TYPE.RECONNAISSANCE,
                ShipIDX: new long[10], EndX: wall.X, EndY: wall.Y)));
            ann.Until(() => spy.Fleets.Count == 1);
            ann.Until(() => spy.Fleets.Count == 0, 300);
            return ben.Mails!.Count(mail => mail.Type == eMAIL_TYPE.MAIL_TYPE_RECON_GUILDOBJECT);
        }
        Assert.Equal((0, 1), (Scouted(Alliances.Beginner), Scouted(Alliances.Deputy)));
        bob.Until(() => bob.In(() => User.Instance.mailBox.GetTitle(ben.Mails!.Last().Id)?.title == "You were scouted: Sea Wall"));
        bob.In(() =>
        {
            MailboxDlg.Open(eMAIL_CATEGORY.REPORT, ben.Mails!.Last().Id);
            return 0;
        });
        bob.Until(() => Node.FindActive("MailboxDlg")!.AllBelow<Label>().Any(label => label.Text == "The Sea Wall was scouted by ann."));
    }

    [Fact]
    public void A_full_hold_from_the_waters_of_the_alliance_is_a_haul()
    {
        using var client = new TestClient();
        var ann = SailToFortress(client);
        client.Server.Step(Calendar.OneDay);
        Assert.Equal(1, ann.Deeds[(int)eEVENTCONDITION_TYPE.POSSESE_RESOURCE]);
    }

    [Fact]
    public void Who_leaves_the_alliance_on_the_way_to_its_fortress_turns_round_and_reads_of_no_building_that_is_gone()
    {
        using var client = new TestClient();
        var ann = SailToFortress(client);
        client.In(() => SendBytes(b => b.GS_GUILD_MEMBER_LEAVE_REQ()));
        client.Until(() => ann.Fleets is [{ GoesHome: true }]);
        client.Server.Step(3600);
        Assert.Empty(ann.Fleets);
        Assert.DoesNotContain(ann.Mails ?? [], mail => mail.Title == "SYSTEM_MAIL_IN_VAIN_TITLE");
    }

    static Player SailToFortress(TestClient client)
    {
        client.EnterPort("ann");
        var (server, ann) = (client.Server, client.Server.State.Players[0]);
        client.In(() =>
        {
            server.Alliances.Join(server.Alliances.All[0], Person.Of(ann));
            var fortress = server.Alliances.All[0].Houses[0];
            SendBytes(b => b.GS_FIELD_COMMAND_REQ(CommandType: (sbyte)GameDefine.eFIELD_COMMAND_TYPE.RESOURCE_COLLECT_GUILD_OBJECT,
                ShipIDX: [ann.Ships[0].Id, .. new long[9]], EndX: fortress.X, EndY: fortress.Y));
            return 0;
        });
        client.Until(() => ann.Fleets.Count == 1);
        return ann;
    }

    [Fact]
    public void Members_enlarge_the_fortress_and_then_what_stands_around_it()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var (server, ann) = (client.Server, client.Server.State.Players[0]);
        var mine = server.Alliances.All[0];
        client.In(() =>
        {
            server.Alliances.Join(mine, Person.Of(ann));
            SendBytes<Fb.GS_PATCH_END_REQ>();
            return 0;
        });
        client.Until(() => client.In(() => User.Instance.HasGuild() && GuildManager.Instance.GetGuild().GetBuildCount() > 1));
        var (fortress, wall) = (mine.Houses[0], mine.Houses[1]);
        void Bring(AllianceHouse house)
        {
            client.In(() =>
            {
                GuildBuildSupportDlg2.Enlarge((house.X, house.Y));
                return 0;
            });
            client.Run(1);
        }

        Bring(wall);   // it would outgrow the fortress
        Assert.False(client.In(() => UIFormManager.Instance.FindUIForm<GuildBuildSupportDlg2>()?.Visible == true));

        foreach (var good in GuildGift.Goods) fortress.Brought[good] = HouseGrowth.Next(fortress.Kind, 1)!.sRESOURCE[good].TOTALRESOURCE;
        fortress.Brought[0] -= 1;
        Bring(fortress);
        void TapGift() => client.Tap(client.In(() =>
            UIFormManager.Instance.FindUIForm<GuildBuildSupportDlg2>()!.GetControl<InfinityGrid>(GuildBuildSupportDlg2.Components.Grid_Support)
            .Rows.First().GetGameObject("Button_Support")!));
        var stones = fortress.Durability;   // damaged while the page is open: a gift is not taken for mending
        fortress.Durability = stones - 1;
        TapGift();
        client.Run(1);
        Assert.Equal((stones - 1, 1), (fortress.Durability, fortress.Level));
        fortress.Durability = stones;
        TapGift();
        client.Until(() => fortress.Level == 2);
        client.Until(() => client.In(() => GuildManager.Instance.GetGuild().GetBuildInfoFromFieldObjectID(fortress.Id)!.Level == 2));
        Bring(wall);
        Assert.True(client.In(() => UIFormManager.Instance.FindUIForm<GuildBuildSupportDlg2>()?.Visible == true));
    }
}
