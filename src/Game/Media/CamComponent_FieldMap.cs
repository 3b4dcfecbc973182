namespace GaleHarbour;

/// <summary>The camera of the overview map, which lies upright; a zoom is half the height that one sees.</summary>
public sealed class CamComponent_FieldMap : CamComponent
{
    protected override string SetName => "FieldMapCam";
    protected override float Closeness => 10;

    public bool UpScrollDown { get; private set; }
    /// <summary>How much of the half height the map moves down for the list above it.</summary>
    public float ScrollDownRate => 0.4785f;
    /// <summary>So much lower than the middle the player looks at the map now.</summary>
    public float Lowered => UpScrollDown ? Main.HalfHeight * ScrollDownRate : 0;

    protected override void Created()
    {
        base.Created();
        _stock._forceRatio *= 3;
        _stock._ZOOM_AMOUNT = _stock._zoomAmountSaved *= 0.05f;
    }

    public override void OnEnter()
    {
        Rig.SetCameraState(GameCameraController.CameraLayerType.C0, true);
        SetColoudFx(false);
        UpScrollDown = false;
        ResetZoomBase();
    }

    public override bool OnClickProc(Ray ray, int mask)
    {
        if (!Picker.Cast(ray, 10000, mask, out var hit)) return false;
        if (hit.Node.Get<FieldMapContoller>() is { } chart) chart.Tap(hit.Point);
        else hit.Node.Tell<IClicked>(static c => c.OnClick());
        return true;
    }

    public override Vector3 MoveCamera(Vector2 delta) => new(delta * (2 * Main.HalfHeight / Main.Area.Height), 0);

    protected override void PlaceCameras(float zoom)
    {
        base.PlaceCameras(zoom);
        Set.LocalPos = new(0, 0, -Settings.back);
        foreach (var camera in Cameras)
            if (camera != null) camera.HalfHeight = zoom;
    }

    public void ScrollDownMap(bool down)
    {
        if (down == UpScrollDown) return;
        UpScrollDown = down;
        var way = Main.HalfHeight * ScrollDownRate * (down ? 1 : -1);
        Rig.SetTargetPos(Node.Pos + new Vector3(0, way, 0), _stock._moveSmoothTime_Normal, false, null, false);
    }

    /// <summary>The picture, not only its middle, stays on the map.</summary>
    public override bool CheckOutOfBound(Vector3 min, Vector3 max, ref Vector3 position)
    {
        var before = position;
        var half = new Vector2(Main.HalfHeight * Main.Aspect, Main.HalfHeight);
        if (UpScrollDown) max.Y += half.Y * ScrollDownRate;
        position.X = Inside(position.X, half.X, min.X, max.X);
        position.Y = Inside(position.Y, half.Y, min.Y, max.Y);
        return position != before;

        static float Inside(float x, float half, float min, float max) =>
            2 * half >= max - min ? (min + max) / 2 : Math.Clamp(x, min + half, max - half);
    }
}
