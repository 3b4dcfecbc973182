using System.Collections;

namespace GaleHarbour;

/// <summary>Notes of one kind, the newest first, until the player has put them away.</summary>
public sealed class ReportStore<T>(Func<T, long> id) : IReadOnlyList<T>
{
    readonly List<T> _notes = [];

    public int Count => _notes.Count;
    public T this[int index] => _notes[index];

    /// <summary>Takes what is not known yet; the server gives them in any order.</summary>
    public void Add(IEnumerable<T> notes)
    {
        _notes.AddRange(notes.ExceptBy(_notes.Select(id), id));
        _notes.Sort((a, b) => id(b).CompareTo(id(a)));
        MailBox.Changed();
    }

    public void Clear()
    {
        _notes.Clear();
        MailBox.Changed();
    }

    public IEnumerator<T> GetEnumerator() => _notes.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
