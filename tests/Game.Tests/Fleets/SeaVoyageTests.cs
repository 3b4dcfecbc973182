using GaleHarbour.Server;
using static GaleHarbour.GameDefine;

namespace GaleHarbour.Tests;

/// <summary>What the server makes of the sea and of the fleets on it, asked as the client does.</summary>
public sealed class SeaVoyageTests : IDisposable
{
    readonly TestClient _client = new();
    readonly List<(Occupancy What, int Kind, int X, int Y)> _seen = [];
    readonly List<(eFIELD_COMMAND_TYPE Command, int Move)> _legs = [];
    readonly List<long> _fleets = [];
    readonly List<int> _hunts = [];
    bool _complete;
    int? _refusal;

    public SeaVoyageTests()
    {
        _client.EnterPort("admiral");
        NrReceiveGame.Instance.AttachProcessReceiver(this, 0);
    }

    public void Dispose() => _client.Dispose();

    void GS_FIELD_WINDOW_INFO_ACK(Fb.GS_FIELD_WINDOW_INFO_ACK ack)
    {
        foreach (var monster in ack.Monster) _seen.Add((Occupancy.Monster, monster.Kind, monster.PosX, monster.PosY));
        foreach (var resource in ack.Resource) _seen.Add((Occupancy.Resource, resource.Kind, resource.PosX, resource.PosY));
        foreach (var isle in ack.Isle) _seen.Add((Occupancy.Isle, isle.Level, isle.PosX, isle.PosY));
        foreach (var work in ack.Work) _fleets.Add(work.ShipGroupIDX);
        _complete |= ack.Refresh >= 10;
    }

    void GS_FIELD_COMMAND_ACK(Fb.GS_FIELD_COMMAND_ACK ack)
    {
        if (ack.Result == 0) _legs.Add(((eFIELD_COMMAND_TYPE)ack.CommandType, ack.MoveType));
        else _refusal = ack.Result;
    }

    void GS_WORK_FIELD_COMPLETE_NFY(Fb.GS_WORK_FIELD_COMPLETE_NFY nfy) => _legs.Add(default);

    void GS_AUTO_BATTLE_SET_ACK(Fb.GS_AUTO_BATTLE_SET_ACK ack) => _hunts.Add(ack.Reason);

    Player Me => _client.Server.State.Players[0];

    /// <summary>Lets time pass for the server alone.</summary>
    void Pass(float seconds)
    {
        _client.Server.Step(seconds);
        _client.Run(0.5f);
    }

    SeaThing Nearest(Func<SeaThing, bool> which) => _client.Server.Sea.Nearest(Me.IsleX, Me.IsleY, which)!;

    static readonly Func<SeaThing, bool> Bread = thing => thing is { What: Occupancy.Resource, Kind: 1 };
    static Func<SeaThing, bool> MonsterOf(int level) => thing => thing.What == Occupancy.Monster && thing.Kind == level;

    void Order(eFIELD_COMMAND_TYPE command, SeaThing target, params int[] ships)
    {
        _refusal = null;
        long[] ids = [.. ships.Select(i => Me.Ships[i].Id), .. new long[10 - ships.Length]];
        SendBytes(b => b.GS_FIELD_COMMAND_REQ(CommandType: (sbyte)command, ShipIDX: ids, EndX: target.X, EndY: target.Y));
        _client.Run(0.2f);
    }

    void Look(int x, int y)
    {
        _complete = false;
        _seen.Clear();
        SendBytes(b => b.GS_FIELD_WINDOW_INFO_REQ(BlockX: (short)(x / 32), BlockY: (short)(y / 32)));
        _client.Until(() => _complete);
    }

    [Fact]
    public void Weak_monsters_places_and_neighbours_lie_around_a_new_port()
    {
        var me = _client.Server.State.Players[0];
        Look(me.IsleX, me.IsleY);
        Assert.Single(_seen, thing => (thing.X, thing.Y) == (me.IsleX, me.IsleY));
        float Far(int x, int y) => Vector2.Distance(new(x, y), new(me.IsleX, me.IsleY));
        Assert.Contains(_seen, thing => thing is { What: Occupancy.Monster, Kind: 1 } && Far(thing.X, thing.Y) < 15);
        Assert.Contains(_seen, thing => thing.What == Occupancy.Resource && Far(thing.X, thing.Y) < 20);
        Assert.True(_seen.Count(thing => thing.What == Occupancy.Isle) > 10);
        var land = SeaChart.Make();
        Assert.All(_seen, thing => Assert.True(land.IsMovableZone(thing.X, thing.Y, thing.What == Occupancy.Isle ? 2 : 1),
            $"{thing} is not on open water"));
        Assert.Equal(_seen.Count, _seen.DistinctBy(thing => (thing.X, thing.Y)).Count());
    }

