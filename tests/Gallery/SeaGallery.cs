using System.Numerics;

namespace GaleHarbour.Tests;

/// <summary>What stands in the sea, as large as the player sees it and from near.</summary>
public class SeaGallery
{
    static Texture Shot(float distance, float seconds, params (string Name, float X, float Y)[] things) => Studio.Shoot(900, 900, () =>
    {
        Makers.Register();
        var camera = new Node("Camera").Add<Camera>();
        camera.Node.LocalAngles = new(45, 45, 0);
        camera.Node.Pos = new Vector3(4, 0, 4) - Vector3.Transform(Vector3.UnitZ, camera.Node.Rot) * distance;
        camera.Fov = 38;
        camera.Clear = Color.Hex("2E7F9C");
        camera.Far = 400;
        var water = new Node("Water").Add<MeshShow>();
        (water.Mesh, water.Shared) = (Sea(), new Material(Shader.Water));
        foreach (var (name, x, y) in things)
        {
            var thing = Assets.Load<Node>("Background/Field/Prefabs/" + name)!.Clone();
            (thing.On, thing.LocalPos) = (true, new(x, 0, y));
        }
    }, seconds);

    internal static MeshData Sea()
    {
        var mesh = new MeshData { Points = [new(-60, 0, -60), new(-60, 0, 60), new(60, 0, 60), new(60, 0, -60)],
            Normals = [Vector3.UnitY, Vector3.UnitY, Vector3.UnitY, Vector3.UnitY], Uv = [default, new(0, 12), new(12, 12), new(12, 0)],
            Colors = [new(0, 1, 0), new(0, 1, 0), new(0, 1, 0), new(0, 1, 0)], Tris = [0, 1, 2, 0, 2, 3] };
        mesh.Changed();
        return mesh;
    }

    [Fact]
    public void Isles() => Studio.Save("sea-isles",
        Shot(13, 0.5f, [.. Enumerable.Range(0, 9).Select(i => ($"F_Castle_Lv{1 + i * 34 / 8:D2}", i % 3 * 3f, i / 3 * 3f))]),
        Shot(5.5f, 0.5f, ("F_Castle_Lv03", 1.8f, 4.4f), ("F_Castle_Lv18", 3.5f, 2.5f)));

    [Fact]
    public void Monsters() => Studio.Save("sea-monsters",
        Shot(9, 1.2f,
            [.. Enumerable.Range(0, 10).Select(i => ($"F_Monster_{i + 1:D3}", 1.8f + i % 4 * 1.6f - i / 4 * 0.2f, 2 + i / 4 * 1.7f)),
                ("S_Boat_1", 4.6f, 5.5f), ("E_Monster_001", 6.3f, 5.5f)]),
        Shot(9, 1.2f, ("W_Monster_001", 2.5f, 2.5f), ("R_Monster_010", 6, 3), ("R_Monster_006", 3, 6)));

    [Fact]
    public void Spots() => Studio.Save("sea-spots",
        Shot(8, 0.5f, ("F_Farm", 2.2f, 3), ("F_Sawmill", 3.8f, 3), ("F_Ironmine", 5.4f, 3), ("F_Silvermine", 2.6f, 4.8f),
            ("F_Goldmine", 4.4f, 4.8f)),
        Shot(9, 0.5f, ("F_Fotress_01", 1.5f, 3), ("F_Depot1", 4, 2.5f), ("F_CannonTower1", 6.5f, 3), ("F_Guildbuoy_01", 3, 5.5f),
            ("F_GuildRampart_08", 5.5f, 5), ("F_GuildRampart_09", 6.5f, 5), ("F_GuildRampart_01", 7.5f, 5)));

    [Fact]
    public void Isles_of_nobody() => Studio.Save("sea-wild",
        Shot(15, 0.5f, ("F_Island_01", 0, 0), ("F_Island_01_A", 3, 0), ("F_Island_01_B", 6, 0), ("F_Island_02", 0, 3),
            ("F_Island_03", 3.5f, 3), ("F_Island_04", 7, 3), ("F_Island_06", 0, 7), ("F_Island_07", 3.5f, 7)),
        Shot(11, 0.5f, ("F_TradingIsland_01", 1, 1)), Shot(17, 0.5f, ("F_TradingIsland_02", -3, 1), ("F_TradingIsland_03", 4, 1)));

    /// <summary>The ground that the map file asks for: the coasts near the new players, and a large one.</summary>
    [Fact]
    public void Coasts() => Studio.Save("sea-coasts", Coast(424, 421, 18), Coast(375, 390, 30), Coast(275, 335, 30), Coast(446, 325, 10));

