namespace GaleHarbour.Server;

/// <summary>How a player does in a festival.</summary>
public sealed class FestivalScore : Stored
{
    /// <summary>When that festival began: the next one of its kind begins anew.</summary>
    public long Start;
    public long Points;
    /// <summary>What made the player strong at that time, part by part.</summary>
    public List<int> Strengths = [];
    /// <summary>How often all steps were taken before, and those that are taken now.</summary>
    public int Rounds;
    public HashSet<int> Paid = [];
    /// <summary>The place in the ranking has been rewarded.</summary>
    public bool IsSettled;
}
