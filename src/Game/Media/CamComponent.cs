namespace GaleHarbour;

/// <summary>How the camera of one stage moves: its bounds, its zoom and its pace.</summary>
public abstract partial class CamComponent : Component
{
    const float DefaultAspect = 16 / 9f, LongestAspect = 1480 / 720f;

    static readonly PerWorld<Action?> _onHitObject = new(() => null), _onHitGround = new(() => null), _onHitClose = new(() => null);
    static readonly PerWorld<Node?> _cloudFx = new(() => null);

    /// <summary>A tap has hit an object, open water, or anything at all.</summary>
    public static Action? OnHitObject { get => _onHitObject.Value; set => _onHitObject.Value = value; }
    public static Action? OnHitGround { get => _onHitGround.Value; set => _onHitGround.Value = value; }
    public static Action? OnHitClose { get => _onHitClose.Value; set => _onHitClose.Value = value; }

    protected CamSettings Settings = null!;
    bool _speedFixed;
    Vector3 _speed;

    /// <summary>The node of this stage's cameras; its file is named like it.</summary>
    protected abstract string SetName { get; }
    internal Node Set { get; private set; } = null!;
    internal Camera?[] Cameras { get; } = new Camera?[Enum.GetValues<GameCameraController.CameraLayerType>().Length];
    protected Camera Main => Cameras[0]!;
    protected GameCameraController Rig => field ??= Node.Get<GameCameraController>()!;   // they share a node

    /// <summary>What the rig glides to.</summary>
    public Vector3 TargetPos { get; set; }
    /// <summary>It glides because somebody asked for it; in a time of its own; or on from a drag.</summary>
    public bool TargetMove { get; set; }
    public bool TargetSmooth { get; set; }
    public bool ForceMove { get; set; }
    public float DragSpeed { get; set; }
    public Vector3 ForceStartPos { get; set; }
    public Vector3 DirForce { get; set; }

    /// <summary>A small scene counts distances larger before a glide is over.</summary>
    protected virtual float Closeness => 1;

    protected override void Created()
    {
        ReadSettings();
        Set = Settings.Build(SetName, Node, Cameras);
        PlaceCameras(_stock._stageStartToZoom);
    }

    public void ReadSettings()
    {
        Settings = CamSettings.Read(Path.Combine(Assets.Folder, "cameras", SetName + ".txt"));
        (BoundMin, BoundMax) = (Settings.boundMin, Settings.boundMax);
        BoundA = Turned(Settings.boundA);
        BoundB = Turned(Settings.boundB);
        BoundC = Turned(Settings.boundC);
        BoundD = Turned(Settings.boundD);
        _stock = Settings.Stock;
        _stock.Begin();
        if (Set != null) Settings.Apply(Cameras);
    }

    public virtual void OnEnter() { }
    public virtual void OnExit() => Rig.ClearTargeting();

    /// <summary>A tap, or a press, on what one camera sees; true when it has hit something.</summary>
    public abstract bool OnClickProc(Ray ray, int mask);
    public virtual bool OnPressProc(bool isPressed, Ray ray, int mask) => false;
    public virtual void OnDragProc() => _stock._moveSmoothTime = _stock._moveSmoothTime_OnDrag;
    public virtual void OnDragEndProc() { }

    /// <summary>How far the ground moves below a finger that moves so many pixels.</summary>
    public virtual Vector3 MoveCamera(Vector2 delta)
    {
        var at = UiCamera.Touch.At;
        return Ground(Main.ScreenRay(at)) is { } now && Ground(Main.ScreenRay(at - delta)) is { } before ? now - before : default;
    }

    internal static Vector3? Ground(Ray ray) =>
        ray.Along.Y < 0 && -ray.From.Y / ray.Along.Y is >= 0 and var far ? ray.At(far) with { Y = 0 } : null;

    /// <summary>One frame of the way to <see cref="TargetPos"/>.</summary>
    public virtual void UpdateCamera()
    {
        var away = Vector3.Distance(TargetPos, Node.Pos) * Closeness;
        if (away < 1 && TargetSmooth) Rig.EndGlide(this);
        if (away < 0.01f)
        {
            Node.Pos = TargetPos;
            if (TargetMove) OnTargetMoveEnd();
            if (!ForceMove) return;
            NotifyCamera();
            StopMoveForce();
            return;
        }
        var topSpeed = _stock._moveMaxSpeed;
        if (ForceMove)
        {
            if (!_speedFixed && _stock._isReleasePT) DragSpeed = Vector3.Distance(TargetPos, ForceStartPos) * _stock._forceRatio;
            _speedFixed = true;
            DragSpeed = Math.Min(DragSpeed, _stock._maxDragSpeed) * MathF.Exp(-_stock._forceTimeRatio * Clock.Delta);
            TargetPos = Node.Pos + UMath3d.Normalize(DirForce) * DragSpeed;
            topSpeed = Math.Min(topSpeed, DragSpeed);
        }
        var before = Node.Pos;
        Node.Pos = Springs.Damp(ref _speed, before, TargetPos, _stock._moveSmoothTime, topSpeed, Clock.Delta);
        MoveZoomBase(Node.Pos - before);
    }

    public void StopMoveForce()
    {
        TargetPos = Node.Pos;
        DragSpeed = 0;
        ForceMove = false;
        _speedFixed = false;
        _speed = default;
        if (TargetMove) OnTargetMoveEnd();
        if (TargetSmooth) OnTargetSmoothEnd();
    }

    /// <summary>Tells where the camera is, and where it is about to rest.</summary>
    public void NotifyCamera()
    {
        if (Vector3.DistanceSquared(TargetPos, Node.Pos) < 1.75f) Rig.NotifyStopCamCoord(TargetPos, false);
        if (TargetPos != Node.Pos) Rig.NotifyCamCoord(Node.Pos);
    }

    public virtual void OnTargetMoveEnd()
    {
        TargetMove = false;
        if (!Rig.IsShipFocusMode && !TargetSmooth) Rig.LOCK = false;
    }

    public void OnTargetSmoothEnd()
    {
        TargetSmooth = false;
        (_stock._moveSmoothTime, _stock._zoomSmoothTime) = (_stock._moveSmoothTime_Normal, _stock._zoomSmoothTime_Normal);
        Rig.LOCK = false;
        PublicUIMethod.BlockInput(Rig.LOCK);
    }

    /// <summary>Height by width of the picture.</summary>
    protected static float GetReverseCameraAspect() => UiCamera.Main is { } forms ? 1 / forms.Camera.Aspect : 0;
    public static bool IsLongResoultion() => GetReverseCameraAspect() > DefaultAspect;
    /// <summary>A long picture is seen from further away, so that it is as wide.</summary>
    public static float GetRatioCompareToDefaultResolution() =>
        Math.Clamp(GetReverseCameraAspect(), DefaultAspect, LongestAspect) / DefaultAspect;

    /// <summary>The clouds that drift between camera and sea.</summary>
    protected void SetColoudFx(bool state)
    {
        if (state && !Ok(_cloudFx.Value))
            _cloudFx.Value = FXManager.Instance.AcquireInstance(KIND_OBJ.FX_Field_Cloud, Cameras[4]?.Node, manageTimeLife: false);
        if (!Ok(_cloudFx.Value)) return;
        _cloudFx.Value.On = state;
        _cloudFx.Value.LocalPos = default;
        _cloudFx.Value.LocalRot = Quaternion.Identity;
        _cloudFx.Value.LocalScale = Vector3.One;
    }
}
