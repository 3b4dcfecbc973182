namespace GaleHarbour;

/// <summary>The hourglasses that the workshop makes, by the level that opens them.</summary>
public sealed class TableBlacksmithInfo : KeyTable<TableBlacksmithInfo, int, NrBlacksmithInfo>
{
    TableBlacksmithInfo() : base(row => row.level, Duplicates.Replace) { }
}
