namespace GaleHarbour.Server;

/// <summary>Login, relogin, keep-alive, options.</summary>
public sealed partial class Session
{
    const int Denied = 4, RelogDenied = 1, LoggedInElsewhere = 2;

    void GS_LOGIN_REQ(Fb.GS_LOGIN_REQ request)
    {
        var player = _server.Accounts.Find(request.UserSN, request.AuthKey);
        var result = Judge(player == null || player.LeftAt > 0 ? Denied : 0);   // who has left takes that back first
        if (result == 0)
        {
            player!.Device = Accounts.DeviceOf(request.DeviceToken);
            Enter(_server.State.Players.Find(lord => lord.Uid == player.Chosen) ?? player);
        }
        Send(b => b.GS_LOGIN_ACK(result, I64Uid: Player?.Uid ?? 0, SrvGameTime: LocalServer.Now, SrvUTCTime: LocalServer.Now,
            ServerID: _server.Id));
        if (result != 0) return;
        Push(() => Send(b => b.GS_PATCH_START_NFY(NewAuthKey: _server.Accounts.NewKey(player!), NDTVersion: _server.TableVersions)));
    }

    void GS_PATCH_END_REQ(Fb.GS_PATCH_END_REQ request) => SendSnapshot();

    void GS_RELOGIN_REQ(Fb.GS_RELOGIN_REQ request)
    {
        var (id, key) = (request.UserID, request.AuthKey);
        var player = _server.State.Players.Find(lord => lord.Uid == id);
        // Who has changed seas meanwhile needs another harbour than the one that the client still shows
        var result = Judge(player == null || player.LeftAt > 0 || player.IsAbroad != player.SawAbroad
            || _server.Accounts.Find(player.Account == 0 ? id : player.Account, key) == null ? RelogDenied : 0);
        if (result == 0) Enter(player!);
        Send(b => b.GS_RELOGIN_ACK((sbyte)result));
        if (result == 0) Push(SendReconnectData);
    }

    /// <summary>A player is here once: an older connection ends, and whoever still sits at it is told why.</summary>
    void Enter(Player player)
    {
        _server.SignOut(player, but: this);
        if (player.IsAbroad && _server.Abroad is { } abroad && _server.Contest.CopyOf(player) is { } copy)
        {
            abroad.Take(this, _server);
            (_server, player) = (abroad, copy);
        }
        _server.GivePlace(player);
        Player = player;
        _server.Rounds.Turn();   // also for who is new here
    }

    internal void SignOut()
    {
        Send(b => b.GS_LOGOUT_NFY(LoggedInElsewhere));
        Flush();
        Close();
    }

    void GS_KEEP_ALIVE_NFY(Fb.GS_KEEP_ALIVE_NFY alive)
    {
        if (_inPort) Me.SeenAt = AtHome.SeenAt = LocalServer.Now;   // whoever still loads a patch has not been told how long he was away
        SeeCastle();
        Send(b => b.GS_KEEP_ALIVE_ACK());
        Send(b => b.GS_TIME_INFO_NFY(LocalServer.Now, LocalServer.Now));   // the client may have been busy when it was told first
    }

    /// <summary>The port is on the player's screen.</summary>
    internal bool LooksAtPort { get; set; }

    /// <summary>A castle that rises while he is elsewhere is celebrated when he is back, be it days later.</summary>
    internal void SeeCastle()
    {
        if (LooksAtPort) Me.CastleSeen = Me.Castle.Level;
    }

    void GS_DISCONNECT_REQ(Fb.GS_DISCONNECT_REQ request) => Send(b => b.GS_DISCONNECT_ACK());

    void GS_OPTION_GET_REQ(Fb.GS_OPTION_GET_REQ request) => Send(b => Me.Options is { } o
        ? b.GS_OPTION_GET_ACK(0, o.Language, PushAll: o.PushAll, PushOption: o.Push, TransLanguages: o.TransLanguages,
            OpenPrivacy: o.OpenPrivacy, UIFixed: o.UIFixed, VideoRecUI: o.VideoRecUI, NightPushAgreeTime: o.AgreedAt,
            ADPushAgreeTime: o.AgreedAt)
        : b.GS_OPTION_GET_ACK(LanguageType: -1));

    void GS_OPTION_UPDATE_REQ(Fb.GS_OPTION_UPDATE_REQ request)
    {
        const int MostPushes = 32;
        sbyte[] push = [.. request.PushOption.Take(MostPushes)];
        AtHome.Options = Me.Options = new()
        {
            Language = request.LanguageType, PushAll = request.PushAll, Push = push, TransLanguages = request.TransLanguages,
            OpenPrivacy = request.OpenPrivacy,
            UIFixed = request.UIFixed, VideoRecUI = request.VideRecUI, AgreedAt = request.UpdateAgreeTime != 0 ? LocalServer.Now
                : Me.Options?.AgreedAt ?? 0,
        };
        Send(b => b.GS_OPTION_UPDATE_ACK());
    }
}
