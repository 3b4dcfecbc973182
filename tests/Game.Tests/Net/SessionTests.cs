using ZUzuZi.AuthServer.PROTOCOL;

namespace GaleHarbour.Tests;

/// <summary>Connections to the local server, without the client's own login.</summary>
public class SessionTests
{
    /// <summary>Takes what the server says during a login.</summary>
    sealed class Session
    {
        public readonly List<string> Seen = [];
        public string Key = "", NewKey = "";
        public long Uid;
        public int Buildings;

        public Session() => NrReceiveGame.Instance.AttachProcessReceiver(this, 50);

        void GS_ENCRYPTKEY_NFY(Fb.GS_ENCRYPTKEY_NFY keys)
        {
            BaseNet_Game.GetInstance().SetEncryptKey(keys.Key1Recv, keys.Key2Recv, false);
            Seen.Add("keys");
        }

        void GS_LOGIN_ACK(Fb.GS_LOGIN_ACK ack)
        {
            Uid = ack.I64Uid;
            Seen.Add("login " + ack.I32Result);
        }

        void GS_PATCH_START_NFY(Fb.GS_PATCH_START_NFY patch) => NewKey = TKString.BytesString(patch.GetNewAuthKeyBytes());
        void GS_TERRITORYINFO_NFY(Fb.GS_TERRITORYINFO_NFY port) => Seen.Add("stocks");

        void GS_ALL_OBJLIST_NFY(Fb.GS_ALL_OBJLIST_NFY all)
        {
            Buildings = all.BuildInfoLength;
            Seen.Add("snapshot");
        }

        void GS_USER_INFO_NFY(Fb.GS_USER_INFO_NFY last) => Seen.Add("end");
        void GS_KEEP_ALIVE_ACK(Fb.GS_KEEP_ALIVE_ACK ack) => Seen.Add("alive");
        void GS_RELOGIN_ACK(Fb.GS_RELOGIN_ACK ack) => Seen.Add("relogin " + ack.Result);
        void GS_RECONNECT_DATA_NFY(Fb.GS_RECONNECT_DATA_NFY data) => Seen.Add($"{data.BuildInfoLength - Buildings} new buildings");
        void GS_LOGOUT_NFY(Fb.GS_LOGOUT_NFY logout) => Seen.Add("logout " + logout.Result);
    }

    static T Ask<T>(TestClient client, AsyncOp<T> question)
    {
        client.Until(() => question.Done);
        return question.Result!;
    }

    static Session LogIn(TestClient client, string who, bool overWeb = true)
    {
        var (session, net, auth) = (new Session(), BaseNet_Game.GetInstance(), Connector.Instance);
        Loop.At(Phase.Input, net.UpdateReceive);
        if (overWeb) auth.Start(client.Server.Places.Web + "/auth");
        else auth.Start("127.0.0.1", client.Server.Places.Auth);
        var account = Ask(client, auth.Manual_Login(who, "secret", 2, ""));
        session.Key = account.authkey;
        var servers = Ask(client, auth.ServerInfo(account.userSN, 450));
        net.ConnectServer(servers.serverList[0].m_strIP, servers.serverList[0].m_iPort);
        client.Until(() => session.Seen.Contains("keys"));
        NFlatBufferBuilder.SendBytes(b => Fb.GS_LOGIN_REQ.CreateGS_LOGIN_REQ(b, AuthKey: Text(b, account.authkey), UserSN: account.userSN));
        client.Until(() => session.NewKey != "");
        return session;
    }

    static VectorOffset Text(FlatBufferBuilder b, string text) => Fb.GS_LOGIN_REQ.CreateAuthKeyVector(b, TKString.StringBytes(text));

