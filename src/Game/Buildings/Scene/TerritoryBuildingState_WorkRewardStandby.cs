namespace GaleHarbour;

/// <summary>A work is finished, and its result waits for the player to collect it.</summary>
public sealed class TerritoryBuildingState_WorkRewardStandby : TerritoryBuildingState
{
    public override void OnStart()
    {
        base.OnStart();
        Building.VisibleBuildForm(false);
        if (PublicMethod.IsArmyCommand((byte)Command)) TerritoryUnit_TrainingUnit.Show(Work!.KIND, false);
        TerritoryController.Instance?.UpdateWorkRewardStandbyIcon((byte)Command, Work!.IDX, Data?.idx ?? 0);
    }
}
