namespace GaleHarbour.Engine;

/// <summary>The triangles of a mesh, met from their front only, such as the ground.</summary>
public sealed class MeshShape : Collider
{
    [Template] MeshData _mesh = new();

    public MeshData Mesh { get => _mesh; set { _mesh = value; Changed(); } }

    protected override Box Own => _mesh.Bounds;
    protected internal override Vector3 Nearest(Vector3 point) => Vector3.Clamp(point, Own.Min, Own.Max);

    protected internal override float? Meet(Vector3 from, Vector3 along, out Vector3 normal)
    {
        normal = default;
        float? nearest = null;
        var (points, tris) = (_mesh.Points, _mesh.Tris);
        for (var i = 0; i < tris.Length; i += 3)
        {
            var a = points[tris[i]];
            Vector3 ab = points[tris[i + 1]] - a, ac = points[tris[i + 2]] - a, front = Vector3.Cross(ab, ac);
            var facing = -Vector3.Dot(along, front);
            if (facing <= 0) continue;
            var to = from - a;
            var at = Vector3.Dot(to, front) / facing;
            if (at < 0 || at >= nearest) continue;
            var across = Vector3.Cross(to, along);
            float v = Vector3.Dot(ac, across), w = -Vector3.Dot(ab, across);
            if (v < 0 || w < 0 || v + w > facing) continue;
            (nearest, normal) = (at, Vector3.Normalize(front));
        }
        return nearest;
    }
}