    static Texture Coast(int x, int y, float distance) => Studio.Shoot(900, 900, () =>
    {
        Makers.Register();
        var camera = new Node("Camera").Add<Camera>();
        camera.Node.LocalAngles = new(45, 45, 0);
        camera.Node.Pos = new Vector3(x, 0, y) - Vector3.Transform(Vector3.UnitZ, camera.Node.Rot) * distance;
        camera.Fov = 38;
        camera.Clear = Color.Hex("2E7F9C");
        camera.Far = 400;
        var map = SeaChart.Make();
        var make = Assets.Load<Func<Func<int, int, bool>, int, int, int, Node>>("Field/Ground")!;
        for (var i = -2; i <= 2; i++)
            for (var k = -2; k <= 2; k++)
                make((a, b) => map[a, b] is { isWater: false, occupancy: not Occupancy.FixtureIsland }, (x / 32 + i) * 32,
                    (y / 32 + k) * 32, 32).On = true;
    }, 1);

    [Fact]
    public void Portraits() =>
        Studio.Save("sea-portraits", 10, [.. from age in (string[])["", "_1", "_2", "_3"]
                                            from i in Enumerable.Range(1, age == "" ? 13 : 10)
                                            select Pictures.Make($"Monster_pic_{i:D2}{age}").Picture]);

    /// <summary>The map with its signs, as the game puts it up.</summary>
    [Fact]
    public void Map() => Studio.Save("sea-map", MapAt(720, 1280, 18), MapAt(720, 1280, 30), MapAt(1600, 1000, 18));

    static Texture MapAt(int width, int height, float zoom) => Studio.Shoot(width, height, () =>
    {
        Makers.Register();
        Templates.Register();
        FieldObject.Register();
        GameMain.Launch();
        DataLoad.Run();
        Run(0.5f);
        GameCameraController.Make();
        GameCameraController.Instance!.SetCurComponent(GameCameraController.CamComponentType.Field, true);
        var water = new Node("Water").Add<MeshShow>();
        (water.Mesh, water.Shared) = (Sea(), new Material(Shader.Water));
        GameFramework.Instance.FindLoginDlg()?.Close();
        GameCameraController.Instance!.SetPosition(new(10, 0, 10), true);
        typeof(User).GetProperty("UID")!.SetValue(User.Instance, 7L);
        var things = new Node("Map").Add<FieldMapMono>().fManager;
        FieldObjBuilder Isle(int x, int y, int level, string name, long uid) =>
            new(FieldType.PVP, Occupancy.Isle, (short)x, (short)y) { uid = uid, level = level, realKind = 11000 + level, title = name };
        things.AddFieldObjectInstance(Isle(9, 9, 4, "Admiral Gale", 7));
        var burning = Isle(13, 8, 12, "Marta Quill", 8);
        burning.cell.fire = true;
        var safe = Isle(6, 12, 20, "Captain Rook", 9) with { flagID = 2, symbolID = 3, nationalID = 1, guidNickName = "SEA" };
        safe.cell.shield = true;
        var away = Isle(13, 13, 31, "Old Harrow", 10);
        away.cell.assault = true;
        foreach (var isle in (FieldObjBuilder[])[burning, safe, away]) things.AddFieldObjectInstance(isle);
        foreach (var (kind, x, y) in ((int, int, int)[])[(1, 8, 7), (2, 11, 7), (4, 7, 10), (5, 12, 11), (6, 9, 12), (9, 10, 14),
            (10, 15, 11), (3, 11, 16), (8, 5, 9), (7, 8, 15), (10000, 11, 12), (2001, 6, 5)])
        {
            var row = TableMonsterInfo.Instance.Get(kind)!;
            things.AddFieldObjectInstance(new(FieldType.PVP, kind > 2000 && kind < 3000 ? Occupancy.RaidMonster : Occupancy.Monster,
                (short)x, (short)y) { uid = kind, ndtKind = kind, level = row.MonsterLevel, realKind = 11100 + row.MonsterRecyclerKind,
                    title = NTextManager.Instance.GetText(row.MonsterName), attribute = row.Attribute });
        }
        foreach (var (kind, x, y) in ((int, int, int)[])[(1, 11, 10), (2, 6, 8), (3, 14, 6), (4, 4, 11)])
        {
            var row = TableFieldResourceInfo.Instance.Get(kind)!;
            things.AddFieldObjectInstance(new(FieldType.PVP, Occupancy.Resource, (short)x, (short)y) { uid = kind, ndtKind = kind,
                level = row.level, realKind = 11200 + row.resourceType, title = NTextManager.Instance.GetText(row.name) });
        }
        const int Fort = GameDefine.KIND_BUILD_GUILD_FORTRESS;
        things.AddFieldObjectInstance(new(FieldType.PVP, Occupancy.GuildBuild_2x2, 10, 4) { uid = 3, ndtKind = Fort, level = 3,
            realKind = KindId.GetKindValue(RecycleType.Object, Fort), title = "[SEA] Fortress", flagID = 2, symbolID = 3 });
        GameCameraController.Instance!.SetCurComponent(GameCameraController.CamComponentType.Field, true);
        Run(2);
        GameCameraController.Instance!.SetPosition(new(10, 0, 10), true);
        GameCameraController.Instance!.TARGET_ZOOM = zoom;
        GameFramework.Instance.FindLoginDlg()?.Close();
    }, 2);

    static void Run(float seconds)
    {
        for (; seconds > 0; seconds -= 1 / 30f) Loop.Tick(1 / 30f);
    }
}
