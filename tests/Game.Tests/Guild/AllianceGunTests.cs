using System.Numerics;
using GaleHarbour.Server;
using static GaleHarbour.GameDefine;

namespace GaleHarbour.Tests;

public class AllianceGunTests
{
    /// <summary>A gun tower near a player's port, and a sea wall in its reach.</summary>
    static (AllianceHouse Tower, AllianceHouse Wall) Guarded(LocalServer server, Alliance alliance, Player player)
    {
        var (x, y) = Enumerable.Range(0, 400).Select(i => (player.IsleX - 8 + i % 20, player.IsleY + 3 + i / 20))
            .First(at => server.Sea.Map.IsMovableZone(at.Item1, at.Item2, 4));
        AllianceHouse Built(int kind, int x, int y)
        {
            var house = new AllianceHouse
            {
                Id = server.State.NextId(), Kind = kind, Level = 1, X = x, Y = y, Status = AllianceHouse.Built,
                Durability = TableGuildBuildingInfo.Instance.Get(kind, 1)!.DURABILITY,
            };
            alliance.Houses.Add(house);
            return house;
        }
        return (Built(KIND_BUILD_GUILD_CANNON_TOWER, x, y), Built(KIND_BUILD_GUILD_FENCE, x + 2, y));
    }

    [Fact]
    public void A_gun_tower_fires_at_raiders_who_come_for_a_wall_and_its_holes_are_mended()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var (server, player) = (client.Server, client.Server.State.Players[0]);
        var mine = server.Alliances.All[0];
        var (tower, wall) = client.In(() => Guarded(server, mine, player));
        var (x, y, whole) = (tower.X, tower.Y, wall.Durability);
        client.In(() =>
        {
            server.Alliances.Join(mine, Person.Of(player));
            mine.Members[player.Uid].Rank = Alliances.Deputy;
            SendBytes<Fb.GS_PATCH_END_REQ>();
            GameMain.Instance.ChangeStage(typeof(FieldStage));
            return true;
        });
        client.Until(() => FieldStage._InitComplete);
        client.Run(2);   // everything in view stands there
        // They come from where the way to the wall leads past the tower
        var foe = client.In(() => server.Sea.Nearest(x, y, thing => thing.IsHarbour && !mine.Members.ContainsKey(thing.Id)
            && thing.X < x - 3 && Math.Abs(thing.Y - y) < (x - thing.X) / 2)!);
        var raid = client.In(() => server.Marches.Send(foe, 4, (wall.X, wall.Y), 0, eFIELD_COMMAND_TYPE.BATTLE_GUILD_OBJECT,
            eFIELD_MOVE_GOTO.GOTO_BATTLE, least: 50, about: mine.Id));

        // Somebody of high rank turns the guns towards them, and as soon as they are near, the player fires
        Vector2[] last = [.. Enumerable.Range(70, 30).Select(percent => SeaRoute.Until(raid.Fleet.Way, percent / 100f)[^1])];
        var angle = Enumerable.Range(0, 12).Select(turns => turns * 30)
            .MaxBy(turned => last.Count(at => GunTower.Covers(x, y, turned, at)));
        client.In(() =>
        {
            SendBytes(b => b.GS_GUILD_CANNONTOWER_ANGLE_UPDATE_REQ(x, y, angle));
            return true;
        });
        client.Until(() => tower.Aim == angle);
        client.In(() =>
        {
            GameCameraController.Instance!.SetTargetPos(new(x, 0, y));
            return true;
        });
        client.Until(() => Node.FindActive("Button_Launch") != null, atMost: 300);
        client.Tap("Button_Launch");
        client.Until(() => player.HouseNotes.Exists(note => note.IsShot));
        Assert.True(raid.Holes > 0);
        Assert.False(client.In(() => Node.FindActive("Button_Launch") != null));   // the guns are being loaded

        bool Shows() => Node.FindActive("Button_GuildRepair") is { LocalScale.X: > 0.9f };
        client.Until(() => wall.Durability < whole, atMost: 300);
        client.Until(Shows);
        client.In(() => FieldMapManager.Get(FieldType.PVP)!.fManager.GetFieldObject(wall.X, wall.Y)!.OnClick());
        client.Until(() => !Shows());   // the menu lies there
        client.In(() => UIFormManager.Instance.CloseUIForm<MainFieldSelectDlg>());
        client.Until(Shows);
        client.Run(0.2f);   // the sign finds its place
        var (hurt, silver) = (wall.Durability, player.Silver);
        client.Tap("Button_GuildRepair");
        client.Until(() => player.Silver < silver);
        Assert.True(wall.Durability > hurt);

