namespace GaleHarbour;

/// <summary>The castle's head-up; licences are made there.</summary>
public sealed class CastleHeadupDlg : BuildingHeadupDlg
{
    protected override eCOMMAND_TYPE[] Works => [eCOMMAND_TYPE.ARMY_TYPE, eCOMMAND_TYPE.ARMY_TIERUP_TYPE, eCOMMAND_TYPE.CRAFT_MATERIAL];
    protected override Sign[] Signs => [Free, Guild, new(State.CRAFTED, "Pic_Complete", () => Collect(Made(_buildingData)), WaitsForUpgrade: true)];
    protected override State Conditions(TerritoryBuilding building) => Made(building) != null ? State.CRAFTED : State.NONE;
}
