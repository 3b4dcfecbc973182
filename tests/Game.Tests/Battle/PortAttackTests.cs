using System.IO.Compression;
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>Fleets that attack ports, and what both sides are told afterwards.</summary>
public sealed class PortAttackTests : IDisposable
{
    readonly TestClient _client = new();

    public void Dispose() => _client.Dispose();

    static void Attack(Player me, int x, int y) =>
        SendBytes(b => b.GS_FIELD_COMMAND_REQ(CommandType: (sbyte)eFIELD_COMMAND_TYPE.BATTLE_USER,
        ShipIDX: [.. me.Ships.Select(ship => ship.Id), .. new long[10 - me.Ships.Count]], EndX: x, EndY: y));

    [Fact]
    public void Room_for_plunder_comes_back_before_the_eyes_of_the_player()
    {
        _client.EnterPort("ann");
        var me = _client.Server.State.Players[0];
        (me.Sack, me.SackAt) = (0, LocalServer.Now);
        _client.Server.Step(TableConstData.Instance.CONST_SACK_REGEN_TIME + 1);
        _client.Until(() => User.Instance.LORD.GetSack() == 1);
    }

    [Fact]
    public void Both_lords_get_the_report_of_a_raid_and_may_show_it_and_the_losses_add_up()
    {
        _client.EnterPort("ann");
        using var bob = new TestClient(_client);
        bob.EnterPort("bob");
        var (ann, ben) = (_client.Server.State.Players[0], _client.Server.State.Players[1]);
        foreach (var ship in ann.Ships) ship.Crew = new() { [4] = 60 };
        ben.Bread = 100_000;
        ben.Troops = new() { [1] = 10 };
        (ben.HiddenStocks, ben.Hidden, ann.Prisoners) = (default, [], []);
        ben.Ships.ForEach(ship => ship.Crew = new() { [1] = 2 });
        ben.Buildings.Find(building => building.Kind == KIND_BUILD_RAMPART)!.Durability = 1;
        var (bread, hers) = (ben.Bread, ann.Bread);
        _client.In(() =>
        {
            Attack(ann, ben.IsleX, ben.IsleY);
            return 0;
        });
        _client.Until(() => ann.Fleets.Count == 1);
        _client.Until(() => ann.Fleets.Count == 0, 200);

        JsonBattleTitle Report(Player lord) => _client.In(() => MailJsonOf(lord.Mails!.Last().Head));
        Assert.Equal(((int)eBATTLE_TYPE.CITY_ATTACK, true, ben.Name), (Report(ann).BattleType, Report(ann).IsWin, Report(ann).LordName));
        Assert.Equal(((int)eBATTLE_TYPE.CITY_DEFENCE, false, ann.Name), (Report(ben).BattleType, Report(ben).IsWin, Report(ben).LordName));
        Assert.True(ben.Bread < bread);
        Assert.Equal(bread - ben.Bread, ann.Bread - hers + ben.HiddenStocks.Bread);
        Assert.Equal(ben.Bread, bob.In(() => User.Instance.assets.Get(eAsset.Bread)));
        Assert.Equal((false, true), (_client.In(() => User.Instance.NeedsNoviceGuide), bob.In(() => User.Instance.NeedsNoviceGuide)));

        var fallen = _client.In(() =>
        {
            var kept = _client.Server.Battles.Get(ben.Mails!.Last().Battle)!;
            return BattleReport.Unzip(kept.Report, kept.Size).Base!.KillCountDef!;
        });
        Assert.True(fallen.PowCount > 0 && fallen.CaveCount > 0);
        Assert.Equal((ann.Prisoners.Values.Sum(), ben.Hidden.Values.Sum()), (fallen.PowCount, fallen.CaveCount));

        // The rules of battle change before he reads of it: the letter still tells all, but what was fought by other rules is not shown.
        bob.In(() => Age(_client.Server.Battles.Get(ben.Mails!.Last().Battle)!));
        bob.In(() =>
        {
            MailboxDlg.Open(eMAIL_CATEGORY.REPORT, ben.Mails!.Last().Id);
            return 0;
        });
        bob.Until(() => Node.FindActive("Label_Result") != null);
        Assert.Equal("Defeat", bob.Text("Label_Result"));
        Assert.Equal("This battle is too old to be shown.", bob.Text("Label_Explanation_00"));
        Assert.Equal(["Fleets"], bob.In(() => Node.FindActive("MailMenu")!.AllBelow<Label>().Where(label => label.Node.OnInScene)
            .Select(label => label.Text)));

        void ReadHers() => bob.In(() => SendBytes(b =>
            b.GS_MAIL_SHARE_GET_REQ(ann.Uid, (byte)eMAIL_CATEGORY.REPORT, ann.Mails!.Last().Id)));
        ReadHers();
        bob.Run(1);
        Assert.DoesNotContain(ben.Mails!, mail => mail.Category == eMAIL_CATEGORY.GUILD_BOARD);   // she has not shown it
        bob.Server.Chat.Keep(Chat.All, Person.Of(ann), "", $"{ann.Mails!.Last().Id}&1", eCHAT_TYPE.MAIL_SHARE);
        ReadHers();
        bob.Until(() => Node.FindActive("Label_Result") != null && bob.Text("Label_Result") == "Victory");

        // His castle burns, and loses by it
        var castle = ben.Buildings.Find(building => building.Kind == KIND_BUILD_CASTLE)!;
        var whole = castle.Durability;
        Assert.True(bob.In(() => Territory.Instance.Works.GetWorkIDX_FireDurabilityType() > 0));
        _client.Server.Step(600);
        bob.Until(() => Territory.Instance.Works.GetWorkIDX_FireDurabilityType() < 0);
        Assert.InRange(castle.Durability, whole - 600, whole - 500);
        Assert.Equal(castle.Durability, bob.In(() => Territory.Instance.GetBuildInfo(KIND_BUILD_CASTLE)!.durability));
    }

