namespace GaleHarbour;

// Answers to the orders that the player gives to the port.
public sealed partial class NrReceiveGame
{
    static TerritoryController? Port => TerritoryController.Instance;
    static TerritoryBuildingController? Building(int kind) => Port?.GetBuildingController_ByKind(kind);
    static TerritoryBuildingController? Building(WORK_INFO work) => Port?.GetBuildingController_ByIdx(work.TARGET_IDX);
    static TerritoryObjectController? Ship(WORK_INFO work) => Port?.GetShipController(work.TARGET_IDX);
    static T? Open<T>() where T : UIForm => UIFormManager.Instance.FindUIForm<T>() is { Visible: true } form ? form : null;

    void GS_COMMAND_ACK(Fb.GS_COMMAND_ACK ack)
    {
        var (type, refused, stocks) = ((eCOMMAND_TYPE)ack.CommandType, ack.Result != 0, User.Instance.assets);
        if (refused && type != 0) stocks.Reset(ack.Bread, ack.Wood, ack.Silver, ack.Gold);   // one without a kind only says why not
        else if (!refused) stocks.Set(ack.Bread, ack.Wood, ack.Silver, ack.Gold);
        SetItems(ItemTrace.Order, ack.CurrentItem);
        if (refused)
        {
            GS_COMMAND_ACK_ERROR(ack, type);
            return;
        }

        // An upgrade opens it again, with other buttons
        if (Open<MainBuildSelectDlg>() is { } menu && menu.BuildKind == ack.Kind) menu.Close();
        if (type is eCOMMAND_TYPE.ACCELERATION or eCOMMAND_TYPE.ACCELERATION_GOLD or eCOMMAND_TYPE.ACCELERATION_NPC)
            GS_COMMAND_ACK_ACCELERATE(ack);
        else if (type == eCOMMAND_TYPE.BUFF_WORK) Territory.Instance.Works.AddBuffWork(getWorkInfo(ack));
        else if (PortWork.Of(type)?.Begun is { } show)   // others have changed no more than stocks and items
        {
            var work = getWorkInfo(ack);
            // What is done at once takes no builder from his work
            if (RunningWorks.IsWorkerCommand(type) && work.COMPLETETIME > work.STARTTIME)
                Territory.Instance.Workers.SetWorkToWorkSlot(work.Slot, work);
            Territory.Instance.Works.AddWorkData(work);
            Territory.Instance.Works.AddWorkInstant(work.IDX);
            show(ack, work);
            WorkNews.Tell(work, WorkChange.Begun);
        }
        TutorialManager.Instance.OnClear(TutorialStep_Type.WAITFORWORK, ack.CommandType.ToString());
        RunningWorks.PushWorksUpdated();
    }

    static WORK_INFO getWorkInfo(Fb.GS_COMMAND_ACK ack) => new WORK_INFO
    {
        IDX = ack.WORKIDX, UID = User.Instance.UID, COMMANDTYPE = (byte)ack.CommandType, STARTTIME = ack.StartTime,
        COMPLETETIME = ack.CompleteTime, TARGET_IDX = ack.TARGETIDX, COUNT = ack.Cnt, KIND = ack.Kind,
    }.Take(ack.Value1, ack.Value2);

    /// <summary>The counts that the server has after an order or a work.</summary>
    static void SetItems(ItemTrace trace, Records<Fb.ITEM> totals)
    {
        foreach (var item in totals)
            if (item is { ItemKind: > 0, ItemNum: >= 0 }) Inventory.Instance.SetItem(trace, item.ItemKind, item.ItemNum, 0, 0);
        if (totals.Count > 0) GameEventController.Instance.PushUpdatedEvent(eGameEvent.Items, 0);
    }

