using static GaleHarbour.GameDefine;

namespace GaleHarbour.Server;

/// <summary>
/// The great beasts that players call up with lures. Whoever has called one leads a rally of his allies against it; if nobody beats it
/// within the hour, it sinks back.
/// </summary>
public sealed class Lures(LocalServer server)
{
    const byte Stays = (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_RAID_MONSTER;

    public List<LuredBeast> All => server.State.Lured;
    public LuredBeast? At(int x, int y) => All.Find(beast => (beast.Stay.FromX, beast.Stay.FromY) == (x, y));
    /// <summary>Nobody else leads against what a lord has called.</summary>
    public bool IsForOthers(SeaThing thing, long lord) => At(thing.X, thing.Y) is { } beast && beast.Lord != lord;

    internal static SeaThing PlaceOf(LuredBeast beast) => new(Occupancy.Monster, beast.Kind,
        TableMonsterInfo.Instance.Get(beast.Kind)?.MonsterLevel ?? 1, beast.Stay.FromX, beast.Stay.FromY);

    /// <summary>How long each still stays.</summary>
    internal IEnumerable<Sight> Seen =>
        All.Select(beast => Sight.Of(server.State.Players.Find(lord => lord.Uid == beast.Lord)!, beast.Stay));

    /// <summary>A rally that is under way against one is not robbed of it.</summary>
    internal void Update()
    {
        foreach (var beast in All.ToArray())
            if (beast.Stay.End <= LocalServer.Now && !server.Rallies.All.Exists(rally =>
                (rally.Fleet.ToX, rally.Fleet.ToY) == (beast.Stay.FromX, beast.Stay.FromY))) End(beast, SeaDesk.MonsterHasLeft);
    }

    internal void Call(Player lord, Alliance alliance, NrMonsterDataInfo row, int x, int y)
    {
        var beast = new LuredBeast
        {
            Lord = lord.Uid, Kind = row.MonsterKind,
            Stay = new()
            {
                Id = server.State.NextId(), Command = eFIELD_COMMAND_TYPE.RALLY, FromX = x, FromY = y, ToX = x, ToY = y, Way = [new(x, y)],
                End = LocalServer.Now,
            },
        };
        beast.Stay.Begin(Stays, row.SummonTime);
        All.Add(beast);
        var place = PlaceOf(beast);
        server.Sea.Raise(place, LuredBeast.Size);
        server.TellSea(x, y, session =>
        {
            session.At<SeaDesk>().SendThing(place);
            session.At<FleetsDesk>().SendFleet(lord, beast.Stay);
        });
        server.Chat.SayToAllies(alliance, Person.Of(lord), "", $"{row.MonsterKind}", eCHAT_TYPE.SUMMON_RAID_MONSTER);
    }

    /// <param name="how">What those see who look on.</param>
    internal void End(LuredBeast beast, int how)
    {
        var place = PlaceOf(beast);
        All.Remove(beast);
        server.TellSea(place.X, place.Y, session => session.At<SeaDesk>().SendMonster(place, how));
        server.Sea.Sink(place, LuredBeast.Size);   // tells what comes back in its place
        server.TellSea(beast.Stay, beast.Lord, session => session.At<FleetsDesk>().ForgetFleet(beast.Stay));
    }
}
