namespace GaleHarbour;

/// <summary>The parents of a skill must be learned up to their levels, combined as the skill says.</summary>
/// <param name="compare">One for each parent, in their order.</param>
public sealed class IsLearningParentSkill(INode target, IReadOnlyList<ReqParent> compare) : ICondition(Condition.IsLearningParentSkill)
{
    public override bool IsPossible() => compare.Count == target.ParentCount && target.ParentCount > 0
        && target.Combine(parent => target.GetParents()[parent].STOCK._level >= compare[parent]._level);
}
