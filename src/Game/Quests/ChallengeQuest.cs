namespace GaleHarbour;

/// <summary>A feat with many tiers, each worth more gold. Reached tiers are paid together.</summary>
public sealed class ChallengeQuest(NrChallengeQuestDataInfo info) : IQuest(info.kind, QuestType.CHALLENGE, info.conditionKind, 0, 0)
{
    public NrChallengeQuestDataInfo Info => info;
    public long CurrentValue { get; private set; }
    /// <summary>Tiers that are paid, and tiers that are reached.</summary>
    public int RewardLevel { get; private set; }
    public int CurrentRewardLevel { get; private set; }

    protected override string CompleteMessage => "UI_QUEST_COMPLETE_CHALLENGE_MESSAGE";

    public override void Update(int conditionKind, int conditionValue, long totalValue, int rewardLevel, bool hasRewarded)
    {
        if (totalValue >= 0) CurrentValue = totalValue;
        RewardLevel = rewardLevel;
        CurrentRewardLevel =
            Math.Max(CurrentRewardLevel, Array.FindLastIndex(info.targetValues, info.MaxLevel - 1, target => CurrentValue >= target) + 1);
    }

    protected override QuestCompleteType Judge() => RewardLevel < CurrentRewardLevel ? QuestCompleteType.COMPLETED
        : RewardLevel >= info.MaxLevel ? QuestCompleteType.REWARDED : QuestCompleteType.PROCESSING;

    public override void ReqRewardGet() => SendBytes(b => b.GS_QUEST_CHALLENGE_REWARD_GET_REQ(Kind, CurrentRewardLevel));

    public override void Rewarded(int rewardLevel)
    {
        RewardLevel = rewardLevel;
        CheckCompletion();
    }

    int Next => Math.Min(CurrentRewardLevel, info.MaxLevel - 1);
    public long CurrentTargetValue() => info.targetValues[CompleteType == QuestCompleteType.COMPLETED ? CurrentRewardLevel - 1 : Next];
    public long CurrentTotalValue() => Math.Min(info.targetValues[info.MaxLevel - 1], CurrentValue);
    /// <summary>Gold for all tiers that are reached and not paid.</summary>
    public int CurrentReward() => info.rewardGolds[RewardLevel..Math.Max(RewardLevel, CurrentRewardLevel)].Sum();
    public int PossibleReward() => info.rewardGolds[Next];
    public int CurrentLevel() => CompleteType == QuestCompleteType.PROCESSING ? Next + 1 : CurrentRewardLevel;
}
