namespace GaleHarbour;

/// <summary>An offer of the Crow: what it costs, or how long it still runs.</summary>
public sealed class GridItem_Event : Row<MonthRewardShopItem>
{
    public enum Components
    {
        Event_image, Label_Package, Label_Contents, ReSaleGauge, Label_Time_Num, Button_More, Label_More, Button_Price, Label_Price,
    }

    public override void BindControls()
    {
        GetControl<Picture>(Components.Event_image).KeepsShape = true;
    }

    protected override void BindEvents()
    {
        BindButton(Components.Button_Price, () => RecommendPackageDlg.PurchaseMonthlyBonus(Record));
        BindButton(Components.Button_More, () =>
        {
            if (Record.IsBought) UIFormManager.Instance.OpenUIForm<MonthlyBonusListDlg2>()?.SetKind(Record);
            else UIFormManager.Instance.OpenUIForm<RecommendPackItemDlg>()?.SetInfo(Record);
        });
    }

    protected override void Show(MonthRewardShopItem offer)
    {
        if (offer.Row is not { } row) return;
        GetControl<Picture>(Components.Event_image).Texture = offer.Picture;
        SetText(Components.Label_Package, Text(row.Product_Title));
        SetText(Components.Label_Contents, Text(row.Product_desc));
        SetText(Components.Label_More, Text("UI_COMMON_SEE_DETAIL"));
        var price = PublicUIMethod.GetPriceInfo(row.Item_Price);
        SetText(Components.Label_Price, offer.IsSubscription
            ? string.Format(Text(offer.IsBought ? "UI_SUBSCRIPTION_BUY_BT_MONTH_DONE" : "UI_SUBSCRIPTION_BUY_BT_MONTH"), price)
            : offer.IsBought ? Text("UI_CROW_STORE_BUTTON_USE") : price);
        Grey(Components.Button_Price, offer.IsBought);
        ShowTime();
    }

    public void ShowTime()
    {
        var offer = Record;
        SetSlider(Components.ReSaleGauge, offer.IsBought ? (float)offer.Left / Math.Max(1, offer.EndTime - offer.StartTime) : 0);
        SetText(Components.Label_Time_Num, offer.IsBought ? string.Format(Text("UI_CROW_LEFT"), PublicMethod.TimeToString(offer.Left))
            : string.Format(Text("UI_CROW_STORE_PRODUCT_DETAIL_02"), offer.Row?.TotalDay));
    }
}
