namespace GaleHarbour;

/// <summary>The levels of the lord.</summary>
public sealed class TableLordInfo : KeyTable<TableLordInfo, int, NrLordInfo>
{
    TableLordInfo() : base(row => row._level, Duplicates.Replace) { }
}
