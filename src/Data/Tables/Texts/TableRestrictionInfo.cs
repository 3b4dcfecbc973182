namespace GaleHarbour;

/// <summary>Messages to blocked players.</summary>
public sealed class TableRestrictionInfo : KeyTable<TableRestrictionInfo, int, NrRestrictionInfo>
{
    TableRestrictionInfo() : base(row => row.type_unique, Duplicates.Refuse) { }

    public Dictionary<int, NrRestrictionInfo> getList() => Rows;
}
