namespace GaleHarbour.Server;

/// <summary>What belongs to the account: its lords, and what the player has seen or done today.</summary>
public sealed partial class Session
{
    const int MostLords = 10;

    /// <summary>The account behind this lord.</summary>
    Player Account => _server.Home.State.Players.Find(player => player.Uid == Me.Account) ?? AtHome;

    IEnumerable<Player> Lords => _server.Home.State.Players.Where(player => player == Account || player.Account == Account.Uid);

    void GS_CHECK_USER_INFO_REQ(Fb.GS_CHECK_USER_INFO_REQ request)
    {
        var key = request.UserKey;
        var other = _server.State.Players.Find(player => player.Uid == key);
        Send(b => other == null ? b.GS_CHECK_USER_INFO_ACK(R_FAIL_COMMON_WRONG_REQ)
            : b.GS_CHECK_USER_INFO_ACK(0, ServerId, other.Name, (short)CastleOf(other).Level, other.Portrait, other.SeenAt));
    }

    void GS_TERRITORY_LIST_REQ(Fb.GS_TERRITORY_LIST_REQ request) => Send(b => b.GS_TERRITORY_LIST_ACK(Lords.Select(lord =>
        b.TERRITORY(lord.Uid, lord.Name, lord.SeenAt, (short)lord.IsleX, (short)lord.IsleY,
            (short)CastleOf(lord).Level, ImageID: lord.Portrait, ServerID: ServerId))));

    /// <summary>Another lord, or a new one; the client then logs in again.</summary>
    void GS_TERRITORY_SELECT_NFY(Fb.GS_TERRITORY_SELECT_NFY request)
    {
        var (account, id) = (Account, request.UID);
        var result = Judge(id == 0 ? Lords.Count() < MostLords ? R_OK : R_FAIL_BUILD_CONDITION_POSSESSION_LIMIT
            : Lords.Any(lord => lord.Uid == id)
            ? R_OK : R_FAIL_COMMON_WRONG_REQ);
        if (result == 0 && id == 0)
        {
            var lord = Start.Player(_server.Home.State, "");
            (lord.Account, lord.Name) = (account.Uid, $"{account.Name} {Lords.Count() + 1}");
            if (_server.Home.AsksForFace) lord.Intro = 1;
            _server.Home.State.Players.Add(lord);
            id = lord.Uid;
        }
        if (result == 0) account.Chosen = id;
        Send(b => b.GS_PLAYUSER_CHANGE_ACK(result));
    }

    void GS_CHAR_DELETE_REQ(Fb.GS_CHAR_DELETE_REQ request)
    {
        var id = request.DeleteUID;
        var lord = Lords.FirstOrDefault(lord => lord.Uid == id && lord != AtHome && lord != Account);
        var result = Judge(lord == null ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result == 0) _server.Home.GiveUp(lord!);
        Send(b => b.GS_CHAR_DELETE_ACK(result, Me.Uid, id));
    }

    void GS_OUTMEMBER_COUNT_GET_REQ(Fb.GS_OUTMEMBER_COUNT_GET_REQ request) =>
        Send(b => b.GS_OUTMEMBER_COUNT_GET_ACK(Judge(R_OK), Account.Uid, Lords.Count()));

    void GS_OUTMEMBER_SET_REQ(Fb.GS_OUTMEMBER_SET_REQ request)
    {
        var result = Judge(R_OK);
        if (result == 0)
        {
            Account.LeftAt = LocalServer.Now;
            _server.Home.ShowIsle(Account);
        }
        Send(b => b.GS_OUTMEMBER_SET_ACK(result, Account.Uid, Lords.Count()));
    }

    void GS_USER_TUTORIAL_SET_REQ(Fb.GS_USER_TUTORIAL_SET_REQ request)
    {
        var step = Me.Intro = request.IsReadTutoIntro;
        Send(b => b.GS_USER_TUTORIAL_SET_ACK(0, Me.Uid, step));
        UpdateQuests();
    }

    Offset<Fb.USER_LIMITCOUNT> Limit(FlatBufferBuilder b, int type) =>
        b.USER_LIMITCOUNT(type, type == HasSailed ? Me.SailedAt : type == HasLeftAlliance ? Me.LeftAllianceAt : LocalServer.Now, Me.Counts.GetValueOrDefault(type), MaxCount: 10,
            InitTime: Me.Day * DaySeconds);

    void GS_USER_LIMIT_COUNT_GET_REQ(Fb.GS_USER_LIMIT_COUNT_GET_REQ request) => SendCounts();

    void SendCounts() => Send(b => b.GS_USER_LIMIT_COUNT_GET_ACK(Me.Counts.Keys.Select(type => Limit(b, type))));

    /// <summary>What is counted begins anew by itself, and nobody turns the clock: the client learns how it stands.</summary>
    void GS_USER_LIMIT_COUNT_INIT_REQ(Fb.GS_USER_LIMIT_COUNT_INIT_REQ request) =>
        Send(b => b.GS_USER_LIMIT_COUNT_SET_ACK(Limit(b, request.CountType)));

    void GS_CUSTOMER_OPINION_SET_REQ(Fb.GS_CUSTOMER_OPINION_SET_REQ request)
    {
        Log.Info($"{Me.Name} writes: {request.Title}");
        Send(b => b.GS_CUSTOMER_OPINION_SET_ACK(Judge(R_OK)));
    }

    void GS_SUBSCRIPTION_RESTORE_REQ(Fb.GS_SUBSCRIPTION_RESTORE_REQ request) =>
        Send(b => b.GS_SUBSCRIPTION_RESTORE_ACK(Judge(R_OK)));
}
