using GaleHarbour.Server;

namespace GaleHarbour.Tests;

public class BarrelTests
{
    [Fact]
    public void Barrels_drift_in_and_are_taken_where_they_rest()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var ann = client.Server.State.Players[0];
        static List<TerritoryUnit_LightHouseBox> All() =>
            TerritoryController.Instance!.territoryUnitRoot.AllBelow<TerritoryUnit_LightHouseBox>();
        client.Until(() => All().Count == ann.Barrels);
        ann.NextBarrels = 0;
        client.Until(() => All().Count == ann.Barrels && ann.NextBarrels > 0);
        var (latest, before, boxes) = (All()[^1], ann.Items.Values.Sum(), ann.Barrels);
        latest.OnClick();   // still at sea
        client.Run(45);
        Assert.Equal((before, boxes), (ann.Items.Values.Sum(), All().Count));

        latest.OnClick();
        latest.OnClick();
        client.Until(() => All().Count == boxes - 1);
        client.Run(1);
        Assert.Equal((before + 1, boxes - 1), (ann.Items.Values.Sum(), ann.Barrels));
    }

    [Fact]
    public void None_drifts_in_at_once_for_one_that_lay_there_too_long()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var ann = client.Server.State.Players[0];
        var most = ann.Barrels = TableConstData.Instance.CONST_LIGHTHOUSE_MAX_REWARDBOX_COUNT;
        ann.NextBarrels = LocalServer.Now - 8 * 3600;
        SendBytes(b => b.GS_LIGHTHOUSE_REWARD_REQ(BoxID: 1));
        client.Run(5);
        Assert.Equal(most - 1, ann.Barrels);
    }
}
