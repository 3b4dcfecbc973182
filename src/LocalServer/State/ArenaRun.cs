namespace GaleHarbour.Server;

/// <summary>How the player does in a season of the arena.</summary>
public sealed class ArenaRun : Stored
{
    public int Season, Points, Battles;
    /// <summary>Fights left, and how many were bought since the day began.</summary>
    public int Fights, Bought;
    /// <summary>The ships that fight for him, with their crews as they were when he chose them.</summary>
    public Dictionary<long, Dictionary<int, int>> Deck = [];
    /// <summary>Whom he may fight, until when.</summary>
    public List<ArenaRival> Rivals = [];
    public long RivalsAt;
    /// <summary>When the next lord tries himself at this fleet.</summary>
    public long VisitAt;
    /// <summary>A season that is over, with a reward that waits.</summary>
    public ArenaResult? Result;
}

/// <summary>Somebody who was drawn for the player.</summary>
public sealed class ArenaRival : Stored
{
    public long Id, Power;
    public bool IsBeaten;
}

public sealed class ArenaResult : Stored
{
    public int Season, Rank, Points;
}
