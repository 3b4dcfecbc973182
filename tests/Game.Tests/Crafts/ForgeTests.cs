using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

/// <summary>The forge, from the choice of a weapon to the store.</summary>
public sealed class ForgeTests : IDisposable
{
    const int Cutlasses = 31001, Flintlocks = 31002;

    readonly TestClient _client = new();
    readonly Server.Player _ann;

    public ForgeTests()
    {
        _client.EnterPort("ann");
        _ann = _client.Server.State.Players[0];
        var forge = _ann.Buildings.Find(building => building.Kind == KIND_BUILD_FORGE)!;
        (forge.Status, forge.Level) = (Server.BuildStatus.Normal, 6);   // makes two tiers
        TerritoryController.Instance!.GetBuildingController_ByKind(KIND_BUILD_FORGE)!.BuildingData!.Level = 6;
    }

    public void Dispose() => _client.Dispose();

    /// <summary>So many pieces are made at a time.</summary>
    static int Batch => (int)TableBuildingInfo.Instance.Get(KIND_BUILD_FORGE, 6, 0)!.Batch;

    static bool Shows<T>() where T : UIForm => UIFormManager.Instance.isShow<T>();
    void Hold(int stocks)
    {
        _ann.Bread = stocks;
        _ann.Wood = stocks;
        _ann.Silver = stocks;
        User.Instance.assets.Set(stocks, stocks, stocks);
    }

    [Fact]
    public void Weapons_are_made_for_stocks_or_at_once_for_gold_and_melted_down()
    {
        Hold(10_000);
        MainForge2Dlg.Show(MainForge2Dlg.ForgeType.Weapon);
        _client.Run(1);
        Assert.Equal("Flintlocks", _client.Text("Label_Name"));   // the best that this forge makes
        _client.Tap("Button_Sprite_Minus");
        _client.Tap("Button_Production");
        _client.Run(1);
        Assert.False(Shows<MainForge2Dlg>());
        var flintlock = TableItemInfo.Instance.Get(Flintlocks)!;
        Assert.Equal(10_000 - (Batch - 1) * flintlock.itemvalue1, _ann.Bread);
        _client.Until(() => Territory.Instance.Results.ContainsWorkRewardStandby(eCOMMAND_TYPE.FORGE_TYPE),
            (Batch - 1) * flintlock.itemvalue5 + 5);
        User.Instance.SendGS_WORK_REWARD_REQ(_ann.Results[0].Id);
        _client.Run(1);
        Assert.Equal((Batch - 1, Batch - 1L), (_ann.Items[Flintlocks], Inventory.Instance.GetItemKindNum(Flintlocks)));

        var gold = _ann.Gold;
        MainForge2Dlg.Show(MainForge2Dlg.ForgeType.Weapon, Cutlasses);
        _client.Tap("Button_ImmProduction");
        _client.Run(1);
        Assert.True(_ann.Gold < gold);
        Assert.Equal((Batch, $"You have {Batch}"), (_ann.Items[Cutlasses], _client.Text("Label_Have")));

        _client.Tap("Button_DetailInfo");
        _client.Tap("Button_Right");
        _client.Tap("Button_Ext");   // nothing is chosen yet
        _client.Run(1);
        Assert.Equal(Batch - 1, _ann.Items[Flintlocks]);
        _client.Tap(UIFormManager.Instance.FindUIForm<ForgeDetailDlg>()!.Node.Find("Button_Sprite_Plus")!);
        _client.Tap("Button_Ext");
        _client.Run(1);
        Assert.Equal((Batch - 2, Batch - 2L), (_ann.Items[Flintlocks], Inventory.Instance.GetItemKindNum(Flintlocks)));
    }

    [Theory, InlineData(TerritoryBuilding.Status.NORMAL), InlineData(TerritoryBuilding.Status.WORKING)]
    public void Who_lacks_arms_at_sea_is_brought_to_the_forge_and_if_it_is_idle_to_its_page(TerritoryBuilding.Status forge)
    {
        _client.Tap("Button_Convert");
        _client.Until(() => FieldStage._InitComplete);
        TerritoryController.Instance!.GetBuildingController_ByKind(KIND_BUILD_FORGE)!.BuildingData!.status = forge;
        MainForge2Dlg.GoTo(UIFormManager.Instance.OpenUIForm<ShipAllRepairDlg>()!, Cutlasses);
        _client.Until(() => forge == TerritoryBuilding.Status.NORMAL ? Shows<MainForge2Dlg>()
            : UIFormManager.Instance.FindUIForm<MainBuildSelectDlg>() is { Visible: true, BuildKind: KIND_BUILD_FORGE });
        Assert.True(GameMain.IsTerritoryStage);
    }

    [Fact]
    public void Torpedoes_that_are_let_go_leave_the_store()
    {
        const int Powder = 101;
        var kind = PublicMethod.GetTorpedoItemKind(Powder);
        _ann.Items[kind] = 3;
        Inventory.Instance.SetItemNum(ItemTrace.None, kind, 3);
        TorpedoDetailDlg.Show(Powder);
        _client.Run(1);
        _client.Tap("Button_Sprite_Plus");
        _client.Tap("Button_Ext");
        _client.Run(1);
        Assert.Equal((2, 2L), (_ann.Items[kind], Inventory.Instance.GetItemKindNum(kind)));
    }

    [Fact]
    public void The_officer_s_list_of_arms_opens_their_card()
    {
        UIFormManager.Instance.OpenUIForm<CorpsStatusDlg>();
        _client.Run(1);
        var list = UIFormManager.Instance.FindUIForm<CorpsStatusDlg>()!.Node.Find("Grid_MiddleList")!.Get<InfinityGrid>()!;
        var arms = list.DataList.ToList()
            .FindIndex(info => ((GridItem_CorpsStatusInfo)info).Icon == TableItemInfo.Instance.Get(Flintlocks)!.itemIcon);
        list.JumpOnTarget(arms, center: true);
        _client.Run(1);
        _client.Tap(list.Rows.Cast<GridItem_CorpsStatus>().Single(row => row.Record == list.DataList[arms]).Node);
        _client.Run(1);
        Assert.Equal("Flintlocks",
            _client.In(() => UIFormManager.Instance.FindUIForm<ForgeDetailDlg>()!.Node.Find("Label_Name")!.Get<Label>()!.ProcessedText));
    }

    [Fact]
    public void Missing_stocks_come_out_of_packs_first()
    {
        Hold(10);
        MainForge2Dlg.Show(MainForge2Dlg.ForgeType.Weapon);
        _client.Tap("Button_Production");
        _client.Run(1);
        Assert.Empty(_ann.Works);
        _client.Tap("Button_Yes");
        _client.Run(1);
        Assert.Equal((Flintlocks, Batch), Assert.Single(_ann.Works) is var work ? (work.Kind, work.Count) : default);
        Assert.False(Shows<MainForge2Dlg>());
    }
}
