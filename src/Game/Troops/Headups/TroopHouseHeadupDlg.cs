namespace GaleHarbour;

/// <summary>The head-up of a house where troops wait for a work that frees them; the plate tells how full it is.</summary>
public abstract class TroopHouseHeadupDlg(eCOMMAND_TYPE work, BuildingHeadupDlg.State waits, string picture) : BuildingHeadupDlg
{
    protected override Sign[] Signs =>
    [
        new(State.TRAINING_CEREMONY, "Pic_CompletTraining",
            () => Collect(Territory.Instance.Results.GetWorkRewardStandbyByCommandType(work)),
            WaitsForUpgrade: true),
        Free, Guild, new(waits, picture, Tap, WaitsForUpgrade: true),
    ];

    protected abstract long Held { get; }
    protected abstract long Room(NrBuildingDataInfo level);
    /// <summary>Somebody waits, and the work that frees them can begin.</summary>
    protected abstract bool CanBegin { get; }
    protected abstract void Tap();

    protected override void ShowPlate(TerritoryBuilding building) =>
        ShowCount((Held, building.GetCurrentBuildingInfo() is { } level ? Room(level) : 0));

    protected override State Conditions(TerritoryBuilding building) =>
        (Territory.Instance.Results.ContainsWorkRewardStandby(work) ? State.TRAINING_CEREMONY : State.NONE) | (CanBegin ? waits
            : State.NONE);
}
