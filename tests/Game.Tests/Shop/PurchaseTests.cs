namespace GaleHarbour.Tests;

public sealed class PurchaseTests : IDisposable
{
    readonly TestClient _client = new();

    public void Dispose() => _client.Dispose();

    [Fact]
    public void What_lacks_is_bought_for_gold_once_and_lies_in_the_bag()
    {
        _client.EnterPort("ann");
        _client.Run(1);
        var ann = _client.Server.State.Players[0];
        var offer = TableShopStaminaInfo.Instance.GetAll().Values.First(row => row.itemPrice <= ann.Gold);
        ann.Items.Remove(offer.itemKind);
        Inventory.Instance.SetItemNum(0, offer.itemKind, 0);
        var gold = ann.Gold;

        PublicUIMethod.ChoiceNeedItemPurchaseDlg(offer.itemKind);
        _client.Tap("Button_GoldUse");
        _client.Until(() => UIFormManager.Instance.isShow<GetItemPackageDlg>());
        Assert.Equal((gold - offer.itemPrice, 1), (ann.Gold, (int)ann.Items[offer.itemKind]));
        Assert.Equal((ann.Gold, 1), (User.Instance.Gold, (int)Inventory.Instance.GetItemNum(offer.itemKind)));
    }
}
