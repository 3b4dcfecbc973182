using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

/// <summary>What the server tells of the things on the sea map, and what then stands there.</summary>
public class SeaThingsTests : IDisposable
{
    const sbyte First = 0, Last = 10;

    readonly TestPort _port = new();
    readonly FieldManager _things;

    public SeaThingsTests()
    {
        FieldObject.Register();
        Templates.Register();
        GameCameraController.Make();
        _things = new Node("Sea").Add<FieldMapMono>().fManager;
    }

    public void Dispose() => _port.Dispose();

    void Window(sbyte part, (int Kind, int X, int Y)[]? monsters = null, (int Kind, int X, int Y)[]? spots = null, long isle = 0)
    {
        _port.Net.Send(b => b.GS_FIELD_WINDOW_INFO_ACK(Refresh: part,
            Monster: (monsters ?? []).Select(m => b.FIELD_MONSTER(UID: m.X * 100 + m.Y, Kind: m.Kind, PosX: (short)m.X, PosY: (short)m.Y)),
            Resource: (spots ?? []).Select(s => Spot(b, s.Kind, s.X, s.Y, 500)),
            Isle: isle == 0 ? [] : [Isle(b, isle, 4, 0)]));
        _port.Client.Run(0.04f);
    }

    static Offset<Fb.FIELD_RESOURCE> Spot(FlatBufferBuilder b, int kind, int x, int y, int left) =>
        b.FIELD_RESOURCE(UID: 1, Kind: kind, PosX: (short)x, PosY: (short)y, Num: left);
    static Offset<Fb.FIELD_ISLE> Isle(FlatBufferBuilder b, long uid, short level, sbyte status) =>
        b.FIELD_ISLE(UID: uid, PosX: 3, PosY: 3, Level: level, Status: status);

    string[] Standing()
    {
        _port.Client.Run(1);
        return [.. _things.FieldObjects.Select(t => $"{t.occupancy} {t.foBuild.ndtKind} ({t.foBuild.x}, {t.foBuild.y})").Order()];
    }

    [Fact]
    public void A_window_takes_the_place_of_the_one_before()
    {
        Window(First, [(1, 5, 5), (2, 6, 6), (3, 6, 6)], [(1, 8, 8)], isle: 42);
        Window(1, [(4, 7, 2)]);
        Assert.Empty(_things.FieldObjects);   // until it is complete
        Window(Last);
        Assert.Equal(["Isle 0 (3, 3)", "Monster 1 (5, 5)", "Monster 2 (6, 6)", "Monster 4 (7, 2)", "Resource 1 (8, 8)"], Standing());
        var stays = _things.GetFieldObject(5, 5);

        Window(First, [(1, 5, 5)], [(2, 6, 6)]);
        Window(Last);
        Assert.Equal(["Monster 1 (5, 5)", "Resource 2 (6, 6)"], Standing());
        Assert.Same(stays, _things.GetFieldObject(5, 5));
    }

    [Fact]
    public void A_broken_window_and_unknown_kinds_leave_nothing_behind()
    {
        Window(First, [(1, 5, 5)]);
        Window(First, [(987654, 2, 2), (2, 6, 6)], [(987654, 3, 9)]);
        Window(Last);
        Assert.Equal(["Monster 2 (6, 6)"], Standing());
    }

    [Fact]
    public void A_crowded_window_comes_a_few_things_a_frame()
    {
        Window(First, [.. Enumerable.Range(0, 60).Select(i => (1, 2 * i, 4))]);
        Window(Last);
        Assert.InRange(_things.FieldObjects.Count, 1, 30);
        Assert.Equal(60, Standing().Length);
    }

    [Fact]
    public void Single_changes_show_at_once()
    {
        Window(First, [(1, 5, 5)], [(1, 8, 8)], isle: 42);
        Window(Last);
        Standing();

        _port.Net.Send(b => b.GS_FIELD_WINDOW_ISLE_BROADCASTING_NFY(Isle(b, 42, 5, 1)));
        _port.Net.Send(b => b.GS_FIELD_WINDOW_RESOURCE_BROADCASTING_NFY(Spot(b, 1, 8, 8, 40)));
        _port.Client.Run(0.1f);
        Assert.Equal((5, true), (_things.GetFieldObject(3, 3)!.foBuild.level, _things.GetFieldObject(3, 3)!.foBuild.cell.fire));
        Assert.Equal(40, _things.GetFieldResourceData(8, 8).GetRemainCount());

        _port.Net.Send(b => b.GS_FIELD_WINDOW_RESOURCE_BROADCASTING_NFY(Spot(b, 1, 8, 8, 0)));
        _port.Net.Send(b => b.GS_FIELD_WINDOW_MONSTER_BROADCASTING_NFY(b.FIELD_MONSTER(UID: 9, Kind: 10000, PosX: 1, PosY: 7)));
        Assert.Equal(["Isle 0 (3, 3)", "Monster 1 (5, 5)", "Monster 10000 (1, 7)"], Standing());
    }

    [Theory]
    [InlineData(6, 2)]
    [InlineData(5, 1)]   // on the cell that the beast has its place by: it makes way at once
    public void What_comes_back_where_a_great_beast_is_still_dying_keeps_its_cells(short at, int seen)
    {
        const int Beast = 2001;
        const sbyte Comes = 0, Dies = 1;
        var map = FieldMapManager.Get(FieldType.PVP)!.fMap;
        map.Initialize(64, 8);
        foreach (var state in (sbyte[])[Comes, Dies])
            _port.Net.Send(b => b.GS_FIELD_WINDOW_MONSTER_BROADCASTING_NFY(b.FIELD_MONSTER(UID: 7, Kind: Beast, PosX: 5, PosY: 5), state));
        _port.Net.Send(b => b.GS_FIELD_WINDOW_RESOURCE_BROADCASTING_NFY(Spot(b, 1, at, at, 500)));
        _port.Client.Run(0.5f);
        Assert.Equal(seen, _things.FieldObjects.Count);
        Assert.Equal([$"Resource 1 ({at}, {at})"], Standing());
        Assert.Equal((Occupancy.Empty, Occupancy.Resource), (map[5, 6].occupancy, map[at, at].occupancy));
    }

    [Fact]
    public void Where_signs_would_overlap_one_keeps_its_name()
    {
        GameCameraController.Instance!.SetCurComponent(GameCameraController.CamComponentType.Field, true);
        GameCameraController.Instance!.SetPosition(new(6, 0, 6), true);
        Window(First, [(3, 5, 6), (3, 6, 5)]);
        Window(Last);
        Assert.Equal(2, Standing().Length);
        Assert.Equal([false, true], _things.FieldObjects.Select(IsNamed).Order());

        var unnamed = _things.FieldObjects.Single(thing => !IsNamed(thing));
        var other = _things.FieldObjects.Single(IsNamed).foBuild;
        _things.DelFieldObjectIntance(other.x, other.y);
        _port.Client.Run(1);
        Assert.True(IsNamed(unnamed));

        static bool IsNamed(FieldObject thing) => thing.Node.Find("Label_Name")!.OnInScene;
    }
}
