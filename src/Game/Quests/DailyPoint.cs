namespace GaleHarbour;

/// <summary>Points for the day's deeds, and which of their rewards were taken.</summary>
public sealed class DailyPoint
{
    public enum PointState { NOT_COMPLETED, COMPLEDTED, REWARDED }

    /// <summary>When the reward of each step was last taken.</summary>
    readonly Dictionary<int, long> _rewards = [];

    public int CurrentPoint { get; private set; }

    public void Release()
    {
        CurrentPoint = 0;
        _rewards.Clear();
    }

    /// <summary>How many chests can be opened.</summary>
    public int Waiting => TableDailyPointInfo.Instance.GetList().Values.Count(row =>
        row.RequiredCastleLevel <= Territory.Instance.GetCastleLevel() && GetPointState(row.Kind) == PointState.COMPLEDTED);

    public void UpdateDailytPoint(int point) => CurrentPoint = point;
    public void AddRewardLevel(int level, long time) => _rewards.TryAdd(level, time);
    public void Rewarded(int level, long utctime)
    {
        _rewards[level] = utctime;
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.QuestsUpdated, 0);   // its chest is seen to be empty
    }

    /// <summary>What was taken on an earlier day counts no longer; the day ends at midnight UTC.</summary>
    public PointState GetPointState(int level)
    {
        if (_rewards.TryGetValue(level, out var taken) && taken / OneDay >= ServerClock.Utc / OneDay) return PointState.REWARDED;
        return TableDailyPointInfo.Instance.Get(level) is { } row && CurrentPoint >= row.RequiredPoint ? PointState.COMPLEDTED
            : PointState.NOT_COMPLETED;
    }
}
