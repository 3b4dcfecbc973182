namespace GaleHarbour.Server;

/// <summary>A work with which allies can help. Every help shortens it.</summary>
/// <param name="Owner">The player, or the neighbour who has asked.</param>
sealed record AllyWork(long Id, Person Owner, eCOMMAND_TYPE Type, int Kind, long Start, int Most)
{
    public long End;
    public HashSet<long> Helpers { get; } = [];
    public bool IsOver => Helpers.Count >= Most || End <= LocalServer.Now;
}