        // The same lord comes back with a rally of another alliance: what one sees is its common fleet
        client.Until(() => tower.Loaded <= LocalServer.Now && !server.Marches.All.Contains(raid), atMost: 900);
        var again = client.In(() =>
        {
            var rally = server.Rallies.Begin(foe.Id, foe, 4, server.Alliances.All.First(others => others != mine),
                new(Occupancy.GuildBuild_1x1, wall.Kind, wall.Level, wall.X, wall.Y), 3);
            server.Marches.Lead(foe, 4, rally);
            return server.Marches.All[^1];
        });
        client.Until(() => Node.FindActive("Button_Launch") != null, atMost: 300);
        client.Tap("Button_Launch");
        client.Until(() => again.Holes > 0);
        var seen = server.Rallies.Find(again.Fleet.Rally)!.Fleet.Id;
        client.Run(1);
        Assert.Contains(Fleets.Get(seen)!.Looks, ship => ship._shipSailInfo.durabilityRatio < 1);
    }

    [Fact]
    public void Who_may_not_turn_the_guns_can_rely_on_his_allies()
    {
        const int Evenings = 3, Minutes = 90, Moment = 10;
        using var client = new TestClient();
        client.EnterPort("ann");
        var server = client.Server;
        var mine = server.Alliances.All[0];
        client.In(() => server.Alliances.Join(mine, Person.Of(server.State.Players[0])));
        HashSet<long> raids = [], hit = [];
        for (var evening = 0; evening < Evenings; evening++)
        {
            for (var passed = 0; passed < Minutes * 60; passed += Moment)
            {
                server.Step(Moment);
                foreach (var march in server.Marches.All.Where(march => Marches.IsRaid(march) && march.Fleet.Alliance == mine.Id))
                    (march.Holes > 0 ? hit : raids).Add(march.Fleet.Id);
            }
            server.Step(86_400 - Minutes * 60);
        }
        Assert.InRange(hit.Count, raids.Count / 3 + 1, raids.Count);
    }

    [Fact]
    public void Neighbours_turn_the_guns_but_not_where_a_player_has_aimed_at_these_raiders()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var (server, ann) = (client.Server, client.Server.State.Players[0]);
        var mine = server.Alliances.All[0];
        client.In(() => server.Alliances.Join(mine, Person.Of(ann)));
        mine.Members[ann.Uid].Rank = Alliances.Deputy;
        var (tower, wall) = client.In(() => Guarded(server, mine, ann));
        var foe = client.In(() => server.Sea.Nearest(wall.X, wall.Y, thing => thing.IsHarbour && !mine.Members.ContainsKey(thing.Id))!);
        bool IsTurned(bool aims)
        {
            var raid = client.In(() => server.Marches.Send(foe, 4, (wall.X, wall.Y), 0, eFIELD_COMMAND_TYPE.BATTLE_GUILD_OBJECT,
                eFIELD_MOVE_GOTO.GOTO_BATTLE, least: 150, about: mine.Id));
            var away = Enumerable.Range(0, 12).Select(turns => turns * 30)
                .First(angle => !raid.Fleet.Way.TakeLast(2).Any(place => GunTower.Covers(tower.X, tower.Y, angle, place)));
            tower.Turned = 0;   // it may be moved at once
            if (aims) client.In(() => Assert.Equal(0, server.Alliances.Turn(mine, Person.Of(ann), tower.X, tower.Y, away)));
            else tower.Aim = away;
            while (raid.Fleet.GoesOut) server.Step(4);
            var isTurned = tower.Aim != away;
            while (server.Marches.All.Contains(raid)) server.Step(60);
            return isTurned;
        }
        Assert.True(IsTurned(aims: false));
        Assert.False(IsTurned(aims: true));
    }

    [Fact]
    public void Sea_walls_that_no_gun_reached_are_moved_to_a_tower_and_then_left_to_players_who_may_choose_the_places()
    {
        const int Tower = KIND_BUILD_GUILD_CANNON_TOWER, Wall = KIND_BUILD_GUILD_FENCE;
        (int Kind, int X, int Y)[] asSaved =
        [
            (KIND_BUILD_GUILD_FORTRESS, 421, 409), (KIND_BUILD_GUILD_BUOY, 424, 404), (Tower, 427, 401), (Tower, 419, 411),
            (KIND_BUILD_GUILD_DEPOT, 415, 415), (Wall, 418, 416), (Wall, 415, 407), (Wall, 418, 405),
        ];
        using var client = new TestClient();
        client.EnterPort("ann");
        var (ann, alliances, mine) = (client.Server.State.Players[0], client.Server.Alliances, client.Server.Alliances.All[0]);
        client.In(() =>
        {
            alliances.Join(mine, Person.Of(ann));
            mine.Members[ann.Uid].Rank = Alliances.Deputy;
            var leader = alliances.LeaderOf(mine)!;
            foreach (var house in mine.Houses.ToArray()) alliances.TakeDown(mine, leader, house.Id);
            mine.Houses.Clear();
            foreach (var (i, (kind, x, y)) in asSaved.Index())
            {
                mine.Houses.Add(new() { Id = i + 1, Kind = kind, Level = 1, Status = AllianceHouse.Stored });
                mine.Points = 200;
                Assert.Equal(0, alliances.Place(mine, leader, kind, i + 1, x, y));
            }
        });
        AllianceHouse[] Reached() => [.. mine.Houses.Where(wall => wall.Kind == Wall && mine.Houses.Exists(tower => tower.Kind == Tower
            && Math.Abs(tower.X - wall.X) <= 2 && Math.Abs(tower.Y - wall.Y) <= 2))];
        void PassAnHour()   // while somebody looks on
        {
            for (var passed = 0; passed < 3600; passed += 10) client.Server.Step(10);
        }
        Assert.Empty(Reached());
        PassAnHour();
        Assert.Equal(3, Reached().Length);

        var own = Reached()[0];
        client.In(() =>
        {
            alliances.TakeDown(mine, Person.Of(ann), own.Id);
            Assert.Equal(0, alliances.Place(mine, Person.Of(ann), Wall, own.Id, 415, 407));
        });
        PassAnHour();
        Assert.Equal((415, 407), (own.X, own.Y));
    }
}
