namespace GaleHarbour;

/// <summary>The Crow's shop: what is brought every day, for some days.</summary>
public sealed class RecommendPackageDlg : UIForm
{
    public enum Components { Button_Return, Label_Title, PuppetAnimation, Label_Explain, Grid_Event, Button_Charter,
        Label_Charter, Label_CharterPrice,
        Label_Terms }

    Rows<MonthRewardShopItem> _offers = null!;
    bool _asked;

    const int Subscriptions = 9;   // a switch of the server's

    static MonthRewardShop Crow => User.Instance.MonthRewardShop;
    static IEnumerable<MonthRewardShopItem> Offers =>
        Crow.Items.Where(item => !item.IsSubscription || GameFramework.Instance.IsContentStateOn(Subscriptions));

    public override eGameEvent[] updateEventIDs => [eGameEvent.ShopUpdated];

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (GameFramework.Instance is { ShopStatus: true, MonthlyStatus: true }) UpdateData();
        else Close();   // the server has closed its shops
    }

    public override void BindUIControls() => _offers = BindList<GridItem_Event, MonthRewardShopItem>(Components.Grid_Event);

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Charter, () => UIFormManager.Instance.OpenUIForm<MonthlyBillingQuestionDlg>());
    }

    public static void OpenList()
    {
        if (!PackageShop.IsOpenForPlayer()) return;
        if (!GameFramework.Instance.MonthlyStatus) PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_NOT_OPEN_CBT"));
        else Ask(b => b.GS_MONTH_REWARD_GET_REQ(User.Instance.UID), _ => UIFormManager.Instance.OpenUIForm<RecommendPackageDlg>());
    }

    public override void Open()
    {
        base.Open();
        SetText(Components.Label_Title, Text("UI_CROW_STORE"));
        SetText(Components.Label_Explain, Text("UI_CROW_STORE_NPC_DIALOGUE"));
        User.Instance.KestroShop.ResotreItems(false);
        User.Instance.KestroShop.AskForPurse();
        UpdateData();
        Call(Tick, 1, 1);
        Hop();
    }

    /// <summary>The Crow cannot sit still.</summary>
    void Hop()
    {
        DoScale(Components.PuppetAnimation, new(1, 0.92f, 1), Vector3.One, 0.35f, Ease.OutBack, null);
        Call(Hop, 4);
    }

    void UpdateData()
    {
        _asked = false;
        SetText(Components.Label_Terms, User.Instance.KestroShop.Terms);
        var charter = TableMonthlyBillingInfo.Instance.getList().FirstOrDefault();
        SetActive(Components.Button_Charter, charter != null);
        SetText(Components.Label_Charter, Text("UI_SUBSCRIPTION_GOODS_TITLE"));
        SetText(Components.Label_CharterPrice, charter == null ? ""
            : User.Instance.subscriber.GetByCode(charter.CashPack_Kind) != null ? Text("UI_CROW_STORE_BUTTON_USE")
            : string.Format(Text("UI_SUBSCRIPTION_BUY_BT_MONTH"), PublicUIMethod.GetPriceInfo(charter.Item_Price)));
        if (_offers.SequenceEqual(Offers)) _offers.RefreshRows();
        else _offers.SetData(Offers);
    }

    /// <summary>Counts down; when something has run out the list is asked for anew, once.</summary>
    void Tick()
    {
        foreach (var row in _offers.Grid.Rows.OfType<GridItem_Event>()) row.ShowTime();
        if (_asked || !Crow.Items.Any(item => item is { IsBought: true, IsSubscription: false, Left: < 1 })) return;
        _asked = true;
        Call(Crow.SendGS_SHOP_MONTHREWARD_LIST_GET_REQ, 1);   // the server's day has begun by then
    }

    public override void Close_End()
    {
        base.Close_End();
        CancelCalls();
    }

    public static void PurchaseMonthlyBonus(MonthRewardShopItem offer)
    {
        if (offer.Row is not { } row) return;
        UIFormManager.Instance.OpenUIForm<SpecialStoreRatioDlg>()?.Set(Text("UI_CROW_STORE"),
            string.Format(Text("UI_GOLDSHOP_MESSAGE_BUY_CONFIRM_NOT"), Text(row.Product_Title),
                PublicUIMethod.GetPriceInfo(row.Item_Price)),
            row.Item_Price, () =>
            {
                PublicSoundMethod.PlayBuyGold();
                Crow.SendGS_PURCHASE_MONTH_REWARD_REQ(offer.ShopKind);
            }, showsChances: false);
    }
}
