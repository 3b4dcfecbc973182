using static GaleHarbour.GameDefine;

namespace GaleHarbour.Server;

/// <summary>The Empire's patrols: every few hours they are out for an hour, at places where anybody can find them.</summary>
public sealed class Patrols(LocalServer server)
{
    const int Stay = 3600;
    /// <summary>How long it is told that they come.</summary>
    const int Told = 120;

    bool? _out;
    long _calledUntil;

    static long Round => TableConstData.Instance.CONST_AI_VETERAN_SCHEDULE_TIME * 3600L;

    public bool AreOut => LocalServer.Now % Round < Stay || LocalServer.Now < _calledUntil;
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
        if (_out == AreOut) return;
        var comes = _out == false;
        _out = AreOut;
        foreach (var ship in SeaLife.All.Where(thing => thing.IsPatrol))
            server.TellSea(ship.X, ship.Y, session => session.At<SeaDesk>().SendThing(ship));
        if (!comes) return;
        foreach (var session in server.Sessions)
            if (session.Player != null) session.At<PatrolsDesk>().TellOfPatrols(Told);
    }
}
