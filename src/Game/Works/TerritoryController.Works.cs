namespace GaleHarbour;

// Hands running and finished works to the buildings and ships that they belong to.
public sealed partial class TerritoryController
{
    public void SetWorkData_ByServer()
    {
        foreach (var work in Territory.Instance.Works.WorkDic.Values.ToArray()) HandOver(work);
        foreach (var reward in Territory.Instance.Results.WorkRewardStandbyDic.Values.ToArray())
            PlaceOf((eCOMMAND_TYPE)reward.COMMANDTYPE, reward.TARGET_IDX)?.SetWorkRewardStandby(reward);
    }

    /// <summary>The building that the order named; where it named none, the best of those that do such works.</summary>
    TerritoryBuildingController? PlaceOf(eCOMMAND_TYPE type, long target)
    {
        var (place, named) = (OrderKind.Of(type).Place, GetBuildingController_ByIdx(target));
        return place == 0 || named?.BuildingData?.kind == place ? named : GetBuildingController_ByKind(place);
    }

    void HandOver(WORK_INFO work)
    {
        var type = (eCOMMAND_TYPE)work.COMMANDTYPE;
        var building = PlaceOf(type, work.TARGET_IDX);
        if (building?.BuildingData is not { } data || data.workInfo?.IDX == work.IDX) return;
        switch (type)
        {
            case eCOMMAND_TYPE.BUILD_TYPE: building.SetBuild(work); break;
            case eCOMMAND_TYPE.EXTEND_TYPE: building.SetUpgrade(work); break;
            case eCOMMAND_TYPE.REMOVE_TYPE: building.SetRemove(work); break;
            default: building.SetWorking(work); break;
        }
    }
}
