namespace GaleHarbour;

// Signs over buildings and ships, and effects all over the port.
public sealed partial class TerritoryController
{
    public void CheckFortressDurability_ForShowFire() => Pending.Do();
    public bool CheckRampartDurability_ForShowFire() => Pending.Value<bool>();
    public void UseCallback_ForShowFire(byte isleStatus) => Pending.Do();

    public bool UpdateWorkRewardStandbyIcon(byte commandType, long workID, long buildID) => Pending.Value<bool>();
    public void UpdateWorkRewardStandbyIcon() => Pending.Do();
    public void CheckBuildingHeadUpIcon() => Pending.Do();
    public void UpdateAllCastleInfo() => Pending.Do();
    public void UpdateBuldingEffect() => Pending.Do();

    public void CheckBuildingUnlockReady()
    {
        foreach (var building in _dicBuildingController.Values) building.CheckBuildingUnlockReady();
    }

    public void UpdateAllBuilding()
    {
        foreach (var building in _dicBuildingController.Values) building.UpdateAll();
    }

    public void ShowGuildGiftBox() => Pending.Do();
    public void HideGuildGiftBox() => Pending.Do();
    public void startZoom() => Pending.Do();

    /// <summary>The highest free field.</summary>
    public TerritoryEmptyDummy? FindEmptyResourcePlate()
    {
        for (var plate = 42; plate >= 27; plate--)
            if (Territory.Instance.CanBuildResourcePlate(plate)) return GetEmptyDummy(plate);
        return null;
    }

    public TerritoryBuildingController? GetAnyResourceController() => _dicBuildingController.Values.FirstOrDefault(building => building.BuildingData?.IsResource ?? false);
    public void StartHarvest() => Pending.Do();
}
