namespace GaleHarbour;

/// <summary>Turns one axis of its node towards the camera or some nodes, and keeps another upright: banners, eyes, lights.</summary>
public sealed class LookAtConstraint : Component
{
    public enum lookType { Camera, Nodes }
    public enum axisType { X, Y, Z }
    public enum upType { Camera, Node, World }
    public enum upCtrType { LootAt, AxisAlignment }

    [Template] public lookType lookAtType;
    [Template] public List<Node> lookAtNodeList = [];
    [Template] public axisType lookAtAxis = axisType.Z, sourceAxis = axisType.Y, alignedToUpnodeAxis = axisType.Y;
    [Template] public bool lookAtFilp, sourceFilp;
    [Template] public upType upAxisType = upType.World;
    [Template] public upCtrType upControl = upCtrType.AxisAlignment;
    [Template] public Node? upNode;

    protected override void LateFrame()
    {
        if (Target is not { } target || Way(target - Node.Pos) is not { } look || Way(Vector3.Cross(UpVector, look)) is not { } side
            || lookAtAxis == sourceAxis) return;
        var up = Vector3.Cross(look, side);
        if (lookAtFilp) (look, side) = (-look, -side);
        // The third axis follows from the two that are chosen.
        var (x, y, z) = (lookAtAxis, sourceAxis) switch
        {
            (axisType.Z, axisType.X) => (up, -side, look),
            (axisType.Z, _) => (side, up, look),
            (axisType.Y, axisType.X) => (up, look, side),
            (axisType.Y, _) => (-side, look, up),
            (_, axisType.Y) => (look, up, -side),
            _ => (look, side, up),
        };
        if (sourceFilp)
        {
            x = lookAtAxis == axisType.X ? x : -x;
            y = lookAtAxis == axisType.Y ? y : -y;
            z = lookAtAxis == axisType.Z ? z : -z;
        }
        Node.Rot = Quaternion.CreateFromRotationMatrix(new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }

    internal static Node? Eye => GameCameraController.Instance?.GetCamera(GameCameraController.CameraLayerType.C1)?.Node;
    static Vector3? Way(Vector3 way) => way.LengthSquared() < 1e-12f ? null : Vector3.Normalize(way);

    Vector3? Target
    {
        get
        {
            if (lookAtType == lookType.Camera) return Eye?.Pos;
            var (sum, count) = (Vector3.Zero, 0);
            foreach (var node in lookAtNodeList)
                if (Ok(node)) (sum, count) = (sum + node.Pos, count + 1);
            return count == 0 ? null : sum / count;
        }
    }

    Vector3 UpVector => upAxisType switch
    {
        upType.World => alignedToUpnodeAxis switch { axisType.X => Vector3.UnitX, axisType.Y => Vector3.UnitY, _ => Vector3.UnitZ },
        upType.Camera => Eye is { } eye ? eye.Pos - Node.Pos : default,
        _ => OrNull(upNode) is not { } other ? default : upControl == upCtrType.LootAt ? other.Pos - Node.Pos
            : alignedToUpnodeAxis switch { axisType.X => other.Right, axisType.Y => other.Up, _ => other.Forward },
    };
}
