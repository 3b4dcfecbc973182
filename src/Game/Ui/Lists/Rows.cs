using System.Collections;

namespace GaleHarbour;

/// <summary>The records that a list shows, one a row, and the one that is chosen.</summary>
public sealed class Rows<T>(InfinityGrid grid, Action<T>? chosen = null) : IReadOnlyList<T> where T : class
{
    /// <summary>How the list moves and grows.</summary>
    public InfinityGrid Grid => grid;

    public T? Chosen { get; private set; }

    public int Count => grid.DataList.Count;
    public T this[int index] => (T)grid.DataList[index];

    /// <summary>Shows other records in place of all; the chosen one stays so when it is among them.</summary>
    public void SetData(IEnumerable<T> records, bool toStart = true)
    {
        var all = records.ToList();
        Chosen = all.Find(record => record.Equals(Chosen));
        grid.SetData(all, toStart);
    }

    /// <summary>Marks a record, shows the rows again, and tells the dialog.</summary>
    public void Choose(T record)
    {
        Chosen = record;
        grid.RefreshRows();
        chosen?.Invoke(record);
    }

    /// <summary>Shows each row's record again.</summary>
    public void RefreshRows() => grid.RefreshRows();

    public void JumpOnTarget(T record, bool center = false) => grid.JumpOnTarget(IndexOf(record), center);
    public void CenterOnTarget(T record) => grid.CenterOnTarget(IndexOf(record));

    int IndexOf(T record)
    {
        for (var i = 0; i < Count; i++)
            if (this[i].Equals(record)) return i;
        return 0;
    }

    public IEnumerator<T> GetEnumerator() => grid.DataList.Cast<T>().GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
