namespace GaleHarbour;

/// <summary>Goods of the warehouse with the city that pays most for them.</summary>
public sealed class WareHouseGridItem_Stock : Row<Offer>
{
    public enum Components
    {
        Label_Itemname, Sprite_Itemicon, Label_Quantity, Label_Cityname, Label_Time, Label_Profit, Label_Movedistance, Button_Coordinate,
        Button_Sailing2,
    }

    protected override void BindEvents()
    {
        BindButton(Components.Button_Coordinate, () => Traders.GoTo(Record.City.CityKind));
        BindButton(Components.Button_Sailing2, () => Traders.Prepare(Record.City.CityKind));
    }

    protected override void Show(Offer offer)
    {
        var good = TableTradeItemInfo.Instance.Get(offer.Parcel.TradeItemKind);
        SetText(Components.Label_Itemname, Text(good?.Name ?? ""));
        SetSprite(Components.Sprite_Itemicon, good?.Icon ?? "");
        SetText(Components.Label_Quantity, $"× {offer.Parcel.TradeItemCount:N0}");
        SetText(Components.Label_Cityname,
            string.Format(Text("UI_TRADE_BEST_ELSEWHERE"), Traders.CityName(offer.City.CityKind), offer.Got.ToString("N0")));
        SetText(Components.Label_Profit, $"{offer.Profit:+0;-0;0}%");
        SetTextColor(Components.Label_Profit, offer.Profit > 0 ? Theme.Good : Theme.Bad);
        SetText(Components.Label_Movedistance, PublicUIMethod.GetDistanceString(offer.City.Distance));
        SetText(Components.Label_Time, PublicUIMethod.GetAge(offer.City.RefreshTime));
    }
}
