namespace GaleHarbour.Server;

/// <summary>What is told of this sea to those who look at all.</summary>
public sealed partial class Session
{
    /// <summary>Whoever holds most cities rules it; of equals the stronger alliance.</summary>
    void GS_SERVERLIST_GET_REQ(Fb.GS_SERVERLIST_GET_REQ request)
    {
        var ruler = Alliances.All.MaxBy(alliance => (Towns.All.Count(city => city.Holder == alliance.Id), PowerOf(alliance)));
        var highest = Math.Max(Person.AllNeighbours.Max(lord => lord.Level), _server.State.Players.Max(me => CastleOf(me).Level));
        Send(b => b.GS_SERVERLIST_GET_ACK([b.SERVER_INFO(ServerId, GuildName: ruler?.Name ?? "", GuildNickName: ruler?.Tag ?? "",
            LordName: ruler == null ? "" : Alliances.LeaderOf(ruler)?.Name ?? "",
            ServerCreateTime: Alliances.All.Select(alliance => alliance.Founded).DefaultIfEmpty(LocalServer.Now).Min(),
            NationalFlag: ruler?.NationalFlag ?? 1, MaxIsleLevel: highest)], request.IsShowUI));
    }

    /// <summary>There is only this sea.</summary>
    void GS_SERVER_CHANGE_REQ(Fb.GS_SERVER_CHANGE_REQ request)
    {
        const int IsHere = -5001;
        Send(b => b.GS_SERVER_CHANGE_ACK(request.ServerIDTo == ServerId ? IsHere : Refusal.Unknown, request.ServerIDTo));
    }
}
