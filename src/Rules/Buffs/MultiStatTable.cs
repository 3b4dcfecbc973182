/*
 * Keeps a base value and a list of stat kinds under each key. Set values and kinds in either
 * order, then either buff the values in place with ApplyTotal or write them to a second table with
 * GetTotal, which leaves the base values as they are for the next reckoning.
 */
namespace GaleHarbour;

/// <summary>Base values under keys, each with the stats whose buffs it takes.</summary>
public sealed class MultiStatTable
{
    sealed record StatInfo(int[] Kinds)
    {
        public double Value;
    }

    readonly Dictionary<int, StatInfo> _stats = new(8);

    public bool empty => _stats.Count == 0;

    /// <summary>All stats whose buffs its values take.</summary>
    public IEnumerable<int> Kinds => _stats.Values.SelectMany(stat => stat.Kinds).Where(kind => kind > 0);

    public double this[int key] { get => GetStatValue(key); set => SetStatValue(key, value); }

    public double GetStatValue(int key) => _stats.GetValueOrDefault(key)?.Value ?? 0;

    public void SetStatValue(int key, double value)
    {
        // A known key keeps its kinds; a new one gets none and so takes no buffs.
        if (_stats.TryGetValue(key, out var stat)) stat.Value = value;
        else _stats.Add(key, new([]) { Value = value });
    }

    /// <summary>
    /// Replaces the kinds but carries the value over, or starts at 0 for a new key.
    /// </summary>
    public void SetStatKinds(int key, params ReadOnlySpan<int> kinds) => _stats[key] = new(kinds.ToArray()) { Value = GetStatValue(key) };

    /// <summary>Buffs every value in place; the calculator is given the key.</summary>
    public void ApplyTotal(IStatBuff buffs, BuffPredicator? pred = null, BuffCalculator? calc = null, bool checkCompatible = true)
    {
        // The result overwrites the base, so a second call buffs values that are already buffed.
        foreach (var (key, stat) in _stats) stat.Value = Buffed(key, stat, buffs, pred, calc, checkCompatible);
    }

    /// <summary>Writes the buffed values into another table, which takes no buffs itself.</summary>
    public void GetTotal(IStatBuff buffs, MultiStatTable buffed, BuffPredicator? pred = null, BuffCalculator? calc = null,
        bool checkCompatible = true)
    {
        // Without this branch, the Clear below would empty the very table that is read.
        if (buffed == this)
        {
            ApplyTotal(buffs, pred, calc, checkCompatible);
            return;
        }
        buffed.Clear();
        foreach (var (key, stat) in _stats) buffed.SetStatValue(key, Buffed(key, stat, buffs, pred, calc, checkCompatible));
    }

    static double Buffed(int key, StatInfo stat, IStatBuff buffs, BuffPredicator? pred, BuffCalculator? calc, bool checkCompatible)
    {
        UNITVALUE sums = default;
        // The figures of all kinds are summed first and the calculator runs once on the base
        // value, so no kind is reckoned on top of another's result.
        foreach (var kind in stat.Kinds)
            if (buffs.GetFigure(kind, out var figure, pred, checkCompatible)) sums += figure;
        return sums.zero ? stat.Value : (calc ?? IStatBuff.DEFAULT_CALC).Calculate(key, stat.Value, sums);
    }

    public void Copy(MultiStatTable source)
    {
        if (source == this) return;
        Clear();
        // Each entry is cloned, so that later changes of a value stay in one table.
        foreach (var (key, stat) in source._stats) _stats.Add(key, stat with { });
    }

    public void Clear() => _stats.Clear();
}
