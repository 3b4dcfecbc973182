using static GaleHarbour.Things;

namespace GaleHarbour.Server;

/// <summary>What players buy from their purse: gold at once, packages by mail.</summary>
sealed class ShopDesk : Desk
{
    const int PointsLast = 365 * OneDay;
    /// <summary>A castle that stands after the first evening, and the time from one evening to the next.</summary>
    internal const int WindowFromCastle = 10, Evening = 20 * 60 * 60;

    internal void TellShops(bool open) => Send(b => b.GS_SHOP_STATUS_NFY(open));

    /// <summary>Sales of gold, by the price that buys them.</summary>
    static IEnumerable<(NrGoldShopPriceInfoData Price, NrItemDataInfo Gold)> GoldSales =>
        from kind in Enumerable.Range(1, 20)
        let sale = (Price: TableGoldShopPriceInfo.Instance.GetByType(kind), Gold: TableItemInfo.Instance.Get(PinchOfGold + kind - 1))
        where sale is { Price: not null, Gold: not null }
        select (sale.Price!, sale.Gold!);

    /// <summary>What a price buys in gold; a price that no sale has buys as much as it is worth by itself.</summary>
    internal static long GoldFor(int price) => GoldSales.FirstOrDefault(sale => sale.Price.PriceBase == price).Gold?.Amount ?? price;

    void GS_SHOP_GOLD_LIST_GET_REQ(Fb.GS_SHOP_GOLD_LIST_GET_REQ request)
    {
        var result = Judge(R_OK);
        Send(b => b.GS_SHOP_GOLD_LIST_GET_ACK(result, GoldSales.Select(sale =>
            b.SHOP_ITEM_GOLD(sale.Price.PriceKind, sale.Gold.itemKind, 1, 0, sale.Price.PriceBase))));
        Push(SendGoldBought);
    }

    void SendGoldBought() => Send(b => b.GS_SHOP_GOLD_PURCHASE_INFO_NFY(0, Me.Shopping.GoldBought));

    void GS_SHOP_GOLD_PURCHASE_REQ(Fb.GS_SHOP_GOLD_PURCHASE_REQ request)
    {
        var (kind, key) = (request.ShopItemId, request.PaymentKey);
        var (price, gold) = GoldSales.FirstOrDefault(sale => sale.Price.PriceKind == kind);
        var result = Judge(price == null ? R_FAIL_COMMON_WRONG_REQ : Me.Purse.Holds(price.PriceBase) ? R_OK : ShopResult.TooPoor);
        if (result == 0)
        {
            Me.Purse.Money -= price!.PriceBase;
            Me.Gold += gold.Amount;
            Me.Shopping.GoldBought += gold.Amount;
        }
        Send(b => b.GS_SHOP_GOLD_PURCHASE_NFY(result, kind, gold?.itemKind ?? 0, Stocks(b)));
        Push(() =>
        {
            if (result == 0) SendGoldBought();
            if (result == 0) At<PatronsDesk>().AddPatronPoints(price!.PriceBase);
            TellPaid(key);   // settled either way: nothing is left to be asked for again
        });
    }

    internal void TellPaid(string key) => Send(b => b.GS_COMPLETE_PAYMENTKEY_NFY(key));

    // ---- packages

    /// <summary>When the specials change.</summary>
    void GS_USER_CUSTOMIZED_SHOP_TIME_GET_REQ(Fb.GS_USER_CUSTOMIZED_SHOP_TIME_GET_REQ request) =>
        Send(b => b.GS_USER_CUSTOMIZED_SHOP_TIME_GET_ACK(0, Me.Uid, Offer.NextWeek));

    /// <summary>How often the player has bought a package this week.</summary>
    internal int BoughtThisWeek(int package) => Me.Shopping.Week == Offer.ThisWeek ? Me.Shopping.Bought.GetValueOrDefault(package) : 0;

