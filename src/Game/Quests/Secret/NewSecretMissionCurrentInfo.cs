using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>Secret orders as they are given out: announced for a while, then to be carried out within a time.</summary>
public sealed record NewSecretMissionCurrentInfo(SECRETMISSION_TYPE MissionType, long StartGameTime, long EndGameTime, int[] MissionKinds,
    int[] MissionRewards, int MinLevel, int MaxLevel)
{
    public const int Steps = 3;

    public static NewSecretMissionCurrentInfo Of(Fb.NEW_SECRET_MISSION_CURRENT_INFO info) =>
        new((SECRETMISSION_TYPE)info.MissionType, info.MissionStartTime, info.MissionEndTime, [.. info.MissionKind.Take(Steps)],
            [.. info.RewardKind.Take(Steps)], info.MinLevel, info.MaxLevel);

    public bool Runs => ServerClock.Now >= StartGameTime && ServerClock.Now <= EndGameTime;
    public bool Covers(long time) => time >= StartGameTime && time <= EndGameTime;
    public int GetMissionKind(int idx) => MissionKinds.ElementAtOrDefault(idx);

    IEnumerable<NrNewSecretMissionInfo> Rows =>
        MissionKinds.Select(kind => TableNewSecretMissionInfo.Instance.Get(kind, MinLevel, MaxLevel)).OfType<NrNewSecretMissionInfo>();

    /// <summary>The first of the orders; its lines are what the player reads.</summary>
    public NrNewSecretMissionInfo? Row => Rows.FirstOrDefault();

    /// <summary>The points that each step needs.</summary>
    public long[] StepPoints => [.. Enumerable.Range(0, Steps).Select(step => Rows.Sum(row => (long)row._targetValues[step]))];

    /// <summary>What a step gives, things of a kind together.</summary>
    public List<(int Kind, int Count)> RewardsOf(int step) =>
        [.. MissionRewards.Select(kind => TableNewSecretMissionRewardInfo.Instance.Get(kind)).OfType<NrNewSecretMissionRewardInfo>()
            .SelectMany(row => row._listRewardItems[step]).GroupBy(item => item.itemKind)
                .Select(items => GrownGift.At(Territory.Instance.GetCastleLevel(), items.Key, items.Sum(item => item.itemCnt)))];
}
