namespace GaleHarbour.Engine;

/// <summary>The six planes around what a camera sees; they look inwards.</summary>
public readonly struct Frustum
{
    readonly Vector4 _left, _right, _bottom, _top, _near, _far;

    public Frustum(in Matrix4x4 m)
    {
        Vector4 x = new(m.M11, m.M21, m.M31, m.M41), y = new(m.M12, m.M22, m.M32, m.M42);
        Vector4 z = new(m.M13, m.M23, m.M33, m.M43), w = new(m.M14, m.M24, m.M34, m.M44);
        _left = w + x;
        _right = w - x;
        _bottom = w + y;
        _top = w - y;
        _near = z;
        _far = w - z;
    }

    public bool Touches(in Box box)
    {
        Vector3 center = box.Center, half = box.Size / 2;
        return Side(_left, center, half) && Side(_right, center, half) && Side(_bottom, center, half)
            && Side(_top, center, half) && Side(_near, center, half) && Side(_far, center, half);
    }

    static bool Side(in Vector4 plane, Vector3 center, Vector3 half)
    {
        var normal = new Vector3(plane.X, plane.Y, plane.Z);
        return Vector3.Dot(normal, center) + Vector3.Dot(Vector3.Abs(normal), half) + plane.W >= 0;
    }
}
