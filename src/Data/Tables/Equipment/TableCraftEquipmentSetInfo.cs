/*
 * Keeps the set rows by _setKind; a later row replaces an earlier one.
 */
namespace GaleHarbour;

/// <summary>Sets of equipment.</summary>
public sealed class TableCraftEquipmentSetInfo : KeyTable<TableCraftEquipmentSetInfo, int, NrCraftEquipmentSetInfo>
{
    TableCraftEquipmentSetInfo() : base(row => row._setKind, Duplicates.Replace) { }
}
