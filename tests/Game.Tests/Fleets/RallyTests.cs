using GaleHarbour.Server;
using static GaleHarbour.GameDefine.eEVENTCONDITION_TYPE;

namespace GaleHarbour.Tests;

/// <summary>Allies who gather their fleets, and what comes of it for each.</summary>
public sealed class RallyTests : IDisposable
{
    const int Pitch = 12;

    readonly TestClient _client = new();
    readonly TestClient _friend;
    readonly Player _ann, _bob;

    public RallyTests()
    {
        _client.EnterPort("ann");
        _friend = new(_client);
        _friend.EnterPort("bob");
        (_ann, _bob) = (_client.Server.State.Players[0], _client.Server.State.Players[1]);
        var alliance = _client.Server.Alliances.All.First();
        foreach (var player in (Player[])[_ann, _bob])
        {
            _client.Server.Alliances.Join(alliance, Person.Of(player));
            foreach (var ship in player.Ships) ship.Crew = new() { [Pitch] = 400 };
        }
        _client.Run(1);
    }

    public void Dispose()
    {
        _friend.Dispose();
        _client.Dispose();
    }

    Rally Call(SeaThing target, int choice = 0) => _client.In(() =>
    {
        SendBytes(b => b.GS_FIELD_COMMAND_RALLY_REQ((sbyte)eFIELD_COMMAND_TYPE.RALLY,
            ShipIDX: FieldOrder.Ten(_ann.Ships.Select(ship => ship.Id)),
            EndX: target.X, EndY: target.Y, WaitTime: RallyTime.Code(choice)));
        _client.Until(() => _client.Server.State.Rallies.Count == 1);
        return _client.Server.State.Rallies[0];
    });

    void BobJoins(Rally rally)
    {
        _friend.In(() =>
        {
            AssembleDetailDlg.OpenFor(rally.Id);
            return 0;
        });
        _friend.Tap("Button_Assemble");
        _friend.Tap("Button_Best");
        _friend.Tap("Button_Sailing");
        _client.Until(() => _bob.Fleets.Count == 1);
    }

    /// <summary>Ann calls, bob joins by taps, and it is over.</summary>
    void Fight(SeaThing target)
    {
        BobJoins(Call(target));
        _client.Until(() => _client.Server.State.Rallies.Count == 0, 1500);
    }

    void Do(Action act) => _client.In(() =>
    {
        act();
        return 0;
    });

    [Fact]
    public void A_patron_has_his_frame_wherever_allies_read_of_his_rally()
    {
        (_ann.Shopping.PatronPoints, _ann.Level) = (1000, 9);
        var rally = Call(_client.Server.Sea.Nearest(_ann.IsleX, _ann.IsleY, Rallies.IsRaid)!);
        Reads<AssembleDetailDlg>(() => AssembleDetailDlg.OpenFor(rally.Id));
        Reads<GuildSituationReportDlg>(GuildSituationReportDlg.OpenNews);
        Assert.Equal("Castle level 4", _friend.Text("Label_Lv"));   // not her own, which grows otherwise
        Reads<ChatSystemDlg>(() => UIFormManager.Instance.OpenUIForm<ChatSystemDlg>()!.ChangePage(eCHAT_CATEGORY.GUILD));

        void Reads<T>(Action open) where T : UIForm
        {
            _friend.In(() =>
            {
                open();
                return 0;
            });
            _friend.Until(() => _friend.In(() => UIFormManager.Instance.FindUIForm<T>()?.Node.FindOn("PatronFrame") != null));
        }
    }

    [Fact]
    public void Allies_beat_a_monster_and_each_has_his_share_of_it()
    {
        var monster = _client.Server.Sea.Nearest(_ann.IsleX, _ann.IsleY, Rallies.IsRaid)!;
        Fight(monster);
        foreach (var player in (Player[])[_ann, _bob])
        {
            Assert.True(player.Hunts is [{ Won: true, Spoils.Count: > 0 }]);
            Assert.Equal((1, 1, 1), (player.Victories, player.Deeds[(int)KILL_MONSTER], player.Deeds[(int)RAID_BATTLE_JOIN]));
        }
        Assert.NotSame(monster, _client.Server.Sea.At(monster.X, monster.Y));
        _client.Until(() => _ann.Fleets.Count + _bob.Fleets.Count == 0, 300);
    }

    [Fact]
    public void A_rally_that_has_set_out_is_the_only_fleet_that_is_left_of_all_who_came()
    {
        _friend.Tap("Button_Convert");
        _friend.Until(() => FieldStage._InitComplete);
        var rally = Call(_client.Server.Sea.Nearest(_ann.IsleX, _ann.IsleY, Rallies.IsRaid)!);
        BobJoins(rally);
        bool Seen(long fleet) => _friend.In(() => FieldMapManager.Get(FieldType.PVP)!.GetFleetCommand(fleet) != null);
        long[] Members() => [.. _client.Server.Rallies.Members(rally).Select(member => member.Fleet.Id)];
        _client.Until(() => Members().Length > 2 && Members().Count(Seen) > 1, 60);
        _client.Until(() => Seen(rally.Fleet.Id), 600);
        _client.Run(1);
        Assert.DoesNotContain(Members(), Seen);
    }

