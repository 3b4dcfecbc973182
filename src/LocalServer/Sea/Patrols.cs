using static GaleHarbour.GameDefine;

namespace GaleHarbour.Server;

/// <summary>The Empire's patrols: every few hours they are out for an hour, at places where anybody can find them.</summary>
public sealed class Patrols(LocalServer server)
{
    const int Stay = 3600;
    /// <summary>How long it is told that they come.</summary>
    const int Told = 120;

    bool? _out;
    /// <summary>Ships that have stayed for somebody who sails against them.</summary>
    SeaThing[] _late = [];
    long _calledUntil;

    static long Round => TableConstData.Instance.CONST_AI_VETERAN_SCHEDULE_TIME * 3600L;

    public bool AreOut => LocalServer.Now % Round < Stay || LocalServer.Now < _calledUntil;
    /// <summary>Whether one of them is there: it does not run from a fleet that is on its way to it.</summary>
    public bool Has(SeaThing ship) => AreOut
        || server.State.Players.Exists(lord => lord.Fleets.Exists(fleet => fleet.IsBoundFor(ship)));
    /// <summary>Seconds until they come again.</summary>
    public static long Next => Round - LocalServer.Now % Round;

    /// <summary>Somebody has been told to look for one: they are there before their time.</summary>
    public void Call()
    {
        if (!AreOut) _calledUntil = LocalServer.Now + Stay;
        Update();
    }

    internal void Update()
    {
        if (_out == AreOut)
        {
            if (Array.Exists(_late, ship => !Has(ship))) Tell(_late);
            return;
        }
        var comes = _out == false;
        _out = AreOut;
        Tell([.. SeaLife.All.Where(thing => thing.IsPatrol)]);
        if (!comes) return;
        foreach (var session in server.Sessions)
            if (session.Player != null) session.At<PatrolsDesk>().TellOfPatrols(Told);
    }

    void Tell(SeaThing[] ships)
    {
        foreach (var ship in ships.Where(server.Sea.HasPlace))
            server.TellSea(ship.X, ship.Y, session => session.At<SeaDesk>().SendThing(ship));
        _late = AreOut ? [] : Array.FindAll(ships, server.Sea.IsThere);
    }
}
