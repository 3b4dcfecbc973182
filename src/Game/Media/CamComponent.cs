namespace GaleHarbour;

/// <summary>How the camera of one stage moves: its bounds, its zoom and its pace.</summary>
public abstract partial class CamComponent : Component
{
    static readonly PerWorld<Action?> _onHitGround = new(() => null), _onHitClose = new(() => null);

    /// <summary>A tap has hit open water; a tap has hit anything at all.</summary>
    public static Action? OnHitGround { get => _onHitGround.Value; set => _onHitGround.Value = value; }
    public static Action? OnHitClose { get => _onHitClose.Value; set => _onHitClose.Value = value; }

    public Vector3 TargetPos { get; set; }

    public void SetZoomMin(float value) => Pending.Do();
    public void SetZoomMax(float value) => Pending.Do();
    public void SetZoomSmoothTime(float seconds) => Pending.Do();
}
