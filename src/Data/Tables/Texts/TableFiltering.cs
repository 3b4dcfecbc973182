namespace GaleHarbour;

/// <summary>Words that names may not hold.</summary>
public sealed class TableFiltering : ListTable<TableFiltering, NrFilteringInfo>
{
    TableFiltering() { }
}
