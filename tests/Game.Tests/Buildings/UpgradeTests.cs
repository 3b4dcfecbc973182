using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

/// <summary>Building in the port, from the tap to the finished house.</summary>
public class UpgradeTests
{
    static TerritoryBuildingController Barracks =>
        TerritoryController.Instance!.GetBuildingController_ByKind(GameDefine.KIND_BUILD_BARRACK)!;

    static void Order(TestClient client)
    {
        client.In(() => Barracks.ShowUpgradeDlg(true));
        client.Tap("Button_Upgrade");
        client.Run(1);
    }

    [Fact]
    public void An_upgrade_costs_runs_and_ends_one_level_higher()
    {
        using var client = new TestClient();
        client.EnterPort("admiral");
        var (level, bread) = client.In(() => (Barracks.BuildingData!.Level, User.Instance.Bread));
        Order(client);
        Assert.False(client.In(() => UIFormManager.Instance.isShow<MainUpgradeDlg>()));
        Assert.Equal(TerritoryBuilding.Status.UPGRADING, client.In(() => Barracks.BuildingData!.status));
        Assert.InRange(client.In(() => User.Instance.Bread), 0, bread - 1);
        client.Until(() => Barracks.BuildingData!.status == TerritoryBuilding.Status.NORMAL, 120);
        Assert.Equal(level + 1, client.In(() => Barracks.BuildingData!.Level));
        Assert.Equal(level + 1, client.In(() => Territory.Instance.GetBuildLevelFromKind(GameDefine.KIND_BUILD_BARRACK)));
    }

    [Fact]
    public void A_refused_order_costs_nothing_and_can_be_given_again()
    {
        using var client = new TestClient();
        client.EnterPort("admiral");
        var bread = client.In(() => User.Instance.Bread);
        client.Server.Faults[ePACKET_ID.GS_COMMAND_REQ] = new(Result: -6);
        Order(client);
        Assert.Equal((TerritoryBuilding.Status.NORMAL, bread), client.In(() => (Barracks.BuildingData!.status, User.Instance.Bread)));
        client.Server.Faults[ePACKET_ID.GS_COMMAND_REQ] = Server.Fault.None;
        client.Run(1);
        Order(client);
        Assert.Equal(TerritoryBuilding.Status.UPGRADING, client.In(() => Barracks.BuildingData!.status));
    }

    [Fact]
    public void A_farm_is_built_on_a_free_field()
    {
        using var client = new TestClient();
        client.EnterPort("admiral");
        var farms = client.In(() => Territory.Instance.GetBuildingCount(GameDefine.KIND_BUILD_FARM));
        client.In(() => new PlateIndicator(GameDefine.KIND_BUILD_FARM, false).Help());
        client.Until(() => UIFormManager.Instance.isShow<MainBuildDlg>());
        client.Run(1);
        // The server takes no two orders at once: this one has to wait for its turn.
        Assert.True(client.In(() => Territory.Instance.Send_GS_COMMAND_REQ_Train(GameDefine.eCOMMAND_TYPE.ARMY_TYPE, 1, 1,
            Barracks.BuildingData!.posIndex, false)));
        client.Tap("Button_Build");
        client.Until(() => Territory.Instance.GetBuildingCount(GameDefine.KIND_BUILD_FARM) > farms);
        client.Run(2);
        Assert.False(client.In(() => UIFormManager.Instance.isShow<MainBuildDlg>()));
        Assert.Equal(1,
            client.In(() =>
                TerritoryController.Instance!.GetBuildingController(Territory.Instance.BuildingDic.Values.Last(b =>
                    b.i32BuildKind == GameDefine.KIND_BUILD_FARM).i16PosIndex)!.BuildingData!.Level));
    }
}
