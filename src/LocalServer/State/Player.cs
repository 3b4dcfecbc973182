namespace GaleHarbour.Server;

/// <summary>An account and its port.</summary>
public sealed class Player
{
    public long Uid;
    public string Login = "", Name = "";
    public byte[] Password = [], Salt = [];
    /// <summary>Digests of the keys that let this player in.</summary>
    public List<string> Keys = [];

    public long Bread, Wood, Silver, Gold;
    public short Level = 1;
    public long Exp;
    public int CellX, CellY;
    /// <summary>The second worker is hired until then.</summary>
    public long HiredUntil;

    public List<Building> Buildings = [];
    /// <summary>Orders that run, and those that have ended and wait to be collected.</summary>
    public List<Work> Works = [], Results = [];
    public Dictionary<int, int> Troops = [], Wounded = [], Prisoners = [];
    public Dictionary<int, long> Items = [];
    /// <summary>Learned levels of research.</summary>
    public Dictionary<int, int> Research = [];
    /// <summary>Forests that are cleared.</summary>
    public HashSet<int> Cleared = [];
    public List<Ship> Ships = [];
    public Rum Rum = new();
    /// <summary>Open quests with what is counted for them, and those whose reward was taken.</summary>
    public Dictionary<int, long> Quests = [];
    public HashSet<int> QuestsDone = [];
    /// <summary>Tutorials that have begun, and 1 for those that are done.</summary>
    public Dictionary<int, byte> Tutorials = [];

    /// <summary>The options as the player chose them; none before the first time.</summary>
    public Options? Options;
}
