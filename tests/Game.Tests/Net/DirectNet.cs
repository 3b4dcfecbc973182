namespace GaleHarbour.Tests;

/// <summary>A network inside the test: it is the server's end of every connection.</summary>
sealed class DirectNet : INet
{
    readonly ITZEncrypt _cipher = new();
    readonly PacketStream<PacketHeader> _received = new(0x6000);

    public LocalLine Server = null!;

    /// <summary>Answers a web request by its address and body.</summary>
    public Func<string, byte[], byte[]> Web = (url, _) => throw new HttpRequestException("No " + url);

    public AsyncOp<ILine> Connect(string host, int port)
    {
        (var client, Server) = LocalLine.Pair();
        _received.Clear();
        _cipher.SetKey(0, 0, false);
        return Loop.Start<ILine>(() => client);
    }

    public AsyncOp<byte[]> Get(string url, float timeout) => Loop.Start(() => Web(url, []));

    public AsyncOp<byte[]> Post(string url, byte[] body, string contentType, float timeout) => Loop.Start(() => Web(url, body));

    public AsyncOp Download(string url, string file, long most, Action<int> arrived, float silence) => throw new NotSupportedException();

    /// <summary>Sends a message as the game server.</summary>
    public void Send<T>(Func<FlatBufferBuilder, Offset<T>> build) where T : Table, IMessage
    {
        var b = new FlatBufferBuilder(64);
        b.Finish(build(b).Value);
        Send(T.Id, b.SizedByteArray());
    }

    public void Send(ePACKET_ID id, byte[] body) => Server.Send(PacketHeader.Frame(new byte[0x6000], id, body));

    /// <summary>What the game server has received since the last call.</summary>
    public IEnumerable<(ePACKET_ID Id, ByteBuffer Body)> Received()
    {
        _received.Received(Server.Receive(_received.Free.Span));
        while (_received.Next())
        {
            Assert.True(_cipher.Decode(_received.Packet));
            yield return ((ePACKET_ID)_received.Header.PacketId, _received.Body);
        }
    }
}
