using ZUzuZi.AuthServer.PROTOCOL;

namespace GaleHarbour.Server;

/// <summary>Authentication over a socket.</summary>
sealed class AuthLine(LocalServer server, ILine line)
{
    readonly PacketStream<HEADER> _received = new(ushort.MaxValue);
    readonly byte[] _answer = new byte[ushort.MaxValue];

    /// <summary>When somebody has asked last.</summary>
    long _since = LocalServer.Now;
    /// <summary>The next question waits until this one has its answer.</summary>
    bool _isAsked;

    public bool IsOpen { get; private set; } = true;

    public void Update()
    {
        try
        {
            _received.Received(line.Receive(_received.Free.Span));
            if (!_isAsked && _received.Next()) Answer(_received.Header.Command, _received.Packet[HEADER.Length..]);
            if (line.IsOpen && LocalServer.Now < _since + Session.ToSignIn) return;
        }
        catch (InvalidDataException broken)
        {
            Log.Warning(broken.Message);
        }
        Close();
    }

    internal void Close()
    {
        IsOpen = false;
        line.Dispose();
    }

    void Answer(COMMAND command, ReadOnlySpan<byte> body)
    {
        if (command == COMMAND.SU_Auth_End_NFY) return;
        (_isAsked, _since) = (true, LocalServer.Now);
        if (!server.Accounts.Ask(command.ToString(), body, false, Say))
            throw new InvalidDataException($"Nobody answers {command}: the line is closed");
    }

    void Say(object answer)
    {
        _isAsked = false;
        if (!IsOpen) return;
        if (answer is GameServers servers) answer = AsText(servers);
        line.Send(HEADER.Frame(_answer, Enum.Parse<COMMAND>(answer.GetType().Name), answer));
    }

    static SU_SERVERINFO_ACK AsText(GameServers servers) => new()
    {
        LastConnected_serverID = servers.LastConnected_serverID,
        serverListCount = servers.serverListCount,
        serverList = "[List]\r\n" + string.Join("\r\n", servers.serverList.Select(s => string.Join('\t',
            s.m_iServID, s.m_iWorldID, s.m_strIP, s.m_iPort, s.m_strServerStatus, s.m_iCurrentUserNum, s.m_iMaxUserNum, s.m_strIsVisible,
            s.m_iOrdering, s.m_iCurrentDBUserNum, s.m_iMaxDBUserNum))),
        maintenance_msg = servers.maintenance_msg,
    };
}
