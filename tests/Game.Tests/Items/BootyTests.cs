using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>Equipment that raiders carry off, and all ways in which it changes hands again.</summary>
public sealed class BootyTests : IDisposable
{
    const int Hat = 60101;

    readonly TestClient _client = new();

    public BootyTests() => _client.Server.Chance = new Lucky();

    public void Dispose() => _client.Dispose();

    /// <summary>Whatever may be carried off is.</summary>
    sealed class Lucky : Random
    {
        public override int Next(int maxValue) => 0;
    }

    static Piece MakeHat(byte state) => new()
    {
        Id = Piece.FirstId, Kind = Hat, Type = 1, Tier = 2, State = state, Preset = state, Grown = [3, 0, 0, 0, 0, 0],
        Options = [.. TableCraftEquipmentRecipeInfo.Instance.Get(Hat)!._bufUidSlots.Where(uid => uid > 0).Select(uid => (int)uid)],
        Values = [0, 0], Shares = [500, 700],
    };

    static void Attack(Player me, int x, int y) =>
        SendBytes(b => b.GS_FIELD_COMMAND_REQ(CommandType: (sbyte)eFIELD_COMMAND_TYPE.BATTLE_USER,
        ShipIDX: [.. me.Ships.Select(ship => ship.Id), .. new long[10 - me.Ships.Count]], EndX: x, EndY: y));

    [Fact]
    public void A_worn_hat_is_carried_off_and_bought_back_and_carried_off_for_good()
    {
        _client.EnterPort("ann");
        using var bob = new TestClient(_client);
        var ann = _client.Server.State.Players[0];
        _client.Server.Settle = ben =>
        {
            ben.Equipment.Add(_client.In(() => MakeHat(Piece.OnLord)));
            ben.Items.Remove(NEWCOMERS_PASS_ITEM_KIND);   // nobody raids a newcomer
        };
        bob.EnterPort("bob");
        var ben = _client.Server.State.Players[1];
        void Raid()
        {
            foreach (var ship in ann.Ships) (ship.Durability, ship.Crew) = (1400, new() { [4] = 60 });
            ben.Troops = new() { [1] = 10 };
            ben.Ships.ForEach(ship => ship.Crew = new() { [1] = 2 });
            ben.Buildings.Find(building => building.Kind == KIND_BUILD_RAMPART)!.Durability = 1;
            _client.In(() =>
            {
                Attack(ann, ben.IsleX, ben.IsleY);
                return 0;
            });
            _client.Until(() => ann.Fleets.Count == 1);
            _client.Until(() => ann.Fleets.Count == 0, 200);
        }

        Raid();
        Assert.Equal((0, 0L, 1), bob.In(() => (Inventory.Instance.GetEquipments().Count, User.Instance.LORD.GetSlotItem(1),
            Territory.Instance.Plunder.GetStolenEquipCnt(ben.Uid))));
        var (gold, hers) = (ben.Gold, ann.Gold);
        bob.Tap("Button_Stolen");
        bob.Tap("Button_Recall");
        bob.Tap("Button_NowRecall");
        bob.Until(() => ben.Equipment.Count == 1);
        bob.Run(0.5f);
        Assert.Equal((1, ben.Gold), bob.In(() => (Inventory.Instance.GetEquipments().Count, User.Instance.Gold)));
        Assert.True(ann.Gold > hers);
        Assert.Equal(gold + hers, ben.Gold + ann.Gold);

        Raid();
        _client.Server.State.Booties[0].End = LocalServer.Now + 1;
        _client.Until(() => !_client.Server.State.Booties[0].IsUnderWay);
        _client.Tap("Button_Plunder");
        _client.Tap("Button_Obtain");
        _client.Until(() => ann.Equipment.Count == 1);
        _client.Run(0.5f);
        Assert.Equal((0, 0), (ben.Equipment.Count, _client.In(() => Inventory.Instance.GetEquipment(Piece.FirstId)!.GetTotalGrowPoint())));
    }

