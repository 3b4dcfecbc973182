using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>Two players of one alliance: what one does, the other sees without asking.</summary>
public class AllyPairTests
{
    static Guild Mine => GuildManager.Instance.GetGuild();

    /// <summary>Both belong to an alliance of neighbours.</summary>
    static Alliance Together(TestClient ann, TestClient bob)
    {
        var server = ann.Server;
        var mine = server.Alliances.All[0];
        foreach (var player in server.State.Players) server.Alliances.Join(mine, Person.Of(player));
        foreach (var client in (TestClient[])[ann, bob]) client.Until(() => User.Instance.HasGuild());
        return mine;
    }

    static void ShowMember(TestClient client, long who) => client.In(() =>
    {
        var member = Mine.GetMemberInfoFromPersonID(who) ?? Mine.GetApplicantInfoFromPersonID(who)!.AsMember();
        UIFormManager.Instance.OpenUIForm<GuildMemberDlg>()!.SetData(member, "", "");
    });

    [Fact]
    public void Two_players_apply_let_in_promote_hand_over_leave_and_disband_and_each_sees_it()
    {
        using var ann = new TestClient();
        ann.EnterPort("ann");
        using var bob = new TestClient(ann);
        bob.EnterPort("bob");
        var (server, annId, bobId) = (ann.Server, ann.In(() => User.Instance.UID), bob.In(() => User.Instance.UID));
        ann.In(() => SendBytes(b => b.GS_GUILD_CREATE_REQ("The Late Larks", "LAR", "Up late")));
        ann.Until(() => User.Instance.HasGuild());
        var mine = server.Alliances.Of(annId)!;

        // He changes his mind twice: only one alliance has him on its list
        var others = server.Alliances.All[0];
        void Apply(Alliance alliance) => bob.In(() => SendBytes(b => b.GS_GUILD_MEMBER_APPLY_REQ(alliance.Id)));
        Apply(mine);
        ann.Until(() => Mine.GetApplicantCount() == 1);
        (others.IsOpen, others.LeastLevel) = (false, 0);
        Apply(others);
        ann.Until(() => Mine.GetApplicantCount() == 0);
        Apply(mine);
        ann.Until(() => Mine.GetApplicantCount() == 1);
        Assert.DoesNotContain(bobId, others.Applicants.Keys);
        ShowMember(ann, bobId);
        ann.Tap("Button_Approve");
        bob.Until(() => User.Instance.HasGuild());
        ann.Until(() => Mine.GetMemberInfoFromPersonID(bobId) != null);

        // Up to deputy with the card open, then the lead
        ShowMember(ann, bobId);
        for (var rank = Alliances.Regular; rank <= Alliances.Deputy; rank++)
        {
            ann.Tap("Button_RankUp");
            bob.Until(() => User.Instance.GuildMemberRank == rank);
            ann.Run(0.5f);
        }
        Assert.False(bob.In(() => Mine.May(eGUILD_AUTH_KIND.eGUILD_AUTH_DELETE_GUILD)));
        ann.Tap("Button_RankUp");
        ann.Tap("Button_Yes");
        bob.Until(() => Mine.May(eGUILD_AUTH_KIND.eGUILD_AUTH_DELETE_GUILD));
        ann.Until(() => User.Instance.GuildMemberRank == Alliances.Deputy);

        // Whoever goes takes no line of the log along, and his trade points end
        var player = server.State.Players.Find(player => player.Uid == annId)!;
        player.Counts[(int)eUSER_LIMIT_COUNTTYPE.eUSER_LIMIT_COUNTTYPE_TRADE_UPLOAD] = 300;
        ann.In(() => SendBytes(b => b.GS_GUILD_MEMBER_LEAVE_REQ(mine.Id, annId)));
        ann.Until(() => !User.Instance.HasGuild());
        bob.Until(() => Mine.GetMemberInfoFromPersonID(annId) == null);
        Assert.Empty(ann.In(() => Mine.Board.GetGuildLogList()));
        Assert.Equal(0, player.Counts.GetValueOrDefault((int)eUSER_LIMIT_COUNTTYPE.eUSER_LIMIT_COUNTTYPE_TRADE_UPLOAD));

        // What the alliance has built goes with it
        foreach (var other in server.Alliances.All) other.Houses.Clear();   // they claim the waters around
        var map = server.Sea.Map;
        var (x, y) = Enumerable.Range(0, 4000).Select(i => (player.IsleX + 6 + i % 60, player.IsleY + i / 60))
            .First(at => map.IsMovableZone(at.Item1, at.Item2, 6));
        bob.In(() => SendBytes(b => b.GS_GUILD_BUILD_UPDATE_REQ(mine.Id, 0, GameDefine.KIND_BUILD_GUILD_FORTRESS, (short)x, (short)y)));
        bob.Until(() => Mine.GetBuildCount() == 1);
        Assert.False(map.IsMovableZone(x, y, 1));
        bob.In(() => SendBytes<Fb.GS_GUILD_DELETE_REQ>());
        bob.Until(() => !User.Instance.HasGuild());
        Assert.True(map.IsMovableZone(x, y, 1));
        Assert.Null(server.Alliances.Find(mine.Id));
    }

