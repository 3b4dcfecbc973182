namespace GaleHarbour.Tests;

public class ForestTests
{
    [Fact]
    public void A_forest_falls_when_the_castle_is_high_enough_and_frees_its_fields()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var port = TerritoryController.Instance!;
        bool IsFree(int plate) => port.GetEmptyDummy(plate)!.Node.On && Territory.Instance.CanBuildResourcePlate(plate);
        client.Until(() => port.GetTerritoryForest(2) != null);
        Assert.False(IsFree(23) || IsFree(25));

        port.GetTerritoryForest(2)!.OnClick();
        client.Run(0.5f);
        Assert.Contains("6", client.Text("Label_NonIcon"));

        port.Send_GS_TERRITORY_FOREST_OPEN_REQ(2);
        port.Send_GS_TERRITORY_FOREST_OPEN_REQ(1);
        client.Until(() => port.GetTerritoryForest(1) == null);
        client.Run(1);
        Assert.True(IsFree(23) && IsFree(24) && !IsFree(25));

        // A castle that has grown opens the next one by itself.
        Territory.Instance.GetBuildInfo(KIND_BUILD_CASTLE)!.i32Level = 6;
        port.UpdateForestState();
        client.Run(0.2f);
        Assert.True(TerritoryForestHeadupDlg.GetHeadupDlg(2)!.Visible);
    }

    [Fact]
    public void A_forest_can_be_cleared_when_the_castle_has_risen_while_the_connection_was_lost()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Until(() => TerritoryForestHeadupDlg.GetHeadupDlg(2) is { Visible: false });
        client.Server.State.Players[0].Castle.Level = 6;
        client.Server.Cut();
        client.Until(() => TerritoryForestHeadupDlg.GetHeadupDlg(2)!.Visible);
    }
}