    internal bool CanBuy(Offer offer) => offer.Shelf == Shelf.Stores ? SpecialStore?.Packages.Contains(offer.Kind) == true
        && !HasBought(offer.Kind)
        : offer.Shelf == Shelf.Mail ? At<MailDesk>().Mails.Exists(mail => mail.Offer == offer.Kind && !mail.IsPaid)
        : offer.Shelf != Shelf.Free && offer.IsOut && (offer.Limit == 0 || BoughtThisWeek(offer.Kind) < offer.Limit);

    internal bool CanPay(Offer offer) => offer.Shelf == Shelf.Points ? ShopPoints >= offer.Price : Me.Purse.Holds(offer.Price);

    /// <summary>
    /// What the shop shows by itself when the player comes: a special of this week that he can pay, each once, and none on a day that has
    /// news or on which he was offered something else.
    /// </summary>
    internal Offer? InTheWindow
    {
        get
        {
            var (shown, now) = (Me.Shopping.Shown, LocalServer.Now);
            return Me.Castle.Level < WindowFromCastle || Server.Web.Platform.PictureNoticesToday.Count > 0 || shown.Count == 0
                || now - Math.Max(shown.Values.Max(), Me.Shopping.OfferedAt) < Evening ? null
                : Array.Find(Offer.All, offer => offer.Shelf == Shelf.Specials && CanBuy(offer) && CanPay(offer)
                    && shown.GetValueOrDefault(offer.Kind) < Offer.ThisWeek);
        }
    }

    /// <summary>He looks at it; the first of these evenings is quiet.</summary>
    internal Offer? ShopWindow()
    {
        var offer = InTheWindow;
        if (Me.Castle.Level >= WindowFromCastle) Me.Shopping.Shown.TryAdd(0, LocalServer.Now);
        if (offer != null) Me.Shopping.Shown[offer.Kind] = LocalServer.Now;
        return offer;
    }

    /// <summary>Takes the price and sends the package by mail.</summary>
    internal void Buy(Offer offer)
    {
        var shopping = Me.Shopping;
        if (offer.Shelf == Shelf.Points) SpendPoints(offer);
        else
        {
            Me.Purse.Money -= offer.Price;
            At<PatronsDesk>().AddPatronPoints(offer.Price);
        }
        if (shopping.Week != Offer.ThisWeek) (shopping.Week, shopping.Bought) = (Offer.ThisWeek, []);
        if (offer.Shelf == Shelf.Stores) shopping.BoughtOnce.Add(offer.Kind);
        if (offer.Shelf == Shelf.Mail) At<MailDesk>().Mails.Find(mail => mail.Offer == offer.Kind && !mail.IsPaid)!.IsPaid = true;
        shopping.Bought[offer.Kind] = shopping.Bought.GetValueOrDefault(offer.Kind) + 1;
        if (offer.Points > 0)
            shopping.Earned.Add(new() { Id = Server.State.NextId(), At = LocalServer.Now, Until = LocalServer.Now + PointsLast,
                Count = offer.Points,
                Package = offer.Kind });
        if (offer.Shelf != Shelf.Points) Count(eEVENTCONDITION_TYPE.PURCHASE_PACKAGE_CASH, offer.Kind, 1);
        At<MailDesk>().Give("SYSTEM_MAIL_PURCHASE_TITLE", "SYSTEM_MAIL_PURCHASE_TEXT", offer.Gold, offer.Items);
    }

    IEnumerable<Shopping.Points> UnspentPoints =>
        Me.Shopping.Earned.Where(points => points.Until > LocalServer.Now && points.Spent < points.Count).OrderBy(points => points.Until);

    int ShopPoints => UnspentPoints.Sum(points => points.Count - points.Spent);

    /// <summary>Those that expire first go first.</summary>
    void SpendPoints(Offer offer)
    {
        var left = offer.Price;
        foreach (var points in UnspentPoints.ToArray())
        {
            var taken = Math.Min(left, points.Count - points.Spent);
            points.Spent += taken;
            left -= taken;
        }
        Me.Shopping.Spent.Add(new() { Id = Server.State.NextId(), At = LocalServer.Now, Count = offer.Price, Package = offer.Kind });
    }

