using System.Security.Cryptography;
using System.Text;
using ZUzuZi.AuthServer.PROTOCOL;
using ZUzuZi.Net.Serialization;

namespace GaleHarbour;

/// <summary>
/// Asks the authentication server, over the web or over a socket, as its address says. Both know the same records.
/// A question ends with an error when no answer comes.
/// </summary>
public sealed class Connector : NrTSingleton<Connector>
{
    const float Patience = 11;
    const int AUTH_PLATFORMTYPE_VALMOR = 1;

    static readonly Dictionary<Type, string> _paths = new()
    {
        [typeof(SU_MANUAL_LOGIN_REQ)] = "/login",
        [typeof(SU_AUTO_LOGIN_REQ)] = "/autoLogin",
        [typeof(SU_SERVERINFO_REQ)] = "/serverinfoGet",
        [typeof(SU_SERVER_MAINTENANCE_TIME_REQ)] = "/maintenanceTime",
        [typeof(SU_SERVER_MAINTENANCE_TEXT_REQ)] = "/maintenanceTimeText",
        [typeof(SU_OUT_MEMBER_RESET_REQ)] = "/outmemberReset",
        [typeof(SU_LOGIN_CHANGE_INFO_REQ)] = "/loginChangeInfo",
        [typeof(SU_PushToken_Set_REQ)] = "/pushtokenSet",
    };

    sealed record Question(COMMAND Answer, double Until, Action<ArraySegment<byte>> Answered, Action<Exception> Failed);

    readonly PacketStream<HEADER> _received = new(ushort.MaxValue);
    readonly byte[] _sendBuffer = new byte[0x8000];
    readonly List<Question> _open = [];
    readonly Queue<(string Host, int Port)> _others = [];
    string _address = "", _last = "";
    int _port;
    AsyncOp<ILine>? _line;

    Connector() { }

    bool OverWeb => _address.StartsWith("http://") || _address.StartsWith("https://");

    /// <param name="address">A web address, or the host of a socket.</param>
    /// <param name="others">Who is asked in its place, one after the other, when it does not answer.</param>
    public void Start(string address, int port = 0, IEnumerable<(string, int)>? others = null)
    {
        Stop();
        _others.Clear();
        foreach (var other in others ?? []) _others.Enqueue(other);
        (_address, _port) = (_last = address, port);
        Loop.At(Phase.Input, Update);
    }

    public void Stop()
    {
        Loop.Leave(Phase.Input, Update);
        _address = "";
        Drop(new IOException("The connection was closed"));
    }

    public AsyncOp<SU_LOGIN_ACK> Manual_Login(string userID, string pw, int platform, string deviceID) =>
        Ask<SU_LOGIN_ACK>(new SU_MANUAL_LOGIN_REQ
    {
        userID = userID, pwd = Digest(pw).ToUpperInvariant(), authPlatform = AUTH_PLATFORMTYPE_VALMOR, platform = platform,
        deviceID = deviceID,
        clientVersion = GameDefine.VERSION, extraDataSection = "header", extraDataColumn = "simulatordate",
    });

    public AsyncOp<SU_LOGIN_ACK> Auto_Login(string authkey, long userSN) => Ask<SU_LOGIN_ACK>(new SU_AUTO_LOGIN_REQ
    {
        userSN = userSN, authkey = authkey, clientVersion = GameDefine.VERSION, extraDataSection = "header",
        extraDataColumn = "simulatordate",
    });

    public AsyncOp<GameServers> ServerInfo(long userSN, int mcc)
    {
        var request = new SU_SERVERINFO_REQ { userSN = userSN, mcc = mcc };
        if (OverWeb) return Ask<GameServers>(request);
        var servers = new AsyncOp<GameServers>();
        var answer = Ask<SU_SERVERINFO_ACK>(request);
        answer.WhenDone(() =>
        {
            if (answer.Result is { } ack) servers.Finish(new GameServers(ack));
            else servers.Finish(answer.Error);
        });
        return servers;
    }

    public AsyncOp<SU_OUT_MEMBER_RESET_ACK> OutMemberReset(long userSN) =>
        Ask<SU_OUT_MEMBER_RESET_ACK>(new SU_OUT_MEMBER_RESET_REQ { userSN = userSN });

    public AsyncOp<SU_SERVER_MAINTENANCE_TIME_ACK> MaintenanceTime(string whiteip, long userSN, int serverid) =>
        Ask<SU_SERVER_MAINTENANCE_TIME_ACK>(new SU_SERVER_MAINTENANCE_TIME_REQ { userSN = userSN, serverid = serverid, whiteip = whiteip });

    public AsyncOp<SU_SERVER_MAINTENANCE_TEXT_ACK> MaintenanceText(int serverid, int languageType) =>
        Ask<SU_SERVER_MAINTENANCE_TEXT_ACK>(new SU_SERVER_MAINTENANCE_TEXT_REQ { serverid = serverid, languagetype = languageType });

