using GaleHarbour.Engine;
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>From the knock at the door to the wheel of a ship.</summary>
public sealed class NavigatorVisitTests : IDisposable
{
    const int DarkGull = 301, Invitation = GameDefine.SHIP_MATE_SPECIAL_VISIT_ITEM_KIND;

    readonly TestClient _client = new();
    Player Ann => _client.Server.State.Players[0];

    public NavigatorVisitTests()
    {
        var settle = _client.Server.Settle!;
        _client.Server.Settle = ann =>
        {
            settle(ann);
            var state = _client.Server.State;
            ann.Buildings.Find(building => building.Kind == GameDefine.KIND_BUILD_CASTLE)!.Level = 12;
            var gull = Server.Ship.New(state, DarkGull, 100);
            ann.Ships.Add(gull);
            ann.Navigators.Add(new() { Id = state.NextId(), Kind = GameDefine.SHIP_MATE_KIND_ROOK_VANNOR, Ship = gull.Id });
            (ann.GuestAt, ann.Items[Invitation]) = (LocalServer.Now, 1);
        };
        _client.EnterPort("ann");
        _client.Run(1);
    }

    public void Dispose() => _client.Dispose();

    [Fact]
    public void An_invited_navigator_grows_with_presents_and_makes_a_ship_better()
    {
        UIFormManager.Instance.OpenUIForm<NavigatorTalk2Dlg>();
        _client.Tap("Button_Management1");
        _client.Until(() => Node.FindActive("Scout") != null);
        var guest = Ann.Navigators[^1];
        Assert.Equal((2, 0), (Ann.Navigators.Count, Inventory.Instance.GetItemNum(Invitation)));
        // A long name takes two lines
        Assert.EndsWith(PublicUIMethod.GetShipMateName(guest.Kind), _client.Text("Label_MateName").Replace('\n', ' '));
        _client.Tap("Button_Greeting");
        _client.Tap("Button_Return");
        _client.Run(0.5f);

        // All presents for a level are given at once.
        var likes = TableShipMateGiftInfo.Instance.Get(guest.Kind, 1)!.giftItems[0].kind;
        (Ann.Items[likes], guest.Exp) = (5, 0);
        Inventory.Instance.SetItemNum(ItemTrace.None, likes, 5);
        var mate = User.Instance.Navigators.GetShipMateByKind(guest.Kind)!;
        NavigatorInfoDlg.Show(mate, NavigatorInfoDlg.UIMode.Manage);
        _client.Tap("Button_Growth");
        _client.Tap("Button_Present1");
        _client.Run(2);
        Assert.Equal((2, 2, 4), (guest.Level, mate.level, Inventory.Instance.GetItemNum(likes)));
        _client.Tap("Button_GetReward");
        _client.Run(0.5f);   // that dialog has a button of the same name

        // The next level takes two; gold stands in for the one that is missing.
        Ann.Items[likes] = 1;
        Inventory.Instance.SetItemNum(ItemTrace.None, likes, 1);
        var gold = Ann.Gold;
        _client.Tap(Node.FindActive("NavigatorInfoDlg")!.Find("Button_Gold")!);
        _client.Run(2);
        Assert.Equal((3, 3, 0, gold - 10, gold - 10),
            (guest.Level, mate.level, Inventory.Instance.GetItemNum(likes), Ann.Gold, User.Instance.Gold));
        _client.Tap("Button_GetReward");
        _client.Run(0.5f);
        _client.Tap("Button_Close");
        _client.Run(0.5f);

        var ship = User.Instance.Ships._dicShipInfo.Values.First(ship => !ship.IsUniqueShip);
        var before = (ship.buffedMaxDurability, User.Instance.LORD.GetBattlePower());
        NavigatorOrganizationDlg.OpenFor(ship);
        _client.Run(0.5f);
        _client.Tap(Node.FindActive("NavigatorOrganizationDlg")!.AllBelow<GridItem_Navigator>()
            .First(row => row.Record == mate).Node.Find("Navigator")!);
        _client.Tap("Button_Attack");
        _client.Run(1);
        Assert.Equal((mate.mateKind, ship.shipUID, guest.Ship), (ship.shipMateKind, mate.shipID, ship.shipUID));
        Assert.True(ship.buffedMaxDurability > before.buffedMaxDurability && User.Instance.LORD.GetBattlePower() > before.Item2,
            "Nothing has become better");
        Assert.Equal(ship.buffedMaxDurability, ship.buffedCurDurability);   // she was sound, and still is

        // Rook stays where he is.
        NavigatorOrganizationDlg.OpenFor(User.Instance.Ships.GetUniqueShipFromShipKind(DarkGull)!);
        _client.Run(0.5f);
        Assert.Null(Node.FindActive("NavigatorOrganizationDlg"));
    }

