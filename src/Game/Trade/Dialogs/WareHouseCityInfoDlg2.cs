namespace GaleHarbour;

/// <summary>Where the goods of the warehouse bring most, and what is known of the prices in the cities.</summary>
public sealed class WareHouseCityInfoDlg2 : UIForm
{
    public enum Components
    {
        Label_Title, Button_Return, Sprite_Tabinert_Stock, Stock_On, Stock_Off, Label_Stock, Sprite_Tabinert_Info, Info_On,
        Info_Off, Label_Info,
        Button_Stock, Grid_RecommenStock, Button_Info, Grid_Citylist, Label_Explanation, Label_StorageLoad, Button_Recommend, Label_Number,
    }

    const int News = GameDefine.TRADECITY_QUOTES_TICKET_ITEM_KIND;

    Tabs<bool> _showsCities = null!;
    Rows<Offer> _stock = null!;
    Rows<QuotesTradeCity> _cities = null!;

    public override eGameEvent[] updateEventIDs => [eGameEvent.TradeUpdated, eGameEvent.Items];

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (Visible && !Closing) UpdateGrid();
    }

    /// <summary>Opens with the prices that the server keeps for the player.</summary>
    public static void OpenList() =>
        Ask(b => b.GS_QUOTES_TRADE_GET_REQ(Dummy: 1), _ => UIFormManager.Instance.OpenUIForm<WareHouseCityInfoDlg2>());

    public override void BindUIControls()
    {
        _stock = BindList<WareHouseGridItem_Stock, Offer>(Components.Grid_RecommenStock);
        _cities = BindList<GridItem_WareHouseCity, QuotesTradeCity>(Components.Grid_Citylist);
    }

    public override void BindUIEvents()
    {
        _showsCities = BindTabs(UpdateGrid, (false, Components.Sprite_Tabinert_Stock, Components.Button_Stock),
            (true, Components.Sprite_Tabinert_Info, Components.Button_Info));
        BindButton(Components.Button_Recommend, UseTradeCityQuotesTicket);
    }

    public override void Open()
    {
        base.Open();
        _showsCities.Choose(!User.Instance.Trade.ListWareHouseTradeItem.Exists(good => good.TradeItemCount > 0));
    }

    void UpdateGrid()
    {
        WareHouseDlg.ShowLoad(this, Components.Label_StorageLoad);
        var papers = Inventory.Instance.GetItemKindNum(News);
        SetText(Components.Label_Number, $"{papers:N0}");
        SetSpriteGray(Components.Button_Recommend, papers < 1 || User.Instance.Trade.Quotes.IsNew);
        SetActive(Components.Label_Explanation, false);
        if (_showsCities.Chosen)
        {
            _cities.SetData(User.Instance.Trade.Quotes.ByDistance, toStart: false);
            return;
        }
        var goods = User.Instance.Trade.ListWareHouseTradeItem.FindAll(good => good.TradeItemCount > 0);
        _stock.SetData(goods.Select(Offer.For).OfType<Offer>().OrderByDescending(offer => offer.Profit), toStart: false);
        SetActive(Components.Label_Explanation, _stock.Count == 0);
        SetText(Components.Label_Explanation,
            Text(goods.Count == 0 ? "UI_WAREHOUSE_MESSAGE_NO_GOODS" : "ERROR_WAREHOUSE_RECOMMEND_NO_INFO"));
    }

    static void UseTradeCityQuotesTicket()
    {
        var papers = (int)Inventory.Instance.GetItemKindNum(News);
        if (User.Instance.Trade.Quotes.IsNew) Refuse("ERROR_GUILD_TRADREPORT_USER_NEWEST");
        else if (papers < 1) Refuse("ERROR_NO_NEWSLETTER");
        else Ask(b => b.GS_ITEM_USE_REQ(b.USE_ITEM(News, 1, papers)));
    }
}
