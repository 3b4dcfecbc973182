using System.Collections;

namespace GaleHarbour;

/// <summary>The sea that all players share.</summary>
public sealed class FieldStage : CoState
{
    static readonly PerWorld<Action?> _funcOnInitComplete = new(() => null);
    static readonly PerWorld<bool> _initComplete = new(() => false);

    /// <summary>Runs once when the sea is shown.</summary>
    public static Action? _FuncOnInitComplete { get => _funcOnInitComplete.Value; set => _funcOnInitComplete.Value = value; }
    /// <summary>The player sees the sea.</summary>
    public static bool _InitComplete { get => _initComplete.Value; private set => _initComplete.Value = value; }

    static FieldMapMono? Sea => FieldMapManager.Get(FieldType.PVP);

    public override void OnStart()
    {
        SetCoUpdater(OnUpdate());
        User.Instance.IsPrevStoryStage = false;
        FieldMapManager.Switch(eSCENE_TYPE.SCENE_FIELD);
        FieldMapManager.SwitchField(FieldType.PVP, GameCameraController.CamComponentType.Field, typeof(FieldStage));
        GameCameraController.Instance?.ResetDrawingByRenderLayer();
        UIFormManager.Instance.ShowDrawingByRenderLayer();
        UIFormManager.Instance.CloseAllForm4HXR();

        Ear.Volume = GameFramework.Instance.audioState ? 1 : 0;
        Territory.Instance.PlaySound_GroundCliff(false);
        if (ChallengesMethod.IsOpen()) ChallengesMethod.SetAudio(true);   // the player comes back to the cave's map
        else PublicSoundMethod.PlayFieldSounds();
        UIFormManager.Instance.FindUIForm<MainTopDlg>()?.SetStage(MainTopDlg.eMainTopStage.eMAINTOP_STAGE_FIELD);
        UIFormManager.Instance.FindUIForm<MainBottomDlg>()?.SetStage(MainBottomDlg.eMAINBOTTOM_STAGE.eMAINBOTTOM_STAGE_FIELD);
        PublicUIMethod.MainUI(true);
        UIFormManager.Instance.OpenUIForm<OperateFleetDlg>();
        Territory.Instance.Send_GS_SHIP_GET_REQ();
        SendBytes(b => b.GS_TRADECITY_GET_REQ(Dummy: 1));
        Territory.Instance.ExcuteReservedFieldChangeEvent(FieldEventType.eFieldOnStart);
        User.Instance.Ships.AllRemove();
    }

    public override void OnClear()
    {
        Territory.Instance.ExcuteReservedFieldChangeEvent(FieldEventType.eFieldOnClear);
        _InitComplete = false;
        Sea?.SetCameraCallback(false);
        Sea?.Reset();
        GameCameraController.Instance?.SetFieldFleetCommand(null);
        UIFormManager.Instance.CloseUIForm<OperateFleetDlg>();
        UIFormManager.Instance.CloseUIForm<MainFieldSelectDlg>();
        UIFormManager.Instance.CloseUIForm<FleetSelectDlg>();
    }

    public override void OnChangeMainstate() => Territory.Instance.ExcuteReservedFieldChangeEvent(FieldEventType.eFieldOnChangeMainstate);

    public override IEnumerator OnUpdate()
    {
        Territory.Instance.ExcuteReservedFieldChangeEvent(FieldEventType.eFieldOnUpdate);
        Sea?.SendRequestFieldData();
        yield return null;
        Fleets.Tell();
        _InitComplete = true;
        var waiting = _FuncOnInitComplete;
        _FuncOnInitComplete = null;
        waiting?.Invoke();
        BattleReplay.Return();
        GameCameraController.Instance?.ShowSelectFieldObject();
        SendBytes(b => b.CS_GS_SCENE_POSITION_NFY(ScenePos: (sbyte)eSCENE_TYPE.SCENE_FIELD));
        PerformanceChecker.SetEndTime();
        while (true) yield return null;
    }
}
