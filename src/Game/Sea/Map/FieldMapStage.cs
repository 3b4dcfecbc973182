using System.Collections;

namespace GaleHarbour;

/// <summary>The chart of the whole sea.</summary>
public sealed class FieldMapStage : CoState
{
    public override void OnStart()
    {
        SetCoUpdater(OnUpdate());
        GameMain.Instance.SetActiveMapRoot(typeof(FieldMapStage));
        var chart = GameMain.Instance.GetMapData(typeof(FieldMapStage))?.GetOrAdd<FieldMapContoller>();
        PublicUIMethod.MainUI(false);
        UIFormManager.Instance.OpenUIForm<FieldMapDlg>();
        var rig = GameCameraController.Instance;
        rig?.SetFieldFleetCommand(null);
        rig?.SetCurComponent(GameCameraController.CamComponentType.FieldMap, true);
        if (FieldMapManager.Get(FieldType.PVP) is not { } sea) return;
        chart?.ShowCamera(sea.lastCamPos);
        rig?.SetPosition_WithYPosition(FieldMapContoller.TransformToFieldMap(sea.lastCamPos));
        // Who goes back without having chosen a place finds the sea as it was.
        (User.Instance.ForceField_Pos_X, User.Instance.ForceField_Pos_Y) = (sea.lastCamPos.X, sea.lastCamPos.Z);
    }

    public override void OnClear()
    {
        UIFormManager.Instance.CloseUIForm<FieldMapDlg>();
        PublicUIMethod.MainUI(true);
    }

    public override IEnumerator OnUpdate()
    {
        while (true) yield return null;
    }
}
