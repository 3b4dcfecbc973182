/*
 * Looks up, counts and tests the works of the port. Nearly every query scans the values of WorkDic
 * or WorkRewardStandbyDic and compares a record's COMMANDTYPE, its TARGET_IDX or both, through the
 * helpers Is, FirstWork and CountWorks at the end; only a search by work id uses the key.
 * WorkInstantList marks works by id beside WorkDic, so a work can be in both, and IsProducting
 * consults both. Finders answer null when nothing fits, and the id getters built on them answer
 * -1.
 */
namespace GaleHarbour;

// Running works, the workers who do them, and finished works that wait to be collected.
public sealed partial class Territory
{
    /// <summary>
    /// The key is the work id that GetWorkInfo takes. TARGET_IDX, the thing worked on, is no key,
    /// so finding a work by its target means a scan.
    /// </summary>
    public readonly Dictionary<long, WORK_INFO> WorkDic = [];
    public readonly Dictionary<long, WORK_REWARD_STANDBY> WorkRewardStandbyDic = [];
    /// <summary>
    /// Keyed by equipment id, unlike the two above, which go by work id.
    /// </summary>
    public readonly Dictionary<long, PLUNDER_EQUIP_INFO> WorkPlunderEquipDic = [];
    /// <summary>Works that were due when they came.</summary>
    public readonly List<long> WorkInstantList = [];
    /// <summary>The player's own worker and the hired one.</summary>
    public readonly List<WorkSlot> WorkSlots = [];

    public void AddWork(Fb.WORK work) => Pending.Do();
    public bool AddWorkData(WORK_INFO work) => Pending.Value<bool>();
    public bool RemoveWorkData(long workID) => Pending.Value<bool>();
    public bool AddWorkInstant(long workID) => Pending.Value<bool>();
    /// <summary>
    /// Takes out the first match only: an id listed twice would still be found by
    /// ContainsWorkInstant afterwards. False means that it was not listed.
    /// </summary>
    public bool RemoveWorkInstant(long workID) => WorkInstantList.Remove(workID);
    public bool ContainsWorkInstant(long workID) => WorkInstantList.Contains(workID);
    public bool RefreshWorkInfo(WORK_INFO work) => Pending.Value<bool>();
    public void RefreshWorks(List<Fb.WORK> works) => Pending.Do();
    public void SetAccelerationByTerritory(WORK_INFO work, long accTime) => Pending.Do();
    public void WorkStateShowUI() => Pending.Do();
    public void WorkStateHideUI(long workID) => Pending.Do();

    public WORK_INFO? GetWorkInfo(long workID) => WorkDic.GetValueOrDefault(workID);
    /// <summary>
    /// If several works of the type run, the first in the dictionary's order comes back, and a
    /// Dictionary promises no order. Use GetWorkInfosFromCommandType where more than one can run.
    /// </summary>
    public WORK_INFO? GetWorkInfoFromCommandType(eCOMMAND_TYPE type) => FirstWork(work => Is(work, type));
    /// <summary>
    /// Builds a new list on each call, so a caller may add or remove works while looping over it.
    /// It is empty, never null, when nothing fits.
    /// </summary>
    public List<WORK_INFO> GetWorkInfosFromCommandType(eCOMMAND_TYPE type) => [.. WorkDic.Values.Where(work => Is(work, type))];
    /// <summary>
    /// Gives the same list as GetWorkInfosFromCommandType; nothing here checks that a work has to
    /// do with a buff.
    /// </summary>
    public List<WORK_INFO> GetBuffItemWorkByCommandType(eCOMMAND_TYPE type) => GetWorkInfosFromCommandType(type);
    public WORK_INFO? GetWorkInfoByTargetIDX(long targetIDX) => FirstWork(work => work.TARGET_IDX == targetIDX);
    public WORK_INFO[] GetWorkInfosByTargetIDX(long targetIDX) => [.. WorkDic.Values.Where(work => work.TARGET_IDX == targetIDX)];
    /// <summary>
    /// Both conditions must hold for the same work; a work of that type elsewhere does not count.
    /// </summary>
    public WORK_INFO? GetWorkInfoByCommandAndTargetIDX(eCOMMAND_TYPE type, long targetIDX) => FirstWork(work => Is(work, type) && work.TARGET_IDX == targetIDX);
    /// <summary>
    /// Compares TARGET_IDX alone, so works of any type aimed at that id are counted.
    /// </summary>
    public int GetWorkCountByBuildIdx(long buildIdx) => WorkDic.Values.Count(work => work.TARGET_IDX == buildIdx);