    /// <summary>A new building stands at once, unless the server gives it time.</summary>
    internal static void GS_COMMAND_ACK_BUILD(Fb.GS_COMMAND_ACK ack, WORK_INFO work)
    {
        Territory.Instance.BuildingDic[ack.PosIndex] = new()
        {
            i64IDX = ack.TARGETIDX, i16PosIndex = ack.PosIndex, i32BuildKind = ack.Kind, i32Level = 1,
            i64Production_StartTime = ack.CompleteTime,
        };
        Territory.Instance.RegisterBuffs(ack.Kind);
        if (Port is not { } port) return;
        port.CreateBuilding(ack.TARGETIDX, ack.Kind, ack.PosIndex);
        if (port.GetBuildingController_ByIdx(ack.TARGETIDX) is not { } building) return;
        if (ack.StartTime != ack.CompleteTime) building.SetBuild(work);
        else building.AttachEffect(KIND_OBJ.FX_Territory_BuildComplete_End, false, false);
        GameEventController.Instance.PushDispatchedEvent(eGameEvent.HeadupDlgCreated_Building,
            new UIFormManager.HeadupDlgParam_Building(building.Node, ack.Kind, ack.PosIndex));
    }

    internal static void GS_COMMAND_ACK_EXTEND(Fb.GS_COMMAND_ACK ack, WORK_INFO work)
    {
        if (Building(work) is not { } building) return;
        building.SetUpgrade(work);
        // The menu now offers to speed the work up.
        if (ack.StartTime != ack.CompleteTime && work.Left > Territory.Instance.GetBuildUpgradeFreeTimeSec())
            MainBuildSelectDlg.OpenOver(building, silent: true);
        Port?.UpdateAllBuilding();
        Port?.CheckBuildingHeadUpIcon();
    }

    internal static void Produce(Fb.GS_COMMAND_ACK ack, WORK_INFO work)
    {
        Building(work)?.SetWorking(work);
        Territory.PushBuildingUpdated(Territory.Instance.GetBuildInfoFromID(work.TARGET_IDX)?.i32BuildKind ?? 0);
    }

    internal static void GS_COMMAND_ACK_ARMY(Fb.GS_COMMAND_ACK ack, WORK_INFO work)
    {
        WorkIn(KIND_BUILD_BARRACK, work);
        // A higher tier is made of these.
        foreach (var (kind, count) in (ReadOnlySpan<(long, long)>)[(ack.Value3, ack.Value4), (ack.Value5, ack.Value6)])
            if (kind > 0 && count > 0 && Territory.Instance.GetUnitData((int)kind) is { } troops)
                Territory.Instance.SetUnitData((int)kind, troops.i32Cnt - (int)count);
    }

    internal static void GS_COMMAND_ACK_SUMMON_TORPEDO(Fb.GS_COMMAND_ACK ack, WORK_INFO work)
    {
        Produce(ack, work);
        foreach (var item in ack.CurrentItem)
            if (item.ItemKind == ack.Kind) return;   // the answer has told the new count
        Inventory.Instance.AddItemNum(ItemTrace.TorpedoSummoned, ack.Kind, -ack.Cnt);
    }

    internal static void GS_COMMAND_ACK_ROYALSOCIETY(Fb.GS_COMMAND_ACK ack, WORK_INFO work)
    {
        User.Instance.rsSkillTree.SetWork(ack.Kind, work.IDX);
        Building(KIND_BUILD_ROYALSOCIETY)?.SetWorking(work);
    }

    internal static void GS_COMMAND_ACK_ISLE_FIRE(Fb.GS_COMMAND_ACK ack, WORK_INFO work)
    {
        User.Instance.rsSkillTree.AddSkill(ack.Kind, ack.Cnt, false);
        Building(KIND_BUILD_CASTLE)?.SetWorking(work);
    }

