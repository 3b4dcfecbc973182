namespace GaleHarbour;

/// <summary>Goods in the warehouse: how many, from where, and what they cost.</summary>
public sealed class WareHouseGridItem : Row<WAREHOUSE_TRADEITEM>
{
    public enum Components { Label_Itemname, Sprite_Itemicon, Label_QuantityNum, Label_From, Label_BuyPrice }

    protected override void Show(WAREHOUSE_TRADEITEM parcel)
    {
        var good = TableTradeItemInfo.Instance.Get(parcel.TradeItemKind);
        SetText(Components.Label_Itemname, Text(good?.Name ?? ""));
        SetSprite(Components.Sprite_Itemicon, good?.Icon ?? "");
        SetText(Components.Label_QuantityNum, $"× {parcel.TradeItemCount:N0}");
        SetText(Components.Label_From,
            string.Format(Text("UI_TRADE_FROM"), Traders.CityName(parcel.BuyTradeCityKind), PublicUIMethod.GetAge(parcel.BuyTimeUTC)));
        SetText(Components.Label_BuyPrice, parcel.BuyPrice, true);
    }
}
