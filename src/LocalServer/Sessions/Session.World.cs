namespace GaleHarbour.Server;

/// <summary>What is told of all seas.</summary>
public sealed partial class Session
{
    void GS_SERVERLIST_GET_REQ(Fb.GS_SERVERLIST_GET_REQ request)
    {
        SeaNews[] seas = [_server.Home.Within(() => SeaNews.Of(_server.Home)), .. SeaNews.Others];
        Send(b => b.GS_SERVERLIST_GET_ACK(seas.Select(sea => b.SERVER_INFO(sea.Server, GuildName: sea.Ruler, GuildNickName: sea.Tag,
            LordName: sea.Lord, ServerCreateTime: sea.Settled, NationalFlag: sea.Flag, MaxIsleLevel: sea.Highest)), request.IsShowUI));
    }

    /// <summary>The other seas are full.</summary>
    void GS_SERVER_CHANGE_REQ(Fb.GS_SERVER_CHANGE_REQ request)
    {
        Send(b => b.GS_SERVER_CHANGE_ACK(request.ServerIDTo == ServerId ? MoveToSeaResult.IsHere : MoveToSeaResult.TakesNobody,
            request.ServerIDTo));
    }
}
