using GaleHarbour.Server;

namespace GaleHarbour.Tests;

public sealed class PurchaseTests : IDisposable
{
    readonly TestClient _client = new();

    public void Dispose() => _client.Dispose();

    [Fact]
    public void A_draught_is_bought_for_gold_once_and_drunk_at_once()
    {
        _client.EnterPort("ann");
        _client.Run(1);
        var ann = _client.Server.State.Players[0];
        var offer = TableShopStaminaInfo.Instance.GetAll().Values.First(row => row.itemPrice <= ann.Gold);
        var strength = TableItemInfo.Instance.Get(offer.itemKind)!.itemvalue2;
        ann.Items.Remove(offer.itemKind);
        Inventory.Instance.SetItemNum(0, offer.itemKind, 0);
        User.Instance.LORD.SetStamina(ann.Stamina = 20);
        ann.StaminaAt = LocalServer.Now;
        var gold = ann.Gold;

        MessageBoxDlg.Open_LackStamina();
        _client.Tap("Button_Yes");
        _client.Run(1);
        _client.Tap(_client.In(() => UIFormManager.Instance.FindUIForm<PurchaseStaminaDlg>()!.Node.AllBelow<PurchaseResourceGridItem>()
            .First(row => row.Record.Row.itemKind == offer.itemKind).GetGameObject("Button_Purchase_Resource")!));
        _client.Tap("Button_GoldUse");
        _client.Until(() => User.Instance.Gold == gold - offer.itemPrice);
        Assert.Equal((20 + strength, gold - offer.itemPrice), (ann.Stamina, ann.Gold));
        Assert.Equal((ann.Stamina, 0), (User.Instance.LORD.GetStamina(), (int)Inventory.Instance.GetItemNum(offer.itemKind)));
    }

    [Fact]
    public void A_coupon_brings_its_present_once()
    {
        _client.EnterPort("ann");
        var mails = _client.Server.State.Players[0].Mails!.Count;
        void Redeem(string code)
        {
            _client.In(() =>
                UIFormManager.Instance.OpenUIForm<CouponInputDlg>()!.GetControl<TextInput>(CouponInputDlg.Components.UI_Input).Value =
                    code);
            _client.Tap("Button_Confirm");
            _client.Run(1);
        }
        Redeem("nonsense");
        Assert.True(UIFormManager.Instance.isShow<CouponInputDlg>());
        Redeem("fairwind");
        Assert.False(UIFormManager.Instance.isShow<CouponInputDlg>());
        Redeem("fairwind");
        Assert.Contains(Texts.Text("ERROR_COUPON_USED"), _client.Text("PopUpAlarmDlg"));
        Assert.Equal(mails + 1, _client.Server.State.Players[0].Mails!.Count);
    }

    [Fact]
    public void When_the_shop_is_silent_the_player_is_told_and_can_try_again()
    {
        _client.EnterPort("ann");
        _client.Until(() => User.Instance.WasShopStatus);
        _client.Net.SilentPage = "/was/";
        _client.Tap("Button_Package");
        _client.Run(5);
        Assert.True(Waiting.Any);
        _client.Until(() => !Waiting.Any, 12);
        Assert.False(UIFormManager.Instance.isShow<StoreApackageDlg3>());

        _client.Net.SilentPage = "none";
        _client.Run(3);
        _client.Tap("Button_Package");
        _client.Until(() => UIFormManager.Instance.isShow<StoreApackageDlg3>());

        _client.Server.SetShops(open: false);
        _client.Until(() => !UIFormManager.Instance.isShow<StoreApackageDlg3>());
        Assert.Null(Node.FindActive("Button_Package"));
        Assert.Null(Node.FindActive("Button_SpecialShop"));
        _client.Server.SetShops(open: true);
        _client.Until(() => Node.FindActive("Button_Package") != null);
    }
}
