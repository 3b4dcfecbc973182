namespace GaleHarbour;

/// <summary>The building gets its next level.</summary>
public sealed class TerritoryBuildingState_Upgrade : TerritoryBuildingState
{
    public override void OnStart()
    {
        base.OnStart();
        if (Work?.STARTTIME != Work?.COMPLETETIME) ShowSite();
        Tell();
    }

    public override void OnClear()
    {
        base.OnClear();
        Building.VisibleBuildForm(false);
    }

    public override void CompleteFunc()
    {
        base.CompleteFunc();
        ShowDone();
        if (Data is not { } data) return;
        var target = Territory.Instance.Works.GetWorkInfoByCommandAndTargetIDX(eCOMMAND_TYPE.EXTEND_TYPE, data.idx)?.Level ?? data.Level;
        if ((target != data.Level ? TableBuildingInfo.Instance.Get(data.kind, target, 0) : data.GetNextUpgradeBuildingInfo()) is { } row)
        {
            data.Level = row.buildingLevel;
            data.SubLevel = row.buildingSubLevel;
            data.Durability = row.Durability;
        }
        Building.UpdateLevelFlag();
        if (data.kind == KIND_BUILD_CASTLE) TerritoryController.Instance?.UpdateForestState();
        TerritoryController.Instance?.UpdateAllBuilding();
    }
}
