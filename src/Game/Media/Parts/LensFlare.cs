namespace GaleHarbour;

/// <summary>Discs of light between a lamp and the eye; they grow when the lamp shines into it, and drift against its movement.</summary>
public sealed class LensFlare : Component
{
    const float PLUSDOT_VALUE = 2, OFFSET_SCALE_VALUE = 0.0001f, Drift = 0.03f;

    /// <summary>The lamp.</summary>
    [Template] public Node? target;
    [Template] public bool lookAtFilp;
    [Template] public float opacity = 1, scalePow = 10;
    [Template] public List<Node> childNodes = [];

    Vector3[] _scales = [];
    Vector3 _before;

    protected override void FirstFrame()
    {
        _before = OrNull(target)?.Pos ?? default;
        _scales = [.. childNodes.Select(disc => disc.LocalScale)];
        foreach (var disc in childNodes)
            if (disc.Get<MeshShow>() is { } show) show.Own.Color = new(opacity, opacity, opacity, opacity);
    }

    protected override void LateFrame()
    {
        if (OrNull(target) is not { } lamp || lamp.Pos == Node.Pos || _scales.Length != childNodes.Count) return;
        var look = Vector3.Normalize(lamp.Pos - Node.Pos) * (lookAtFilp ? -1 : 1);
        Node.Rot = Quaternion.CreateFromRotationMatrix(Matrix4x4.CreateWorld(default, -look, MathF.Abs(look.Y) > 0.999f ? Vector3.UnitX
            : Vector3.UnitY));
        var size = MathF.Pow(Vector3.Dot(lamp.Forward, look) + PLUSDOT_VALUE, scalePow) * OFFSET_SCALE_VALUE;
        for (var i = 0; i < childNodes.Count; i++) (childNodes[i].Rot, childNodes[i].LocalScale) = (lamp.Rot, _scales[i] * size);
        var moved = (lamp.Pos - _before) * Drift;
        _before = lamp.Pos;
        Node.Pos -= new Vector3(moved.X, 0, moved.Z);
        Node.LocalPos += new Vector3(0, 0, 10 * moved.Z);
    }
}
