namespace GaleHarbour;

/// <summary>The prices of one trade city as somebody last saw them.</summary>
public sealed class QuotesTradeCity(int cityKind)
{
    readonly Dictionary<int, QUOTES_TRADEITEM_INFO> _goods = [];

    public int CityKind => cityKind;
    /// <summary>When the prices were seen; 0 for never.</summary>
    public long RefreshTime;
    /// <summary>Who told the guild.</summary>
    public string UploadUserName = "";

    public Vector2 Port => FieldMapManager.Get(FieldType.PVP)?.fMap.GetTradePortPosition(cityKind) ?? default;

    /// <summary>Whole cells from the player's port.</summary>
    public int Distance => (int)User.Instance.CellsFromHome(FieldType.PVP, Port);

    public QUOTES_TRADEITEM_INFO? GetQuotesTradeItem(int goodKind) => _goods.GetValueOrDefault(goodKind);

    public void SetQuotesTradeItemInfo(int goodKind, long remains, long price)
    {
        if (goodKind < 1) return;
        if (!_goods.TryGetValue(goodKind, out var good)) _goods[goodKind] = good = new() { CityKind = cityKind, TradeItemKind = goodKind };
        (good.CurRemainAmount, good.CurPricePerUnit) = (remains, price);
    }

    /// <summary>The price here as a multiple of what the good cost; 0 when the city does not trade it.</summary>
    public float GetTradeItemProfit(int goodKind, long cost) =>
        cost > 0 && GetQuotesTradeItem(goodKind) is { } good ? good.CurPricePerUnit / (float)cost : 0;
}
