namespace GaleHarbour;

/// <summary>Waits that many tasks share, so that waiting makes nothing new.</summary>
public static class Yielders
{
    const int Most = 300;

    static readonly PerWorld<Dictionary<float, Wait>> _waitForSecond = new(() => new(Most));

    public static Wait EndOfFrame => Wait.EndOfFrame;
    public static Wait FixedUpdate => Wait.NextStep;
    public static int GetDicCount => _waitForSecond.Value.Count;

    public static Wait GetWaitForSeconds(float time)
    {
        var known = _waitForSecond.Value;
        if (known.TryGetValue(time, out var wait)) return wait;
        if (known.Count >= Most) known.Clear();
        return known[time] = Wait.Sec(time);
    }
}
