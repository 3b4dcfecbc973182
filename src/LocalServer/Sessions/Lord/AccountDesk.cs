namespace GaleHarbour.Server;

/// <summary>What belongs to the account: its lords, and what the player has seen or done today.</summary>
sealed class AccountDesk : Desk
{
    const int MostLords = 10;

    /// <summary>The account behind this lord.</summary>
    internal Player Account => Server.Home.State.Players.Find(player => player.Uid == Me.Account) ?? Session.AtHome;

    IEnumerable<Player> Lords => Server.Home.State.Players.Where(player => player == Account || player.Account == Account.Uid);

    /// <summary>A coupon works once for all lords together, also when one is given up.</summary>
    internal bool Redeem(string code) => !Lords.Any(lord => lord.Coupons.Contains(code)) && Account.Coupons.Add(code);

    void GS_CHECK_USER_INFO_REQ(Fb.GS_CHECK_USER_INFO_REQ request)
    {
        var key = request.UserKey;
        var other = Server.State.Players.Find(player => player.Uid == key);
        Send(b => other == null ? b.GS_CHECK_USER_INFO_ACK(R_FAIL_COMMON_WRONG_REQ)
            : b.GS_CHECK_USER_INFO_ACK(0, Server.Id, other.Name, (short)other.Castle.Level, other.Portrait, other.SeenAt));
    }

    void GS_TERRITORY_LIST_REQ(Fb.GS_TERRITORY_LIST_REQ request) => Send(b => b.GS_TERRITORY_LIST_ACK(Lords.Select(lord =>
        b.TERRITORY(lord.Uid, lord.Name, LogoutTime: lord.SeenAt, PosX: (short)lord.IsleX, PosY: (short)lord.IsleY,
            IsleLevel: (short)lord.Castle.Level, ImageID: lord.Portrait, ServerID: Server.Id))));

    /// <summary>Another lord, or a new one; the client then logs in again.</summary>
    void GS_TERRITORY_SELECT_NFY(Fb.GS_TERRITORY_SELECT_NFY request)
    {
        var (account, id) = (Account, request.UID);
        var result = Judge(id == 0 ? Lords.Count() < MostLords ? R_OK : R_FAIL_BUILD_CONDITION_POSSESSION_LIMIT
            : Lords.Any(lord => lord.Uid == id)
            ? R_OK : R_FAIL_COMMON_WRONG_REQ);
        if (result == 0 && id == 0)
        {
            var lord = Start.Player(Server.Home.State, "");
            lord.Account = account.Uid;
            lord.Name = Enumerable.Range(2, int.MaxValue - 2).Select(number => $"{account.Name} {number}")
                .First(name => !LordDesk.IsTaken(Server.Home.State, name));
            if (Server.Home.AsksForFace) lord.Intro = 1;
            Server.Home.State.Players.Add(lord);
            id = lord.Uid;
        }
        if (result == 0) account.Chosen = id;
        Send(b => b.GS_PLAYUSER_CHANGE_ACK(result));
    }

    void GS_CHAR_DELETE_REQ(Fb.GS_CHAR_DELETE_REQ request)
    {
        var id = request.DeleteUID;
        var lord = Lords.FirstOrDefault(lord => lord.Uid == id && lord != Session.AtHome && lord != Account);
        var result = Judge(lord == null ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result == 0) Server.Home.GiveUp(lord!);
        Send(b => b.GS_CHAR_DELETE_ACK(result, Me.Uid, id));
    }

    void GS_OUTMEMBER_COUNT_GET_REQ(Fb.GS_OUTMEMBER_COUNT_GET_REQ request) =>
        Send(b => b.GS_OUTMEMBER_COUNT_GET_ACK(Judge(R_OK), Account.Uid, Lords.Count()));

    void GS_OUTMEMBER_SET_REQ(Fb.GS_OUTMEMBER_SET_REQ request)
    {
        var result = Judge(R_OK);
        if (result == 0)
        {
            foreach (var lord in Lords)
            {
                var his = Server.Home.SessionOf(lord);
                if (lord.Outing != null) his.At<OutingDesk>().EndOuting();   // those who guard it come along
                lord.LeftAt = LocalServer.Now;
                Server.Home.ShowIsle(lord);
                foreach (var guard in his.At<RalliesDesk>().GuardsAt(lord.IsleX, lord.IsleY)) guard.TurnBack(Server.Home);
            }
        }
        Send(b => b.GS_OUTMEMBER_SET_ACK(result, Account.Uid, Lords.Count()));
    }

    void GS_USER_TUTORIAL_SET_REQ(Fb.GS_USER_TUTORIAL_SET_REQ request)
    {
        var step = Me.Intro = request.IsReadTutoIntro;
        Send(b => b.GS_USER_TUTORIAL_SET_ACK(0, Me.Uid, step));
        At<QuestsDesk>().UpdateQuests();
    }

