namespace GaleHarbour;

/// <summary>The scene in which the whole game is played: each stage has its root, hidden until it is entered.</summary>
public static class GameScene
{
    public const string Name = "GameScene";

    public static void Register()
    {
        Scenes.Register(Name, Build);
        FieldObject.Register();
        FleetCommand.Register();
    }

    static Node Build()
    {
        var port = TerritoryController.Load();
        MakeSea();
        foreach (var stage in (string[])["@FieldMapRoot", "@S_playRoot"]) _ = new Node(stage);
        GameMain.Instance.InitMapDataRoot();
        return port.Node;
    }

    /// <summary>The sea's map is read while the player still looks at the port.</summary>
    static void MakeSea()
    {
        var root = Assets.Load<Node>("@FieldRoot")!.Clone();
        root.On = true;
        var map = root.Add<FieldMapMono>();
        map.LoadFieldMap();
        root.Add<TerritoryDayAndNightController>();
        root.Find("Gulls")?.Add<SeaGulls>();
        if (root.Find("F_WaterRoot") is not { } water) return;
        water.SetLayerDeep((int)Layer.C0);
        water.Add<SeaGround>().Init(map.fMap);
    }
}
