using static GaleHarbour.GameDefine;

namespace GaleHarbour;

// Works of the port that have ended.
public sealed partial class NrReceiveGame
{
    void GS_STATUSDLG_SHIP_TARGET_NAME_ACK(Fb.GS_STATUSDLG_SHIP_TARGET_NAME_ACK ack) => FleetTargets.Take(ack);

    void GS_WORK_COMPLETE_NFY(Fb.GS_WORK_COMPLETE_NFY nfy)
    {
        var (port, type) = (Territory.Instance, (eCOMMAND_TYPE)nfy.CommandType);
        var work = port.Works.GetWorkInfo(nfy.IDX);
        if (type == eCOMMAND_TYPE.SHIP_LEVELUP_TYPE)
        {
            // It first waits to be collected; only then the ship has risen.
            if (work != null) port.Works.RemoveWorkData(nfy.IDX);
            if (work != null || port.Results.GetWorkRewardStandbyByIdx(nfy.IDX) is not { } waiting) return;
            port.Results.RemoveWorkRewardStandby(nfy.IDX);
            work = new() { IDX = nfy.IDX, TARGET_IDX = waiting.TARGET_IDX, SHIP_ID = waiting.SHIP_ID, KIND = waiting.KIND,
                COMMANDTYPE = waiting.COMMANDTYPE };
        }
        if (work == null)
        {
            if (type == eCOMMAND_TYPE.EQUIPMENT_PLUNDER_TYPE) port.Plunder.CompleteWorkPlunderEquipInfo(nfy.IDX);
            return;
        }

        if (type == eCOMMAND_TYPE.BUFF_WORK) port.Works.RemoveBuffWork(work);
        port.Works.RemoveWorkData(nfy.IDX);
        port.Works.RemoveWorkInstant(nfy.IDX);
        port.Workers.RefreshWorkSlot(nfy.IDX);
        SetItems(ItemTrace.OrderDone, nfy.CurrentItem);
        port.SetProductionStartTimeByIdx(work.TARGET_IDX, nfy.ProductionStartTime);

        work.COMPLETETIME = work.STARTTIME;   // one that ends where it began has ended
        PortWork.Of(type)?.DoneSound?.Invoke();
        if (PortWork.Of(type)?.Ended is { } end) end(nfy, work);
        else ShowAgain(work);
        Building(work)?.DeleteFreeWorking();
        Territory.PushBuildingUpdated(port.GetBuildInfoFromID(work.TARGET_IDX)?.i32BuildKind ?? 0);
        WorkNews.Tell(work, WorkChange.Ended);
        TutorialManager.Instance.OnClear(TutorialStep_Type.WAIT_FOR_WORKCOMPLETE, nfy.CommandType.ToString(), nfy.Kind.ToString());
        Territory.PushBuildingUpdated(0);
    }

    internal static void TellBuilding(string key, WORK_INFO work)
    {
        if (TableBuildingInfo.Instance.Get(work.KIND) is { } row)
            PublicUIMethod.AddPopUpAlarmMsg(string.Format(Text(key), Text(row.buildingName)));
    }

    internal static void EndBuilding(Fb.GS_WORK_COMPLETE_NFY nfy, WORK_INFO work)
    {
        Building(work)?.SetBuild(work);
        TellBuilding("UI_MESSAGE_COMPLETE_CONSTRUCT", work);
        MainTopDlg.BattlePowerUpBuildKind = work.KIND;
    }

    internal static void EndItemPeriod(Fb.GS_WORK_COMPLETE_NFY nfy, WORK_INFO work)
    {
        Inventory.Instance.DeleteItemActiveBuffData(nfy.Kind);
        RunningWorks.PushWorksUpdated();
    }

