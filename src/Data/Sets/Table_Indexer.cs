namespace GaleHarbour;

/// <summary>Finds the one row of a table that has a key; the last row wins.</summary>
public sealed class Table_Indexer<TData, TKey> : TableIndex<TData> where TData : class where TKey : notnull
{
    readonly Dictionary<TKey, TData> m_table = [];
    readonly Func<TData, TKey> _key;

    internal Table_Indexer(Func<TData, TKey> key) => (_key, Type) = (key, eTableType.INDEX);

    protected internal override object Store => m_table;

    public TData? Seek(TKey key) => m_table.GetValueOrDefault(key);

    /// <summary>Removes the row from the table and all its indexes.</summary>
    public void Delete(TKey key)
    {
        if (Seek(key) is { } row) Owner!.Delete(row);
    }

    internal override bool Insert(object row)
    {
        m_table[_key((TData)row)] = (TData)row;
        return true;
    }

    internal override void Delete(object row)
    {
        if (Seek(_key((TData)row)) == row) m_table.Remove(_key((TData)row));
    }

    public override void Clear()
    {
        base.Clear();
        m_table.Clear();
    }
}
