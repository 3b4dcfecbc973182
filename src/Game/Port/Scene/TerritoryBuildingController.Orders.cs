namespace GaleHarbour;

// What answers of the server ask of a building besides its works.
public sealed partial class TerritoryBuildingController
{
    public void ChangeLockState(TerritoryBuilding.Status state) => BuildingData?.status = state;
    public void StartUnLockEffect() => Pending.Do();
    public void ShowResourceCount(eRESOURCE_TYPE type, int collect) => Pending.Do();
}
