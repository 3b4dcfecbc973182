namespace GaleHarbour;

/// <summary>The rig that carries the cameras of all stages: where they look, how near, and who may move them.</summary>
public sealed partial class GameCameraController : Component
{
    public enum CamComponentType { Territory, Field, FieldMap, Story, WorldMap, Count }

    static readonly PerWorld<GameCameraController?> _instance = new(() => null);

    /// <summary>The rig of the scene; none before the scene is there.</summary>
    public static GameCameraController Instance => _instance.Value!;

    protected override void Created() => _instance.Value = this;

    /// <summary>Runs once when the camera is unlocked; another when the player drags it.</summary>
    public Action? _onLockRelease, _onDragStart;

    public bool LOCK { get; set; }
    public bool LockDrag { get; set; }
    public bool LockBuildingOpen { get; set; }
    public bool IsShipFocusMode { get; set; }
    public bool IsDragging { get; private set; }
    public bool ChangingSceneForTutorial { get; set; }
    public float TARGET_ZOOM { get; set; }
    public Vector3 CamGroundPosition { get; set; }
    public Vector3 CamPosition => Pending.Value<Vector3>();

    public void SetCurComponent(CamComponentType type, bool reInit = false) => Pending.Do();
    public CamComponent? GetCurComponent() => Pending.Value<CamComponent>();
    public CamComponent? GetCamComponent(CamComponentType type) => Pending.Value<CamComponent>();
    public bool IsCameraComponent_Field => Pending.Value<bool>();

    /// <summary>Jumps to a place.</summary>
    public void SetPosition(Vector3 groundPos, bool force = false) => Pending.Do();
    public void SetPosition(CamComponentType type, Vector3 groundPos, bool force = false) => Pending.Do();
    /// <summary>Glides to a place, in a given time or at the stage's own pace.</summary>
    public void SetTargetPos(Vector3 targetPos, bool YZero = true) => Pending.Do();
    public void SetTargetPos(Vector3 targetPos, float fSmoothTime, bool bLock, Action? callBack = null, bool YZero = true) => Pending.Do();
    public void SetTargetPos(CamComponentType type, Vector3 targetPos, float fSmoothTime, bool bLock, Action? callBack = null, bool YZero = true) => Pending.Do();
    public Vector3 GetTargetPos() => Pending.Value<Vector3>();
    public void StopMoveForce() => Pending.Do();
    public void ClearTargeting() => Pending.Do();
    public void MoveCamera(Vector2 delta) => Pending.Do();

    public void Zoom(float amount) => Pending.Do();
    public void SetMinZoom() => Pending.Do();
    public void SetMaxZoom() => Pending.Do();
    public void SetTerritoryZoom(float targetZoom) => Pending.Do();

    public void SaveTerritoryCamPos() => Pending.Do();
    public void LoadTerritoryCamPos(Vector3 startPos) => Pending.Do();
    public void SaveFieldCamPos() => Pending.Do();
    public void LoadFieldCamPos(Vector3 lastPos) => Pending.Do();

    public void SetNotifyCameraCoord(Action<Vector3>? callback) => Pending.Do();
    public void SetNotifyStopFieldCamPosition(Action<Vector3, bool>? callback) => Pending.Do();
    public bool IsInGameCameraViewFrustum(Box bounds) => Pending.Value<bool>();
}
