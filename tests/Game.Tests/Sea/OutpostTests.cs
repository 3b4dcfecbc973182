using GaleHarbour.Engine;
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>Isles of the Company and of notorious pirates.</summary>
public sealed class OutpostTests : IDisposable
{
    const int Licence = 4011, Guards = 12;

    readonly TestClient _client = new();
    readonly Player _ann;
    readonly SeaThing _post;

    public OutpostTests()
    {
        _client.Server.ObeysChat = true;
        _client.EnterPort("ann");
        _ann = _client.Server.State.Players[0];
        foreach (var ship in _ann.Ships) (ship.Kind, ship.Durability, ship.Crew) = (12, 10_000_000, new() { [Guards] = 4000 });   // luck has no say
        _post = _client.Server.Sea.Nearest(_ann.IsleX, _ann.IsleY, thing => thing is { IsOutpost: true, Level: < 6 })!;
    }

    public void Dispose() => _client.Dispose();

    void Attack() => new FieldOrder(eFIELD_COMMAND_TYPE.BATTLE_USER, eFIELD_MOVE_GOTO.GOTO_BATTLE, (short)_post.X, (short)_post.Y)
        .Send([.. _ann.Ships.Select(ship => ship.Id)]);

    [Fact]
    public void A_post_of_the_Company_is_raided_with_a_licence_and_bears_a_grudge()
    {
        Attack();
        _client.Run(0.5f);
        Assert.StartsWith("You lack a Strike Licence.", _client.Text("Label_NonIcon"));
        Assert.Empty(_ann.Fleets);

        _ann.Items[Licence] = 1;
        Attack();
        _client.Until(() => _ann.Grudges.ContainsKey(_post.Id), 900);
        Assert.Equal(0, _ann.Items[Licence]);
        _client.Until(() => User.Instance.mailBox.GetTitles(eMAIL_CATEGORY.REPORT)
            .Any(mail => $"{mail.title} {mail.summary}".Contains("Company_Post")));
        MailboxDlg.Open(eMAIL_CATEGORY.REPORT, User.Instance.mailBox.GetTitles(eMAIL_CATEGORY.REPORT)
            .First(mail => $"{mail.title} {mail.summary}".Contains("Company_Post")).mailID);
        _client.Until(() => Node.FindActive("Label_Lord_Name_02")?.Get<Label>()?.Text.Contains("Company_Post") == true);
        Assert.NotNull(Node.FindActive("MailGifts"));   // what was in its strongbox
    }

    [Fact]
    public void The_strongbox_of_a_post_is_full_again_only_after_some_days()
    {
        var prize = Neighbours.PrizeOf(_post);
        var held = _ann.Items.GetValueOrDefault(prize);
        for (var raid = 1; raid <= 2; raid++)
        {
            _ann.Items[Licence] = 1;
            _client.Server.State.Sea.Clear();   // its fires are out
            foreach (var ship in _ann.Ships)
            {
                ship.Kind = 12;   // nobody holds out against such ships there
                (ship.Durability, ship.Crew) = (ship.Row!.durability, new() { [Guards] = 4000 });
            }
            var wood = _ann.Wood;
            Attack();
            _client.Until(() => _ann.Grudges.GetValueOrDefault(_post.Id) == raid && _ann.Fleets.Count == 0, 900);
            Assert.Equal((held + 1, raid, raid == 1), (_ann.Items[prize], _ann.EmpireVictories, _ann.Wood > wood));
        }
        Assert.Single(_ann.Mails!, mail => mail.Text == "SYSTEM_MAIL_STRONGBOX_TEXT");
    }

    [Fact]
    public void Nobody_raids_a_post_again_before_its_ships_are_raised()
    {
        _client.Server.State.Marches.Clear();   // its ships are not out gathering
        var whole = Ships();
        _ann.Items[Licence] = 1;
        Attack();
        _client.Until(() => _ann.EmpireVictories == 1, 900);
        Assert.True(Ships() < whole);
        _client.Server.Step(_client.Server.Sea.BackIn(_post));
        Assert.Equal(whole, Ships());

        int Ships()
        {
            var ships = 0;
            _client.Server.After(0, () => ships = _client.Server.Marches.PortOf(_post).Lord.Ships.Length);
            _client.Server.Step(1);
            return ships;
        }
    }

    [Fact]
    public void A_raid_that_is_called_off_brings_nothing()
    {
        _ann.Items[Licence] = _ann.Items[Things.RecallFlag] = 1;
        (_ann.Wood, _ann.Silver) = (5000, 100);
        Attack();
        _client.Until(() => _ann.Fleets.Count > 0);
        SendBytes(b => b.GS_WORK_FIELD_RETURN_REQ(_ann.Fleets[0].Id, Things.RecallFlag, 1));
        _client.Until(() => _ann.Fleets.Count == 0, 900);
        Assert.Equal((5000, 100), (_ann.Wood, _ann.Silver));
    }

