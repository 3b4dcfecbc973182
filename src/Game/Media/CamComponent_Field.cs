namespace GaleHarbour;

/// <summary>The camera of the sea map: a tap on open sea chooses a cell.</summary>
public class CamComponent_Field : CamComponent
{
    const string OpenSea = "F_WaterRoot";
    protected const float Reach = 200;

    protected override string SetName => "FieldCam";
    protected override float Closeness => 4;

    /// <summary>A tap on the sea may open the menu; after a drag that was cut off the next tap only ends it.</summary>
    public bool CanInteract { get; set; } = true;

    protected override void Created()
    {
        base.Created();
        GameCameraController.ForgetSavedPos("field");
    }

    public override void OnEnter()
    {
        Rig.SetCameraState(GameCameraController.CameraLayerType.C0, true);
        SetColoudFx(true);
        ResetZoomBase();
        InitZoomMax(-_stock._ZOOM_MAX);
        OptionManager.Instance.Apply_CullingSetting();
    }

    public override void OnDragProc()
    {
        base.OnDragProc();
        CanInteract = false;
    }

    public override void OnDragEndProc() => CanInteract = true;

    public override bool OnClickProc(Ray ray, int mask)
    {
        if (!Picker.Cast(ray, Reach, mask, out var hit)) return false;
        OnHitClose?.Invoke();
        // A tap beside what is being placed gives it up
        if (UIFormManager.Instance.FindUIForm<N3DWorkInfoDlg>() is { IsPlacing: true } ring)
        {
            if (hit.Node.Get<FieldBuildingCellController>() == null) ring.Cancel();
            return true;
        }
        _stock._moveSmoothTime = _stock._moveSmoothTime_Normal;
        if (hit.Node.Name == OpenSea)
        {
            Rig.SetFieldFleetCommand(null);
            OnHitGround?.Invoke();
            if (CanInteract) TapSea((int)hit.Point.X, (int)hit.Point.Z);
            CanInteract = true;
            return true;
        }
        hit.Node.Tell<IClicked>(static c => c.OnClick());
        return true;
    }

    /// <summary>A fleet that is followed stays in the middle.</summary>
    public override void UpdateCamera()
    {
        if (Rig.FieldFleetCommand is { } fleet) TargetPos = fleet.uiDummy.Pos with { Y = 0 };
        base.UpdateCamera();
    }

    static void TapSea(int x, int y)
    {
        if (FieldMapManager.Get(User.Instance.Field_Type)?.fMap.IsWater(x, y) == true) MainFieldSelectDlg.OpenAt(x, y);
        else UIFormManager.Instance.CloseUIForm<MainFieldSelectDlg>();   // nothing can be done on land
    }

    public override void OnTargetMoveEnd()
    {
        Rig.NotifyStopCamCoord(TargetPos, false);
        base.OnTargetMoveEnd();
    }
}