    static string NameOf(int package) => NTextManager.Instance.GetText(TableShopPackageInfo.Instance.Get(package)?.Title ?? "");

    /// <summary>A page of what was earned, the newest first, that begins below an entry.</summary>
    void GS_SHOP_POINT_LIST_GET_REQ(Fb.GS_SHOP_POINT_LIST_GET_REQ request)
    {
        var (below, result) = (request.PivotPointID, Judge(R_OK));
        var page = Me.Shopping.Earned.Where(points => below == 0 || points.Id < below).OrderByDescending(points =>
            points.Id).Take(request.Count);
        Send(b => b.GS_SHOP_POINT_LIST_GET_ACK(result, Me.Uid,
            page.Select(points => b.SHOP_POINT_INFO(points.Id, 0, Point: points.Count, UsePoint: points.Spent,
                StartTime: points.At, EndTime: points.Until, PackageKind: points.Package, PackageKindName: NameOf(points.Package)))));
    }

    void GS_SHOP_POINT_LOG_LIST_GET_REQ(Fb.GS_SHOP_POINT_LOG_LIST_GET_REQ request)
    {
        var (below, result) = (request.PivotLogID, Judge(R_OK));
        var page = Me.Shopping.Spent.Where(spent => below == 0 || spent.Id < below).OrderByDescending(spent =>
            spent.Id).Take(request.Count);
        Send(b => b.GS_SHOP_POINT_LOG_LIST_GET_ACK(result, Me.Uid, page.Select(spent =>
            b.SHOP_POINT_LOG_INFO(spent.Id, spent.Count, spent.At, spent.Package, NameOf(spent.Package)))));
    }

    /// <summary>How many expire within a day.</summary>
    void GS_SHOP_POINT_DESTRUCTION_GET_REQ(Fb.GS_SHOP_POINT_DESTRUCTION_GET_REQ request)
    {
        var result = Judge(R_OK);
        Send(b => b.GS_SHOP_POINT_DESTRUCTION_GET_ACK(result,
            UnspentPoints.Where(points => points.Until < LocalServer.Now + OneDay).Sum(points => points.Count - points.Spent)));
    }

    void GS_SHOP_POINT_TOTAL_GET_REQ(Fb.GS_SHOP_POINT_TOTAL_GET_REQ request)
    {
        var result = Judge(R_OK);
        Send(b => b.GS_SHOP_POINT_TOTAL_GET_ACK(result, ShopPoints));
    }

    // ---- stores that are open for some castles alone

    /// <summary>
    /// The one that is open for the player; none after all was bought and the chest taken, or its time is up. A chest that he has paid for
    /// waits for him, however his castle has grown.
    /// </summary>
    internal SpecialStore? SpecialStore => Array.Find(SpecialStore.All, store => !Me.Shopping.Completed.Contains(store.Kind)
        && (HasEarnedChest(store) || Me.Castle.Level >= store.FromCastle && Me.Castle.Level <= store.ToCastle
            && (store.Seconds == 0 || LocalServer.Now < OpenedAt(store) + store.Seconds)));

    bool HasEarnedChest(SpecialStore store) => store.Chest.Length > 0 && store.Packages.All(HasBought);

    internal int LastCastleFor(SpecialStore store) =>
        HasEarnedChest(store) ? Math.Max(store.ToCastle, Me.Castle.Level + 1) : store.ToCastle;

    internal bool HasBought(int package) => Me.Shopping.BoughtOnce.Contains(package);

    /// <summary>The time of a store that closes begins when the player could first see it.</summary>
    internal long OpenedAt(SpecialStore store)
    {
        if (Me.Shopping.Opened.TryAdd(store.Kind, LocalServer.Now)) return LocalServer.Now;
        return Me.Shopping.Opened[store.Kind];
    }