    /// <summary>Often the login is over when the device knows its token, so the server is turned to once more.</summary>
    public AsyncOp<SU_PushToken_Set_ACK> PushTokenSet(long userSN, string deviceID, string pushToken, int global)
    {
        if (_address == "") Start(_last, _port);
        return Ask<SU_PushToken_Set_ACK>(new SU_PushToken_Set_REQ { userSN = userSN, hashID = Digest(deviceID), pushToken = pushToken,
            global = global });
    }

    /// <summary>
    /// Whether somebody signs in by this name. Only over the web; a server that does not know the question answers with an error.
    /// </summary>
    public AsyncOp<NameAnswer>? KnowsName(string userID) =>
        OverWeb ? WebRequestHelper.Ask<NameAnswer>(_address + "/nameKnown", new NameQuestion { userID = userID }) : null;

    /// <summary>Checks the player's password; an empty new one changes nothing. It is asked over the web, long after the login.</summary>
    public AsyncOp<PasswordChanged> ChangePassword(string present, string next) =>
        WebRequestHelper.Ask<PasswordChanged>(_last + "/passwordChange", new PasswordChange
    {
        userSN = User.Instance.UserSN, pwd = Digest(present).ToUpperInvariant(), newpwd = next == "" ? "" : Digest(next).ToUpperInvariant(),
        key = User.Instance.kestroEncUserKey,
    });

    /// <summary>Tells the server that the login is over.</summary>
    public void AuthEnd()
    {
        if (_line?.Result is { IsOpen: true } line) line.Send(HEADER.Frame(_sendBuffer, COMMAND.SU_Auth_End_NFY, new SU_Auth_End_NFY()));
    }

    AsyncOp<T> Ask<T>(object request) where T : new()
    {
        if (OverWeb) return WebRequestHelper.Ask<T>(_address + _paths[request.GetType()], request);

        var answer = new AsyncOp<T>();
        Try();
        return answer;

        void Try()
        {
            var (server, asked) = ((_address, _port), AskSocket<T>(request));
            asked.WhenDone(() =>
            {
                if (asked.Result is { } given) answer.Finish(given);
                else if (_address == "" || server == (_address, _port) && !Turn()) answer.Finish(asked.Error);
                else Try();
            });
        }
    }

    /// <summary>Goes on to the next server, if there is one.</summary>
    bool Turn()
    {
        if (!_others.TryDequeue(out var next)) return false;
        Log.Warning($"{_address}:{_port} does not answer; {next.Host}:{next.Port} is asked");
        (_address, _port) = next;
        _last = _address;
        return true;
    }

    AsyncOp<T> AskSocket<T>(object request) where T : new()
    {
        var answer = new AsyncOp<T>();
        var connecting = _line is { Done: false } or { Result.IsOpen: true } ? _line : _line = INet.Now.Connect(_address, _port);
        connecting.WhenDone(() =>
        {
            if (connecting != _line || connecting.Result is not { } line)
            {
                answer.Finish(connecting.Error ?? new IOException("The connection was closed"));
                return;
            }
            line.Send(HEADER.Frame(_sendBuffer, Enum.Parse<COMMAND>(request.GetType().Name), request));
            _open.Add(new(Enum.Parse<COMMAND>(typeof(T).Name), Clock.RealNow + Patience,
                body => answer.Finish(RawSerializer.Deserialize<T>(body)), answer.Finish));
        });
        return answer;
    }

    void Update()
    {
        if (_line?.Result is not { } line) return;
        try
        {
            for (var count = 1; count > 0;)
            {
                while (_received.Next()) Answered(_received.Header.Command, _received.Packet[HEADER.Length..]);
                count = line.Receive(_received.Free.Span);
                _received.Received(count);
            }
            if (!line.IsOpen) throw new IOException("The authentication server has closed the connection");
            if (_open.Exists(question => question.Until < Clock.RealNow))
                throw new TimeoutException("The authentication server does not answer");
        }
        catch (Exception e) when (e is IOException or InvalidDataException or TimeoutException)
        {
            Log.Warning(e.Message);
            Drop(e);
        }
    }

    void Answered(COMMAND command, ArraySegment<byte> body)
    {
        var i = _open.FindIndex(question => question.Answer == command);
        if (i < 0) return;
        var question = _open[i];
        _open.RemoveAt(i);
        question.Answered(body);
    }

    void Drop(Exception why)
    {
        _line?.Result?.Dispose();
        _line = null;
        _received.Clear();
        var open = _open.ToArray();
        _open.Clear();
        foreach (var question in open) question.Failed(why);
    }

    /// <summary>Passwords and device ids never travel themselves.</summary>
    static string Digest(string text) => Convert.ToHexStringLower(SHA1.HashData(Encoding.UTF8.GetBytes(text)));
}
