using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class IsleMoveTests
{
    [Theory]
    [InlineData(6, false)]     // both places are in sight
    [InlineData(150, false)]
    [InlineData(6, true)]      // the player goes home meanwhile
    public void An_isle_is_seen_to_move_and_lies_at_its_new_place_afterwards(int away, bool leaves)
    {
        using var client = new TestClient();
        client.EnterSea("captain");
        var (me, sea) = (client.Server.State.Players[0], FieldMapManager.Get(FieldType.PVP)!);
        me.Gold = 10_000;
        var y = me.IsleY;
        var x = Enumerable.Range(me.IsleX + away, 60).First(x => client.Server.Sea.Map.IsMovableZone(x, y, 2));
        FieldObject? Isle() => sea.fManager.GetFieldObject(x, y);
        var ticket = TableItemInfo.Instance.GetFromItemTicketType(eTICKET_TYPE.TICKET_TERRITORY_SPECIFIC_MOVE)!.itemKind;
        SendBytes(b => b.GS_FIELD_MOVE_ISLE_REQ(x, y, ticket, CurGold: me.Gold));
        client.Until(() => BuildingMove.MyselfIsleMove);
        client.Run(2);
        Assert.False(Isle()?.Node.On ?? false);
        if (leaves)
        {
            GameMain.Instance.ChangeStage(typeof(TerritoryStage));
            client.Run(1);
            Assert.False(BuildingMove.MyselfIsleMove);
            return;
        }
        client.Until(() => !BuildingMove.MyselfIsleMove, 15);
        client.Run(1);
        Assert.True(Isle()!.Node.On);
        Assert.InRange(Vector3.Distance(GameCameraController.Instance!.CamGroundPosition, new(x, 0, y)), 0, 3);
        Assert.Single(sea.Node.AllBelow<IsleNamePlate>(), plate =>
            plate.Node.On && plate.GetText(IsleNamePlate.Components.Label_Name).Contains(me.Name));
    }

    [Fact]
    public void A_harbour_may_lie_where_something_is_away_and_that_comes_back_when_it_has_left()
    {
        using var client = new TestClient();
        client.EnterPort("captain");
        var (me, sea) = (client.Server.State.Players[0], client.Server.Sea);
        bool HasRoom(int x, int y) => sea.Map.IsMovableZone(x, y + 1, 1)
            && Enumerable.Range(y, 2).All(row => sea.Map.IsMovableZone(x + 1, row, 1));
        var crab = sea.Nearest(me.IsleX, me.IsleY,
            thing => thing is { What: Occupancy.Monster, IsPatrol: false } && HasRoom(thing.X, thing.Y))!;
        Assert.False(sea.IsFree(crab.X, crab.Y, 2));
        sea.Take(crab, 1);
        Assert.True(sea.IsFree(crab.X, crab.Y, 2));

        sea.Settle(crab.X, crab.Y, Occupancy.Isle, 2);
        client.Server.State.Sea.Clear();   // it has been away long enough
        Assert.Null(sea.At(crab.X, crab.Y));
        sea.Leave(crab.X, crab.Y, 2);
        Assert.Same(crab, sea.At(crab.X, crab.Y));
    }
}
