namespace GaleHarbour;

/// <summary>
/// A close look at one docked ship: a long press on it, or a pinch beyond the nearest zoom, brings the port's camera there.
/// Another long press, a pinch out, a tap beside her or the way back gives the camera back.
/// </summary>
public sealed class CamController_TerritoryShip : Component
{
    /// <summary>How far a pinch has to pull the camera away again.</summary>
    const float Leaves = 4;
    /// <summary>How far around the ship one can look, and how long the camera takes to settle.</summary>
    const float Room = 2.5f, Settles = 1;

    static readonly PerWorld<TerritoryObjectController?> _target = new(() => null);

    /// <summary>The ship that is looked at.</summary>
    public static TerritoryObjectController? TargetShipController { get => OrNull(_target.Value); private set => _target.Value = value; }
    /// <summary>The player looks at the ship whose crew has something to give.</summary>
    public static bool IsWithCrew => TargetShipController is { } ship && ship.ShipID == User.Instance.Ships.shipCrew_ShipID;

    (CamComponent.CamControllStock Stock, Vector3 A, Vector3 B, Vector3 C, Vector3 D) _before;
    double _settled;
    bool _holds;   // the camera: it must come back even when the ship does not

    /// <summary>The camera begins to glide to a ship, and away from it.</summary>
    public event Action<TerritoryObjectController>? onZoomIn, onZoomOut;

    static GameCameraController? Rig => GameCameraController.Instance;
    static CamComponent? Stage => Rig?.GetCamComponent(GameCameraController.CamComponentType.Territory);
    public bool FocusMode => _holds;

    protected override void TurnedOn()
    {
        if (Rig is not { } rig) return;
        rig.onChangeZoom += OnZoom;
        rig.OnLongPressProcEvent += OnLongPress;
        UIFormManager.Instance.onAndroidEscape += OnEscape;
    }

    protected override void TurnedOff()
    {
        ZoomOut();
        if (Rig is not { } rig) return;
        rig.onChangeZoom -= OnZoom;
        rig.OnLongPressProcEvent -= OnLongPress;
        UIFormManager.Instance.onAndroidEscape -= OnEscape;
    }

    void OnZoom(float zoom)
    {
        if (Clock.Now < _settled || Rig is not { IsCameraComponent_Territory: true } rig || Stage is not { } stage) return;
        if (FocusMode)
        {
            if (zoom > stage.ControllStock._ZOOM_MIN + Leaves) ZoomOut();
        }
        else if ((rig.IsDragging || rig.IsPinching) && zoom < stage.ControllStock._ZOOM_MIN - stage.ControllStock._zoomMinAdditive / 2)
            ZoomIn(At(new(Display.Width / 2f, Display.Height / 2f)));
    }

    void OnLongPress(Vector2 at)
    {
        if (Clock.Now < _settled) return;
        if (FocusMode) ZoomOut();
        else ZoomIn(At(at));
    }

    /// <summary>A tap on water or ground beside the ship leads out; one at a sailor that has missed him does not.</summary>
    public static void OnTap(Ray ray)
    {
        if (TargetShipController?.Node.Get<BoxShape>()?.Bounds is not { } ship || TerritoryController.Instance?.Node
            .Get<CamController_TerritoryShip>() is not { } look || Clock.Now < look._settled) return;
        var deck = ray.At((ship.Center.Y - ray.From.Y) / ray.Along.Y);
        if (!ship.Contains(deck)) look.ZoomOut();
    }

    bool OnEscape(int _)
    {
        if (!FocusMode || !Input.KeyDown(Key.Escape)) return false;
        if (Clock.Now >= _settled) ZoomOut();
        return true;
    }

    static TerritoryObjectController? At(Vector2 pixel)
    {
        const float Reach = 1000;
        if (PublicMethod.useBatchShip || PublicMethod.useBatchMate
            || Rig?.GetCamera(GameCameraController.CameraLayerType.C1) is not { } camera) return null;
        return Picker.Cast(camera.ScreenRay(pixel), Reach, 1 << Layers.C1, out var hit) ? hit.Node.Get<TerritoryObjectController>() : null;
    }

