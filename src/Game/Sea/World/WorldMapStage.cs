using System.Collections;

namespace GaleHarbour;

/// <summary>All seas of the world at once, each with the port of its ruler.</summary>
public sealed class WorldMapStage : CoState
{
    public override void OnStart()
    {
        SetCoUpdater(OnUpdate());
        GameMain.Instance.SetActiveMapRoot(typeof(WorldMapStage));
        PublicUIMethod.MainUI(false);
        UIFormManager.Instance.OpenUIForm<WorldMapDlg>();
        var rig = GameCameraController.Instance;
        rig?.SetFieldFleetCommand(null);
        rig?.SetCurComponent(GameCameraController.CamComponentType.WorldMap, true);
        PublicSoundMethod.PlayFieldSounds();
        GameMain.Instance.GetMapData(typeof(WorldMapStage))?.GetOrAdd<WorldMapController>().Place(WorldMap.Instance.Shown);
    }

    public override void OnClear()
    {
        GameMain.Instance.GetMapData(typeof(WorldMapStage))?.Get<WorldMapController>()?.Release();
        UIFormManager.Instance.CloseUIForm<WorldMapDlg>();
        PublicUIMethod.MainUI(true);
    }

    public override IEnumerator OnUpdate()
    {
        while (true) yield return null;
    }
}
