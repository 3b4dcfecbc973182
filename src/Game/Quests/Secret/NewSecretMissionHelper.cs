using System.Text.Json;
using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>What the server has told of the secret orders: those that are out, the player's points, and which rewards he has had.</summary>
public sealed class NewSecretMissionHelper
{
    /// <summary>When each player of this device last looked at the orders, and which he has seen stamped.</summary>
    const string NotifyKey = "NEW_SECRET_MISSION_NOTIFY", StampKey = "NEW_SECRET_MISSION_CONFIRM_ANIMATION";

    readonly record struct Seen(long UserID, int Type, long Start, long End);

    readonly Dictionary<SECRETMISSION_TYPE, NewSecretMissionCurrentInfo> _runs = [];
    readonly Dictionary<SECRETMISSION_TYPE, (long Points, long At)> _points = [];
    readonly Dictionary<SECRETMISSION_TYPE, (int Level, long At)> _levels = [];
    readonly Dictionary<SECRETMISSION_TYPE, RankSet> _rankings = [];
    readonly HashSet<(SECRETMISSION_TYPE, int)> _taken = [];
    /// <summary>For which orders of a kind the ranking was last asked for.</summary>
    readonly Dictionary<SECRETMISSION_TYPE, long> _ranked = [];

    /// <summary>When the player last looked at the orders, as soon as that was asked for; 0 for never.</summary>
    long? _looked;

    /// <summary>There are orders that the player has not looked at since they began.</summary>
    public bool IsShowEffectOnMainTopUI =>
        _runs.Count > 0 && (Looked == 0 || _runs.Values.Any(run => run.Runs && Looked < run.StartGameTime));

    public NewSecretMissionCurrentInfo? GetCurrentMissionInfo(SECRETMISSION_TYPE type) => _runs.GetValueOrDefault(type);
    /// <summary>The first that is to be carried out now.</summary>
    public SECRETMISSION_TYPE Active =>
        _runs.Values.Where(run => run.Runs)
        .OrderBy(run => run.MissionType).FirstOrDefault()?.MissionType ?? SECRETMISSION_TYPE.SECRET_MISSION_NONE;

    /// <summary>Points of orders that are over do not count; without any orders, what was gathered for the next ones.</summary>
    public long GetCurrentMissionPoint(SECRETMISSION_TYPE type) =>
        _points.TryGetValue(type, out var known) && (GetCurrentMissionInfo(type) is not { } run || run.Covers(known.At)) ? known.Points : 0;

    public int GetCurrentMissionRewardLevel(SECRETMISSION_TYPE type) =>
        _levels.TryGetValue(type, out var known) && GetCurrentMissionInfo(type) is { } run && run.Covers(known.At) ? known.Level : 0;

    public bool GetIsTakeReward(SECRETMISSION_TYPE type, int level) => _taken.Contains((type, level));
    /// <summary>Steps that are reached and not paid.</summary>
    public int WaitingRewards => _runs.Keys.Sum(WaitingRewardsOf);
    int WaitingRewardsOf(SECRETMISSION_TYPE type) =>
        Enumerable.Range(1, GetCurrentMissionRewardLevel(type)).Count(level => !GetIsTakeReward(type, level));
    /// <summary>The orders of which a step was reached just now, until the top bar has said so.</summary>
    public SECRETMISSION_TYPE JustReached { get; set; }

    /// <summary>Who has earned most by orders of a kind.</summary>
    public RankSet RankingOf(SECRETMISSION_TYPE type) => _rankings.TryGetValue(type, out var known) ? known : _rankings[type] =
        new((int)type, RankSet.Category.Lords, $"UI_SECRET_MISSION_MAINTITLE{(int)type}", "UI_DAILYEVENT_POINT", "star") { Source = new() };

    /// <summary>What the places of a kind bring at this time.</summary>
    public static List<NrNewSecretMissionRankRewardInfo> PrizesOf(SECRETMISSION_TYPE type)
    {
        var now = DateTimeOffset.FromUnixTimeSeconds(ServerClock.Utc).UtcDateTime;
        return (TableNewSecretMissionRankRewardInfo.Instance.Get((int)type) ?? []).FindAll(row => row._startDT <= now && now <= row._endDT);
    }

    /// <summary>The player's place, or what it takes to be paid for one.</summary>
    public string MyRankText(SECRETMISSION_TYPE type) => RankingOf(type).Ranking.MyRank is > 0 and var rank
        ? string.Format(Text("UI_DAILYEVENT_RANK_MY"), rank)
        : PrizesOf(type) is { Count: > 0 } prizes
            ? string.Format(Text("UI_SECRET_MISSION_RANK_FROM"), $"{prizes.Min(row => row._rankrankPointMin):N0}")
        : Text("UI_SECRET_MISSION_NO_RANK");

