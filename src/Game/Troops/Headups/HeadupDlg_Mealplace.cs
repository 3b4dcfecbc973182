namespace GaleHarbour;

/// <summary>The mess hall's head-up: the plate tells how many it feeds, immortals in a line of their own.</summary>
public sealed class HeadupDlg_Mealplace : BuildingHeadupDlg
{
    protected override void ShowPlate(TerritoryBuilding building) =>
        ShowCount([.. new[] { false, true }.Select(immortal => (Territory.Instance.Fed(immortal), PublicMethod.GetCampRoom(immortal)))]);
}
