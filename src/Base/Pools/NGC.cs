namespace GaleHarbour;

/// <summary>Frees memory after large things were let go, at most once a minute.</summary>
public static class NGC
{
    const float _baseInterval = 60;

    static readonly PerWorld<double?> _lastCollectTime = new(() => null);

    public static void Collect()
    {
        if (Clock.RealNow - _lastCollectTime.Value < _baseInterval) return;
        _lastCollectTime.Value = Clock.RealNow;
        GC.Collect();
    }
}
