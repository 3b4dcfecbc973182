namespace GaleHarbour;

/// <summary>Finds all rows of a table that share a key.</summary>
public sealed class Table_GroupBy2<TData, TKey> : TableIndex<TData> where TData : class where TKey : notnull
{
    readonly Dictionary<TKey, List<TData>> m_table = [];
    readonly Func<TData, TKey> _key;

    internal Table_GroupBy2(Func<TData, TKey> key) => (_key, Type) = (key, eTableType.GROUPBY);

    protected internal override object Store => m_table;

    public List<TData>? Seek(TKey key) => m_table.GetValueOrDefault(key);

    /// <summary>Removes the group's rows from the table and all its indexes.</summary>
    public void Delete(TKey key)
    {
        foreach (var row in Seek(key)?.ToArray() ?? []) Owner!.Delete(row);
    }

    internal override bool Insert(object row)
    {
        var key = _key((TData)row);
        if (!m_table.TryGetValue(key, out var rows)) m_table[key] = rows = [];
        rows.Add((TData)row);
        return true;
    }

    internal override void Delete(object row) => Seek(_key((TData)row))?.Remove((TData)row);

    public override void Clear()
    {
        base.Clear();
        m_table.Clear();
    }
}
