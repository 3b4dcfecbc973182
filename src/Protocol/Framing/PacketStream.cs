using Google.FlatBuffers;

namespace GaleHarbour;

/// <summary>Cuts received bytes into packets, however the network split or merged them.</summary>
/// <param name="maxBody">A packet that announces more is refused before a byte of it is stored.</param>
public sealed class PacketStream<THeader>(int maxBody) where THeader : struct, IPacketHeader<THeader>
{
    /// <summary>Ends the body for its reader where the packet ends, not where the buffer does.</summary>
    sealed class Window : ByteBufferAllocator
    {
        public void Set(byte[] bytes, int end) => (Buffer, Length) = (bytes, end);

        public override void GrowFront(int newSize) => throw new NotSupportedException();
    }

    static readonly int HeaderLength = THeader.Length;

    readonly Window _window = new();
    byte[] _bytes = new byte[Math.Min(1 << 14, HeaderLength + maxBody)];
    int _start, _end;
    ByteBuffer? _body;

    /// <summary>The packet that <see cref="Next"/> found, header included; valid until the stream is used again.</summary>
    public ArraySegment<byte> Packet { get; private set; }

    public THeader Header => THeader.Read(Packet);

    /// <summary>The packet's body, ready for the message classes.</summary>
    public ByteBuffer Body
    {
        get
        {
            _window.Set(Packet.Array!, Packet.Offset + Packet.Count);
            _body ??= new(_window, 0);
            _body.Position = Packet.Offset + HeaderLength;
            return _body;
        }
    }

    /// <summary>Where the next received bytes go; empty while whole packets fill the buffer.</summary>
    public Memory<byte> Free
    {
        get
        {
            if (_start > 0)
            {
                _bytes.AsSpan(_start, _end - _start).CopyTo(_bytes);
                (_start, _end) = (0, _end - _start);
            }
            return _bytes.AsMemory(_end);
        }
    }

    public void Received(int count) => _end += count;

    /// <summary>Steps to the next whole packet, if there is one.</summary>
    /// <exception cref="InvalidDataException">The stream is broken: nothing after this can be trusted.</exception>
    public bool Next()
    {
        if (_end - _start < HeaderLength) return false;
        var header = THeader.Read(_bytes.AsSpan(_start));
        var body = header.BodyLength;
        if (body < 0 || body > maxBody) throw new InvalidDataException($"Packet refused, {maxBody} bytes are allowed: {header}");

        var length = HeaderLength + (int)body;
        if (_end - _start < length)
        {
            if (length > _bytes.Length) Array.Resize(ref _bytes, length);
            return false;
        }
        Packet = new(_bytes, _start, length);
        _start += length;
        return true;
    }

    /// <summary>Forgets everything, for a new connection.</summary>
    public void Clear() => _start = _end = 0;
}
