using System.Text;
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

public class PackageShopTests
{
    const string Answer = """
        {"ResultCode":0,"ShopUrl":"http://shop/","Info1":[{"CASHPACK_KIND":"7","PACKAGE_KIND":7,"CASHPACK_PRICE":"12000","PACKAGE_IMAGE":"banner"},{"CASHPACK_KIND":"8","PACKAGE_KIND":"8"}],
        "Info2":[{"PACKAGE_KIND":"7","VALUE":"(1001:5)|(2002:0);(2003:1)"}],"Info3":[{"CashPackKind":"7","ProductId":"gold.7"}],"Info5":[{"PackageKind":7,"EventType":1,"LimitCnt":3,"DuringEventPurchaseCnt":COUNT}]}
        """;

    static PackageInfoResponse Read(int bought) =>
        WebJson.Read<PackageInfoResponse>(Encoding.UTF8.GetBytes(Answer.Replace("COUNT", bought.ToString())));

    [Fact]
    public void A_list_keeps_what_can_be_sold_and_tells_whether_anything_is_different()
    {
        using var _ = new World().Enter();
        var shop = new PackageShop();
        Assert.False(shop.Set(Read(0)));
        Assert.True(shop.Set(Read(0)));
        Assert.False(shop.Set(Read(1)));   // one more was bought during the event

        var package = Assert.Single(shop.Items);
        Assert.Equal((7, 12000, "gold.7", "http://shop/banner.jpg"),
            (package.PackageKind, package.Price, package.ProductId, package.ImageUrl));
        Assert.Equal([new Item(1001, 5), new Item(2003, 1)], package.Items);
    }