    [Theory, InlineData(true), InlineData(false)]
    public void A_session_is_accepted_and_comes_back_after_its_connection_was_cut(bool authOverWeb)
    {
        using var client = new TestClient();
        var session = LogIn(client, "ann", authOverWeb);
        NFlatBufferBuilder.SendBytes<Fb.GS_PATCH_END_REQ>();
        NFlatBufferBuilder.SendBytes<Fb.GS_KEEP_ALIVE_NFY>();
        client.Until(() => session.Seen.Contains("alive"));
        Assert.Equal(["keys", "login 0", "stocks", "snapshot", "end", "alive"], session.Seen);
        Assert.True(session.Buildings > 15);

        var net = BaseNet_Game.GetInstance();
        client.Server.Cut();
        client.Until(() => !net.isConnected);
        session.Seen.Clear();
        net.ReConnectServer();
        client.Until(() => session.Seen.Contains("keys"));
        NFlatBufferBuilder.SendBytes(b => Fb.GS_RELOGIN_REQ.CreateGS_RELOGIN_REQ(b, session.Uid, Text(b, "no such key")));
        NFlatBufferBuilder.SendBytes(b => Fb.GS_RELOGIN_REQ.CreateGS_RELOGIN_REQ(b, session.Uid, Text(b, session.Key)));
        client.Until(() => session.Seen.Count == 4);
        Assert.Equal(["keys", "relogin 1", "relogin 0", "0 new buildings"], session.Seen);

        Assert.Equal(session.Uid, Ask(client, Connector.Instance.Auto_Login(session.NewKey, session.Uid)).userSN);
        var refused = Ask(client, Connector.Instance.Manual_Login("ann", "guessed", 2, ""));
        Assert.Equal((0, -10), (refused.userSN, refused.Result));
    }

    [Fact]
    public void Two_players_are_on_the_server_at_once_but_each_only_once()
    {
        using var client = new TestClient();
        var ann = LogIn(client, "ann");
        using (var other = new TestClient(client))
        {
            var bob = LogIn(other, "bob");
            Assert.NotEqual(ann.Uid, bob.Uid);
            Assert.Equal(2, client.Server.Sessions.Count(session => session.Player != null));
        }
        using (var other = new TestClient(client))
        {
            Assert.Equal(ann.Uid, LogIn(other, "ann").Uid);
            client.Until(() => ann.Seen.Contains("logout 2"));
        }
    }

    /// <summary>Each case is a packet as it arrives at the server, once scrambled; the size is given where it lies.</summary>
    public static TheoryData<string, byte[], uint?, bool> Damaged => new()
    {
        { "no body", [], null, true },
        { "a root beyond the end", [0xff, 0xff, 0xff, 0x7f], null, true },
        { "a list of two thousand million entries", [12, 0, 0, 0, 8, 0, 8, 0, 0, 0, 4, 0, 8, 0, 0, 0, 4, 0, 0, 0, 0, 0x94, 0x35, 0x77], null, true },
        { "two thousand million bytes announced", [1], 2_000_000_000, false },
        { "more than a request may have", [1], 0x6001, false },
    };

    [Theory, MemberData(nameof(Damaged))]
    public void A_damaged_request_harms_nobody(string what, byte[] body, uint? size, bool goesOn)
    {
        using var client = new TestClient();
        var session = LogIn(client, "ann");
        var wire = LocalLine.Pair();
        client.Server.Accept(wire.Server, client.Server.Places.Game);
        client.Run(0.1f);
        var keys = new byte[64];
        wire.Client.Receive(keys);
        var hello = Fb.GS_ENCRYPTKEY_NFY.GetRootAsGS_ENCRYPTKEY_NFY(new ByteBuffer(keys, PacketHeader.Length));
        var cipher = new ITZEncrypt();
        cipher.SetKey(hello.Key1Recv, hello.Key2Recv, false);

        var packet = PacketHeader.Frame(new byte[100], ePACKET_ID.GS_RELOGIN_REQ, body);
        cipher.Encode(packet);
        if (size is { } wrong) BitConverter.TryWriteBytes(packet, wrong);
        wire.Client.Send(packet);
        client.Run(0.1f);
        Assert.True(goesOn == wire.Client.IsOpen, what);
        Assert.StartsWith("Server: ", client.Logged[^1]);

        NFlatBufferBuilder.SendBytes<Fb.GS_KEEP_ALIVE_NFY>();
        client.Until(() => session.Seen.Contains("alive"), 1);
    }
}
