namespace GaleHarbour.Engine;

/// <summary>What a control calls when it is used, in the order added; each call stands in it once.</summary>
public sealed class Calls
{
    readonly List<(Action Call, bool Once)> _all = [];

    public int Count => _all.Count;

    public void Add(Action call, bool once = false)
    {
        if (!Has(call)) _all.Add((call, once));
    }

    public bool Has(Action call) => _all.Exists(c => c.Call == call);
    public void Remove(Action call) => _all.RemoveAll(c => c.Call == call);
    public void Clear() => _all.Clear();

    /// <summary>Replaces all by this one.</summary>
    public void Set(Action call)
    {
        Clear();
        Add(call);
    }

    public void Run()
    {
        foreach (var (call, once) in _all.ToArray())   // a call may add others or take them away
        {
            if (!Has(call)) continue;
            if (once) Remove(call);
            call();
        }
    }
}
