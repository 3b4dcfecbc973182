namespace GaleHarbour;

/// <summary>A new building goes up.</summary>
public sealed class TerritoryBuildingState_Build : TerritoryBuildingState_Site
{
    public override void CompleteFunc()
    {
        base.CompleteFunc();
        ShowDone();
        Building.UpdateLevelFlag();
    }
}
