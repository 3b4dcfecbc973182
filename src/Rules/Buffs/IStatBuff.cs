namespace GaleHarbour;

/// <summary>Buffs that can be summed for a stat and applied to its base value: one table, or a group of them.</summary>
public abstract class IStatBuff(int contentStyle)
{
    public static readonly BuffPredicator DEFAULT_PRED = new();
    public static readonly BuffCalculator DEFAULT_CALC = new();

    public BuffTag tag { get; } = new(contentStyle);

    /// <summary>Its owner has dropped it: groups that hold it no longer count it.</summary>
    public bool isGone { get; internal set; }

    /// <summary>Something counts that did not before, or no more.</summary>
    public event Action? Changed;
    internal void HasChanged() => Changed?.Invoke();

    public void SetTag(long holderID, int holderType) => tag.SetTag(holderID, holderType);

    /// <summary>Sums the buffs on a stat; with checkCompatible those on all its tiers too. False when they come to nothing.</summary>
    public abstract bool GetFigure(int kind, out UNITVALUE figure, BuffPredicator? pred = null, bool checkCompatible = true);

    public abstract bool Contains(int kind, bool checkCompatible = true);

    public double GetTotal(int kind, double baseStat, BuffPredicator? pred = null, BuffCalculator? calc = null,
        bool checkCompatible = true) =>
        GetFigure(kind, out var figure, pred, checkCompatible) ? (calc ?? DEFAULT_CALC).Calculate(kind, baseStat, figure) : baseStat;

    /// <summary>Adds the buffs of exactly this stat that the predicate takes, each judged as a buff of the asked stat.</summary>
    internal virtual void AddBuffsTo(List<BuffUnit> found, int kind, int asked, BuffPredicator pred) { }
}
