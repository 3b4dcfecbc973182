namespace GaleHarbour;

// Trade cities, goods and quotes, and the counters that the server keeps.
public sealed partial class User
{
    public readonly List<WAREHOUSE_TRADEITEM> ListWareHouseTradeItem = [];
    /// <summary>The goods of each fleet; beside it the freight dialog's own list.</summary>
    public readonly Dictionary<long, List<SHIPGROUP_TRADEINFO>> ShipGroupTradeInfoDic = [];
    public readonly List<SHIPGROUP_TRADEINFO> ListShipGroupTradeItemInfo = [];
    public readonly Dictionary<int, QuotesTradeCity> dicQuotesTradeCityInfo = [];
    public readonly Dictionary<int, QuotesTradeCity> dicServerQuotesTradeCityInfo = [];
    public List<QuotesTradeCity> quotesCityList = [];
    public readonly List<QuotesTradeCity> _dicServerQuotesTradeCityList = [];
    public readonly List<TradeCityAlarmStateNoticeInfo> listTradeCityAlarm = [];
    public int FirstOccupationOpenTime { get; set; } = -1;

    public void SetTradeCityInfo(Fb.TRADECITY city) => Pending.Do();
    public TradeCity? GetTradeCity(int cityKind) => Pending.Value<TradeCity>();
    public void ClearTradeItemInfo(int cityKind) => Pending.Do();
    public void AddTradeItemInfo(int cityKind, Fb.TRADEITEM item) => Pending.Do();
    public List<TRADEITEM_INFO>? GetTradeItemInfos(int cityKind) => Pending.Value<List<TRADEITEM_INFO>>();
    public void AddShipGroupTradeInfo(long shipGroupID, Fb.SHIPGROUP_TRADEINFO info) => Pending.Do();
    public List<SHIPGROUP_TRADEINFO>? GetShipGroupTradeInfo(long shipGroupID) => ShipGroupTradeInfoDic.GetValueOrDefault(shipGroupID);
    public void SetTradeCityAlarmStateNoticeInfo(int state, long startTime, string text1, string text2, string text3, string text4, string text5) => Pending.Do();

    public QuotesTradeCity? GetQuotesTradingCityInfo(int cityKind) => dicQuotesTradeCityInfo.GetValueOrDefault(cityKind);
    public QuotesTradeCity? GetServerQuotesTradingCityInfo(int cityKind) => dicServerQuotesTradeCityInfo.GetValueOrDefault(cityKind);
    public void SetQuotesTradingCityInfo(int cityKind, int x, int y, long refreshTime, float tradingTax) => Pending.Do();
    public void SetServerQuotesTradingCityInfo(int cityKind, int x, int y, long refreshTime, float tradingTax) => Pending.Do();
    public void InitQuotesTradeCityInfo() => Pending.Do();
    public void InitServerQuotesTradeCityInfo() => Pending.Do();
    public void DefaultSetQuotesTradeCityInfo() => Pending.Do();
    public void SortQuotesTradingCityDistance() => Pending.Do();
    public void SortServerQuotesTradingCityDistance() => Pending.Do();

    public void GetTradeItemHighestProfitCityKind(WAREHOUSE_TRADEITEM item, out int cityKind, out float profit)
    {
        (cityKind, profit) = (0, 0);
        Pending.Do();
    }

    public void GetTradeItemHighestProfitCityKind(QUOTES_TRADEITEM_INFO item, out int cityKind, out float profit)
    {
        (cityKind, profit) = (0, 0);
        Pending.Do();
    }

    readonly Dictionary<int, USER_LIMIT_COUNT> _limitCounts = [];

    public void SetUserLimitCountInfo(Fb.USER_LIMITCOUNT record)
    {
        if (!_limitCounts.TryGetValue(record.CountType, out var known)) _limitCounts[record.CountType] = known = new();
        known.Set(record);
    }

    public void ClearLimitCounts() => _limitCounts.Clear();
    public USER_LIMIT_COUNT? GetUserLimitCountInfo(int countType) => _limitCounts.GetValueOrDefault(countType);
    public int GetUserLimitCount(int countType) => GetUserLimitCountInfo(countType)?.CurCount ?? 0;
    public long GetUserLimitRefreshTime(int countType) => GetUserLimitCountInfo(countType)?.RefreshTime ?? 0;
    public void InitTradePoint() => Pending.Do();
    public int UpdateTradeCount() => Pending.Value<int>();
    public void SendGS_USER_LIMIT_COUNT_INIT_REQ(int CountType) =>
        NFlatBufferBuilder.SendBytes(b => Fb.GS_USER_LIMIT_COUNT_INIT_REQ.CreateGS_USER_LIMIT_COUNT_INIT_REQ(b, CountType: CountType));
}