    /// <summary>A lesson about one ship's crew must not end at another's.</summary>
    static bool IsTaught => Ok(User.Instance.Ships.shipTutorial)
        && TutorialManager.Instance.CurrentGuide is { IsRunning: true, Kind: (int)eTUTORIAL_TYPE.SHIPCREW_MANAGE };

    /// <summary>Unique ships keep their distance.</summary>
    public void ZoomIn(TerritoryObjectController? ship)
    {
        if (ship is not { IsUniqueShip: false, ObjectDta: not null } || FocusMode || Rig is not { } rig || Stage is not { } stage
            || IsTaught && ship.ShipID != User.Instance.Ships.shipTutorial!.ShipID) return;
        (TargetShipController, _holds) = (ship, true);
        _before = (stage.ControllStock, stage.BoundA, stage.BoundB, stage.BoundC, stage.BoundD);
        _settled = Clock.Now + Settles;
        UIFormManager.Instance.CloseUIForm<MainBuildSelectDlg>();
        ship.DestroyLevelFlagDlg();
        rig.LOCK = false;
        rig.IsShipFocusMode = true;
        var (at, near) = (ship.Node.Pos, 5 + 1.5f * (ship.Node.Get<BoxShape>()?.Size.Z ?? 6));   // the whole ship fits in
        stage.BoundA = at + new Vector3(-Room, 0, -Room);
        stage.BoundB = at + new Vector3(Room, 0, -Room);
        stage.BoundC = at + new Vector3(Room, 0, Room);
        stage.BoundD = at + new Vector3(-Room, 0, Room);
        stage.ControllStock = stage.ControllStock
            with { _ZOOM_MIN = near, _ZOOM_MAX = near, _zoomMinAdditive = 2, _zoomMaxAdditive = 2 * Leaves, _zoomSmoothTime = 0.22f,
                _moveSmoothTime = 0.22f };
        rig.SetTargetPos(GameCameraController.CamComponentType.Territory, at);
        rig.SetMinZoom();
        EnableCollider(false);
        if (ship.CrewCount > 0)
            AudioManager.Instance.Play3DSound(ship.Node, "AMB_T_Pub", true, 1, 16, 1, AudioManager.eType.AMB, true, Falloff.Linear);
        PublicUIMethod.MainUI(false);
        onZoomIn?.Invoke(ship);
        AudioManager.Instance.PlaySFX(ship.Node, "SFX_C_Arrive");
    }

    /// <summary>Ships and berths are in the way of taps on the crew.</summary>
    static void EnableCollider(bool value)
    {
        if (TerritoryController.Instance is not { } port) return;
        port.EnableObjectControllerCollider(value);
        port.EnableShipEmptyDummyCollider(value);
    }

    // She may sail or be given up while somebody looks at her.
    protected override void Frame()
    {
        if (_holds && TargetShipController is not { Node.OnInScene: true }) ZoomOut();
    }

    /// <summary>Leaves the close view of a ship, if there is one: the camera is free again.</summary>
    public static void Leave() => TerritoryController.Instance?.Node.Get<CamController_TerritoryShip>()?.ZoomOut();

    public void ZoomOut()
    {
        if (!_holds) return;
        var ship = TargetShipController;
        (TargetShipController, _holds) = (null, false);
        if (ship != null)
        {
            ship.UpdateLevelFlag();
            if (User.Instance.Ships.shipCrew_RewardCount == 0) ship.DestroyCrew();
            onZoomOut?.Invoke(ship);
            AudioManager.Instance.PlaySFX(ship.Node, "SFX_C_Arrive");
        }
        AudioManager.Instance.StopLoop3DSound(ship?.Node, "AMB_T_Pub", AudioManager.eType.AMB);
        _settled = Clock.Now + Settles / 2;
        EnableCollider(true);
        if (Rig is { } rig && Stage is { } stage)
        {
            rig.IsShipFocusMode = false;
            (stage.ControllStock, stage.BoundA, stage.BoundB, stage.BoundC, stage.BoundD) = _before;
            rig.LOCK = false;
            if (rig.IsCameraComponent_Territory) rig.SetMaxZoom();
        }
        PublicUIMethod.MainUI(true);
        PublicMethod.GetShipACK();
    }
}
