namespace GaleHarbour.Server;

/// <summary>Which time of something that returns: that race, that week, that season.</summary>
readonly record struct Term(int Id, long Start, long End);

public interface IRound
{
    /// <summary>Ends what is over and begins what follows.</summary>
    void Turn();
}

/// <summary>
/// Something that comes round again: a day, a race, secret orders, a season. What a player does in it is a record, and a record knows
/// its term. Only <see cref="Turn"/> closes one, so none can make room for the next before it is settled: first the places, from one
/// list for all players, whether they are there or not; then each gets what he has earned and not fetched, and what his place is worth;
/// then the best are written down.
/// </summary>
abstract class Round<TRun>(LocalServer server) : IRound
{
    object? _told;

    protected LocalServer Server => server;

    // ---- what players do in it

    /// <summary>His records that are not settled yet.</summary>
    protected abstract IEnumerable<TRun> Of(Player player);
    protected abstract Term TermOf(TRun run);
    /// <summary>Makes room for the next one. What was done still stands in this one.</summary>
    protected abstract void Close(Player player, TRun run);

    // ---- what it is worth

    /// <summary>All who took part, the best first.</summary>
    protected virtual List<Ranked> RankingOf(Term term) => [];
    /// <summary>How many of them are remembered.</summary>
    protected virtual int Remembered(Term term) => 0;
    /// <param name="place">0 for who has none.</param>
    protected abstract void Pay(Session player, TRun run, int place);

    // ---- what comes next

    /// <summary>When it differs, something has ended or begun.</summary>
    protected abstract object Now { get; }
    protected abstract void Tell(Session player);
    /// <summary>Says to all that something has ended or begun.</summary>
    protected virtual void Announce() { }

    public void Turn()
    {
        var over = (from player in server.State.Players
                    from run in Of(player)
                    let term = TermOf(run)
                    where term.End <= LocalServer.Now
                    orderby term.End
                    group (Player: player, Run: run) by term).ToArray();
        foreach (var term in over)
        {
            var ranking = RankingOf(term.Key);
            foreach (var (player, run) in term)
                LocalServer.Guard(() =>
                {
                    Close(player, run);   // first: nothing is paid twice
                    Pay(server.SessionOf(player), run, ranking.FindIndex(one => one.Who.Id == player.Uid) + 1);
                });
            if (term.Key.Id > 0 && ranking.Count > 0 && Remembered(term.Key) is > 0 and var count)
                server.State.Remember(term.Key, ranking.Take(count));
        }
        var now = Now;
        if (over.Length == 0 && now.Equals(_told)) return;
        if (_told != null && !now.Equals(_told)) Announce();
        _told = now;
        foreach (var session in server.Sessions)
            if (session.IsInPort) Tell(session);
    }
}
