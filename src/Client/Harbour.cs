using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Client;

/// <summary>A quiet day in the home port, to look at until the game itself opens it. Drag to look around, turn the wheel to come closer.</summary>
sealed class Harbour : Component
{
    static readonly (string Plate, string Path)[] Things =
    [
        .. ((string[])["T_Catle_01", "TBuildingPub", "TBuildingShipYard", "T_Dock_01", "TBuildingDepot", "T_Embassy_01", "TBuildingWareHouse", "TBuildingRepositorium", "T_WatchTower_01", "T_Rampart_01", "T_Royalsociety_01",
            "TBuildingPOWCamp", "TBuildingHospital", "TBuildingGamblingHouse", "TBuildingTorpedo", "TBuildingForge", "TBuildingWorkshop"]).Select((name, i) => ($"Plate_{i + 1:D2}", "Background/Territory/Prefabs/" + name)),
        .. ((int[])[3, 8, 5, 12, 1, 16]).Select((kind, i) => ($"Ship_Plate_{i + 1:D2}", $"Char/3D_Prefabs/T_Ship_{kind:D2}")),
    ];

    public static void Build()
    {
        var port = Assets.Load<Node>("@TerritoryRoot")!.Clone();
        port.On = true;
        foreach (var (plate, path) in Things) Put(path, port.Find(plate)!.Pos);
        Put("Effects/Prefabs/FX_Territory_Torch", port.Find("Point_Dock")!.Pos + new Vector3(0, 1.5f, 0));

        GameCameraController.Make().SetCurComponent(GameCameraController.CamComponentType.Territory, reInit: true);

        var view = new Node("Harbour");
        view.Add<Harbour>();
        Play(view, "Sound/BGM/BGM_Territory", 0.5f);
        Play(view, "Sound/AMB/AMB_T_Port", 0.6f);
    }

    static void Put(string path, Vector3 at)
    {
        var node = Assets.Load<Node>(path)!.Clone();
        (node.On, node.Pos) = (true, at);
    }

    static void Play(Node at, string path, float volume)
    {
        if (Assets.Load<Clip>(path) is not { } clip) return;
        var speaker = at.Add<Speaker>();
        (speaker.Clip, speaker.Volume, speaker.Loop) = (clip, volume, true);
        speaker.Play();
    }

    protected override void Frame()
    {
        if (Input.KeyDown(Key.Escape)) App.Quit();
    }
}
