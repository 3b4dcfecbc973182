namespace GaleHarbour.Tests;

public class RaidTests
{
    [Fact]
    public void A_hostile_ship_is_sunk_by_the_rampart_and_leaves_something_once()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var ann = client.Server.State.Players[0];
        client.Until(() => TerritoryUnit_EmpireShip.GetEmpireShip(0) != null, 100);
        var (raider, kind, before) = (TerritoryUnit_EmpireShip.GetEmpireShip(0)!, ann.Raiders[0], ann.Items.Values.Sum());
        for (var shot = 0; shot < (kind + 3) / 4; shot++)
        {
            Assert.False(raider.IsDead);
            raider.OnClick();
            raider.OnClick();   // the cannons are still being loaded
            client.Run(6);
        }
        client.Until(() => TerritoryUnit_EmpireShip.GetEmpireShip(0) == null);
        Assert.Equal((0, before + 1), (ann.Raiders[0], ann.Items.Values.Sum()));
        Assert.Equal(0, User.Instance.empireEvent_ShipKind[0]);
    }
}
