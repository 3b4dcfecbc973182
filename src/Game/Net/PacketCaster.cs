namespace GaleHarbour;

/// <summary>Reads one kind of message and calls its handlers.</summary>
abstract class PacketCaster
{
    public abstract void Add(Delegate handler);

    public abstract void ReceivePacket(ByteBuffer body);
}

/// <inheritdoc/>
sealed class PacketCaster<T> : PacketCaster where T : Table, new()
{
    /// <summary>One object for all packets of this kind: handlers keep none of it.</summary>
    readonly T _message = new();

    readonly List<Action<T>> _handlers = [];

    public override void Add(Delegate handler) => _handlers.Add((Action<T>)handler);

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
        foreach (var handle in _handlers)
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
