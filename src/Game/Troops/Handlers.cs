namespace GaleHarbour;

// Who lies in the hospital and who sits in the prison camp; and how the isle has fared.
public sealed partial class NrReceiveGame
{
    void GS_HOSPITAL_GET_ACK(Fb.GS_HOSPITAL_GET_ACK ack)
    {
        var hospital = User.Instance.Hospital_;
        hospital.Clear();
        for (var i = 0; i < Math.Min(ack.UnitKind.Count, ack.UnitCount.Count); i++)
            if (ack.UnitKind[i] > 0 && ack.UnitCount[i] >= 0) hospital.SetUnitCure(ack.UnitKind[i], ack.UnitCount[i], ack.UnitCureCount[i]);
        Territory.PushBuildingUpdated(KIND_BUILD_HOSPITAL);
        if (hospital.IsAbleCure()) Explain(Cure);
    }

    /// <summary>More have been hurt, or fewer wait.</summary>
    void GS_HOSPITAL_SET_ACK(Fb.GS_HOSPITAL_SET_ACK ack)
    {
        foreach (var (kind, count) in ack.UnitKind.Zip(ack.UnitCount))
            if (kind > 0 && count >= 0) User.Instance.Hospital_.SetUnitCure(kind, count, 0);
        Territory.PushBuildingUpdated(KIND_BUILD_HOSPITAL);
    }

    void GS_WORK_HOSPITAL_SET_ACK(Fb.GS_WORK_HOSPITAL_SET_ACK ack)
    {
        foreach (var (kind, count) in ack.UnitKind.Zip(ack.UnitCount))
            if (kind > 0 && count > 0) User.Instance.Hospital_.SetUnitCure(kind, 0, count);
        Territory.PushBuildingUpdated(KIND_BUILD_HOSPITAL);
    }

    const int Cure = 34, Prisoners = 35;

    /// <summary>Not to beginners, who have enough to learn.</summary>
    static void Explain(int lesson)
    {
        const int Castle = 3;
        if (Territory.Instance.GetCastleLevel() >= Castle) TutorialManager.Instance.OnNewTutorial(lesson);
    }

    // ---- prisoners

    void GS_POW_CAMP_GET_ACK(Fb.GS_POW_CAMP_GET_ACK ack)
    {
        foreach (var unit in ack.Units)
            if (unit is { UnitKind: > 0, UnitCount: >= 0 }) User.Instance.POWCamp_.SetPOWCampUnit(unit.UnitKind, unit.UnitCount);
        Territory.PushBuildingUpdated(KIND_BUILD_POWCAMP);
        if (User.Instance.POWCamp_.HasPow()) Explain(Prisoners);
    }

    void GS_POW_CAMP_SET_ACK(Fb.GS_POW_CAMP_SET_ACK ack)
    {
        foreach (var (kind, count) in ack.UnitKind.Zip(ack.UnitCount))
            if (kind > 0 && count >= 0) User.Instance.POWCamp_.SetPOWCampUnit(kind, count);
        Territory.PushBuildingUpdated(KIND_BUILD_POWCAMP);
    }

    /// <summary>Prisoners have gone: to the player's own troops, or home for a ransom.</summary>
    void GS_POW_CAMP_CONVERSION_ACK(Fb.GS_POW_CAMP_CONVERSION_ACK ack)
    {
        const int Joined = 0, Ransomed = 1;
        if (ack.CommandType is not (Joined or Ransomed)) return;
        for (var i = 0; i < ack.Units.Count; i++)
        {
            if (ack.Units[i] is not { UnitKind: > 0, UnitCount: > 0 } gone) continue;
            User.Instance.POWCamp_.AddPOWCampUnit(gone.UnitKind, -gone.UnitCount);
            if (ack.CommandType == Joined)
            {
                Territory.Instance.GetUnitCount(gone.UnitKind, out var held);
                Territory.Instance.SetUnitData(gone.UnitKind, held + gone.UnitCount);
            }
            if (ack.CommandType == Joined || i == 0)
                TellOfPrisoners(gone.UnitKind, ack.CommandType == Joined ? "UI_POWCAMP_RESULT_CONVERT_ALLY"
                    : "UI_POWCAMP_RESULT_CHANGE_RESOURCE");
        }
        if (ack.CommandType == Ransomed) User.Instance.assets.Set(ack.Bread, ack.Wood, ack.Silver, User.Instance.Gold);
        Territory.PushBuildingUpdated(KIND_BUILD_POWCAMP);
    }

