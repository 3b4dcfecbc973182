namespace GaleHarbour;

/// <summary>Items that the battle royal forbids.</summary>
public sealed class TableProhibitedInfo : KeyTable<TableProhibitedInfo, int, NrProhibitedInfo>
{
    TableProhibitedInfo() : base(row => row.prohibitedItemKind, Duplicates.KeepFirst) { }

    public bool IsProhibited(int itemKind) => Rows.ContainsKey(itemKind);
}
