namespace GaleHarbour.Server;

/// <summary>What players have changed in a season of the contest between the seas.</summary>
public sealed class ContestBook : Stored
{
    public int Season;
    /// <summary>
    /// The castle of the first player who came, and those of all who came later: some of the others are about as strong as each.
    /// </summary>
    public int Level;
    public List<int> LaterLevels = [];
    /// <summary>The castles of those whom fleets of players have set sail for: they stay so, whoever comes later.</summary>
    public Dictionary<int, int> Known = [];
    /// <summary>Where lords of all strengths meet it is the first.</summary>
    public int Grade = 1;
    /// <summary>Points that players have taken from each of the others; below 0 for what they have lost to him.</summary>
    public Dictionary<long, long> Taken = [];
    /// <summary>The season is over, and all who took part have what they won.</summary>
    public bool IsPaid;
    /// <summary>Who has won the last seasons, the newest first.</summary>
    public List<Champion> Champions = [];
    /// <summary>How the last season in the sea of death has ended where players were.</summary>
    public List<Champion> Last = [];
}

public sealed class Champion : Stored
{
    public int Season, Sea, Face, Grade = 1;
    public long Lord, Points;
    public string Name = "";
}