    [Fact]
    public void The_store_for_gold_still_sells_packages_after_the_other_store_was_closed()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var (forms, packages) = (UIFormManager.Instance, User.Instance.PackageShop);
        packages.Go(new(Shelf.Gold));
        client.Until(() => forms.isShow<StoreGoldDlg>() && packages.Count > 0);
        packages.Go(new());
        client.Until(() => forms.isShow<StoreApackageDlg3>());
        forms.CloseUIForm<StoreApackageDlg3>();
        client.Run(3);
        var banner = client.In(() => forms.FindUIForm<StoreGoldDlg>()!.Node.AllBelow<GridItem_Banner>().First());
        Assert.Same(banner.Record, packages.GetbyKind(banner.Record.PackageKind));
    }

    [Fact]
    public void Who_sees_a_few_packages_gets_to_all_others_and_an_empty_list_leads_there_by_itself()
    {
        const int ForBuilders = 1, ForNobody = 3;
        using var client = new TestClient();
        client.EnterPort("ann");
        var shop = User.Instance.PackageShop;
        shop.Go(new(SubGroup: ForBuilders));
        client.Until(() => UIFormManager.Instance.isShow<StoreApackageDlg3>() && shop.Count > 0);
        var few = shop.Count;
        client.Tap("Sprite_Tab2");
        client.Until(() => shop.Count > few);
        shop.Go(new(SubGroup: ForNobody));
        client.Until(() => shop.Count == 0);
        client.Until(() => shop.Count > few);
    }

    [Fact]
    public void The_player_stays_on_his_page_when_the_window_changes()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        User.Instance.PackageShop.Go(new());
        client.Until(() => UIFormManager.Instance.isShow<StoreApackageDlg3>() && User.Instance.PackageShop.Count > 0);
        client.Tap("Button_RightScroll");
        client.Run(1);
        var title = client.Text("Label_Need");
        foreach (var (width, height) in ((int, int)[])[(1024, 700), (720, 1280)])
        {
            ((Engine.HeadlessBackend)Engine.Display.Backend).Resize(width, height);
            client.Run(2);
            Assert.Equal(title, client.Text("Label_Need"));
        }
    }

    [Fact]
    public void A_package_is_bought_from_the_purse_and_comes_by_mail()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        Assert.Equal(0, client.Server.State.Players[0].Purse.Money);   // the first crown comes on the second morning
        client.Server.State.Players[0].Purse.Money = 100;
        client.Tap("Button_Package");
        client.Tap("Sprite_Tab2");
        client.Until(() => User.Instance.PackageShop.Items is [{ Group: 1 }, ..] && User.Instance.KestroShop.Purse != null);
        var (package, gold) = (User.Instance.PackageShop.Items[0], User.Instance.Gold);
        client.Tap(client.In(() => UIFormManager.Instance.FindUIForm<StoreApackageDlg3>()!.Node.AllBelow<GridItem_Package_Item>()
            .First(page => page.Record.Shown == package).GetGameObject("Button_Purchase")!));
        client.Run(1);
        Assert.Contains($"{package.Title} for 1 crown", client.Text("Label_Contents"));
        client.Tap("Button_Confirm");
        client.Until(() => User.Instance.mailBox.GetTitles(eMAIL_CATEGORY.NOTICE).Any(mail => mail.hasAppendings));
        var order = User.Instance.mailBox.GetTitles(eMAIL_CATEGORY.NOTICE)[0].mailID;
        SendBytes(b => b.GS_MAIL_APPENDING_GET_REQ([order]));
        client.Until(() => User.Instance.Gold > gold);
        Assert.Equal((gold + package.Gold, 10 + package.Items[0].num),
            (User.Instance.Gold, client.Server.State.Players[0].Items[package.Items[0].kind]));

        // Who has heard that the shop is silent does not buy a moment later.
        (client.Net.SilentPage, client.Net.SilentFor) = ("checkPurchasePackage", 20);
        client.Server.State.Players[0].Purse.Money = 100;
        HttpRequest.RequestCheckPurchasePakcage(package.PackageKind, null, 0);
        client.Run(25);
        Assert.Equal(100, client.Server.State.Players[0].Purse.Money);
        (client.Net.SilentPage, client.Server.State.Players[0].Purse.Money) = ("none", 0);

        // The purse is empty until tomorrow, and the shop refuses whoever asks all the same.
        client.Until(() => User.Instance.KestroShop.Purse == 0);
        client.In(() =>
        {
            User.Instance.KestroShop.AskForPurse();
            User.Instance.KestroShop.ForgetPurse();   // he signs out before the answer is there
        });
        client.Run(1);
        Assert.Null(User.Instance.KestroShop.Purse);
        HttpRequest.RequestCheckPurchasePakcage(package.PackageKind, null, 0);
        client.Until(() => UIFormManager.Instance.isShow<MessageBoxDlg>());
        Assert.Equal(0, client.Server.State.Players[0].Purse.Money);
        Assert.Single(User.Instance.mailBox.GetTitles(eMAIL_CATEGORY.NOTICE), mail => mail.hasAppendings);   // thanks to a new patron
    }

    [Fact]
    public void The_shop_shows_a_special_by_itself_once_a_day_and_never_on_the_first()
    {
        const int Day = 24 * 60 * 60;
        using var client = new TestClient();
        var settle = client.Server.Settle!;
        client.Server.Settle = player =>
        {
            settle(player);
            player.Buildings.Find(building => building.Kind == KIND_BUILD_CASTLE)!.Level = 12;
            player.Purse.Money = 1000;
            player.Shopping.Shown[0] = LocalServer.Now - Day;
        };
        client.EnterPort("ann");
        client.Until(() => UIFormManager.Instance.isShow<StoreLoginPackageDlg3>());
        var (first, shop) = (User.Instance.PackageShop.LoginPackage!, client.Server.Sessions[0].At<ShopDesk>());
        Assert.Equal(first.Title, client.Text("Label_Need"));
        client.Tap("Button_Purchase");
        client.Tap("Button_Confirm");
        client.Until(() => !UIFormManager.Instance.isShow<StoreLoginPackageDlg3>());
        Assert.Equal(1000 - first.Price, client.Server.State.Players[0].Purse.Money);

        var shown = client.Server.State.Players[0].Shopping.Shown;
        Assert.Null(shop.ShopWindow());   // he comes again the same evening
        shown[first.PackageKind] -= Day;
        var second = shop.ShopWindow()!;
        Assert.NotEqual(first.PackageKind, second.Kind);
        shown[second.Kind] -= Day;
        Assert.Null(shop.ShopWindow());   // he has seen both of this week
        shown.Clear();
        Assert.Null(shop.ShopWindow());
    }

    [Fact]
    public void Gold_is_bought_once_for_each_purchase_and_is_there_at_once()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Server.State.Players[0].Purse.Money = 250;
        var gold = User.Instance.Gold;
        client.Tap("Button_Package");
        client.Until(() => UIFormManager.Instance.isShow<StoreApackageDlg3>());
        UIFormManager.Instance.FindUIForm<StoreApackageDlg3>()!.GetBindButton(StoreApackageDlg3.Components.Button_Gold)!(null!);
        client.Until(() => UIFormManager.Instance.isShow<StoreGoldDlg>() && User.Instance.KestroShop.Purse == 250);
        for (var bought = 1; bought <= 2; bought++)
        {
            client.Tap("Button_Buy1");
            client.Tap("Button_Confirm");
            client.Until(() => User.Instance.Gold == gold + 100 * bought);
            client.Until(() => User.Instance.KestroShop.Purse == 250 - 100 * bought);
        }
        Assert.Equal((200, 2), (User.Instance.GoldShop.PurchaseGoldTotal, client.Server.State.Players[0].Shopping.PatronPoints));
        Assert.Single(client.Server.State.Players[0].Mails!, mail => mail.Title == TableVipUpgradeRewardInfo.Instance.Get(1)!.RewardTitle);

        // What is left does not pay for another: the button says so before anybody asks.
        client.Tap("Button_Buy1");
        client.Run(1);
        Assert.Equal(string.Format(Texts.Text("UI_STORE_PURSE_SHORT"), "0.50 crowns"),
            UIFormManager.Instance.FindUIForm<SpecialStoreRatioDlg>()!.GetText(SpecialStoreRatioDlg.Components.Label_Terms));

        // Whoever leaves the gold and takes a package for the same money has more of it.
        Assert.All(Server.Offer.All.Where(offer => offer.Shelf is Server.Shelf.Shop or Server.Shelf.Specials or Server.Shelf.Stores),
            offer => Assert.True(offer.More > 0));
    }

    [Fact]
    public void One_package_a_week_costs_nothing_and_lies_before_the_others()
    {
        const int Week = 7 * 24 * 60 * 60;
        using var client = new TestClient();
        var settle = client.Server.Settle!;
        client.Server.Settle = player =>
        {
            settle(player);
            player.Buildings.Find(building => building.Kind == KIND_BUILD_CASTLE)!.Level = 8;
        };
        client.EnterPort("ann");
        var (ann, shop) = (client.Server.State.Players[0], User.Instance.PackageShop);
        client.Until(() => shop.Free != null);
        var (kind, had) = (shop.Free!.Items[0].kind, ann.Items.GetValueOrDefault(shop.Free.Items[0].kind));
        client.Tap("Button_Package");
        client.Until(() => UIFormManager.Instance.isShow<StoreApackageDlg3>());
        client.Run(1);
        Assert.Equal(shop.Free.Title, client.Text("Label_Need"));

        var end = LocalServer.Now + 60;
        client.Server.Sessions[0].Send(b => b.GS_SHOP_PACKAGE_LIST_GET_ACK(List: [b.SHOP_PACKAGE_ITEM(PackageKind: shop.Free.PackageKind,
            VecItemInfo: [b.ITEM(kind, 7)], BannerImage: shop.Free.ImageUrl, Title: "Biscuits", EndTime: end)]));
        client.Run(1);
        Assert.Equal(("Biscuits", end, 7), (client.Text("Label_Need"), shop.Free.End, shop.Free.Items[0].num));
        client.Tap(client.In(() => UIFormManager.Instance.FindUIForm<StoreApackageDlg3>()!.Node.AllBelow<GridItem_Package_Item>()
            .First(page => page.Record.Shown.IsFree).GetGameObject("Button_Purchase")!));
        client.Until(() => shop.Free == null);
        Assert.Equal(had + 2, ann.Items[kind]);
        Assert.Equal(ann.Items[kind], Inventory.Instance.GetItemNum(kind));

        client.Server.Sessions[0].Player!.Items[kind] = 0;
        shop.TakeFree();   // once more
        client.Run(1);
        Assert.Equal(0, ann.Items[kind]);
        client.Server.Step(Week);
        client.Until(() => shop.Free != null);
    }

    [Fact]
    public void An_answer_without_a_result_has_failed() => Assert.False(WebJson.Read<PackageInfoResponse>("{}"u8).IsSuccess);
}
