namespace GaleHarbour;

/// <summary>Words that messages may not hold.</summary>
public sealed class TableChatFiltering : ListTable<TableChatFiltering, NrFilteringInfo>
{
    TableChatFiltering() { }
}