    [Fact]
    public void Who_is_in_the_alliance_knows_of_its_rally_and_who_has_left_does_not()
    {
        var alliance = _client.Server.Alliances.Of(_bob.Uid)!;
        var rally = Call(_client.Server.Sea.Nearest(_ann.IsleX, _ann.IsleY, Rallies.IsRaid)!);
        bool Knows() => _friend.In(() => User.Instance.Marches.RallyOf(rally.Id) != null);
        _friend.Until(Knows);
        _friend.In(() => SendBytes(b => b.GS_GUILD_MEMBER_LEAVE_REQ(alliance.Id, _bob.Uid)));
        _friend.Until(() => !Knows());
        _client.Server.Alliances.Join(alliance, Person.Of(_bob));
        _friend.Until(Knows);
    }

    [Fact]
    public void Allies_who_have_ships_for_it_sail_along_before_those_who_do_not()
    {
        _ann.Castle.Level = 20;
        Call(_client.Server.Sea.Nearest(_ann.IsleX, _ann.IsleY, Rallies.IsRaid)!, choice: 2);   // all of them have time for it
        long[] asked = [.. _ann.Promises.Where(promise => promise.What == Promise.Deed.JoinRally).Select(promise => promise.By)];
        int[] Castles(IEnumerable<long> lords) => [.. lords.Select(Neighbours.HomeOf).OfType<SeaThing>().Select(home => home.Level)];
        Assert.True(Castles(asked).Min() >= Castles(_client.Server.Alliances.Of(_ann.Uid)!.Members.Keys.Except(asked)).Max());
    }

    [Fact]
    public void The_nearest_allies_help_a_port_that_is_attacked_at_any_moment()
    {
        var alliance = _client.Server.Alliances.Of(_ann.Uid)!;
        _ann.Castle.Level = 20;
        _client.In(() =>
        {
            var foe = _client.Server.Sea.Nearest(_ann.IsleX, _ann.IsleY, thing => thing.IsHarbour && !alliance.Members.ContainsKey(thing.Id))!;
            _client.Server.Marches.Send(foe, 1, _ann, eFIELD_COMMAND_TYPE.BATTLE_USER, eFIELD_MOVE_GOTO.GOTO_BATTLE, 20);
            for (var i = 0; i < 2; i++) _client.Server.Sessions[0].At<ThreatsDesk>().CallAllies(alliance);   // nobody is called twice
            return 0;
        });
        long[] asked = [.. _ann.Promises.Where(promise => promise.What == Promise.Deed.GuardPort).Select(promise => promise.By)];
        Assert.NotEmpty(asked);
        Assert.Equal(alliance.Members.Keys.Select(Neighbours.HomeOf).OfType<SeaThing>().Where(_client.Server.Marches.AreHome)
            .OrderBy(home => Math.Pow(home.X - _ann.IsleX, 2) + Math.Pow(home.Y - _ann.IsleY, 2)).Take(asked.Length).Select(home => home.Id), asked);
    }

    [Theory]
    [InlineData(10, 35, 5)]
    [InlineData(1, 26, 3)]
    public void Who_has_learned_to_signal_calls_more_ships_to_a_rally(short learned, int ships, int neighbours)
    {
        const int SignalFlags = 210;
        _ann.Research[SignalFlags] = learned;
        var rally = Call(_client.Server.Sea.Nearest(_ann.IsleX, _ann.IsleY, Rallies.IsRaid)!);
        Do(() => AssembleDetailDlg.OpenFor(rally.Id));
        _client.Until(() => _client.In(() => UIFormManager.Instance.isShow<AssembleDetailDlg>()));
        Assert.EndsWith($"/{ships}", _client.Text("Label_TotalShip_Num"));
        Do(() => UIFormManager.Instance.OpenUIForm<AssembleTimeDlg>());   // for another one
        _client.Run(0.5f);
        Assert.Equal("Your last rally is still under way.", _client.Text("Label_Contents"));
        Assert.Null(UIFormManager.Instance.FindUIForm<AssembleTimeDlg>());   // or the next one would be against this one's target
        // and still there is a place for a player
        _client.Until(() => _client.Server.State.Marches.Count(march => march.Fleet.Rally == rally.Id) == neighbours, 60);
        Assert.True(_client.Server.Rallies.HasRoom(rally, Rallies.Each));
    }

    [Fact]
    public void Whoever_took_part_in_a_rally_reads_how_it_ended_though_it_never_set_out()
    {
        var rally = Call(_client.Server.Sea.Nearest(_ann.IsleX, _ann.IsleY, Rallies.IsRaid)!);
        BobJoins(rally);
        Do(() => SendBytes(b => b.GS_RALLY_CANCEL_REQ(rally.Id)));
        foreach (var player in (TestClient[])[_client, _friend])
            player.Until(() => player.In(() => User.Instance.mailBox.GetTitles(eMAIL_CATEGORY.REPORT)) is [{ title: "How your rally ended" }]);
    }

