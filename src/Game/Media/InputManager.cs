namespace GaleHarbour;

/// <summary>Hands the camera the touches that no widget takes.</summary>
public sealed class InputManager : Component, IPressed, IDragged, IDragEnded, IClicked, ILongPressed, IScrolled
{
    /// <summary>A step of the wheel moves the camera as far as this much of a pinch.</summary>
    const float WheelStep = 3.5f;

    Vector2 _dragStartPos;

    /// <summary>Keeps all touches from the camera.</summary>
    public bool DisableClientControl { get; set; }

    GameCameraController? Rig => DisableClientControl ? null : GameCameraController.Instance;
    static Vector2 Point => UiCamera.Touch.At;
    static bool IsMultiTouch => UiCamera.Down.Count > 1;

    protected override void Created() => UiCamera.FallThrough = Node;

    /// <summary>Something to be tapped lies over a map: whoever drags or turns the wheel there means the map.</summary>
    public static void LetThrough(Node sign)
    {
        var (touches, below) = (Listener.On(sign), UiCamera.FallThrough?.Get<InputManager>());
        if (below == null) return;
        var passing = false;
        touches.Press = (_, down) => Pass(() => below.OnPress(down));
        touches.Drag = (_, delta) => Pass(() => below.OnDrag(delta));
        touches.DragEnd = _ => Pass(below.OnDragEnd);
        touches.Scroll = (_, delta) => Pass(() => below.OnScroll(delta));

        // The map may find the sign itself below the finger, and tell it what it has just passed on.
        void Pass(Action touch)
        {
            if (passing) return;
            passing = true;
            try
            {
                touch();
            }
            finally
            {
                passing = false;
            }
        }
    }

    public void OnPress(bool down)
    {
        _dragStartPos = Point;
        Rig?.OnPressProc(down, Point);
    }

    public void OnDrag(Vector2 delta)
    {
        if (!PublicMethod.useBatchShip && !PublicMethod.useBatchMate) Rig?.OnDragProc(IsMultiTouch, delta, _dragStartPos);
    }

    public void OnDragEnd() => Rig?.OnDragEndProc();
    public void OnScroll(float delta) => Rig?.OnScrollProc(-delta * WheelStep, Point);

    public void OnClick()
    {
        if (!IsMultiTouch) Rig?.OnClickProc(Point);
    }

    public void OnLongPress()
    {
        if (!IsMultiTouch) Rig?.OnLongPressProc(Point);
    }
}