    // -1 stands for none
    public long GetWorkIDXFromObjectID(long objectID) => GetWorkInfoByTargetIDX(objectID)?.IDX ?? -1;
    /// <summary>
    /// Passes over a ship's cooldown. With a cooldown and a second work on the same object,
    /// GetWorkIDXFromObjectID may return either, while this returns the second; with the cooldown
    /// alone it returns -1.
    /// </summary>
    public long GetWorkIDXForAccelFromObjectID(long objectID) => FirstWork(work => work.TARGET_IDX == objectID && !Is(work, eCOMMAND_TYPE.SHIP_COOLTIME_TYPE))?.IDX ?? -1;
    /// <summary>
    /// Looks for TERRITORY_FIRE_SYSTEM_TYPE, whereas IsleStateFire counts
    /// ISLE_FIRE_DURABILITY_TYPE, so the one says nothing about the other.
    /// </summary>
    public long GetWorkIDX_FireDurabilityType() => GetWorkInfoFromCommandType(eCOMMAND_TYPE.TERRITORY_FIRE_SYSTEM_TYPE)?.IDX ?? -1;
    public long GetBuildIDXFromWorkID(long workID) => GetWorkInfo(workID)?.TARGET_IDX ?? -1;

    public int GetArmyWorkCount() => CountWorks(eCOMMAND_TYPE.ARMY_TYPE, eCOMMAND_TYPE.ARMY_TIERUP_TYPE);
    /// <summary>
    /// Building, extending and removing share one count: one BUILD_TYPE and one REMOVE_TYPE work
    /// give 2. Works in WorkInstantList count as long as WorkDic holds them.
    /// </summary>
    public int GetBuildWorkCount() => CountWorks(eCOMMAND_TYPE.BUILD_TYPE, eCOMMAND_TYPE.EXTEND_TYPE, eCOMMAND_TYPE.REMOVE_TYPE);
    public int GetResearchWorkCount() => CountWorks(eCOMMAND_TYPE.ROYALSOCIETY_SKILL_TYPE);
    public int GetHospitalWorkCount() => CountWorks(eCOMMAND_TYPE.HOSPITAL_TREATMENT_TYPE);
    public int GetPowcampWorkCount() => CountWorks(eCOMMAND_TYPE.POWCAMP_COAX_TYPE);

    /// <summary>Nothing is being done there.</summary>
    public bool CheckAreadyRegistWork(long targetIDX) => GetWorkInfoByTargetIDX(targetIDX) == null;

    /// <summary>
    /// True means that the target is free, as with CheckAreadyRegistWork. A busy target also makes
    /// a sound and shows a message, so call this in answer to the player and the plain check
    /// elsewhere. A null or empty message falls back to the standard text.
    /// </summary>
    public bool CheckAreadyRegistWorkAndErrorMessage(long targetIDX, string? message = null)
    {
        if (CheckAreadyRegistWork(targetIDX)) return true;
        PublicSoundMethod.PlayClickFail();
        PublicUIMethod.SetPopUpAlarmMsg(string.IsNullOrEmpty(message) ? NTextManager.Instance.GetText("UI_WORKSHOP_MAKE_MESSAGE") : message);
        return false;
    }

