using GaleHarbour.Server;

namespace GaleHarbour.Tests;

public class SnapshotTests
{
    /// <summary>Logs in and takes the snapshot as the client does.</summary>
    internal static Player Enter(TestClient client, bool again = false)
    {
        if (!again)
        {
            _ = User.Instance;   // it hears of the login first
            Templates.Register();
            client.Launch();
            TestSession.LogIn(client, "ann");
            NrReceiveGame.Instance.AttachProcessReceiver(NrReceiveGame.Instance, 0);
        }
        QuestManager.Instance.Initialized = false;
        SendBytes<Fb.GS_PATCH_END_REQ>();
        client.Until(() => QuestManager.Instance.Initialized);
        client.Run(0.1f);
        return client.Server.State.Players[0];
    }

    [Fact]
    public void A_login_fills_the_models_and_another_one_replaces_them()
    {
        using var client = new TestClient();
        var player = Enter(client);
        var (user, port) = (User.Instance, Territory.Instance);
        Assert.Equal((player.Uid, player.Name, player.Bread, player.Gold), (user.UID, user.LORD.GetName(), user.Bread, user.Gold));
        Assert.Equal(player.Buildings.Select(build => build.Id).Order(), port.BuildingDic.Values.Select(build => build.i64IDX).Order());

        (player.Wood, player.Buildings) = (77, [.. player.Buildings.Where(build => build.Kind == GameDefine.KIND_BUILD_CASTLE)]);
        Enter(client, again: true);
        Assert.Equal((77, player.Buildings.Count), (user.Wood, port.BuildingDic.Count));
    }
}
