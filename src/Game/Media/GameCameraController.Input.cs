namespace GaleHarbour;

// Touches that no widget takes.
public sealed partial class GameCameraController
{
    const float PinchStep = 0.15f, LeastPinch = 2, WheelRest = 0.3f;

    float _zoomDistance;
    double _pressedAt;
    Vector2 _pressedPos;

    /// <summary>A drag in pixels; true keeps it from the camera.</summary>
    public event Func<Vector2, bool>? OnDragProcEvent;
    public event Action<bool, Vector2>? OnPressProcEvent;
    public event Action? OnDragEndProcEvent;
    public event Action<Vector2>? OnLongPressProcEvent;

    static bool IsMovingIsle => BuildingMove.MyselfIsleMove || BuildingMove.MyselfAssultIsleMove;
    static bool IsInScreen(Vector2 pos) => UiCamera.Main?.Camera.Area.Contains(pos) ?? true;

    public void OnPressProc(bool isPressed, Vector2 screenPos)
    {
        if (_now == null || (LOCK || Held) && !PublicMethod.useBatchShip && !PublicMethod.useBatchMate || LockBuildingOpen
            || IsMovingIsle) return;
        if (UiCamera.Down.Count > 1)
        {
            if (isPressed) StopMoveForce();
            return;
        }
        MouseUp = !isPressed;
        if (isPressed)
        {
            StopMoveForce();
            (_pressedAt, _pressedPos) = (Clock.RealNow, screenPos);
        }
        else
        {
            if (_zoomDistance > 0) return;
            GoOn(_now, screenPos);
        }
        OnPressProcEvent?.Invoke(isPressed, screenPos);
        foreach (var (camera, ray) in Rays(screenPos))
            if (_now.OnPressProc(isPressed, ray, Touchable(camera))) break;
    }

    /// <summary>The camera goes on from a drag that has not come to rest.</summary>
    void GoOn(CamComponent stage, Vector2 released)
    {
        var way = stage.TargetPos - Node.Pos;
        if (MathF.Abs(way.X) <= 0.001f && MathF.Abs(way.Z) <= 0.001f && MathF.Abs(way.Y) <= 0.001f)
        {
            stage.NotifyCamera();
            StopMoveForce();
            return;
        }
        stage.ForceMove = true;
        stage.ForceStartPos = Node.Pos;
        stage.DirForce = way;
        if (stage.ControllStock._isReleasePT || GetCamera(CameraLayerType.C0) is not { } camera) return;
        var perPixel = 2 * camera.HalfHeight / camera.Area.Height;
        stage.DragSpeed =
            Vector2.Distance(released, _pressedPos) * perPixel / Math.Max(0.02f,
                (float)(Clock.RealNow - _pressedAt)) * stage.ControllStock._forceRatio;
    }

    public void OnDragProc(bool isMultiTouch, Vector2 delta, Vector2 inputPos)
    {
        SetFieldFleetCommand(null);
        if (LOCK || Held || LockBuildingOpen || LockDrag || _now == null || IsMovingIsle || !IsInScreen(inputPos)) return;
        (IsDragging, _wheelEnds) = (true, 0);
        if (isMultiTouch) delta = Pinch(_now, delta);
        if (!TerritoryUnitPicked && OnDragProcEvent?.Invoke(delta) != true)
        {
            MoveCamera(delta);
            CloseMenus();
            _onDragStart?.Invoke();
        }
        _now.OnDragProc();
    }

    Vector2 Pinch(CamComponent stage, Vector2 delta)
    {
        var (one, other) = (UiCamera.Down[0].At, UiCamera.Down[1].At);
        var distance = Vector2.Distance(one, other);
        if (!IsShipFocusMode) stage.SetZoomDir(GetCamera(CameraLayerType.C0), (one + other) / 2);
        if (_zoomDistance != 0 && MathF.Abs(_zoomDistance - distance) > LeastPinch)
        {
            IsDragging = false;
            stage.SetZoomSmoothTime(stage.ControllStock._zoomSmoothTime_Normal);
            Zoom((_zoomDistance - distance) * 720 / Display.Width * PinchStep);
        }
        _zoomDistance = distance;
        return delta / UiCamera.Down.Count;
    }

    /// <summary>What hangs on the scene would stay behind.</summary>
    void CloseMenus()
    {
        if (_now is CamComponent_Territory port) port.CloseMainBuildSelectDlg();
        else UIFormManager.Instance.CloseUIForm<MainFieldSelectDlg>();
    }

    public void OnDragEndProc()
    {
        if (_now == null || LOCK || Held || LockBuildingOpen || IsMovingIsle) return;
        OnDragEndProcEvent?.Invoke();
        if (!IsShipFocusMode) _now.ResetZoomBase();
        (_zoomDistance, IsDragging) = (0, false);
        if (IsMaxZoom) _now.SetZoomSmoothTime(_now.ControllStock._zoomSmoothTime_Slow);
        else if (!IsShipFocusMode) _now.SetZoomSmoothTime(_now.ControllStock._zoomSmoothTime_Normal);
        _now.OnDragEndProc();
    }

    /// <summary>A tap arrives even while the camera is locked.</summary>
    public void OnClickProc(Vector2 screenPos)
    {
        if (_now == null || IsMovingIsle || LockBuildingOpen) return;
        _now.ResetZoomBase();
        _now.SetZoomSmoothTime(_now.ControllStock._zoomSmoothTime_Normal);
        foreach (var (camera, ray) in Rays(screenPos))
            if (_now.OnClickProc(ray, Touchable(camera))) break;
    }

    public void OnLongPressProc(Vector2 screenPos)
    {
        if (_now == null || LOCK || Held || LockBuildingOpen || LockDrag || IsMovingIsle
            || !new Rect(0, 0, Display.Width, Display.Height).Contains(screenPos)) return;
        _now.AutoZoom = 2;
        OnLongPressProcEvent?.Invoke(screenPos);
    }

    public void OnScrollProc(float delta, Vector2 screenPos)
    {
        SetFieldFleetCommand(null);
        if (LOCK || Held || LockDrag || _now == null || IsMovingIsle || !IsInScreen(screenPos)) return;
        (IsDragging, _wheelEnds) = (true, Clock.Now + WheelRest);
        if (!IsShipFocusMode) _now.SetZoomDir(GetCamera(CameraLayerType.C0), screenPos);
        _now.SetZoomSmoothTime(_now.ControllStock._zoomSmoothTime_Normal);
        Zoom(delta);
    }

    /// <summary>The lines of sight through a pixel, the foremost camera first.</summary>
    IEnumerable<(Camera, Ray)> Rays(Vector2 screenPos)
    {
        if (!IsInScreen(screenPos)) yield break;
        for (var slot = CameraLayerType.C5; slot >= 0; slot--)
            if (GetCamera(slot) is { Node.OnInScene: true } camera) yield return (camera, camera.ScreenRay(screenPos));
    }

    /// <summary>A camera's own layer, and the one of things that nobody has put on a layer.</summary>
    static int Touchable(Camera camera) => 1 << camera.Node.Layer | camera.Mask & 1 << (int)Layer.Default;
}
