namespace GaleHarbour.Server;

/// <summary>A ship at its berth.</summary>
public sealed class Ship
{
    public long Id;
    public int Kind, Level = 1, Durability, Berth;
}
