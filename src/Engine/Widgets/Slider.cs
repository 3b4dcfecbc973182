namespace GaleHarbour.Engine;

/// <summary>A bar whose value the player sets by tapping or dragging.</summary>
public class Slider : ProgressBar, IPressed, IDragged
{
    /// <summary>Called when the player lets it go.</summary>
    public Calls DragFinished { get; } = new();

    public virtual void OnPress(bool down)
    {
        if (!Working) return;
        if (down) Follow();
        else DragFinished.Run();
    }

    public virtual void OnDrag(Vector2 delta)
    {
        if (Working) Follow();
    }

    void Follow()
    {
        if (Here() is { } at) Value = At(at);
    }

    /// <summary>Where the touch stands in this node's coordinates.</summary>
    protected Vector2? Here()
    {
        if (UiCamera.Touch.Camera is not { } camera) return null;
        var ray = camera.ScreenRay(UiCamera.Touch.At);
        var facing = Vector3.Dot(ray.Along, Node.Forward);
        if (MathF.Abs(facing) < 1e-6f) return null;
        var point = Node.ToLocal(ray.At(Vector3.Dot(Node.Pos - ray.From, Node.Forward) / facing));
        return new(point.X, point.Y);
    }

    protected float At(Vector2 point)
    {
        var track = Track;
        var share = IsVertical ? (point.Y - track.Y) / Math.Max(1, track.Height) : (point.X - track.X) / Math.Max(1, track.Width);
        return IsInverted ? 1 - share : share;
    }
}
