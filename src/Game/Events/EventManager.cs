using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>The week's work: what counts on each of its days, and how far the player is.</summary>
public sealed class EventManager : NrTSingleton<EventManager>
{
    EventManager() { }

    /// <summary>A day of the work, in the player's language.</summary>
    /// <param name="Explains">What earns points.</param>
    /// <param name="Details">More on each of these.</param>
    public sealed record DailyEventData(int MissionType, int DayOfWeek, string Name, string Image, string[] Explains, string[] Details,
        PointStepData[] Steps, int Opens)
    {
        public bool IsOpen => Territory.Instance.GetCastleLevel() >= Opens;
    }

    public sealed record PointStepData(int Points, List<Item> Rewards);

    readonly Dictionary<int, DailyEventData> _days = [];
    /// <summary>The best of past weeks, by category; each week with its number.</summary>
    readonly Dictionary<int, List<(int Week, List<RankingInfo> Rankers)>> _history = [];
    readonly HashSet<int> _taken = [];
    int _today = 1;

    public int CurrentWeekDay => Math.Max(1, _today);
    public int Points { get; private set; }
    public int WeeklyPoints { get; private set; }

    /// <summary>Something counts today that this harbour can do.</summary>
    public bool IsOpen => GetDailyEventData(CurrentWeekDay) is { IsOpen: true };

    public DailyEventData? GetDailyEventData(int day) => _days.GetValueOrDefault(day);
    public bool HasRewardStep(int step) => _taken.Contains(step);

    public const int Days = 5;

    /// <summary>Seconds until today's work ends; that of the last day lasts until Monday.</summary>
    public long TimeLeft
    {
        get
        {
            var now = ServerClock.Utc;
            var sinceMonday = (now / OneDay + 3) % 7 * OneDay + now % OneDay;
            return (CurrentWeekDay == Days ? 7 : CurrentWeekDay) * OneDay - sinceMonday;
        }
    }

    /// <summary>A reward of today waits to be taken.</summary>
    public bool IsExistRewards() => GetDailyEventData(CurrentWeekDay) is { } today
        && today.Steps.Index().Any(step => Points >= step.Item.Points && !HasRewardStep(step.Index + 1));

    /// <summary>The ranking of a day, or with 0 that of the week.</summary>
    public static RankSet RankingOf(int category) => new(category, RankSet.Category.Lords,
        category == 0 ? "UI_DAILYEVENT_WRANK_EVENT" : "UI_DAILYEVENT_RANK_EVENT", "UI_DAILYEVENT_POINT", "star")
    {
        Source = RankManager.Instance.Get(eRANK_TYPE.DAILY_EVENT_RANK, category),
    };

    public List<(int Week, List<RankingInfo> Rankers)> HistoryOf(int category) => _history.GetValueOrDefault(category) ?? [];

    public void Take(Fb.GS_DAILY_EVENT_DATA_GET_ACK ack)
    {
        foreach (var day in ack.DailyEvent)
            _days[day.WeekDay] = new(day.MissionType, day.WeekDay, Text(day.Name), day.ImageUrl,
                [.. day.Explains.Select(line => Text(line.Explain))],
                [.. day.PointDetail.Select(line => Text(line.Explain))],
                [.. day.PointGrade.Zip(day.Rewards, (points,
                    step) => new PointStepData(points, [.. step.RewardID.Zip(step.RewardNum, (kind, count) => new Item(kind, count))]))],
                day.OpenCastleLevel);
        _today = ack.CurWeek;
        _taken.Clear();
        _taken.UnionWith(ack.RewardStep);
        foreach (var rank in ack.DayRankInfo) RankManager.Instance.Get(eRANK_TYPE.DAILY_EVENT_RANK, rank.DayType).MyRank = rank.DayRank;
        RankManager.Instance.Get(eRANK_TYPE.DAILY_EVENT_RANK, 0).MyRank = ack.WeeklyRank;
        PointUpdate(ack.DailyPoint, ack.WeeklyPoint);
    }

    public void Take(Fb.GS_DAILY_EVENT_RANKINFO_GET_ACK ack)
    {
        var ranking = RankManager.Instance.Get(eRANK_TYPE.DAILY_EVENT_RANK, ack.EventRankCategory);
        (ranking.Rankers, ranking.MyRank) = ([.. ack.EventRankerInfos.Select(RankingInfo.Of)], ack.UserRank);
        _history[ack.EventRankCategory] =
            [.. ack.PrevRankInfos.Select(week => (week.PrevWeekNum, week.PrevRankInfos.Select(RankingInfo.Of).ToList()))];
    }

    public void PointUpdate(int today, int week)
    {
        (Points, WeeklyPoints) = (today, week);
        Tell();
    }

    public void Paid(int step, int points)
    {
        if (step > 0) _taken.Add(step);
        Points = points;
        Tell();
    }

    /// <summary>Pages follow, and the sign over the lord.</summary>
    static void Tell()
    {
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.EventsUpdated, 0);
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.NPCDataUpdated, 0);
    }
}