    [Fact]
    public void A_piece_that_was_bought_back_is_no_longer_missed_even_under_a_new_number()
    {
        const long Renumbered = Piece.FirstId + 5;
        _client.EnterPort("ann");
        var (server, ann) = (_client.Server, _client.Server.State.Players[0]);
        server.State.Booties.Add(new() { Id = 1, Piece = MakeHat(Piece.Held), Owner = ann.Uid, Raider = 7, Start = LocalServer.Now,
            End = LocalServer.Now + 40_000 });
        SnapshotTests.Enter(_client, again: true);
        Assert.Equal(1, Territory.Instance.Plunder.GetStolenEquipCnt(ann.Uid));
        server.Sessions.Last(session => session.Player == ann)
            .Send(b => b.GS_PLUNDER_EQUIPMENTITEM_RECLAIM_ACK(0, ann.Uid, TargetUserID: 7, DeleteWorkID: 1, EquipID: Piece.FirstId,
                CurUserGold: ann.Gold, EquipItem: b.EQUIPMENT(Renumbered, Type: 1, Kind: Hat)));
        _client.Run(0.5f);
        Assert.Equal((0, Hat), (Territory.Instance.Plunder.GetStolenEquipCnt(ann.Uid), Inventory.Instance.GetEquipment(Renumbered)?._kind));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Raiders_keep_a_piece_only_once_its_owner_was_there_to_buy_it_back(bool sees)
    {
        const int Journey = 12 * 3600;
        _client.EnterPort("ann");
        var (server, ann) = (_client.Server, _client.Server.State.Players[0]);
        ann.House(KIND_BUILD_CASTLE)!.Level = 15;
        server.State.Booties.Add(new() { Id = 1, Piece = MakeHat(Piece.Held), Owner = ann.Uid, Raider = 7, Start = LocalServer.Now,
            End = LocalServer.Now + Journey + (sees ? 0 : ShipsDesk.Unseen) });
        server.Step(OneDay);
        _client.Run(1);
        Assert.Equal(1, Territory.Instance.Plunder.GetStolenEquipCnt(ann.Uid));
        var booty = Assert.Single(server.State.Booties);
        Assert.InRange(booty.End - booty.Start, OneDay + Journey - 60, OneDay + Journey);
        if (!sees) server.Step(OneDay);   // his first evening with it was over while he was away
        Assert.Single(server.State.Booties);
        server.Step(OneDay);
        Assert.Empty(server.State.Booties);
    }

    [Fact]
    public void Who_finds_a_piece_that_waits_for_its_owner_reads_how_long_he_will_have()
    {
        const int Journey = 12 * 3600, Raider = 7;
        _client.EnterPort("ann");
        _client.Server.State.Booties.Add(new() { Id = 1, Piece = MakeHat(Piece.Held), Owner = 4711, Raider = Raider, Start = LocalServer.Now,
            End = LocalServer.Now + ShipsDesk.Unseen });
        var left = 0L;
        FlatBufferReceiver.Add<Fb.GS_PLUNDER_EQUIPITEM_OTHERUSER_INFO_ACK>(ack =>
            left = ack.PlunderEquipInfo[0].COMPLETETIME - LocalServer.Now);
        SendBytes(b => b.GS_PLUNDER_EQUIPITEM_OTHERUSER_INFO_REQ(Raider));
        _client.Until(() => left != 0);
        Assert.InRange(left, Journey - 60, Journey);
    }

    [Fact]
    public void Whoever_beats_the_raider_in_time_has_his_own_again_and_another_piece()
    {
        _client.EnterPort("ann");
        var (server, ann) = (_client.Server, _client.Server.State.Players[0]);
        var raider = server.Sea.Nearest(ann.IsleX, ann.IsleY, thing => thing is { IsHarbour: true, Kind: >= 15 })!;
        server.State.Booties.Add(new() { Id = 1, Piece = MakeHat(Piece.Held), Owner = ann.Uid, Raider = raider.Id, Start = LocalServer.Now,
            End = LocalServer.Now + 40_000 });
        SnapshotTests.Enter(_client, again: true);
        Assert.Equal(1, Territory.Instance.Plunder.GetStolenEquipCnt(ann.Uid));
        ann.Ships.Clear();
        for (var i = 0; i < 5; i++)
        {
            ann.Ships.Add(Server.Ship.New(server.State, 12, i));
            ann.Ships[^1].Crew = new() { [12] = 400 };
        }
        Attack(ann, raider.X, raider.Y);
        _client.Until(() => ann.Fleets.Count == 1);
        server.Step(ann.Fleets[0].Journey + 20);
        _client.Run(0.5f);
        Assert.Equal(3, Inventory.Instance.GetEquipment(Piece.FirstId)!.GetTotalGrowPoint());
        Assert.Equal((0, 1), (Territory.Instance.Plunder.GetStolenEquipCnt(ann.Uid),
            Territory.Instance.Plunder.GetPlunderValidEquipCnt(ann.Uid)));
        Assert.Equal((ann.Uid, raider.Id), (server.State.Booties.Single().Raider, server.State.Booties.Single().Owner));
    }
}
