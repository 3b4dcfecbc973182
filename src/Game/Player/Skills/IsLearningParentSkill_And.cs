namespace GaleHarbour;

/// <summary>One parent of a skill must be learned up to a level, whatever the others are.</summary>
public sealed class IsLearningParentSkill_And(INode target, ReqParent compare,
    int parentIndex) : ICondition(Condition.IsLearningParentSkill_And)
{
    public ReqParent compare { get; } = compare;

    public override bool IsPossible() => target.GetParents().ElementAtOrDefault(parentIndex)?.STOCK._level >= compare._level;
}