    [Fact]
    public void Far_out_the_strongest_monsters_live_among_many_others()
    {
        float Far(int level) => Vector2.Distance(SeaChart.Home, new(Nearest(MonsterOf(level)).X, Nearest(MonsterOf(level)).Y));
        Assert.True(Far(10) < Far(20) && Far(20) < Far(30));
        var strongest = Nearest(MonsterOf(30));
        Look(strongest.X, strongest.Y);
        var names = _seen.Where(thing => thing.What == Occupancy.Monster)
            .Select(thing => TableMonsterInfo.Instance.Get(thing.Kind)!.MonsterName).ToHashSet();
        Assert.True(names.Count > 5, string.Join(", ", names));
    }

    [Fact]
    public void The_nearest_monster_of_a_level_is_found()
    {
        (int, int) found = default;
        FlatBufferReceiver.Add<Fb.GS_FIELD_OBJECT_FIND_ACK>(ack => found = (ack.CellX, ack.CellY));
        SendBytes(b => b.GS_FIELD_OBJECT_FIND_REQ(Kind: [MIN_MONSTER_KIND, MAX_MONSTER_KIND], Level: 3));
        _client.Run(0.2f);
        var monster = Nearest(thing => thing is { What: Occupancy.Monster, Kind: 3 });
        Assert.Equal((monster.X, monster.Y), found);

        Me.BeatenLevel = 3;
        Order(eFIELD_COMMAND_TYPE.BATTLE_MONSTER, monster, 0);
        SendBytes(b => b.GS_FIELD_OBJECT_FIND_REQ(Kind: [MIN_MONSTER_KIND, MAX_MONSTER_KIND], Level: 3));
        _client.Run(0.2f);
        var next = Nearest(thing => thing is { What: Occupancy.Monster, Kind: 3 } && thing != monster);
        Assert.Equal((next.X, next.Y), found);   // where the next fleet can go
    }

    [Theory]
    [InlineData(eEVENTCONDITION_TYPE.KILL_MONSTER, false)]
    [InlineData(eEVENTCONDITION_TYPE.KILL_TRADINGSHIP, true)]
    public void A_quest_leads_to_what_counts_for_it(eEVENTCONDITION_TYPE quest, bool isMerchant)
    {
        (int, int) found = default;
        FlatBufferReceiver.Add<Fb.GS_FIELD_OBJECT_FIND_ACK>(ack => found = (ack.CellX, ack.CellY));
        User.Instance.KillMonsterLevel = 40;   // with allies: his own ships could not
        QuestHelpers.Choose(quest, 0, 5).Help();
        _client.Until(() => found != default);
        var there = Nearest(thing => (thing.X, thing.Y) == found);
        Assert.Equal((Occupancy.Monster, isMerchant), (there.What, TableMonsterInfo.IsMerchant(there.Kind)));
    }

    [Fact]
    public void Whoever_gathers_for_long_finds_something_besides()
    {
        const int anHour = 54_000;
        Server.Fleet home = new() { Place = Nearest(Bread).Kind, Catch = anHour };
        _client.Server.After(0, () => _client.Server.Sessions[0].At<GatheringDesk>().Unload(home));
        _client.Until(() => User.Instance.mailBox.PickingMails.Count == 1);
        var found = User.Instance.mailBox.PickingMails.Single().Appendings.Single().ItemKind;
        Assert.Equal(Me.Items[found], Inventory.Instance.GetItemKindNum(found));
    }

    [Fact]
    public void A_fleet_gathers_until_its_hold_is_full_and_brings_it_home()
    {
        var (spot, bread) = (Nearest(Bread), Me.Bread);
        Order(eFIELD_COMMAND_TYPE.RESOURCE_COLLECT, spot, 0, 1);
        var (fleet, there) = (Me.Fleets.Single(), _client.Server.Sea.Left(spot));
        Assert.InRange(fleet.End - fleet.Start, 5, 60);   // near home nobody waits long
        Pass(fleet.End - fleet.Start + 1);
        Look(spot.X, spot.Y);
        Assert.Contains(fleet.Id, _fleets);
        Pass(60);
        Pass(60);

        Assert.Equal([10, 80, 55, 0], _legs.Select(leg => leg.Move));
        Assert.Empty(Me.Fleets);
        Assert.Equal(fleet.Hold, Me.Bread - bread);
        var note = User.Instance.mailBox.PickingMails.Single();
        Assert.Equal((fleet.Hold, spot.X, spot.Y), (note.ResourceCnt, note.Cell_X, note.Cell_Y));
        Assert.Equal(there - fleet.Hold, _client.Server.Sea.Left(spot));
        Assert.Equal(Me.Bread, User.Instance.assets.Get(eAsset.Bread));
        Assert.All(User.Instance.Ships._dicShipInfo.Values, ship => Assert.False(ship.isShipSailing));
    }

