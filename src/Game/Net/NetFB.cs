namespace GaleHarbour;

/// <summary>A connection that speaks packets: whole ones in, scrambled ones out.</summary>
public abstract class NetFB
{
    const int BUFFER_SIZE = 1 << 21;
    const int MAXPACKCOUNT = 7;

    static readonly PerWorld<NetFB?> _instance = new(() => null);

    readonly PacketStream<PacketHeader> _received = new(BUFFER_SIZE);
    readonly ITZEncrypt _encryptor = new();
    readonly byte[] _sendBuffer = new byte[PacketHeader.LongestRequest];
    readonly Dictionary<ePACKET_ID, PacketBlockMask> m_blockPacketIDs = [];
    bool m_bBlockSendPacket;
    AsyncOp<ILine>? _connecting;
    ILine? _line;
    string _host = "";
    int _port;

    protected NetFB() => _instance.Value = this;

    /// <summary>None before the first connect.</summary>
    public static NetFB? Instance => _instance.Value;

    public static bool IsEnableNetwork() => Instance != null;

    /// <summary>While set, every request is dropped.</summary>
    public bool SuspendSend { get; set; }

    public bool isConnected => _line is { IsOpen: true };

    /// <summary>It was told once where the server is.</summary>
    public bool HasServer => _host != "";

    /// <summary>Ends with an error when the server cannot be reached.</summary>
    public AsyncOp ConnectServer(string host, int port)
    {
        (_host, _port) = (host, port);
        return ReConnectServer();
    }

    public AsyncOp ReConnectServer()
    {
        Quit();
        var connecting = _connecting = INet.Now.Connect(_host, _port);
        connecting.WhenDone(() =>
        {
            if (_connecting != connecting)   // given up in the meantime
            {
                connecting.Result?.Dispose();
                return;
            }
            _connecting = null;
            _line = connecting.Result;
            if (connecting.Error is { } error)
                NDebug.LogError("[NetFB] No connection to the game server {0}:{1}: {2}", _host, _port, error.Message);
        });
        return connecting;
    }

    public void Quit()
    {
        _connecting = null;
        _line?.Dispose();
        _line = null;
        _received.Clear();
        Questions.LoseAll();
    }

    /// <summary>Hands over what has arrived, a few packets in each frame, so that no burst stops the picture.</summary>
    public void UpdateReceive()
    {
        for (var count = 0; _line is { } line && count < MAXPACKCOUNT;)
        {
            if (NextPacket())
            {
                count++;
                ReceiveBuffer(_received.Header, _received.Body);
            }
            else if (_line != null && line.Receive(_received.Free.Span) is var arrived and > 0)
            {
                _received.Received(arrived);
            }
            else
            {
                if (!line.IsOpen) OnDisconnected();
                return;
            }
        }
    }

    bool NextPacket()
    {
        try
        {
            return _received.Next();
        }
        catch (InvalidDataException broken)
        {
            NDebug.LogError("[NetFB] {0}", broken.Message);
            OnDisconnected();
            return false;
        }
    }

    /// <summary>
    /// Sends a request, or drops it while requests are blocked, without connection, or too soon after the last of its kind.
    /// </summary>
    public bool SendBytes(ePACKET_ID id, ReadOnlySpan<byte> body)
    {
        if (m_bBlockSendPacket || SuspendSend || !isConnected || id <= 0) return false;
        if (m_blockPacketIDs.TryGetValue(id, out var mask) && !mask.Pass()) return false;
        if (PacketHeader.Length + body.Length > PacketHeader.LongestRequest)
        {
            NDebug.LogError("[NetFB] SendPacket Err! id = {0}", id);
            return false;
        }
        var packet = PacketHeader.Frame(_sendBuffer, id, body);
        _encryptor.Encode(packet);
        _line!.Send(packet);
        return true;
    }

    public void SetBlockSendPacket(bool block) => m_bBlockSendPacket = block;

    public void SetEncryptKey(byte key1, byte key2, bool isFixed) => _encryptor.SetKey(key1, key2, isFixed);

    public void RegisterBlockPacketID(ePACKET_ID id, int waitInterval) => m_blockPacketIDs[id] = new() { WaitIntervalMS = waitInterval };

    /// <summary>The answer is there: the next request of this kind may leave at once.</summary>
    public void CleanUpBlockPacketID(ePACKET_ID id)
    {
        if (m_blockPacketIDs.TryGetValue(id, out var mask)) mask.Received();
    }

    protected abstract void OnDisconnected();

    protected abstract void ReceiveBuffer(PacketHeader header, ByteBuffer body);
}
