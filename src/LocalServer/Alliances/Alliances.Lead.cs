namespace GaleHarbour.Server;

// What whoever leads does for the members; neighbours who lead do it by themselves.
public sealed partial class Alliances
{
    const int ShareEvery = 7 * OneDay, TurnedAwayFor = 5 * OneDay;

    internal void SetRank(Alliance alliance, Person by, long who, byte rank)
    {
        var member = alliance.Members[who];
        var change = rank.CompareTo(member.Rank);
        member.Rank = rank;
        member.RankedAt = LocalServer.Now;
        if (change != 0) WriteOfRank(alliance, by, who, change);
        if (rank != Leader) Tell(alliance, session => session.Send(b => b.GS_GUILD_MEMBER_RANK_CHANGE_ACK(0, alliance.Id, by.Id, who, rank)));
    }

    /// <summary>A player reads of his new rank also when he was away.</summary>
    internal void WriteOfRank(Alliance alliance, Person by, long who, int change)
    {
        if (State.Players.Find(player => player.Uid == who) is { } player)
            server.SessionOf(player).At<AllianceDesk>().WriteOf(alliance, by, eMAIL_TYPE.MAIL_TYPE_GUILD_RANKCHANGED, change);
    }

    /// <summary>A player who has brought more than somebody of the next rank gets it, one a day.</summary>
    void Promote(Alliance alliance)
    {
        if (LeaderOf(alliance) is not { IsNeighbour: true } leader) return;
        foreach (var player in State.Players)
            if (alliance.Members.TryGetValue(player.Uid, out var member) && member.Rank < Deputy
                && LocalServer.Now >= Math.Max(member.Joined, member.RankedAt) + OneDay
                && member.Contribution > alliance.Members.Values.Where(other => other.Rank == member.Rank + 1)
                    .Select(other => other.Contribution).DefaultIfEmpty().Min())
                SetRank(alliance, leader, player.Uid, (byte)(member.Rank + 1));
    }

    /// <summary>Everybody gets as much of it as he has brought.</summary>
    internal int ShareOut(Alliance alliance, long tax, long honour)
    {
        var all = alliance.Members.Values.Sum(member => Math.Max(0, member.Contribution));
        if (tax + honour == 0 || !GuildShare.IsEarned(all) || tax > alliance.Tax || honour > alliance.Honour
            || tax > 0 && !GuildShare.IsEnoughTax(alliance.Tax) || honour > 0 && !GuildShare.IsEnoughHonour(alliance.Honour))
            return R_FAIL_GUILD_DISTRIBUTION_FUNDS_ZERO;
        alliance.Tax -= tax;
        alliance.Honour -= honour;
        alliance.SharedAt = LocalServer.Now;
        foreach (var player in State.Players.Where(player => alliance.Members.ContainsKey(player.Uid)))
            server.SessionOf(player).At<BoardDesk>().TakeShare(alliance, tax, GuildShare.Of(honour),
                Math.Max(0, alliance.Members[player.Uid].Contribution) / (double)all);
        foreach (var member in alliance.Members.Values) member.Contribution = 0;
        return R_OK;
    }

    /// <summary>Once a week a neighbour shares out what cities have brought, and half of the honour: skills need the rest.</summary>
    void ShareSomething(Alliance alliance)
    {
        if (alliance.SharedAt == 0) alliance.SharedAt = LocalServer.Now;
        if (LocalServer.Now < alliance.SharedAt + ShareEvery || LeaderOf(alliance) is not { IsNeighbour: true }) return;
        ShareOut(alliance, GuildShare.IsEnoughTax(alliance.Tax) ? alliance.Tax : 0,
            GuildShare.IsEnoughHonour(alliance.Honour) ? alliance.Honour / 2 : 0);
    }

    /// <summary>Who was refused or expelled does not come back by himself for some days.</summary>
    internal static void TurnAway(Alliance alliance, Person who)
    {
        if (who.IsNeighbour) alliance.TurnedAway[who.Id] = LocalServer.Now + TurnedAwayFor;
    }
}
