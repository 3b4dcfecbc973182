using System.Runtime.CompilerServices;

namespace GaleHarbour;

/// <summary>All state that would be static: one client, one server or one test has a world of its own.</summary>
/// <param name="basis">A world that lends this one its tables.</param>
public sealed class World(World? basis = null)
{
    [ThreadStatic] static World? _now;

    object?[] _slots = new object?[256];

    /// <summary>The world of the running thread; a thread that entered none gets one.</summary>
    public static World Now => _now ?? First();

    /// <summary>Makes this the thread's world until the result is disposed.</summary>
    public Back Enter()
    {
        var before = _now;
        _now = this;
        return new(before);
    }

    internal object? Get(int slot, bool lent) =>
        (uint)slot < (uint)_slots.Length && _slots[slot] is { } own ? own : lent ? basis?.Get(slot, lent) : null;

    internal void Set(int slot, object value)
    {
        if (slot >= _slots.Length) Array.Resize(ref _slots, slot * 2);
        _slots[slot] = value;
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    static World First() => _now = new();

    public readonly struct Back(World? before) : IDisposable
    {
        public void Dispose() => _now = before;
    }
}
