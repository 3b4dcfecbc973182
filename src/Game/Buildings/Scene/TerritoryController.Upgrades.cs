namespace GaleHarbour;

// What could be improved right now; flags, menus and guides ask for it.
public sealed partial class TerritoryController
{
    /// <summary>The player has what this level asks for: resources at his price, buildings and items.</summary>
    public bool IsEnableUpgrade(NrBuildingDataInfo? row) =>
        IsEnableResource(row) && IsEnableUpgrade_ExistBuilding(row) && IsEnableUpgrade_ExsitItem(row);

    /// <summary>The same for the next level of what stands on a plate, or for the first of what could.</summary>
    public bool IsEnableUpgrade(int buildingKind, int posIndex)
    {
        var there = Territory.Instance.GetBuildInfoFromPosIDX(posIndex);
        return IsEnableUpgrade(TableBuildingInfo.Instance.GetNext(buildingKind, there?.i32Level ?? 0, there?.i32SubLevel ?? 0));
    }

    public bool IsEnableResource(NrBuildingDataInfo? row) =>
        row != null && (OrderPrice.OfBuilding(row, Buyer.Me) with { Items = [] }).Lack(Buyer.Me) == R_OK;

    public bool IsEnableUpgrade_ExistBuilding(NrBuildingDataInfo? row)
    {
        if (row == null) return false;
        foreach (var (kind, level) in row.dicNeedBuilding)
            if (!IsExistBuilding(kind, level)) return false;
        return true;
    }

    public bool IsEnableUpgrade_ExsitItem(NrBuildingDataInfo? row)
    {
        if (row == null) return false;
        foreach (var item in row.costItems)
            if (Inventory.Instance.GetItemKindNum(item.kind) < item.num) return false;
        return true;
    }

    /// <summary>
    /// A ship can have its next level now. The cheapest questions come first, as the flags ask them after every change of a stock.
    /// </summary>
    public bool IsEnableLevelUp(Ship? ship)
    {
        if (ship == null || ship.shipLevel + 1 is var next
            && next > TableShipLevelUpRequirementInfo.Instance.GetAllowableMaxLevel(ship.shipKind)) return false;
        return Ship.IsEnableLevelUp_ExsitItem(ship.shipKind, next) && Ship.IsEnableLevelUp_Building(ship.shipKind, next)
            && CanPayLevelUp(ship);
    }

    public bool IsEnableLevelUpFromUpgradeMark(Ship? ship) => IsEnableLevelUp(ship);

    static bool CanPayLevelUp(Ship ship) =>
        OrderPrice.OfShipLevel(ship.shipKind, ship.shipLevel + 1, Buyer.Me)?.Lack(Buyer.Me) == R_OK;

    /// <summary>
    /// A building that has a next level within reach, and where nobody is at work; else one that only lacks goods, as its page says.
    /// </summary>
    public TerritoryBuildingController? FindUpgradableBuilding()
    {
        TerritoryBuildingController? lacking = null;
        foreach (var building in _dicBuildingController.Values)
        {
            if (building.BuildingData is not { IsLocked: false } data || !BuildingMenu.CanUpgrade(data)
                || Territory.Instance.Works.GetWorkInfoByTargetIDX(data.idx) != null) continue;
            var next = data.GetNextUpgradeBuildingInfo();
            if (IsEnableUpgrade(next)) return building;
            if (lacking == null && IsEnableUpgrade_ExistBuilding(next)) lacking = building;
        }
        return lacking;
    }
}
