using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>Two players of one alliance: what one does, the other sees without asking.</summary>
public class AllyPairTests
{
    static void Do(TestClient client, Action act) => client.In(() =>
    {
        act();
        return true;
    });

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
        Do(bob, () => User.Instance.SendGS_GUILD_WORK_SUPPORT_REQ());
        bob.Until(() => !Calls());
        player.Works.Add(new() { Id = 77, Type = eCOMMAND_TYPE.EXTEND_TYPE, Kind = GameDefine.KIND_BUILD_FARM, Start = LocalServer.Now,
            End = LocalServer.Now + 36000 });
        Do(ann, () => User.Instance.SendGS_GUILD_WORK_SUPPORT_REQ());
        ann.Until(() => !Calls());
        Do(bob, () => SendBytes(b => b.GS_GUILD_WORK_SUPPORT_REQUEST_REQ(WorkID: 77)));
        ann.Until(Calls, 5);
        Do(ann, () => User.Instance.SendGS_GUILD_WORK_SUPPORT_REQ());
        ann.Until(() => !Calls(), 5);

        // Nor is a list of members older than a look at it
        player.Level = 23;
        Do(ann, GuildMemberListDlg.OpenMine);
        ann.Until(() => Mine.GetMemberInfoFromPersonID(player.Uid)!.m_iLevel == 23, 5);
        Assert.Equal(mine.Members.Count, ann.In(() => Mine.GetMemberCount()));
    }
}
