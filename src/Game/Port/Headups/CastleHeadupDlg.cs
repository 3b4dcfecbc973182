namespace GaleHarbour;

/// <summary>The castle's head-up; licences are made there.</summary>
public sealed class CastleHeadupDlg : BuildingHeadupDlg
{
    protected override eCOMMAND_TYPE[] Works => [eCOMMAND_TYPE.ARMY_TYPE, eCOMMAND_TYPE.ARMY_TIERUP_TYPE, eCOMMAND_TYPE.CRAFT_MATERIAL];
    protected override Sign[] Signs => [Free, Guild, new(State.CRAFTED, "Pic_Complete", () => Collect(Licence(_buildingData)), WaitsForUpgrade: true)];
    protected override State Conditions(TerritoryBuilding building) => Licence(building) != null ? State.CRAFTED : State.NONE;

    static WORK_REWARD_STANDBY? Licence(TerritoryBuilding? building) => building == null ? null : Territory.Instance.GetWorkRewardStandbyByCommandType(eCOMMAND_TYPE.CRAFT_MATERIAL, building.idx);
}
