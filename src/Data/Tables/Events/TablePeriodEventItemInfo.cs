/*
 * Keeps the exchanges by combinationKind, the first of equal ones.
 */
namespace GaleHarbour;

/// <summary>The exchanges of the events.</summary>
public sealed class TablePeriodEventItemInfo : KeyTable<TablePeriodEventItemInfo, int, NrPeriodEventItemInfo>
{
    TablePeriodEventItemInfo() : base(row => row.combinationKind, Duplicates.KeepFirst) { }

    /// <summary>
    /// Builds a new list at each call, empty for an event without exchanges.
    /// </summary>
    public List<NrPeriodEventItemInfo> GetValueArray(int eventKind) => [.. Rows.Values.Where(row => row.eventKind == eventKind)];
}
