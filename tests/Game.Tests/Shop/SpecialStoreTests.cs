namespace GaleHarbour.Tests;

public sealed class SpecialStoreTests : IDisposable
{
    readonly TestClient _client = new();

    public void Dispose() => _client.Dispose();

    [Fact]
    public void Who_buys_everything_once_opens_the_chest_and_the_store_is_gone()
    {
        _client.EnterPort("ann");
        var ann = _client.Server.State.Players[0];
        ann.Purse.Money = 300;
        var stores = User.Instance.SpecialStoreInfo;
        stores.SendUpdateSpecialStoreIcon();
        _client.Until(() => stores.IsShown);
        _client.Tap("Button_ShopItem");
        _client.Tap(_client.In(() => Node.FindActive("Grid_Event")!.AllBelow<CombineGroupIcon>()
            .First(row => row.Record.Title == NTextManager.Instance.GetText(stores.First!.ICON_NAME)).GetGameObject("Button_Event")!));
        _client.Until(() => UIFormManager.Instance.isShow<SpecialStorePopUpDlg>());

        for (var left = 3; left > 0; left--)
        {
            Assert.Equal(left, stores.First!.listCanPurcahsePackageKind.Count);
            _client.Run(1);
            _client.Tap(_client.In(() => UIFormManager.Instance.FindUIForm<SpecialStorePopUpDlg>()!.Node.AllBelow<GridItem_SpecialStore>()
                .First(row => stores.First.listCanPurcahsePackageKind.Contains(row.Record.PackageKind)).GetGameObject("Button_Price")!));
            _client.Tap("Button_Confirm");
            _client.Until(() => stores.First.listCanPurcahsePackageKind.Count == left - 1);
        }
        _client.Until(() => UIFormManager.Instance.isShow<PopUpSetBuffDlg>());   // the collection is complete
        var chests = ann.Items.GetValueOrDefault(1900);
        ann.Castle.Level = 13;   // it has outgrown the store, but not what is paid for
        _client.Run(1);
        _client.Tap("Button_Reward");
        _client.Until(() => UIFormManager.Instance.isShow<GetItemPackageDlg>());
        Assert.Equal((chests + 1, chests + 1, 0L), (ann.Items[1900], Inventory.Instance.GetItemNum(1900), ann.Purse.Money));
        Assert.False(stores.IsShown);
    }

    [Fact]
    public void It_opens_by_itself_for_who_is_about_to_upgrade_the_castle_and_for_nobody_at_sea()
    {
        _client.EnterPort("ann");
        User.Instance.SpecialStoreInfo.SendUpdateSpecialStoreIcon();
        _client.Until(() => User.Instance.SpecialStoreInfo.IsShown);
        TerritoryController.Instance!.GetBuildingController_ByKind(GameDefine.KIND_BUILD_CASTLE)!.Node
            .Tell<Engine.IClicked>(castle => castle.OnClick());
        Assert.True(Opens());

        UIFormManager.Instance.CloseAllNonStatic();
        GameMain.Instance.ChangeStage(typeof(FieldStage));
        _client.Until(() => FieldStage._InitComplete);
        Assert.False(Opens());

        bool Opens()
        {
            User.Instance.SpecialStoreInfo.First!.LimitCastleLevel = Territory.Instance.GetCastleLevel();
            PublicMethod.CheckRecommandPreset(GameDefine.ePRESET_ADVICE_TYPE.BUILDING_UPGRADE, true, false);
            _client.Run(2);
            return UIFormManager.Instance.isShow<SpecialStorePopUpDlg>();
        }
    }

    [Fact]
    public void A_store_with_a_last_day_counts_down_to_it()
    {
        SpecialStorePackageInfo Store(bool stays) =>
            new() { SHOP_TYPE = 1, IsUnlimited = stays, EndTime = $"/Date({(ServerClock.Utc + 90) * 1000})/" };
        Assert.Equal((90, null), (Store(stays: false).Left, Store(stays: true).Left));
    }
}