    void GS_SPECIALSTORE_REWARD_GET_REQ(Fb.GS_SPECIALSTORE_REWARD_GET_REQ request)
    {
        var store = SpecialStore is { } open && open.Kind == request.SpecialStoreKind && HasEarnedChest(open) ? open : null;
        var result = Judge(store == null ? R_FAIL_BUILD_CONDITION : R_OK);
        if (result == 0) Me.Shopping.Completed.Add(store!.Kind);
        Send(b => b.GS_SPECIALSTORE_REWARD_GET_ACK(result, store?.Name ?? ""));
        if (result != 0) return;
        foreach (var item in store!.Chest) Gain(item.Kind, item.Count);
        Send(b => b.GS_SHOP_REWARD_ACK(0, Stocks(b), store.Chest.Select(item => b.ITEM(item.Kind, item.Count))));
    }

    // ---- one package a week costs nothing

    const int FreeFromCastle = 6, NothingFree = 1;

    static readonly Offer _free = Array.Find(Offer.All, offer => offer.Shelf == Shelf.Free)!;

    /// <summary>The week whose package the client has heard of.</summary>
    internal long FreeTold;

    /// <summary>It is worth as much to a grown harbour.</summary>
    IEnumerable<(int Kind, int Count)> FreeItems => _free.Items.Select(item => At<StepsDesk>().Grown(item.Kind, item.Count));

    bool MayTakeFree => Me.Castle.Level >= FreeFromCastle && Me.Shopping.FreeOf < Offer.ThisWeek;

    internal void OfferFreely()
    {
        if (FreeTold == Offer.ThisWeek || !MayTakeFree) return;
        FreeTold = Offer.ThisWeek;
        Send(b => b.GS_SHOP_REWARD_REFRESH_NFY(At<AccountDesk>().Account.Uid, FreePackage(b)));
    }

    Offset<Fb.SHOP_PACKAGE_ITEM> FreePackage(FlatBufferBuilder b) => b.SHOP_PACKAGE_ITEM(_free.Kind, _free.Kind,
        VecItemInfo: FreeItems.Select(item => b.ITEM(item.Kind, item.Count)), EndTime: Offer.NextWeek,
        BannerImage: $"{Server.Places.Web}/plat/shop/{_free.Picture}.jpg", Title: NameOf(_free.Kind),
        SubText: NTextManager.Instance.GetText(_free.Row.SubText));

    void GS_SHOP_PACKAGE_LIST_GET_REQ(Fb.GS_SHOP_PACKAGE_LIST_GET_REQ request) => Send(b =>
        b.GS_SHOP_PACKAGE_LIST_GET_ACK(MayTakeFree ? 0 : NothingFree, MayTakeFree ? [FreePackage(b)] : []));

    void GS_SHOP_REWARD_REQ(Fb.GS_SHOP_REWARD_REQ request)
    {
        var result = Judge(MayTakeFree ? R_OK : R_FAIL_COMMON_WRONG_REQ);
        if (result == 0)
        {
            Me.Shopping.FreeOf = Offer.ThisWeek;
            foreach (var item in FreeItems) Gain(item.Kind, item.Count);
            var best = FreeItems.MaxBy(item => TableItemInfo.Instance.Get(item.Kind)?.grade ?? 0);
            Server.Chat.Say(Chat.All, Myself, "", $"{best.Kind}&{best.Count}", eCHAT_TYPE.CHATTYPE_FREEPACKAGE_GET);
        }
        Send(b => b.GS_SHOP_REWARD_ACK(result, Stocks(b), result == 0 ? FreeItems.Select(item => b.ITEM(item.Kind, item.Count)) : []));
        Send(b => b.GS_SHOP_REWARD_REFRESH_NFY(At<AccountDesk>().Account.Uid, Result: MayTakeFree ? 0 : NothingFree));
    }
}