    [Fact]
    public void However_many_have_won_together_they_lead_away_no_more_than_have_fallen()
    {
        _client.EnterPort("ann");
        _client.Server.State.Players[0].Prisoners = [];
        var (told, dead) = _client.In(() =>
        {
            var sides = Practice.Of(2, port: true, seed: 7);
            var battle = _client.Server.Battles.Fight(sides.Attackers, sides.Defenders);
            for (var i = 0; i < 8; i++) _client.Server.Sessions[0].At<WoundedDesk>().Capture(battle, sides.Defenders[0], isAtSea: true);
            return (BattleReport.Read(battle.Report).Base!.KillCountDef!, battle.AllLosses(sides.Defenders[0]).Sum(troops => troops.Left.Dead));
        });
        Assert.InRange(told.PowCount, dead / 2, dead - 1);
        Assert.Equal(dead, told.PowCount + told.DeadSoldierCount);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_high_watchtower_makes_out_another_player_s_ships_but_not_in_fog(bool isInFog)
    {
        _client.EnterPort("ann");
        using var bob = new TestClient(_client);
        bob.EnterPort("bob");
        var (ann, ben) = (_client.Server.State.Players[0], _client.Server.State.Players[1]);
        ben.Buildings.Add(new() { Kind = KIND_BUILD_WATCHTOWER, Level = Lookout.SeesCrews });
        ann.Navigators.Add(new() { Id = 1, Kind = 9101, Ship = ann.Ships[0].Id });
        if (isInFog)
            ann.Works.Add(new() { Id = 2, Type = eCOMMAND_TYPE.ITEM_PERIOD_USE, Kind = 3003, Level = 1,
                End = _client.In(() => ServerClock.Now) + 9999 });
        _client.In(() => Attack(ann, ben.IsleX, ben.IsleY));
        bob.Until(() => User.Instance.Marches.Threats.Any());
        bob.Run(0.5f);
        var (told, ships) = bob.In(() => (User.Instance.Marches.Threats.Single().Ships,
            User.Instance.Marches.WatchShips(User.Instance.Marches.Threats.Single())));
        Assert.Equal(isInFog ? ("?", 0) : ("3", 9101), (told, ships.Sum(ship => ship.shipMateKind)));
    }

    [Fact]
    public void Scouts_learn_nothing_of_a_harbour_in_fog()
    {
        const int Fog = 3003;
        _client.EnterPort("ann");
        using var bob = new TestClient(_client);
        bob.EnterPort("bob");
        var (ann, ben) = (_client.Server.State.Players[0], _client.Server.State.Players[1]);
        ben.Items[Fog] = 1;
        bob.In(() => SendBytes(b => b.GS_ITEM_USE_REQ(b.USE_ITEM(ItemKind: Fog, ItemNum: 1))));
        bob.Until(() => ben.Works.Exists(work => work.Kind == Fog));
        var told = ben.Mails!.Count;
        _client.In(() => SendBytes(b => b.GS_FIELD_COMMAND_REQ(CommandType: (sbyte)eFIELD_COMMAND_TYPE.RECONNAISSANCE,
            ShipIDX: new long[10], EndX: ben.IsleX, EndY: ben.IsleY)));
        _client.Until(() => ann.Fleets.Count == 1);
        _client.Until(() => ann.Fleets.Count == 0, 200);
        Assert.Equal("Scouting failed", _client.In(() => User.Instance.mailBox.GetTitle(ann.Mails!.Last().Id)?.title));
        Assert.Equal(told, ben.Mails!.Count);
    }

    const int torpedo = 31501;

    void Arm() => _client.Server.Settle += player =>
    {
        (player.Items[torpedo], player.Troops[1]) = (2, 1000);
        player.Buildings.Find(building => building.Kind == KIND_BUILD_CASTLE)!.Level = 15;
        player.Buildings.Add(Building.New(_client.Server.State, 15, KIND_BUILD_TORPEDO, 1));
        player.Buildings.Find(building => building.Kind == KIND_BUILD_RAMPART)!.Durability = 2000;
    };

    [Fact]
    public void A_torpedo_does_nothing_where_a_truce_has_begun_before_it_comes()
    {
        Arm();
        _client.EnterPort("ann");
        using var bob = new TestClient(_client);
        bob.EnterPort("bob");
        var (ann, ben) = (_client.Server.State.Players[0], _client.Server.State.Players[1]);
        _client.In(() =>
        {
            new FieldOrder(eFIELD_COMMAND_TYPE.BATTLE_TORPEDO, default, ben.IsleX, ben.IsleY, Value: [0, torpedo]).Send();
            return 0;
        });
        _client.Until(() => ann.Fleets.Count == 1);
        ben.Works.Add(new() { Id = 1, Type = eCOMMAND_TYPE.ISLE_SHIELD_TYPE, End = ann.Fleets[0].End + 1000 });
        _client.Until(() => ann.Fleets.Count == 0, 300);
        Assert.Equal((1000, 2000), (ben.Troops[1], ben.Buildings.Find(building => building.Kind == KIND_BUILD_RAMPART)!.Durability));
        Assert.Contains(ann.Mails!, mail => mail.Text == "SYSTEM_MAIL_TORPEDO_TRUCE");
    }

    [Fact]
    public void Between_a_newcomer_and_other_players_is_peace_until_his_castle_has_grown()
    {
        _client.EnterSea("ann");
        using var bob = new TestClient(_client);
        bob.EnterPort("bob");
        var (server, ben) = (_client.Server, _client.Server.State.Players[1]);
        var spot = server.Sea.Nearest(ben.IsleX, ben.IsleY, thing => thing.What == Occupancy.Resource)!;
        ben.Fleets.Add(new() { Id = 1, Move = (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_RESOURCE, ToX = spot.X, ToY = spot.Y,
            End = bob.In(() => ServerClock.Now) + 9999 });
        ben.Items[NEWCOMERS_PASS_ITEM_KIND] = 1;
        ben.Castle.Level = 6;
        server.ShowIsle(ben);
        FieldObjBuilder? Isle() => FieldMapManager.Get(FieldType.PVP)!.fManager.GetFieldObject(ben.IsleX, ben.IsleY)?.foBuild;
        int MayAttack(int who, Player whom) =>
            server.Sessions[who].At<AttacksDesk>().MayAttack(new(Occupancy.Isle, -1, 6, whom.IsleX, whom.IsleY));
        (int, int, bool) Peace() => _client.In(() => (MayAttack(0, ben), MayAttack(1, server.State.Players[0]), server.IsInPeace(spot)));
        _client.Until(() => Isle() is { cell.shield: true, IsShieldSystem: true });
        Assert.Equal((R_FAIL_SAILING_BEGINNER_PROTECT_LEVEL, R_FAIL_SAILING_BEGINNER_PROTECT_TIME, true), Peace());

        ben.Works.Add(new() { Id = 2, Type = eCOMMAND_TYPE.EXTEND_TYPE, Target = ben.Castle.Id });
        _client.Until(() => Isle() is { level: 7, cell.shield: false });
        Assert.Equal((0, 0, false), Peace());
        Assert.Equal(ePROTECTION_LOG_TYPE.ePROTECTION_LOG_DISABLED_NEW_USER_UPGRADE, ben.Truces[^1].Cause);
    }

    [Fact]
    public void Of_a_stormed_port_some_are_led_away_and_some_hide_in_the_cave_with_a_part_of_the_stocks()
    {
        _client.EnterPort("ann");
        using var bob = new TestClient(_client);
        bob.EnterPort("bob");
        var (ann, ben) = (_client.Server.State.Players[0], _client.Server.State.Players[1]);
        foreach (var ship in ann.Ships) ship.Crew = new() { [8] = 80 };
        ben.Bread = 9000;
        ben.Troops = new() { [2] = 100 };
        ben.Hidden = [];
        ben.HiddenStocks = default;
        ben.HiddenSince = 0;
        ben.Ships = [];
        ben.Buildings.Find(building => building.Kind == KIND_BUILD_RAMPART)!.Durability = 1;
        _client.Until(() =>
        {
            if (ann.Fleets.Count == 0) Attack(ann, ben.IsleX, ben.IsleY);
            return ben.Troops[2] < 100;
        }, 200);

        Assert.Equal((25, 10), (ben.Hidden[2], ann.Prisoners[2]));
        _client.Until(() => User.Instance.POWCamp_.Units.GetValueOrDefault(2) == 10);   // nobody has to ask
        var (troops, bread, hidden) = (ben.Troops[2], ben.Bread, ben.HiddenStocks.Bread);
        Assert.True(hidden > 0);
        bob.Until(() => User.Instance.Cave_.HasCave());
        bob.In(() => UIFormManager.Instance.OpenUIForm<MainShelterDlg>());
        bob.Tap("Button_Return2");
        bob.Until(() => ben.Hidden.Count == 0);
        Assert.Equal((troops + 25, bread + hidden), (ben.Troops[2], ben.Bread));
    }

    [Fact]
    public void What_the_cave_saves_while_its_lord_is_away_begins_to_melt_when_he_is_back()
    {
        _client.EnterPort("ann");
        using (var bob = new TestClient(_client)) bob.EnterPort("bob");
        var (server, ann, ben) = (_client.Server, _client.Server.State.Players[0], _client.Server.State.Players[1]);
        server.Sessions.First(session => session.Player == ben).Close();
        foreach (var ship in ann.Ships) ship.Crew = new() { [8] = 80 };
        (ben.Bread, ben.HiddenStocks, ben.HiddenSince, ben.Ships) = (9000, default, 0, []);
        ben.Buildings.Find(building => building.Kind == KIND_BUILD_RAMPART)!.Durability = 1;
        _client.Until(() =>
        {
            if (ann.Fleets.Count == 0) Attack(ann, ben.IsleX, ben.IsleY);
            return ben.HiddenStocks.Bread > 0;
        }, 200);
        var home = LocalServer.Now + 2 * OneDay;
        server.Step(2 * OneDay);

        using var back = new TestClient(_client);
        back.EnterPort("bob");
        back.Until(() => User.Instance.Cave_.Current.bread == ben.HiddenStocks.Bread);
        Assert.InRange(ben.HiddenSince, home, home + 60);
    }

    [Fact]
    public void A_torpedo_takes_its_toll_of_a_strong_port_and_does_not_come_home()
    {
        Arm();
        _client.EnterSea("ann");
        using var bob = new TestClient(_client);
        bob.EnterPort("bob");
        var (ann, ben) = (_client.Server.State.Players[0], _client.Server.State.Players[1]);
        _client.In(() =>
        {
            User.Instance.ForceMoveFieldStage(FieldType.PVP, new(ben.IsleX, 0, ben.IsleY));
            return 0;
        });
        var wounded = ben.Wounded.GetValueOrDefault(1);
        _client.Until(() => FieldMapManager.Get(FieldType.PVP)!.fManager.GetFieldObject(ben.IsleX, ben.IsleY) != null);
        _client.In(() =>
        {
            FieldObject.CurFieldObject = FieldMapManager.Get(FieldType.PVP)!.fManager.GetFieldObject(ben.IsleX, ben.IsleY);
            UIFormManager.Instance.OpenUIForm<TorpedoAttackDlg>();
            return 0;
        });
        _client.Tap("Button_Attack");
        bob.Until(() => User.Instance.Marches.Threats.Any());
        bob.Until(() => ben.Mails?.Count > 0 && ann.Fleets.Count == 0, 300);

        var row = TableTorpedoInfo.Instance.Get(101)!;
        Assert.Equal((900, 50), (ben.Troops[1], ben.Wounded[1] - wounded));
        var (before, now) = bob.In(() => (BuffAssistant.CalcRampartDurability(2000),
            BuffAssistant.CalcRampartDurability(Territory.Instance.GetBuildInfo(KIND_BUILD_RAMPART)!.durability)));
        var whole = bob.In(() => BuffAssistant.CalcRampartDurability(ben.House(KIND_BUILD_RAMPART)!.Row!.Durability));
        var breach = Torpedo.Breach(row, whole);
        Assert.InRange(breach, whole / 6, whole / 4);
        Assert.InRange(before - now, breach - 1, breach + 2);
        Assert.Equal(900, bob.In(() => Territory.Instance.GetUnitCount(1, out var left) ? left : 0));
        Assert.Equal(1, _client.In(() => Inventory.Instance.GetItemKindNum(torpedo)));
        Assert.All([ann, ben], lord => Assert.Equal((breach, lord == ann),
            (MailJsonOf(lord.Mails!.Last().Head).WallDamage, MailJsonOf(lord.Mails!.Last().Head).IsWin)));

        bob.Tap("Button_ReportMail");
        Assert.Equal(("A torpedo hit you", $"Damage to the wall {breach:N0}"),
            (bob.Text("Label_Title_00"), bob.Text("Label_Power_Price_00")));
        bob.Tap("Button_Storage");
        bob.Until(() => ben.Blasts.Count == 0 && bob.In(() => User.Instance.mailBox.TorpedoMails.Count) == 0);
        Assert.Single(ann.Blasts);
    }

    /// <summary>Makes it a battle that was fought by the rules before today's.</summary>
    internal static void Age(KeptBattle battle)
    {
        using var packed = new ZipArchive(new MemoryStream(battle.Report)).Entries[0].Open();
        var report = new byte[battle.Size];
        packed.ReadExactly(report);
        var now = VersionOf(report);
        for (var i = 0; VersionOf(report) == now; i++)
        {
            if (report[i] != now) continue;
            report[i]--;
            if (VersionOf(report) != now - 1) report[i]++;   // it was another number
        }
        battle.Report = BattleReport.Zip(report);

        static int VersionOf(byte[] report)
        {
            try
            {
                return BattleReport.Read(report).Base!.Version;
            }
            catch (InvalidDataException)
            {
                return 0;
            }
        }
    }

    static JsonBattleTitle MailJsonOf(string head) => WebJson.Read<JsonBattleTitle>(System.Text.Encoding.UTF8.GetBytes(head));

    [Fact]
    public void A_neighbour_who_was_raided_burns_and_has_a_truce_until_he_has_recovered()
    {
        _client.EnterPort("ann");
        var (ann, sea) = (_client.Server.State.Players[0], _client.Server.Sea);
        var isle = sea.Nearest(ann.IsleX, ann.IsleY, thing => thing is { IsHarbour: true, Kind: >= 15 })!;
        var alliances = _client.Server.Alliances;
        var left = alliances.Of(isle.Id);
        left?.Members.Remove(isle.Id);
        var joined = alliances.All.First(alliance => alliance != left);
        joined.Members.Add(isle.Id, new());
        ann.Ships.Clear();
        for (var i = 0; i < 5; i++)
        {
            ann.Ships.Add(Server.Ship.New(_client.Server.State, 12, i));
            ann.Ships[^1].Crew = new() { [12] = 400 };
        }
        Attack(ann, isle.X, isle.Y);
        _client.Until(() => ann.Fleets.Count == 1);
        _client.Server.Step(ann.Fleets[0].Journey + 20);
        _client.Run(0.5f);
        Assert.Equal((true, joined.Tag), (MailJsonOf(ann.Mails!.Last().Head).IsWin, MailJsonOf(ann.Mails!.Last().Head).GuildName));
        var state = 0;
        FlatBufferReceiver.Add<Fb.GS_FIELD_WINDOW_ISLE_BROADCASTING_NFY>(nfy => state = nfy.Isle!.Status);
        _client.Server.Sessions[0].At<SeaDesk>().SendThing(isle);
        _client.Run(0.5f);
        Assert.Equal(GameDefine.eFIELD_ISLE_STATUS.FIELD_ISLEFLAG_FIRE | GameDefine.eFIELD_ISLE_STATUS.FIELD_ISLEFLAG_SHIELD
            | GameDefine.eFIELD_ISLE_STATUS.FIELD_ISLEFLAG_SHIELD_SYSTEM,
            (GameDefine.eFIELD_ISLE_STATUS)state);
        _client.Server.Step(ann.Fleets[0].Journey + 20);
        _client.Run(0.5f);
        var refused = 0;
        FlatBufferReceiver.Add<Fb.GS_FIELD_COMMAND_ACK>(ack => refused = ack.Result);
        Attack(ann, isle.X, isle.Y);
        _client.Run(0.5f);
        Assert.Equal(R_FAIL_ISLE_SHIELD_STATE, refused);
    }

    [Fact]
    public void Who_falls_upon_a_much_weaker_port_has_no_truce_for_a_while()
    {
        const int Truce = 3002;
        _client.EnterPort("ann");
        var (server, ann) = (_client.Server, _client.Server.State.Players[0]);
        var isle = server.Sea.Nearest(ann.IsleX, ann.IsleY, thing => thing is { IsHarbour: true, Kind: >= 15 })!;
        ann.Buildings.Find(building => building.Kind == KIND_BUILD_CASTLE)!.Level = isle.Level + 7;
        ann.Gold = 10_000;
        foreach (var ship in ann.Ships) ship.Crew = new() { [12] = 200 };
        Attack(ann, isle.X, isle.Y);
        _client.Until(() => ann.Fleets.Count == 1);
        _client.Until(() => ann.Fleets.Count == 0, 600);
        var left = Territory.Instance.Works.GetShieldRestrictionRemainTime();
        Assert.True(left > 0);
        SendBytes(b => b.GS_CITY_BUFF_USE_GOLD_REQ(ItemKind: Truce));
        _client.Run(0.5f);
        Assert.False(Territory.Instance.Works.IsleStateShield());

        var port = server.Marches.PortOf(isle).Lord;
        server.Sessions[0].At<EffectsDesk>().Upset(port);
        var told = string.Format(NTextManager.Instance.GetText("CHAOTIC_ADD"),
            PublicMethod.TimeToString(Unrest.Seconds(ann.Castle.Level, port.Castle)));
        _client.Until(() => Node.FindActive("Label_NonIcon") != null && _client.Text("Label_NonIcon") == told);

        server.Step(Territory.Instance.Works.GetShieldRestrictionRemainTime() + 1);
        _client.Until(() => Territory.Instance.Works.GetWorkInfoFromCommandType(eCOMMAND_TYPE.SHIELD_RESTRICTION_TYPE) == null);
    }
}
