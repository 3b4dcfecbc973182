using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>The ships of the story sail as others do, until their crews are tired.</summary>
public sealed class UniqueShipTests : IDisposable
{
    const int Gull = (int)GameDefine.eUniqueShipKind.DARK_GULL;

    readonly TestClient _client = new();
    readonly Player _ann;

    public UniqueShipTests()
    {
        var (server, settle) = (_client.Server, _client.Server.Settle);
        server.Settle = player =>
        {
            settle!(player);
            player.Ships = [Server.Ship.New(server.State, Gull, Gull - 201)];
        };
        _client.EnterPort("ann");
        _ann = server.State.Players[0];
    }

    public void Dispose() => _client.Dispose();

    Server.Ship Hers => _ann.Ships.Find(ship => ship.Kind == Gull)!;
    static int Shown => User.Instance.Ships.GetUniqueShipByKind(Gull)!.SHIP_STAMINA;

    [Fact]
    public void No_yard_builds_them_whatever_it_is_asked()
    {
        Server.Order order = new(eCOMMAND_TYPE.SHIP_TYPE, Gull, 1, _ann.House(GameDefine.KIND_BUILD_SHIPYARD)!.Plate);
        Assert.Equal(R_FAIL_COMMON_WRONG_REQ, _client.In(() => _client.Server.Sessions[0].At<ShipsDesk>().BuildShip(order)));
    }

    UnitOrganizationDlg2 GoHunting()
    {
        var prey = _client.Server.Sea.Nearest(_ann.IsleX, _ann.IsleY, thing => thing is { What: Occupancy.Monster, Level: 1 })!;
        User.Instance.ForceMoveFieldStage(FieldType.PVP, new(prey.X, 0, prey.Y));
        _client.Until(() => FieldMapManager.Get(FieldType.PVP)?.fManager.GetFieldObject(prey.X, prey.Y) != null);
        FieldObject.CurFieldObject = FieldMapManager.Get(FieldType.PVP)!.fManager.GetFieldObject(prey.X, prey.Y);
        var form = UIFormManager.Instance.OpenUIForm<UnitOrganizationDlg2>()!;
        _client.Run(0.5f);
        return form;
    }

    /// <summary>Orders her out against a monster, by taps. Who is tired is not shown at first.</summary>
    void Sail()
    {
        var form = GoHunting();
        if (Shown < 5) _client.Tap("Button_Arrow_GuildMenu");
        _client.Tap(form.Node.AllBelow<GridItem_UnitOraniztion2>().Single(row => row.Record.shipUID == Hers.Id).GetGameObject("Contents")!);
        _client.Tap("Button_Sailing");
        _client.Run(0.5f);
    }

    [Fact]
    public void She_sails_gets_tired_and_rests()
    {
        var effort = TableConstData.Instance.CONST_UNIQUE_BOAT_STAMINA_HUNT;
        Assert.Equal(100, Shown);
        Sail();
        Assert.Equal([Hers.Id], Assert.Single(_ann.Fleets).Ships);
        Assert.Equal((100 - effort, 100 - effort), (Hers.Stamina, Shown));
        _client.Server.Step(Hers.Row!.ship_stamina_time);
        _client.Until(() => Shown == 101 - effort);
    }

    [Fact]
    public void She_is_among_the_best_ships_when_the_others_would_lose()
    {
        var form = GoHunting();
        _client.Tap("Button_Best");
        Assert.True(form.IsSelected(Hers.Id));
        _client.Tap("Button_Sailing");
        _client.Until(() => _ann.Fleets.Count == 1);
    }

    [Fact]
    public void The_arena_says_at_once_that_she_stays_at_home()
    {
        UnitOrganizationDlg2.ChooseForTheArena();
        _client.Run(0.5f);
        Assert.Equal("Unique ships do not fight in the arena.", _client.Text("Label_NoUnique"));
        Assert.False(UIFormManager.Instance.FindUIForm<UnitOrganizationDlg2>()!.IsActive(UnitOrganizationDlg2.Components.Button_Arrow_GuildMenu));
    }

    [Fact]
    public void A_tired_crew_gets_its_grog_before_it_sails()
    {
        (Hers.Stamina, Hers.StaminaAt) = (2, LocalServer.Now);
        User.Instance.Ships.GetUniqueShipByKind(Gull)!.SHIP_STAMINA = 2;
        Sail();
        Assert.Empty(_ann.Fleets);
        var gold = _ann.Gold;
        _client.Tap("Button_Yes");
        _client.Tap("Button_Purchase_Resource");
        _client.Tap("Button_GoldUse");
        _client.Until(() => Shown > 30);
        Assert.Equal((Hers.Stamina, true), (Shown, _ann.Gold < gold));
        _client.Tap("Button_Return");
        _client.Run(0.5f);
        Assert.Equal($"{Shown - TableConstData.Instance.CONST_UNIQUE_BOAT_STAMINA_HUNT}", _client.Text("Label_CoolTime"));   // what she will keep
    }
}
