namespace GaleHarbour;

/// <summary>Something that a quest counts, up to its target.</summary>
/// <param name="conditionValue">What it must be done to: a kind of building, ship, monster; 0 for any.</param>
public sealed class QuestCondition(int kind, int conditionValue, long targetValue)
{
    public int Kind => kind;
    public int ConditionValue => conditionValue;
    public long TargetValue => targetValue;
    public long CurrentCount { get; private set => field = Math.Min(value, targetValue); }

    public void Update(int conditionKind, int value, long totalValue)
    {
        if (conditionKind == kind && value == conditionValue) CurrentCount = totalValue;
    }

    public bool CheckCondition() => CurrentCount >= targetValue;
}
