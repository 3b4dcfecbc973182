using System.Collections;

namespace GaleHarbour;

/// <summary>The works that run in the port.</summary>
public sealed class RunningWorks
{
    public readonly Dictionary<long, WORK_INFO> WorkDic = [];
    /// <summary>Works that were due when they came.</summary>
    public readonly List<long> WorkInstantList = [];

    /// <summary>Takes up a work that the server tells of after a login or a broken connection.</summary>
    public void AddWork(Fb.WORK message)
    {
        var work = new WORK_INFO(message);
        var type = (eCOMMAND_TYPE)work.COMMANDTYPE;
        if (type == eCOMMAND_TYPE.MASTER_BUFF_SUPPORT_TYPE)
            User.Instance.SupportedMasters.UpdateMaster(work.KIND, work.Level, 0, false, work.STARTTIME, work.COMPLETETIME);
        else if (type == eCOMMAND_TYPE.BUFF_WORK) AddBuffWork(work);
        else if (PortWork.Of(type) is { IsKept: true })
        {
            AddWorkData(work);
            if (IsWorkerCommand(type)) Territory.Instance.Workers.SetWorkToWorkSlot(work.Slot, work);
            if (type == eCOMMAND_TYPE.ROYALSOCIETY_SKILL_TYPE) User.Instance.rsSkillTree.SetWork(work.KIND, work.IDX);
            AddWorkInstant(work);
        }
        PushWorksUpdated();
    }

    /// <summary>
    /// The buff that a work lasts for: its table and element. Prizes of the servers' battle name it, those of a conquest name their row.
    /// </summary>
    static (int Table, uint Buff, int Level) BuffOf(WORK_INFO work) => work.Source switch
    {
        eBUFF_CONTENTS_TYPE.BUFF_BATTLEROYAL_WINNERSERVER => ((int)work.Source, (uint)work.KIND, work.Level),
        eBUFF_CONTENTS_TYPE.BUFF_MARENTINE_CONQUEST when TableMarentineRewardInfo.Instance.Get(work.KIND) is { rwdItemData: var prize } =>
            ((int)work.Source, (uint)prize.itemKind, prize.itemCnt),
        _ => default,
    };

    /// <summary>A buff that lasts as long as its work.</summary>
    public void AddBuffWork(WORK_INFO work)
    {
        var (table, buff, _) = BuffOf(work);
        if (work.COMPLETETIME <= ServerClock.Now || TableBuffElemInfo.Instance.Get(buff) == null) return;
        if (RefreshWorkInfo(work)) return;
        AddWorkData(work);
        AddWorkInstant(work);
        ShowBest(table, buff);
    }

    public void RemoveBuffWork(WORK_INFO work)
    {
        if (BuffOf(work) is (var table, not 0 and var buff, _)) ShowBest(table, buff, gone: work.IDX);
    }

    /// <summary>Of several works that give the same buff the best counts.</summary>
    void ShowBest(int table, uint buff, long gone = 0)
    {
        var buffs = User.Instance.buffController;
        int[] levels = [.. GetWorkInfosFromCommandType(eCOMMAND_TYPE.BUFF_WORK).Where(work => work.IDX != gone && work.Left > 0)
            .Select(BuffOf).Where(given => (given.Table, given.Buff) == (table, buff)).Select(given => given.Level)];
        buffs.DeleteBuff(table, buff);
        if (levels.Length > 0)
            buffs.AddBuffs(table, TableBuffElemInfo.Instance.MakeBuffUnitsByID(buffs.ownerID, buffs.ownerType, levels.Max(), [buff]));
    }

    /// <summary>False for a work that is known already.</summary>
    public bool AddWorkData(WORK_INFO work)
    {
        if (work.IDX <= 0 || !WorkDic.TryAdd(work.IDX, work)) return false;
        if (work.SHIP_ID == 0 && IsShipCommand((eCOMMAND_TYPE)work.COMMANDTYPE)) work.SHIP_ID = work.TARGET_IDX;
        return true;
    }

    public bool RemoveWorkData(long workID) => WorkDic.Remove(workID);

    public bool AddWorkInstant(long workID) => GetWorkInfo(workID) is { } work && AddWorkInstant(work);

    /// <summary>Notes a work that takes no time or was due when it came; this clock may be a second behind the server's.</summary>
    public bool AddWorkInstant(WORK_INFO work)
    {
        var runs = work.STARTTIME != work.COMPLETETIME && work.Left > 1;
        if (runs || ContainsWorkInstant(work.IDX)) return false;
        WorkInstantList.Add(work.IDX);
        return true;
    }

