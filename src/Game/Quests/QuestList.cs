namespace GaleHarbour;

/// <summary>The quests of one kind, by how far they are; each list is kept in the order in which it is shown.</summary>
public sealed class QuestList(QuestType type)
{
    const int Recommended = 1, LeftOut = 4;   // of a quest's valid switch; above 1 it is hidden from the board

    readonly Dictionary<QuestCompleteType,
        List<IQuest>> _questLists =
        new() { [QuestCompleteType.REWARDED] = [], [QuestCompleteType.COMPLETED] = [], [QuestCompleteType.PROCESSING] = [] };

    public QuestType Type { get; } = type;

    public void Add(QuestCompleteType state, IQuest quest)
    {
        if (!_questLists.TryGetValue(state, out var list)) return;
        quest.CompleteType = state;
        if (list.Exists(known => known.Kind == quest.Kind)) return;
        var place = list.BinarySearch(quest);
        list.Insert(place < 0 ? ~place : place, quest);
    }

    public void Remove(QuestCompleteType state, int questKind)
    {
        if (Get(state, questKind) is { } quest) _questLists[state].Remove(quest);
    }

    public IQuest? Get(QuestCompleteType state, int questKind) =>
        _questLists.GetValueOrDefault(state)?.Find(quest => quest.Kind == questKind);
    /// <summary>Wherever it is.</summary>
    public IQuest? Get(int questKind) =>
        Get(QuestCompleteType.PROCESSING, questKind)
            ?? Get(QuestCompleteType.COMPLETED, questKind) ?? Get(QuestCompleteType.REWARDED, questKind);
    public IReadOnlyList<IQuest> GetEnum(QuestCompleteType state) => _questLists.GetValueOrDefault(state) ?? [];

    /// <summary>Quests about one thing: those that are done, else those that wait for their reward, else the open ones.</summary>
    /// <param name="conditionValue">0 for any.</param>
    public List<IQuest> GetByCondition(int conditionKind, int conditionValue, int validswitch)
    {
        foreach (var list in _questLists.Values)
            if (list.FindAll(quest => Row(quest) is { } row && row.ConditionKind == conditionKind && row.ValidSwitch == validswitch
                && (conditionValue == 0 || row.ConditionValue == conditionValue)) is { Count: > 0 } found)
                return found;
        return [];
    }

    static QuestRow? Row(IQuest quest) => (quest as TableQuest)?.Row;

    /// <summary>The server has counted.</summary>
    public void UpdateQuest(int questKind, int conditionKind, int conditionValue, long totalValue, int rewardLevel, bool hasRewarded)
    {
        if (Get(questKind) is not { } quest) return;
        var before = quest.CompleteType;
        quest.Update(conditionKind, conditionValue, totalValue, rewardLevel, hasRewarded);
        Move(before, quest.CheckCompletion(), quest);
    }

    public void Rewarded(int questKind, int rewardLevel)
    {
        if (Get(QuestCompleteType.COMPLETED, questKind) is not { } quest) return;
        quest.Rewarded(rewardLevel);
        Move(QuestCompleteType.COMPLETED, quest.CompleteType, quest);
    }

    void Move(QuestCompleteType from, QuestCompleteType to, IQuest quest)
    {
        if (from == to || !_questLists[from].Remove(quest)) return;
        Add(to, quest);
    }

    /// <summary>What the adviser would do next: rather take a reward than begin something.</summary>
    public IQuest? GetRecommandQuest() =>
        _questLists[QuestCompleteType.COMPLETED].Find(ValidRecommandQuest)
            ?? _questLists[QuestCompleteType.PROCESSING].Find(ValidRecommandQuest);

    static bool ValidRecommandQuest(IQuest quest) => Row(quest) is null or { ValidSwitch: Recommended };

    public void Refresh(int castleLevel)
    {
        foreach (var quest in GetEnum(QuestCompleteType.PROCESSING)) quest.Refresh(castleLevel);
    }

    /// <summary>A reward waits on the board.</summary>
    public bool HasCompletedQuest() => GetEnum(QuestCompleteType.COMPLETED).Any(ValidRecommandQuest);
    public int CompleteCount() => GetEnum(QuestCompleteType.COMPLETED).Count(quest => Row(quest) is not { ValidSwitch: LeftOut });
    public int RewardedCount() => GetEnum(QuestCompleteType.REWARDED).Count;
    public int ProcessingCount() => GetEnum(QuestCompleteType.PROCESSING).Count;
    public bool HasCompletedOrRewarded(int questKind) =>
        PublicMethod.IsBattleRoyalServer() || Get(QuestCompleteType.COMPLETED, questKind) != null
        || Get(QuestCompleteType.REWARDED, questKind) != null;

    public void Clear()
    {
        foreach (var list in _questLists.Values) list.Clear();
    }
}
