using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>Two lords share a sea. What one of them has begun goes on while his player is away, and the other sees it.</summary>
public sealed class AwayTests : IDisposable
{
    readonly TestClient _bob = new();
    readonly Player _ann;

    public AwayTests()
    {
        _bob.EnterSea("bob");
        using (var ann = new TestClient(_bob))
        {
            ann.EnterPort("ann");
            _ann = _bob.Server.State.Players[1];
            _ann.Ships.ForEach(ship => ship.Crew = new() { [4] = 60 });
            var spot = _bob.Server.Sea.Nearest(_ann.IsleX, _ann.IsleY, thing => thing is { What: Occupancy.Resource, Level: 1 })!;
            Send(eFIELD_COMMAND_TYPE.RESOURCE_COLLECT, 0, spot.X, spot.Y);
            Send(eFIELD_COMMAND_TYPE.BATTLE_USER, 1, Bob.IsleX, Bob.IsleY);
            ann.Until(() => _ann.Fleets.Count == 2);
        }
        _bob.Server.Sessions.First(session => session.Player == _ann).Close();
        _bob.Until(() => Isle != null);
    }

    public void Dispose() => _bob.Dispose();

    Player Bob => _bob.Server.State.Players[0];

    /// <summary>What Bob sees where Ann's isle lies.</summary>
    FieldObjBuilder? Isle => FieldMapManager.Get(FieldType.PVP)!.fManager.GetFieldObject(_ann.IsleX, _ann.IsleY)?.foBuild;

    void Send(eFIELD_COMMAND_TYPE command, int ship, int x, int y) => new FieldOrder(command, default, x, y).Send(_ann.Ships[ship].Id);

    [Fact]
    public void Her_fleets_gather_fight_and_come_home()
    {
        var stocks = Stocks();
        _bob.Until(() => User.Instance.Marches.Threats.Any());
        _bob.Until(() => Fleets.All.Any(fleet => fleet.Gathers && fleet.Owner == _ann.Uid), 120);
        _bob.Until(() => Bob.Mails?.Exists(mail => mail.Type == eMAIL_TYPE.BATTLE_CITY) == true, 200);
        _bob.Until(() => !User.Instance.Marches.Threats.Any());
        _bob.Server.Step(3600);
        _bob.Until(() => _ann.Fleets.Count == 0 && !Fleets.All.Any(fleet => fleet.Owner == _ann.Uid), 300);
        Assert.True(Stocks() > stocks);
        Assert.DoesNotContain(_bob.Server.Sessions, session => session.Player == _ann);

        long Stocks() => _ann.Bread + _ann.Wood + _ann.Silver + _ann.Gold;
    }

    [Fact]
    public void After_some_weeks_others_read_that_she_is_asleep()
    {
        var server = _bob.Server;
        _ann.SeenAt = LocalServer.Now - 15 * 86400;
        foreach (var lord in (Player[])[_ann, Bob]) server.Alliances.Join(server.Alliances.All[0], Person.Of(lord));
        _bob.Until(() => GuildManager.Instance.GetGuild().GetMemberInfoFromPersonID(_ann.Uid) is { m_i8IsSleep: 1 });
        var found = 0;
        FlatBufferReceiver.Add<Fb.GS_SEARCHUSER_ACK>(ack => found = ack.Result);
        SendBytes(b => b.GS_SEARCHUSER_REQ(_ann.Name));
        _bob.Until(() => found == R_FAIL_SEARCH_SLEEP_USER);
    }

    [Fact]
    public void Her_isle_is_seen_to_grow_to_lose_its_truce_and_to_vanish_with_her()
    {
        var (server, castle) = (_bob.Server, _ann.Buildings.Find(building => building.Kind == KIND_BUILD_CASTLE)!);
        void End(eCOMMAND_TYPE type, long target, long seconds) =>
            _ann.Works.Add(new() { Id = server.State.NextId(), Type = type, Target = target,
                End = _bob.In(() => ServerClock.Now) + seconds });
        End(eCOMMAND_TYPE.EXTEND_TYPE, castle.Id, 1);
        End(eCOMMAND_TYPE.ISLE_SHIELD_TYPE, 0, 4);
        _bob.Until(() => Isle is { level: 5, cell.shield: true });
        _bob.Until(() => Isle is { cell.shield: false });

        var (x, y) = (_ann.IsleX, _ann.IsleY);
        Server.Fleet guard = new() { Id = server.State.NextId(), Command = eFIELD_COMMAND_TYPE.RALLY, Move = RalliesDesk.Guards,
            Start = _bob.In(() => ServerClock.Now), End = _bob.In(() => ServerClock.Now) + 9999, Journey = 5, ToX = x, ToY = y };
        Bob.Fleets.Add(guard);
        _ann.Account = Bob.Uid;
        SendBytes(b => b.GS_CHAR_DELETE_REQ(DeleteUID: _ann.Uid));
        _bob.Until(() => FieldMapManager.Get(FieldType.PVP)!.fManager.GetFieldObject(x, y) == null);
        Assert.True(server.Sea.IsFree(x, y, Sea.IsleSize));
        Assert.True(guard.GoesHome);
        _bob.Until(() => !User.Instance.Marches.Threats.Any() && !Fleets.All.Any(fleet => fleet.Owner == _ann.Uid));
    }
}
