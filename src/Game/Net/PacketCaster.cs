namespace GaleHarbour;

/// <summary>Reads one kind of message and calls its handlers, then whoever waits for it.</summary>
abstract class PacketCaster
{
    public abstract void Add(Delegate handler);

    /// <returns>Whether there is anybody for it.</returns>
    public abstract bool ReceivePacket(ByteBuffer body);
}

/// <inheritdoc/>
sealed class PacketCaster<T> : PacketCaster where T : Table, new()
{
    /// <summary>One object for all packets of this kind: handlers keep none of it.</summary>
    readonly T _message = new();

    readonly List<Action<T>> _handlers = [];

    public override void Add(Delegate handler) => _handlers.Add((Action<T>)handler);

    public override bool ReceivePacket(ByteBuffer body)
    {
        try
        {
            _message.__root(body);
        }
        catch (ArgumentOutOfRangeException)
        {
            NDebug.LogError("{0} refused: its body is damaged", typeof(T).Name);
            return true;
        }
        foreach (var handler in _handlers) Call(handler);
        var listeners = FlatBufferReceiver.Listeners<T>();
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Call(listener);
        return _handlers.Count > 0 || listeners != null;
    }

    void Call(Action<T> handler)
    {
        try
        {
            handler(_message);
        }
        catch (Exception e)
        {
            NDebug.LogError("{0} was not handled to the end: {1}", typeof(T).Name, e);
        }
    }
}
