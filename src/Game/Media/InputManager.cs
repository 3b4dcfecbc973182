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
        touches.Press = (_, down) => below.OnPress(down);
        touches.Drag = (_, delta) => below.OnDrag(delta);
        touches.DragEnd = _ => below.OnDragEnd();
        touches.Scroll = (_, delta) => below.OnScroll(delta);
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
