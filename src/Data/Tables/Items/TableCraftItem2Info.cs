namespace GaleHarbour;

/// <summary>Items that the embassy makes of others.</summary>
public sealed class TableCraftItem2Info : CraftTable<TableCraftItem2Info, NrCraftItem2Info>
{
    TableCraftItem2Info() : base(row => (row.buildkind, row.Index > 0 ? row.Index : row.level), KIND_BUILD_EMBASSY) { }

    public short GetLevelByCraftSummon(int buildkind) =>
        GetMinLevel(buildkind, row => row.rewardItems is [{ kind: CONST_SUMMON_KIND }, ..]);
}
