namespace GaleHarbour.Server;

/// <summary>A ship at its berth.</summary>
public sealed class Ship : Stored
{
    public const int NoBerth = -1;

    public long Id;
    public int Kind, Level = 1, Durability, Berth;
    public string Name = "";
    /// <summary>Troops aboard, by kind.</summary>
    public Dictionary<int, int> Crew = [];
    /// <summary>Upgrade points that its crew has earned.</summary>
    public int CrewPoints;
    /// <summary>Levels of its upgrades by their kind.</summary>
    public Dictionary<int, int> Upgrades = [];
    /// <summary>Blessings in force, and those that were cast but not yet taken.</summary>
    public Dictionary<int, int> Blessings = [], Cast = [];
    public int TimesBlessed;
    /// <summary>What the crew of a unique ship can still do, as it was at that time.</summary>
    public int Stamina;
    public long StaminaAt;
    /// <summary>How much collectors want her; most ships have none.</summary>
    public int Grade;
    /// <summary>Pattern, symbol, and the colours of both cloths and the symbol; none before it was painted.</summary>
    public byte[] Sails = [];
    /// <summary>What was being done for her when she sank; it goes on when she has been raised.</summary>
    public List<Work> Halted = [];

    [System.Text.Json.Serialization.JsonIgnore] public NrShipDataInfo? Row => TableShipInfo.Instance.Get(Kind, Level);

    /// <summary>A new ship comes with all the hands that it needs.</summary>
    public static Ship New(State state, int kind, int berth)
    {
        var row = TableShipInfo.Instance.Get(kind, 1);
        return new() { Id = state.NextId(), Kind = kind, Berth = berth, Durability = row?.durability ?? 0,
            Crew = { [1] = row?.specPirates ?? 0 } };
    }

    internal bool CanFight => Berth != NoBerth && Durability > 0 && Crew.Values.Sum() > 0;
}
