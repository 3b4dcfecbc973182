using System.Collections;

namespace GaleHarbour;

/// <summary>The records that a list shows, one a row, and the one that is chosen.</summary>
public sealed class Rows<T>(InfinityGrid grid, Action<T>? follow = null) : IReadOnlyList<T> where T : class
{
    T? _chosen;

    /// <summary>How the list moves and grows.</summary>
    public InfinityGrid Grid => grid;
    public ScrollView View => grid.View;

    /// <summary>The marked record. Whoever sets it only moves the mark; <see cref="Choose"/> also does what follows.</summary>
    public T? Chosen
    {
        get => _chosen;
        set
        {
            _chosen = value;
            grid.RefreshRows();
        }
    }

    public int Count => grid.DataList.Count;
    public T this[int index] => (T)grid.DataList[index];

    /// <summary>Shows other records in place of all; the chosen one stays so when it is among them.</summary>
    public void SetData(IEnumerable<T> records, bool toStart = true)
    {
        var all = records.ToList();
        _chosen = all.Find(record => record.Equals(_chosen));
        grid.SetData(all, toStart);
    }

    /// <summary>Makes a list in a pop-up as high as its records, up to so many.</summary>
    /// <param name="most">With a part of a row the player sees that it goes on.</param>
    public void SetFitting(IEnumerable<T> records, float most)
    {
        SetData(records, toStart: false);
        grid.Fit(most);
    }

    /// <summary>Marks a record, shows the rows again, and tells the dialog.</summary>
    public void Choose(T record)
    {
        Chosen = record;
        follow?.Invoke(record);
    }

    /// <summary>Shows each row's record again.</summary>
    public void RefreshRows() => grid.RefreshRows();

    /// <summary>Puts a record at the start of the view, or in its middle, at once; without one the list goes back to its start.</summary>
    public void JumpOnTarget(T? record, bool center = false) => grid.JumpOnTarget(IndexOf(record), center);
    /// <summary>Moves only as far as the record needs to be seen.</summary>
    public void ScrollIntoView(T record) => grid.ScrollIntoView(record);
    public void CenterOnTarget(T record) => grid.CenterOnTarget(IndexOf(record));

    int IndexOf(T? record)
    {
        for (var i = 0; i < Count; i++)
            if (this[i].Equals(record)) return i;
        return 0;
    }

    public IEnumerator<T> GetEnumerator() => grid.DataList.Cast<T>().GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
