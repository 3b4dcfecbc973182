namespace GaleHarbour;

// What has happened while the connection was lost.
public sealed partial class Territory
{
    /// <summary>Brings the port up to date without building it anew.</summary>
    public void TakeReconnectData(Fb.GS_RECONNECT_DATA_NFY now)
    {
        var castle = GetCastleLevel();
        Workers.SetWorkSlotExpireTime(now.SlotWorkExpireTime);
        foreach (var forest in now.ForestInfo) AddForestData(forest);
        List<Fb.WORK> works = [];
        foreach (var work in now.WorkInfo)
            works.Add(work);
        Works.RefreshWorks(works);

        HashSet<long> standing = [];
        foreach (var build in now.BuildInfo)
        {
            standing.Add(build.IDX);
            Refresh(build);
        }
        if (standing.Count > 0)   // a server that sends none has nothing to say about them
            foreach (var gone in BuildingDic.Values.Where(build => !standing.Contains(build.i64IDX)).ToArray()) TakeDown(gone);

        List<WORK_REWARD_STANDBY> rewards = [];
        foreach (var reward in now.WorkRewards)
            rewards.Add(new(reward) { UID = User.Instance.UID, SHIP_ID = 0 });
        Results.AddAllWorkRewardStandby(rewards);
        foreach (var troops in now.UnitInfo) SetUnitData(troops);   // after the results: those that were fetched are among them

        Plunder.ClearWorkPlunderEquipData();
        foreach (var equip in now.WorkPlunderEquipInfo) Plunder.AddPlunderEquipWorkData(new(equip));

        TerritoryController.Instance?.TakeUp();
        if (GetCastleLevel() > castle) EventDirectionQueueManager.Instance.Add(new CastleLevelUpDirection());
        Send_GS_SHIP_GET_REQ();   // ships may have come, gone and risen
    }

    /// <summary>It was torn down meanwhile, or the server broke off before it had saved the order.</summary>
    void TakeDown(BUILD_INFO gone)
    {
        RemoveBuild(gone.i16PosIndex);
        TerritoryController.Instance?.ReleaseBuilding(gone.i16PosIndex);
    }

    void Refresh(Fb.BUILD build)
    {
        var (known, port) = (GetBuildInfoFromID(build.IDX), TerritoryController.Instance);
        if (known == null)   // it was begun, and the answer got lost with the connection
        {
            AddBuildingData(build);
            port?.CreateBuilding(BuildingDic[build.PosIndex]);
            return;
        }
        var shown = port?.GetBuildingController_ByIdx(build.IDX);
        if (!known.needToUpdate(build) && (shown?.BuildingData == null || (sbyte)shown.BuildingData.status == build.Status)) return;
        if (Works.GetWorkIDXFromObjectID(build.IDX) != -1) return;   // its work tells what becomes of it
        AddBuildingData(build);
        if (shown == null) return;
        var opens = GameMain.IsTerritoryStage && build.Status == (sbyte)TerritoryBuilding.Status.NORMAL
            && shown.BuildingData?.status == TerritoryBuilding.Status.UNLOCKREADY;
        shown.BuildingData = new(BuildingDic[build.PosIndex]);
        shown.ChangeStateNormal();
        shown.UpdateAll();
        if (opens) shown.StartUnLockEffect();
    }
}