    [Fact]
    public void Members_gather_faster_and_are_more_once_their_alliance_has_learned_it()
    {
        const int Seats = GameDefine.SKILL_GUILDSKILL_KIND + 7, Nets = GameDefine.SKILL_GUILDSKILL_KIND + 19;
        var mine = _client.Server.Alliances.All[0];
        mine.Members[Me.Uid] = new();
        var seats = Alliances.MostMembers(mine);
        (mine.Studies[Seats], mine.Studies[Nets]) = (new() { Level = 5 }, new() { Level = 5 });
        Order(eFIELD_COMMAND_TYPE.RESOURCE_COLLECT, Nearest(Bread), 0, 1);
        var fleet = Me.Fleets.Single();
        Pass(fleet.End - fleet.Start);
        Assert.True(fleet.IsGathering);
        Assert.InRange(fleet.End - fleet.Start, 1, Haul.Seconds(GameDefine.eRESOURCE_TYPE.eBREAD, fleet.Aim) - 1);
        Assert.True(Alliances.MostMembers(mine) > seats);
    }

    [Theory, InlineData(1, true), InlineData(25, false)]
    public void Whoever_drives_a_stranger_away_gathers_in_his_place(int strength, bool wins)
    {
        var (spot, home) = (Nearest(Bread), Nearest(thing => thing is { IsHarbour: true, Kind: >= 15 }));
        March stranger = null!;
        _client.Server.After(0, () => stranger = _client.Server.Marches.Send(home, strength, (spot.X, spot.Y), 0,
            eFIELD_COMMAND_TYPE.RESOURCE_COLLECT, eFIELD_MOVE_GOTO.GOTO_RESOURCE));
        _client.Until(() => stranger is { Fleet.IsGathering: true }, 120);
        Me.Works.Add(new() { Id = 77, Type = eCOMMAND_TYPE.ITEM_PERIOD_USE, Kind = GameDefine.GATHERERS_TRUCE_ITEM_KIND,
            Start = LocalServer.Now, End = LocalServer.Now + 9000 });
        Order(eFIELD_COMMAND_TYPE.RESOURCE_COLLECT, spot, 0, 1, 2);
        Assert.DoesNotContain(Me.Works, work => work.Id == 77);   // he has no peace who leaves none
        Pass(Me.Fleets.Single().Journey + 7);
        Assert.Equal((wins, wins), (Me.Fleets is [{ IsGathering: true }], stranger.Fleet.GoesHome));
        if (wins) Assert.Equal((0, 0), (stranger.Fleet.Ships.Count, stranger.Fleet.Catch));   // all have sunk
        Assert.True(Me.Mails is [.., { Type: eMAIL_TYPE.BATTLE_RESOURCE }]);
    }

    [Theory, InlineData(1, false), InlineData(12, true)]
    public void Who_is_driven_away_brings_home_what_he_has_so_far_unless_all_his_ships_have_sunk(int castle, bool sink)
    {
        const int Half = 5000;
        Me.Castle.Level = castle;
        var (spot, home) = (Nearest(Bread), Nearest(thing => thing is { IsHarbour: true, Kind: >= 15 }));
        Order(eFIELD_COMMAND_TYPE.RESOURCE_COLLECT, spot, 0);
        Pass(Me.Fleets.Single().Journey);
        var fleet = Me.Fleets.Single();
        Assert.True(fleet.IsGathering);
        (fleet.Start, fleet.End) = (LocalServer.Now - Half, LocalServer.Now + Half);
        March robbers = null!;
        _client.Server.After(0, () =>
        {
            robbers = _client.Server.Marches.Send(home, 25, (spot.X, spot.Y), Me.Uid, eFIELD_COMMAND_TYPE.RESOURCE_COLLECT,
                eFIELD_MOVE_GOTO.GOTO_RESOURCE);
            robbers.Fleet.Drives = true;
        });
        _client.Until(() => fleet.GoesHome, 300);
        Assert.Equal(sink, fleet.Ships.Count == 0);
        if (sink) Assert.Equal(0, fleet.Catch);
        else Assert.InRange(fleet.Catch, fleet.Aim * 4 / 10, fleet.Aim * 6 / 10);
    }

