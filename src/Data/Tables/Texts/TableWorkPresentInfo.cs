namespace GaleHarbour;

/// <summary>The entries of the status dialog.</summary>
public sealed class TableWorkPresentInfo : KeyTable<TableWorkPresentInfo, int, NrWorkPresentInfo>
{
    TableWorkPresentInfo() : base(row => row.order, Duplicates.Replace) { }

    public List<int> GetDicKeyList() => [.. Rows.Keys];
}