    internal Offset<Fb.USER_LIMITCOUNT> Limit(FlatBufferBuilder b, int type) => b.USER_LIMITCOUNT(type,
        type == OutingDesk.HasSailed ? Me.SailedAt : type == AllianceDesk.HasLeftAlliance ? Me.LeftAllianceAt : LocalServer.Now,
        Me.Counts.GetValueOrDefault(type), MaxCount: 10, InitTime: Me.Day * OneDay);

    void GS_USER_LIMIT_COUNT_GET_REQ(Fb.GS_USER_LIMIT_COUNT_GET_REQ request) => SendCounts();

    internal void SendCounts() => Send(b => b.GS_USER_LIMIT_COUNT_GET_ACK(Me.Counts.Keys.Select(type => Limit(b, type))));

    /// <summary>What is counted begins anew by itself, and nobody turns the clock: the client learns how it stands.</summary>
    void GS_USER_LIMIT_COUNT_INIT_REQ(Fb.GS_USER_LIMIT_COUNT_INIT_REQ request) =>
        Send(b => b.GS_USER_LIMIT_COUNT_SET_ACK(Limit(b, request.CountType)));

    /// <summary>Whoever runs the server reads it in the log, a line for each letter.</summary>
    void GS_CUSTOMER_OPINION_SET_REQ(Fb.GS_CUSTOMER_OPINION_SET_REQ request)
    {
        const int LongestTitle = 40, Longest = 500;   // as the form has it
        static string Line(string text, int most) => string.Concat(text.Take(most).Select(letter => char.IsControl(letter) ? ' ' : letter));
        var result = Judge(Server.Chat.LetterPace.Allows(Me.Uid) ? R_OK : R_FAIL_COMMON_WRONG_REQ);
        if (result == 0) Log.Info($"{Me.Name} writes: {Line(request.Title, LongestTitle)}: {Line(request.Contents, Longest)}");
        Send(b => b.GS_CUSTOMER_OPINION_SET_ACK(result));
    }

    void GS_SUBSCRIPTION_RESTORE_REQ(Fb.GS_SUBSCRIPTION_RESTORE_REQ request) =>
        Send(b => b.GS_SUBSCRIPTION_RESTORE_ACK(Judge(R_OK)));

    // ---- what clients report about themselves

    void GS_DEBUG_LOG_REQ(Fb.GS_DEBUG_LOG_REQ report) => Log.Warning($"{Me.Name}'s client reports: {report.LOGMESSAGE} ({report.LOGTYPE})");

    /// <summary>A player opens the bag; one that does not hold what it should is filled anew.</summary>
    void GS_INVENTORY_CHECK_NFY(Fb.GS_INVENTORY_CHECK_NFY bag)
    {
        var kinds = Me.Items.Count(item => item.Value > 0);
        if (bag.ClientCnt == kinds) return;
        Log.Warning($"{Me.Name}'s client knows {bag.ClientCnt} of {kinds} kinds of items");
        Session.SendItems();
    }

    /// <summary>This server keeps its lords where others have their database.</summary>
    void GS_ASSET_COLLATION_REQ(Fb.GS_ASSET_COLLATION_REQ request) => Send(b =>
    {
        var client = request.ClientAsset is { } known ? b.ASSET(known.Bread, known.Wood, known.Iron, known.Silver, known.Gold) : b.ASSET();
        return b.GS_ASSET_COLLATION_ACK(client, Stocks(b), Stocks(b));
    });

    void GS_DEBUG_SERVER_REQUEST_NFY(Fb.GS_DEBUG_SERVER_REQUEST_NFY report) =>
        Log.Info($"{Me.Name}'s client answers question {report.Type} with {string.Join(", ", report.Params)}");

    // ---- other seas

    void GS_SERVERLIST_GET_REQ(Fb.GS_SERVERLIST_GET_REQ request)
    {
        SeaNews[] seas = [Server.Home.Within(() => SeaNews.Of(Server.Home)), .. SeaNews.Others];
        Send(b => b.GS_SERVERLIST_GET_ACK(seas.Select(sea => b.SERVER_INFO(sea.Server,
            Status: sea.Server == LocalServer.HomeId ? (byte)0 : MoveToSeaResult.Full, GuildName: sea.Ruler, GuildNickName: sea.Tag,
            LordName: sea.Lord, ServerCreateTime: sea.Settled, NationalFlag: sea.Flag, MaxIsleLevel: sea.Highest)), request.IsShowUI));
    }

    /// <summary>The other seas are full.</summary>
    void GS_SERVER_CHANGE_REQ(Fb.GS_SERVER_CHANGE_REQ request)
    {
        Send(b => b.GS_SERVER_CHANGE_ACK(request.ServerIDTo == Server.Id ? MoveToSeaResult.IsHere : MoveToSeaResult.TakesNobody,
            request.ServerIDTo));
    }
}
