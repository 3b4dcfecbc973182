namespace GaleHarbour;

/// <summary>One of the port's two workers.</summary>
public sealed class WorkSlot
{
    public enum WORKSLOT_STATE { SLEEPING, WAITING, WORKING }

    public WORKSLOT_STATE State;
    public WORK_INFO? Work;
    public long ExpireTime, HireTime, NeedGold, NeedDay;

    public void SetWork(WORK_INFO work) => Pending.Do();
    public void RemoveWork() => Pending.Do();
    public void UpdateState() => Pending.Do();
    public void Release() => Pending.Do();
    public void SetHireTimeAndNeedGold(long requireTime) => Pending.Do();
    public void HireWorkSlot() => Pending.Do();
}
