using System.Numerics;
using GaleHarbour.Art;
using GaleHarbour.Engine;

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
        (camera.Fov, camera.Clear, camera.Far) = (38, Color.Hex("2E7F9C"), 400);
        var water = new Node("Water").Add<MeshShow>();
        (water.Mesh, water.Shared) = (Sea(), new Material(Shader.Water));
        foreach (var (name, x, y) in things)
        {
            var thing = Assets.Load<Node>("Background/Field/Prefabs/" + name)!.Clone();
            (thing.On, thing.LocalPos) = (true, new(x, 0, y));
        }
    }, seconds);

    static MeshData Sea()
    {
        var mesh = new MeshData { Points = [new(-60, 0, -60), new(-60, 0, 60), new(60, 0, 60), new(60, 0, -60)], Normals = [Vector3.UnitY, Vector3.UnitY, Vector3.UnitY, Vector3.UnitY], Uv = [default, new(0, 12), new(12, 12), new(12, 0)], Colors = [new(0, 1, 0), new(0, 1, 0), new(0, 1, 0), new(0, 1, 0)], Tris = [0, 1, 2, 0, 2, 3] };
        mesh.Changed();
        return mesh;
    }

    [Fact]
    public void Isles() => Studio.Save("sea-isles",
        Shot(13, 0.5f, [.. Enumerable.Range(0, 9).Select(i => ($"F_Castle_Lv{1 + i * 34 / 8:D2}", i % 3 * 3f, i / 3 * 3f))]),
        Shot(5.5f, 0.5f, ("F_Castle_Lv03", 1.8f, 4.4f), ("F_Castle_Lv18", 3.5f, 2.5f)));

    [Fact]
    public void Monsters() => Studio.Save("sea-monsters",
        Shot(9, 1.2f, [.. Enumerable.Range(0, 10).Select(i => ($"F_Monster_{i + 1:D3}", 1.8f + i % 4 * 1.6f - i / 4 * 0.2f, 2 + i / 4 * 1.7f)), ("S_Boat_1", 4.6f, 5.5f), ("E_Monster_001", 6.3f, 5.5f)]),
        Shot(9, 1.2f, ("W_Monster_001", 2.5f, 2.5f), ("R_Monster_010", 6, 3), ("R_Monster_006", 3, 6)));

    [Fact]
    public void Spots() => Studio.Save("sea-spots",
        Shot(8, 0.5f, ("F_Farm", 2.2f, 3), ("F_Sawmill", 3.8f, 3), ("F_Ironmine", 5.4f, 3), ("F_Silvermine", 2.6f, 4.8f), ("F_Goldmine", 4.4f, 4.8f)),
        Shot(9, 0.5f, ("F_Fotress_01", 1.5f, 3), ("F_Depot1", 4, 2.5f), ("F_CannonTower1", 6.5f, 3), ("F_Guildbuoy_01", 3, 5.5f), ("F_GuildRampart_08", 5.5f, 5), ("F_GuildRampart_09", 6.5f, 5), ("F_GuildRampart_01", 7.5f, 5)));

    [Fact]
    public void Ships() => Studio.Save("sea-ships",
        Shot(7, 1.2f, [.. Enumerable.Range(0, 16).Select(i => ($"F_Ship_{i + 1:D2}", 2.3f + i % 4 * 1.05f, 2.4f + i / 4 * 1.05f))]),
        Shot(3, 1.2f, ("F_Ship_04", 3.6f, 4.2f), ("F_Ship_12", 4.4f, 4.1f), ("U_F_Ship_02", 3.9f, 3.4f), ("F_TORPEDO_01", 4.6f, 3.4f), ("F_SecretShip_00", 3.2f, 3.5f)));

    [Fact]
    public void Portraits() => Studio.Save("sea-portraits", 7, [.. Enumerable.Range(1, 13).Select(i => Pictures.Make($"Monster_pic_{i:D2}").Picture)]);
}
