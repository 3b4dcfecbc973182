namespace GaleHarbour;

/// <summary>The upgrades of ships, in groups.</summary>
public sealed class TableShipUpgradeInfo : GroupTable<TableShipUpgradeInfo, int, NrShipUpgradeDataInfo>
{
    /// <summary>What each level of a fitting takes of the ship's points.</summary>
    public const int PointsPerLevel = 200;

    TableShipUpgradeInfo() : base(row => row.kind) { }

    public NrShipUpgradeDataInfo? Get(int kindIndex) => GetByKind(kindIndex)?[0];

    /// <summary>The first row of a kind stands for level 1.</summary>
    public NrShipUpgradeDataInfo? Get(int kind, int level) =>
        level == 1 ? Get(kind) : GetByKind(kind)?.Skip(1).FirstOrDefault(row => row.level == level);

    public bool GetBuffElems(int kind, int level, List<NrBuffElemInfo> buffElems) => Get(kind, level).CopyTo(buffElems);

    public List<NrShipUpgradeDataInfo> GetGroup(int kind_group) =>
        [.. Groups.Values.Select(levels => levels[0]).Where(row => row.kindGroup == kind_group && row.level == 1)];
}
