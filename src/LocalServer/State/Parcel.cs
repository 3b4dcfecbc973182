namespace GaleHarbour.Server;

/// <summary>Goods that were bought together, in the warehouse or aboard.</summary>
public sealed class Parcel : Stored
{
    public long Id;
    public int Kind, Count;
    /// <summary>What one of them cost, where and when.</summary>
    public long Price, At;
    public int City;
    /// <summary>The captain sells them with a profit when the player has not.</summary>
    public bool SellsItself;
}
