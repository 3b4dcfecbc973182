namespace GaleHarbour;

/// <summary>The castle's head-up; licences are made there.</summary>
public sealed class CastleHeadupDlg : BuildingHeadupDlg
{
    protected override Sign[] Signs => [Free, Guild,
        new(State.CRAFTED, "Pic_Complete", () => Collect(Made(_buildingData)), WaitsForUpgrade: true)];
    protected override State Conditions(TerritoryBuilding building) => Made(building) != null ? State.CRAFTED : State.NONE;
}
