using GaleHarbour.Server;
using static GaleHarbour.GameDefine;

namespace GaleHarbour.Tests;

/// <summary>The port of a player who has come some way, with the menus over its buildings.</summary>
public class PortGallery
{
    static readonly Lazy<World> _tables = new(() =>
    {
        var world = new World();
        using var _ = world.Enter();
        DataLoad.Run();
        return world;
    });

    /// <summary>Signs in and taps a building.</summary>
    static Texture Shoot(int kind) => Studio.Shoot(720, 1280, () =>
    {
        var server = new LocalServer(new World(_tables.Value));
        server.Settle = player =>
        {
            foreach (var building in player.Buildings) building.Level = 4;
        };
        INet.Now = new ServerNet(server);
        KestroURL.S3URL = "http://here/";
        Makers.Register();
        Templates.Register();
        GameScene.Register();
        GameMain.Launch();
        for (var title = (ILoginDlg?)null; !GameMain.IsTerritoryStage || title is { Visible: true }; Run(0.1f))
            if ((title = GameFramework.Instance.FindLoginDlg()) is { AsksPlayer: true }) title.LogIn("gallery", "gallery");
        Run(1);
        TerritoryController.Instance!.GetBuildingController_ByKind(kind)!.Focus();
        Run(2);

        void Run(float seconds)
        {
            for (; seconds > 0; seconds -= 1 / 30f)
            {
                Loop.Tick(1 / 30f);
                server.Step(1 / 30f);
            }
        }
    }, 0.5f, _tables.Value);

    [Fact]
    public void Menus() =>
        Studio.Save("port-menus", Shoot(KIND_BUILD_CASTLE), Shoot(KIND_BUILD_BARRACK), Shoot(KIND_BUILD_SHIPYARD), Shoot(KIND_BUILD_DEPOT));
}
