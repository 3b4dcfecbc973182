using System.Net.Sockets;

namespace GaleHarbour;

/// <summary>A TCP connection.</summary>
public sealed class SocketLine : ILine
{
    /// <summary>Who lets so much lie unread has stopped reading.</summary>
    const int MostUnsent = 1 << 22;

    readonly Socket _socket;
    byte[] _unsent = new byte[1 << 13];
    int _unsentCount;

    public SocketLine(Socket connected)
    {
        _socket = connected;
        _socket.Blocking = false;
        _socket.NoDelay = true;
    }

    public bool IsOpen { get; private set; } = true;

    public int Receive(Span<byte> target)
    {
        Flush();
        if (!IsOpen || target.IsEmpty) return 0;
        var count = _socket.Receive(target, SocketFlags.None, out var error);
        if (count == 0 && error != SocketError.WouldBlock) IsOpen = false;
        return count;
    }

    public void Send(ReadOnlySpan<byte> bytes)
    {
        if (_unsentCount + bytes.Length > MostUnsent) IsOpen = false;
        if (!IsOpen) return;
        if (_unsentCount + bytes.Length > _unsent.Length)
            Array.Resize(ref _unsent, Math.Max(_unsentCount + bytes.Length, 2 * _unsent.Length));
        bytes.CopyTo(_unsent.AsSpan(_unsentCount));
        _unsentCount += bytes.Length;
        Flush();
    }

    public void Dispose()
    {
        Flush();
        IsOpen = false;
        _socket.Dispose();
    }

    void Flush()
    {
        while (IsOpen && _unsentCount > 0)
        {
            var count = _socket.Send(_unsent.AsSpan(0, _unsentCount), SocketFlags.None, out var error);
            if (count == 0)
            {
                // What the other side sent before it went is still worth reading, so only Receive ends the line.
                if (error != SocketError.WouldBlock) _unsentCount = 0;
                return;
            }
            _unsent.AsSpan(count, _unsentCount - count).CopyTo(_unsent);
            _unsentCount -= count;
        }
    }
}
