namespace GaleHarbour;

/// <summary>The market of a city: the player buys what it sells, or sells it what his fleet carries.</summary>
public sealed class TradeCityDlg : UIForm
{
    public enum Components
    {
        Button_Return, Label_Title, Button_Selltab, Button_Sell_On, Button_Sell_Off, Label_Selltab, Button_Buytab, Button_Buy_On,
        Button_Buy_Off,
        Label_Buytab, Grid_TradeItemLoad, Label_None, Label_TotalProfit, Label_TotalProfitNum, Sprite_Profit_Up, Sprite_Profit_Down,
        Label_Shipoad,
        Label_WarehouseLoad, Button_Allselect, Button_Sell, Label_Sell,
    }

    public enum TradeType { Buy, Sell }

    const string LacksSilver = "ERROR_NOT_ENOUGH_SILVER";

    int curTradeCityKind;
    Tabs<TradeType> _trade = null!;
    Rows<Ware> _wares = null!;

    static User Player => User.Instance;
    Fleet? Ships => Traders.At(curTradeCityKind);
    List<SHIPGROUP_TRADEINFO> Aboard => Ships is { } fleet ? Player.Trade.GetShipGroupTradeInfo(fleet.Id) ?? [] : [];
    bool Sells => _trade.Chosen == TradeType.Sell;

