namespace GaleHarbour;

/// <summary>Scrolls port or sea while something is carried to the edge of the screen; the further out, the faster.</summary>
public sealed class TerritoryObjectDrag : Component
{
    /// <summary>The part of the screen within which nothing scrolls, and the pixels a second at the screen's side.</summary>
    const float Calm = 0.8f, Speed = 300;

    public Node? target;

    protected override void Frame()
    {
        if (!Ok(target) || GameCameraController.Instance is not { } rig
            || rig.GetCamera(GameCameraController.CameraLayerType.C1) is not { } camera) return;
        var (at, middle) = (camera.WorldToScreen(target.Pos), new Vector2(Display.Width, Display.Height) / 2);
        var inward = middle - new Vector2(at.X, at.Y);
        if (MathF.Abs(inward.X) > middle.X * Calm || MathF.Abs(inward.Y) > middle.Y * Calm)
            rig.MoveCamera(inward / middle.X * Speed * Clock.Delta);
    }
}
