namespace GaleHarbour.Server;

/// <summary>A player's friends at the social network, and what passes between them.</summary>
public sealed class Friendship : Stored
{
    /// <summary>What a friend has left: the number of its kind is that of the rewards' table.</summary>
    public sealed record Gift(long Id, long From, short Type, long At);

    public bool IsLinked;
    /// <summary>Friends whom the player has brought here.</summary>
    public List<long> Invited = [];
    /// <summary>For so many of them, the first ones, a reward was left.</summary>
    public int Rewarded;
    /// <summary>When the player last sent a present to each.</summary>
    public Dictionary<long, long> Sent = [];
    public List<Gift> Gifts = [];
    /// <summary>When each has last left something.</summary>
    public Dictionary<long, long> Came = [];
    /// <summary>How many gifts of each kind were taken today.</summary>
    public Dictionary<short, int> Taken = [];
}
