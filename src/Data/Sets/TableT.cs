using System.Collections;

namespace GaleHarbour;

/// <summary>A table that finds its rows by a key and keeps them in the order of their file.</summary>
public class TableT<TData, TKey> : TableBase, IEnumerable<TData> where TData : class where TKey : notnull
{
    Dictionary<TKey, TData>? m_table;

    public TableT() => Type = eTableType.TABLE;

    /// <summary>The key of a row, needed only for rows that come through an index.</summary>
    protected virtual TKey KeyOf(TData row) =>
        throw new NotSupportedException($"{GetType().Name} has no key of its own for rows that come through an index.");

    public Dictionary<TKey, TData> Table => m_table ??= [];
    protected internal override object? Store { get => m_table; set => m_table = (Dictionary<TKey, TData>?)value; }
    protected override Type StoreType => typeof(Dictionary<TKey, TData>);
    public override Type KeyType => typeof(TKey);
    public override Type ValueType => typeof(TData);
    public override IEnumerable<object> Rows => this;

    /// <summary>
    /// Stores a row under a new key; the first row of a key stays, and a second is refused unless duplicates are allowed.
    /// </summary>
    public bool InsertRowData(TData data, TKey key, bool duplateAllowed)
    {
        if (Table.TryAdd(key, data))
        {
            foreach (var index in RefTables) index.Insert(data);
            return true;
        }
        if (!duplateAllowed)
            Varifier.Report.AppendLine($"[DEBUG/ERROR] {GetType().Name}.InsertRowData: row {Count + 1} has the key {key}, which is taken");
        return duplateAllowed;
    }

    public TData? GetTableData(TKey key) => m_table?.GetValueOrDefault(key);
    public bool ContainsKey(TKey key) => GetTableData(key) != null;

    public bool TryGetValue(TKey key, out TData? data)
    {
        data = GetTableData(key);
        return data != null;
    }

    public void Remove(TKey key)
    {
        if (m_table == null || !m_table.Remove(key, out var data)) return;
        foreach (var index in RefTables) index.Delete(data);
    }

    internal override bool Insert(object row)
    {
        var data = (TData)row;
        Remove(KeyOf(data));
        return InsertRowData(data, KeyOf(data), false);
    }

    internal override void Delete(object row) => Remove(KeyOf((TData)row));

    public override void Clear()
    {
        base.Clear();
        m_table?.Clear();
    }

    /// <summary>Starts anew with room for so many rows.</summary>
    public void CreateCapacity(int capacity) => m_table = new(capacity);

    public Table_GroupBy2<TData, TGroup> CreateGroupBy<TGroup>(Func<TData, TGroup> key) where TGroup : notnull =>
        Feed(new Table_GroupBy2<TData, TGroup>(key));
    public Table_Indexer<TData, TIndex> CreateIndexer<TIndex>(Func<TData, TIndex> key) where TIndex : notnull =>
        Feed(new Table_Indexer<TData, TIndex>(key));

    public IEnumerator<TData> GetEnumerator() => (m_table?.Values ?? Enumerable.Empty<TData>()).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
