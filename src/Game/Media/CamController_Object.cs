namespace GaleHarbour;

/// <summary>Holds the port's camera on this object while a dialog about it is open, and gives it back.</summary>
public sealed class CamController_Object : Component
{
    [Template] public float _zoomValue = 22;
    [Template] public Vector3 _offset;
    /// <summary>The camera goes along with the object.</summary>
    [Template] public bool isFollow;
    /// <summary>It returns to where it was.</summary>
    [Template] public bool MoveToPrevPos = true;

    CamComponent.CamControllStock? _before;
    float _zoomBefore;
    Vector3 _posBefore;

    static GameCameraController? Rig => GameCameraController.Instance;

    public void Set(float fSmoothTime)
    {
        if (Rig is not { } rig || rig.GetCamComponent(GameCameraController.CamComponentType.Territory) is not { } port) return;
        if (_before == null)
        {
            _before = port.ControllStock;
            _zoomBefore = rig.TARGET_ZOOM;
            _posBefore = rig.GetTargetPos();
        }
        rig.SetTargetPos(Node.Pos + _offset, false);
        port.ControllStock = port.ControllStock
            with { _ZOOM_MIN = _zoomValue, _ZOOM_MAX = _zoomValue, _zoomSmoothTime = fSmoothTime, _moveSmoothTime = fSmoothTime };
        rig.SetMinZoom();
        (rig.LOCK, rig.Held) = (true, true);
    }

    public void Reset()
    {
        if (_before is not { } before || Rig is not { } rig) return;
        _before = null;
        (rig.Held, rig.LOCK) = (false, false);
        var port = rig.GetCamComponent(GameCameraController.CamComponentType.Territory)!;
        port.ControllStock = port.ControllStock
            with { _ZOOM_MIN = before._ZOOM_MIN, _ZOOM_MAX = before._ZOOM_MAX, _zoomMaxSpeed = before._zoomMaxSpeedSaved };
        if (rig.IsCameraComponent_Territory)
        {
            rig.TARGET_ZOOM = _zoomBefore;
            if (MoveToPrevPos) rig.SetTargetPos(_posBefore, before._moveSmoothTime, true);
        }
        port.SetMoveSmoothTime(before._moveSmoothTime);
        port.SetZoomSmoothTime(before._zoomSmoothTime);
    }

    protected override void LateFrame()
    {
        if (!isFollow || _before == null || Rig is not { } rig) return;
        rig.CamGroundPosition = Node.Pos + _offset;
        rig.SetTargetPos(Node.Pos + _offset);
    }

    // An object that vanishes must not take the camera along.
    protected override void TurnedOff() => Reset();
}