    [Theory, InlineData(1, true), InlineData(25, false)]
    public void Strength_decides_a_fight(int level, bool wins)
    {
        Me.BeatenLevel = level - 1;
        var (monster, crew, wounded, stamina) = (Nearest(MonsterOf(level)), Aboard(), Me.Wounded.Values.Sum(), Me.Stamina);
        Order(eFIELD_COMMAND_TYPE.BATTLE_MONSTER, monster, 0, 1, 2);
        Assert.True(Me.Stamina < stamina);
        var journey = Me.Fleets.Single().Journey;
        Pass(journey + 10);
        Assert.Equal([9, 26, 52], _legs.Select(leg => leg.Move));
        Assert.Equal(wins, _client.Server.Sea.At(monster.X, monster.Y) == null);
        Assert.Equal(wins ? level : level - 1, Me.BeatenLevel);
        Assert.Equal(wins ? level : 0, User.Instance.KillMonsterLevel);
        Assert.True(Aboard() < crew);
        Assert.Equal(crew - Aboard(), Me.Wounded.Values.Sum() - wounded);
        Assert.Equal(Aboard(), User.Instance.Ships._dicShipInfo.Values.Sum(ship => ship.GetUnitCount()));
        Assert.Equal(wins, Me.Hunts.Last().Spoils.Count > 0);
        Assert.Equal(wins ? 1 : 0, Inventory.Instance.GetItemKindNum(FLOTSAM_ITEM_KIND));   // the market wants it

        Pass(journey + 300);
        Assert.All(Me.Ships, ship => Assert.Equal(wins, ship.Durability > 0));   // beaten ships must be repaired
        Assert.Empty(Me.Fleets);
        Assert.NotNull(_client.Server.Sea.At(monster.X, monster.Y));   // another has come
        if (wins) Assert.Equal(crew, Aboard());   // men from the camp take the places of the wounded
        Assert.Equal(Aboard(), User.Instance.Ships._dicShipInfo.Values.Sum(ship => ship.GetUnitCount()));

        int Aboard() => Me.Ships.Sum(ship => ship.Crew.Values.Sum());
    }

    [Fact]
    public void What_is_seen_of_a_monster_from_afar_it_surely_leaves_behind()
    {
        Dictionary<(int, int), int> told = [];
        FlatBufferReceiver.Add<Fb.GS_FIELD_WINDOW_INFO_ACK>(ack =>
        {
            foreach (var monster in ack.Monster) told[(monster.PosX, monster.PosY)] = monster.GiveItemKind;
        });
        Look(Me.IsleX, Me.IsleY);
        Me.BeatenLevel = 5;
        var prey = Nearest(thing => thing is { What: Occupancy.Monster, Level: < 4 } && told.GetValueOrDefault((thing.X, thing.Y)) > 0);
        Order(eFIELD_COMMAND_TYPE.BATTLE_MONSTER, prey, 0, 1, 2);
        Pass(Me.Fleets.Single().Journey + 10);
        Assert.Contains(told[(prey.X, prey.Y)], Me.Hunts.Last().Spoils);
    }

    [Theory, InlineData(0, 1), InlineData(3, 0)]
    public void The_first_monsters_of_a_day_have_one_thing_more_on_them(int beaten, int more)
    {
        (Me.BonusFinds, Me.BonusFoundAt) = (beaten, _client.In(() => LocalServer.Now));
        var kind = TableMonsterInfo.Instance.Get(1)!.MonsterRewards[0].Kind;
        var had = Inventory.Instance.GetItemKindNum(kind);
        Order(eFIELD_COMMAND_TYPE.BATTLE_MONSTER, Nearest(MonsterOf(1)), 0, 1, 2);
        Pass(Me.Fleets.Single().Journey + 10);
        Assert.Equal(had + Me.Hunts.Last().Spoils[kind] + more, Inventory.Instance.GetItemKindNum(kind));
        Assert.Equal(beaten + more, Me.BonusFinds);
        Assert.Equal(more, User.Instance.BonusFindsToday);   // told only when it has changed
    }

