namespace GaleHarbour;

/// <summary>Numbers of the player by kind. A change is told over the event bus, with one flag for each kind.</summary>
public abstract class ValueStore<T> where T : struct, Enum
{
    readonly MaskedValue[] _values;
    readonly long[] _limits;
    readonly eGameEvent _changed;

    protected ValueStore(int kinds, eGameEvent changed)
    {
        _values = new MaskedValue[kinds];
        for (var i = 0; i < kinds; i++) _values[i] = new();
        _limits = new long[kinds];
        _changed = changed;
    }

    public long Get(T kind) => GetDetail(kind)?.value ?? 0;
    public MaskedValue? GetDetail(T kind) => _values.ElementAtOrDefault(Index(kind));

    /// <summary>How full it is, from 0 to 1; 0 without a limit.</summary>
    public float GetRatio(T kind) => GetMax(kind) is > 0 and var max ? Math.Clamp((float)Get(kind) / max, 0, 1) : 0;
    public long GetMax(T kind) => _limits.ElementAtOrDefault(Index(kind));

    public bool Set(T kind, long value) => Tell(Write(kind, value));
    public bool SetWhenNotZero(T kind, long value) => value != 0 && Set(kind, value);
    public bool Add(T kind, long value) => Set(kind, Get(kind) + value);

    public void Reset(T kind, long value)
    {
        GetDetail(kind)?.Reset(value);
        GameEventController.Instance.PushUpdatedEvent(_changed, Flag(kind));
    }

    public void Reset()
    {
        foreach (var value in _values) value.Reset();
        TellAll();
    }

    /// <summary>The value, but not more than its limit.</summary>
    protected long Capped(T kind) => GetMax(kind) is > 0 and var max ? Math.Min(Get(kind), max) : Get(kind);

    protected void SetLimits(params ReadOnlySpan<long> limits)
    {
        for (var i = 0; i < limits.Length; i++) _limits[i] = Math.Max(0, limits[i]);
        TellAll();
    }

    /// <summary>Writes the first kinds in their order and tells of them together.</summary>
    protected bool SetAll(bool skipZeros, params ReadOnlySpan<long> values)
    {
        var flags = 0L;
        for (var i = 0; i < values.Length; i++)
            if (!skipZeros || values[i] != 0) flags |= Write(Kind(i), values[i]);
        GameEventController.Instance.PushEvent(_changed, flags, null);
        return flags != 0;
    }

    protected void ResetAll(params ReadOnlySpan<long> values)
    {
        for (var i = 0; i < values.Length; i++) _values[i].Reset(values[i]);
        TellAll();
    }

    /// <summary>Answers the kind's flag when the value is another.</summary>
    long Write(T kind, long value)
    {
        if (GetDetail(kind) is not { } detail) return 0;
        var changes = detail.value != value;
        detail.value = value;
        return changes ? Flag(kind) : 0;
    }

    bool Tell(long flags)
    {
        if (flags != 0) GameEventController.Instance.PushEvent(_changed, flags, null);
        return flags != 0;
    }

    void TellAll() => GameEventController.Instance.PushUpdatedEvent(_changed, (1L << _values.Length) - 1);
    long Flag(T kind) => Index(kind) < _values.Length ? 1L << Index(kind) : 0;

    static int Index(T kind) => System.Runtime.CompilerServices.Unsafe.As<T, int>(ref kind);
    static T Kind(int index) => System.Runtime.CompilerServices.Unsafe.As<int, T>(ref index);
}
