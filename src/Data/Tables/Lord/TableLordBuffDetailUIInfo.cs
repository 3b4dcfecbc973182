namespace GaleHarbour;

/// <summary>The groups of the lord's buff details.</summary>
public sealed class TableLordBuffDetailUIInfo : ListTable<TableLordBuffDetailUIInfo, NrLordBuffDetailUIInfo>
{
    TableLordBuffDetailUIInfo() { }

    public int Count() => Rows.Count;

    public NrLordBuffDetailUIInfo? Get(int index) => GetByIndex(index);
}
