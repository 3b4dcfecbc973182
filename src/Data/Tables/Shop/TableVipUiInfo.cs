/*
 * Keeps the VIP benefits under VipKind and tells how many rows there are.
 */
namespace GaleHarbour;

/// <summary>The VIP benefits.</summary>
public sealed class TableVipUiInfo : KeyTable<TableVipUiInfo, uint, NrVipUiDataInfo>
{
    TableVipUiInfo() : base(row => row.VipKind, Duplicates.Refuse) { }

    public int TotalCount() => Rows.Count;
}
