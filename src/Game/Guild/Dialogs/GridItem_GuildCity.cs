namespace GaleHarbour;

/// <summary>A city and what a member has told of its prices; a tap unfolds them.</summary>
public sealed class GridItem_GuildCity : Row<QuotesTradeCity>
{
    public enum Components { Label_Cityname, Label_Writer, Label_Time, Button_Download, Button_Upload, Goods }

    const int Price = GuildTerms.PriceOfPrices, MostGoods = 8;

    public static int TradePoints => User.Instance.Limits.GetUserLimitCount((int)eUSER_LIMIT_COUNTTYPE.eUSER_LIMIT_COUNTTYPE_TRADE_UPLOAD);

    protected override void BindEvents()
    {
        BindButton(Components.Button_Upload, () => Ask(b => b.GS_GUILD_QUOTES_TRADE_UPLOAD_REQ(Record.CityKind)));
        BindButton(Components.Button_Download, () =>
        {
            if (TradePoints < Price) Refuse("ERROR_NOT_ENOUGH_TRADE_POINT");
            else Ask(b => b.GS_GUILD_QUOTES_TRADE_DOWNLOAD_REQ(Record.CityKind));
        });
        BindTap(() =>
        {
            if (IsKnown(Record)) ToggleExtensionWindow();
            else Refuse(Record.RefreshTime < 1 ? "UI_TRADE_PRICES_UNKNOWN" : "UI_TRADE_PRICES_TO_LEARN", Price);
        });
    }

    static long SeenAt(QuotesTradeCity city) => User.Instance.Trade.Quotes.GetQuotesTradingCityInfo(city.CityKind)?.RefreshTime ?? 0;

    /// <summary>The player has been there himself, or has learned what was told.</summary>
    static bool IsKnown(QuotesTradeCity city) => city.RefreshTime > 0 && SeenAt(city) >= city.RefreshTime;

    /// <summary>Who of both has seen the prices later tells the other.</summary>
    protected override void Show(QuotesTradeCity city)
    {
        var own = SeenAt(city);
        SetText(Components.Label_Cityname, Traders.CityName(city.CityKind));
        SetText(Components.Label_Writer, city.RefreshTime < 1 ? Text("UI_TRADE_PRICES_UNKNOWN") : Markup.Escape(city.UploadUserName));
        SetText(Components.Label_Time, city.RefreshTime < 1 ? "--" : PublicUIMethod.GetAge(city.RefreshTime));
        SetActive(Components.Button_Upload, own > city.RefreshTime);
        SetActive(Components.Button_Download, own < city.RefreshTime);
        Node.Get<Cell>()?.Lay();
    }

    protected override void UpdateExtWindowItem() => SetWindowItems<ExtWindowItem_WareHouseCityItem,
        QUOTES_TRADEITEM_INFO>(Components.Goods,
        (TableTradeCityInfo.Instance.Get(Record.CityKind)?.dictValues.Keys.Select(Record.GetQuotesTradeItem) ?? [])
            .OfType<QUOTES_TRADEITEM_INFO>().Take(MostGoods));
}
