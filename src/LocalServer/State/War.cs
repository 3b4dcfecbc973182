namespace GaleHarbour.Server;

/// <summary>How an alliance does in the season of the alliance war.</summary>
public sealed class War : Stored
{
    /// <summary>Flags taken since the season began, and how its days ended.</summary>
    public int Points, Won, Drawn, Lost;
    /// <summary>The first day on which it takes part; 0 when it does not.</summary>
    public long Since;
    /// <summary>The day that is fought now, until when fleets can be chosen for it, and whether its flags are counted.</summary>
    public long Day, Closes;
    public bool IsOver;
    /// <summary>The alliance on the other side; 0 before it is drawn.</summary>
    public long Foe;
    public Dictionary<long, WarLord> Ours = [], Theirs = [];
    /// <summary>When the next neighbour attacks.</summary>
    public long NextAttack;
}

/// <summary>A lord who fights for one of the two alliances.</summary>
public sealed class WarLord : Stored
{
    /// <summary>What a neighbour's fleet is worth; players bring their own.</summary>
    public long Power;
    /// <summary>Flags that others have taken from him, and enemies whom he may still attack.</summary>
    public int Lost, Tickets;
    /// <summary>The most flags that he has won in a fight with each enemy.</summary>
    public Dictionary<long, int> Taken = [];
    /// <summary>When he last fought with them.</summary>
    public Dictionary<long, long> Fought = [];
}

/// <summary>The ships with which a player fights for his alliance, with their crews as they were when he chose them.</summary>
public sealed class WarFleets : Stored
{
    public Dictionary<long, Dictionary<int, int>> Attack = [], Defence = [];
    /// <summary>The season that he was told of, and the last one in which he has fought.</summary>
    public int Told, Fought;
}
