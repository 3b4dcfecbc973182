using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>Ships that become others, sink and are raised again.</summary>
public sealed class TierUpTests : IDisposable
{
    const int CutterPlans = 302101;

    readonly TestClient _client = new();
    readonly Player _ann;
    Server.Ship _sunk = null!;

    public TierUpTests()
    {
        _client.Server.Settle = player =>
        {
            GrownPort.Settle(_client.Server.State, player);
            (player.Items[CutterPlans], player.Items[302001]) = (1, 1);
            (player.Items[302011], player.Items[4400]) = (200, 5);
            _sunk = Server.Ship.New(_client.Server.State, 11, GameDefine.RECOVERY_SHIP_POSINDEX);
            _sunk.Durability = 0;
            _sunk.Halted.Add(new() { Id = 99_998, Type = GameDefine.eCOMMAND_TYPE.SHIP_UPGRADE, Target = _sunk.Id, Kind = 1, Count = 1,
                Start = LocalServer.Now, End = LocalServer.Now + 60 });
            player.Ships.Add(_sunk);
            player.Works.Add(new() { Id = 99_999, Type = GameDefine.eCOMMAND_TYPE.SHIP_RECOVERY, Target = _sunk.Id, Start = LocalServer.Now,
                End = LocalServer.Now + 120 });
            player.Buildings.Find(building => building.Kind == GameDefine.KIND_BUILD_DOCK)!.Level = 4;
        };
        _client.EnterPort("ann");
        _ann = _client.Server.State.Players[0];
        _client.Run(2);
    }

    public void Dispose() => _client.Dispose();

    void UseFromBag(int kind)
    {
        ItemUse.Use(TableItemInfo.Instance.Get(kind)!, 1);
        _client.Run(1.5f);
    }

    [Fact]
    public void Plans_make_a_greater_ship_that_keeps_her_fittings()
    {
        var cutter = _ann.Ships[0];
        cutter.Upgrades[1] = 2;
        cutter.Crew = new() { [1] = 5000 };
        Territory.Instance.Send_GS_SHIP_GET_REQ();
        _client.Run(1);
        (_ann.Buildings.Find(yard => yard.Kind == GameDefine.KIND_BUILD_SHIPYARD)!.Level, _ann.Gold) = (2, 1000);
        UseFromBag(CutterPlans);
        var (wood, gold) = (_ann.Wood, _ann.Gold);
        _client.Tap("Button_Blessing");
        _client.Run(2);
        Assert.Equal((2, 0L), (cutter.Kind, _ann.Items.GetValueOrDefault(CutterPlans)));
        Assert.True(_ann.Wood < wood && _ann.Gold < gold);
        var ship = User.Instance.Ships.GetShipFromShipID(cutter.Id)!;
        Assert.Equal((2, 2), (ship.shipKind, ship.GetShipUpgradeInfo(1)!.UpgradeLevel));
        Assert.Equal((ship.buffedCabin, 5060 - ship.buffedCabin), (cutter.Crew[1], _ann.Troops[1]));   // who has no cabin goes ashore
        Assert.Equal((cutter.Crew[1], _ann.Troops[1]), (ship.GetUnitCount(1), Territory.Instance.GetUnitData(1)!.i32Cnt));
        Assert.Equal((_ann.Wood, _ann.Gold), (User.Instance.Wood, User.Instance.Gold));
        _client.Tap("Button_Confirm");   // there only once she is done
        _client.Run(1);
        Assert.False(UIFormManager.Instance.isShow<ShipTierUpDlg>());
    }

