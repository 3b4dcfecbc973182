/*
 * Keeps the help rows by ConditionKind; of rows with equal keys the first stays.
 */
namespace GaleHarbour;

/// <summary>The help about event missions.</summary>
public sealed class TableEventMissionHelpUIInfo : KeyTable<TableEventMissionHelpUIInfo, int, NrEventMissionHelpUIInfoData>
{
    TableEventMissionHelpUIInfo() : base(row => row.ConditionKind, Duplicates.KeepFirst) { }
}
