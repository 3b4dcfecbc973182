using System.Net;
using System.Net.Sockets;

namespace GaleHarbour.Tests;

public sealed class NetTests : IDisposable
{
    sealed class Model(List<string> seen)
    {
        void GS_KEEP_ALIVE_ACK(Fb.GS_KEEP_ALIVE_ACK ack) => seen.Add("model " + ack.SackPoint);
        void GS_PING_NFY(Fb.GS_PING_NFY ping) => seen.Add("ping");
    }

    sealed class Faulty
    {
        void GS_KEEP_ALIVE_ACK(Fb.GS_KEEP_ALIVE_ACK ack) => throw new InvalidOperationException("no such " + ack.SackPoint);
    }

    readonly World.Back _world = new World().Enter();
    readonly List<string> _seen = [], _log = [];
    readonly DirectNet _net = new();
    readonly BaseNet_Game _game;

    public NetTests()
    {
        Log.Sink = (_, line) => _log.Add(line.Split('\n')[0]);
        Clock.StepFrom(new(2030, 1, 1));
        INet.Now = _net;
        _game = BaseNet_Game.GetInstance();
        _game.ConnectServer("game", 9000);
        Loop.Tick(0);
        Assert.True(_game.isConnected);
    }

    public void Dispose() => _world.Dispose();

    [Fact]
    public void Messages_reach_their_handlers_in_order_a_few_in_each_frame()
    {
        NrReceiveGame.Instance.AttachProcessReceiver(new Faulty(), -20);
        NrReceiveGame.Instance.AttachProcessReceiver(new Model(_seen), 5);
        for (var i = 1; i <= 9; i++) _net.Send(b => b.GS_KEEP_ALIVE_ACK(i));

        _game.UpdateReceive();
        Assert.Equal(Enumerable.Range(1, 7).Select(i => "model " + i), _seen);
        Assert.StartsWith("GS_KEEP_ALIVE_ACK was not handled to the end: System.InvalidOperationException: no such 1", _log[0]);

        _net.Server.Dispose();   // what it sent before still counts
        _game.UpdateReceive();
        Assert.Equal(9, _seen.Count);
        _game.UpdateReceive();
        Assert.False(_game.isConnected);
    }

    [Fact]
    public void A_damaged_message_is_skipped_and_a_broken_frame_ends_the_connection()
    {
        NrReceiveGame.Instance.AttachProcessReceiver(new Model(_seen), 0);
        _net.Send(ePACKET_ID.GS_KEEP_ALIVE_ACK, [0xff, 0xff, 0xff, 0x7f]);
        _net.Send(ePACKET_ID.GS_KEEP_ALIVE_ACK, []);
        _net.Send(ePACKET_ID.GS_CHATROOM_KICK_NFY, [1]);
        _net.Send(ePACKET_ID.GS_CHATROOM_KICK_NFY, [2]);
        _net.Send<Fb.GS_PING_NFY>(b => b.GS_PING_NFY(1));
        _game.UpdateReceive();
        Assert.Equal(["ping"], _seen);
        Assert.Equal(["GS_KEEP_ALIVE_ACK refused: its body is damaged", "GS_KEEP_ALIVE_ACK refused: its body is damaged",
            "Nobody handles GS_CHATROOM_KICK_NFY"], _log);

        _net.Server.Send([0, 0x94, 0x35, 0x77, 0, 1, 0, 0, 0, 0, 0, 1]);   // announces two thousand million bytes
        _game.UpdateReceive();
        Assert.False(_game.isConnected);
        Assert.StartsWith("[NetFB] Packet refused", _log[^1]);
    }

