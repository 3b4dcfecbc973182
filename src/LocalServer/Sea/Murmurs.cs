namespace GaleHarbour.Server;

/// <summary>
/// What neighbours say at home, heard by all who look at their isles: what has just happened there, and now and then what is on their
/// minds. It travels as the key of a text, so everybody reads it in his own language.
/// </summary>
public sealed class Murmurs(LocalServer server)
{
    public enum About { Nothing, Fishing, War, Return, Spyglass, Defeat, Victory }

    const int Soon = 9, Late = 22;

    /// <summary>How many texts there are.</summary>
    static readonly Dictionary<About, int> _texts = new()
    {
        [About.Nothing] = 16, [About.Fishing] = 3, [About.War] = 3, [About.Return] = 3, [About.Spyglass] = 3,
        [About.Defeat] = 3, [About.Victory] = 3,
    };

    readonly Random _luck = new();   // of its own: the sea goes its way whoever talks
    long _next;

    public void Say(SeaThing home, About what)
    {
        if (!home.IsHarbour) return;
        var text = $"@ISLE_SAYS_{what.ToString().ToUpperInvariant()}_{_luck.Next(_texts[what]) + 1}";
        server.TellSea(home.X, home.Y, session => session.Send(b => b.GS_AITOOLTIP_ACK((short)home.X, (short)home.Y, text)));
    }

    /// <summary>Somebody whom a player looks at thinks aloud.</summary>
    internal void Update()
    {
        if (LocalServer.Now < _next) return;
        _next = LocalServer.Now + _luck.Next(Soon, Late);
        foreach (var session in server.Sessions)
        {
            if (session.At<SeaDesk>().View is not { } view) continue;
            SeaThing[] near = [.. SeaLife.All.Where(thing => thing.IsHarbour && server.Sea.BlockOf(thing.X, thing.Y) == view)];
            if (near.Length > 0) Say(near[_luck.Next(near.Length)], About.Nothing);
        }
    }
}
