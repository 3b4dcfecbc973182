namespace GaleHarbour;

/// <summary>Goods of the warehouse, and how many of them the player takes along to a city.</summary>
public sealed class Cargo(WAREHOUSE_TRADEITEM parcel, int city)
{
    public readonly WAREHOUSE_TRADEITEM Parcel = parcel;
    public readonly int City = city;
    public int Count = parcel.TradeItemCount;

    public int Kind => Parcel.TradeItemKind;
}
