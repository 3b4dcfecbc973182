namespace GaleHarbour;

/// <summary>A connection inside the process: what one end sends is there for the other at once.</summary>
public sealed class LocalLine : ILine
{
    readonly Queue<byte> _inbox = new();
    LocalLine _other;
    bool _closed;

    LocalLine() { }

    public static (LocalLine Client, LocalLine Server) Pair()
    {
        var (client, server) = (new LocalLine(), new LocalLine());
        (client._other, server._other) = (server, client);
        return (client, server);
    }

    public bool IsOpen => !_closed && (!_other._closed || _inbox.Count > 0);

    public int Receive(Span<byte> target)
    {
        var count = _closed ? 0 : Math.Min(target.Length, _inbox.Count);
        foreach (ref var b in target[..count]) b = _inbox.Dequeue();
        return count;
    }

    public void Send(ReadOnlySpan<byte> bytes)
    {
        if (_closed || _other._closed) return;
        foreach (var b in bytes) _other._inbox.Enqueue(b);
    }

    public void Dispose() => _closed = true;
}
