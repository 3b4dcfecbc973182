namespace GaleHarbour.Server;

/// <summary>How a player does with the secret orders of a kind.</summary>
public sealed class SecretOrders : Stored
{
    /// <summary>The time within which these were to be carried out.</summary>
    public long Start, End;
    public long Points, ScoredAt;
    /// <summary>What was done for them, by its condition.</summary>
    public Dictionary<int, long> Deeds = [];
    /// <summary>The steps that are reached, and those that are paid.</summary>
    public int Level;
    public long ReachedAt;
    public HashSet<int> Paid = [];
    /// <summary>The place when the player last looked at the ranking; 0 for none.</summary>
    public int SeenPlace;
    /// <summary>The place in the ranking has been rewarded.</summary>
    public bool IsSettled;
}
