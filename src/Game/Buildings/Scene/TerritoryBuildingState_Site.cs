namespace GaleHarbour;

/// <summary>The place is a building site until the work is over.</summary>
public abstract class TerritoryBuildingState_Site : TerritoryBuildingState
{
    public override void OnStart()
    {
        base.OnStart();
        ShowSite();
        Tell();
    }
}
