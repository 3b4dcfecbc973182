namespace GaleHarbour;

/// <summary>Lets the player drag something across the sea; the map scrolls when it comes to the edge of the screen.</summary>
public sealed class FieldObjectDrag : Component
{
    const float Reach = 200, GlideSeconds = 0.3f;

    Vector3 _held;
    TerritoryObjectDrag _scrolls = null!;

    /// <summary>The player holds it.</summary>
    public bool IsHeld { get; private set; }
    /// <summary>He has chosen a place for it.</summary>
    public bool WasHeld { get; private set; }
    /// <summary>A second finger has come while he held it.</summary>
    public Action? Cancelled;
    /// <summary>He has taken it up, or let it go.</summary>
    public Action<bool>? Moves;

    static GameCameraController? Rig => GameCameraController.Instance;
    static Camera? Eye => Rig?.GetCamera(GameCameraController.CameraLayerType.C2);

    protected override void Created()
    {
        _scrolls = Node.Add<TerritoryObjectDrag>();
        (_scrolls.target, _scrolls.Enabled) = (Node, false);
    }

    protected override void TurnedOn()
    {
        if (Rig is not { } rig) return;
        rig.OnPressProcEvent += OnPress;
        rig.OnDragProcEvent += OnDrag;
    }

    protected override void TurnedOff()
    {
        IsHeld = false;
        if (Rig is not { } rig) return;
        rig.OnPressProcEvent -= OnPress;
        rig.OnDragProcEvent -= OnDrag;
    }

    void OnPress(bool pressed, Vector2 at)
    {
        if (!pressed)
        {
            if (IsHeld) Drop();
            return;
        }
        if (Eye?.ScreenRay(at) is not { } ray || !Picker.Cast(ray, Reach, 1 << Node.Layer, out var hit) || hit.Node != Node
            || CamComponent.Ground(ray) is not { } ground) return;
        IsHeld = true;
        WasHeld = true;
        _held = Node.Pos - ground;
        _scrolls.Enabled = true;
        Moves?.Invoke(true);
    }

    /// <summary>The camera comes after it.</summary>
    void Drop()
    {
        (IsHeld, _scrolls.Enabled) = (false, false);
        Moves?.Invoke(false);
        Rig?.SetTargetPos(Node.Pos, GlideSeconds, false);
    }

    bool OnDrag(Vector2 _)
    {
        if (IsHeld && UiCamera.Down.Count > 1)
        {
            Drop();
            Cancelled?.Invoke();
        }
        return IsHeld;
    }

    /// <summary>It stays under the finger while the map scrolls.</summary>
    protected override void Frame()
    {
        if (!IsHeld || Eye is not { } eye || CamComponent.Ground(eye.ScreenRay(UiCamera.Touch.At)) is not { } ground) return;
        var at = ground + _held;
        var last = (FieldMapManager.Get(User.Instance.Field_Type)?.fMap.MAP_CELL_SIZE ?? 1) - 1;
        Node.Pos = new(Math.Clamp(at.X, 0, last), 0, Math.Clamp(at.Z, 0, last));
    }
}
