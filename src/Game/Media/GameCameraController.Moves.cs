namespace GaleHarbour;

// Jumps, glides and zooms; and the places that a stage comes back to.
public sealed partial class GameCameraController
{
    const float StuckAfter = 0.3f, LongestGlide = 3;

    CamComponent? _gliding;
    Action? _glideEnds;
    double _glideSince, _movedAt;
    float _targetZoom;
    Vector3 _lastPos;
    Action<Vector3>? _notifyCameraCoord;
    Action<Vector3, bool>? _notifyStopFieldCamPosition;

    /// <summary>The zoom that the camera eases to.</summary>
    public float TARGET_ZOOM
    {
        get => _targetZoom;
        set
        {
            if (!LOCK) _targetZoom = value;
        }
    }

    /// <summary>Jumps to a place. Whoever leads the camera somewhere ends its following of a fleet.</summary>
    public void SetPosition(Vector3 groundPos, bool force = false) => Jump(_now, groundPos with { Y = 0 }, force);
    public void SetPosition_WithYPosition(Vector3 pos, bool force = false) => Jump(_now, pos, force);
    public void SetPosition(CamComponentType type, Vector3 groundPos, bool force = false) =>
        Jump(GetCamComponent(type), groundPos with { Y = 0 }, force);

    void Jump(CamComponent? stage, Vector3 pos, bool force)
    {
        if (LOCK || stage == null) return;
        SetFieldFleetCommand(null);
        if (Node.Pos == pos) return;
        stage.ResetZoomBase();
        Node.Pos = pos;
        if (stage.TargetPos != pos) NotifyCamCoord(pos);
        NotifyStopCamCoord(pos, force);
        StopMoveForce();
        stage.TargetPos = pos;
    }

    /// <summary>Glides to a place, in a given time or at the stage's own pace.</summary>
    public void SetTargetPos(Vector3 targetPos, bool YZero = true) => Glide(_now, targetPos, YZero);
    public void SetTargetPos(CamComponentType type, Vector3 targetPos, bool YZero = true) => Glide(GetCamComponent(type), targetPos, YZero);

    public void SetTargetPos(Vector3 targetPos, float fSmoothTime, bool bLock, Action? callBack = null, bool YZero = true) =>
        Glide(_now, targetPos, fSmoothTime, bLock, callBack, YZero);
    public void SetTargetPos(CamComponentType type, Vector3 targetPos, float fSmoothTime, bool bLock, Action? callBack = null,
        bool YZero = true) =>
        Glide(GetCamComponent(type), targetPos, fSmoothTime, bLock, callBack, YZero);

    void Glide(CamComponent? stage, Vector3 targetPos, bool toGround)
    {
        SetFieldFleetCommand(null);
        Aim(stage, targetPos, toGround);
    }

    static void Aim(CamComponent? stage, Vector3 targetPos, bool toGround)
    {
        if (stage == null) return;
        stage.ResetZoomBase();
        stage.TargetPos = toGround ? targetPos with { Y = 0 } : targetPos;
        (stage.TargetMove, stage.ForceMove) = (true, false);
    }

    void Glide(CamComponent? stage, Vector3 targetPos, float seconds, bool locks, Action? callBack, bool toGround)
    {
        if (stage == null) return;
        if (locks && UiCamera.Down.Count > 0) OnDragEndProc();
        Glide(stage, targetPos, toGround);
        stage.TargetSmooth = true;
        if (locks)
        {
            _lock = true;
            PublicUIMethod.BlockInput(true);
        }
        if (seconds == 0) seconds = stage.ControllStock._moveSmoothTime_Normal;
        stage.SetZoomSmoothTime(seconds);
        stage.SetMoveSmoothTime(seconds);
        _gliding = stage;
        _glideEnds = callBack;
        _glideSince = Clock.Now;
        _movedAt = Clock.Now;
    }

    /// <summary>A timed glide has as good as arrived.</summary>
    internal void EndGlide(CamComponent stage)
    {
        var told = _glideEnds;
        (_gliding, _glideEnds) = (null, null);
        stage.OnTargetSmoothEnd();
        told?.Invoke();
    }

    /// <summary>A timed glide that cannot arrive ends too: the player must not stay locked out.</summary>
    void WatchGlide()
    {
        if (Vector3.DistanceSquared(_lastPos, Node.Pos) > 1e-6f) _movedAt = Clock.Now;
        _lastPos = Node.Pos;
        if (_gliding is not { TargetSmooth: true } stage) return;
        if (Clock.Now - _movedAt > StuckAfter || Clock.Now - _glideSince > Math.Max(LongestGlide, 4 * stage.ControllStock._moveSmoothTime))
            EndGlide(stage);
    }

    public Vector3 GetTargetPos() => _now?.TargetPos ?? default;

