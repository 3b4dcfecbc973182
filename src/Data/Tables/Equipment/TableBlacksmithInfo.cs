namespace GaleHarbour;

/// <summary>What taking equipment apart gives, by grade.</summary>
public sealed class TableBlacksmithInfo : KeyTable<TableBlacksmithInfo, int, NrBlacksmithInfo>
{
    TableBlacksmithInfo() : base(row => row.level, Duplicates.Replace) { }
}
