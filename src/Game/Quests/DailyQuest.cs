namespace GaleHarbour;

/// <summary>A quest of every day, with up to three steps that are paid one by one.</summary>
/// <param name="castle">With which the day began: what it asks for goes by that.</param>
public sealed class DailyQuest(NrDailyQuestDataInfo info, int castle = 1) : IQuest(info.kind, QuestType.DAILY, info.conditionKind, 0, 0)
{
    readonly long[] _targets = [.. info.targetValues.Select(target => GrownGoal.At(castle, info.conditionKind, target))];

    public NrDailyQuestDataInfo Info => info;
    public long CurrentValue { get; private set; }
    /// <summary>Steps that are paid, and steps that the count has reached.</summary>
    public int RewardLevel { get; private set; }
    public int CurrentRewardLevel { get; private set; }
    /// <summary>Steps that the castle has opened.</summary>
    public int MaxLevel { get; private set; } = 1;

    protected override string CompleteMessage => "UI_QUEST_COMPLETE_DAILY_MESSAGE";

    public override void Update(int conditionKind, int conditionValue, long totalValue, int rewardLevel, bool hasRewarded)
    {
        (CurrentValue, RewardLevel) = (totalValue, rewardLevel);
        // A step that was reached stays reached, also when the count is corrected.
        CurrentRewardLevel = Math.Max(CurrentRewardLevel, Array.FindLastIndex(_targets, target => totalValue >= target) + 1);
    }

    protected override QuestCompleteType Judge() => RewardLevel >= MaxLevel ? QuestCompleteType.REWARDED
        : CurrentRewardLevel > RewardLevel ? QuestCompleteType.COMPLETED : QuestCompleteType.PROCESSING;

    public override void ReqRewardGet() => SendBytes(b => b.GS_QUEST_DAILY_REWARD_GET_REQ(Kind, (byte)Math.Min(RewardLevel + 1, MaxLevel)));

    public override void Rewarded(int rewardLevel)
    {
        RewardLevel = rewardLevel;
        CheckCompletion();
    }

    public override void Refresh(int castleLevel)
    {
        var closed = Array.FindIndex(info.openCastleLevels, level => level > castleLevel);
        MaxLevel = Math.Max(MaxLevel, closed < 0 ? info.openCastleLevels.Length : closed);
    }

    // What its row shows: the next step that is not paid, or the last one.
    int Step => CompleteType == QuestCompleteType.REWARDED ? MaxLevel - 1 : Math.Min(RewardLevel, MaxLevel - 1);
    public long CurrentTargetValue() => _targets[Step];
    public long CurrentTotalValue() => CompleteType == QuestCompleteType.PROCESSING ? CurrentValue : CurrentTargetValue();
    public List<QuestReward> CurrentReward() => [.. info.Rewards[Step]
        .Select(gift => GrownGift.At(Territory.Instance.GetCastleLevel(), gift.Kind, gift.Quantity))
        .Select(gift => new QuestReward(gift.Kind, gift.Count))];
}
