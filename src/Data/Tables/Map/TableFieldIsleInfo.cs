namespace GaleHarbour;

/// <summary>The isles of the sea map and of the story that no player holds.</summary>
public sealed class TableFieldIsleInfo : KeyTable<TableFieldIsleInfo, int, NrFieldIsleInfo>
{
    TableFieldIsleInfo() : base(row => row.Kind, Duplicates.Replace) { }
}
