namespace GaleHarbour.Server;

// The sea where lords of several servers meet: a second server like this one, whose state lies in the same file.
public sealed partial class LocalServer
{
    readonly LocalServer? _home;
    LocalServer? _abroad;

    /// <summary>The server to which the accounts and their harbours belong.</summary>
    internal LocalServer Home => _home ?? this;
    /// <summary>Harbours are only guests here.</summary>
    public bool IsAbroad => _home != null;
    internal int Id => IsAbroad ? Contest.ServerId : HomeId;
    internal const int HomeId = 1;

    public Contest Contest { get; }

    /// <summary>It is there as long as a season of the contest, from the first lord who sails over.</summary>
    public LocalServer? Abroad => _abroad ?? (Home.State.Abroad == null ? null : Open());

    internal LocalServer Open()
    {
        if (_abroad != null) return _abroad;
        State.Abroad ??= new() { Version = State.Version, LastId = State.LastId };
        var (now, sink, world) = (Clock.UtcNow, Log.Sink, new World(_world));
        using var _ = world.Enter();
        Clock.StepFrom(now);
        Log.Sink = sink;
        Invite();
        return _abroad = new(world, null, this) { Places = Places, Chance = Chance };
    }

    void Invite() =>
        Neighbours.Invite([State.Contest.Level, .. State.Contest.LaterLevels], State.Contest.Grade, State.Contest.Known);

    /// <summary>One more player comes: some of those whom nobody has met yet are now as strong as he.</summary>
    internal void Welcome() => Within(() =>
    {
        Home.Invite();
        foreach (var home in SeaLife.All.Where(thing => thing.IsHarbour))
        {
            Sea.Grow(home);
            ShowIsle(home.Id);
        }
        return true;
    });

    /// <summary>Everybody has gone home, and the sea is forgotten.</summary>
    internal void CloseAbroad()
    {
        foreach (var session in _abroad?._sessions ?? []) session.Close();
        (_abroad, State.Abroad) = (null, null);
    }

    /// <summary>All connections, wherever their players are.</summary>
    public IEnumerable<Session> Everybody => [.. Home._sessions, .. Home._abroad?._sessions ?? []];

    /// <summary>A connection goes on with the server on which its player is.</summary>
    internal void Take(Session session, LocalServer from)
    {
        if (from == this) return;
        from._sessions.Remove(session);
        _sessions.Add(session);
    }

    /// <summary>Answers what another sea asks.</summary>
    internal T Within<T>(Func<T> answer)
    {
        using var _ = _world.Enter();
        return answer();
    }
}