    public override eGameEvent[] updateEventIDs => [eGameEvent.TradeUpdated, eGameEvent.UserAssetsUpdated, eGameEvent.FleetsUpdated];

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (!Visible || Closing) return;
        if (Ships == null) Close();   // it has left the city
        else if (changes.TryGetValue(eGameEvent.TradeUpdated, out var done))
        {
            if (((eGameEvent)done & eGameEvent.Trade_Done) != 0) _wares.SetData([]);   // the next deal begins anew
            AddItem();
        }
        else Update_ProfitAndSpendSilever();
    }

    public static void OpenFor(int city, TradeType type)
    {
        if (Traders.At(city) is not { } fleet) return;
        Ask(b => b.GS_SHIPGROUP_TRADE_GET_REQ(city, fleet.Id, true), _ =>
        {
            if (UIFormManager.Instance.GetUIForm<TradeCityDlg>() is not { } market) return;
            market.curTradeCityKind = city;
            market.Open();
            market._trade.Choose(type);
        });
    }

    public override void BindUIControls() => _wares = BindList<TradeCityGridItem, Ware>(Components.Grid_TradeItemLoad);

    public override void BindUIEvents()
    {
        _trade = BindTabs(Begin, (TradeType.Buy, Components.Button_Buytab, null), (TradeType.Sell, Components.Button_Selltab, null));
        BindButton(Components.Button_Allselect, () =>
        {
            foreach (var ware in _wares) ware.Count = ware.Most;
            _wares.RefreshRows();
            Update_ProfitAndSpendSilever();
        });
        BindButton(Components.Button_Sell, Trade);
    }

    void Begin()
    {
        SetActive(Components.Button_Allselect, Sells);
        SetText(Components.Label_Title, Traders.CityName(curTradeCityKind));
        SetText(Components.Label_Sell, Text(Sells ? "UI_TRACE_CITY_SELL" : "UI_COMMON_BUY"));
        SetText(Components.Label_None, Text(Sells ? "UI_TRADE_NOTHING_ABOARD" : "UI_TRADE_SOLD_OUT"));
        SetText(Components.Label_TotalProfit, Text(Sells ? "UI_TRADE_SILVER_PROFIT" : "UI_TRADE_HAVE_SILVER"));
        Node.Get<Cell>()?.Lay();
        _wares.SetData([]);
        AddItem();
    }

    /// <summary>Lists the goods anew; what the player has chosen of them stays chosen.</summary>
    void AddItem()
    {
        var chosen = _wares.ToDictionary(ware => (ware.Id, ware.Kind), ware => ware.Count);
        var goods = Player.Trade.GetTradeItemInfos(curTradeCityKind) ?? [];
        List<Ware> wares = Sells
            ? [.. Aboard.Where(parcel => parcel.TradeItemCount > 0).Select(parcel => Ware.OfFleet(parcel, curTradeCityKind))]
            : [.. goods.Where(good => good is { CurItemState: true, CurRemainAmount: > 0 })
                .Select(good => Ware.OfCity(good, curTradeCityKind))];
        wares.Sort((a, b) => b.Profit.CompareTo(a.Profit));
        foreach (var ware in wares) ware.Count = Math.Min(chosen.GetValueOrDefault((ware.Id, ware.Kind)), ware.Most);
        _wares.SetData(wares, toStart: chosen.Count == 0);
        SetActive(Components.Label_None, wares.Count == 0);
        Grey(Components.Button_Allselect, wares.Count == 0);
        Update_ProfitAndSpendSilever();
    }

    // ---- what it comes to

    long Cost => _wares.Sum(ware => ware.Price * ware.Count);
    int Room => TradePrice.Room(_wares.Select(ware => (ware.Kind, (long)ware.Count)));
    int Load => TradePrice.Room(Aboard.Select(parcel => (parcel.TradeItemKind, (long)parcel.TradeItemCount)));
    int Hold => Ships is { } fleet ? (int)Player.Ships.GetMaxShipGroupFreight(fleet.Id) : 0;
    /// <summary>All that is at sea comes home to the warehouse.</summary>
    int Stored => Player.GetWareHouseCurAmount() + Player.Trade.FreightAtSea;

    /// <summary>The sliders end at what hold and warehouse take beside the other goods.</summary>
    void LimitToRoom()
    {
        var room = Math.Min(Hold - Load, Player.GetWareHouseMaxAmount() - Stored) - Room;
        if (_wares.Count(ware => ware.LimitTo(room)) > 0) _wares.RefreshRows();
    }

    /// <summary>The player has chosen another count.</summary>
    public void Update_ProfitAndSpendSilever()
    {
        if (!Sells) LimitToRoom();
        var profit = Sells
            ? _wares.Sum(ware => TradeRoute.In(curTradeCityKind)
                .Earned(ware.Bought * ware.Count, ware.Price * ware.Count) - ware.Bought * ware.Count) : 0;
        SetText(Components.Label_TotalProfitNum, Sells ? $"{profit:+#,0;-#,0;0}" : $"{Cost:N0} / {Player.Silver:N0}");
        SetTextColor(Components.Label_TotalProfitNum,
            (Sells ? profit < 0 : Cost > Player.Silver) ? Theme.Bad : Sells && profit > 0 ? Theme.Good : Theme.Ink);
        SetActive(Components.Sprite_Profit_Up, profit > 0);
        SetActive(Components.Sprite_Profit_Down, profit < 0);
        SetSpriteGray(Components.Button_Sell, WhyNot != null);
        var change = Sells ? -Room : Room;
        Show(Components.Label_Shipoad, Load + change, Hold);
        Show(Components.Label_WarehouseLoad, Stored + change, Player.GetWareHouseMaxAmount());

        void Show(Components label, int load, int room)
        {
            SetText(label, $"{Math.Max(0, load):N0}/{room:N0}");
            SetTextColor(label, load > room ? Theme.Bad : Theme.Ink);
        }
    }

    /// <summary>Why the chosen goods cannot be traded; null when they can.</summary>
    string? WhyNot =>
        _wares.All(ware => ware.Count == 0) ? "UI_TRADE_CHOOSE_GOODS"
        : Sells ? null
        : Cost > Player.Silver ? LacksSilver
        : Load + Room > Hold ? "ERROR_SAILING_OVERLOAD_GOODS"
        : Stored + Room > Player.GetWareHouseMaxAmount() ? "ERROR_WAREHOUSE_CAPACITY_FULL" : null;

    void Trade()
    {
        if (Ships is not { } fleet) return;
        if (WhyNot is { } why)
        {
            Refuse(why);
            if (why == LacksSilver) PurchaseResourceDlg.Open_NeedResources(eRESOURCE_TYPE.eSILVERMINE, new(0, 0, 0, Cost, 0, 0));
            return;
        }
        Ware[] chosen = [.. _wares.Where(ware => ware.Count > 0)];
        PublicSoundMethod.PlayBuyGold();
        var (kinds, counts, prices) = (chosen.Select(ware => ware.Kind).ToArray(), chosen.Select(ware => ware.Count).ToArray(),
            chosen.Select(ware => ware.Price).ToArray());
        if (Sells)
            Ask(b => b.GS_TRADE_ITEM_SELL_REQ(fleet.Id, curTradeCityKind, chosen.Select(ware => ware.Id), kinds, counts, prices),
                _ => AskAnew(), (Fb.GS_TRADE_FAIL_ACK _) => AskAnew());
        else
            Ask(b => b.GS_TRADE_ITEM_BUY_REQ(fleet.Id, curTradeCityKind, kinds, counts, prices), _ => AskAnew(),
                (Fb.GS_TRADE_FAIL_ACK _) => AskAnew());

        // What has become of it is told by both lists.
        void AskAnew()
        {
            SendBytes(b => b.GS_SHIPGROUP_TRADE_GET_REQ(curTradeCityKind, fleet.Id));
            SendBytes(b => b.GS_TRADE_ITEM_GET_REQ(curTradeCityKind, fleet.Id));
        }
    }
}
