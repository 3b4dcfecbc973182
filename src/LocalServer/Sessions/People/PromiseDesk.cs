namespace GaleHarbour.Server;

/// <summary>Neighbours keep their word, also when the game has ended before they could.</summary>
sealed class PromiseDesk : Desk
{
    internal void Give(Promise.Deed what, float seconds, long by, long about = 0, params int[] details) => Me.Promises.Add(new()
        { What = what, Due = LocalServer.Now + (long)MathF.Ceiling(seconds), By = by, About = about, Details = details });

    /// <summary>Does what is due.</summary>
    internal void Keep()
    {
        for (var i = Me.Promises.Count - 1; i >= 0; i--)
        {
            if (i >= Me.Promises.Count || Me.Promises[i] is not { } promise || promise.Due > LocalServer.Now) continue;
            Me.Promises.RemoveAt(i);
            if (Server.Chat.Find(promise.By) is { } neighbour) Keep(promise, neighbour);
        }
    }

    void Keep(Promise promise, Person by)
    {
        var (about, strength) = (promise.About, promise.Details.FirstOrDefault());
        switch (promise.What)
        {
            case Promise.Deed.LetIn: At<AllianceDesk>().LetInto(about); break;
            case Promise.Deed.JoinAlliance: Join(by, about); break;
            case Promise.Deed.GiveThanks: At<FriendsDesk>().Thank(by); break;
            case Promise.Deed.LendMasters: At<MastersDesk>().Borrow(by, promise.Details); break;
            case Promise.Deed.JoinRally when Neighbours.HomeOf(by.Id) is { } home && Server.Rallies.Find(about) is { } rally:
                Server.Rallies.Join(rally, home, strength);
                break;
            case Promise.Deed.LendHand: Server.Alliances.LendHand(Me, by, about); break;
            case Promise.Deed.GuardPort when Neighbours.HomeOf(by.Id) is { } home: At<ThreatsDesk>().BringHelp(by, home); break;
            case Promise.Deed.SailAlong when Neighbours.HomeOf(by.Id) is { } home
                && Me.Fleets.Find(fleet => fleet.Id == about) is { } fleet:
                Server.JointBattles.SailAlong(Me, fleet, home, strength);
                break;
        }
    }

    void Join(Person invited, long alliance)
    {
        if (Server.Alliances.Of(invited.Id) != null || Server.Alliances.Find(alliance) is not { } host
            || host.Members.Count >= Alliances.MostMembers(host)) return;
        if (!Alliances.Tempts(host, invited))
        {
            Server.Gossip.Decline(invited, Me);
            return;
        }
        Server.Alliances.Join(host, invited);
        Server.Gossip.Welcome(host, invited, Me);
    }
}
