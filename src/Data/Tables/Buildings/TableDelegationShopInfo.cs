/*
 * Keeps the delegation's goods by shop item kind and counts those that belong to exactly one
 * castle level, without the levels below.
 */
namespace GaleHarbour;

/// <summary>The goods of the trading delegation.</summary>
public sealed class TableDelegationShopInfo : KeyTable<TableDelegationShopInfo, int, NrDelegationShopDataInfo>
{
    TableDelegationShopInfo() : base(row => row.shopItemKind, Duplicates.Refuse) { }

    public int GetNewItemCount(int level) => Rows.Values.Count(row => row.castleLevel == level);
}
