/*
 * Keeps the icon rows by ConditionKind; of rows with equal keys the first stays.
 */
namespace GaleHarbour;

/// <summary>The icons of the conditions.</summary>
public sealed class TableEventConditionUIInfo : KeyTable<TableEventConditionUIInfo, int, NrEventConditionUIInfoData>
{
    TableEventConditionUIInfo() : base(row => row.ConditionKind, Duplicates.KeepFirst) { }
}
