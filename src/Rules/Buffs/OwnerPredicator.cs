namespace GaleHarbour;

/// <summary>Takes the buffs that are meant for an owner in a situation, judged by who holds the table they are in.</summary>
public abstract class OwnerPredicator : BuffPredicator
{
    /// <summary>Buffs for another situation do not count; those for none always do.</summary>
    public int situation;

    /// <summary>No owner is named: whatever suits the situation counts.</summary>
    protected abstract bool isOpen { get; }

    protected abstract bool IsMeant(BuffTag tag, eBUFF_TARGET target);

    protected override bool OnPredicate(int kind, BuffTag tag, BuffUnit unit)
    {
        if (kind < 1 || unit.property is { state: not 0 } property && property.state != situation) return false;
        return isOpen || tag.holderType == (int)eBUFF_OWNERTYPE.SYSTEM || IsMeant(tag, (eBUFF_TARGET)(unit.property?.buffTarget ?? 0));
    }
}
