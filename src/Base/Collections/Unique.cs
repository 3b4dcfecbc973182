namespace GaleHarbour;

/// <summary>Takes repeated values out of a list; the first of each stays in its place.</summary>
public static class Unique<T>
{
    static readonly PerWorld<HashSet<T>> m_checker = new(() => new(16));

    public static void Do(List<T>? insts)
    {
        if (insts == null) return;
        var seen = m_checker.Value;
        seen.Clear();
        insts.RemoveAll(value => !seen.Add(value));
    }
}