    [Fact]
    public void Requests_leave_unless_they_are_blocked_too_large_or_too_soon()
    {
        void Command(short kind) => SendBytes(b => b.GS_PING_NFY(kind));

        Command(300);
        _game.SuspendSend = true;
        Command(1);
        _game.SuspendSend = false;
        _game.SendBytes(ePACKET_ID.GS_PING_NFY, new byte[24_565]);
        SendBytes<Fb.GS_PATCH_END_REQ>();
        Assert.Equal([(ePACKET_ID.GS_PING_NFY, 300), (ePACKET_ID.GS_PATCH_END_REQ, 0)],
            _net.Received().Select(p => (p.Id, (int)Fb.GS_PING_NFY.GetRootAsGS_PING_NFY(p.Body).Ping)));
        Assert.Equal(["[NetFB] SendPacket Err! id = GS_PING_NFY"], _log);

        foreach (var wait in new[] { 0, 0.2f, 0.2f })   // the second is too soon after the first, the third is not
        {
            Clock.Advance(wait);
            SendBytes<Fb.GS_COMMAND_REQ>();
        }
        _game.CleanUpBlockPacketID(ePACKET_ID.GS_COMMAND_REQ);
        SendBytes<Fb.GS_COMMAND_REQ>();
        Clock.StepFrom(Clock.UtcNow.AddHours(-1));   // the player sets the clock back
        SendBytes<Fb.GS_COMMAND_REQ>();
        Assert.Equal(4, _net.Received().Count());
    }

    [Fact]
    public void A_server_that_does_not_answer_is_dropped()
    {
        var keepAlive = KeepAliveSender.Instance;
        keepAlive.SetActive(true);
        void After(float seconds)
        {
            Clock.Advance(seconds);
            keepAlive.Update();
        }

        After(25);
        Assert.Empty(_net.Received());
        After(0.1f);
        Assert.Equal(ePACKET_ID.GS_KEEP_ALIVE_NFY, _net.Received().Single().Id);
        keepAlive.IsAckReceived = true;
        After(25.1f);
        Assert.Single(_net.Received());
        After(25.1f);
        Assert.False(_game.isConnected || keepAlive.IsActive);
    }

    [Fact]
    public void A_second_tap_waits_for_the_first_request()
    {
        Assert.False(PacketController.AlreadySend());
        PacketController.SetSend(0.5f, false);
        Clock.Advance(0.3f);
        Assert.True(PacketController.AlreadySend());
        Clock.Advance(0.3f);
        Assert.False(PacketController.AlreadySend());
    }

    [Fact]
    public void A_real_socket_carries_packets_both_ways()
    {
        INet.Now = new SocketNet();
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        _game.ConnectServer("localhost", ((IPEndPoint)listener.LocalEndpoint).Port);
        Loop.Tick(0);   // waits for the connect
        using var server = new SocketLine(listener.AcceptSocket());
        NrReceiveGame.Instance.AttachProcessReceiver(new Model(_seen), 0);

        SendBytes<Fb.GS_KEEP_ALIVE_NFY>();
        var request = new PacketStream<PacketHeader>(1024);
        Assert.True(SpinWait.SpinUntil(() =>
        {
            request.Received(server.Receive(request.Free.Span));
            return request.Next();
        }, 10_000));

        var b = new FlatBufferBuilder(64);
        b.Finish(b.GS_KEEP_ALIVE_ACK(4).Value);
        server.Send(PacketHeader.Frame(new byte[64], ePACKET_ID.GS_KEEP_ALIVE_ACK, b.SizedByteArray()));
        server.Dispose();
        Assert.True(SpinWait.SpinUntil(() =>
        {
            _game.UpdateReceive();
            return !_game.isConnected;
        }, 10_000));
        Assert.Equal(["model 4"], _seen);
    }

    [Fact]
    public void An_order_says_what_it_uses_and_what_the_player_holds()
    {
        Inventory.Instance.SetItemNum(0, 51101, 12);
        User.Instance.assets.Set(100, 200, 300, 40);
        Territory.Instance.Send_GS_COMMAND_REQ(GameDefine.eCOMMAND_TYPE.EXTEND_TYPE, GameDefine.KIND_BUILD_DOCK, 5, 51101, immediate: true);

        var body = Assert.Single(_net.Received(), packet => packet.Id == ePACKET_ID.GS_COMMAND_REQ).Body;
        var order = Fb.GS_COMMAND_REQ.GetRootAsGS_COMMAND_REQ(body);
        var used = order.CurrentItem[0]!;
        Assert.Equal((2, 8, 5, 1, 0L), (order.CommandType, order.Kind, order.PosIndex, order.ImmediateComplete, order.ShipID));
        Assert.Equal((51101, 12L, 0), (used.ItemKind, used.ItemNum, order.CraftMaterialItem.Count));
        Assert.Equal((100L, 200L, 0L, 300L, 40L),
            (order.Asset!.Bread, order.Asset.Wood, order.Asset.Iron, order.Asset.Silver, order.Asset.Gold));
    }
}
