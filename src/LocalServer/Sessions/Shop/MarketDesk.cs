namespace GaleHarbour.Server;

/// <summary>What the trading delegation sells.</summary>
sealed class MarketDesk : Desk
{
    const int MostGoods = 6;

    int MarketLevel => Me.House(KIND_BUILD_TRADING_DELEGATION)?.Level ?? 0;

    /// <summary>Once there is a place it stays: there have been more of them at the middle levels.</summary>
    int Stalls => Math.Clamp(Math.Max(Me.Market.Goods.Count, (int)(Me.House(KIND_BUILD_TRADING_DELEGATION)?.Row?.Goods ?? 0)), 1, MostGoods);

    void GS_TDSHOP_LIST_GET_REQ(Fb.GS_TDSHOP_LIST_GET_REQ request)
    {
        var (market, now) = (Me.Market, DateTimeOffset.FromUnixTimeSeconds(LocalServer.Now));
        var last = DateTimeOffset.FromUnixTimeSeconds(market.At);
        // Every few hours a change of goods is free, so that the icon over the building keeps its promise.
        var period = Math.Max(1, TableConstData.Instance.CONST_TDSHOP_REFRESH_PERIOD);
        if (market.At > 0 && (last.Date, last.Hour / period) != (now.Date, now.Hour / period)) market.Bonus = true;
        if (market.Goods.Count == 0) BringGoods();
        while (market.Goods.Count < Stalls) market.Goods.Add(NewGood());
        SendGoods(Judge(R_OK));
    }

    internal void SendGoods(int result) => Send(b =>
        b.GS_TDSHOP_LIST_GET_ACK(result, Me.Market.Refreshes, Me.Market.At, Goods(b), (short)(Me.Market.Bonus ? 1 : 0)));

    void GS_TDSHOP_REFRESH_REQ(Fb.GS_TDSHOP_REFRESH_REQ request)
    {
        var (market, result) = (Me.Market, Judge(R_OK));
        var paid = market.Refreshes - (int)At<StrengthDesk>().Whole(TableConstData.Instance.CONST_TDSHOP_FREE_REFRESH_COUNT,
            eBUFF_STAT_KIND.VIP_FREE_REFRESH_MARKET) + 1;
        if (result == 0 && !market.Bonus) result = Pay(new(Gold: GoldPrice.OfNewGoods(paid)));
        if (result == 0)
        {
            if (!market.Bonus) market.Refreshes++;
            market.Bonus = false;
            BringGoods();
        }
        Send(b => b.GS_TDSHOP_REFRESH_ACK(result, market.Refreshes, market.At, Goods(b), Me.Gold, (short)(market.Bonus ? 1 : 0)));
    }

    void GS_TDSHOP_PURCHASE_REQ(Fb.GS_TDSHOP_PURCHASE_REQ request)
    {
        var (place, kind) = (request.RefreshPos, request.ShopItemID);
        var good = Me.Market.Goods.ElementAtOrDefault(place);
        var row = good?.Row == kind ? TableDelegationShopInfo.Instance.Get(kind) : null;
        var result = Judge(row == null ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result == 0) result = PayIn((eRESOURCE_TYPE)row!.tokenKind, row.PriceAt(good!.Discount, MarketLevel));
        if (result == 0)
        {
            Gain(row!.itemKind, row.itemQuantity);
            Me.Market.Goods[place] = NewGood();
            Count(eEVENTCONDITION_TYPE.DELEGATION, 0, 1);
        }
        Send(b => b.GS_TDSHOP_PURCHASE_ACK(result, kind, ResultAsset: Stocks(b), ResultHonorPoint: Me.Honour, ResultExp: Me.Exp,
            GetItemID: row?.itemKind ?? 0, GetItemCount: row?.itemQuantity ?? 0,
            ResultItemCount: (int)Me.Items.GetValueOrDefault(row?.itemKind ?? 0),
            RefreshItem: result == 0 ? Good(b, Me.Market.Goods[place]) : default, RefreshPos: place));
    }

