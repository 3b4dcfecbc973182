namespace GaleHarbour.Tests;

/// <summary>The client in a port with these buildings, without login and server.</summary>
sealed class TestPort : IDisposable
{
    public readonly DirectNet Net = new();
    public readonly TestClient Client = new();
    public readonly List<ePACKET_ID> Sent = [];

    public TestPort(params (int Plate, int Kind, int Level)[] buildings)
    {
        INet.Now = Net;
        Client.Expect("UIObject Load Failed");   // there are no forms
        Client.Launch();
        Client.Run(0.5f);
        BaseNet_Game.GetInstance().ConnectServer("", 0);
        foreach (var (plate, kind, level) in buildings)
            Territory.Instance.BuildingDic[plate] = new() { i64IDX = plate + 100, i16PosIndex = (short)plate, i32BuildKind = kind,
                i32Level = level };
    }

    /// <summary>Goes to the port and waits until it stands.</summary>
    public void Enter()
    {
        TerritoryController.Load();   // as the game's scene has it, before the first stage
        GameMain.Instance.InitMapDataRoot();
        GameMain.Instance.ChangeStage(typeof(TerritoryStage));
        Client.Until(() => TerritoryController.Instance is { isLoading: true });
        Client.Run(0.2f);
        Sent.AddRange(Net.Received().Select(message => message.Id));
    }

    public void Dispose() => Client.Dispose();
}
