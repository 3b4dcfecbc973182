namespace GaleHarbour;

/// <summary>The two workers that buildings need.</summary>
public sealed class PortWorkers
{
    public enum WORKSLOT_ERROR { NONE, WORKSLOT_FULL, WORKSLOT_SLEEP, WORKSLOT_WAITING }

    /// <summary>The player's own worker and the hired one.</summary>
    public readonly List<WorkSlot> WorkSlots = [];

    public void InitWorkSlot()
    {
        WorkSlots.Clear();
        WorkSlots.AddRange([new() { ExpireTime = long.MaxValue }, new()]);
        WorkSlots[0].UpdateState();
    }

    public WorkSlot? GetWorkSlot(int index) => index >= 0 && index < WorkSlots.Count ? WorkSlots[index] : null;
    public void SetWorkToWorkSlot(int index, WORK_INFO work) => GetWorkSlot(index)?.SetWork(work);
    public void RemoveWorkFromSlot(int index) => GetWorkSlot(index)?.RemoveWork();
    public long GetWorkSlotRemainTime() => (GetWorkSlot(1)?.ExpireTime ?? 0) - ServerClock.Now;

    public void SetWorkSlotExpireTime(long expireTime)
    {
        if (GetWorkSlot(1) is not { } hired) return;
        hired.ExpireTime = expireTime;
        hired.UpdateState();
    }

    /// <summary>Frees the worker who did that work.</summary>
    public void RefreshWorkSlot(long workID)
    {
        foreach (var slot in WorkSlots) slot.SetWork(slot.Work?.IDX == workID ? null : slot.Work);
    }

    public WORKSLOT_ERROR GetWorkSlotState()
    {
        foreach (var slot in WorkSlots) slot.UpdateState();   // a hired worker may have left since
        if (GetWorkSlot(0)?.State == WorkSlot.WORKSLOT_STATE.WAITING) return WORKSLOT_ERROR.NONE;
        return GetWorkSlot(1)?.State switch
        {
            WorkSlot.WORKSLOT_STATE.SLEEPING => WORKSLOT_ERROR.WORKSLOT_SLEEP,
            WorkSlot.WORKSLOT_STATE.WAITING => WORKSLOT_ERROR.WORKSLOT_WAITING,
            _ => WORKSLOT_ERROR.WORKSLOT_FULL,
        };
    }

    public void HireWorkSlot(long hireTime, long needGold)
    {
        if (!User.Instance.IsEnoughGold(needGold)) PublicUIMethod.WarningEnoughGold();
        else Ask(b => b.GS_WORKSLOT_HIRE_REQ(GoldCur: User.Instance.Gold, HireTime: hireTime));
    }
}