    internal static void EndUpgrade(Fb.GS_WORK_COMPLETE_NFY nfy, WORK_INFO work)
    {
        if (Territory.Instance.GetBuildInfoFromID(work.TARGET_IDX) is not { } build) return;
        // Steps within a level count up; a new level begins without one.
        var (level, step) = ((int)nfy.Value1, build.i32Level == nfy.Value1 ? build.i32SubLevel + 1 : 0);
        (build.i32Level, build.i32SubLevel) = (level, step);
        Territory.Instance.RegisterBuffs(build.i32BuildKind);
        if (build.i32BuildKind is KIND_BUILD_CASTLE or KIND_BUILD_RAMPART
            && TableBuildingInfo.Instance.Get(build.i32BuildKind, level, step) is { } row) build.durability = row.Durability;
        if (build.i32BuildKind == KIND_BUILD_CASTLE)
        {
            GameFramework.Instance.SetLoadingLevel(level);
            if (level > BuildingMenu.ShieldedCastle) Bag.SetItemNum(ItemTrace.CastleRaised, NEWCOMERS_PASS_ITEM_KIND, 0);
        }

        MainTopDlg.BattlePowerUpBuildKind = build.i32BuildKind;
        if (Building(work) is { BuildingData: { } shown } building)
        {
            building.SetUpgrade(work);
            (shown.Level, shown.SubLevel) = (level, step);
            shown.Durability = build.durability;   // after the level, by which fires are judged
            building.UpdateLevelFlag();
        }
        Port?.CheckBuildingHeadUpIcon();
        Port?.CheckBuildingUnlockReady();
        Port?.UpdateAllCastleInfo();
        if (build.i32BuildKind == KIND_BUILD_CASTLE) EventDirectionQueueManager.Instance.Add(new CastleLevelUpDirection());
        else if (!OpenBuildingDlg.WorkComplete(work)) TellBuilding("UI_MESSAGE_COMPLETE_UPGRADE", work);
    }

    internal static void EndRemoval(Fb.GS_WORK_COMPLETE_NFY nfy, WORK_INFO work)
    {
        Building(work)?.SetRemove(work);
        Territory.Instance.RemoveBuild((short)nfy.Value1);
        Port?.DeleteBuilding((short)nfy.Value1);
    }

    internal static void EndRepair(Fb.GS_WORK_COMPLETE_NFY nfy, WORK_INFO work)
    {
        if (Building(work)?.BuildingData is { } building) building.Durability = (int)nfy.Value1;
        if (nfy.GoldCur > 0) User.Instance.assets.Set(eAsset.Gold, nfy.GoldCur);
        PublicUIMethod.AddPopUpAlarmMsg(Text((eCOMMAND_TYPE)nfy.CommandType == eCOMMAND_TYPE.BUILDING_REPAIR_TYPE
            ? "UI_MESSAGE_COMPLETE_REPAIR" : "UI_CASTLE_ENDURANCE_EXTINGUISH_MESSAGE"));
        Building(work)?.SetWorking(work);
        Building(work)?.CheckNeedRepair();
    }

    internal static void EndTraining(Fb.GS_WORK_COMPLETE_NFY nfy, WORK_INFO work)
    {
        Building(work)?.SetWorking(work);
        if (nfy.Kind >= 1) Territory.Instance.Results.TakeTroops((eCOMMAND_TYPE)nfy.CommandType, nfy.Kind, nfy.Num);
        TutorialManager.Instance.ResetGuide(20);
    }

    internal static void EndForging(Fb.GS_WORK_COMPLETE_NFY nfy, WORK_INFO work)
    {
        Building(work)?.SetWorking(work);
        if (nfy.Kind >= 1)
            Territory.Instance.Results.TakeArms((eCOMMAND_TYPE)nfy.CommandType, nfy.Kind,
                nfy.Num - Inventory.Instance.GetItemNum(nfy.Kind));
    }

