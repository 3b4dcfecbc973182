namespace GaleHarbour.Tests;

/// <summary>What the server makes of the sea and of the fleets on it, asked as the client does.</summary>
public sealed class SeaVoyageTests : IDisposable
{
    readonly TestClient _client = new();
    readonly List<(Occupancy What, int Kind, int X, int Y)> _seen = [];
    bool _complete;

    public SeaVoyageTests()
    {
        _client.EnterPort("admiral");
        NrReceiveGame.Instance.AttachProcessReceiver(this, 0);
    }

    public void Dispose() => _client.Dispose();

    void GS_FIELD_WINDOW_INFO_ACK(Fb.GS_FIELD_WINDOW_INFO_ACK ack)
    {
        for (var i = 0; i < ack.MonsterLength; i++) _seen.Add((Occupancy.Monster, ack.GetMonster(i)!.Kind, ack.GetMonster(i)!.PosX, ack.GetMonster(i)!.PosY));
        for (var i = 0; i < ack.ResourceLength; i++) _seen.Add((Occupancy.Resource, ack.GetResource(i)!.Kind, ack.GetResource(i)!.PosX, ack.GetResource(i)!.PosY));
        for (var i = 0; i < ack.IsleLength; i++) _seen.Add((Occupancy.Isle, ack.GetIsle(i)!.Level, ack.GetIsle(i)!.PosX, ack.GetIsle(i)!.PosY));
        _complete |= ack.Refresh >= 10;
    }

    void Look(int x, int y)
    {
        _complete = false;
        _seen.Clear();
        NFlatBufferBuilder.SendBytes(b => Fb.GS_FIELD_WINDOW_INFO_REQ.CreateGS_FIELD_WINDOW_INFO_REQ(b, BlockX: (short)(x / 32), BlockY: (short)(y / 32)));
        _client.Until(() => _complete);
    }

    [Fact]
    public void Weak_monsters_places_and_neighbours_lie_around_a_new_port()
    {
        var me = _client.Server.State.Players[0];
        Look(me.IsleX, me.IsleY);
        Assert.Single(_seen, thing => (thing.X, thing.Y) == (me.IsleX, me.IsleY));
        float Far(int x, int y) => Vector2.Distance(new(x, y), new(me.IsleX, me.IsleY));
        Assert.Contains(_seen, thing => thing is { What: Occupancy.Monster, Kind: 1 } && Far(thing.X, thing.Y) < 15);
        Assert.Contains(_seen, thing => thing.What == Occupancy.Resource && Far(thing.X, thing.Y) < 20);
        Assert.True(_seen.Count(thing => thing.What == Occupancy.Isle) > 10);
        var land = SeaChart.Make();
        Assert.All(_seen, thing => Assert.True(land.IsMovableZone(thing.X, thing.Y, thing.What == Occupancy.Isle ? 2 : 1), $"{thing} is not on open water"));
        Assert.Equal(_seen.Count, _seen.DistinctBy(thing => (thing.X, thing.Y)).Count());
    }
}
