using GaleHarbour.Server;

namespace GaleHarbour.Tests;

public class OtherSeasTests
{
    [Fact]
    public void A_young_harbour_that_belongs_to_nobody_may_leave_for_another_sea()
    {
        const int Permit = 32014, There = 2;
        using var client = new TestClient();
        client.Server.Settle += player =>
        {
            player.Buildings.Find(building => building.Kind == GameDefine.KIND_BUILD_CASTLE)!.Level = 3;
            player.Items[Permit] = 1;
        };
        client.EnterPort("ann");
        var session = client.Server.Sessions.Single();
        session.Send(b => b.GS_SERVERLIST_GET_ACK([b.SERVER_INFO(There)], 1));
        client.Tap("Button_Move");
        client.Tap("Button_Yes");
        client.Until(() => client.Logged.Exists(line => line.Contains("SERVER_CHANGE")));   // this server knows of no other
        session.Send(b => b.GS_SERVER_CHANGE_ACK(0, There));
        client.Until(() => GameMain.IsStartStage);
        client.Until(() => GameMain.IsTerritoryStage);
    }
}