    [Fact]
    public void The_sign_over_an_isle_goes_with_the_rally_that_has_gathered_there()
    {
        _client.Tap("Button_Convert");
        _client.Until(() => FieldStage._InitComplete);
        bool IsSeen() => _client.In(() => FieldMapManager.Get(FieldType.PVP)!.Node.AllBelow<IsleNamePlate>()
            .Any(plate => plate.IsActive(IsleNamePlate.Components.Button_Assemble)));
        var rally = Call(_client.Server.Sea.Nearest(_ann.IsleX, _ann.IsleY, Rallies.IsRaid)!);
        _client.Until(IsSeen);
        Do(() => SendBytes(b => b.GS_RALLY_CANCEL_REQ(rally.Id)));
        _client.Until(() => !IsSeen());
    }

    [Fact]
    public void Whoever_would_come_too_late_for_a_rally_hears_it_and_stays()
    {
        var rally = Call(_client.Server.Sea.Nearest(_ann.IsleX, _ann.IsleY, Rallies.IsRaid)!);
        _friend.In(() =>
        {
            AssembleDetailDlg.OpenFor(rally.Id);
            return 0;
        });
        _friend.Tap("Button_Assemble");
        _friend.Tap("Button_Best");
        rally.Fleet.End = LocalServer.Now + 3;
        _friend.Tap("Button_Sailing");
        _friend.Run(0.5f);
        Assert.Equal("The rally sets out before you would be there.", _friend.Text("Label_NonIcon"));
        Assert.Empty(_bob.Fleets);
        _client.In(() =>
        {
            _client.Server.Rallies.Tell(rally);   // its leader has hurried it: now the page knows beforehand
            return 0;
        });
        _friend.Run(0.1f);
        _friend.Tap("Button_Best");
        Assert.Equal("The rally sets out before you would be there.", _friend.Text("Label_Journey"));
    }

    [Fact]
    public void Allies_who_storm_a_port_divide_what_they_find()
    {
        var alliance = _client.Server.Alliances.Of(_ann.Uid)!;
        Fight(_client.Server.Sea.Nearest(_ann.IsleX, _ann.IsleY,
            thing => thing is { IsHarbour: true, Kind: >= 15 } && !alliance.Members.ContainsKey(thing.Id))!);
        (long Bread, Player Player)[] before = [(_ann.Bread, _ann), (_bob.Bread, _bob)];
        _client.Until(() => _ann.Fleets.Count + _bob.Fleets.Count == 0, 600);
        foreach (var (bread, player) in before)
        {
            Assert.Contains("\"IsWin\":true", player.Mails!.Last().Head);
            Assert.True(player.Bread > bread);
            Assert.Equal((1, 1), (player.Victories, player.Deeds[(int)RAID_BATTLE_JOIN]));
        }
    }

    [Fact]
    public void Allies_who_have_taken_a_city_lie_in_its_harbour_together_until_one_leaves()
    {
        var city = _client.Server.Cities.Find(2)!;
        city.Stage = GameDefine.eTRADECITY_OCCUPATION.eTRADECITY_OCCUPATION_BATTLE_ACTION;
        city.Since = LocalServer.Now;
        city.NextFight = long.MaxValue;
        city.Holder = 0;
        city.Captain = 0;
        Fight(_client.Server.Cities.PlaceOf(2)!);
        Assert.Equal(_client.Server.Alliances.Of(_ann.Uid)!.Id, city.Inside);
        Assert.True(_ann.Fleets is [{ GoesHome: false }] && _bob.Fleets is [{ GoesHome: false }]);
        Do(() => SendBytes(b => b.GS_TRADECITY_TROOP_CANCLE_REQ(CityKind: 2)));
        _client.Until(() => _ann.Fleets is [{ GoesHome: true }]);
        Assert.True(_bob.Fleets is [{ GoesHome: false }]);
        _client.Run(1);
        Assert.Equal(_bob.Uid, city.Captain);
        _friend.In(() => SendBytes(b => b.GS_TRADECITY_TROOP_CANCLE_REQ(CityKind: 2)));
        _client.Until(() => _bob.Fleets is [{ GoesHome: true }]);
        _client.Run(1);
        Assert.Equal((0, 0), (city.Captain, city.Inside));   // nobody takes a city by having been there
    }

    [Fact]
    public void The_leader_sends_an_ally_home_whom_he_does_not_need()
    {
        var monster = _client.Server.Sea.Nearest(_ann.IsleX, _ann.IsleY, Rallies.IsRaid)!;
        var rally = Call(monster);
        BobJoins(rally);
        Do(() => AssembleDetailDlg.OpenFor(rally.Id));
        _client.Until(() => RallyInfo.Last?.Members.Any(member => member.UserID == _bob.Uid) == true);
        _client.Run(0.5f);
        _client.Tap(_client.In(() => Node.FindActive("Grid_AssembleList")!.AllBelow<GridItem_RallyDetail>()
            .Single(row => row.Record.UserID == _bob.Uid).Node.Find("Button_DetailInfo")!));
        _client.Tap("Button_Storage");
        _client.Tap("Button_Yes");
        _client.Until(() => _bob.Fleets is [{ GoesHome: true }]);
        Assert.Contains(rally, _client.Server.State.Rallies);
    }

