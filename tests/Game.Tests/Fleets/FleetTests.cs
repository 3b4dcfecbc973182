using System.Numerics;
using GaleHarbour.Engine;
using static GaleHarbour.GameDefine;

namespace GaleHarbour.Tests;

public sealed class FleetTests : IDisposable
{
    const long Fleet = 7, Me = 0;   // nobody has signed in

    readonly TestClient _client = new();
    readonly FieldMapMono _sea;
    readonly long _start;

    public FleetTests()
    {
        Art.Makers.Register();
        Templates.Register();
        FieldObject.Register();
        FleetCommand.Register();
        new Node("Game").Add<GameFramework>();
        _sea = new Node("Sea").Add<FieldMapMono>();
        _sea.fMap.Initialize(100, 10);
        _start = ServerClock.Now;
    }

    public void Dispose() => _client.Dispose();

    static void Receive<T>(Func<FlatBufferBuilder, Offset<T>> build) where T : Table, IMessage
    {
        var b = new FlatBufferBuilder(256);
        b.Finish(build(b).Value);
        NrReceiveGame.Instance.ReceiveGamePacket(new() { PacketId = (short)T.Id, IsFlatBuffer = 1 }, new(b.SizedByteArray()));
    }

    /// <summary>The map tells of a fleet of three that sails from (10, 10) east to (30, 10), and needs 20 seconds for it.</summary>
    void Sails(eFIELD_COMMAND_TYPE command = eFIELD_COMMAND_TYPE.BATTLE_MONSTER, int move = 9, long owner = Me, int since = 0,
        int seconds = 20, long group = Fleet) => Receive(b => b.GS_FIELD_WINDOW_FIELDWORK_BROADCASTING_NFY(b.FIELD_WORK_CLIENT(UID: owner,
        ShipGroupIDX: group, CommandType: (sbyte)command, MoveType: (sbyte)move, StartCellX: 10, StartCellY: 10, EndCellX: 30, EndCellY: 10,
        StartTime: _start - since, CompleteTime: _start - since + seconds, Paths: [b.VECTOR2(10, 10), b.VECTOR2(30, 10)],
        ShipKind: [3, 1, 2], AccRatio: 1)));

    FleetCommand At => _sea.GetFleetCommand(Fleet)!;
    Vector3 Head => At.uiDummy.Pos;

    [Fact]
    public void A_fleet_is_where_its_time_has_brought_it()
    {
        Sails(since: 5);
        _client.Run(5);
        Assert.Equal(20.8f, Head.X, 0.2f);   // half of the way from the shore to the ring around the target
        Assert.NotNull(Node.FindActive("FX_F_BattleLine"));   // one sees where it is bound for
        var ships = At.Node.AllBelow<ShipAniController>().Select(ship => ship.Node.Pos).ToArray();
        Assert.Equal(3, ships.Length);
        Assert.All(ships, ship => Assert.InRange(ship.X, Head.X - 1.6f, Head.X));
        Clock.StepFrom(Clock.UtcNow.AddSeconds(5));   // the computer slept
        _client.Run(0.1f);
        Assert.Equal(25.2f, Head.X, 1f);
        _client.Run(10);
        Assert.InRange(Head.X, 28.5f, 30);   // at its target, not on it
    }

    [Fact]
    public void Ships_of_others_are_gone_when_a_new_window_of_the_sea_does_not_tell_of_them()
    {
        Sails(owner: 5);
        Receive(b => b.GS_FIELD_WINDOW_INFO_ACK(Refresh: 0));
        Receive(b => b.GS_FIELD_WINDOW_INFO_ACK(Refresh: 10));
        Assert.Null(_sea.GetFleetCommand(Fleet));
    }

    [Fact]
    public void A_fleet_that_is_called_back_turns_round_and_is_home_when_it_has_landed()
    {
        Sails();
        _client.Run(10);
        Receive(b => b.GS_WORK_FIELD_RETURN_ACK(ShipGroupID: Fleet, CommandType: 6, MoveType: 52, StartTime: _start + 10,
            CompleteTime: _start + 20, Gold: 40, Paths: [b.VECTOR2(10, 10), b.VECTOR2(20, 10)], ShipKind: [3, 1, 2]));
        Assert.Equal((FleetState.Return, 40), (At.fleetState, User.Instance.Gold));
        Assert.Equal("Back home", Fleets.Get(Fleet)!.Title);
        _client.Run(5);
        Assert.Equal(15, Head.X, 1.2f);
        _client.Run(5.5f);
        Assert.Empty(At.Node.AllBelow<ShipAniController>());
        Receive(b => b.GS_WORK_FIELD_COMPLETE_NFY(CommandType: 6, MoveType: 52, ShipGroupIDX: Fleet));
        Assert.Null(_sea.GetFleetCommand(Fleet));
        Assert.Empty(Fleets.Mine);
    }

    [Fact]
    public void A_monster_that_dies_makes_room_for_the_next_one()
    {
        FieldObjBuilder Monster(long id) => new(FieldType.PVP, Occupancy.Monster, 30, 10) { uid = id, ndtKind = 1, level = 1,
            realKind = KindId.GetKindValue(KIND_OBJ.F_Monster_001) };
        _sea.fManager.AddFieldObjectInstance(Monster(1));
        _sea.RemoveMonsterAfter(30, 10);
        _client.Run(0.5f);
        Assert.True(_sea.fManager.GetFieldObject(30, 10)!.reserveRemove);   // seen to die
        _sea.fManager.AddFieldObjectInstance(Monster(2));
        _client.Run(3);
        Assert.Equal(2, _sea.fManager.GetFieldObject(30, 10)!.foBuild.uid);
        _sea.RemoveMonsterAfter(30, 10);
        _client.Run(3);
        Assert.Null(_sea.fManager.GetFieldObject(30, 10));
    }

    /// <summary>Answers for a fleet that is home by now, or that nobody has seen, and one that tells of the past.</summary>
    [Fact]
    public void News_that_come_too_late_do_no_harm()
    {
        Receive(b => b.GS_WORK_FIELD_RETURN_ACK(ShipGroupID: 99, MoveType: 52, ItemKind: 4000, ItemCount: 1));
        Receive(b => b.GS_WORK_FIELD_ACCELERATION_ACK(ShipGroupID: 99, Gold: 0));
        Receive(b => b.GS_WORK_FIELD_CHECK_ACK(Result: 1, ShipGroupIDX: 99));
        Receive(b => b.GS_FIELD_WINDOW_DELETE_FIELDWORK_BROADCASTING_NFY(ShipGroupIDX: 99));
        Sails(since: 30, group: 8);
        Sails(group: Fleet);
        Sails(owner: 77, move: 26, group: 9);
        _client.Run(1);
        Assert.Null(_sea.GetFleetCommand(8));
        Assert.Equal(FleetState.Combat, _sea.GetFleetCommand(9)!.fleetState);
        Receive(b => b.GS_WORK_FIELD_USER_GET_NFY(WorkCnt: 3));   // the server knows of none
        Assert.Empty(Fleets.Listed);
        Assert.Null(_sea.GetFleetCommand(Fleet));
        Assert.DoesNotContain(_client.Logged, line => line.Contains("Exception"));
    }
}
