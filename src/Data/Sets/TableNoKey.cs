using System.Collections;

namespace GaleHarbour;

/// <summary>A table that keeps its rows in a list, several equal ones too.</summary>
public class TableNoKey<TData> : TableBase, IEnumerable<TData> where TData : class
{
    List<TData>? m_table;

    public TableNoKey() => Type = eTableType.TABLE;

    public List<TData> Table => m_table ??= [];
    protected internal override object? Store { get => m_table; set => m_table = (List<TData>?)value; }
    protected override Type StoreType => typeof(List<TData>);
    public override Type ValueType => typeof(TData);
    public override IEnumerable<object> Rows => this;

    public bool InsertRowData(TData data) => InsertRowData(Table.Count, data);

    public bool InsertRowData(int idx, TData data)
    {
        Table.Insert(idx, data);
        foreach (var index in RefTables) index.Insert(data);
        return true;
    }

    public TData? GetTableData(int idx) => m_table?.ElementAtOrDefault(idx);

    public void RemoveAt(int idx)
    {
        if (GetTableData(idx) is { } row) Remove(row);
    }

    public void Remove(TData data)
    {
        if (m_table == null || !m_table.Remove(data)) return;
        foreach (var index in RefTables) index.Delete(data);
    }

    internal override bool Insert(object row) => InsertRowData((TData)row);
    internal override void Delete(object row) => Remove((TData)row);

    public override void Clear()
    {
        base.Clear();
        m_table?.Clear();
    }

    public Table_GroupBy2<TData, TKey> CreateGroupBy<TKey>(Func<TData, TKey> key) where TKey : notnull =>
        Feed(new Table_GroupBy2<TData, TKey>(key));
    public Table_Indexer<TData, TKey> CreateIndexer<TKey>(Func<TData, TKey> key) where TKey : notnull =>
        Feed(new Table_Indexer<TData, TKey>(key));

    public IEnumerator<TData> GetEnumerator() => (m_table ?? []).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
