namespace GaleHarbour.Server;

// The Empire's patrols on the sea.
public sealed partial class Session
{
    /// <summary>Below this castle level nobody could beat one, and hears nothing of them.</summary>
    const int MeetsPatrols = 5;

    internal void TellOfPatrols(int seconds)
    {
        var now = LocalServer.Now;
        if (Castle.Level >= MeetsPatrols) Send(b => b.GS_VETERAN_EMPIRE_EMERSION_NFY(now, now + seconds));
    }

    /// <summary>Where they are now, and when they come again.</summary>
    void GS_VETERAN_LIST_REQ(Fb.GS_VETERAN_LIST_REQ request)
    {
        SeaThing[] ships = [.. SeaLife.All.Where(thing => thing.IsPatrol && Sea.IsThere(thing))];
        Send(b => b.GS_VETERAN_LIST_ACK(0, Patrols.Next, ships.Select(ship => b.VECTOR2(ship.X, ship.Y)), ships.Length));
    }
}
