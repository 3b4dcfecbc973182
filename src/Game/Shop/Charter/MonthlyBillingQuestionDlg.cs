namespace GaleHarbour;

/// <summary>The harbour charter: what it brings, what it costs each month, and until when it is paid.</summary>
public sealed class MonthlyBillingQuestionDlg : UIForm
{
    public enum Components
    {
        Label_Title, Button_Close, Back_Collider, Label_About, Grid_Privileges, Label_Detail, Label_Purse, Button_Order, Label_Order,
        Button_Policy, Label_Policy, Button_Terms, Label_Terms,
    }

    const int MostRows = 4;

    Rows<NrMonthlyBillingProductInfo> _privileges = null!;

    static NrMonthlyBillingInfo? Row => TableMonthlyBillingInfo.Instance.getList().FirstOrDefault();
    static Subscription? Held => User.Instance.subscriber.GetByCode(Row?.CashPack_Kind ?? 0);

    public override eGameEvent[] updateEventIDs => [eGameEvent.ShopUpdated];

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (GameFramework.Instance.ShopStatus) Refresh();
        else Close();   // the server has closed its shops
    }

    public override void BindUIControls()
    {
        _privileges = BindList<GridItem_Privilege, NrMonthlyBillingProductInfo>(Components.Grid_Privileges);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Order, Click_Order);
        BindButton(Components.Button_Policy, () => PublicUIMethod.OpenWebPage(SocialManager.Instance.GetPrivacyUrl()));
        BindButton(Components.Button_Terms, () => PublicUIMethod.OpenWebPage(SocialManager.Instance.GetPolicyUrl()));
    }

    public override void Open()
    {
        base.Open();
        User.Instance.KestroShop.AskForPurse();
        SetText(Components.Label_Title, Text("UI_SUBSCRIPTION_GOODS_TITLE"));
        SetText(Components.Label_Policy, Text("UI_SUBSCRIPTION_PERSONAL_DATE_BUTTON"));
        SetText(Components.Label_Terms, Text("UI_SUBSCRIPTION_ACCESS_TERMS_BUTTON"));
        _privileges.SetFitting(TableMonthlyBillingProductInfo.Instance.GetAll().Values, MostRows);
        Refresh();
    }

    public override void Refresh()
    {
        if (Row is not { } row) return;
        var (price, held) = (PublicUIMethod.GetPriceInfo(row.Item_Price), Held);
        SetText(Components.Label_About, Text(row.Product_Desc));
        SetText(Components.Label_Detail, held == null ? string.Format(Text("UI_SUBSCRIPTION_PURCHASE_DESC_AOS"), price)
            : string.Format(Text(held.GoesOn ? "UI_SUBSCRIPTION_PAID_AGAIN" : "UI_SUBSCRIPTION_PAID_UNTIL"),
                DateTimeOffset.FromUnixTimeSeconds(held.Until).LocalDateTime.ToString("yyyy-MM-dd"), price));
        SetText(Components.Label_Purse, held == null ? User.Instance.KestroShop.Terms : "");
        SetActive(Components.Label_Purse, held == null);
        SetText(Components.Label_Order, held == null ? string.Format(Text("UI_SUBSCRIPTION_BUY_BT_MONTH"), price)
            : Text(held.GoesOn ? "UI_SUBSCRIPTION_END" : "UI_SUBSCRIPTION_GO_ON"));
        Node.Get<Cell>()?.Lay();
    }

    void Click_Order()
    {
        if (Row is not { } row) return;
        var orders = User.Instance.subscriber;
        if (Held is { GoesOn: true }) orders.EndOrder();
        else if (Held != null) orders.Order(row.CashPack_Kind);
        else
            UIFormManager.Instance.OpenUIForm<SpecialStoreRatioDlg>()?.Set(Text("UI_SUBSCRIPTION_GOODS_TITLE"),
                string.Format(Text("UI_SUBSCRIPTION_CONFIRM"), PublicUIMethod.GetPriceInfo(row.Item_Price)), row.Item_Price, () =>
                {
                    PublicSoundMethod.PlayBuyGold();
                    orders.Order(row.CashPack_Kind);
                }, showsChances: false);
    }
}
