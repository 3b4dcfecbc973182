/*
 * Keeps the growth rows by ceKind; a second row of one kind ends the load.
 */
namespace GaleHarbour;

/// <summary>The growth of equipment.</summary>
public sealed class TableEquipmentGrowInfo : KeyTable<TableEquipmentGrowInfo, int, NrEquipGrowDataInfo>
{
    TableEquipmentGrowInfo() : base(row => row.ceKind, Duplicates.Refuse) { }
}
