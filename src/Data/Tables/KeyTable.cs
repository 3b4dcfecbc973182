using System.Collections;
using System.Globalization;

namespace GaleHarbour;

/// <summary>A table that finds its rows by a key; they are listed in file order.</summary>
/// <param name="told">Logged with the key when a second row is dropped.</param>
public abstract class KeyTable<TSelf, TKey, TRow>(Func<TRow, TKey> key, Duplicates duplicates, string? told = null) : Table<TSelf, TRow>
    where TSelf : class
    where TKey : notnull
    where TRow : class, ISetRow
{
    protected readonly Dictionary<TKey, TRow> Rows = [];

    public override ICollection Keys => Rows.Keys;

    public override void Clear()
    {
        Rows.Clear();
        Repeated = 0;
    }

    public override void Add(TRow row)
    {
        var at = key(row);
        if (Rows.TryAdd(at, row)) return;
        Repeated++;
        if (duplicates == Duplicates.Replace) Rows[at] = row;
        else
        {
            if (duplicates == Duplicates.Refuse) throw new InvalidDataException($"{typeof(TRow).Name}: a second row with the key {at}");
            if (told != null) NDebug.LogError(string.Format(CultureInfo.InvariantCulture, told, at));
        }
    }

    public TRow? Get(TKey key) => Rows.GetValueOrDefault(key);

    public Dictionary<TKey, TRow> GetAll() => Rows;

    public int Count() => Rows.Count;

    public Dictionary<TKey, TRow>.Enumerator GetEnumerator() => Rows.GetEnumerator();
}