    internal static void GS_COMMAND_ACK_DURABILITY(Fb.GS_COMMAND_ACK ack, WORK_INFO work)
    {
        Replace(work);
        if (Territory.Instance.GetBuildInfo(KIND_BUILD_CASTLE) is not { } castle) return;
        (castle.durability, castle.accelerate_start) = ((int)ack.Value1, ack.Value2);
        if (Building(KIND_BUILD_CASTLE)?.BuildingData is { } shown) shown.Durability = castle.durability;
        Port?.CheckRampartDurability_ForShowFire();
    }

    /// <summary>The castle's walls were mended, in part or, for gold, altogether.</summary>
    void GS_BUILDING_DURABILITY_REPAIR_ACK(Fb.GS_BUILDING_DURABILITY_REPAIR_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        User.Instance.assets.Set(eAsset.Gold, ack.RemainGold);
        SetDurability(ack.BuildID, ack.BuildDurability, ack.RepairTime);
    }

    void GS_CASTLE_DURABILITY_REPAIR_ACK(Fb.GS_CASTLE_DURABILITY_REPAIR_ACK ack)
    {
        if (!Refused(ack, ack.Result)) SetDurability(ack.BuildID, ack.BuildDurability, ack.AccelerateStart);
    }

    /// <summary>Somebody has fired at the port, or its fire goes on; the message brings the work that goes with it.</summary>
    void GS_BUILDING_DURABILITY_SET_NFY(Fb.GS_BUILDING_DURABILITY_SET_NFY nfy)
    {
        WORK_INFO work =
            new() { IDX = nfy.WorkID, UID = User.Instance.UID, COMMANDTYPE = (byte)nfy.WorkType, STARTTIME = nfy.StartTime,
                COMPLETETIME = nfy.CompleteTime };
        if (!Territory.Instance.Works.RefreshWorkInfo(work)) Territory.Instance.Works.AddWorkData(work);
        SetDurability(nfy.BuildID, nfy.BuildDurability, nfy.RepairTime);
    }

