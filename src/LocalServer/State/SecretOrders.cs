namespace GaleHarbour.Server;

/// <summary>How a player does with the secret orders of a kind.</summary>
public sealed class SecretOrders : Stored
{
    public int Type;
    /// <summary>The time within which these are to be carried out. Royal ones gather points before they have any.</summary>
    public long Start, End;
    public bool HasBegun => Start > 0;
    public long Points, ScoredAt;
    /// <summary>What was done for them, by its condition.</summary>
    public Dictionary<int, long> Deeds = [];
    /// <summary>The steps that are reached, and those that are paid.</summary>
    public int Level;
    public long ReachedAt;
    public HashSet<int> Paid = [];
    /// <summary>The place when the player last looked at the ranking; 0 for none.</summary>
    public int SeenPlace;
}
