namespace GaleHarbour;

/// <summary>What the player knows of the trade cities and their prices, and the goods that he has in store and at sea.</summary>
public sealed class TradeBook
{
    const int NewsKept = 3;

    readonly Dictionary<int, TradeCity> _tradeCities = [];
    readonly Dictionary<int, List<TRADEITEM_INFO>> _cityGoods = [];

    public readonly List<WAREHOUSE_TRADEITEM> ListWareHouseTradeItem = [];
    /// <summary>The room that the goods of all fleets will take in the warehouse.</summary>
    public int FreightAtSea { get; set; }
    /// <summary>The goods of each fleet; beside it the freight dialog's own list.</summary>
    public readonly Dictionary<long, List<SHIPGROUP_TRADEINFO>> ShipGroupTradeInfoDic = [];
    public readonly List<SHIPGROUP_TRADEINFO> ListShipGroupTradeItemInfo = [];
    /// <summary>The prices that the player has seen, and those that everybody is told.</summary>
    public readonly QuoteBook Quotes = new(), ServerQuotes = new();
    /// <summary>The last news from the fights for trade cities.</summary>
    public readonly List<TradeCityAlarmStateNoticeInfo> listTradeCityAlarm = [];
    public int FirstOccupationOpenTime { get; set; } = -1;

    public void SetTradeCityInfo(Fb.TRADECITY city)
    {
        if (!_tradeCities.TryGetValue(city.CityKind, out var known)) _tradeCities[city.CityKind] = known = new();
        known.SetTradeCity(city);
    }

    public TradeCity? GetTradeCity(int cityKind) => _tradeCities.GetValueOrDefault(cityKind);
    public bool IsHaveAnyOpenedOccupationCity() =>
        _tradeCities.Values.Any(city => city.eOccupationState != GameDefine.eTRADECITY_OCCUPATION.eTRADECITY_OCCUPATION_NONE);

    /// <summary>What a city has on sale.</summary>
    public List<TRADEITEM_INFO>? GetTradeItemInfos(int cityKind) => _cityGoods.GetValueOrDefault(cityKind);
    public void ClearTradeItemInfo(int cityKind) => GetTradeItemInfos(cityKind)?.Clear();

    public void AddTradeItemInfo(int cityKind, Fb.TRADEITEM item)
    {
        if (!_cityGoods.TryGetValue(cityKind, out var goods)) _cityGoods[cityKind] = goods = [];
        var info = new TRADEITEM_INFO();
        info.Set(item);
        goods.Add(info);
    }

    /// <summary>Puts goods into the warehouse; of those that lie there already only the count changes.</summary>
    public void Store(Fb.WAREHOUSE_ITEM good)
    {
        if (ListWareHouseTradeItem.Find(parcel => parcel.TradeID == good.TradeID) is { } known)
        {
            known.TradeItemCount = good.TradeItemCount;
            return;
        }
        ListWareHouseTradeItem.Add(new());
        ListWareHouseTradeItem[^1].Set(good);
    }

    public List<SHIPGROUP_TRADEINFO>? GetShipGroupTradeInfo(long shipGroupID) => ShipGroupTradeInfoDic.GetValueOrDefault(shipGroupID);

    /// <summary>Of goods that are aboard already only the count changes.</summary>
    public void AddShipGroupTradeInfo(long shipGroupID, Fb.SHIPGROUP_TRADEINFO info)
    {
        if (!ShipGroupTradeInfoDic.TryGetValue(shipGroupID, out var freight)) ShipGroupTradeInfoDic[shipGroupID] = freight = [];
        if (freight.Find(goods => goods.TradeID == info.TradeID) is { } known)
        {
            known.TradeItemCount = info.TradeItemCount;
            return;
        }
        freight.Add(new());
        freight[^1].Set(info);
    }

    public void SetTradeCityAlarmStateNoticeInfo(int state, string text1, string text2, string text3, string text5)
    {
        if (listTradeCityAlarm.Count >= NewsKept) listTradeCityAlarm.RemoveAt(0);
        listTradeCityAlarm.Add(new((GameDefine.eTRADECITY_STATE_NOTICE)state, ServerClock.Now, text1, text2, text3, text5));
    }
}
