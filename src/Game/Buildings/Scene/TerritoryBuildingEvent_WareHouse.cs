namespace GaleHarbour;

/// <summary>The slate before the warehouse, on which somebody writes what the cities pay.</summary>
public sealed class TerritoryBuildingEvent_WareHouse : Component, IClicked
{
    public void OnClick()
    {
        var building = TerritoryController.Instance?.GetBuildingController_ByKind(KIND_BUILD_WAREHOUSE);
        if (building?.BuildingData is not { } house) return;
        if (house.IsLocked) building.OnClick();   // tells what it is waiting for
        else if (PublicUIMethod.RepairRampartFirstCheck())
        {
            PublicSoundMethod.PlayClickCommon();
            WareHouseCityInfoDlg2.OpenList();
        }
    }
}
