namespace GaleHarbour;

/// <summary>Goods on a city's market, of which the player chooses some.</summary>
public sealed class TradeCityGridItem : Row<Ware>
{
    public enum Components
    {
        Label_Itemname, Label_ItemNum, Sprite_Itemicon, Slider_Quantity, Label_UseNum, Button_Plus, Button_Minus, Label_Profit01,
        Label_ProfitNum,
        Label_PriceNum, Recommend, Label_Cityname, Label_Profit02,
    }

    CountChooser _count = null!;

    protected override void BindEvents() =>
        _count = new(this, Components.Slider_Quantity, Components.Button_Minus, Components.Button_Plus, Components.Label_UseNum, () =>
        {
            Record.Count = (int)_count.Count;
            Node.GetAbove<TradeCityDlg>()?.Update_ProfitAndSpendSilever();
        });

    protected override void Show(Ware ware)
    {
        var (good, sells) = (TableTradeItemInfo.Instance.Get(ware.Kind), ware.Id > 0);
        SetText(Components.Label_Itemname, Text(good?.Name ?? ""));
        SetText(Components.Label_ItemNum, $"× {ware.Most:N0}");
        SetSprite(Components.Sprite_Itemicon, good?.Icon ?? "");
        SetText(Components.Label_PriceNum, ware.Price, true);
        SetText(Components.Label_Profit01, Text(sells ? "UI_TRADE_PAID" : "MEASURE_GOODS_VOLUMN"));
        SetText(Components.Label_ProfitNum, sells ? $"{ware.Bought:N0}" : $"{good?.Volume:0.#}");
        // Where it would bring more: the reason to compare prices.
        var best = ware.Best.Got;
        SetText(Components.Label_Cityname, best == 0 ? Text("UI_TRADE_NO_OTHER_PRICE")
            : string.Format(Text("UI_TRADE_BEST_ELSEWHERE"), Traders.CityName(ware.Best.City), best.ToString("N0")));
        var profit = TradePrice.Profit(sells ? ware.Bought : ware.Price, best);
        SetActive(Components.Label_Profit02, best > 0);
        SetText(Components.Label_Profit02, $"{profit:+0;-0;0}%");
        SetTextColor(Components.Label_Profit02, profit > 0 ? Theme.Good : profit < 0 ? Theme.Bad : Theme.InkDim);
        SetActive(Components.Recommend, !sells && profit > 0);
        _count.Kind = ware.Kind;
        _count.Set(ware.Count, Math.Min(ware.Most, ware.Limit), least: 0);
    }
}
