using System.Collections;

namespace GaleHarbour;

/// <summary>The rows of one table file; filled at the start, only read afterwards.</summary>
public abstract class Table<TSelf, TRow> : NrTSingleton<TSelf>, ITable, IKeyed
    where TSelf : class
    where TRow : class, ISetRow
{
    public virtual ICollection Keys => Array.Empty<int>();

    public int Repeated { get; protected set; }

    public abstract void Clear();

    public abstract void Add(TRow row);

    public void Add(ISetRow data)
    {
        if (data is TRow row) Add(row);
        else NDebug.LogError(typeof(TRow).Name + " cast error!");
    }
}
