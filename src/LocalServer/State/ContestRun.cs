namespace GaleHarbour.Server;

/// <summary>How a player does in a season of the contest; it stays with his harbour at home.</summary>
public sealed class ContestRun : Stored
{
    public int Season;
    public long Points;
    public bool HasFought;
    public eBATTLE_ROYAL_CHAR_STATUS Status;
    /// <summary>Gold that he has over there of his own, at most.</summary>
    public long Staked;
    /// <summary>Gold on its way to the sea where he is now: it is neither here nor there.</summary>
    public long Chest;
    /// <summary>His place when the season ended, 0 before.</summary>
    public int Rank;
    /// <summary>His place while it runs, as he last heard of it.</summary>
    public int ToldRank;
    /// <summary>His last two seasons in the sea of death, the later one first.</summary>
    public List<ContestResult> Results = [];
    /// <summary>In the sea of death: he has been asked to come.</summary>
    public bool IsInvited;
}

public sealed record ContestResult(int Season, int Grade, int Rank);
