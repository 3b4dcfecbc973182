namespace GaleHarbour;

/// <summary>The products that pay out day by day.</summary>
public sealed class TableMonthlyBonusInfo : KeyTable<TableMonthlyBonusInfo, int, NrMonthlyBonusInfo>
{
    TableMonthlyBonusInfo() : base(row => row.Monthly_Kind, Duplicates.Refuse) { }

    public NrMonthlyBonusInfo? GetByKind(int kind) => Get(kind);

    public Dictionary<int, NrMonthlyBonusInfo> getList() => Rows;
}
