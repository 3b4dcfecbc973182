namespace GaleHarbour.Server;

/// <summary>Who comes back after a long time finds a present, for a few days.</summary>
public sealed partial class Session
{
    const long LongAway = 14 * 86400, PresentWaits = 7 * 86400;

    void Welcome()
    {
        var now = LocalServer.Now;
        if (Me.SeenAt > 0 && now - Me.SeenAt >= LongAway) Me.WelcomeUntil = now + PresentWaits;
        Me.SeenAt = now;
        Send(b => b.GS_KESTRO_USERKEY_NFY($"{Me.Uid}"));   // this server is the publisher's, too
        if (Me.WelcomeUntil > now) Send(b => b.GS_SLEEP_ACCOUNT_STATUS_NFY(ReturnUser: 1, ExpireDate: Me.WelcomeUntil));
    }

    void GS_SLEEP_ACCOUNT_SUPPROT_RESULT_REQ(Fb.GS_SLEEP_ACCOUNT_SUPPROT_RESULT_REQ request)
    {
        var level = Me.WelcomeUntil > LocalServer.Now ? Castle.Level : 0;
        if (TableReturnUserSupportInfo.Instance.Of(level) is { } support)
        {
            Me.WelcomeUntil = 0;
            var items = Gain(support.listRewardData.Select(gift => new QuestReward(gift.itemKind, gift.itemCnt)));
            SendBag();
            SendStocks();
            TellNew(items);
        }
        Send(b => b.GS_SLEEP_ACCOUNT_SUPPROT_RESULT_ACK(level));
    }

    void GS_CHECK_KESTRO_PARTICIPATION_REQ(Fb.GS_CHECK_KESTRO_PARTICIPATION_REQ request) =>
        Send(b => b.GS_CHECK_KESTRO_PARTICIPATION_ACK());

    // ---- what clients report about themselves

    void GS_DEBUG_LOG_REQ(Fb.GS_DEBUG_LOG_REQ report) => Log.Warning($"{Me.Name}'s client reports: {report.LOGMESSAGE} ({report.LOGTYPE})");

    /// <summary>A player opens the bag; one that does not hold what it should is filled anew.</summary>
    void GS_INVENTORY_CHECK_NFY(Fb.GS_INVENTORY_CHECK_NFY bag)
    {
        var kinds = Me.Items.Count(item => item.Value > 0);
        if (bag.ClientCnt == kinds) return;
        Log.Warning($"{Me.Name}'s client knows {bag.ClientCnt} of {kinds} kinds of items");
        SendItems();
    }

    /// <summary>This server keeps its lords where others have their database.</summary>
    void GS_ASSET_COLLATION_REQ(Fb.GS_ASSET_COLLATION_REQ request) => Send(b =>
    {
        var client = request.ClientAsset is { } known ? b.ASSET(known.Bread, known.Wood, known.Iron, known.Silver, known.Gold) : b.ASSET();
        return b.GS_ASSET_COLLATION_ACK(client, Stocks(b), Stocks(b));
    });

    void GS_DEBUG_SERVER_REQUEST_NFY(Fb.GS_DEBUG_SERVER_REQUEST_NFY report) =>
        Log.Info($"{Me.Name}'s client answers question {report.Type} with {string.Join(", ", report.Params)}");
}