    [Fact]
    public void From_the_port_one_sees_how_far_a_fleet_has_come_with_each_leg()
    {
        Order(eFIELD_COMMAND_TYPE.RESOURCE_COLLECT, Nearest(Bread), 0);
        var fleet = Me.Fleets.Single();
        foreach (var leg in (string[])["Under sail", "Gathering", "Back home"])
        {
            _client.Run((fleet.End - fleet.Start) / 2f);
            var seen = Fleets.Listed.Single();
            Assert.Equal(leg, seen.Title);
            Assert.Equal(0.5f, seen.Done, 0.15f);
            _client.Run((fleet.End - fleet.Start) / 2f + 0.5f);
        }
    }

    [Fact]
    public void Thin_crews_and_shot_hulls_lose_as_the_player_was_told()
    {
        Me.Ships[0].Durability = Me.Ships[0].Durability / 5;
        Me.Ships[0].Crew = new() { [1] = 20 };
        Me.Ships[1].Crew = new() { [1] = 1 };
        Me.Ships[2].Crew = new() { [1] = 5 };
        Territory.Instance.Send_GS_SHIP_GET_REQ();
        _client.Run(0.5f);
        Assert.Equal(BattleForecast.Odds.Lost, BattleForecast.Of(UnitOrganizationDlg2.BestFleet().Select(ship => ship.ForBattle),
            TableMonsterInfo.Instance.Get(1)!));
        Order(eFIELD_COMMAND_TYPE.BATTLE_MONSTER, Nearest(MonsterOf(1)), 0, 1, 2);
        Pass(Me.Fleets.Single().Journey + 10);
        Assert.Equal((0, false), (Me.BeatenLevel, Me.Hunts.Single().Won));
        Assert.InRange(Me.Hunts[0].Lost, 1, Me.Hunts[0].Power);
        Assert.Equal(0, Me.Ships[1].Crew.Values.Sum());   // even the last hand is hurt

        Me.Troops[1] = 1000;
        Pass(Me.Fleets.Single().Journey + 10);
        SendBytes(b => b.GS_SHIP_REPAIR_REQ(Me.Ships.Select(ship => ship.Id)));
        _client.Run(0.5f);
        Assert.All(Me.Ships.Take(3), ship => Assert.Equal(ship.Row!.specPirates, ship.Crew[1]));   // others have taken their places
    }

    [Fact]
    public void Ships_that_a_lost_fight_sinks_lie_on_the_ground_for_a_day()
    {
        Me.Buildings.Find(building => building.Kind == KIND_BUILD_CASTLE)!.Level = 7;
        var (ship, mate) = (Me.Ships[1], new Navigator { Id = 77, Kind = 1001, Ship = Me.Ships[1].Id });
        Me.Navigators.Add(mate);
        (ship.Durability, ship.Crew) = (2, new() { [1] = 1 });
        User.Instance.Ships.GetShipFromShipID(ship.Id)!.m_AutoBattle = true;
        Me.Works.Add(new() { Id = 78, Type = eCOMMAND_TYPE.SHIP_UPGRADE, Target = ship.Id, Kind = 1, Count = 1,
            End = LocalServer.Now + 9999 });
        Order(eFIELD_COMMAND_TYPE.BATTLE_MONSTER, Nearest(MonsterOf(1)), 1);
        Pass(Me.Fleets.Single().Journey + 10);
        Assert.Equal(0, mate.Ship);
        Assert.Equal(78, Assert.Single(ship.Halted).Id);
        var seen = User.Instance.Ships.GetShipFromShipID(ship.Id)!;
        Assert.True(seen.IsShipUnderRecovery());
        Assert.False(seen.m_AutoBattle);
        Assert.InRange(seen.RecoveryRemainSec(), 23 * 3600, 25 * 3600);
        Assert.Equal((0, 0), (seen.shipMateID, seen.freightInfoDic.Values.Sum(load => load.curLoadage)));
        Pass(200);
        Assert.Empty(Me.Fleets);
    }