    [Fact]
    public void Whoever_finds_a_post_burning_keeps_his_licence()
    {
        _ann.Items[Licence] = 1;
        Attack();
        _client.Until(() => _ann.Fleets.Count > 0 && _ann.Items[Licence] == 0);
        _client.Server.After(0, () => _client.Server.Sea.Take(_post, 1));
        _client.Until(() => _ann.Fleets[0].GoesHome, 900);
        Assert.Equal("SYSTEM_MAIL_IN_VAIN_RAIDED", _ann.Mails![^1].Text);
        _client.Run(0.5f);
        Assert.Equal((1, 1), (_ann.Items[Licence], Inventory.Instance.GetItemKindNum(Licence)));
    }

    [Fact]
    public void A_licence_comes_back_from_a_rally_that_never_sailed()
    {
        _client.Server.Alliances.Join(_client.Server.Alliances.All[0], Person.Of(_ann));
        _ann.Items[Licence] = 1;
        SendBytes(b => b.GS_FIELD_COMMAND_RALLY_REQ((sbyte)eFIELD_COMMAND_TYPE.RALLY, EndX: _post.X, EndY: _post.Y,
            ShipIDX: FieldOrder.Ten(_ann.Ships.Select(ship => ship.Id)), WaitTime: RallyTime.Code(0)));
        _client.Until(() => _ann.Items[Licence] == 0);
        SendBytes(b => b.GS_RALLY_CANCEL_REQ(_client.Server.Rallies.All.Single(rally => rally.Leader == _ann.Uid).Id));
        _client.Until(() => _ann.Items[Licence] == 1);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Pirates_rob_whoever_gathers_at_a_rich_place_unless_a_truce_flies_there(bool truce)
    {
        _ann.Buildings.Find(house => house.Kind == GameDefine.KIND_BUILD_CASTLE)!.Level = 12;
        _ann.Buildings.Add(new() { Kind = GameDefine.KIND_BUILD_WATCHTOWER, Level = 1 });
        var ship = _ann.Ships[0];
        // they dare nothing that would end badly for her
        (ship.Kind, ship.Durability) = (12, TableShipInfo.Instance.Get(12, 1)!.durability);
        var spot = _client.Server.Sea.Nearest(_ann.IsleX, _ann.IsleY, thing => thing is { What: Occupancy.Resource, Level: > 1 })!;
        new FieldOrder(eFIELD_COMMAND_TYPE.RESOURCE_COLLECT, eFIELD_MOVE_GOTO.GOTO_RESOURCE, (short)spot.X, (short)spot.Y)
            .Send([_ann.Ships[0].Id]);
        _client.Until(() => _ann.Fleets is [{ IsGathering: true }], 900);
        _ann.Fleets[0].End += 9000;
        _client.Server.After(0, _client.Server.Marches.SendRobbers);
        _client.Run(1);
        Assert.DoesNotContain(_client.Server.State.Marches, march => march.Fleet.Drives);   // beginners are left alone

        _ann.GathersInPeaceUntil = 0;
        _client.Server.After(0, _client.Server.Marches.SendRobbers);
        March? robbers = null;
        _client.Until(() => (robbers = _client.Server.State.Marches.Find(march => march.Fleet.Drives)) != null);
        if (truce)
        {
            _ann.Items[GameDefine.GATHERERS_TRUCE_ITEM_KIND] = 1;
            SendBytes(b => b.GS_ITEM_USE_REQ(b.USE_ITEM(GameDefine.GATHERERS_TRUCE_ITEM_KIND, 1, 1)));
        }
        _client.Until(() => !robbers!.Fleet.GoesOut, 900);
        Assert.Equal(!truce, _ann.Mails!.Exists(mail => mail.Type == eMAIL_TYPE.BATTLE_RESOURCE));
        _client.Run(3);
        Assert.True(_ann.Fleets is [{ IsGathering: true }]);   // who has held out gathers on
    }

    [Fact]
    public void Who_runs_the_game_sees_what_moves_an_outpost()
    {
        _ann.Grudges[_post.Id] = 3;
        AIInfoDlg.OpenFor(new(FieldType.PVP, Occupancy.Isle, (short)_post.X, (short)_post.Y));
        _client.Until(() => UIFormManager.Instance.isShow<AIInfoDlg>());
        _client.Run(0.5f);
        var rows = UIFormManager.Instance.FindUIForm<AIInfoDlg>()!.Node.AllBelow<GridItem_AIInfo>()
            .Select(row => (row.Record.Name, row.Record.Value)).ToList();
        Assert.Contains(("Anger", 3L), rows);
        Assert.Contains(("Alliance: each against his own target", 1L), rows);
    }
}
