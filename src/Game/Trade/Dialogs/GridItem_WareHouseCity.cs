namespace GaleHarbour;

/// <summary>A city and the prices that the player has seen there; a tap unfolds them.</summary>
public sealed class GridItem_WareHouseCity : Row<QuotesTradeCity>
{
    public enum Components { Label_Cityname, Label_Distance, Label_Time, Button_Search, Button_Sailing, Goods }

    protected override void BindEvents()
    {
        BindButton(Components.Button_Search, () => Traders.GoTo(Record.CityKind));
        BindButton(Components.Button_Sailing, () => Traders.Prepare(Record.CityKind));
        BindTap(() => ToggleExtensionWindow());
    }

    protected override void Show(QuotesTradeCity city)
    {
        SetText(Components.Label_Cityname, Traders.CityName(city.CityKind));
        SetText(Components.Label_Distance, PublicUIMethod.GetDistanceString(city.Distance));
        SetText(Components.Label_Time, Traders.At(city.CityKind) != null ? Text("UI_TRADE_CITY_BUTTON_ANCHOR")
            : city.RefreshTime < 1 ? Text("UI_TRADE_PRICES_UNKNOWN") : PublicUIMethod.GetAge(city.RefreshTime));
    }

    protected override void UpdateExtWindowItem() =>
        SetWindowItems<ExtWindowItem_WareHouseCityItem, QUOTES_TRADEITEM_INFO>(Components.Goods,
        TableTradeCityInfo.Instance.Get(Record.CityKind)
            ?.dictValues.Keys.Select(Record.GetQuotesTradeItem).OfType<QUOTES_TRADEITEM_INFO>() ?? []);
}
