namespace GaleHarbour;

/// <summary>Says which buffs of a table count for a stat; this one takes all, or asks a function.</summary>
public class BuffPredicator(Func<int, BuffTag, BuffUnit, bool>? func = null)
{
    public bool Predicate(int kind, BuffTag tag, BuffUnit unit) => func?.Invoke(kind, tag, unit) ?? OnPredicate(kind, tag, unit);

    protected virtual bool OnPredicate(int kind, BuffTag tag, BuffUnit unit) => true;
}
