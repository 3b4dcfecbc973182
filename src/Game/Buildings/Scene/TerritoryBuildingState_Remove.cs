namespace GaleHarbour;

/// <summary>The building is pulled down.</summary>
public sealed class TerritoryBuildingState_Remove : TerritoryBuildingState_Site
{
    public override void CompleteFunc()
    {
        base.CompleteFunc();
        Building.ReleaseToPool();
    }
}
