using static GaleHarbour.GameDefine;

namespace GaleHarbour.Tests;

/// <summary>The player puts a fleet together, and the server hears of exactly that fleet.</summary>
public sealed class DepartureTests : IDisposable
{
    readonly TestPort _port = new((4, KIND_BUILD_DOCK, 2), (1, KIND_BUILD_CASTLE, 8));

    static UnitOrganizationDlg2? Form => UIFormManager.Instance.FindUIForm<UnitOrganizationDlg2>();

    public DepartureTests()
    {
        Templates.Register();
        for (var i = 1; i <= 4; i++)
        {
            var ship = new Ship(100 + i, i, 1, 0, 1000, 0, "", 0, 0, 0) { m_posIndex = i - 1 };
            if (i != 3) ship.SetShipFreightInfo(0, 1, 20 * i, 20 * i);
            User.Instance.Ships.AddShip(ship);
        }
        User.Instance.LORD.SetLevel(1);
        User.Instance.LORD.SetStamina(100, 0);
    }

    public void Dispose() => _port.Dispose();

    static void Select(Occupancy occupancy, int kind)
    {
        var builder = new FieldObjBuilder(FieldType.PVP, occupancy, 112, 104) { ndtKind = kind, uid = 900, userSN = 12,
            title = "Bart", level = 1 };
        var target = new Node("Target").Add<FieldObject>();
        target.CreateFromRecycler(builder);
        FieldObject.CurFieldObject = target;
    }

    void Open()
    {
        UIFormManager.Instance.OpenUIForm<UnitOrganizationDlg2>();
        _port.Client.Run(0.5f);
        _ = _port.Net.Received().Count();
    }

    /// <summary>Taps ships as they stand in the list.</summary>
    void Choose(params int[] rows)
    {
        foreach (var row in rows)
        {
            var item = Form!.Node.AllBelow<GridItem_UnitOraniztion2>().Single(item => item.Record is var info && info.shipUID == 100 + row);
            _port.Client.Tap(item.GetGameObject("Contents")!);
        }
    }

    Fb.GS_FIELD_COMMAND_REQ? Sail(string button = "Button_Sailing")
    {
        _port.Client.Tap(button);
        _port.Client.Run(0.5f);
        var orders = _port.Net.Received().Where(message => message.Id == ePACKET_ID.GS_FIELD_COMMAND_REQ)
            .Select(message => Fb.GS_FIELD_COMMAND_REQ.GetRootAsGS_FIELD_COMMAND_REQ(message.Body)).ToArray();
        Assert.True(orders.Length <= 1);
        return orders.SingleOrDefault();
    }

    [Fact]
    public void A_ship_that_cannot_sail_says_why_and_leads_to_what_helps_her()
    {
        User.Instance.Ships.GetShipFromShipID(101)!.SetCurDurability(0);
        User.Instance.Ships.GetShipFromShipID(104)!.m_posIndex = RESERVED_DOCK_SHIP_POSINDEX;
        Open();
        Node Help(string why) => Form!.Node.AllBelow<GridItem_UnitOraniztion2>().Single(item => item.Record.Information.Contains(why))
            .GetGameObject("Button_Ashore")!;
        Assert.True(Help("in reserve").OnInScene);
        _port.Client.Tap(Help("broken hull"));
        _port.Client.Until(() => UIFormManager.Instance.isShow<ShipRepairDlg>());
    }

    [Fact]
    public void The_chosen_ships_sail_to_the_chosen_monster()
    {
        Select(Occupancy.Monster, 1);
        Open();
        Choose(4, 1, 2, 1);   // the first thinks better of it
        Assert.Equal("2/5 ships", _port.Client.Text("Label_Limit"));
        var order = Sail()!;
        Assert.Equal((eFIELD_COMMAND_TYPE.BATTLE_MONSTER, eFIELD_MOVE_GOTO.GOTO_BATTLE, 112, 104),
            ((eFIELD_COMMAND_TYPE)order.CommandType, (eFIELD_MOVE_GOTO)order.MoveType, order.EndX, order.EndY));
        Assert.Equal([102, 104, 0, 0, 0, 0, 0, 0, 0, 0], order.ShipIDX);

        _port.Net.Send(b => b.GS_FIELD_COMMAND_ACK(R_FAIL_COMMON_WRONG_REQ));   // not after all: the player need not choose anew
        _port.Client.Run(0.5f);
        Assert.Equal((true, true), (Form!.IsSelected(102), Form.IsSelected(104)));
        Assert.NotNull(Sail());
        _port.Net.Send(b => b.GS_FIELD_COMMAND_ACK(0, ShipIDX: [102, 104], ShipGroupIDX: 7));
        _port.Client.Run(0.5f);
        Assert.False(UIFormManager.Instance.isShow<UnitOrganizationDlg2>());
    }

