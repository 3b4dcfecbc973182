namespace GaleHarbour;

/// <summary>All quests of the player, and the one that is recommended next.</summary>
public sealed partial class QuestManager : NrTSingleton<QuestManager>
{
    QuestManager() { }

    public readonly QuestList NormalQuestList = new(QuestType.NORMAL);
    public readonly QuestList DailyQuestList = new(QuestType.DAILY);
    public readonly QuestList ChallengeQuestList = new(QuestType.CHALLENGE);
    public readonly QuestList GuildQuestList = new(QuestType.GUILD);

    /// <summary>Some list has changed; the recommended quest is another; its progress may have changed.</summary>
    public Action? QuestCallback, OnChangeRecommandQuest, OnChangeQuestValue;

    public IQuest? RecommandQuest { get; set; }
    /// <summary>The quest list has come.</summary>
    public bool Initialized { get; set; }

    public void Clear() => Pending.Do();
    public void InitQuestList()
    {
        Initialized = true;
        NormalQuestList.Clear();
    }

    public void InitDailyQuestList() => Pending.Do();
    public void InitChallengeQuestList() => Pending.Do();
    public void InitGuildQuestList() => Pending.Do();
    public void InitStoryRewardList() => Pending.Do();

    public void AddQuest(int QuestKind, bool IsLast) => Pending.Do();
    public void AddQuest(Fb.QUEST quest, bool IsLoading, bool IsLast) => Pending.Do();
    public void AddGuildQuest(int QuestKind, bool IsLast) => Pending.Do();
    public void AddGuildQuest(Fb.QUEST_GUILD quest, bool IsLoading, bool IsLast) => Pending.Do();
    public void UpdateQuest(int QuestKind, int ConditionKind, int ConditionValue, long TotalValue, bool HasRewarded, bool IsLast) => Pending.Do();
    public void UpdateDailyQuest(int QuestKind, int ConditionKind, int ConditionValue, long TotalValue, int RewardLevel, bool IsLoading, bool IsLast) => Pending.Do();
    public void UpdateChallengeQuest(int QuestKind, int ConditionKind, int ConditionValue, long TotalValue, int RewardLevel, bool IsLast) => Pending.Do();
    public void UpdateGuildQuest(int QuestKind, int ConditionKind, int ConditionValue, long TotalValue, bool HasRewarded, bool IsLast) => Pending.Do();
    public void AckQuestRewarded(int questKind) => Pending.Do();
    public void AckGuildQuestRewarded(int questKind) => Pending.Do();

    public IQuest? GetQuest(int questKind) => Pending.Value<IQuest>();
    public IQuest? GetDailyQuest(int questKind) => Pending.Value<IQuest>();
    public IQuest? GetChallengeQuest(int questKind) => Pending.Value<IQuest>();
    public IQuest? GetGuildQuest(int questKind) => Pending.Value<IQuest>();
    public IEnumerable<IQuest> GetQuestEnum(QuestCompleteType type) => NormalQuestList.GetEnum(type);
    public long GetMonsterStarCount(int monsterKind) => Pending.Value<long>();

    /// <summary>The quest that the player went to see to; buildings mark what it needs.</summary>
    public void SelectedQuest(QuestCompleteType type, int conditionKind) => Pending.Do();
    public void ClearSelectedQuest() => Pending.Do();

    public void OnCompleteQuest() => Pending.Do();
    public void Add_OnCompleteQuest(Action method) => Pending.Do();
    public void Delete_OnCompleteQuest(Action method) => Pending.Do();
    public void UpdateStoryReward(Fb.GS_QUEST_STORY_GET_NFY nfy) => Pending.Do();
    public int SelectRewardIndex() => Pending.Value<int>();
}
