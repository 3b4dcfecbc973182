namespace GaleHarbour;

/// <summary>
/// The rig that carries the cameras of all stages: where they look, how near, and who may move
/// them. It stands on the ground that they look at.
/// </summary>
public sealed partial class GameCameraController : Component
{
    public enum CamComponentType { Territory, Field, FieldMap, Story, WorldMap, Count }

    static readonly PerWorld<GameCameraController?> _instance = new(() => null);

    /// <summary>The rig of the scene; none before the scene is there.</summary>
    public static GameCameraController? Instance => OrNull(_instance.Value);

    /// <summary>Puts the rig into the scene, where it stays; it shows nothing before a stage chooses its camera.</summary>
    public static GameCameraController Make()
    {
        if (Instance is { } known) return known;
        var root = new Node("@CamRoot");
        root.KeepAcrossScenes();
        var made = root.Add<GameCameraController>();
        root.Add<InputManager>();
        return made;
    }

    readonly CamComponent[] _stages = new CamComponent[(int)CamComponentType.Count];
    CamComponent? _now;
    float _zoomBefore;
    double _wheelEnds;
    bool _lock;
    Node _ear = null!;

    /// <summary>Runs once when the camera is unlocked; others when the player drags it, and when it has come to rest.</summary>
    public Action? _onLockRelease, _onDragStart, _onMoveEnd;
    bool _dragged;
    /// <summary>Tells the zoom that is being eased to whenever it changes.</summary>
    public event Action<float>? onChangeZoom;

    /// <summary>Keeps the player from moving the camera; taps still arrive.</summary>
    public bool LOCK
    {
        get => _lock;
        set
        {
            var released = _lock && !value;
            _lock = value;
            if (!released || _onLockRelease is not { } told) return;
            _onLockRelease = null;
            told();
        }
    }

    /// <summary>Holds the camera where it is, whoever unlocks it meanwhile.</summary>
    public bool Held { get; set; }
    public bool LockDrag { get; set; }
    public bool LockBuildingOpen { get; set; }
    public bool IsShipFocusMode { get; set; }
    /// <summary>A drag, a pinch or the wheel moves it: until that ends the zoom may go beyond its limits.</summary>
    public bool IsDragging { get; private set; }
    public bool IsPinching => _zoomDistance > 0;
    public bool IsMaxZoom { get; private set; }
    public bool MouseUp { get; private set; } = true;
    /// <summary>Somebody of the port is being carried, so a drag does not move the camera.</summary>
    public bool TerritoryUnitPicked { get; set; }
    public bool ChangingSceneForTutorial { get; set; }
    public Vector3 CamGroundPosition { get => Node.Pos; set => Node.Pos = value; }
    public Vector3 CamPosition => GetCamera(CameraLayerType.C0)?.Node.Pos ?? default;
    public bool IsForceMove => _now is { ForceMove: true };

    protected override void Created()
    {
        _instance.Value = this;
        Ear.At = _ear = new Node("Ear", Node);
        _stages[(int)CamComponentType.Territory] = Node.Add<CamComponent_Territory>();
        _stages[(int)CamComponentType.Field] = Node.Add<CamComponent_Field>();
        _stages[(int)CamComponentType.FieldMap] = Node.Add<CamComponent_FieldMap>();
        _stages[(int)CamComponentType.Story] = Node.Add<CamComponent_Story>();
        _stages[(int)CamComponentType.WorldMap] = Node.Add<CamComponent_WorldMap>();
    }

    /// <summary>A stage takes the camera; with <paramref name="reInit"/> it opens from afar.</summary>
    public void SetCurComponent(CamComponentType type, bool reInit = false)
    {
        _now?.OnExit();
        Held = false;
        foreach (var stage in _stages) stage.Set.On = stage == _stages[(int)type];
        _now = _stages[(int)type];
        _now.OnEnter();
        if (!reInit) return;
        _now.StartZoomEvent(_now.ControllStock._stageStartFromZoom);
        _targetZoom = _now.ControllStock._stageStartToZoom;
    }

    public CamComponent? GetCurComponent() => _now;
    public CamComponent? GetCamComponent(CamComponentType type) => _stages.ElementAtOrDefault((int)type);
    public bool IsCameraComponent_Territory => _now is CamComponent_Territory;
    public bool IsCameraComponent_Field => _now == _stages[(int)CamComponentType.Field];
    public bool IsCameraComponent_Story => _now is CamComponent_Story;

    protected override void Frame()
    {
#if DEBUG
        if (Input.KeyDown(Key.F5))
            foreach (var stage in _stages) stage.ReadSettings();
#endif
        WatchGlide();
        if (_now is not { } now) return;
        if (_targetZoom != _zoomBefore) onChangeZoom?.Invoke(_zoomBefore = _targetZoom);
        if (_wheelEnds > 0 && Clock.Now > _wheelEnds) (_wheelEnds, IsDragging) = (0, false);
        if (!IsDragging && !IsPinching)   // the camera goes a little too near or far while fingers hold it, and springs back
            _targetZoom = Math.Clamp(_targetZoom, now.ControllStock._ZOOM_MIN,
                Math.Max(now.ControllStock._ZOOM_MIN, now.ControllStock._ZOOM_MAX));
        now.UpdateZoom(_targetZoom);
        now.UpdateCamera();
        // Things are heard from near the ground, and less from afar.
        (_ear.LocalPos, _ear.LocalRot) = (now.Set.LocalPos * 0.3f, now.Cameras[0]!.Node.LocalRot);
        now.StayInside(UiCamera.Down.Count > 0);
        if (now.ForceMove) now.NotifyCamera();
        TellRest();
    }

    /// <summary>The player has moved the camera, and it has come to rest.</summary>
    void TellRest()
    {
        var moves = IsDragging || IsForceMove || UiCamera.Down.Count > 0 && _dragged;
        if (_dragged && !moves) _onMoveEnd?.Invoke();
        _dragged = moves;
    }
}