    static void TellOfPrisoners(int kind, string key)
    {
        if (TableBarrackInfo.Instance.Get(kind) is { } row) PublicUIMethod.AddPopUpAlarmMsg(string.Format(Text(key), Text(row.Name)));
    }

    /// <summary>The talks are over; who found no room in the camp waits in the cave.</summary>
    void GS_WORK_POWCAMP_COMPLETE_NEW_ACK(Fb.GS_WORK_POWCAMP_COMPLETE_NEW_ACK ack)
    {
        var port = Territory.Instance;
        port.Results.RemoveWorkRewardStandby(ack.WorkID);
        if (ack.Result != 0)
        {
            LogRefusal(ack, ack.Result);
            return;
        }
        var kind = 0;
        for (var i = ack.Units.Count - 1; i >= 0; i--)
        {
            if (ack.Units[i] is not { UnitKind: > 0, UnitCount: >= 0 } troops) continue;
            port.GetUnitCount(kind = troops.UnitKind, out var before);
            port.SetUnitData(troops);
            TerritoryUnit_MovingUnit.BeginPOWCampToTroopsPlace(kind, troops.UnitCount - before);
        }
        if (TakeIntoCave(ack.StorageUnits, TerritoryUnit_MovingUnit.moveCaveType.POWCAMP))
            PublicUIMethod.AddPopUpAlarmMsg(Text("UI_MEALPLACE_TROOP_FULL_MESSAGE_08"));
        if (kind != 0)
        {
            PublicSoundMethod.PlayBarrackTrainSound(kind);
            User.Instance.POWCamp_.CompleteConversion(kind, ack.AddUnitCount);
            if (ack.AddUnitCount > 0) TellOfPrisoners(kind, "UI_POWCAMP_RESULT_CONVERT_ALLY");
        }
        Building(KIND_BUILD_POWCAMP)?.DeleteFreeWorking();
        Building(KIND_BUILD_POWCAMP)?.ChangeStateNormal();
        MainTopDlg.BattlePowerUpBuildKind = KIND_BUILD_POWCAMP;
        Territory.PushBuildingUpdated(KIND_BUILD_POWCAMP);
    }

    // ---- counters; new ones tell of new patients and prisoners

    void GS_USER_LIMIT_COUNT_SET_ACK(Fb.GS_USER_LIMIT_COUNT_SET_ACK ack)
    {
        if (ack.UserLimitCount is not { } count) return;
        User.Instance.Limits.SetUserLimitCountInfo(count);
        if (count.CountType is >= FirstEventReward and <= LastEventReward) PublicUIMethod.RefreshCombineEventUI();
        if (count.CurCount < 1) return;
        switch ((eUSER_LIMIT_COUNTTYPE)count.CountType)
        {
            case eUSER_LIMIT_COUNTTYPE.eUSER_LIMIT_COUNTTYPE_POWCAMP_NEW:
                SendBytes<Fb.GS_POW_CAMP_GET_REQ>();
                TerritoryUnit_MovingUnit.BeginDockToPOWCamp(1);
                break;
            case eUSER_LIMIT_COUNTTYPE.eUSER_LIMIT_COUNTTYPE_HOSPITAL_NEW:
                SendBytes<Fb.GS_HOSPITAL_GET_REQ>();
                TerritoryUnit_MovingUnit.BeginDockToHospital(0);
                break;
        }
    }

    const int FirstEventReward = 201, LastEventReward = 300;

    /// <summary>A ticket gives more of something that is counted.</summary>
    void GS_ITEM_USER_LIMIT_COUNT_ACK(Fb.GS_ITEM_USER_LIMIT_COUNT_ACK ack)
    {
        if (ack.UserLimitCount is { } count) User.Instance.Limits.SetUserLimitCountInfo(count);
    }

    void GS_USER_LIMIT_COUNT_GET_ACK(Fb.GS_USER_LIMIT_COUNT_GET_ACK ack)
    {
        foreach (var count in ack.UserLimitCount)
            User.Instance.Limits.SetUserLimitCountInfo(count);
    }

    void GS_ISLE_STATUS_GET_ACK(Fb.GS_ISLE_STATUS_GET_ACK ack)
    {
        if (ack.Result == 0) Port?.UseCallback_ForShowFire(ack.IsleStatus);
    }
}