    /// <param name="mended">When somebody last began to mend; the castle keeps that for all buildings.</param>
    static void SetDurability(long building, int durability, long mended)
    {
        Territory.Instance.GetBuildInfo(KIND_BUILD_CASTLE)?.accelerate_start = mended;
        Territory.Instance.GetBuildInfoFromID(building)?.durability = durability;
        if (Port?.GetBuildingController_ByIdx(building) is { BuildingData: { } shown } there)
        {
            shown.Durability = durability;
            there.CheckNeedRepair();
        }
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.BuildingDataUpdated, 0);
    }

    /// <summary>Raiders have emptied fields, which begin to grow anew.</summary>
    void GS_BUILD_PLUNDER_SET_ACK(Fb.GS_BUILD_PLUNDER_SET_ACK ack)
    {
        foreach (var field in ack.BuildPlunder) Territory.Instance.SetProductionStartTime(field.BuildingIndex, field.ProductionStartTime);
        if (ack.BuildPlunder.Count > 0) Territory.Instance.UpdateProductionState();
    }

    internal static void GS_COMMAND_ACK_BUILDING_REPAIR(Fb.GS_COMMAND_ACK ack, WORK_INFO work)
    {
        Building(KIND_BUILD_RAMPART)?.SetWorking(work);
        PublicSoundMethod.PlayCompleteBuild();
    }

    internal static void ShowWork(Fb.GS_COMMAND_ACK ack, WORK_INFO work) => ShowAgain(work);

    internal static void WorkOnShip(Fb.GS_COMMAND_ACK ack, WORK_INFO work)
    {
        ShowAgain(work);
        Ship(work)?.RunUpgradeAni();
    }

    /// <summary>At the building that the order named, or else at one that does such works.</summary>
    internal static void WorkInPlace(Fb.GS_COMMAND_ACK ack, WORK_INFO work) =>
        WorkIn(OrderKind.Of((eCOMMAND_TYPE)work.COMMANDTYPE).Place, work);

    static void WorkIn(int buildKind, WORK_INFO work)
    {
        (Building(work) ?? Building(buildKind))?.SetWorking(work);   // there may be several of a kind
        Territory.PushBuildingUpdated(buildKind);
    }

    /// <summary>A shield on top of one that lies there makes it last longer.</summary>
    internal static void GS_COMMAND_ACK_ISLE_SHIELD(Fb.GS_COMMAND_ACK ack, WORK_INFO work)
    {
        if (Territory.Instance.Works.GetWorkInfo(work.IDX) is { } known)
            (known.KIND, known.COMPLETETIME) = (work.KIND, Math.Max(known.COMPLETETIME, work.COMPLETETIME));
        RunningWorks.PushWorksUpdated();
    }

    /// <summary>An effect begins, in the place of one of its sort, whoever has called for it.</summary>
    internal static void GS_COMMAND_ACK_ITEM_PERIOD_USE(Fb.GS_COMMAND_ACK ack, WORK_INFO work)
    {
        if (Territory.Instance.Works.GetWorkInfo(work.IDX) is { } before) Inventory.Instance.DeleteItemActiveBuffData(before.KIND);
        Inventory.Instance.SetItemActiveBuffData(work.KIND, 0);
        Replace(work);
        RunningWorks.PushWorksUpdated();
    }

    internal static void GS_COMMAND_ACK_SHIELD_RESTRICTION(Fb.GS_COMMAND_ACK ack, WORK_INFO work)
    {
        var more = Replace(work);
        PublicUIMethod.AddPopUpAlarmMsg(more ? string.Format(Text("CHAOTIC_ADD"), PublicMethod.TimeToString(ack.Value1))
            : Text("CHAOTIC_START"));
        RunningWorks.PushWorksUpdated();
    }

    /// <summary>Puts the new record of a work in the place of an older one.</summary>
    static bool Replace(WORK_INFO work)
    {
        var port = Territory.Instance;
        if (port.Works.GetWorkInfo(work.IDX) == work) return false;
        port.Works.RemoveWorkData(work.IDX);
        port.Works.RemoveWorkInstant(work.IDX);
        port.Works.AddWorkData(work);
        port.Works.AddWorkInstant(work);
        return true;
    }

    /// <summary>The answer names the work that was sped up, with its new times.</summary>
    static void GS_COMMAND_ACK_ACCELERATE(Fb.GS_COMMAND_ACK ack)
    {
        if (Territory.Instance.Works.GetWorkInfo(ack.WORKIDX) is not { } work) return;
        if (ack.Value3 >= 1) work.AccTime = ack.Value3;
        SpeedUp(work, ack.StartTime, ack.CompleteTime);
    }

    /// <summary>What has no time left goes on until the server says that it has ended.</summary>
    static void SpeedUp(WORK_INFO work, long start, long end)
    {
        (work.STARTTIME, work.COMPLETETIME) = (start, end);
        Territory.Instance.Works.AddWorkInstant(work);
        if (work.Left >= 1) ShowAgain(work);
        WorkNews.Tell(work, WorkChange.SpedUp);
        RunningWorks.PushWorksUpdated();
    }

    static void ShowAgain(WORK_INFO work)
    {
        switch ((eCOMMAND_TYPE)work.COMMANDTYPE)
        {
            case eCOMMAND_TYPE.BUILD_TYPE: Building(work)?.SetBuild(work); break;
            case eCOMMAND_TYPE.EXTEND_TYPE: Building(work)?.SetUpgrade(work); break;
            case eCOMMAND_TYPE.REMOVE_TYPE: Building(work)?.SetRemove(work); break;
            case var type when RunningWorks.IsShipCommand(type): Ship(work)?.SetWork(work); break;
            default: Building(work)?.SetWorking(work); break;
        }
    }

    // ---- refusals

    /// <summary>Why an order of any kind was refused; what only one kind meets stands in its <see cref="PortWork"/>.</summary>
    static readonly Dictionary<int, string> _notices = new()
    {
        [R_FAIL_WORKSLOT_FULL] = "ERROR_FULL_WORKER_QUEUE",
        [R_FAIL_FORGE_RSSKILL_LEVEL] = "ERROR_NOT_COMPLETE_RESEARCH",
        [R_FAIL_NOT_ENOUGH_BUILDING_PLATE] = "ERROR_NO_EMPTY_PLATE",
        [R_FAIL_SHIP_UPGRADE_LEVEL_MAX] = "UI_SHIP_UPGRADE_OVER_MAXLEVEL",
        [R_FAIL_SHIP_IS_UNDER_LEVEL_UP] = "ERROR_SHIPYARD_FULL_UPGRADE_QUEUE",
        [OrderResult.StillInTheWay] = "ERROR_TRY_AGAIN_LATER",
    };

    static void GS_COMMAND_ACK_ERROR(Fb.GS_COMMAND_ACK ack, eCOMMAND_TYPE type)
    {
        LogRefusal(ack, ack.Result);
        if (ack.Result == OrderResult.StillInTheWay)
        {
            if (Territory.Instance.Results.GetWorkRewardStandbyByCommandType(type) is { } waiting)
            {
                User.Instance.SendGS_WORK_REWARD_REQ(waiting.IDX);
                return;
            }
            if (OrderKind.Of(type).Place == KIND_BUILD_WORKSHOP && Inventory.Instance.TakeCrafted()) return;
        }
        PublicSoundMethod.PlayClickFail();
        var kind = PortWork.Of(type);
        if (kind?.Missing.Contains(ack.Result) == true) PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_NOT_ENOUGH_ITEM"));
        else if (_notices.TryGetValue(ack.Result, out var notice)) PublicUIMethod.SetPopUpAlarmMsg(Text(notice));
        else if (kind?.Refusals.GetValueOrDefault(ack.Result) is { } reason)
            PublicUIMethod.SetMessageBox(Text("ERROR_FAIL"), Plain(Text(reason)), Text("UI_COMMON_CONFIRM_CHECK"));
        else ErrorNetworkHandler.OnError(ack.Result);
    }

    /// <summary>The first sentence of a text whose second one names what a refusal does not tell.</summary>
    static string Plain(string text) => text.Contains("{0}") ? text[..(text.IndexOf('.') + 1)] : text;

    // ---- cancelled works, and how long something would take

    void GS_COMMAND_CANCEL_ACK(Fb.GS_COMMAND_CANCEL_ACK ack)
    {
        var port = Territory.Instance;
        var work = port.Works.GetWorkInfo(ack.WorkID);
        if (ack.Result != 0)
        {
            var tooLate = work == null && (eCOMMAND_TYPE)ack.CommandType == eCOMMAND_TYPE.EXTEND_CANCEL_TYPE;
            if (tooLate) PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_MESSAGE_ALREADY_BUILDING_UPGRADE_COMPLETE"));
            else Refused(ack, ack.Result);
        }
        if (ack.Result != 0 || work == null) return;
        port.Works.RemoveWorkData(work.IDX);
        port.Works.RemoveWorkInstant(work.IDX);
        port.Workers.RefreshWorkSlot(work.IDX);
        User.Instance.assets.Set(ack.Bread, ack.Wood, ack.Silver);

        work.COMPLETETIME = work.STARTTIME;
        if (RunningWorks.IsShipCommand((eCOMMAND_TYPE)work.COMMANDTYPE))
        {
            if (User.Instance.Ships.GetShipFromShipID(work.TARGET_IDX) is { } ship) ship.UsedUpgradePoint -= (int)ack.Value1;
            ShowAgain(work);
            Ship(work)?.DeleteFreeWorking();
        }
        else if (Building(work) is { } building)
        {
            building.DeleteFreeWorking();
            building.ChangeStateNormal();
        }
        Territory.PushBuildingUpdated(0);
        WorkNews.Tell(work, WorkChange.Cancelled);
    }
}
