namespace GaleHarbour.Tests;

public class NavigatorTests
{
    const int Rook = 9000;

    [Fact]
    public void Enough_gifts_raise_a_navigator()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var gift = TableShipMateGiftInfo.Instance.Get(Rook, 1)!;
        var mate = new ShipMate { mateID = 7, mateKind = Rook, level = 1 };
        mate.exp = -mate.GetExpInCurrentLevel() + mate.GetRequireNextExp() - gift.addExp - 1;   // two gifts are missing
        var item = gift.giftItems[0];
        Inventory.Instance.SetItemNum(0, item.kind, 2 * item.num - 1);
        Assert.False(mate.CanLevelUp());
        Inventory.Instance.SetItemNum(0, item.kind, 2 * item.num);
        Assert.True(mate.CanLevelUp());
        mate.exp += 2 * gift.addExp;   // the server has yet to raise him
        Assert.False(mate.CanLevelUp());
    }

    [Fact]
    public void A_navigator_makes_the_ship_better_as_long_as_he_is_aboard()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        GameFramework.Instance.contentStateFlag = 1L << GameDefine.CONTENT_SHIP_MATE_STAT;
        var ship = User.Instance.Ships._dicShipInfo.Values.First();
        var alone = ship.buffedGunPowerToShip;
        var mate = new ShipMate { mateID = 7, mateKind = Rook, level = 5 };
        User.Instance.Navigators._dicMateInfo[Rook] = mate;
        ship.SetBatchMate(mate);
        Assert.InRange(ship.buffedGunPowerToShip, alone + 1, 2 * alone);
        ship.ClearShipMate();
        Assert.Equal(alone, ship.buffedGunPowerToShip);
    }
}
