using System.Numerics;

namespace GaleHarbour.Tests;

public class ArtGallery
{
    /// <summary>Looks along the ground's diagonal, as the port's camera does.</summary>
    static void Look(Vector3 at, float distance, float height = 0.9f)
    {
        var camera = new Node("Camera").Add<Camera>();
        camera.Node.Pos = at + Vector3.Normalize(new(-1, height * MathF.Sqrt(2), -1)) * distance;
        camera.Node.LookAt(at);
        camera.Fov = 38;
        camera.Clear = Color.Hex("9ED3E6");
        camera.Far = 400;
    }

    internal static Node Put(string path, Vector3 at, float turn = 0)
    {
        var node = Assets.Load<Node>(path)!.Clone();
        node.On = true;
        (node.LocalPos, node.LocalAngles) = (at, new(0, turn, 0));
        return node;
    }

    /// <summary>A port with all its buildings, some ships and people.</summary>
    internal static void BuildPort(Vector3 at, float distance)
    {
        Makers.Register();
        Look(at, distance);
        var port = Put("@TerritoryRoot", default);
        void On(string plate, string path) => Put(path, port.Find(plate)!.Pos);
        foreach (var (plate, name) in ((string[])["T_Catle_01", "TBuildingPub", "TBuildingShipYard", "T_Dock_01", "TBuildingDepot",
            "T_Embassy_01", "TBuildingWareHouse", "TBuildingRepositorium", "T_WatchTower_01", "T_Rampart_01", "T_Royalsociety_01",
            "TBuildingPOWCamp", "TBuildingHospital", "TBuildingGamblingHouse", "TBuildingTorpedo", "TBuildingForge", "TBuildingWorkshop",
            "T_BoomHouse_01", "T_SupplyTent_01", "TDelegationShip_01", "T_NoticeBoard_01", "T_Cave"]).Index())
            On($"Plate_{plate + 1:D2}", "Background/Territory/Prefabs/" + name);
        for (int i = 0; i < 9; i++)
            On($"Plate_{27 + i}",
                "Background/Territory/Prefabs/" + ((string[])["TBuildingDistillery", "TBuildingLumberMill", "TBuildingSilverMine"])[i % 3]);
        foreach (var (berth, kind) in ((int[])[3, 8, 5, 12, 1, 16, 14]).Index())
            On($"Ship_Plate_{berth + 1:D2}", $"Char/3D_Prefabs/T_Ship_{kind:D2}");
        foreach (var (i, who) in ((string[])["Lord_03", "Admc_Pikeman", "Sailor02", "T_TobinMarsh", "Admc_Musketeer"]).Index())
            Put("Char/3D_Prefabs/" + who, port.Find("SpawnPoint_MyLord")!.Pos + new Vector3(i * 0.9f, 0, -i * 0.5f), 200);
    }

    [Fact]
    public void Port()
    {
        static Texture Shot(int width, int height, Vector3 at, float distance) =>
            Studio.Shoot(width, height, () => BuildPort(at, distance), 2);
        Studio.Save("port", Shot(720, 1280, new(4, 0, 4), 52), Shot(720, 1280, new(-1, 0, -1), 26), Shot(720, 1280, new(28, 0, 28), 48));
        Studio.Save("port-wide", Shot(1280, 720, new(2, 0, 2), 46));
    }

    /// <summary>Those who walk through the port, from near and as the player sees them; and the camp.</summary>
    [Fact]
    public void People()
    {
        string[] people = ["Lord_03", "T_TobinMarsh", "T_RookVannor", "T_Parade_Captain", "Sailor02", "T_Weapon", "T_Cannon_Move",
            "T_Patient", "T_Prisoner_Move", "T_Troops_Pirate_Teir01_Move", "T_Troops_Pirate_Teir02_Move", "T_Troops_Pirate_Teir05_Move",
            "T_Troops_Pirate_Teir09_Move", "Pirate_Boat"];
        string[] states = ["Idle", "Move_45", "Hunger", "Idle2"];
        Texture Shot(float distance) => Studio.Shoot(900, 900, () =>
        {
            Makers.Register();
            Look(new(0, 0.6f, 0), distance);
            foreach (var (i, name) in people.Index())
                foreach (var (k, state) in states.Index())
                {
                    var figure = Put("Char/3D_Prefabs/" + name,
                        new Vector3(1, 0, -1) * (i - 6.5f) * 0.95f + new Vector3(1, 0, 1) * (k - 1.5f) * 1.6f, 225 + k * 45);
                    if (figure.Get<StateAnim>()!.HasState(state)) figure.Get<StateAnim>()!.Play(state);
                }
        }, 0.3f);
        Texture Camp() => Studio.Shoot(900, 900, () => BuildPort(new(-17.5f, 0, 27), 26), 2);
        Studio.Save("people", Shot(24), Shot(46), Camp());
    }

    /// <summary>The pictures of the title; as JPG and PNG they belong into assets/title.</summary>
    [Fact]
    public void Title()
    {
        using var _ = new World().Enter();
        Makers.Register();
        foreach (var name in (string[])["Dawn", "Logo"]) Studio.Write("title-" + name, Assets.Load<Texture>("Painting/" + name)!);
    }
}