    public bool RemoveWorkInstant(long workID) => WorkInstantList.Remove(workID);
    public bool ContainsWorkInstant(long workID) => WorkInstantList.Contains(workID);

    /// <summary>Takes over the new times of a work that is known.</summary>
    public bool RefreshWorkInfo(WORK_INFO work)
    {
        if (GetWorkInfo(work.IDX) is not { } known) return false;
        (known.STARTTIME, known.COMPLETETIME) = (work.STARTTIME, work.COMPLETETIME);
        PushWorksUpdated();
        return true;
    }

    /// <summary>Makes the running works those of the list, after a broken connection.</summary>
    public void RefreshWorks(List<Fb.WORK> works)
    {
        foreach (var known in WorkDic.Values.ToArray())
            if (!works.Exists(work => (work.IDX, work.KIND, (byte)work.COMMANDTYPE) == (known.IDX, known.KIND, known.COMMANDTYPE)))
                Forget(known);
        User.Instance.SupportedMasters.Clear();   // the works bring them back

        List<long> askAgain = [];
        foreach (var work in works)
        {
            if (GetWorkInfo(work.IDX) is not { } known)
            {
                AddWork(work);
                if (work.COMMANDTYPE == (sbyte)eCOMMAND_TYPE.ITEM_PERIOD_USE)
                    Inventory.Instance.SetItemActiveBuffData(work.KIND, (int)work.VALUE0);
                continue;
            }
            // The guild's help was asked for, but the server does not know.
            if (known.ISSUPPORT == 1 && work.ISSUPPORT == 0) askAgain.Add(work.IDX);
            known.AccTime = work.AccTime;
            RefreshWorkInfo(new(work));
            if (Is(known, eCOMMAND_TYPE.ROYALSOCIETY_SKILL_TYPE)) User.Instance.rsSkillTree.SetWork(known.KIND, known.IDX);
        }
        if (askAgain.Count > 0) GameMain.Instance.Run(AskGuildAgain(askAgain));

        User.Instance.SupportedMasters.UpdateBuff();
        PushWorksUpdated();
    }

    /// <summary>A work is over, and what it gave as long as it lasted.</summary>
    void Forget(WORK_INFO gone)
    {
        if (Is(gone, eCOMMAND_TYPE.BUFF_WORK)) RemoveBuffWork(gone);
        if (Is(gone, eCOMMAND_TYPE.ITEM_PERIOD_USE)) Inventory.Instance.DeleteItemActiveBuffData(gone.KIND);
        Territory.Instance.Workers.RefreshWorkSlot(gone.IDX);
        RemoveWorkData(gone.IDX);
        RemoveWorkInstant(gone.IDX);
    }

    static IEnumerator AskGuildAgain(List<long> works)
    {
        foreach (var id in works)
        {
            SendBytes(b => b.GS_GUILD_WORK_SUPPORT_REQUEST_REQ(WorkID: id));
            yield return Yielders.GetWaitForSeconds(0.3f);
        }
    }

    public void SetAccelerationByTerritory(WORK_INFO work, long accTime)
    {
        if (accTime >= 1 && GetWorkInfo(work.IDX) is { } known) known.AccTime = accTime;
    }

    /// <summary>Something has begun in the port, has ended, or takes another time.</summary>
    public static void PushWorksUpdated() => GameEventController.Instance.PushUpdatedEvent(eGameEvent.WorksUpdated, 0);

    /// <summary>The works that a worker is needed for.</summary>
    public static bool IsWorkerCommand(eCOMMAND_TYPE type) => OrderKind.Of(type).TakesBuilder;
    public static bool IsShipCommand(eCOMMAND_TYPE type) => PortWork.Of(type) is { OnShip: true };

