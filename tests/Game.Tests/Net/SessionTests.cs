namespace GaleHarbour.Tests;

/// <summary>Connections to the local server, without the client's own login.</summary>
public class SessionTests
{
    [Theory, InlineData(true), InlineData(false)]
    public void A_session_is_accepted_and_comes_back_after_its_connection_was_cut(bool authOverWeb)
    {
        using var client = new TestClient();
        var session = TestSession.LogIn(client, "ann", authOverWeb);
        SendBytes<Fb.GS_PATCH_END_REQ>();
        SendBytes<Fb.GS_KEEP_ALIVE_NFY>();
        client.Until(() => session.Seen.Contains("alive"));
        Assert.Equal(["keys", "login 0", "stocks", "snapshot", "end", "alive"], session.Seen);
        Assert.True(session.Buildings > 15);

        client.Server.Cut();
        session.ComeBack(client);

        Assert.Equal(session.Uid, TestSession.Ask(client, Connector.Instance.Auto_Login(session.NewKey, session.Uid)).userSN);
        var refused = TestSession.Ask(client, Connector.Instance.Manual_Login("ann", "guessed", 2, ""));
        Assert.Equal((0, -10), (refused.userSN, refused.Result));
    }

    [Fact]
    public void Two_players_are_on_the_server_at_once_but_each_only_once()
    {
        using var client = new TestClient();
        var ann = TestSession.LogIn(client, "ann");
        using (var other = new TestClient(client))
        {
            var bob = TestSession.LogIn(other, "bob");
            Assert.NotEqual(ann.Uid, bob.Uid);
            Assert.Equal(2, client.Server.Sessions.Count(session => session.Player != null));
        }
        using (var other = new TestClient(client))
        {
            Assert.Equal(ann.Uid, TestSession.LogIn(other, "ann").Uid);
            client.Until(() => ann.Seen.Contains("logout 2"));
        }
    }

    /// <summary>Each case is a packet as it arrives at the server, once scrambled; the size is given where it lies.</summary>
    public static TheoryData<string, byte[], uint?, bool> Damaged => new()
    {
        { "no body", [], null, true },
        { "a root beyond the end", [0xff, 0xff, 0xff, 0x7f], null, true },
        { "a list of two thousand million entries",
            [12, 0, 0, 0, 8, 0, 8, 0, 0, 0, 4, 0, 8, 0, 0, 0, 4, 0, 0, 0, 0, 0x94, 0x35, 0x77], null, true },
        { "two thousand million bytes announced", [1], 2_000_000_000, false },
        { "more than a request may have", [1], 0x6001, false },
    };

    [Theory, MemberData(nameof(Damaged))]
    public void A_damaged_request_harms_nobody(string what, byte[] body, uint? size, bool goesOn)
    {
        using var client = new TestClient();
        client.Expect("GS_RELOGIN_REQ was not handled to the end");
        var session = TestSession.LogIn(client, "ann");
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

        SendBytes<Fb.GS_KEEP_ALIVE_NFY>();
        client.Until(() => session.Seen.Contains("alive"), 1);
    }
}
