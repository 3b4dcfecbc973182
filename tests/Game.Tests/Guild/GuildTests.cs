namespace GaleHarbour.Tests;

/// <summary>The player's guild, as the server tells of it.</summary>
public sealed class GuildTests : IDisposable
{
    const long GuildId = 70, Mate = 9001, Stranger = 9002;
    const int Drill = 20001;

    readonly TestClient _client = new();
    readonly long _me;

    public GuildTests()
    {
        _client.EnterPort("admiral");
        _me = User.Instance.UID;
    }

    public void Dispose() => _client.Dispose();

    static Guild Own => GuildManager.Instance.GetGuild();

    void Tell<T>(Func<FlatBufferBuilder, Offset<T>> message) where T : Fb.Table, Fb.IMessage
    {
        _client.Server.Sessions.Single().Send(message);
        _client.Run(0.3f);
    }

    void Join(params long[] notices) => Tell(b => b.GS_GUILD_INFO_ACK(NumGuildMembers: 2, GuildMaxMemberNum: 50, GuildNoticeID: notices,
        Guild: b.GUILD(GuildId, GuildName: "Lanternfolk", GuildNickName: "LAN", GuildHonorPoint: 400, RelocationPoint: 200),
        GuildMember: [b.GUILDMEMBER(_me, GuildId, Rank: 3, CharName: "admiral", Contribution: 30),
            b.GUILDMEMBER(Mate, GuildId, Rank: 5, CharName: "Brannock", Contribution: 10)],
        Funds: [b.FUND_INFO(0, 100)], DepotAsset: b.ASSET(Bread: 50, Silver: 2), RankTag5: "Keeper"));

    double Attack() => BuffAssistant.GetTotalOnUser(1000, eBUFF_STAT_KIND.BATTLE_TROOP_ATTACK);

    [Fact]
    public void What_the_guild_has_learned_helps_its_members_until_they_leave()
    {
        var alone = Attack();
        Join();
        Assert.Equal((GuildId, "LAN", Mate, 2), (User.Instance.GUILDID, Own.GetGuildNickName(), Own.GetMasterID(), Own.GetMemberCount()));
        Assert.Equal((true, false, 75L), (Own.IsInviteMember(_me), Own.IsRankChange(_me), Own.GetMemberFunds(_me)));
        Assert.Equal(50 + 2 * 24, GuildManager.Instance.GetDepotAssetAmount(_me));

        Tell(b => b.GS_GUILD_SKILL_LIST_NFY(Skills: [b.GUILD_SKILL_INFO(GuildId, Drill, 3, 2)]));
        Assert.True(Attack() > alone);

        Tell(b => b.GS_GUILD_INFO_ACK(Guild: b.GUILD(GuildId + 1, GuildName: "Others")));   // looks at another one
        Assert.Equal(("Lanternfolk", "Others"), (Own.GetGuildName(), GuildManager.Instance.GetSearchedGuild().GetGuildName()));
        Assert.True(Attack() > alone);

        Tell(b => b.GS_GUILD_MEMBER_LEAVE_ACK(PersonID: _me, CurAsset: b.ASSET(Bread: 77, Wood: 1, Silver: 1, Gold: 1)));
        Assert.Equal((0L, alone, 77L), (User.Instance.GUILDID, Attack(), User.Instance.Bread));
    }

    [Fact]
    public void Notices_stay_read_over_a_new_login()
    {
        Join(1, 5, 11);
        Assert.Equal(3, Own.Board.GetNewNoticeCount());
        Own.Board.ReadNoticePrefs(5);
        Own.Board.ReadNoticePrefs(5);
        Assert.Equal(2, Own.Board.GetNewNoticeCount());
        GuildManager.Instance.Clear();
        Join(5, 11, 12);
        Assert.Equal((2, false), (Own.Board.GetNewNoticeCount(), Own.Board.IsNewNotice(5)));
    }

    [Fact]
    public void Help_is_offered_to_whoever_can_still_take_it()
    {
        Join();
        Tell(b => b.GS_GUILD_WORK_SUPPORT_LIST_ACK(WorkCnt: 3, GuildWork: [Work(b, 1, _me, 5), Work(b, 2, Mate, 5), Work(b, 3, Mate, 4)]));
        Assert.Equal((2, 1, true), (Own.Works.GetWorkCount(), Own.Works.GetSupportWorkCnt(_me), Own.Works.IsThereSupportWork(_me)));
        Tell(b => b.GS_GUILD_WORK_DELETE_NFY(WorkID: 3));
        Assert.False(Own.Works.IsThereSupportWork(_me));

        static Offset<Fb.GUILD_SUPPORT_WORK> Work(FlatBufferBuilder b, long id, long owner, int helped) =>
            b.GUILD_SUPPORT_WORK(WorkID: id, UserID: owner, CompleteTime: ServerClock.Now + 60, SupportCount: helped, MaxSupportCount: 5);
    }
}
