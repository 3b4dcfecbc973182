/*
 * Files each buff under every positive stat kind it names, so a sum reads one or two lists instead
 * of searching all buffs. Single buffs, sequences and the buffs of a source go through the same
 * filing; for a source the table also remembers what was given, so that it can be taken back. Sums
 * read the list of the asked kind and, when that has a tier, the list of its base. Changes raise
 * Changed, which attached groups pass on.
 */
namespace GaleHarbour;

/// <summary>The buffs that one content gives to one holder, filed by the stats they touch.</summary>
public sealed class BuffTable(int contentStyle = 0) : IStatBuff(contentStyle)
{
    readonly Dictionary<int, List<BuffUnit>> _buffs = new(16);
    readonly Dictionary<long, List<BuffUnit>> _bySource = [];

    public void AddBuff(BuffUnit? buff)
    {
        File(buff);
        HasChanged();
    }

    /// <summary>
    /// A null buff has no kinds to walk, and kinds of 0 or less are skipped. A buff that names
    /// kinds 5 and 9 lands in two lists; one that names 5 twice lands there once.
    /// </summary>
    void File(BuffUnit? buff)
    {
        for (var i = 0; i < buff?.kindCount; i++)
        {
            if (buff.kind(i) is not (> 0 and var kind)) continue;
            if (!_buffs.TryGetValue(kind, out var filed)) _buffs.Add(kind, filed = new(4));
            if (!filed.Contains(buff)) filed.Add(buff);
        }
    }

    /// <summary>The latest come first; false when there are none to add.</summary>
    public bool AddBuffs(IEnumerable<BuffUnit>? buffs)
    {
        if (buffs == null) return false;
        var any = false;
        foreach (var buff in buffs)
        {
            File(buff);
            any = true;
        }
        foreach (var filed in _buffs.Values) filed.Reverse();
        if (any) HasChanged();
        return any;
    }

    /// <summary>Adds the buffs that one thing gives, in place of those it gave before; two things may give the same buff.</summary>
    public void SetBuffsOf(long source, IEnumerable<BuffUnit> buffs)
    {
        // Must come first: the Add below throws if the source still has an entry.
        RemoveBuffsOf(source);
        // Copied once, so that the units filed now are those removed later, even if the sequence
        // makes new ones on each walk.
        List<BuffUnit> given = [.. buffs];
        if (AddBuffs(given)) _bySource.Add(source, given);
    }

    public bool RemoveBuffsOf(long source)
    {
        if (!_bySource.Remove(source, out var given)) return false;
        foreach (var buff in given) RemoveBuff(buff);
        return true;
    }

    public bool RemoveBuff(BuffUnit? buff)
    {
        var known = false;
        for (var i = 0; i < buff?.kindCount; i++)
        {
            if (!_buffs.TryGetValue(buff.kind(i), out var filed)) continue;
            filed.Remove(buff);
            known = true;
        }
        if (known) HasChanged();
        return known;
    }

    public bool RemoveBuff(uint uid) => RemoveBuff(GetBuff(uid));

    /// <summary>The first buff of that id.</summary>
    public BuffUnit? GetBuff(uint uid)
    {
        if (uid != 0)
            foreach (var filed in _buffs.Values)
                foreach (var buff in filed)
                    if (buff.buffUID == uid) return buff;
        return null;
    }

    /// <summary>
    /// A buff stands in one list for each of its kinds, so repeats are dropped.
    /// </summary>
    public List<BuffUnit> GetAllBuffs() => [.. _buffs.Values.SelectMany(filed => filed).Distinct()];

    public List<BuffUnit> GetBuffs(int kind) => [.. _buffs.GetValueOrDefault(kind) ?? []];

    /// <summary>
    /// Tells only that something is filed; no predicate is asked, so GetFigure may still return
    /// false for the same kind.
    /// </summary>
    public override bool Contains(int kind, bool checkCompatible = true) =>
        kind > 0 && (_buffs.GetValueOrDefault(kind)?.Count > 0
            || checkCompatible && new STATKIND(kind) is { kindTier: > 0 } split && _buffs.GetValueOrDefault(split.kindBase)?.Count > 0);

    public override bool GetFigure(int kind, out UNITVALUE figure, BuffPredicator? pred = null, bool checkCompatible = true)
    {
        figure = default;
        if (kind < 1 || _buffs.Count == 0) return false;
        Sum(kind, ref figure, kind, pred);
        // Buffs filed under the base are added too, but the predicate is still given the asked
        // kind, not the base.
        if (checkCompatible && new STATKIND(kind) is { kindTier: > 0 } split) Sum(split.kindBase, ref figure, kind, pred);
        return !figure.zero;
    }

    void Sum(int filedKind, ref UNITVALUE figure, int asked, BuffPredicator? pred)
    {
        if (!_buffs.TryGetValue(filedKind, out var filed)) return;
        foreach (var buff in filed)
            if (pred == null || pred.Predicate(asked, tag, buff)) figure.AddUnitValue(buff.calcType, buff.unitValue);
    }

    internal override void AddBuffsTo(List<BuffUnit> found, int kind, int asked, BuffPredicator pred)
    {
        foreach (var buff in _buffs.GetValueOrDefault(kind) ?? [])
            if (pred.Predicate(asked, tag, buff)) found.Add(buff);
    }

    public void Clear()
    {
        if (_buffs.Count == 0) return;
        _buffs.Clear();
        _bySource.Clear();
        HasChanged();
    }
}
