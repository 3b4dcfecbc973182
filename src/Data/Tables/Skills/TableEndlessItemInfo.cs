namespace GaleHarbour;

/// <summary>Items with a lasting effect.</summary>
public sealed class TableEndlessItemInfo : KeyTable<TableEndlessItemInfo, int, NrEndlessItemInfo>
{
    TableEndlessItemInfo() : base(row => row.ItemKind, Duplicates.Replace) { }
}
