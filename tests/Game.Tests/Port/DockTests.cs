using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>Ships at their berths, as a player sees and moves them.</summary>
public sealed class DockTests : IDisposable
{
    readonly TestClient _client = new();
    readonly Player _ann;

    static TerritoryController Port => TerritoryController.Instance;

    public DockTests()
    {
        _client.EnterPort("ann");
        _ann = _client.Server.State.Players[0];
        _client.Until(() => Port.GetShipControllerArray().Length == _ann.Ships.Count);
    }

    public void Dispose() => _client.Dispose();

    /// <summary>Which ship lies at each berth.</summary>
    static Dictionary<int, long> Berths() => Enumerable.Range(1, 151).Select(Port.GetShipPositionDummy).OfType<TerritoryShipEmptyDummy>()
        .Where(berth => berth.shipID > 0).ToDictionary(berth => berth.PosIndex, berth => berth.shipID);

    [Fact]
    public void Ships_lie_at_the_berths_that_the_server_names_and_leave_them_with_their_fleet()
    {
        Assert.Equal(_ann.Ships.ToDictionary(ship => ship.Berth + 1, ship => ship.Id), Berths());
        foreach (var ship in Port.GetShipControllerArray()) Assert.Equal(Port.GetShipPositionDummyByShipID(ship.ShipID)!.Node.Pos, ship.Node.Pos);

        var (away, moved) = (_ann.Ships[0], _ann.Ships[1]);
        User.Instance.SetShipGroupID(away.Id, 7);
        Territory.Instance.MakeTerritoryShip(away.Id, away.Kind);
        moved.Berth = 4;
        _ann.Ships.Remove(away);
        Territory.Instance.Send_GS_SHIP_GET_REQ();
        _client.Until(() => Berths().ContainsKey(5));
        Assert.Equal(new() { [5] = moved.Id, [3] = _ann.Ships[1].Id }, Berths());
        Assert.Null(Port.GetShipController(away.Id));
    }
}
