namespace GaleHarbour.Server;

/// <summary>An alliance of lords.</summary>
public sealed class Alliance : Stored
{
    public long Id, Founded;
    public string Name = "", Tag = "", Motto = "";
    public short Flag = 1, Symbol = 1, Language, NationalFlag = 1;
    /// <summary>It was drawn by lot: the first that its leader chooses costs nothing.</summary>
    public bool HasNoFlagYet;
    /// <summary>Whoever meets the terms may join without being asked.</summary>
    public bool IsOpen;
    public int LeastLevel, LeastPower;
    public string[] RankTags = ["", "", "", "", ""];
    public long Honour;
    /// <summary>Silver that the cities of the alliance have brought in.</summary>
    public long Tax;
    /// <summary>The colours that its ships may fly: pattern, emblem, and three dyes.</summary>
    public byte[] Sails = new byte[5];
    public Dictionary<long, AllianceMember> Members = [];
    /// <summary>Who wants to join, and since when.</summary>
    public Dictionary<long, long> Applicants = [];
    /// <summary>Neighbours who were refused or expelled, and until when they remember it.</summary>
    public Dictionary<long, long> TurnedAway = [];
    /// <summary>When what had come in was last shared out.</summary>
    public long SharedAt;
    public List<AllianceEvent> Log = [];
    public List<AllianceNotice> Notices = [];
    /// <summary>When somebody last called the members to the roll.</summary>
    public long RollCalled;
    public Dictionary<int, AllianceStudy> Studies = [];
    public List<AllianceHouse> Houses = [];
    /// <summary>Each of its sea walls has stood within reach of a gun tower.</summary>
    public bool HasGuardedWalls;
    /// <summary>Prices in the cities, as members have told them.</summary>
    public Dictionary<int, SharedQuote> Quotes = [];
    /// <summary>Cities that it holds or has held.</summary>
    public HashSet<int> Taken = [];
    /// <summary>What moving a building takes, and when it was counted last.</summary>
    public int Points = 200;
    public long PointsAt;
    public War War = new();
    /// <summary>Flags that it had taken when past seasons of the alliance war ended.</summary>
    public Dictionary<int, int> PastWars = [];
}