    [Fact]
    public void A_fleet_that_is_called_home_turns_round()
    {
        var (spot, wood) = (Nearest(thing => thing is { What: Occupancy.Resource, Kind: 2 }), Me.Wood);
        Me.Items[4000] = 1;
        Order(eFIELD_COMMAND_TYPE.RESOURCE_COLLECT, spot, 0);
        var (fleet, whole) = (Me.Fleets.Single(), SeaRoute.Length(Me.Fleets.Single().Way));
        Pass(fleet.Journey / 2);
        SendBytes(b => b.GS_WORK_FIELD_RETURN_REQ(fleet.Id, 4000, 1));
        _client.Run(0.2f);
        Assert.True(fleet.GoesHome);
        Assert.InRange(SeaRoute.Length(fleet.Way) / whole, 0.3f, 0.7f);
        Assert.Equal(0, Me.Items[4000]);
        Pass(fleet.End - fleet.Start + 1);
        Assert.Empty(Me.Fleets);

        foreach (var isHaul in (bool[])[false, true])   // a few pieces are none, nor is what is still at sea
        {
            Order(eFIELD_COMMAND_TYPE.RESOURCE_COLLECT, spot, 0);
            fleet = Me.Fleets.Single();
            Pass(fleet.Journey + 1);
            Pass(isHaul ? (fleet.End - fleet.Start) * 0.7f : 4);
            SendBytes(b => b.GS_FIELD_COMMAND_WITHDRAW_RESOURCE_REQ(fleet.Id));
            _client.Run(0.2f);
            Assert.False(Me.Deeds.ContainsKey((int)eEVENTCONDITION_TYPE.POSSESE_RESOURCE));
            Pass(fleet.Journey + 3);
            Assert.Empty(Me.Fleets);
            Assert.Equal(isHaul, Me.Deeds.ContainsKey((int)eEVENTCONDITION_TYPE.POSSESE_RESOURCE));
            Assert.InRange(Me.Wood - wood, 50, fleet.Hold - 1);
            wood = Me.Wood;
        }
    }

    [Fact]
    public void A_voyage_goes_on_while_the_player_is_away()
    {
        var bread = Me.Bread;
        Order(eFIELD_COMMAND_TYPE.RESOURCE_COLLECT, Nearest(Bread), 0);
        Order(eFIELD_COMMAND_TYPE.BATTLE_MONSTER, Nearest(MonsterOf(1)), 1, 2);
        Assert.Equal(2, Fleets.Mine.Count());
        _client.Server.Cut();
        _client.Server.Step(500);
        Assert.Empty(Me.Fleets);
        _client.Until(() => !Fleets.Mine.Any());
        _client.Run(1);
        Assert.True(Me.Bread > bread);
        Assert.Equal(Me.Bread, User.Instance.assets.Get(eAsset.Bread));
        Assert.All(User.Instance.Ships._dicShipInfo.Values, ship => Assert.False(ship.isShipSailing));
    }

    [Fact]
    public void What_cannot_sail_is_refused_with_its_reason()
    {
        var (spot, monster) = (Nearest(Bread), Nearest(MonsterOf(1)));
        void Refused(int why, eFIELD_COMMAND_TYPE command, SeaThing target, params int[] ships)
        {
            Order(command, target, ships);
            Assert.Equal(why, _refusal);
        }
        Refused(R_FAIL_SHIP_CREW_NOT_FOUND_SHIP, eFIELD_COMMAND_TYPE.RESOURCE_COLLECT, spot);
        Refused(R_FAIL_EMPTY_BLOCK, eFIELD_COMMAND_TYPE.BATTLE_MONSTER, monster with { X = monster.X + 1 }, 0);
        Refused(R_FAIL_LOW_KILL_MONSTER_LEVEL, eFIELD_COMMAND_TYPE.BATTLE_MONSTER, Nearest(MonsterOf(2)), 0);
        Refused(R_FAIL_ISLE_SHIELD_STATE, eFIELD_COMMAND_TYPE.BATTLE_USER, Nearest(thing => thing.IsHarbour), 0, 1);
        void Wall(Occupancy what)
        {
            for (var i = 0; i < 9; i++)
                if (i != 4) _client.Server.Sea.Settle(monster.X - 1 + i % 3, monster.Y - 1 + i / 3, what, 1);
        }
        Wall(Occupancy.GuildBuild_1x1);
        Refused(R_FAIL_PATH_NOT_FOUND, eFIELD_COMMAND_TYPE.BATTLE_MONSTER, monster, 0);
        Wall(Occupancy.Empty);
        Me.Stamina = 0;
        Refused(VoyageResult.LacksStamina, eFIELD_COMMAND_TYPE.BATTLE_MONSTER, monster, 0);
        Me.Ships[2].Crew.Clear();
        Refused(R_FAIL_SHIP_CREW_NOT_FOUND_SHIP, eFIELD_COMMAND_TYPE.RESOURCE_COLLECT, spot, 2);
        Assert.Empty(Me.Fleets);

        Order(eFIELD_COMMAND_TYPE.RESOURCE_COLLECT, spot, 0);
        Assert.Null(_refusal);
        Refused(R_FAIL_SAILING_ALREADY, eFIELD_COMMAND_TYPE.RESOURCE_COLLECT,
            Nearest(thing => thing is { What: Occupancy.Resource, Kind: 2 }), 0);
        Refused(R_FAIL_TUTORIAL_RESOURCE, eFIELD_COMMAND_TYPE.RESOURCE_COLLECT, spot, 1);
        Assert.Single(Me.Fleets);
    }