    internal static void EndResearch(Fb.GS_WORK_COMPLETE_NFY nfy, WORK_INFO work)
    {
        var tree = User.Instance.rsSkillTree;
        tree.AddSkill(nfy.Kind, nfy.Num, false);
        tree.SetWork(nfy.Kind, 0);
        tree.RefreshTable();
        if (TableRoyalSocietyUIInfo.Instance.Get(nfy.Kind) is { } row)
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_MESSAGE_COMPLETE_RESEARCH_FORMAT"),
                $"{row.GetGroupName2()}: {Text(row._name)}"));
        TutorialManager.Instance.ResetGuide(36);
        MainTopDlg.BattlePowerUpBuildKind = KIND_BUILD_ROYALSOCIETY;
        Building(work)?.SetWorking(work);
    }

    internal static void EndStay(int buildKind, WORK_INFO work, string? notice)
    {
        Building(work)?.SetWorking(work);
        if (notice != null) PublicUIMethod.AddPopUpAlarmMsg(Text(notice));
        MainTopDlg.BattlePowerUpBuildKind = buildKind;
    }

    internal static void EndShipbuilding(Fb.GS_WORK_COMPLETE_NFY nfy, WORK_INFO work)
    {
        Building(work)?.SetWorking(work);
        if (TableShipInfo.Instance.Get(nfy.Kind, 1) is { } row)
            PublicUIMethod.AddPopUpAlarmMsg(string.Format(Text("UI_MESSAGE_COMPLETE_SHIPBUILDING_FORMAT"), Text(row.strName)));
    }

    internal static void EndShipUpgrade(Fb.GS_WORK_COMPLETE_NFY nfy, WORK_INFO work)
    {
        Ship(work)?.SetUpgrade(work);
        if (User.Instance.Ships.GetShipFromShipID(work.TARGET_IDX) is not { } ship) return;
        ship.SetShipUpgradeInfo(nfy.SkillKind, nfy.Num);
        ship.RefreshShipUpgrades();
        PublicUIMethod.AddPopUpAlarmMsg(Text("UI_MESSAGE_COMPLETE_SHIPUPGRADE"));
        Ship(work)?.ShowHeadupDlg();
        TellShips();
    }

    internal static void EndShipLevelUp(Fb.GS_WORK_COMPLETE_NFY nfy, WORK_INFO work)
    {
        Ship(work)?.SetLevelUp(work);
        if (User.Instance.Ships.GetShipFromShipID(work.TARGET_IDX) is { } ship) Rise(ship, nfy.Num, nfy.Value1);
    }

    internal static void EndCoolTime(Fb.GS_WORK_COMPLETE_NFY nfy, WORK_INFO work)
    {
        Ship(work)?.SetCoolTime(work);
        if (User.Instance.Ships.GetShipFromShipID(work.TARGET_IDX) != null)
            PublicUIMethod.AddPopUpAlarmMsg(Text("UI_MESSAGE_COMPLETE_SHIPCOOLTIME"));
    }

    /// <summary>A ship that was given up comes back, or is lost for good.</summary>
    internal static void EndRecovery(Fb.GS_WORK_COMPLETE_NFY nfy, WORK_INFO work)
    {
        var back = (int)nfy.Value1 != 0;
        if (!back) User.Instance.Ships.RemoveShip(nfy.TargetIDX);
        else if (User.Instance.Ships.SetRecoveryShip(nfy.TargetIDX, (int)nfy.Value2) is { } ship)
            Territory.Instance.MakeTerritoryShip(ship.shipUID, ship.shipKind);
        if (back) User.Instance.assets.Set(eAsset.Gold, nfy.GoldCur);
        PublicUIMethod.SetPopUpAlarmMsg(Text(back ? "RESTORE_SUCCESS" : "RESTORE_REFRESH"));
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.ShipDataUpdated, 0);
        Territory.PushBuildingUpdated(KIND_BUILD_DOCK);
    }

    // ---- results that wait to be collected

    void GS_WORK_REWARD_STANDBY_NFY(Fb.GS_WORK_REWARD_STANDBY_NFY nfy)
    {
        var port = Territory.Instance;
        if (nfy.Result == -10)
        {
            port.Results.RemoveWorkRewardStandby(nfy.IDX);
            Port?.UpdateWorkRewardStandbyIcon();
        }
        if (nfy.Result != 0) return;

        var result = new WORK_REWARD_STANDBY { IDX = nfy.IDX, UID = User.Instance.UID, TARGET_IDX = nfy.TargetIDX, KIND = nfy.Kind,
            COMMANDTYPE = (byte)nfy.CommandType, COUNT = nfy.Num };
        port.Results.AddWorkRewardStandby(result);
        var work = port.Works.GetWorkInfo(nfy.IDX);
        var spedUp = port.Works.RemoveWorkInstant(nfy.IDX);
        port.Works.RemoveWorkData(nfy.IDX);
        if (work != null)
        {
            work.COMPLETETIME = work.STARTTIME;
            if (RunningWorks.IsShipCommand((eCOMMAND_TYPE)work.COMMANDTYPE)) ShowAgain(work);
            WorkNews.Tell(work, WorkChange.Ended);
        }
        if ((eCOMMAND_TYPE)nfy.CommandType == eCOMMAND_TYPE.HOSPITAL_TREATMENT_TYPE) SendBytes<Fb.GS_HOSPITAL_GET_REQ>();
        if (WorkNews.Tell(result, WorkChange.Waits).IsFetched || spedUp)
        {
            User.Instance.SendGS_WORK_REWARD_REQ(nfy.IDX);
            return;
        }
        if (Port is not { } scene) return;
        scene.UpdateWorkRewardStandbyIcon(result.COMMANDTYPE, result.IDX, result.TARGET_IDX);
        if (scene.GetBuildingController_ByIdx(result.TARGET_IDX) is not { } building) return;
        building.SetWorkRewardStandby(result);
        if (building == TerritoryBuildingController.CurBuildingController) Open<MainBuildSelectDlg>()?.Close();
    }

    void GS_WORK_REWARD_STANDBY_COMPLETE_NFY(Fb.GS_WORK_REWARD_STANDBY_COMPLETE_NFY nfy) =>
        Territory.Instance.Results.CompleteWorkRewardStandby(nfy.IDX);
    void GS_WORK_REWARD_STANDBY_UNIT_COMPLETE_NFY(Fb.GS_WORK_REWARD_STANDBY_UNIT_COMPLETE_NFY nfy) =>
        Territory.Instance.Results.CompleteUnitWorkRewardStandby(nfy);

    /// <summary>The cured go back to the camp; whom it cannot feed goes into the cave.</summary>
    void GS_WORK_HOSPITAL_COMPLETE_NEW_ACK(Fb.GS_WORK_HOSPITAL_COMPLETE_NEW_ACK ack)
    {
        var (port, hospital) = (Territory.Instance, User.Instance.Hospital_);
        port.Results.TakeResult(ack.WorkID);
        foreach (var troops in ack.MealPlaceUnits)
        {
            if (troops is not { UnitKind: > 0, UnitCount: >= 0 }) continue;
            port.GetUnitCount(troops.UnitKind, out var before);
            port.SetUnitData(troops);
            TerritoryUnit_MovingUnit.BeginHospitalToTroopsPlace(troops.UnitKind, troops.UnitCount - before);
        }
        hospital.Clear();
        foreach (var hurt in ack.HospitalUnits)
            if (hurt is { UnitKind: > 0, UnitCount: >= 0 }) hospital.SetUnitCure(hurt.UnitKind, hurt.UnitCount, hurt.UnitCureCount);

        if (TakeIntoCave(ack.StorageUnits, TerritoryUnit_MovingUnit.moveCaveType.HOSPITAL))
            PublicUIMethod.AddPopUpAlarmMsg(Text("UI_MEALPLACE_TROOP_FULL_MESSAGE_08"));
        MainTopDlg.BattlePowerUpBuildKind = KIND_BUILD_HOSPITAL;
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.CaveStorage, 0);
        Territory.PushBuildingUpdated(KIND_BUILD_HOSPITAL);
    }

    // ---- works that do not belong to the port

    void GS_WORK_MASTER_BUFF_SUPPORT_COMPLETE_ACK(Fb.GS_WORK_MASTER_BUFF_SUPPORT_COMPLETE_ACK ack)
    {
        if (ack.Result != 0 || ack.Master is not { } master) return;
        User.Instance.SupportedMasters.RemoveMaster(master.Kind);
        User.Instance.SupportedMasters.UpdateBuff();
    }

    void GS_WORK_GUILD_ACTIVE_SKILL_COMPLETE_ACK(Fb.GS_WORK_GUILD_ACTIVE_SKILL_COMPLETE_ACK ack)
    {
        if (ack.Result != 0) return;
        Territory.Instance.Works.RemoveWorkData(ack.WorkID);
        Territory.Instance.Works.RemoveWorkInstant(ack.WorkID);
        GuildManager.Instance.RemoveActiveSkillBuff(ack.BuffKind);
        GuildManager.Instance.RefreshActiveSkillBuffs();
    }

    /// <summary>The leader of a rally has shortened the wait for its fleets.</summary>
    void GS_WORK_ASSEMBLE_ACCELERATION_ACK(Fb.GS_WORK_ASSEMBLE_ACCELERATION_ACK ack)
    {
        var leads = ack.LeaderID == User.Instance.UID;
        if (ack.Result == RallyResult.TooLate && leads) PublicUIMethod.SetPopUpAlarmMsg(Text("ASSEMBLE_SPEEDUP_ERROR"));
        if (ack.Result != 0) return;
        if (leads && (ack.ItemKind < 1 || ack.ItemCount < 1)) User.Instance.assets.Set(eAsset.Gold, ack.Gold);
        else if (leads)
            Inventory.Instance.AddItemNum(ItemTrace.RallySpedUp, ack.ItemKind, -ack.ItemCount);
        PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("ASSEMBLE_NOTIFY_SPEEDUP"), PublicMethod.TimeToString(-ack.AccTime)));
    }
}
