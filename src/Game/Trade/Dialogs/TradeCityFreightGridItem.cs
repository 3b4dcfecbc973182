namespace GaleHarbour;

/// <summary>Goods that could be taken to a city: what they cost, and what the city paid when the player last heard of it.</summary>
public sealed class TradeCityFreightGridItem : Row<Cargo>
{
    public enum Components
    {
        Label_Itemname, Sprite_Itemicon, Label_PriceNum, Label_SellNum, Label_TimeText, Slider_Quantity, Input_UseNum,
        Sprite_Minus, Sprite_Plus,
    }

    CountChooser _count = null!;

    protected override void BindEvents() =>
        _count = new(this, Components.Slider_Quantity, Components.Sprite_Minus, Components.Sprite_Plus, Components.Input_UseNum, () =>
        {
            Record.Count = (int)_count.Count;
            Node.GetAbove<TradeCityFreightDlg>()?.CalcShipFreightInfo();
        });

    protected override void Show(Cargo cargo)
    {
        var good = TableTradeItemInfo.Instance.Get(cargo.Kind);
        SetText(Components.Label_Itemname, Text(good?.Name ?? ""));
        SetSprite(Components.Sprite_Itemicon, good?.Icon ?? "");
        SetText(Components.Label_PriceNum, $"{cargo.Parcel.BuyPrice:N0}");
        var known = User.Instance.Trade.Quotes.GetQuotesTradingCityInfo(cargo.City);
        var there = known?.GetQuotesTradeItem(cargo.Kind) is { CurPricePerUnit: > 0 } quote ? TradeRoute.SellPriceOf(quote) : 0;
        SetText(Components.Label_SellNum, there > 0 ? $"{there:N0}" : "?");
        SetTextColor(Components.Label_SellNum, there == 0 ? Theme.InkDim : there > cargo.Parcel.BuyPrice ? Theme.Good : Theme.Bad);
        SetText(Components.Label_TimeText, there > 0 ? PublicUIMethod.GetAge(known!.RefreshTime) : "");
        _count.Set(cargo.Count, cargo.Parcel.TradeItemCount, least: 0);
    }
}