    public WORK_INFO? GetWorkInfo(long workID) => WorkDic.GetValueOrDefault(workID);
    public WORK_INFO? GetWorkInfoFromCommandType(eCOMMAND_TYPE type) => FirstWork(work => Is(work, type));
    public List<WORK_INFO> GetWorkInfosFromCommandType(eCOMMAND_TYPE type) => [.. WorkDic.Values.Where(work => Is(work, type))];
    public List<WORK_INFO> GetBuffItemWorkByCommandType(eCOMMAND_TYPE type) => GetWorkInfosFromCommandType(type);
    public WORK_INFO? GetWorkInfoByTargetIDX(long targetIDX) => FirstWork(work => work.TARGET_IDX == targetIDX);
    public WORK_INFO[] GetWorkInfosByTargetIDX(long targetIDX) => [.. WorkDic.Values.Where(work => work.TARGET_IDX == targetIDX)];
    public WORK_INFO? GetWorkInfoByCommandAndTargetIDX(eCOMMAND_TYPE type, long targetIDX) =>
        FirstWork(work => Is(work, type) && work.TARGET_IDX == targetIDX);
    public int GetWorkCountByBuildIdx(long buildIdx) => WorkDic.Values.Count(work => work.TARGET_IDX == buildIdx);

    // -1 stands for none
    public long GetWorkIDXFromObjectID(long objectID) => GetWorkInfoByTargetIDX(objectID)?.IDX ?? -1;
    public long GetWorkIDXForAccelFromObjectID(long objectID) =>
        FirstWork(work => work.TARGET_IDX == objectID && !Is(work, eCOMMAND_TYPE.SHIP_COOLTIME_TYPE))?.IDX ?? -1;
    public long GetWorkIDX_FireDurabilityType() => GetWorkInfoFromCommandType(eCOMMAND_TYPE.TERRITORY_FIRE_SYSTEM_TYPE)?.IDX ?? -1;
    public long GetBuildIDXFromWorkID(long workID) => GetWorkInfo(workID)?.TARGET_IDX ?? -1;

    public int GetArmyWorkCount() => CountWorks(eCOMMAND_TYPE.ARMY_TYPE, eCOMMAND_TYPE.ARMY_TIERUP_TYPE);
    public int GetBuildWorkCount() => CountWorks(eCOMMAND_TYPE.BUILD_TYPE, eCOMMAND_TYPE.EXTEND_TYPE, eCOMMAND_TYPE.REMOVE_TYPE);
    public int GetResearchWorkCount() => CountWorks(eCOMMAND_TYPE.ROYALSOCIETY_SKILL_TYPE);
    public int GetHospitalWorkCount() => CountWorks(eCOMMAND_TYPE.HOSPITAL_TREATMENT_TYPE);
    public int GetPowcampWorkCount() => CountWorks(eCOMMAND_TYPE.POWCAMP_COAX_TYPE);

    /// <summary>Nothing is being done there.</summary>
    public bool CheckAreadyRegistWork(long targetIDX) => GetWorkInfoByTargetIDX(targetIDX) == null;

    public bool CheckAreadyRegistWorkAndErrorMessage(long targetIDX, string? message = null)
    {
        if (CheckAreadyRegistWork(targetIDX)) return true;
        PublicSoundMethod.PlayClickFail();
        PublicUIMethod.SetPopUpAlarmMsg(string.IsNullOrEmpty(message) ? Text("UI_WORKSHOP_MAKE_MESSAGE") : message);
        return false;
    }

    /// <summary>A shield lies over the port; the port burns.</summary>
    public bool IsleStateShield() => CountWorks(eCOMMAND_TYPE.ISLE_SHIELD_TYPE, eCOMMAND_TYPE.ISLE_BEGINNER_SHIELD_TYPE) > 0;
    /// <summary>Newcomers are not attacked.</summary>
    public bool IsBeginnerShieldState() => CountWorks(eCOMMAND_TYPE.ISLE_BEGINNER_SHIELD_TYPE) > 0;
    public bool IsleStateFire() => CountWorks(eCOMMAND_TYPE.ISLE_FIRE_DURABILITY_TYPE) > 0;
    public long GetShieldRestrictionRemainTime() =>
        GetWorkInfoFromCommandType(eCOMMAND_TYPE.SHIELD_RESTRICTION_TYPE) is { } work ? work.Left : 0;

    static bool Is(WORK_INFO work, eCOMMAND_TYPE type) => work.COMMANDTYPE == (byte)type;
    WORK_INFO? FirstWork(Func<WORK_INFO, bool> fits) => WorkDic.Values.FirstOrDefault(fits);
    int CountWorks(params ReadOnlySpan<eCOMMAND_TYPE> types)
    {
        var count = 0;
        foreach (var work in WorkDic.Values)
            if (types.Contains((eCOMMAND_TYPE)work.COMMANDTYPE)) count++;
        return count;
    }
}
