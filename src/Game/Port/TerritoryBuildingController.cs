/*
 * Joins a building's node in the scene to its TerritoryBuilding record and offers the calls that
 * act on that one building.
 */
namespace GaleHarbour;

/// <summary>One building of the port's scene.</summary>
public sealed partial class TerritoryBuildingController : Component
{
    /// <summary>
    /// May be null, so read it with a null check, as TerritoryController.GetBuildLevelFromKind
    /// does: it falls back to level 0 both when the controller is missing and when the controller
    /// has no data yet.
    /// </summary>
    public TerritoryBuilding? BuildingData { get; set; }

    public void SetHeadupDlg(HeadupDlg headup) => Pending.Do();
    public void OnClick() => Pending.Do();
    public bool Focus(float fSmoothTime = 0, bool onlymove = false, bool instant = false) => Pending.Value<bool>();
    public void ShowUpgradeDlg(bool bSkipTween) => Pending.Do();
    public void ChangeStateNormal() => Pending.Do();
    public void SetWorking(WORK_INFO work) => Pending.Do();
    public void ReleaseFreeWorkHeadupDlg() => Pending.Do();
    public void DeleteFreeWorking() => Pending.Do();
    public void CreateDockShipRepair() => Pending.Do();
    public void CreateShipWreck() => Pending.Do();
    public void DeleteShipWreckIcon() => Pending.Do();
    public void DeleteShipLaunchingCeremony() => Pending.Do();
    public void CreateHospital() => Pending.Do();
}
