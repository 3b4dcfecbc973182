using System.Collections;

namespace GaleHarbour;

/// <summary>A table that keeps a list of rows for each key, in file order unless an order is given.</summary>
public abstract class GroupTable<TSelf, TKey, TRow>(Func<TRow, TKey> key, Comparison<TRow>? order = null) : Table<TSelf, TRow>
    where TSelf : class
    where TKey : notnull
    where TRow : class, ISetRow
{
    protected readonly Dictionary<TKey, List<TRow>> Groups = [];

    protected TKey KeyOf(TRow row) => key(row);

    public override ICollection Keys => Groups.Keys;

    public override void Clear() => Groups.Clear();

    public override void Add(TRow row)
    {
        if (!Groups.TryGetValue(key(row), out var group)) Groups[key(row)] = group = [];
        var at = group.Count;
        if (order != null) while (at > 0 && order(group[at - 1], row) > 0) at--;
        group.Insert(at, row);
    }

    /// <summary>The live list of a key's rows.</summary>
    public virtual List<TRow>? GetByKind(TKey key) => Groups.GetValueOrDefault(key);

    public Dictionary<TKey, List<TRow>> GetAll() => Groups;

    public Dictionary<TKey, List<TRow>>.Enumerator GetEnumerator() => Groups.GetEnumerator();
}