    [Fact]
    public void Who_came_while_the_player_was_away_is_greeted_first()
    {
        var guest = new Navigator { Id = _client.Server.State.NextId(), Kind = 9101, CameAt = 1 };
        Ann.Navigators.Add(guest);
        Territory.Instance.Send_GS_SHIP_GET_REQ();
        _client.Run(1);
        UIFormManager.Instance.OpenUIForm<NavigatorTalk2Dlg>();
        _client.Until(() => guest.MetAt > 0);
        _client.Tap("Button_Greeting");
        _client.Tap("Button_Management1");   // before that nobody else could be invited
        _client.Until(() => Ann.Items[Invitation] == 0);
    }

    [Fact]
    public void Crew_and_navigator_go_aboard_together()
    {
        var (ship, mate) = (Ann.Ships[0], new Navigator { Id = _client.Server.State.NextId(), Kind = 9101, MetAt = 1, CameAt = 1 });
        Ann.Navigators.Add(mate);
        Territory.Instance.Send_GS_SHIP_GET_REQ();
        _client.Run(1);
        CrewOrganizationDlg.OpenCrewOrganizationDlg(ship.Id);
        _client.Run(0.5f);
        var (aboard, form) = (ship.Crew[1], Node.FindActive("CrewOrganization2Dlg")!);
        _client.Tap(form.AllBelow<GridItem_Navigator>().First(row => row.Record.mateKind == mate.Kind).Node.Find("Navigator")!);
        _client.Tap("Sprite_Minus");
        _client.Tap("Button_Save");
        _client.Run(1);
        var record = User.Instance.Ships.GetShipFromShipID(ship.Id)!;
        Assert.Equal((ship.Id, mate.Kind, aboard - 1, aboard - 1), (mate.Ship, record.shipMateKind, ship.Crew[1], record.GetUnitCount(1)));

        // Rook's name stands over his ship's crew, and nobody else's
        CrewOrganizationDlg.OpenCrewOrganizationDlg(Ann.Ships.Find(ship => ship.Kind == DarkGull)!.Id);
        _client.Run(0.5f);
        Assert.Single(Node.FindActive("CrewOrganization2Dlg")!.AllBelow<GridItem_Navigator>());
    }

    [Fact]
    public void Where_navigators_have_no_stats_one_is_sent_aboard_from_the_ships_row()
    {
        UIFormManager.Instance.OpenUIForm<NavigatorTalk2Dlg>();
        _client.Tap("Button_Management1");
        _client.Until(() => Node.FindActive("Scout") != null);
        var guest = Ann.Navigators[^1];
        _client.Tap("Button_Greeting");
        _client.Tap("Button_Return");
        _client.Run(0.5f);
        GameFramework.Instance.contentStateFlag = 0;
        var dialog = UIFormManager.Instance.OpenUIForm<UnitOrganizationDlg2>()!;
        var ship = Ann.Ships[0].Id;
        void Tap()
        {
            _client.Run(1);
            var row = dialog.Node.AllBelow<GridItem_UnitOraniztion2>().First(row => row.Node.OnInScene && row.Record.shipUID == ship);
            _client.Tap(row.Node.Find("Button_NavigatorPortrait")!);
            _client.Tap("Button_Navigator");
        }
        Tap();
        _client.Until(() => guest.Ship == ship && User.Instance.Ships.GetShipFromShipID(ship)!.shipMateKind == guest.Kind);
        Tap();   // and ashore again
        _client.Until(() => guest.Ship == 0);
    }
}
