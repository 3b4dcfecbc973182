namespace GaleHarbour.Server;

/// <summary>A work with which allies can help. Every help shortens it.</summary>
/// <param name="Owner">The player, or the neighbour who has asked.</param>
/// <param name="Order">A player's own, which also ends sooner for other reasons.</param>
sealed record AllyWork(Person Owner, Work Order, int Most)
{
    public long Id => Order.Id;
    public HashSet<long> Helpers { get; } = Order.Helpers ??= [];
    public bool IsOver => Helpers.Count >= Most || Order.End <= LocalServer.Now;
}
