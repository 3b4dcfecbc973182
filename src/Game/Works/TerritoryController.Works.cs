namespace GaleHarbour;

// Hands running and finished works to the buildings and ships that they belong to.
public sealed partial class TerritoryController
{
    public void SetWorkData_ByServer()
    {
        foreach (var work in Territory.Instance.Works.WorkDic.Values.ToArray()) HandOver(work);
        foreach (var reward in Territory.Instance.Results.WorkRewardStandbyDic.Values.ToArray())
            GetBuildingController_ByKind(OrderKind.Of((eCOMMAND_TYPE)reward.COMMANDTYPE).Place)?.SetWorkRewardStandby(reward);
    }

    void HandOver(WORK_INFO work)
    {
        var type = (eCOMMAND_TYPE)work.COMMANDTYPE;
        var place = OrderKind.Of(type).Place;   // the best building of a kind, whichever the order named
        var building = place != 0 ? GetBuildingController_ByKind(place) : GetBuildingController_ByIdx(work.TARGET_IDX);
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
