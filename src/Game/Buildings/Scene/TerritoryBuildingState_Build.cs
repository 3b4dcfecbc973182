namespace GaleHarbour;

/// <summary>A new building goes up.</summary>
public sealed class TerritoryBuildingState_Build : TerritoryBuildingState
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
        ShowDone();
        Building.UpdateLevelFlag();
    }
}