    /// <summary>Whether the ranking is that of orders before.</summary>
    public bool IsRankingOld(SECRETMISSION_TYPE type) =>
        GetCurrentMissionInfo(type) is { } run && _ranked.GetValueOrDefault(type) != run.StartGameTime;

    public void AskedForRanking(NewSecretMissionCurrentInfo run) => _ranked[run.MissionType] = run.StartGameTime;

    public void Clear()
    {
        ClearRuns();
        _rankings.Clear();
        _ranked.Clear();
        _taken.Clear();
        _looked = null;
        JustReached = SECRETMISSION_TYPE.SECRET_MISSION_NONE;
    }

    void ClearRuns()
    {
        _runs.Clear();
        _points.Clear();
        _levels.Clear();
    }

    // ---- what the server tells

    public void Take(Fb.GS_SECRET_MISSION_POINT_INFOS_NFY news)
    {
        if (news.Refresh == 1) ClearRuns();   // what was paid the server tells apart
        foreach (var run in news.CurSecretMissionInfos) _runs[(SECRETMISSION_TYPE)run.MissionType] = NewSecretMissionCurrentInfo.Of(run);
        foreach (var points in news.MissionPointInfos) TakePoints(points);
        foreach (var reached in news.MissionPointRewardInfos)
        {
            var type = (SECRETMISSION_TYPE)reached.MissionType;
            var before = GetCurrentMissionRewardLevel(type);
            _levels[type] = (reached.LastRewardLevel, reached.LastRewardTime);
            if (news.RewardLevelUpdate != 1 || reached.LastRewardLevel <= before) continue;
            JustReached = type;
            for (var level = before + 1; level <= reached.LastRewardLevel; level++)
                PublicUIMethod.AddPopUpAlarmMsg(string.Format(Text($"UI_SECRET_MISSION{(int)type}_CLEAR"), level));
        }
        Tell();
    }

    public void TakePoints(Fb.NEW_SECRET_MISSION_POINT_INFO? news)
    {
        if (news != null) _points[(SECRETMISSION_TYPE)news.MissionType] = (news.Point, news.LastPointUpdateTime);
    }

    public void TakeRuns(Records<Fb.NEW_SECRET_MISSION_CURRENT_INFO> runs)
    {
        _runs.Clear();
        foreach (var run in runs.Select(NewSecretMissionCurrentInfo.Of)) _runs[run.MissionType] = run;
        Tell();
    }

    public void TakeRanking(SECRETMISSION_TYPE type, Records<Fb.RANKERINFO> rankers, int before)
    {
        const int BeyondAll = 201;
        var ranking = RankingOf(type).Ranking;
        ranking.Rankers = [.. rankers.Select(RankingInfo.Of)];
        ranking.MyRank = ranking.Rankers.FindIndex(ranker => ranker.UserID == User.Instance.UID) + 1;
        ranking.PrevRank = before > 0 ? before : BeyondAll;
    }

    /// <param name="all">These and no others have been paid.</param>
    public void TakePaid(Records<Fb.SECRETMISSION_REWARD_INFO> paid, bool all)
    {
        if (all) _taken.Clear();
        foreach (var step in paid) _taken.Add(((SECRETMISSION_TYPE)step.MissionType, step.RewardLevel));
        Tell();
    }

    public static void Tell() => GameEventController.Instance.PushUpdatedEvent(eGameEvent.NewSecretMissionUpdated, 0);

    // ---- what the device remembers

    long Looked => _looked ??= Read(NotifyKey).Find(seen => seen.UserID == User.Instance.UID).Start;

    public void UpdateNotifyConfirmData(long now)
    {
        _looked = now;
        Write(NotifyKey, new(User.Instance.UID, 0, now, 0));
    }

    /// <summary>True once for each run: the player sees the stamp come down.</summary>
    public bool Stamps(NewSecretMissionCurrentInfo run)
    {
        var stamp = new Seen(User.Instance.UID, (int)run.MissionType, run.StartGameTime, run.EndGameTime);
        if (Read(StampKey).Contains(stamp)) return false;
        Write(StampKey, stamp);
        return true;
    }

    /// <summary>What cannot be read begins anew.</summary>
    static List<Seen> Read(string key)
    {
        try
        {
            return Prefs.GetText(key) is { Length: > 0 } text ? JsonSerializer.Deserialize<List<Seen>>(text) ?? [] : [];
        }
        catch (JsonException)
        {
            return [];
        }
    }

    static void Write(string key, Seen seen)
    {
        var all = Read(key);
        all.RemoveAll(old => (old.UserID, old.Type) == (seen.UserID, seen.Type));
        all.Add(seen);
        Prefs.Set(key, JsonSerializer.Serialize(all));
    }
}
