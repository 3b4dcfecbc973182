namespace GaleHarbour;

// Hands running and finished works to the buildings and ships that they belong to.
public sealed partial class TerritoryController
{
    /// <summary>Works that belong to the best building of a kind, whichever the order named.</summary>
    static readonly Dictionary<eCOMMAND_TYPE, int> _workPlaces = new()
    {
        [eCOMMAND_TYPE.ROYALSOCIETY_SKILL_TYPE] = KIND_BUILD_ROYALSOCIETY, [eCOMMAND_TYPE.HOSPITAL_TREATMENT_TYPE] = KIND_BUILD_HOSPITAL,
        [eCOMMAND_TYPE.POWCAMP_COAX_TYPE] = KIND_BUILD_POWCAMP, [eCOMMAND_TYPE.SUMMON_TORPEDO] = KIND_BUILD_TORPEDO, [eCOMMAND_TYPE.CRAFT_SUMMON] = KIND_BUILD_EMBASSY,
    };

    /// <summary>Where a finished work waits to be collected.</summary>
    static readonly Dictionary<eCOMMAND_TYPE, int> _rewardPlaces = new()
    {
        [eCOMMAND_TYPE.ARMY_TYPE] = KIND_BUILD_BARRACK, [eCOMMAND_TYPE.ARMY_TIERUP_TYPE] = KIND_BUILD_BARRACK, [eCOMMAND_TYPE.FORGE_TYPE] = KIND_BUILD_FORGE,
        [eCOMMAND_TYPE.CANNON_TYPE] = KIND_BUILD_BOOMHOUSE, [eCOMMAND_TYPE.HOSPITAL_TREATMENT_TYPE] = KIND_BUILD_HOSPITAL, [eCOMMAND_TYPE.POWCAMP_COAX_TYPE] = KIND_BUILD_POWCAMP,
    };

    public void SetWorkData_ByServer()
    {
        foreach (var work in Territory.Instance.WorkDic.Values.ToArray()) HandOver(work);
        foreach (var reward in Territory.Instance.WorkRewardStandbyDic.Values.ToArray())
            if (_rewardPlaces.TryGetValue((eCOMMAND_TYPE)reward.COMMANDTYPE, out var kind)) GetBuildingController_ByKind(kind)?.SetWorkRewardStandby(reward);
    }

    void HandOver(WORK_INFO work)
    {
        var type = (eCOMMAND_TYPE)work.COMMANDTYPE;
        var building = _workPlaces.TryGetValue(type, out var kind) ? GetBuildingController_ByKind(kind) : GetBuildingController_ByIdx(work.TARGET_IDX);
        if (building?.BuildingData is not { } data || data.workInfo?.IDX == work.IDX) return;
        switch (type)
        {
            case eCOMMAND_TYPE.BUILD_TYPE: building.SetBuild(work); break;
            case eCOMMAND_TYPE.EXTEND_TYPE: building.SetUpgrade(work); break;
            case eCOMMAND_TYPE.REMOVE_TYPE: building.SetRemove(work); break;
            case eCOMMAND_TYPE.ARMY_TYPE or eCOMMAND_TYPE.ARMY_TIERUP_TYPE or eCOMMAND_TYPE.SHIP_TYPE or eCOMMAND_TYPE.FORGE_TYPE or eCOMMAND_TYPE.CANNON_TYPE
                or eCOMMAND_TYPE.CRAFT_EQUIPMENT or eCOMMAND_TYPE.CRAFT_ITEM or eCOMMAND_TYPE.BUILDING_REPAIR_TYPE or eCOMMAND_TYPE.CRAFT_MATERIAL:
            case var _ when _workPlaces.ContainsKey(type): building.SetWorking(work); break;
        }
    }
}
