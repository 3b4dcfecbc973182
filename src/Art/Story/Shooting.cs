using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Art;

/// <summary>
/// What a shot's camera does while it is on: it shows its set, lights it, and frames it alike on tall and on wide screens.
/// </summary>
public sealed class Shooting : Component
{
    [Template] public Mood Light = new();
    [Template] public Node? Set;
    /// <summary>Degrees across the shorter side of the screen.</summary>
    [Template] public float Angle = 34;

    Camera? _camera;
    double _since;

    protected override void TurnedOn()
    {
        _camera = Node.Get<Camera>();
        _since = Clock.Now;
        if (Set is { Alive: true }) Set.On = true;
    }

    protected override void TurnedOff()
    {
        Mood.End();
        if (Set is { Alive: true }) Set.On = false;
    }

    protected override void LateFrame()
    {
        Light.Shine((float)(Clock.Now - _since));
        if (_camera is not { } camera) return;
        float half = MathF.Tan(Angle * MathF.PI / 360);
        camera.Fov = MathF.Atan(half / MathF.Min(1, camera.RoomAspect)) * 360 / MathF.PI;
    }
}
