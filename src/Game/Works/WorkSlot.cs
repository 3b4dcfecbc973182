namespace GaleHarbour;

/// <summary>One of the port's two workers.</summary>
public sealed class WorkSlot
{
    public enum WORKSLOT_STATE { SLEEPING, WAITING, WORKING }

    public WORKSLOT_STATE State;
    public WORK_INFO? Work;
    /// <summary>When the hired worker leaves; the player's own one never does.</summary>
    public long ExpireTime;
    /// <summary>How long the work would take that last asked for a worker, and what a hired one costs for how many seconds.</summary>
    public long HireTime, NeedGold, NeedDay;

    public long RemainTime() => Math.Max(0, ExpireTime - ServerClock.Now);

    /// <summary>A hired worker finishes what it has begun.</summary>
    public void UpdateState() =>
        State = Work != null ? WORKSLOT_STATE.WORKING : RemainTime() == 0 ? WORKSLOT_STATE.SLEEPING : WORKSLOT_STATE.WAITING;

    public void SetWork(WORK_INFO? work)
    {
        Work = work;
        UpdateState();
    }

    public void RemoveWork() => SetWork(null);

    public void SetHireTimeAndNeedGold(long requireTime)
    {
        HireTime = requireTime;
        NeedDay = TableConstData.Instance.CONST_CONSTRUCTION_QUEUE_TIME;
        NeedGold = TableConstData.Instance.CONST_CONSTRUCTION_QUEUE_GOLD;
    }

    public void HireWorkSlot() => Territory.Instance.Workers.HireWorkSlot(NeedDay, NeedGold);
}