    [Fact]
    public void An_ally_who_asks_for_help_has_a_hand_over_the_other_s_embassy_until_he_is_helped()
    {
        using var ann = new TestClient();
        ann.EnterPort("ann");
        using var bob = new TestClient(ann);
        bob.EnterPort("bob");
        var mine = Together(ann, bob);
        var player = ann.Server.State.Players[1];
        bool Calls() => HeadupDlg.GetBuildingHeadup(GameDefine.KIND_BUILD_EMBASSY) is BuildingHeadupDlg sign
            && sign.IsFlag(BuildingHeadupDlg.State.GUILD_SUPPORT);

        bob.Until(Calls);   // neighbours always need somebody
        bob.In(() => User.Instance.SendGS_GUILD_WORK_SUPPORT_REQ());
        bob.Until(() => !Calls());
        player.Works.Add(new() { Id = 77, Type = eCOMMAND_TYPE.EXTEND_TYPE, Kind = GameDefine.KIND_BUILD_FARM, Start = LocalServer.Now,
            End = LocalServer.Now + 36000 });
        ann.In(() => User.Instance.SendGS_GUILD_WORK_SUPPORT_REQ());
        ann.Until(() => !Calls());
        bob.In(() => SendBytes(b => b.GS_GUILD_WORK_SUPPORT_REQUEST_REQ(WorkID: 77)));
        ann.Until(Calls, 5);
        ann.In(() => User.Instance.SendGS_GUILD_WORK_SUPPORT_REQ());
        ann.Until(() => !Calls(), 5);

        // Nor is a list of members older than a look at it
        player.Castle.Level = 23;
        ann.In(GuildMemberListDlg.OpenMine);
        ann.Until(() => Mine.GetMemberInfoFromPersonID(player.Uid)!.m_iLevel == 23, 5);
        Assert.Equal(mine.Members.Count, ann.In(() => Mine.GetMemberCount()));
    }

    [Fact]
    public void A_house_that_an_ally_s_help_finishes_is_at_work_no_longer()
    {
        using var ann = new TestClient();
        ann.EnterPort("ann");
        using var bob = new TestClient(ann);
        bob.EnterPort("bob");
        Together(ann, bob);
        var player = ann.Server.State.Players[1];
        bool Shows<T>() => TerritoryController.Instance!.GetBuildingController_ByKind(GameDefine.KIND_BUILD_CASTLE)!.GetCoState() is T;

        bob.In(() => Territory.Instance.Send_GS_COMMAND_REQ(eCOMMAND_TYPE.EXTEND_TYPE, GameDefine.KIND_BUILD_CASTLE, 1, 0));
        bob.Until(Shows<TerritoryBuildingState_Upgrade>);
        var work = player.Works.Find(work => work.Type == eCOMMAND_TYPE.EXTEND_TYPE)!;
        work.End = LocalServer.Now + 9;
        bob.In(() => SendBytes(b => b.GS_GUILD_WORK_SUPPORT_REQUEST_REQ(WorkID: work.Id)));
        bob.Run(0.5f);
        ann.In(() => User.Instance.SendGS_GUILD_WORK_SUPPORT_REQ());
        bob.Until(() => Territory.Instance.Works.GetWorkInfo(work.Id) == null, 5);
        bob.Run(1);
        Assert.True(bob.In(Shows<TerritoryBuildingState_Normal>));
    }

    [Fact]
    public void Allies_leave_two_players_to_their_talk_until_somebody_asks_anybody()
    {
        using var ann = new TestClient();
        ann.EnterPort("ann");
        using var bob = new TestClient(ann);
        bob.EnterPort("bob");
        var mine = Together(ann, bob);
        int Answers() => ann.Server.Chat.Lines(GaleHarbour.Server.Chat.Alliance(mine.Id))
            .Count(line => line is { From: >= SeaThing.FirstId, Type: (byte)eCHAT_TYPE.NORMAL });
        void Say(TestClient who, string text)
        {
            who.In(() => SendBytes(b => b.GS_CHAT_GUILD_SEND_REQ((byte)eCHAT_TYPE.NORMAL, text)));
            ann.Run(8);
        }

        Say(ann, "Good wind");
        Assert.Equal(1, Answers());
        Say(bob, "Same here");
        Say(ann, "At noon, then?");
        Say(bob, "ok");
        Assert.Equal(1, Answers());
        Say(bob, "Does anybody know the way?");
        Assert.Equal(2, Answers());
    }
}
