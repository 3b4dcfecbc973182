namespace GaleHarbour.Server;

/// <summary>The Empire's patrols on the sea.</summary>
sealed class PatrolsDesk : Desk
{
    /// <summary>Below this castle level nobody could beat one, and hears nothing of them.</summary>
    const int MeetsPatrols = 5;

    internal void TellOfPatrols(int seconds)
    {
        var now = LocalServer.Now;
        if (Me.Castle.Level >= MeetsPatrols) Send(b => b.GS_VETERAN_EMPIRE_EMERSION_NFY(now, now + seconds));
    }

    /// <summary>The two kinds that only large harbours beat.</summary>
    const int FirstStrong = GameDefine.MIN_VETERAN_KIND + 4;

    SeaThing[] PatrolsOut(bool strong) =>
        [.. SeaLife.All.Where(thing => thing.IsPatrol && thing.Kind >= FirstStrong == strong && Server.Sea.IsThere(thing))];

    /// <summary>Where they are now, and when they come again.</summary>
    void GS_VETERAN_LIST_REQ(Fb.GS_VETERAN_LIST_REQ request)
    {
        var ships = PatrolsOut(strong: false);
        Send(b => b.GS_VETERAN_LIST_ACK(0, Patrols.Next, ships.Select(ship => b.VECTOR2(ship.X, ship.Y)), ships.Length));
    }

    void GS_STRONG_LIST_REQ(Fb.GS_STRONG_LIST_REQ request)
    {
        var ships = PatrolsOut(strong: true);
        Send(b => b.GS_STRONG_LIST_ACK(0, Patrols.Next, ships.Select(ship => b.VECTOR2(ship.X, ship.Y)), ships.Length));
    }
}
