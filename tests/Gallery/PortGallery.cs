using GaleHarbour.Art;
using GaleHarbour.Engine;
using static GaleHarbour.GameDefine;

namespace GaleHarbour.Tests;

/// <summary>The port as the game puts it up, with the menus and dialogs over its buildings.</summary>
public class PortGallery
{
    static readonly (int Plate, int Kind, int Level)[] _buildings =
    [
        (1, KIND_BUILD_CASTLE, 4), (2, KIND_BUILD_BARRACK, 2), (3, KIND_BUILD_SHIPYARD, 2), (4, KIND_BUILD_DOCK, 2), (5, KIND_BUILD_DEPOT, 4), (7, KIND_BUILD_WAREHOUSE, 1),
        (10, KIND_BUILD_RAMPART, 4), (11, KIND_BUILD_ROYALSOCIETY, 1), (27, KIND_BUILD_FARM, 2), (28, KIND_BUILD_LUMBERMILL, 2), (29, KIND_BUILD_SILVERMINE, 1),
    ];

    static void Enter()
    {
        Makers.Register();
        Templates.Register();
        GameMain.Launch();
        DataLoad.Run();
        Run(0.5f);
        GameCameraController.Make();
        Territory.Instance.Init();
        User.Instance.isReadTuto_Intro = User.IntroStatus.PORTRAIT;   // the film is over
        User.Instance.assets.Set(12_400, 8_350, 990, 1_250);
        foreach (var (plate, kind, level) in _buildings)
            Territory.Instance.BuildingDic[plate] = new() { i64IDX = plate + 100, i16PosIndex = (short)plate, i32BuildKind = kind, i32Level = level };
        GameMain.Instance.ChangeStage(typeof(TerritoryStage));
        Run(6);
        GameFramework.Instance.FindLoginDlg()?.Close();
        GameCameraController.Instance!.SetCurComponent(GameCameraController.CamComponentType.Territory, true);
    }

    static void Run(float seconds)
    {
        for (; seconds > 0; seconds -= 1 / 30f) Loop.Tick(1 / 30f);
    }

    /// <summary>Taps a building and opens something from its menu.</summary>
    static Texture Shoot(int kind, Action? open = null, int width = 720, int height = 1280) => Studio.Shoot(width, height, () =>
    {
        Enter();
        TerritoryController.Instance!.GetBuildingController_ByKind(kind)!.OnClick();
        Run(2);
        open?.Invoke();
    }, 1);

    [Fact]
    public void Menus() => Studio.Save("port-menus", Shoot(KIND_BUILD_CASTLE), Shoot(KIND_BUILD_BARRACK), Shoot(KIND_BUILD_FARM), Shoot(KIND_BUILD_DEPOT));
}