    [Fact]
    public void Whoever_thinks_better_of_a_rally_has_the_bars_back()
    {
        var monster = _client.Server.Sea.Nearest(_ann.IsleX, _ann.IsleY, Rallies.IsRaid)!;
        Do(() => User.Instance.ForceMoveFieldStage(FieldType.PVP, new(monster.X, 0, monster.Y)));
        _client.Until(() => FieldMapManager.Get(FieldType.PVP)?.fManager.GetFieldObject(monster.X, monster.Y) != null);
        Do(() => FieldMapManager.Get(FieldType.PVP)!.fManager.GetFieldObject(monster.X, monster.Y)!.OnClick());
        foreach (var button in (string[])["Button_Assemble", "Button_X", "Button_Work"]) _client.Tap(button);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Against_a_building_or_an_outpost_a_rally_gathers_as_long_as_its_dialog_has_said(bool outpost)
    {
        var buoy = _client.Server.Alliances.All.First(alliance => !alliance.Members.ContainsKey(_ann.Uid)).Houses
            .First(house => house.Kind == GameDefine.KIND_BUILD_GUILD_BUOY);
        var (x, y) = (buoy.X, buoy.Y);
        if (outpost)
        {
            var post = _client.Server.Sea.Nearest(_ann.IsleX, _ann.IsleY, thing => thing.IsOutpost && !Neighbours.IsPirate(thing))!;
            (x, y) = (post.X, post.Y);
            _ann.Items[Neighbours.LicenceFor(post)] = 1;
        }
        Do(() => User.Instance.ForceMoveFieldStage(FieldType.PVP, new(x, 0, y)));
        _client.Until(() => FieldMapManager.Get(FieldType.PVP)?.fManager.GetFieldObject(x, y) != null);
        Do(() =>
        {
            FieldObject.CurFieldObject = FieldMapManager.Get(FieldType.PVP)!.fManager.GetFieldObject(x, y);
            UIFormManager.Instance.OpenUIForm<AssembleTimeDlg>();
        });
        var said = _client.Text("Label_5M");
        foreach (var button in (string[])["Button_5M", "Button_Best", "Button_Sailing"]) _client.Tap(button);
        _client.Until(() => _client.Server.State.Rallies.Count == 1);
        var fleet = _client.Server.State.Rallies[0].Fleet;
        Assert.Equal(said, $"{(fleet.End - fleet.Start) / 60} min");
        _client.Until(() => User.Instance.Marches.RallyOf(fleet.Rally) != null);
        Assert.Equal(outpost, _client.In(() => PublicMethod.IsEmpireNPC(User.Instance.Marches.RallyOf(fleet.Rally)!.otherGuildID)));
    }

    [Fact]
    public void Whoever_becomes_an_ally_while_ships_sail_against_him_gets_a_salute()
    {
        var (server, alliance) = (_client.Server, _client.Server.Alliances.Of(_ann.Uid)!);
        var port = server.Sea.Nearest(_ann.IsleX, _ann.IsleY,
            thing => thing is { IsHarbour: true, Kind: >= 15 } && !alliance.Members.ContainsKey(thing.Id))!;
        Do(() => new FieldOrder(eFIELD_COMMAND_TYPE.BATTLE_USER, eFIELD_MOVE_GOTO.GOTO_BATTLE, (short)port.X, (short)port.Y)
            .Send([.. _ann.Ships.Select(ship => ship.Id)]));
        _client.Until(() => _ann.Fleets.Count == 1);
        alliance.Members[port.Id] = new();
        _client.Until(() => _ann.Fleets[0].GoesHome, 900);
        Assert.Equal("SYSTEM_MAIL_IN_VAIN_ALLY", _ann.Mails!.Last().Text);
        Assert.Empty(server.State.Battles);
    }

    [Fact]
    public void Guards_come_along_when_the_harbour_sails_out_and_a_rally_gathers_where_it_lies()
    {
        _ann.Buildings.Find(house => house.Kind == GameDefine.KIND_BUILD_EMBASSY)!.Level = 10;
        _friend.In(() => SendBytes(b => b.GS_FIELD_COMMAND_REQ(CommandType: (sbyte)eFIELD_COMMAND_TYPE.RALLY,
            MoveType: (sbyte)eFIELD_MOVE_GOTO.GOTO_FLEET_SUPPORT,
            ShipIDX: FieldOrder.Ten(_bob.Ships.Select(ship => ship.Id)), EndX: _ann.IsleX, EndY: _ann.IsleY)));
        _client.Until(() => _bob.Fleets is [{ GoesOut: false }], 300);
        var (x, y) = (from across in Enumerable.Range(8, 12) from up in Enumerable.Range(8, 12)
                      select (X: _ann.IsleX + across, Y: _ann.IsleY + up))
            .First(at => _client.Server.Sea.Map.IsMovableZone(at.X, at.Y, Sea.IsleSize));
        Do(() => SendBytes(b => b.GS_FIELD_MOVE_ASSAULT_ISLE_REQ(CellX: x, CellY: y)));
        _client.Until(() => _ann.Outing != null);
        Assert.Equal((x, y), (_bob.Fleets[0].ToX, _bob.Fleets[0].ToY));
        var rally = Call(_client.Server.Sea.Nearest(x, y, Rallies.IsRaid)!);
        Assert.Equal((x, y), (rally.Fleet.FromX, rally.Fleet.FromY));

        Do(() => SendBytes(b => b.GS_OUTMEMBER_SET_REQ()));   // its lord closes his account
        _client.Until(() => _bob.Fleets is [{ GoesHome: true }]);
    }

    [Fact]
    public void Whoever_joins_a_rally_against_a_port_is_asked_whether_he_gives_up_his_truce()
    {
        const int Truce = 3002;
        var alliance = _client.Server.Alliances.Of(_ann.Uid)!;
        _bob.Gold = 10_000;
        _friend.In(() =>
        {
            SendBytes(b => b.GS_CITY_BUFF_USE_GOLD_REQ(ItemKind: Truce));
            return 0;
        });
        _friend.Until(() => Territory.Instance.Works.IsleStateShield());
        var rally = Call(_client.Server.Sea.Nearest(_ann.IsleX, _ann.IsleY,
            thing => thing is { IsHarbour: true, Kind: >= 15 } && !alliance.Members.ContainsKey(thing.Id))!);
        _friend.In(() =>
        {
            AssembleDetailDlg.OpenFor(rally.Id);
            return 0;
        });
        foreach (var button in (string[])["Button_Assemble", "Button_Yes", "Button_Best", "Button_Sailing"]) _friend.Tap(button);
        _client.Until(() => _bob.Fleets.Count == 1);
    }

    [Fact]
    public void Who_finds_an_ally_where_he_was_to_drive_a_stranger_away_gathers_beside_him_and_alarms_nobody()
    {
        var (server, alliance) = (_client.Server, _client.Server.Alliances.Of(_ann.Uid)!);
        var spot = server.Sea.Nearest(_ann.IsleX, _ann.IsleY,
            thing => thing.What == Occupancy.Resource
                && TableFieldResourceInfo.Instance.Get(thing.Kind) is { limitLord: > 1, resourceSize: > 10_000 })!;
        var home = server.Sea.Nearest(spot.X, spot.Y, thing => thing is { IsHarbour: true, Kind: >= 15 } && !alliance.Members.ContainsKey(thing.Id))!;
        March stranger = null!;
        server.After(0, () => stranger = server.Marches.Send(home, 1, (spot.X, spot.Y), 0, eFIELD_COMMAND_TYPE.RESOURCE_COLLECT,
            eFIELD_MOVE_GOTO.GOTO_RESOURCE));
        _client.Until(() => stranger is { Fleet.IsGathering: true }, 300);
        foreach (var (client, lord) in new[] { (_client, _ann), (_friend, _bob) })
            client.In(() => new FieldOrder(eFIELD_COMMAND_TYPE.RESOURCE_COLLECT, eFIELD_MOVE_GOTO.GOTO_RESOURCE, spot.X, spot.Y)
                .Send([.. lord.Ships.Select(ship => ship.Id)]));
        _client.Until(() => _ann.Fleets.Count + _bob.Fleets.Count == 2);
        _bob.Fleets[0].End = _ann.Fleets[0].End + 30;
        _ann.Fleets[0].Hold = 4000;   // she leaves him something
        _client.Until(() => _ann.Fleets[0].IsGathering, 300);
        Assert.Equal(0, Threats());
        _client.Until(() => _bob.Fleets[0].IsGathering, 60);
        Assert.Equal(0, Threats());
        Assert.Equal(R_OK, server.SessionOf(_bob).At<EffectsDesk>().MayHavePeace());

        int Threats()
        {
            server.After(0, server.SessionOf(_ann).At<WatchDesk>().SendWatch);   // as at a sign-in
            _client.Run(1);
            return _client.In(() => User.Instance.Marches.Threats.Count());
        }
    }

    [Theory, InlineData(true, 0), InlineData(false, 1)]
    public void Who_is_too_young_to_be_attacked_sails_in_no_rally_against_another_player(bool isYoung, int fleets)
    {
        using var other = new TestClient(_client);
        other.EnterPort("cat");
        var cat = _client.Server.State.Players[2];
        if (isYoung) _bob.Items[GameDefine.NEWCOMERS_PASS_ITEM_KIND] = 1;
        var rally = Call(new(Occupancy.Isle, -1, cat.Castle.Level, cat.IsleX, cat.IsleY));
        _friend.In(() => new FieldOrder(eFIELD_COMMAND_TYPE.RALLY, eFIELD_MOVE_GOTO.GOTO_RALLY_POINT, cat.IsleX, cat.IsleY, Value: rally.Id)
            .Send([.. _bob.Ships.Select(ship => ship.Id)]));
        _friend.Run(2);
        Assert.Equal(fleets, _bob.Fleets.Count);
    }

    [Fact]
    public void Nobody_who_would_be_in_time_is_late_because_the_leader_speeds_his_rally_up()
    {
        const int Rocket = 4015;
        _ann.Gold = 10_000;
        var rally = Call(_client.Server.Sea.Nearest(_ann.IsleX, _ann.IsleY, Rallies.IsRaid)!);
        BobJoins(rally);
        var way = _bob.Fleets[0];
        (way.End, way.Whole) = (rally.Fleet.End - 5, rally.Fleet.End - 5 - way.Start);   // he lives far away
        var end = rally.Fleet.End;
        Do(() => SendBytes(b => b.GS_WORK_ASSEMBLE_ACCELERATION_REQ(rally.Id, Rocket, 0)));
        _client.Until(() => rally.Fleet.End < end);
        _client.Until(() => rally.Fleet.GoesOut, 120);
        Assert.False(way.GoesHome);
    }

    [Fact]
    public void A_rally_is_hurried_and_called_home_as_a_whole()
    {
        _client.Tap("Button_Convert");
        _client.Until(() => FieldStage._InitComplete);
        var monster = _client.Server.Sea.Nearest(_ann.IsleX, _ann.IsleY,
            thing => Rallies.IsRaid(thing) && Math.Abs(thing.X - _ann.IsleX) > 20)!;
        _client.Tap("Button_Work");
        var rally = Call(monster);   // its page opens over the other
        _client.Tap("Button_Coordinate");
        _client.Until(UIFormManager.Instance.IsStandBy);   // he sees what it sails against
        _client.Until(() => rally.Fleet.GoesOut, 120);
        _client.Until(() => Fleets.Get(rally.Fleet.Id) != null);
        var (end, gold) = (rally.Fleet.End, _ann.Gold);
        Do(() =>
        {
            _ann.Items[Things.StrongWind] = 1;
            Inventory.Instance.SetItemNum(ItemTrace.ItemAdded, Things.StrongWind, 1);
            Shipacceleration.OpenFor(Fleets.Get(rally.Fleet.Id)!);
        });
        _client.Tap("Button_Use2");
        _client.Until(() => rally.Fleet.End < end);
        end = rally.Fleet.End;
        _client.Tap("Button_Buy2");   // the next one costs gold, and he is asked
        _client.Run(1);
        Assert.Equal((end, gold), (rally.Fleet.End, _ann.Gold));
        _client.Tap("Button_Confirm_2");
        _client.Until(() => rally.Fleet.End < end);
        Assert.All(_client.Server.State.Marches.Select(march => march.Fleet).Where(fleet => fleet.Rally == rally.Id).Concat(_ann.Fleets),
            fleet => Assert.Equal(rally.Fleet.End, fleet.End));
        _client.Tap("Button_X");

        // Of a rally that somebody else has sped up only the watchtower may tell
        var (own, sooner) = (_ann.Fleets[0].Id, rally.Fleet.End - 1);
        _client.Server.Sessions.First(session => session.Player == _ann).Send(b => b.GS_WT_RALLY_TROOP_GET_ACK(false,
            [b.WT_STATUS_REPORT(WTActionType: (short)eWT_ACTION_TYPE.eRALLY_ATTACK, IsMyAction: true, RallyID: rally.Id,
                StartTime: LocalServer.Now, CompleteTime: sooner, TotalTime: rally.Fleet.Whole)]));
        _client.Until(() => Fleets.Get(own)!.End == sooner);

        // Its leader hears of its end wherever he is
        Do(() => User.Instance.ForceMoveFieldStage(new(_ann.IsleX < 400 ? 700 : 100, 0, _ann.IsleY < 400 ? 700 : 100)));
        var sea = _client.Server.Sessions.First(session => session.Player == _ann).At<SeaDesk>();
        _client.Until(() => !sea.Sees(rally.Fleet));
        Do(() => GameMain.Instance.ChangeStage(typeof(TerritoryStage)));
        _client.Until(() => GameMain.IsTerritoryStage);
        Do(() => ReturnPortDlg.OpenFor(rally.Fleet.Id, rally.Id));
        _client.Tap("Button_Buy");
        _client.Until(() => _ann.Fleets is [{ GoesHome: true }]);
        Assert.Empty(_client.Server.State.Rallies);
        _client.Until(() => Fleets.Mine.Count() == 1 && User.Instance.Marches.WatchInfos.Count == 0);
    }

    [Fact]
    public void A_port_takes_in_no_more_allies_than_its_embassy_has_room_for()
    {
        void Help() => _friend.In(() =>
        {
            SendBytes(b => b.GS_FIELD_COMMAND_REQ(CommandType: (sbyte)eFIELD_COMMAND_TYPE.RALLY,
                MoveType: (sbyte)eFIELD_MOVE_GOTO.GOTO_FLEET_SUPPORT,
                ShipIDX: FieldOrder.Ten(_bob.Ships.Select(ship => ship.Id)), EndX: _ann.IsleX, EndY: _ann.IsleY));
            return 0;
        });
        Help();
        _friend.Run(2);
        Assert.Contains("room for only", _friend.Text("Label_Contents"));
        Assert.Empty(_bob.Fleets);
        _ann.Buildings.Find(house => house.Kind == GameDefine.KIND_BUILD_EMBASSY)!.Level = 30;

        var home = _client.Server.Sea.Nearest(_ann.IsleX, _ann.IsleY, thing => thing.IsHarbour)!;
        var guard = _client.In(() => _client.Server.Marches.Send(home, 1, (_ann.IsleX, _ann.IsleY), 0, eFIELD_COMMAND_TYPE.RALLY,
            eFIELD_MOVE_GOTO.GOTO_FLEET_SUPPORT));
        guard.Fleet.Ships = [.. Enumerable.Range(1, Rallies.MostShips)];   // nor is there any berth left
        Help();
        _friend.Run(2);
        Assert.Empty(_bob.Fleets);
        guard.Fleet.Ships = [];
        Help();
        _client.Until(() => _bob.Fleets.Count == 1);
        _client.Until(() => _client.In(() => User.Instance.Marches.HaveSupportWatchInfo()));

        var helpers = _client.In(() =>   // neighbours who are called keep to it, too
        {
            _client.Server.Marches.Send(home, 1, _ann, eFIELD_COMMAND_TYPE.BATTLE_USER, eFIELD_MOVE_GOTO.GOTO_BATTLE, 900);
            int Come(int guests)
            {
                guard.Fleet.Ships = [.. Enumerable.Range(1, guests)];
                _client.Server.Sessions[0].At<ThreatsDesk>().BringHelp(Person.Of(_bob), home);
                return _client.Server.Marches.All.Count(march => march.Player == _ann.Uid && !Marches.IsAttack(march));
            }
            return (Come(guests: Rallies.MostShips), Come(guests: 0));
        });
        Assert.Equal((0, 1), helpers);
    }

    [Fact]
    public void A_rally_against_a_player_is_seen_from_his_watchtower_when_it_sets_out_and_until_it_turns_round()
    {
        _friend.In(() => SendBytes(b => b.GS_GUILD_MEMBER_LEAVE_REQ(_client.Server.Alliances.Of(_bob.Uid)!.Id, _bob.Uid)));
        _client.Until(() => _client.Server.Alliances.Of(_bob.Uid) == null);
        var rally = Call(new(Occupancy.Isle, -1, _bob.Castle.Level, _bob.IsleX, _bob.IsleY));
        bool Comes() => _friend.In(() => User.Instance.Marches.Threats.Any());
        bool MeetsHelp() => _client.In(() => _client.Server.SessionOf(_bob).At<WatchDesk>().Attacker != null);
        _client.Run(1);
        Assert.False(Comes() || MeetsHelp());
        rally.Fleet.End = LocalServer.Now;
        _client.Until(Comes);
        Assert.True(MeetsHelp());
        Assert.Equal("Rally against you", _friend.In(() => User.Instance.Marches.Threats.First().What));
        _client.Server.After(0, () => _client.Server.Rallies.CallOff(rally));
        _client.Until(() => !Comes());
    }

    [Fact]
    public void Who_gathers_is_warned_of_another_player_who_comes_for_it_until_he_has_left()
    {
        _friend.In(() => SendBytes(b => b.GS_GUILD_MEMBER_LEAVE_REQ(_client.Server.Alliances.Of(_bob.Uid)!.Id, _bob.Uid)));
        _client.Until(() => _client.Server.Alliances.Of(_bob.Uid) == null);
        var spot = _client.Server.Sea.Nearest(_bob.IsleX, _bob.IsleY, thing => thing is { What: Occupancy.Resource, Level: 1 })!;
        bool Send(Player lord) => SendBytes(b => b.GS_FIELD_COMMAND_REQ(CommandType: (sbyte)eFIELD_COMMAND_TYPE.RESOURCE_COLLECT,
            ShipIDX: FieldOrder.Ten([lord.Ships[0].Id]), EndX: spot.X, EndY: spot.Y));
        _friend.In(() => Send(_bob));
        _client.Until(() => _bob.Fleets is [{ IsGathering: true }], 120);
        _client.In(() => Send(_ann));
        _client.Until(() => _friend.In(() => User.Instance.Marches.Threats.FirstOrDefault()?.What) == "Coming for your catch");
        _friend.In(() => SendBytes(b => b.GS_FIELD_COMMAND_WITHDRAW_RESOURCE_REQ(_bob.Fleets[0].Id)));
        _client.Until(() => !_friend.In(() => User.Instance.Marches.Threats.Any()));
    }

    [Fact]
    public void A_fleet_that_guards_an_allys_port_fights_for_it()
    {
        var (alliance, sea) = (_client.Server.Alliances.Of(_ann.Uid)!, _client.Server.Sea);
        SeaThing Near(bool ally) => sea.Nearest(_ann.IsleX, _ann.IsleY,
            thing => thing is { IsHarbour: true, Kind: >= 15 } && alliance.Members.ContainsKey(thing.Id) == ally)!;
        var port = Near(ally: true);
        foreach (var ship in _ann.Ships) ship.Crew[Pitch] = 200;   // its embassy is small
        _client.In(() =>
        {
            SendBytes(b => b.GS_FIELD_COMMAND_REQ(CommandType: (sbyte)eFIELD_COMMAND_TYPE.RALLY,
                MoveType: (sbyte)eFIELD_MOVE_GOTO.GOTO_FLEET_SUPPORT,
                ShipIDX: FieldOrder.Ten(_ann.Ships.Select(ship => ship.Id)), EndX: port.X, EndY: port.Y));
            return 0;
        });
        _client.Until(() => _ann.Fleets is [{ GoesOut: false }], 600);
        _friend.In(() => SendBytes(b => b.GS_FIELD_COMMAND_REQ(CommandType: (sbyte)eFIELD_COMMAND_TYPE.RECONNAISSANCE,
            ShipIDX: new long[10], EndX: port.X, EndY: port.Y)));
        _client.Until(() => _bob.Mails is [.., { Type: eMAIL_TYPE.RECON_CITY }], 600);
        Assert.Contains($"\"LordName\":\"{_ann.Name}\"", _bob.Mails!.Last().Param);   // scouts see the guards, too
        _client.Server.After(0, () => _client.Server.Marches.Send(Near(ally: false), 3, (port.X, port.Y), 0,
            eFIELD_COMMAND_TYPE.BATTLE_USER, eFIELD_MOVE_GOTO.GOTO_BATTLE));
        _client.Until(() => _ann.Mails is [.., { Type: eMAIL_TYPE.BATTLE_CITY }], 600);
        Assert.Contains("\"IsWin\":true", _ann.Mails!.Last().Head);
        Assert.True(sea.Left(port) > 0);
        var (fleet, whole) = (_ann.Fleets[0], _ann.Fleets[0].Journey);
        Do(() => ReturnPortDlg.OpenFor(fleet.Id));
        _client.Tap("Button_Buy");
        _client.Until(() => fleet.GoesHome);
        Assert.Equal(whole, fleet.Whole);   // however short its stay was
    }

    [Fact]
    public void Allies_who_attack_the_same_port_wait_for_each_other_and_fight_as_one()
    {
        var (server, alliance) = (_client.Server, _client.Server.Alliances.Of(_ann.Uid)!);
        _client.Tap("Button_Convert");
        _client.Until(() => FieldStage._InitComplete);
        var port = server.Sea.Nearest(_ann.IsleX, _ann.IsleY,
            thing => thing is { IsHarbour: true, Kind: >= 15 } && !alliance.Members.ContainsKey(thing.Id))!;
        Do(() => GameCameraController.Instance!.SetPosition(new(port.X, 0, port.Y), false));
        void Attack(TestClient client, IEnumerable<Server.Ship> ships) => client.In(() =>
        {
            new FieldOrder(eFIELD_COMMAND_TYPE.BATTLE_USER, eFIELD_MOVE_GOTO.GOTO_BATTLE, (short)port.X, (short)port.Y)
                .Send([.. ships.Select(ship => ship.Id)]);
            return 0;
        });
        Attack(_client, _ann.Ships.Skip(1));
        _client.Until(() => _ann.Fleets.Count == 1);
        _client.Run(10);
        Attack(_friend, _bob.Ships);
        Attack(_client, _ann.Ships.Take(1));
        Do(() => SendBytes(b => b.GS_CHAT_GUILD_SEND_REQ((byte)eCHAT_TYPE.COORD_SHARE, Param: $"{port.X}&{port.Y}")));
        _client.Until(() => server.State.Marches.Exists(march => march.With == _ann.Uid));

        _client.Tap("Button_JointBattle");
        _client.Until(() => _client.In(() => RallyInfo.Joint is { Members: [{ Leads: true }, _, _, ..] } joint
            && joint.Leader == _ann.Uid && _client.Text("Label_TotalPopulation_Num") == $"{joint.Members.Length}"));
        _client.Until(() => _ann.Fleets[0].Move == (byte)eFIELD_MOVE_COMBAT.COMBAT_COMMON, 300);
        Assert.True(_ann.Fleets[0].End > _bob.Fleets[0].End);   // he is still on his way
        var begins = _ann.Fleets[0].End;
        Do(() => SendBytes(b => b.GS_READY_BATTLE_RENEW_REQ(_ann.Fleets[0].Id, (short)port.X, (short)port.Y)));
        _client.Until(() => _ann.Fleets[0].End > begins);
        _client.Until(() => _ann.Fleets[0].GoesHome && _bob.Fleets[0].GoesHome, 300);
        Assert.Single(_ann.Mails!, letter => letter.Battle == _bob.Mails!.Last().Battle);   // for both of her fleets
        _client.Until(() => _client.In(() => !FieldMapMono.IsJointBattle(port.X, port.Y)));
        Assert.All(server.State.Marches.Where(march => march.With != 0), march => Assert.True(march.Fleet.GoesHome));
    }
}
