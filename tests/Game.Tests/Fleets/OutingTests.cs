using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>The harbour itself sails out to lie close to its target.</summary>
public sealed class OutingTests : IDisposable
{
    readonly TestClient _client = new();

    public void Dispose() => _client.Dispose();

    [Fact]
    public void Fleets_leave_from_where_the_harbour_lies_and_find_it_at_home_when_its_time_is_over()
    {
        _client.EnterSea("ann");
        var (me, sea) = (_client.Server.State.Players[0], _client.Server.Sea);
        var spot = sea.Nearest(me.IsleX + 30, me.IsleY + 30, thing => thing.What == Occupancy.Resource)!;
        var (x, y) =
            (from across in Enumerable.Range(-6, 12) from up in Enumerable.Range(-6, 12) select (X: spot.X + across, Y: spot.Y + up))
            .First(at => sea.Map.IsMovableZone(at.X, at.Y, Sea.IsleSize));
        SendBytes(b => b.GS_FIELD_MOVE_ASSAULT_ISLE_REQ(CellX: x, CellY: y));
        _client.Until(() => User.Instance.IsAssaulting);
        _client.Run(3);
        Assert.Equal(AssalutState.MainIsle,
            _client.In(() => FieldMapManager.Get(FieldType.PVP)!.fManager.GetFieldObject(me.IsleX, me.IsleY)?.foBuild.assalutState));
        Assert.False(_client.In(AssaultUtil.IsAvailableFreeAssault));

        SendBytes(b => b.GS_FIELD_COMMAND_REQ(CommandType: (sbyte)eFIELD_COMMAND_TYPE.RESOURCE_COLLECT,
            ShipIDX: FieldOrder.Ten(me.Ships.Select(ship => ship.Id)), EndX: spot.X, EndY: spot.Y));
        _client.Until(() => me.Fleets.Count == 1);
        Assert.Equal((x, y), (me.Fleets[0].FromX, me.Fleets[0].FromY));

        _client.Server.Step(TableConstData.Instance.CONST_ASSAULT_ACTIVETIME_SEC);
        _client.Until(() => !User.Instance.IsAssaulting);
        Assert.True(sea.Map.IsMovableZone(x, y, Sea.IsleSize));
        Assert.All(me.Fleets, fleet => Assert.Equal((me.IsleX, me.IsleY), (fleet.FromX, fleet.FromY)));
        _client.Run(1);
        Assert.Equal(AssalutState.None,
            _client.In(() => FieldMapManager.Get(FieldType.PVP)!.fManager.GetFieldObject(me.IsleX, me.IsleY)?.foBuild.assalutState));
    }

    [Fact]
    public void Who_was_there_before_others_built_around_him_keeps_his_truce_when_his_harbour_comes_home()
    {
        const int Truce = 3000;
        _client.EnterSea("ann");
        var (me, sea, alliances) = (_client.Server.State.Players[0], _client.Server.Sea, _client.Server.Alliances);
        var strangers = alliances.All.First(alliance => alliance.Houses.Count > 0);
        (int X, int Y) Free(int x, int y, Func<int, int, bool> which) =>
            (from across in Enumerable.Range(-20, 40) from up in Enumerable.Range(-20, 40) select (X: x + across, Y: y + up))
            .First(at => sea.IsFree(at.X, at.Y, Sea.IsleSize) && which(at.X, at.Y));
        var away = Free(me.IsleX, me.IsleY, (x, y) => !alliances.IsForeign(null, x, y, Sea.IsleSize));
        (me.IsleX, me.IsleY) = Free(strangers.Houses[0].X, strangers.Houses[0].Y, (x, y) => Alliances.Shelters(strangers, x, y, Sea.IsleSize));
        me.Items[Truce] = 1;
        SendBytes(b => b.GS_ITEM_USE_REQ(b.USE_ITEM(Truce, 1)));
        _client.Until(() => me.HasTruce);
        SendBytes(b => b.GS_FIELD_MOVE_ASSAULT_ISLE_REQ(CellX: away.X, CellY: away.Y));
        _client.Until(() => me.Outing != null);
        SendBytes(b => b.GS_FIELD_ASSAULT_RETREAT_REQ());
        _client.Until(() => me.Outing == null);
        Assert.True(me.HasTruce);
    }

    [Fact]
    public void A_chain_brings_somebody_elses_harbour_home()
    {
        _client.Server.Settle += player => player.Items[4009] = 1;
        _client.EnterPort("ann");
        using var friend = new TestClient(_client);
        friend.EnterSea("bob");
        var (ann, bob) = (_client.Server.State.Players[0], _client.Server.State.Players[1]);
        var (x, y) = (from across in Enumerable.Range(8, 12) from up in Enumerable.Range(8, 12)
                      select (X: bob.IsleX + across, Y: bob.IsleY + up))
            .First(at => _client.Server.Sea.Map.IsMovableZone(at.X, at.Y, Sea.IsleSize));
        SendBytes(b => b.GS_FIELD_MOVE_ASSAULT_ISLE_REQ(CellX: x, CellY: y));
        friend.Until(() => bob.Outing != null);
        _client.In(() =>
        {
            new FieldOrder(eFIELD_COMMAND_TYPE.ASSAULT, eFIELD_MOVE_GOTO.GOTO_ASSAULT_BLOCK, bob.IsleX, bob.IsleY,
                Value: [User.Instance.Gold, 1]).Send();
            return 0;
        });
        friend.Until(() => User.Instance.Marches.Threats.Any());
        friend.Until(() => bob.Outing == null && !User.Instance.IsAssaulting, 120);
        _client.Until(() => ann.Fleets.Count == 0 && Inventory.Instance.GetItemKindNum(4009) == 0, 120);
    }
}