    int PayIn(eRESOURCE_TYPE stock, long amount)
    {
        if (stock != eRESOURCE_TYPE.eHONOR_POINT)
            return Pay(stock switch
            {
                eRESOURCE_TYPE.eZERO => default,
                eRESOURCE_TYPE.eBREAD => new(Bread: amount),
                eRESOURCE_TYPE.eWOOD => new(Wood: amount),
                eRESOURCE_TYPE.eSILVERMINE => new(Silver: amount),
                _ => new(Gold: amount),
            });
        if (amount > Me.Honour) return R_FAIL_PRODUCT_CONDITION_ITEM;
        Me.Honour -= amount;
        return R_OK;
    }

    internal void BringGoods()
    {
        var stalls = Stalls;
        Me.Market.Goods.Clear();
        while (Me.Market.Goods.Count < stalls) Me.Market.Goods.Add(NewGood());
        Me.Market.At = LocalServer.Now;
    }

    Market.Good NewGood()
    {
        // Honour grows slowly: what costs more of it than he has would lie there in vain
        NrDelegationShopDataInfo[] rows = [.. TableDelegationShopInfo.Instance.GetAll().Values.Where(row =>
            row.castleLevel <= Me.Castle.Level && (row.tokenKind != (int)eRESOURCE_TYPE.eHONOR_POINT || row.tokenFluctuation[0] <= Me.Honour))];
        // The same twice would have two prices
        if (Array.FindAll(rows, row => !Me.Market.Goods.Exists(good => good.Row == row.shopItemKind)) is { Length: > 0 } others)
            rows = others;
        return new() { Row = rows.Length == 0 ? 0 : Server.Chance.GetItems(rows, 1)[0].shopItemKind, Discount = Server.Chance.Next(4) };
    }

    IEnumerable<Offset<Fb.TDSHOPITEM>> Goods(FlatBufferBuilder b) => Me.Market.Goods.Select(good => Good(b, good));

    Offset<Fb.TDSHOPITEM> Good(FlatBufferBuilder b, Market.Good good) => TableDelegationShopInfo.Instance.Get(good.Row) is { } row
        ? b.TDSHOPITEM(row.shopItemKind, row.itemKind, row.itemQuantity, (byte)row.tokenKind, row.PriceAt(good.Discount, MarketLevel),
            (sbyte)good.Discount)
        : b.TDSHOPITEM();

    // ---- the flotsam market: things for things, a few times a day

    /// <summary>At midnight the traders come back.</summary>
    internal void RestockMarket()
    {
        foreach (var type in Me.Counts.Keys.Where(type => type is > NrPeriodEventItemInfo.FirstCounter
            and <= NrPeriodEventItemInfo.LastCounter).ToArray())
            if (TablePeriodEventItemInfo.Instance.Get(type - NrPeriodEventItemInfo.FirstCounter) is not { IsDaily: false })
                Me.Counts[type] = 0;
    }

    void GS_PERIODEVENT_REWARD_REQ(Fb.GS_PERIODEVENT_REWARD_REQ request)
    {
        var offer = TablePeriodEventItemInfo.Instance.Get(request.RewardKind);
        var counter = offer?.Counter ?? 0;
        var given = offer?.eventValue.SelectMany(list => list).ToList() ?? [];
        var result = Judge(offer == null || offer.eventKind != TablePeriodEventTimeInfo.Instance.Event_Progress_Check()
            ? R_FAIL_COMMON_WRONG_REQ
            : offer.eventTradeCount > 0 && Me.Counts.GetValueOrDefault(counter) >= offer.eventTradeCount ? R_FAIL_COMMON_WRONG_REQ
            : Holds(given.Select(item => (item.itemKind, (long)item.itemCnt))) ? R_OK : R_FAIL_PRODUCT_CONDITION_ITEM);
        List<int> gains = [];
        if (result == 0)
        {
            foreach (var item in given) Me.Items[item.itemKind] -= item.itemCnt;
            gains = Gain(offer!.eventRewards.Select(item => new QuestReward(item.itemKind, item.itemCnt)));
            Me.Counts[counter] = Me.Counts.GetValueOrDefault(counter) + 1;
            Send(b => b.GS_USER_LIMIT_COUNT_SET_ACK(At<AccountDesk>().Limit(b, counter)));
        }
        Send(b => b.GS_PERIODEVENT_REWARD_ACK(result, Items(b, given.Select(item => item.itemKind)), Items(b, gains)));
    }
}
