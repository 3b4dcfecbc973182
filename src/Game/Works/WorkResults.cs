namespace GaleHarbour;

/// <summary>Finished works whose results wait at their buildings until the player collects them.</summary>
public sealed class WorkResults
{
    public readonly Dictionary<long, WORK_REWARD_STANDBY> WorkRewardStandbyDic = [];

    /// <summary>What a result brought is being taken away from its building.</summary>
    public static event Action<WORK_REWARD_STANDBY>? onRemoveWorkRewardStandby
    {
        add => _onRemoveWorkRewardStandby.Value += value;
        remove => _onRemoveWorkRewardStandby.Value -= value;
    }

    static readonly PerWorld<Action<WORK_REWARD_STANDBY>?> _onRemoveWorkRewardStandby = new(() => null);

    /// <summary>Whether one waits at a building.</summary>
    public bool WaitAt(long building) => WorkRewardStandbyDic.Values.Any(made => made.TARGET_IDX == building);

    public bool AddWorkRewardStandby(WORK_REWARD_STANDBY record)
    {
        if (!WorkRewardStandbyDic.TryAdd(record.IDX, record)) return false;
        Territory.PushBuildingUpdated(Territory.Instance.GetBuildInfoFromID(record.TARGET_IDX)?.i32BuildKind ?? 0);
        return true;
    }

    public void RemoveWorkRewardStandby(long workID)
    {
        if (!WorkRewardStandbyDic.TryGetValue(workID, out var record)) return;
        _onRemoveWorkRewardStandby.Value?.Invoke(record);
        WorkRewardStandbyDic.Remove(workID);
    }

    public void ClearWorkRewardStandby()
    {
        foreach (var id in WorkRewardStandbyDic.Keys.ToArray()) RemoveWorkRewardStandby(id);
    }

    /// <summary>After a broken connection: what the server no longer lists has been collected.</summary>
    public void AddAllWorkRewardStandby(List<WORK_REWARD_STANDBY> records)
    {
        foreach (var id in WorkRewardStandbyDic.Keys.Except(records.Select(record => record.IDX)).ToArray()) CompleteWorkRewardStandby(id);
        foreach (var record in records) AddWorkRewardStandby(record);
    }

    /// <summary>Hands out what a work has made.</summary>
    public void CompleteWorkRewardStandby(long workID)
    {
        if (TakeResult(workID) is not { } work) return;
        PortWork.Of((eCOMMAND_TYPE)work.COMMANDTYPE)?.Taken?.Invoke(work);
        WorkNews.Tell(work, WorkChange.Collected);
    }

