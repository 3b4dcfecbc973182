using System.Text;
using ZUzuZi.AuthServer.PROTOCOL;

namespace GaleHarbour.Tests;

public sealed class ConnectorTests : IDisposable
{
    readonly World.Back _world = new World().Enter();
    readonly DirectNet _net = new();
    readonly Connector _auth;

    public ConnectorTests()
    {
        Log.Sink = (_, _) => { };
        Clock.StepFrom(new(2030, 1, 1));
        INet.Now = _net;
        _auth = Connector.Instance;
    }

    public void Dispose() => _world.Dispose();

    [Fact]
    public void A_login_over_the_web_carries_the_digest_of_the_password()
    {
        var sent = "";
        _net.Web = (url, body) =>
        {
            sent = url + Encoding.UTF8.GetString(body);
            return """{"userSN":1001,"authkey":"k\u00e9y","authPlatformType":"1","lastConnectCharName":null,"unknown":[],"masterlevel":0}"""u8.ToArray();
        };
        GameDefine.VERSION = 7;
        _auth.Start("http://auth");
        var login = _auth.Manual_Login("Ann \"é\"", "test", 2, "");
        Loop.Tick(0);

        Assert.StartsWith("""http://auth/login{"$types":{"Assets.Scripts.Network.WAS.SU_MANUAL_LOGIN_REQ, """, sent);
        Assert.EndsWith("""
            "$type":"1","userID":"Ann \"é\"","pwd":"A94A8FE5CCB19BA61C4C0873D391E987982FBBD3","authPlatform":1,"platform":2,"deviceID":"","clientVersion":7,"extraDataSection":"header","extraDataColumn":"simulatordate","UserId":0}
            """, sent);
        Assert.Equal((1001L, "kéy", 1, ""),
            (login.Result!.userSN, login.Result.authkey, login.Result.authPlatformType, login.Result.lastConnectCharName));

        _net.Web = (_, _) => "<html>"u8.ToArray();
        var refused = _auth.MaintenanceText(1, 2);
        Loop.Tick(0);
        Assert.IsAssignableFrom<System.Text.Json.JsonException>(refused.Error);
    }

    [Fact]
    public void A_socket_answers_or_is_given_up()
    {
        _auth.Start("auth", 34000);
        var asked = _auth.ServerInfo(7, 450);
        Loop.Tick(0);
        var got = new PacketStream<HEADER>(1024);
        got.Received(_net.Server.Receive(got.Free.Span));
        Assert.True(got.Next());
        Assert.Equal(new HEADER(17, 0, COMMAND.SU_SERVERINFO_REQ), got.Header);

        _net.Server.Send(HEADER.Frame(new byte[0x8000], COMMAND.SU_SERVERINFO_ACK, new SU_SERVERINFO_ACK
        {
            LastConnected_serverID = 2, serverListCount = 2,
            serverList =
                "[List]\r\n1\t1\t10.0.0.1\t9000\tOPEN\t5\t10\tY\t1\t50\t1000\r\n2\t1\tgame{0:d2}\t9001\tPATCH\t0\t10\t\t2\t1\t1000",
        }));
        Loop.Tick(0);
        Assert.Equal([(1, "10.0.0.1", 9000, "OPEN", 1000), (2, "game{0:d2}", 9001, "PATCH", 1000)],
            asked.Result!.serverList.Select(s => (s.m_iServID, s.m_strIP, s.m_iPort, s.m_strServerStatus, s.m_iMaxDBUserNum)));

        var silent = _auth.OutMemberReset(7);
        Loop.Tick(10);
        Assert.False(silent.Done);
        Loop.Tick(2);
        Assert.IsType<TimeoutException>(silent.Error);

        var again = _auth.Auto_Login("key", 7);   // on a new connection
        Loop.Tick(0);
        _net.Server.Dispose();
        Loop.Tick(0);
        Assert.IsType<IOException>(again.Error);
    }

    [Fact]
    public void Where_one_server_is_silent_another_is_asked_the_same()
    {
        _auth.Start("auth", 34000, [("other", 34001)]);
        var (one, two) = (_auth.OutMemberReset(7), _auth.MaintenanceText(1, 2));
        Loop.Tick(0);
        var silent = _net.Server;
        Loop.Tick(12);
        Loop.Tick(0);
        Assert.NotSame(silent, _net.Server);
        Assert.False(one.Done || two.Done);
        _net.Server.Send(HEADER.Frame(new byte[0x8000], COMMAND.SU_OUT_MEMBER_RESET_ACK, new SU_OUT_MEMBER_RESET_ACK()));
        Loop.Tick(0);
        Assert.NotNull(one.Result);
        Loop.Tick(12);
        Assert.IsType<TimeoutException>(two.Error);
    }
}
