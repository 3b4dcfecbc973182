namespace GaleHarbour;

/// <summary>Tells its mesh at what height the ground is, on which its shadow lies.</summary>
public sealed class FakeShadow_Mesh : Component
{
    [Template] public Node? pivotObject;

    protected override void LateFrame() =>
        Node.Get<MeshShow>()?.Own.Params.Set("_FakeShadowHeightOffset", (OrNull(pivotObject) ?? Node).Pos.Y);
}
