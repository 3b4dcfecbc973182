using System.Runtime.InteropServices;

namespace GaleHarbour;

/// <summary>Lets forms and tutorial steps hear every message of one kind while they wait for it; its handlers have run before.</summary>
public static class FlatBufferReceiver
{
    static readonly PerWorld<Dictionary<Type, Delegate?>> _callbacks = new(() => []);

    public static void Add<T>(Action<T> listener) where T : Table => Of<T>() = Delegate.Combine(Of<T>(), listener);

    /// <summary>Takes away the one that was added last.</summary>
    public static void Remove<T>(Action<T> listener) where T : Table => Of<T>() = Delegate.Remove(Of<T>(), listener);

    internal static Action<T>? Listeners<T>() where T : Table => (Action<T>?)Of<T>();

    static ref Delegate? Of<T>() => ref CollectionsMarshal.GetValueRefOrAddDefault(_callbacks.Value, typeof(T), out _);
}
