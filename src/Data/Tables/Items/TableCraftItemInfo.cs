namespace GaleHarbour;

/// <summary>Items made by the castle, the shipyard, the depot and the embassy.</summary>
public sealed class TableCraftItemInfo : CraftTable<TableCraftItemInfo, NrCraftItemInfo>
{
    TableCraftItemInfo() : base(row => (row.buildkind, row.Index > 0 ? row.Index : row.level), KIND_BUILD_CASTLE, KIND_BUILD_SHIPYARD,
        KIND_BUILD_DEPOT, KIND_BUILD_EMBASSY) { }

    public short GetLevel(int buildkind) => GetMinLevel(buildkind, row => row.itemKind == CONST_SUMMON_KIND);

    /// <summary>Blueprints are counted by themselves, so their number does not tell the level.</summary>
    public short GetMinLevelBlueprint(int buildkind) => (GetTargetMap(buildkind) ?? []).Values
        .Where(row => row.itemKind == SHIP_TIERUP_BLUEPRINT_KIND).Select(row => row.level).DefaultIfEmpty(short.MaxValue).Min();
    public short GetMinLevelShipYard(int buildkind) => GetMinLevel(buildkind, row => row.itemKind == CONST_BACKUP_TOOL_KIND);
}
