namespace GaleHarbour.Server;

/// <summary>How a player does in a festival, each time that it comes round.</summary>
public sealed class FestivalScore : Stored
{
    public int Id;
    public long Start;
    public long Points;
    /// <summary>The player's castle when it began: what can be earned goes by it.</summary>
    public int Castle;
    /// <summary>What made the player strong at that time, part by part.</summary>
    public List<int> Strengths = [];
    /// <summary>How often all steps were taken before, and those that are taken now.</summary>
    public int Rounds;
    public HashSet<int> Paid = [];
    /// <summary>It is over, and the player has all that he won; one can still look at it.</summary>
    public bool IsSettled;
}