    [Fact]
    public void A_great_ship_takes_blueprints_and_the_ship_before_her()
    {
        UseFromBag(302001);
        Assert.False(UIFormManager.Instance.isShow<ShipTierUpDlg>());   // there is no ship for these plans
        UseFromBag(302011);
        _client.Tap("Button_Built");
        _client.Run(1);
        Assert.Equal((2L, 140L), (_ann.Items[302001], _ann.Items[302011]));

        _ann.Ships[0].Kind = 12;
        _ann.Buildings.Find(yard => yard.Kind == GameDefine.KIND_BUILD_SHIPYARD)!.Level = 40;
        foreach (var plan in TableRoyalSocietyInfo.Instance.Keys) _ann.Research[(int)plan] = 50;
        User.Instance.Ships.RemoveShip(-1);
        Territory.Instance.Send_GS_SHIP_GET_REQ();
        _client.Run(1);
        SendBytes(b => b.GS_SHIP_TIER_UP_POSEIDON_REQ(_ann.Ships[0].Id, 302001));   // plans of another ship
        SendBytes(b => b.GS_SHIP_TIER_UP_VULCAN_REQ(_ann.Ships[0].Id, 302001));
        _client.Run(1);
        Assert.Equal((13, 13), (_ann.Ships[0].Kind, User.Instance.Ships.GetShipFromShipID(_ann.Ships[0].Id)!.shipKind));
    }

    [Fact]
    public void A_shipyard_takes_few_great_ships_until_it_could_build_them_itself()
    {
        const int Plans = 302001, Mammoth = 13;
        _ann.Items[Plans] = 3;
        foreach (var ship in _ann.Ships.Take(3)) ship.Kind = Mammoth - 1;
        var yard = _ann.Buildings.Find(house => house.Kind == GameDefine.KIND_BUILD_SHIPYARD)!;
        yard.Level = 20;   // for two
        SnapshotTests.Enter(_client, again: true);
        _client.Run(2);
        for (var built = 1; built <= 2; built++)
        {
            UseFromBag(Plans);
            _client.Tap("Button_Blessing");
            _client.Tap("Button_Confirm");
            _client.Run(1);
            Assert.Equal(built, _ann.Ships.Count(ship => ship.Kind == Mammoth));
        }
        UseFromBag(Plans);
        Assert.StartsWith("Your shipyard", _client.Text("PopUpAlarmDlg"));
        var third = _ann.Ships.First(ship => ship.Kind == Mammoth - 1);
        SendBytes(b => b.GS_SHIP_TIER_UP_VULCAN_REQ(third.Id, Plans));   // nor does the server let anybody pass
        _client.Run(1);
        Assert.Equal((Mammoth - 1, 1L), (third.Kind, _ann.Items[Plans]));

        yard.Level = 40;
        foreach (var plan in TableRoyalSocietyInfo.Instance.Keys) _ann.Research[(int)plan] = 50;
        SendBytes(b => b.GS_SHIP_TIER_UP_VULCAN_REQ(third.Id, Plans));
        _client.Run(1);
        Assert.Equal(Mammoth, third.Kind);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_sunken_ship_is_raised_for_gold_and_tackle_or_lost_when_her_time_is_up(bool raised)
    {
        Assert.Equal(_sunk.Id, Assert.Single(User.Instance.Ships.GetRecoveryShipIDs()));
        if (raised)
        {
            var price = Salvage.Of(_sunk.Row!, tackle: 5);
            _client.Tap("Button_ShipRecovery");
            _client.Tap("Button_Ship_Recovery");
            _client.Tap("Button_Yes");
            _client.Run(1);
            Assert.InRange(price.Tackle, 1, 5);   // it pays for a part
            Assert.Equal((3, 1000 - price.Gold, 5 - price.Tackle), (_sunk.Berth, _ann.Gold, _ann.Items.GetValueOrDefault(4400)));
            Assert.Equal(3, User.Instance.Ships.GetShipFromShipID(_sunk.Id)!.m_posIndex);
            Assert.False(UIFormManager.Instance.isShow<ShipRecoveryDlg>());
            Assert.True(Territory.Instance.Works.GetWorkInfoByTargetIDX(_sunk.Id) is { Left: > 50 });   // the shipwrights go on
        }
        _client.Run(130);
        Assert.Equal(raised, _ann.Ships.Contains(_sunk));
        Assert.Equal(raised, _sunk.Upgrades.ContainsKey(1));
        Assert.Equal(raised, User.Instance.Ships.GetShipFromShipID(_sunk.Id) != null);
    }
}
