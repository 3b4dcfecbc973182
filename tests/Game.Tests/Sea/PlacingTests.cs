using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class PlacingTests
{
    static Vector2 OnScreen(Vector3 place)
    {
        var at = GameCameraController.Instance!.GetCamera(GameCameraController.CameraLayerType.C2)!.WorldToScreen(place);
        return new(at.X, at.Y);
    }

    static FieldBuildingCellController Preview => Node.FindActive(nameof(FieldBuildingCellController))!.Get<FieldBuildingCellController>()!;

    [Fact]
    public void The_isle_goes_where_the_player_has_dragged_it()
    {
        using var client = new TestClient();
        client.EnterSea("captain");
        var me = client.Server.State.Players[0];
        var (homeX, homeY) = (me.IsleX, me.IsleY);
        me.Gold = 10_000;
        User.Instance.assets.Set(eAsset.Gold, me.Gold);

        N3DWorkInfoDlg.OpenForIsle(N3DWorkInfoDlg.WorkInfoFlag.IsleMove, homeX, homeY);   // where it lies already
        client.Run(2);
        Assert.False(Preview.Fits);
        client.Tap("Button_Confirm_2");
        client.Run(1);
        Assert.True(Preview.Node.On);   // refused, and still to be moved

        client.Drag(OnScreen(Preview.Middle), OnScreen(Preview.Middle + new Vector3(3, 0, -3)));
        client.Run(1.5f);
        var (x, y) = (Preview.GetCellX(), Preview.GetCellY());
        Assert.True(Preview.Fits);
        Assert.NotEqual((homeX, homeY), (x, y));
        client.Tap("Button_Confirm_2");
        client.Tap("Button_Confirm_2");   // for gold
        client.Run(2);
        Assert.Equal((x, y), (me.IsleX, me.IsleY));
        Assert.Null(Node.FindActive(nameof(FieldBuildingCellController)));
    }

    [Fact]
    public void The_way_back_first_takes_away_what_was_to_be_placed()
    {
        using var client = new TestClient();
        client.EnterSea("captain");
        var camera = GameCameraController.Instance!;
        (camera.SELECT_GUILDBUILDKIND, camera.SELECT_TO_WORLD) = (GameDefine.KIND_BUILD_GUILD_FORTRESS, true);
        camera.ShowSelectFieldObject();
        client.Run(1);
        Assert.True(Preview.Node.On);

        UIFormManager.Instance.onEscape();
        client.Run(1);
        Assert.Null(Node.FindActive(nameof(FieldBuildingCellController)));
        Assert.True(GameMain.IsFieldStage);
        Assert.False(camera.SELECT_TO_WORLD);   // else it would stand there at each return to the sea
    }

    [Fact]
    public void Guild_waters_decide_what_may_be_built_where()
    {
        using var client = new TestClient();
        client.EnterSea("captain");
        var sea = FieldMapManager.Get(FieldType.PVP)!;
        User.Instance.GUILDID = 7;
        sea.fManager.ClearAll();
        void Build(long guild, int kind, int level, short x, short y) =>
            sea.fManager.AddFieldObjectInstance(new(FieldType.PVP, Occupancy.GuildBuild_2x2, x, y) { uid = guild, ndtKind = kind,
                level = level });
        var free = Enumerable.Range(100, 500).Select(x => new Vector3(x, 0, 300))
            .First(at => sea.IsMovableZone(at, 2) && sea.IsMovableZone(at + new Vector3(7, 0, 0), 2));
        var (x, y) = ((short)free.X, (short)free.Z);

        Assert.False(sea.IsBuildableZone(free, 1, 0, inRegion: true));
        Build(7, GameDefine.KIND_BUILD_GUILD_FORTRESS, 0, (short)(x + 7), y);
        Assert.False(sea.IsBuildableZone(free, 1, 0, inRegion: true));    // not finished
        Build(7, GameDefine.KIND_BUILD_GUILD_FORTRESS, 1, (short)(x + 7), y);
        Assert.True(sea.IsBuildableZone(free + Vector3.UnitX, 1, 0, inRegion: true));
        Assert.True(sea.IsBuildableZone(free, 2, 6, inRegion: false));    // one's own waters may overlap
        User.Instance.GUILDID = 8;
        Assert.False(sea.IsBuildableZone(free, 2, 6, inRegion: false));
        Assert.True(sea.IsBuildableZone(free, 2, 0, inRegion: false));
    }
}
