namespace GaleHarbour;

/// <summary>Reads one kind of message and calls its handlers.</summary>
abstract class PacketCaster
{
    public abstract void Attach(Delegate handler, int priority);

    public abstract void Detach(object owner);

    public abstract void ReceivePacket(ByteBuffer body);
}

/// <inheritdoc/>
sealed class PacketCaster<T> : PacketCaster where T : Table, new()
{
    /// <summary>One object for all packets of this kind: handlers keep none of it.</summary>
    readonly T _message = new();

    (Action<T> Handle, int Priority)[] _handlers = [];

    public override void Attach(Delegate handler, int priority)
    {
        Detach(handler.Target!);
        _handlers = [.. _handlers.Append(((Action<T>)handler, priority)).OrderBy(h => h.Item2)];
    }

    public override void Detach(object owner) => _handlers = [.. _handlers.Where(h => h.Handle.Target != owner)];

    public override void ReceivePacket(ByteBuffer body)
    {
        try
        {
            _message.__root(body);
        }
        catch (ArgumentOutOfRangeException)
        {
            NDebug.LogError("{0} refused: its body is damaged", typeof(T).Name);
            return;
        }
        foreach (var (handle, _) in _handlers)
        {
            try
            {
                handle(_message);
            }
            catch (Exception e)
            {
                NDebug.LogError("{0} was not handled to the end: {1}", typeof(T).Name, e);
            }
        }
    }
}
