namespace GaleHarbour;

/// <summary>Nothing is done here.</summary>
public sealed class TerritoryBuildingState_Normal : TerritoryBuildingState
{
    public override void OnStart()
    {
        base.OnStart();
        Building.VisibleBuildForm(false);
        Building.UpdateVisibleSleepBuildingEffect();
        if (Data?.kind == KIND_BUILD_BARRACK) TerritoryUnit_TrainingUnit.DestroyAll();
    }
}
