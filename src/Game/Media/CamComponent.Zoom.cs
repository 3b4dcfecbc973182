namespace GaleHarbour;

// A zoom is the distance from the camera to the ground that it looks at.
public abstract partial class CamComponent
{
    float _zoom, _zoomSpeed, _opensFrom;
    double? _openedAt;

    /// <summary>The zoom as it is, on its way to the one that is asked for.</summary>
    public float NowZoom => _zoom;

    /// <summary>The point of the ground that stays where it is on the screen while the camera comes nearer; zero for the middle.</summary>
    public Vector3 GroundPosition { get; private set; }
    public Vector3 ZoomDir { get; private set; }
    /// <summary>2 after a long press, until the zoom that it began is over.</summary>
    public int AutoZoom { get; set; }

    public void SetZoomDir(Camera? camera, Vector2 zoomCenter)
    {
        if (!Ok(camera)) return;
        var found = Ground(camera.ScreenRay(zoomCenter));
        GroundPosition = found ?? default;
        ZoomDir = found == null ? camera.Node.Forward : Vector3.Normalize(GroundPosition - camera.Node.Pos);
    }

    public void ResetZoomBase() => GroundPosition = default;

    void MoveZoomBase(Vector3 delta)
    {
        if (GroundPosition != default) GroundPosition += delta;
    }

    /// <summary>A stage opens from afar.</summary>
    public virtual void StartZoomEvent(float fromZoom)
    {
        (_openedAt, _opensFrom) = (Clock.Now, fromZoom);
        PlaceCameras(fromZoom);
    }

    public virtual void UpdateZoom(float targetZoom)
    {
        var passed = (float)(Clock.Now - (_openedAt ?? double.NegativeInfinity));
        if (passed < _stock._stageStartZoomTime)
            PlaceCameras(float.Lerp(_opensFrom, targetZoom, Ease.OutCubic.At(passed / _stock._stageStartZoomTime)));
        else ZoomCam(targetZoom, false);
    }

    public void ZoomCam(float targetZoom, bool instant)
    {
        _openedAt = null;
        var before = _zoom;
        var now = instant ? targetZoom
            : Springs.Damp(ref _zoomSpeed, before, targetZoom, _stock._zoomSmoothTime, _stock._zoomMaxSpeed, Clock.Delta);
        PlaceCameras(now);
        if (GroundPosition == default) return;
        // All distances shrink alike, so the ground under the pointer stays there.
        var move = (GroundPosition - Node.Pos) with { Y = 0 } * (1 - now / before);
        Node.Pos += move;
        TargetPos += move;
        if (!instant && (Rig.IsDragging || MathF.Abs(now - targetZoom) > 0.02f)) return;
        AutoZoom = 0;
        ResetZoomBase();
    }

    protected virtual void PlaceCameras(float zoom)
    {
        _zoom = zoom;
        Set.LocalPos = Vector3.Transform(new(0, 0, -zoom), Main.Node.LocalRot);
    }

    /// <summary>Long pictures are seen from further away.</summary>
    protected void InitZoomMax(float startsBeyond)
    {
        if (!IsLongResoultion()) return;
        var ratio = GetRatioCompareToDefaultResolution();
        (_stock._ZOOM_MIN, _stock._ZOOM_MAX) = (_stock._zoomMinSaved * ratio, _stock._zoomMaxSaved * ratio);
        (_stock._stageStartFromZoom, _stock._stageStartToZoom) = (_stock._ZOOM_MAX + startsBeyond, _stock._ZOOM_MAX);
    }
}
