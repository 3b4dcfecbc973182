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
        foreach (var stage in (string[])["@FieldRoot", "@FieldMapRoot", "@S_playRoot"]) _ = new Node(stage);
        GameMain.Instance.InitMapDataRoot();
        return port.Node;
    }
}
