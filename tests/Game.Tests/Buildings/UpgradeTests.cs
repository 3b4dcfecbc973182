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
    public void Who_is_led_to_a_house_where_something_waits_can_fetch_it()
    {
        using var client = new TestClient();
        client.EnterPort("admiral");
        Territory.Instance.Results.AddWorkRewardStandby(new()
        {
            IDX = 900, TARGET_IDX = Barracks.BuildingData!.idx, COMMANDTYPE = (byte)GameDefine.eCOMMAND_TYPE.ARMY_TYPE, KIND = 1, COUNT = 3,
        });
        PublicMethod.GoToUpgrade(GameDefine.KIND_BUILD_BARRACK);
        client.Until(() => UIFormManager.Instance.isShow<MainBuildSelectDlg>());
        Assert.False(UIFormManager.Instance.isShow<MainUpgradeDlg>());
    }

    [Fact]
    public void A_buff_that_a_building_gives_is_told_for_the_level_on_show()
    {
        using var client = new TestClient(null, ownTables: true);
        client.EnterPort("admiral");
        var (said, percent) = client.In(() =>
        {
            static long At(NrBuffElemInfo buff, int level) => buff.GetLevelData(level, out var data) ? data.quantity : 0;
            var (house, buffs) = (Barracks.BuildingData!, TableBuffElemInfo.Instance);
            var next = house.Level + 1;
            var buff = buffs.Keys.Cast<uint>().Select(key => buffs.Get(key)!)
                .First(buff => buff.isMultiplier && At(buff, next) != At(buff, house.Level) && At(buff, next) != 0);
            TableBuildingInfo.Instance.Get(house.kind, next, 0)!.buffElems.Add(buff);
            var line = TableBuildingDetailInfo.Instance.Get(house.kind)![0];
            (line.Buff_Display_flag, line.Related_stat_Kind) = (1, buff.buffDescKind);
            return (MainDetailDlg.Rows(house, next)[0], Math.Abs(At(buff, next) * 0.01));
        });
        Assert.Equal(($"{percent:0.##}%", true), (said.Value.TrimStart('-'), said.Differs));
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
