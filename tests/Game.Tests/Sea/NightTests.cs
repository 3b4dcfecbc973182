using System.Text.Json;
using GaleHarbour.Server;
using static GaleHarbour.GameDefine;

namespace GaleHarbour.Tests;

/// <summary>What was ordered last in the evening goes on while the game is closed, as if it had stayed open.</summary>
public sealed class NightTests : IDisposable
{
    const int Minute = 60, Night = 3 * 3600, Hunts = 10, Prey = 5, ResearchDay = 53, RaceForStrength = 15;
    static readonly DateTime _evening = new(2030, 1, 2, 23, 58, 30);   // a Wednesday: research counts, and from midnight on strength

    readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    readonly TestClient _client = new();

    public void Dispose()
    {
        _client.Dispose();
        Directory.Delete(_folder, true);
    }

    [Fact]
    public void Last_orders_are_carried_out_in_the_same_way_whether_the_game_is_open_or_closed()
    {
        Clock.StepFrom(_evening);
        var evening = Path.Combine(_folder, "evening.json");
        File.WriteAllText(evening, File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Pace", "GrownLord.json"))
            .Replace("\"SavedAt\": 1893411900", $"\"SavedAt\": {new DateTimeOffset(_evening, default).ToUnixTimeSeconds()}"));
        var server = _client.OtherServer(evening, _evening);
        server.Chance = new(1);
        server.Step(1);
        server.After(0, () => Orders(server));
        server.Step(0);
        server.Save();

        var (open, saved) = (_client.OtherServer(at: _evening.AddSeconds(1)), new SaveFile(evening).Read());
        foreach (var field in typeof(State).GetFields()) field.SetValue(open.State, field.GetValue(saved));
        open.Chance = new(2);
        for (var second = 0; second < Night; second++)
        {
            open.Step(1);
            open.Step(0);   // what follows at once
        }
        var closed = _client.OtherServer(evening, _evening.AddSeconds(1));
        closed.Chance = new(2);
        closed.Step(Night);
        Assert.Equal(Text(open.State), Text(closed.State));

        var me = closed.State.Players[0];
        // The place was rich when they came: 2000, and a fifth more
        Assert.Equal((Hunts, 2400, 1), (me.Hunts.Count(hunt => hunt.Monster == Prey), me.Catches.Single().Amount, me.BossEnds.Count));
        Assert.Contains(me.Mails!, mail => mail.Title == "SYSTEM_MAIL_RALLY_TITLE");
        Assert.Contains(me.Mails!, mail => mail.Type == eMAIL_TYPE.BATTLE_CITY);
        Assert.Contains(closed.State.Booties, booty => booty.Owner == me.Uid && booty.IsUnderWay);   // it waits for him
        Assert.All((int[])[ResearchDay, RaceForStrength],
            festival => Assert.True(me.Scores.Single(score => score.Id == festival).Points > 0));
        Assert.Empty(me.Fleets);
    }

    /// <summary>The player's orders of the last minute, each to ships of its own; and somebody gets away with a piece of his.</summary>
    static void Orders(LocalServer server)
    {
        var me = server.State.Players[0];
        var (session, sea, alliance) = (server.SessionOf(me), server.Sea, server.Alliances.All[0]);
        var fleets = session.At<FleetsDesk>();
        server.Alliances.Join(alliance, Person.Of(me));
        foreach (var ship in me.Ships)
        {
            ship.Durability = ship.Row!.durability;
            ship.Crew = new() { [7] = 250 };
        }
        me.Stamina = 1000;
        (me.Wood, me.Silver) = (1_000_000, 1_000_000);
        var free = new Queue<Server.Ship>(me.Ships);
        Server.Ship[] Ships(int count) => [.. Enumerable.Range(0, count).Select(_ => free.Dequeue())];
        SeaThing Nearest(Func<SeaThing, bool> which) => sea.Nearest(me.IsleX, me.IsleY, which)!;

        var monster = Nearest(thing => thing is { What: Occupancy.Monster, Kind: Prey });
        me.Counts[(int)eUSER_LIMIT_COUNTTYPE.eUSER_LIMIT_COUNTTYPE_AUTO_BATTLE] = Hunts;
        session.At<HuntsDesk>().BeginHunt(fleets.SetSail(eFIELD_COMMAND_TYPE.BATTLE_MONSTER, Ships(2), monster), monster.Kind);

        fleets.SetSail(eFIELD_COMMAND_TYPE.RESOURCE_COLLECT, Ships(2), Nearest(thing => Sea.BonusOf(thing, LocalServer.Now) > 0));

        server.Bosses.Rise(me);
        fleets.SetSail(eFIELD_COMMAND_TYPE.BATTLE_WORLDBOSS, Ships(2), Nearest(thing => thing.IsBoss));

        fleets.SetSail(eFIELD_COMMAND_TYPE.BATTLE_USER, Ships(3), Nearest(thing => thing.IsHarbour && !server.HasTruce(thing)));

        var beast = Nearest(Rallies.IsRaid);
        var ally = alliance.Members.Keys.Select(Neighbours.HomeOf).OfType<SeaThing>().First();
        var rally = server.Rallies.Begin(ally.Id, ally, 20, alliance, beast, 600);
        server.Marches.Lead(ally, 20, rally);
        session.At<RalliesDesk>().SailWithAllies(Ships(2), eFIELD_MOVE_GOTO.GOTO_RALLY_POINT, rally.Id, null);

        server.State.Booties.Add(new()
        {
            Id = server.State.NextId(), Piece = new() { Kind = TableCraftEquipmentRecipeInfo.Instance.Keys.Cast<int>().First() },
            Owner = me.Uid, Raider = ally.Id, Start = LocalServer.Now, End = LocalServer.Now + 30 * Minute,
        });

        void Work(eCOMMAND_TYPE type, int kind, int house, int minutes) => me.Works.Add(new()
        {
            Id = server.State.NextId(), Type = type, Kind = kind, Target = me.House(house)!.Id, Start = LocalServer.Now,
            End = LocalServer.Now + minutes * Minute,
        });
        Work(eCOMMAND_TYPE.ROYALSOCIETY_SKILL_TYPE, me.Research.Keys.First(), KIND_BUILD_ROYALSOCIETY, 1);
        Work(eCOMMAND_TYPE.EXTEND_TYPE, KIND_BUILD_BARRACK, KIND_BUILD_BARRACK, 30);
    }

    static string Text(State state)
    {
        (state.SavedAt, state.SavedByClock) = (0, 0);
        foreach (var battle in state.Battles) battle.Report = [];
        return JsonSerializer.Serialize(state, StateJson.Default.State);
    }
}
