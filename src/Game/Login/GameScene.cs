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
        MakeSea("@FieldRoot", FieldType.PVP).LoadFieldMap(() => SeaChart.File);
        MakeSea("@S_playRoot", FieldType.STORY).Node.Add<StoryWeather>();
        _ = new Node("@FieldMapRoot");
        _ = new Node("@WorldMapRoot");
        GameMain.Instance.InitMapDataRoot();
        return port.Node;
    }

    /// <summary>Its map is read later, that of the sea which all share while the player still looks at the port.</summary>
    static FieldMapMono MakeSea(string name, FieldType type)
    {
        var root = Assets.Load<Node>("@FieldRoot")!.Clone();
        (root.Name, root.On) = (name, false);
        var map = root.Add<FieldMapMono>();
        map.fieldType = type;
        if (type == FieldType.PVP) root.Add<TerritoryDayAndNightController>();
        if (root.Find("F_WaterRoot") is { } water)
        {
            water.SetLayerDeep((int)Layer.C0);
            water.Add<SeaGround>().Init(map.fMap);
        }
        root.Find("Gulls")?.Add<SeaGulls>();
        root.On = true;
        return map;
    }
}