    [Fact]
    public void Scouts_sail_beside_the_fleets_and_report_by_mail()
    {
        var neighbour = Nearest(thing => thing.IsHarbour);
        Order(eFIELD_COMMAND_TYPE.RECONNAISSANCE, neighbour, 0);
        Assert.Equal((null, 0), (_refusal, Assert.Single(Me.Fleets).Ships.Count));   // a ship could be at sea elsewhere
        Order(eFIELD_COMMAND_TYPE.RECONNAISSANCE, neighbour);
        Assert.Equal(VoyageResult.BoundThere, _refusal);
        for (var i = 0; i < 60 && Me.Fleets.Count > 0; i++) Pass(10);
        Assert.Empty(Me.Fleets);
        Assert.NotNull(User.Instance.mailBox.GetReconMail(neighbour.Id, SCOUT_REFRESH_SEC));
        Assert.Null(User.Instance.mailBox.GetReconMail(neighbour.Id + 1, SCOUT_REFRESH_SEC));
    }

    [Fact]
    public void The_isle_moves_for_gold_where_the_water_is_free()
    {
        var ticket = TableItemInfo.Instance.GetFromItemTicketType(eTICKET_TYPE.TICKET_TERRITORY_SPECIFIC_MOVE)!.itemKind;
        var (from, neighbour) = ((Me.IsleX, Me.IsleY), Nearest(thing => thing.IsHarbour));
        void Move(int x, int y)
        {
            SendBytes(b => b.GS_FIELD_MOVE_ISLE_REQ(x, y, ticket));
            _client.Run(0.3f);
        }
        Me.Gold = 5000;
        Move(neighbour.X + 1, neighbour.Y);
        Assert.Equal((from, 5000), ((Me.IsleX, Me.IsleY), Me.Gold));
        Move(from.IsleX, from.IsleY + 3);
        Assert.Equal((from.IsleX, from.IsleY + 3), (Me.IsleX, Me.IsleY));
        Assert.Equal((Me.IsleX, Me.IsleY, Me.Gold),
            (User.Instance.Field_Pos_X(FieldType.PVP), User.Instance.Field_Pos_Y(FieldType.PVP), User.Instance.Gold));
        Assert.True(Me.Gold < 5000);
    }

    [Fact]
    public void A_fleet_hunts_by_itself_until_it_is_called_off()
    {
        const int Whistle = 4013;
        Me.Items[Whistle] = 1;
        SendBytes(b => b.GS_ITEM_USE_REQ(b.USE_ITEM(ItemKind: Whistle, ItemNum: 1)));
        _client.Run(0.2f);
        Assert.Equal(10, User.Instance.Limits.GetUserLimitCount((int)eUSER_LIMIT_COUNTTYPE.eUSER_LIMIT_COUNTTYPE_AUTO_BATTLE));

        var prey = Nearest(MonsterOf(1));
        SendBytes(b => b.GS_FIELD_COMMAND_REQ(CommandType: (sbyte)eFIELD_COMMAND_TYPE.BATTLE_MONSTER,
            ShipIDX: Me.Ships.Select(ship => ship.Id), EndX: prey.X, EndY: prey.Y, AutoBattle: true));
        _client.Run(0.2f);
        var first = Assert.Single(Me.Fleets);
        for (var quarters = 0; quarters < 120 && _hunts.Count < 2; quarters++) Pass(15);
        Assert.Equal([0, 0], _hunts);
        var second = Assert.Single(Me.Fleets);
        Assert.NotEqual(first.Id, second.Id);
        var flagship = User.Instance.Ships.GetShipFromShipID(second.Ships[0])!;
        Assert.True(flagship.m_AutoBattle);

        second.Ships.RemoveAt(0);   // she sinks; what was won until then is told all the same
        flagship.m_AutoBattle = false;
        SendBytes(b => b.GS_AUTO_BATTLE_SET_REQ(second.Ships[0]));
        _client.Until(() => Node.FindActive("Label_NonIcon") != null
            && _client.Text("Label_NonIcon").StartsWith("Fights won by your hunters: 1."));
        for (var minutes = 0; minutes < 10; minutes++) Pass(60);
        Assert.Empty(Me.Fleets);
        Assert.Equal([0, 0, 3], _hunts);
        Assert.DoesNotContain(User.Instance.Ships._dicShipInfo.Values, ship => ship.m_AutoBattle);
    }

