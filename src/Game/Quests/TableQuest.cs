/*
 * Keeps the progress of a quest built from one table row and judges how far it has come. The
 * constructor takes the castle level and recommendation from the row and builds the condition;
 * Update feeds that condition and the reward flag, and Judge turns the two into a complete type.
 */
namespace GaleHarbour;

/// <summary>A quest that is done once, as its row says: the player's own or one of the guild.</summary>
public abstract partial class TableQuest : IQuest
{
    protected TableQuest(QuestRow row) : base(row.Kind, QuestType.NORMAL, row.ConditionKind, row.ConditionValue, row.TargetValue)
    {
        RequiredCastleLevel = row.RequriedCastleLevel;
        RecommandLevel = row.RecommandedIndex;
        RecommandLabel = row.RecommandLabel;
        (Row, Condition) = (row, new(row.ConditionKind, row.ConditionValue, row.TargetValue));
    }

    public QuestRow Row { get; }
    public QuestCondition Condition { get; }
    public int ConditionValue => Row.ConditionValue;
    public bool HasRewarded { get; private set; }

    public long CurrentValue() => Condition.CurrentCount;

    public override void Update(int conditionKind, int conditionValue, long totalValue, int rewardLevel, bool hasRewarded)
    {
        Condition.Update(conditionKind, conditionValue, totalValue);
        HasRewarded = hasRewarded;
    }

    /// <summary>
    /// The reward flag is asked first, so a rewarded quest stays REWARDED even if its count no
    /// longer meets the condition.
    /// </summary>
    protected override QuestCompleteType Judge() =>
        HasRewarded ? QuestCompleteType.REWARDED : Condition.CheckCondition() ? QuestCompleteType.COMPLETED : QuestCompleteType.PROCESSING;

    public override void Rewarded(int rewardLevel) => CompleteType = QuestCompleteType.REWARDED;
}
