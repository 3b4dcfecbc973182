namespace GaleHarbour.Server;

/// <summary>A ship at its berth.</summary>
public sealed class Ship
{
    public long Id;
    public int Kind, Level = 1, Durability, Berth;
    public string Name = "";
    /// <summary>Upgrade points that its crew has earned.</summary>
    public int CrewPoints;
    /// <summary>Levels of its upgrades by their kind.</summary>
    public Dictionary<int, int> Upgrades = [];
    /// <summary>Blessings in force, and those that were cast but not yet taken.</summary>
    public Dictionary<int, int> Blessings = [], Cast = [];
    public int TimesBlessed;
    /// <summary>Pattern, symbol, and the colours of both cloths and the symbol; none before it was painted.</summary>
    public byte[] Sails = [];

    public NrShipDataInfo? Row => TableShipInfo.Instance.Get(Kind, Level);

    public static Ship New(State state, int kind, int berth) =>
        new() { Id = state.NextId(), Kind = kind, Berth = berth, Durability = TableShipInfo.Instance.Get(kind, 1)?.durability ?? 0 };
}
