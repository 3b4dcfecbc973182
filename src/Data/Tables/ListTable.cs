namespace GaleHarbour;

/// <summary>A table without a key: its rows in file order.</summary>
public abstract class ListTable<TSelf, TRow> : Table<TSelf, TRow>
    where TSelf : class
    where TRow : class, ISetRow
{
    protected readonly List<TRow> Rows = [];

    public override void Clear() => Rows.Clear();

    public override void Add(TRow row) => Rows.Add(row);

    public TRow? GetByIndex(int index) => index >= 0 && index < Rows.Count ? Rows[index] : null;

    public List<TRow> GetList() => Rows;
}
