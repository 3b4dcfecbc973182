namespace GaleHarbour;

public enum WorkChange { Begun, SpedUp, Ended, Cancelled, Waits, Collected }

/// <summary>A work of the port has begun, changed or ended; it comes with <see cref="eGameEvent.WorkChanged"/>.</summary>
public sealed class WorkNews(WORK_INFO work, WorkChange change) : IEventDispatchParam
{
    public WORK_INFO Work => work;
    public WorkChange Change => change;
    /// <summary>Set by a dialog that wants to go on: a result that waits is then fetched at once.</summary>
    public bool IsFetched { get; set; }

    public void Reset() { }

    public static WorkNews Tell(WORK_INFO work, WorkChange change)
    {
        var news = new WorkNews(work, change);
        GameEventController.Instance.PushDispatchedEvent(eGameEvent.WorkChanged, news);
        return news;
    }

    public static WorkNews Tell(WORK_REWARD_STANDBY work, WorkChange change) => Tell(new WORK_INFO
    {
        IDX = work.IDX, TARGET_IDX = work.TARGET_IDX, SHIP_ID = work.SHIP_ID, KIND = work.KIND, COUNT = work.COUNT,
        COMMANDTYPE = work.COMMANDTYPE,
    }, change);
}
