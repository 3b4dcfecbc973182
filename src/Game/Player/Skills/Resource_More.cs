namespace GaleHarbour;

/// <summary>Research costs a resource; buffs make it cheaper by the research's tier.</summary>
public sealed class Resource_More(ICondition.Condition resource, int level, double amount) : ICondition(resource)
{
    public int level { get; } = level;
    public double compareValue => amount;

    public override long buffedValue => BuffAssistant.GetTotalOnUser_U(amount, eBUFF_STAT_KIND.RESOURCE_RESEARCH + level);

    public override bool IsPossible() => Held >= buffedValue;

    long Held => CONDITION switch
    {
        Condition.Bread_More => User.Instance.Bread,
        Condition.Wood_More => User.Instance.Wood,
        Condition.Silver_More => User.Instance.Silver,
        _ => User.Instance.Iron,
    };
}
