namespace GaleHarbour;

/// <summary>The quests of one kind, by how far they are.</summary>
public sealed class QuestList(QuestType type)
{
    public QuestType Type { get; } = type;

    public IQuest? Get(QuestCompleteType type, int questKind) => Pending.Value<IQuest>();
    public IEnumerable<IQuest> GetEnum(QuestCompleteType type) => Pending.Value<IEnumerable<IQuest>>([]);
    public int CompleteCount() => Pending.Value<int>();
    public int RewardedCount() => Pending.Value<int>();
    public int ProcessingCount() => Pending.Value<int>();
    public void Rewarded(int questKind, int rewardLevel) => Pending.Do();
    public void Refresh(int castleLevel) => Pending.Do();
    public void Clear() => Pending.Do();
}
