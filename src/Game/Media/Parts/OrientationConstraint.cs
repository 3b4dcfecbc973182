namespace GaleHarbour;

/// <summary>Turns its node like the camera or another node.</summary>
public sealed class OrientationConstraint : Component
{
    public enum ortType { Camera, Node }
    public enum tmRule { Local, World }

    [Template] public ortType orientationType;
    [Template] public Node? node;
    [Template] public tmRule transformRule = tmRule.World;

    protected override void LateFrame()
    {
        if ((orientationType == ortType.Camera ? LookAtConstraint.Eye : OrNull(node)) is not { } target) return;
        if (transformRule == tmRule.World) Node.Rot = target.Rot;
        else Node.LocalRot = target.LocalRot;
    }
}
