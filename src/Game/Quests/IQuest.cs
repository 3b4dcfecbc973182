namespace GaleHarbour;

/// <summary>One quest of any kind.</summary>
public interface IQuest : IComparable<IQuest>
{
    int Kind { get; }
    int ConditionKind { get; }
    /// <summary>What it must be done to.</summary>
    int ConditionValue { get; }
    QuestType Type { get; }
    QuestCompleteType CompleteType { get; set; }

    /// <summary>Takes the player where the quest can be done.</summary>
    bool Help();
    void ReqRewardGet();
}
