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
}