    /// <summary>Troops, torpedoes or weapons are being made there.</summary>
    public bool IsProducting(int buildKind)
    {
        // A kind not named here gets an empty list, which matches no work, so the answer is false.
        eCOMMAND_TYPE[] types = buildKind switch
        {
            KIND_BUILD_BARRACK => [eCOMMAND_TYPE.ARMY_TYPE, eCOMMAND_TYPE.ARMY_TIERUP_TYPE],
            KIND_BUILD_TORPEDO => [eCOMMAND_TYPE.SUMMON_TORPEDO],
            KIND_BUILD_FORGE => [eCOMMAND_TYPE.FORGE_TYPE],
            KIND_BUILD_BOOMHOUSE => [eCOMMAND_TYPE.CANNON_TYPE],
            _ => [],
        };
        // A work that is already in WorkInstantList no longer counts as production, even while
        // WorkDic still holds it. A barrack with one such ARMY_TYPE work and no other is therefore
        // not producing.
        return WorkDic.Values.Any(work => types.Contains((eCOMMAND_TYPE)work.COMMANDTYPE) && !ContainsWorkInstant(work.IDX));
    }

    /// <summary>A shield lies over the port; the port burns.</summary>
    public bool IsleStateShield() => CountWorks(eCOMMAND_TYPE.ISLE_SHIELD_TYPE, eCOMMAND_TYPE.ISLE_BEGINNER_SHIELD_TYPE) > 0;
    public bool IsleStateFire() => CountWorks(eCOMMAND_TYPE.ISLE_FIRE_DURABILITY_TYPE) > 0;
    /// <summary>
    /// Zero when no restriction runs; otherwise the time left is worked out anew from COMPLETETIME
    /// at each call.
    /// </summary>
    public long GetShieldRestrictionRemainTime() =>
        GetWorkInfoFromCommandType(eCOMMAND_TYPE.SHIELD_RESTRICTION_TYPE) is { } work ? PublicMethod.leftGameTimeDueDay(work.COMPLETETIME) : 0;
    public void UpdateShieldRemainTime() => Pending.Do();

    /// <summary>
    /// Answers null instead of throwing for an index out of range: with two slots, 0 and 1 give a
    /// slot, -1 and 2 give null. SetWorkToWorkSlot and RemoveWorkFromSlot rely on this and silently
    /// do nothing then.
    /// </summary>
    public WorkSlot? GetWorkSlot(int index) => index >= 0 && index < WorkSlots.Count ? WorkSlots[index] : null;
    public void SetWorkSlotExpireTime(long expireTime) => Pending.Do();
    public void SetWorkToWorkSlot(int index, WORK_INFO work) => GetWorkSlot(index)?.SetWork(work);
    public void RemoveWorkFromSlot(int index) => GetWorkSlot(index)?.RemoveWork();
    public void RefreshWorkSlot(long workID) => Pending.Do();
    public void HireWorkSlot(long hireTime, long needGold) => Pending.Do();

