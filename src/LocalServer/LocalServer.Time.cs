namespace GaleHarbour.Server;

// Time goes from one moment at which something is due to the next, also when much of it passes at once: while the game was closed, or
// the computer slept. So everything happens at its own time, and the clock says the right one to all.
public sealed partial class LocalServer
{
    /// <summary>Seconds between two looks at what has no moment of its own.</summary>
    const int Breath = 300;
    /// <summary>After so long nobody looks on any more, whoever is connected.</summary>
    const int Nap = 1800;
    /// <summary>After so long the sea has come to rest: then only what belongs to players has its moments, and midnight.</summary>
    const int Settled = 3 * OneDay;

    /// <summary>Until then everything has happened that was due.</summary>
    DateTime _lived;
    bool _isMissed;

    /// <summary>Who is there to see what happens: neighbours come against players, and to their help, only before their eyes.</summary>
    internal IEnumerable<Player> Watching => _isMissed ? [] : _sessions.Select(session => session.Player).OfType<Player>();

    /// <summary>Lives through all moments between the last step and this one.</summary>
    void LiveUntil(DateTime now)
    {
        using var _ = _world.Enter();
        var (from, passed) = (_lived, (now - _lived).TotalSeconds);
        _isMissed = Home._isMissed || passed > Nap;
        if (_isMissed)
            foreach (var session in _sessions) session.Sleep();
        while (passed > 1 && Next(isSettled: (_lived - from).TotalSeconds > Settled) is var next && next < now)
        {
            _lived = next;
            Clock.StepFrom(next);
            GoOn();
            if (!IsAbroad) Abroad?.LiveUntil(next);
        }
        _isMissed = false;
        _lived = now;
        Clock.StepFrom(now);
    }

    DateTime Next(bool isSettled)
    {
        Clock.StepFrom(_lived);
        var (now, pause) = (Now, isSettled ? OneDay : Breath);
        var due = State.Players.SelectMany(DuesOf).Concat(isSettled ? [] : DuesAtSea).Where(due => due > now)
            .Append((now / pause + 1) * pause).Min();
        var next = DateTime.UnixEpoch.AddSeconds(due);
        return !isSettled && _later.TryPeek(out var _, out var call) && call.At < next ? call.At : next;
    }

    /// <summary>When something of a player's ends, or is done for him. Whatever new has such a moment belongs here.</summary>
    IEnumerable<long> DuesOf(Player lord) =>
    [
        .. lord.Works.Select(work => work.End), .. lord.Fleets.Where(fleet => !Rallies.Leads(fleet)).Select(fleet => fleet.End),
        .. lord.Promises.Select(promise => promise.Due), lord.Outing?.End ?? long.MaxValue, .. lord.Emptied.Values,
        .. State.Booties.Select(booty => booty.DueFor(lord.Uid)),
    ];

    /// <summary>The same of all else.</summary>
    IEnumerable<long> DuesAtSea =>
    [
        .. State.Marches.Select(march => march.Fleet.End), .. State.Rallies.Select(rally => rally.Fleet.End),
        .. State.Bosses.SelectMany(boss => (long[])[boss.NextStrike, boss.End]), .. State.NextSirens.Select(siren => siren.Start),
        .. State.Lured.Select(beast => beast.Stay.End), .. State.Sea.Values.Select(used => used.WholeAt),
        .. State.Cities.SelectMany(Cities.Dues), .. State.Alliances.SelectMany(Wars.Dues), .. Alliances.Dues,
        .. Merchants.Dues,
    ];

    /// <summary>What happens by itself, whoever is there.</summary>
    void GoOn()
    {
        Rounds.Update();   // nobody meets a day that is over
        while (_later.TryPeek(out var call, out var due) && due.At <= Clock.UtcNow)
        {
            _later.Dequeue();
            Guard(call);
        }
        LiveOn();
        if (_sea != null) Guard(_sea.Update);
        Guard(Marches.Update);
        Guard(Rallies.Update);
        if (IsAbroad) return;
        Guard(Ambitions.Update);
        Guard(Alliances.Update);
        Guard(Cities.Update);
        Guard(Patrols.Update);
        Guard(Wars.Update);
        Guard(Merchants.Update);
        Guard(Bosses.Update);
        Guard(Lures.Update);
    }
}