    public void StopMoveForce()
    {
        _now?.StopMoveForce();
        ChangingSceneForTutorial = false;
    }

    /// <summary>Lets go of the camera without telling anybody.</summary>
    public void ClearTargeting()
    {
        _lock = false;
        PublicUIMethod.BlockInput(false);
        (_gliding, _glideEnds) = (null, null);
        if (_now != null) _now.TargetSmooth = false;
    }

    /// <summary>Moves it as a drag over so many pixels would.</summary>
    public void MoveCamera(Vector2 delta)
    {
        if (LOCK || _now == null) return;
        _now.TargetPos = _now.Resist(_now.TargetPos - _now.MoveCamera(delta));
    }

    /// <summary>Positive amounts lead away.</summary>
    public void Zoom(float amount)
    {
        if (LOCK || _now == null) return;
        var stock = _now.ControllStock;
        _targetZoom += stock._ZOOM_AMOUNT * amount;
        IsMaxZoom = _targetZoom <= stock._ZOOM_MIN || _targetZoom >= stock._ZOOM_MAX;
        _targetZoom = Math.Clamp(_targetZoom, stock._ZOOM_MIN - stock._zoomMinAdditive, stock._ZOOM_MAX + stock._zoomMaxAdditive);
    }

    public void SetMinZoom() => TARGET_ZOOM = _now?.ControllStock._ZOOM_MIN ?? _targetZoom;
    public void SetMaxZoom() => TARGET_ZOOM = _now?.ControllStock._ZOOM_MAX ?? _targetZoom;
    public void SetTerritoryZoom(float targetZoom)
    {
        _targetZoom = targetZoom;
        _stages[(int)CamComponentType.Territory].ZoomCam(targetZoom, true);
    }

    /// <summary>Gives a stage's camera a square to stay in; the port has its own corners.</summary>
    public void SetBoundingArea(CamComponentType type, Vector3 basePos, float size)
    {
        if (type == CamComponentType.Territory || GetCamComponent(type) is not { } stage) return;
        stage.BasePos = basePos with { Y = 0 };
        stage.BoundA = new(-size, 0, -size);
        stage.BoundB = new(size, 0, -size);
        stage.BoundC = new(size, 0, size);
        stage.BoundD = new(-size, 0, size);
    }

    public void EnableBoundingArea(CamComponentType type, bool enable)
    {
        if (type != CamComponentType.Territory && GetCamComponent(type) is { } stage) stage.UseBoundBox = enable;
    }

    public void SaveTerritoryCamPos() => Save("territory", "TerritoryStage", CamComponentType.Territory);
    public void SaveFieldCamPos() => Save("field", "FieldStage", CamComponentType.Field);

    /// <summary>Where the camera was when the player left the port.</summary>
    public Vector3 LoadTerritoryCamPos(Vector3 startPos) => Saved("territory", startPos, CamComponentType.Territory);

    /// <summary>Where it was on the sea map; that holds once.</summary>
    public Vector3 LoadFieldCamPos(Vector3 lastPos)
    {
        var pos = Saved("field", lastPos, CamComponentType.Field);
        ForgetSavedPos("field");
        return pos;
    }

    void Save(string key, string stage, CamComponentType type)
    {
        if (GameMain.Instance.mainStage != stage || !GetCamComponent(type)!.IsValidPos(Node.Pos)) return;
        for (var axis = 0; axis < 3; axis++) Prefs.Set(PosKey(key, axis), Node.Pos[axis]);
    }

    Vector3 Saved(string key, Vector3 missing, CamComponentType type)
    {
        var pos = new Vector3(Prefs.GetFloat(PosKey(key, 0), missing.X), Prefs.GetFloat(PosKey(key, 1), missing.Y),
            Prefs.GetFloat(PosKey(key, 2), missing.Z));
        return GetCamComponent(type)!.IsValidPos(pos) ? pos : missing;
    }

    internal static void ForgetSavedPos(string key)
    {
        for (var axis = 0; axis < 3; axis++) Prefs.Delete(PosKey(key, axis));
    }

    static string PosKey(string stage, int axis) => $"{stage}startpos{"xyz"[axis]}";

    /// <summary>One listener each is told where the camera looks, and where it has come to rest.</summary>
    public void SetNotifyCameraCoord(Action<Vector3>? callback) => _notifyCameraCoord = callback;
    public void SetNotifyStopFieldCamPosition(Action<Vector3, bool>? callback) => _notifyStopFieldCamPosition = callback;
    public void NotifyCamCoord(Vector3 pos) => _notifyCameraCoord?.Invoke(pos);
    public void NotifyStopCamCoord(Vector3 pos, bool force) => _notifyStopFieldCamPosition?.Invoke(pos, force);

    public void ShakeCamera(float intensity, float decay) => Node.GetOrAdd<CameraShaking>().ShakeCamera(intensity, decay);
}
