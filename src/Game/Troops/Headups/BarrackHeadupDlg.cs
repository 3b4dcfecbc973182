namespace GaleHarbour;

/// <summary>The barracks' head-up: troops that have finished their training wait there.</summary>
public sealed class BarrackHeadupDlg : BuildingHeadupDlg
{
    protected override Sign[] Signs =>
        [new(State.TRAINING_CEREMONY, "Pic_CompletTraining",
            () => Collect(Territory.Instance.Results.GetWorkRewardStandbyByCommandArmyType()),
            WaitsForUpgrade: true), Free, Guild];
    protected override State Conditions(TerritoryBuilding building) =>
        Territory.Instance.Results.ContainsArmyTypeWorkRewardStandby() ? State.TRAINING_CEREMONY : State.NONE;
}
