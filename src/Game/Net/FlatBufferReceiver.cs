using System.Runtime.InteropServices;

namespace GaleHarbour;

/// <summary>Lets dialogs and tutorial steps wait for one kind of message; the message's handler passes it on to them.</summary>
public static class FlatBufferReceiver
{
    static readonly PerWorld<Dictionary<Type, Delegate?>> _callbacks = new(() => []);

    public static void Add<T>(Action<T> listener) where T : Table => Of<T>() = Delegate.Combine(Of<T>(), listener);

    /// <summary>Takes away the one that was added last.</summary>
    public static void Remove<T>(Action<T> listener) where T : Table => Of<T>() = Delegate.Remove(Of<T>(), listener);

    public static void OnReceivBuffer<T>(T ack) where T : Table => ((Action<T>?)Of<T>())?.Invoke(ack);

    static ref Delegate? Of<T>() => ref CollectionsMarshal.GetValueRefOrAddDefault(_callbacks.Value, typeof(T), out _);
}