    [Fact]
    public void A_target_behind_walls_is_said_to_be_out_of_reach()
    {
        var sea = new Node("Sea").Add<FieldMapMono>();
        FieldMapManager.Add(FieldType.PVP, sea);
        sea.fMap.Initialize(200, 5);
        for (var i = 0; i < 9; i++) sea.fMap.SetOccupancy(111 + i % 3, 103 + i / 3, Occupancy.GuildBuild_1x1, 1, false);
        sea.fMap.SetOccupancy(112, 104, Occupancy.Monster, 1, false);
        Select(Occupancy.Monster, 1);
        Open();
        Choose(1);
        Assert.Contains("No way", _port.Client.Text("Label_Journey"));
        Assert.Null(Sail());
        Assert.True(UIFormManager.Instance.isShow<UnitOrganizationDlg2>());
    }

    [Fact]
    public void What_cannot_sail_is_said_and_changes_nothing()
    {
        Select(Occupancy.Isle, 0);
        Open();
        Assert.Null(Sail());   // nobody chosen
        Choose(3);             // no crew
        Assert.Equal("0/5 ships", _port.Client.Text("Label_Limit"));
        Choose(1);
        Assert.Null(Sail());   // one ship does not attack a harbour
        Choose(2);
        User.Instance.Ships.SetShipGroupID(103, 7);
        User.Instance.Ships.SetShipGroupID(104, 8);   // as many fleets as the player can have are at sea by now
        Assert.Null(Sail());
        Assert.Equal((true, true, true, 2), (UIFormManager.Instance.isShow<UnitOrganizationDlg2>(), Form!.IsSelected(101),
            Form.IsSelected(102), User.Instance.Ships.GetShipGroupIDList().Count));
    }

    [Fact]
    public void What_has_gone_meanwhile_is_not_taken_for_what_came_in_its_place()
    {
        Select(Occupancy.Monster, 1);
        Open();
        Choose(1);
        var holder = FieldObject.CurFieldObject!;
        holder.ReleaseToPool();
        holder.CreateFromRecycler(new(FieldType.PVP, Occupancy.Monster, 7, 7) { ndtKind = 9, uid = 901 });
        Assert.Null(Sail());
        Assert.False(UIFormManager.Instance.isShow<UnitOrganizationDlg2>());
    }

    [Fact]
    public void Without_plunder_points_an_attack_waits_for_the_players_word()
    {
        Select(Occupancy.Isle, 0);
        Open();
        Choose(1, 2);
        Assert.Null(Sail());
        _port.Client.Tap("Button_Yes");
        _port.Client.Run(0.5f);
        var order = Fb.GS_FIELD_COMMAND_REQ.GetRootAsGS_FIELD_COMMAND_REQ(_port.Net.Received()
            .Single(message => message.Id == ePACKET_ID.GS_FIELD_COMMAND_REQ).Body);
        Assert.Equal((eFIELD_COMMAND_TYPE.BATTLE_USER, 900, 101, 102),
            ((eFIELD_COMMAND_TYPE)order.CommandType, order.Value[0], order.ShipIDX[0], order.ShipIDX[1]));
    }

    [Fact]
    public void Scouts_sail_without_ships_of_the_player()
    {
        Select(Occupancy.Isle, 0);
        FieldScoutDlg.OpenRequest();
        _port.Client.Run(0.5f);
        var order = Sail("Button_Scout")!;
        Assert.Equal((eFIELD_COMMAND_TYPE.RECONNAISSANCE, 112, 104, 0),
            ((eFIELD_COMMAND_TYPE)order.CommandType, order.EndX, order.EndY, order.ShipIDX[0]));
    }
}
