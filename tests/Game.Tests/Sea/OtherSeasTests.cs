using GaleHarbour.Engine;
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

    [Fact]
    public void The_chart_leads_to_all_seas_and_back()
    {
        using var client = new TestClient();
        client.EnterSea("ann");
        client.Tap("Button_ToWorld");
        client.Tap("Button_Details");
        client.Tap("Button_World");
        client.Tap("Button_Map");
        ((HeadlessBackend)Display.Backend).Resize(1024, 768);   // the lowest sign comes where the bars would be
        client.Until(() => GameMain.IsWorldMapStage);
        client.Run(2);
        Label[] signs = [.. Node.FindActive("@WorldMapRoot")!.AllBelow<WorldMapPlate>()
            .Select(plate => plate.Node.Find("Label_ServerName")!.Get<Label>()!)];
        for (var look = 0; look < 5; look++)
        {
            client.Run(0.2f);
            Assert.All(signs, sign => Assert.True(sign.Node.OnInScene));
        }
        string[] names = [.. signs.Select(sign => sign.Text)];
        Assert.Contains(PublicUIMethod.GetServerName(User.Instance.m_ServerID), names);
        Assert.True(names.Length > 1);
        client.Tap("Button_Return");
        client.Until(() => GameMain.IsFieldMapStage);
    }
}
