namespace GaleHarbour;

/// <summary>The head-up of a house where troops wait for a work that frees them; the plate tells how full it is.</summary>
public abstract class TroopHouseHeadupDlg(eCOMMAND_TYPE work, BuildingHeadupDlg.State waits, string picture) : BuildingHeadupDlg
{
    protected override Sign[] Signs =>
    [
        new(State.TRAINING_CEREMONY, "Pic_CompletTraining",
            () => Collect(Result(_buildingData)),
            WaitsForUpgrade: true),
        Free, Guild, new(waits, picture, Tap, WaitsForUpgrade: true),
    ];

    /// <summary>What waits in this house.</summary>
    WORK_REWARD_STANDBY? Result(TerritoryBuilding? building) =>
        Territory.Instance.Results.GetWorkRewardStandbyByCommandType(work, building?.idx ?? 0);

    protected abstract long Held { get; }
    protected abstract long Room(NrBuildingDataInfo level);
    /// <summary>Somebody waits, and the work that frees them can begin.</summary>
    protected abstract bool CanBegin { get; }
    protected abstract void Tap();

    protected override void ShowPlate(TerritoryBuilding building) =>
        ShowCount((Held, building.GetCurrentBuildingInfo() is { } level ? Room(level) : 0));

    protected override State Conditions(TerritoryBuilding building) =>
        (Result(building) != null ? State.TRAINING_CEREMONY : State.NONE) | (CanBegin ? waits
            : State.NONE);
}
