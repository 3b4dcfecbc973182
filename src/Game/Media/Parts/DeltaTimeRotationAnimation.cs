namespace GaleHarbour;

/// <summary>Turns for ever about its own axes.</summary>
public sealed class DeltaTimeRotationAnimation : Component
{
    /// <summary>Degrees a second.</summary>
    [Template] public float deltaTimeSpeed;
    [Template] public bool XAxis, YAxis = true, ZAxis;

    protected override void Frame()
    {
        var angle = deltaTimeSpeed * Clock.Delta * MathF.PI / 180;
        if (XAxis) Turn(Vector3.UnitX);
        if (YAxis) Turn(Vector3.UnitY);
        if (ZAxis) Turn(Vector3.UnitZ);

        void Turn(Vector3 axis) => Node.LocalRot = Quaternion.Normalize(Node.LocalRot * Quaternion.CreateFromAxisAngle(axis, angle));
    }
}
