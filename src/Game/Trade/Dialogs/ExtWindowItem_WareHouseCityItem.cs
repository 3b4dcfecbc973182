namespace GaleHarbour;

/// <summary>A good in the list of a city's prices: what the player pays for it there, or gets.</summary>
public sealed class ExtWindowItem_WareHouseCityItem : Row<QUOTES_TRADEITEM_INFO>
{
    public enum Components { Label_ItemName, Sprite_ItemIcon, Label_BuyPrice, Label_SellPrice, Label_Quantity }

    const byte Made = 1;

    protected override void Show(QUOTES_TRADEITEM_INFO good)
    {
        var (row, price) = (TableTradeItemInfo.Instance.Get(good.TradeItemKind), TradeRoute.In(good.CityKind));
        var sells = TableTradeCityInfo.Instance.Get(good.CityKind)?.Get(good.TradeItemKind)?.TradeItemState == Made;
        var known = good.CurPricePerUnit > 0;
        SetText(Components.Label_ItemName, Text(row?.Name ?? ""));
        SetText(Components.Label_Quantity, known ? $"× {good.CurRemainAmount:N0}" : "");
        SetSprite(Components.Sprite_ItemIcon, row?.Icon ?? "");
        SetActive(Components.Label_BuyPrice, sells);
        SetActive(Components.Label_SellPrice, !sells);
        SetText(Components.Label_BuyPrice,
            string.Format(Text("UI_TRADE_COSTS"), known ? price.Paid(good.CurPricePerUnit).ToString("N0") : "?"));
        SetText(Components.Label_SellPrice,
            string.Format(Text("UI_TRADE_BRINGS"), known ? price.Got(good.TradeItemKind, good.CurPricePerUnit).ToString("N0") : "?"));
    }
}
