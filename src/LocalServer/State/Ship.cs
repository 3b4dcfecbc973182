namespace GaleHarbour.Server;

/// <summary>A ship at its berth.</summary>
public sealed class Ship
{
    public long Id;
    public int Kind, Level = 1, Durability, Berth;

    public static Ship New(State state, int kind, int berth) =>
        new() { Id = state.NextId(), Kind = kind, Berth = berth, Durability = TableShipInfo.Instance.Get(kind, 1)?.durability ?? 0 };
}