    /// <summary>Collects troops; the server tells how many now stay in the camp and how many in the cave.</summary>
    public void CompleteUnitWorkRewardStandby(Fb.GS_WORK_REWARD_STANDBY_UNIT_COMPLETE_NFY nfy)
    {
        if (TakeResult(nfy.IDX) is not { } work) return;
        TakeTroops((eCOMMAND_TYPE)work.COMMANDTYPE, work.KIND, nfy.MealPlaceUnitCount);

        var cave = User.Instance.Cave_;
        var hidden = nfy.CaveStorageUnitCount - cave.GetStorageCaveUnitCount(work.KIND);
        cave.SetStorageCaveUnit(work.KIND, nfy.CaveStorageUnitCount);
        if (hidden > 0)
        {
            PublicUIMethod.AddPopUpAlarmMsg(Text("UI_MEALPLACE_TROOP_FULL_MESSAGE_08"));
            TerritoryUnit_MovingUnit.BeginPointToCave(PublicMethod.GetUnitModelKind(work.KIND), hidden,
                TerritoryUnit_MovingUnit.moveCaveType.BARRACK);
        }
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.CaveStorage, 0);
        WorkNews.Tell(work, WorkChange.Collected);
    }

    /// <summary>Takes the result from its building, which can work again.</summary>
    public WORK_REWARD_STANDBY? TakeResult(long workID)
    {
        if (GetWorkRewardStandbyByIdx(workID) is not { } work) return null;
        RemoveWorkRewardStandby(workID);
        if (TerritoryController.Instance?.GetBuildingController_ByIdx(work.TARGET_IDX) is { } building)
        {
            building.DeleteFreeWorking();
            building.ChangeStateNormal();
        }
        Territory.PushBuildingUpdated(Territory.Instance.GetBuildInfoFromID(work.TARGET_IDX)?.i32BuildKind ?? 0);
        return work;
    }

    // ---- what the rows of PortWork do with a result

    internal static void TellBuilt(string text, WORK_REWARD_STANDBY work) =>
        PublicUIMethod.AddPopUpAlarmMsg(string.Format(Text(text), Text(TableBuildingInfo.Instance.Get(work.KIND)?.buildingName)));

    internal static void TakeCraft(WORK_REWARD_STANDBY work)
    {
        TakeItem(ItemTrace.CraftFetched, work.KIND, work.COUNT);
        Inventory.Instance.MarkNew(work.KIND);
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.Items, 0);
    }

    internal static void TakeTorpedo(WORK_REWARD_STANDBY work)
    {
        TakeItem(ItemTrace.TorpedoFetched, PublicMethod.GetTorpedoItemKind(work.KIND), work.COUNT);
        PublicSoundMethod.PlaySummonTorpedoSound();
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.TorpedoProduce, 0);
    }

    internal void TakeTroops(WORK_REWARD_STANDBY work)
    {
        Territory.Instance.GetUnitCount(work.KIND, out var held);
        TakeTroops((eCOMMAND_TYPE)work.COMMANDTYPE, work.KIND, held + work.COUNT);
    }

    public void TakeTroops(eCOMMAND_TYPE type, int kind, int total)
    {
        Territory.Instance.GetUnitCount(kind, out var before);
        Territory.Instance.SetUnitData(kind, total);
        if (TableBarrackInfo.Instance.Get(kind) is { } troops)
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text(type == eCOMMAND_TYPE.ARMY_TYPE ? "UI_MESSAGE_COMPLETE_TRAIN_FORMAT"
                : "UI_MESSAGE_COMPLETE_TIER_UP"), Text(troops.Name)));
        if (total > before) TerritoryUnit_MovingUnit.BeginBarrackToTroopsPlace(PublicMethod.GetUnitModelKind(kind), total - before);
        MainTopDlg.BattlePowerUpBuildKind = KIND_BUILD_BARRACK;
        TutorialManager.Instance.OnArmyComplete(kind);
    }

    public void TakeArms(eCOMMAND_TYPE type, int kind, int count)
    {
        TakeItem(type == eCOMMAND_TYPE.FORGE_TYPE ? ItemTrace.WeaponFetched : ItemTrace.CannonFetched, kind, count);
        if (count <= 0) return;
        if (type == eCOMMAND_TYPE.FORGE_TYPE) TerritoryUnit_MovingUnit.BeginForgeToWeaponPlace();
        else TerritoryUnit_MovingUnit.BeginBoomHouseToWeaponPlace();
    }

    static void TakeItem(ItemTrace trace, int kind, int count)
    {
        Inventory.Instance.AddItemNum(trace, kind, count);
        if (TableItemInfo.Instance.Get(kind) is { } item)
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_MESSAGE_COMPLETE_PRODUCT_FORMAT"), Text(item.itemName)));
    }

    public WORK_REWARD_STANDBY? GetWorkRewardStandbyByIdx(long workID) => WorkRewardStandbyDic.GetValueOrDefault(workID);
    public WORK_REWARD_STANDBY? GetWorkRewardStandbyByCommandType(eCOMMAND_TYPE type) =>
        WorkRewardStandbyDic.Values.FirstOrDefault(work => Is(work, type));
    public WORK_REWARD_STANDBY? GetWorkRewardStandbyByCommandType(eCOMMAND_TYPE type, long targetIDX) =>
        WorkRewardStandbyDic.Values.FirstOrDefault(work => Is(work, type) && work.TARGET_IDX == targetIDX);
    public WORK_REWARD_STANDBY? GetWorkRewardStandbyByCommandArmyType() => WorkRewardStandbyDic.Values.FirstOrDefault(IsArmy);
    public int GetWorkRewardKind(eCOMMAND_TYPE type, long targetIDX) => GetWorkRewardStandbyByCommandType(type, targetIDX)?.KIND ?? 0;
    public bool ContainsWorkRewardStandby(long workID) => WorkRewardStandbyDic.ContainsKey(workID);
    public bool ContainsWorkRewardStandby(eCOMMAND_TYPE type) => GetWorkRewardStandbyByCommandType(type) != null;
    public bool ContainsArmyTypeWorkRewardStandby() => GetWorkRewardStandbyByCommandArmyType() != null;
    public int GetRewardStandbyWorkArmyTypeCount() => WorkRewardStandbyDic.Values.Count(IsArmy);

    static bool Is(WORK_REWARD_STANDBY work, eCOMMAND_TYPE type) => work.COMMANDTYPE == (byte)type;
    static bool IsArmy(WORK_REWARD_STANDBY work) => PublicMethod.IsArmyCommand(work.COMMANDTYPE);
}
