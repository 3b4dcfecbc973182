namespace GaleHarbour;

/// <summary>The building is pulled down.</summary>
public sealed class TerritoryBuildingState_Remove : TerritoryBuildingState
{
    public override void OnStart()
    {
        base.OnStart();
        ShowSite();
        Tell();
    }

    public override void CompleteFunc()
    {
        base.CompleteFunc();
        Building.ReleaseToPool();
    }
}
