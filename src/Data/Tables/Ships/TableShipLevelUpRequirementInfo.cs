namespace GaleHarbour;

/// <summary>What raising ships takes, by the kind that each ship names.</summary>
public sealed class TableShipLevelUpRequirementInfo : GroupTable<TableShipLevelUpRequirementInfo, int, NrShipLevelUpRequirementDataInfo>
{
    TableShipLevelUpRequirementInfo() : base(row => row.shipLevelUpKind, (a, b) => a.shipLevel.CompareTo(b.shipLevel)) { }

    /// <summary>The kind of ships that cannot be raised.</summary>
    public const int NO_LEVEL_UP_SHIP_KIND = 1;

    public List<NrShipLevelUpRequirementDataInfo>? GetArray(int kindIndex) => GetByKind(kindIndex);

    public NrShipLevelUpRequirementDataInfo? Get(int shipKind, int level) =>
        TableShipInfo.Instance.Get(shipKind, 1) is { } ship
            ? GetArray(ship.levelUpRequirementKind)?.Find(row => row.shipLevel == level) : null;

    List<NrShipLevelUpRequirementDataInfo>? OfHighest(int shipKind) =>
        TableShipInfo.Instance.GetArray(shipKind) is { } levels ? GetArray(levels[^1].levelUpRequirementKind) : null;

    public int GetAllowableMaxLevel(int shipKind) => OfHighest(shipKind)?[^1].shipLevel ?? 0;

    public bool IsLevelUpShipType(int shipKind) =>
        OfHighest(shipKind) is { Count: > 1 } rows && rows[0].shipLevelUpKind != NO_LEVEL_UP_SHIP_KIND;
}
