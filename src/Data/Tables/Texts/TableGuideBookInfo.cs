namespace GaleHarbour;

/// <summary>The guide book, numbered from 1.</summary>
public sealed class TableGuideBookInfo : KeyTable<TableGuideBookInfo, int, NrGuideBookInfo>
{
    TableGuideBookInfo() : base(row => row.order, Duplicates.Replace) { }
}
