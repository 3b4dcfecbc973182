namespace GaleHarbour;

/// <summary>What a guild must reach before it can raise its buildings.</summary>
public sealed class TableGuildBuildingConditionInfo : GroupTable<TableGuildBuildingConditionInfo, int, NrGuildBuildingConditionlnfo>
{
    TableGuildBuildingConditionInfo() : base(row => row.KIND) { }

    public NrGuildBuildingConditionlnfo? Get(int kind) => GetByKind(kind)?[0];

    /// <summary>The first row of a building stands for order 1.</summary>
    public NrGuildBuildingConditionlnfo? Get(int kind, int order) =>
        order == 1 ? Get(kind) : GetByKind(kind)?.Skip(1).FirstOrDefault(row => row.ORDER == order);
}