    [Fact]
    public void All_that_hunters_have_won_is_read_at_the_end_also_by_who_was_away_and_when_none_of_them_comes_home()
    {
        Server.Fleet hunters = new() { Prey = 1 };
        for (var unseen = 0; unseen < 2; unseen++) hunters.Hunted.Add(new() { [FLOTSAM_ITEM_KIND] = 2 });
        _client.Server.After(0, () => _client.Server.Sessions[0].At<HuntsDesk>().EndHunt(hunters, HuntEnd.Lost));
        Pass(1);
        _client.Until(() => Node.FindActive("Label_NonIcon") != null && _client.Text("Label_NonIcon").StartsWith("Fights won"));
        var found = NTextManager.Instance.GetText(TableItemInfo.Instance.Get(FLOTSAM_ITEM_KIND)!.itemName);
        Assert.Matches($"hunters: 2(.|\\n)*{found}\\s×\\s4", _client.Text("Label_NonIcon"));
        Assert.DoesNotContain(Me.Mails ?? [], mail => mail.Title == "SYSTEM_MAIL_HUNT_TITLE");
    }

    [Fact]
    public void Hunters_leave_each_other_their_prey_and_stay_at_home_when_they_are_called()
    {
        Me.Counts[(int)eUSER_LIMIT_COUNTTYPE.eUSER_LIMIT_COUNTTYPE_AUTO_BATTLE] = 50;
        (Me.Gold, Me.Stamina) = (1000, 1000);
        foreach (var ship in Me.Ships) ship.Crew = new() { [12] = 200 };
        foreach (var ship in Me.Ships.Take(2).ToArray())
        {
            var prey = Nearest(thing => MonsterOf(1)(thing) && !Me.Fleets.Exists(fleet => (fleet.ToX, fleet.ToY) == (thing.X, thing.Y)));
            SendBytes(b => b.GS_FIELD_COMMAND_REQ(CommandType: (sbyte)eFIELD_COMMAND_TYPE.BATTLE_MONSTER, ShipIDX: [ship.Id], EndX: prey.X,
                EndY: prey.Y, AutoBattle: true));
            _client.Run(0.2f);
        }
        for (var i = 0; i < 120 && _hunts.Count < 4; i++) Pass(5);
        Assert.All(_hunts, end => Assert.Equal(0, end));
        for (var i = 0; i < 60 && !Me.Fleets[0].GoesOut; i++) Pass(1);

        var called = Me.Fleets[0];
        SendBytes(b => b.GS_WORK_FIELD_RETURN_REQ(ShipGroupID: called.Id, ItemKind: 4000));
        _client.Until(() => called.GoesHome);
        Pass(called.Whole + 1);
        Assert.DoesNotContain(Me.Fleets, fleet => fleet.Ships.Contains(called.Ships[0]));

        const int Threatened = 110;
        var foe = Nearest(thing => thing is { IsHarbour: true, Kind: >= 15 });
        _client.Server.After(0, () => _client.Server.Marches.Send(foe, 1, Me, eFIELD_COMMAND_TYPE.BATTLE_USER,
            eFIELD_MOVE_GOTO.GOTO_BATTLE, 9000));
        for (var i = 0; i < 120 && Me.Fleets.Count > 0; i++) Pass(5);
        Assert.Equal(Threatened, _hunts.Last());
    }

    [Theory]
    [InlineData(eFIELD_COMMAND_TYPE.RESOURCE_COLLECT, "SYSTEM_MAIL_IN_VAIN_EMPTY")]
    [InlineData(eFIELD_COMMAND_TYPE.BATTLE_MONSTER, "SYSTEM_MAIL_IN_VAIN_BEAST")]
    public void Whoever_comes_too_late_reads_it(eFIELD_COMMAND_TYPE order, string told)
    {
        var target = Nearest(order == eFIELD_COMMAND_TYPE.RESOURCE_COLLECT ? Bread : thing => thing is { What: Occupancy.Monster, Level: 1 });
        Order(order, target, 0);
        _client.Server.Sea.Take(target, _client.Server.Sea.Left(target));
        Pass(Me.Fleets.Single().Journey + 1);
        Assert.True(Me.Fleets.Single().GoesHome);
        Assert.Equal(told, Me.Mails!.Last().Text);
    }
}
