/*
 * Keeps the depot rows by level, so that a level leads straight to its limits.
 */
namespace GaleHarbour;

/// <summary>The depot by level.</summary>
public sealed class TableDepotInfo : KeyTable<TableDepotInfo, int, NrDepotDataInfo>
{
    TableDepotInfo() : base(row => row.Depot_Level, Duplicates.KeepFirst) { }
}