    public bool AddWorkRewardStandby(WORK_REWARD_STANDBY record) => Pending.Value<bool>();
    public void RemoveWorkRewardStandby(long workID) => Pending.Do();
    public void AddAllWorkRewardStandby(List<WORK_REWARD_STANDBY> records) => Pending.Do();
    public void CompleteWorkRewardStandby(long workID) => Pending.Do();
    public void CompleteUnitWorkRewardStandby(Fb.GS_WORK_REWARD_STANDBY_UNIT_COMPLETE_NFY nfy) => Pending.Do();
    public WORK_REWARD_STANDBY? GetWorkRewardStandbyByIdx(long workID) => WorkRewardStandbyDic.GetValueOrDefault(workID);
    public WORK_REWARD_STANDBY? GetWorkRewardStandbyByCommandType(eCOMMAND_TYPE type) => WorkRewardStandbyDic.Values.FirstOrDefault(work => Is(work, type));
    /// <summary>
    /// Needed where several targets can have a finished work of the same type; the overload without
    /// a target returns whichever comes first.
    /// </summary>
    public WORK_REWARD_STANDBY? GetWorkRewardStandbyByCommandType(eCOMMAND_TYPE type, long targetIDX) =>
        WorkRewardStandbyDic.Values.FirstOrDefault(work => Is(work, type) && work.TARGET_IDX == targetIDX);
    /// <summary>
    /// Training and tier-up count as one here, as they do in GetArmyWorkCount for running works.
    /// </summary>
    public WORK_REWARD_STANDBY? GetWorkRewardStandbyByCommandArmyType() =>
        WorkRewardStandbyDic.Values.FirstOrDefault(work => Is(work, eCOMMAND_TYPE.ARMY_TYPE) || Is(work, eCOMMAND_TYPE.ARMY_TIERUP_TYPE));
    /// <summary>
    /// Zero stands for no waiting record, so a KIND of 0 could not be told apart from none.
    /// </summary>
    public int GetWorkRewardKind(eCOMMAND_TYPE type, long targetIDX) => GetWorkRewardStandbyByCommandType(type, targetIDX)?.KIND ?? 0;
    public bool ContainsWorkRewardStandby(eCOMMAND_TYPE type) => GetWorkRewardStandbyByCommandType(type) != null;
    public bool ContainsArmyTypeWorkRewardStandby() => GetWorkRewardStandbyByCommandArmyType() != null;
    public int GetRewardStandbyWorkArmyTypeCount() =>
        WorkRewardStandbyDic.Values.Count(work => Is(work, eCOMMAND_TYPE.ARMY_TYPE) || Is(work, eCOMMAND_TYPE.ARMY_TIERUP_TYPE));

    /// <summary>Equipment that pirates carry off, the player's own or others'.</summary>
    public bool AddPlunderEquipWorkData(PLUNDER_EQUIP_INFO info) => Pending.Value<bool>();
    public PLUNDER_EQUIP_INFO? GetWorkPlunderEquipInfo(long equipID) => Pending.Value<PLUNDER_EQUIP_INFO>();
    public void CompleteWorkPlunderEquipInfo(long workID) => Pending.Do();
    public int GetPlunderEquipCnt(long userID) => Pending.Value<int>();
    public int GetPlunderValidEquipCnt(long userID) => Pending.Value<int>();
    public int GetStolenEquipCnt(long userID) => Pending.Value<int>();
    /// <summary>
    /// Takes the equipment id, not the id of a work; false means that nothing was stored under it.
    /// </summary>
    public bool RemoveWorkPlunderEquipData(long equipID) => WorkPlunderEquipDic.Remove(equipID);
    public void ClearWorkPlunderEquipData() => WorkPlunderEquipDic.Clear();
    public void UpdatePlunderEquipAttackerPos(long attackerID, short x, short y) => Pending.Do();
    public void ReturnMyPlunderEquipAll() => Pending.Do();

    /// <summary>
    /// Narrows the type to a byte before comparing, so a command type has to fit 0 to 255 to be
    /// told apart from the others. The overload below does the same for finished works.
    /// </summary>
    static bool Is(WORK_INFO work, eCOMMAND_TYPE type) => work.COMMANDTYPE == (byte)type;
    static bool Is(WORK_REWARD_STANDBY work, eCOMMAND_TYPE type) => work.COMMANDTYPE == (byte)type;
    /// <summary>
    /// Stops at the first fit and gives null when there is none, which the id getters turn into -1.
    /// </summary>
    WORK_INFO? FirstWork(Func<WORK_INFO, bool> fits) => WorkDic.Values.FirstOrDefault(fits);
    /// <summary>
    /// Each work adds at most one, however many types are passed. With two ARMY_TYPE works and one
    /// ARMY_TIERUP_TYPE work, GetArmyWorkCount gets 3.
    /// </summary>
    int CountWorks(params ReadOnlySpan<eCOMMAND_TYPE> types)
    {
        var count = 0;
        foreach (var work in WorkDic.Values)
            if (types.Contains((eCOMMAND_TYPE)work.COMMANDTYPE)) count++;
        return count;
    }
}
