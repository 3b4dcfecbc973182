namespace GaleHarbour.Engine;

// Where a node stands. World values are computed when asked for and kept until something above has moved.
// A node that has moved marks all below it, so below a marked node all are marked.
public sealed partial class Node
{
    const float Degrees = 180 / MathF.PI;

    Vector3 _pos, _scale = Vector3.One;
    Quaternion _rot = Quaternion.Identity, _worldRot = Quaternion.Identity;
    Matrix4x4 _world = Matrix4x4.Identity;
    bool _moved = true;
    int _version;

    public Vector3 LocalPos { get => _pos; set { if (_pos != value) { _pos = value; MarkMoved(); } } }
    public Quaternion LocalRot { get => _rot; set { if (_rot != value) { _rot = value; MarkMoved(); } } }
    public Vector3 LocalScale { get => _scale; set { if (_scale != value) { _scale = value; MarkMoved(); } } }

    /// <summary>Degrees about x, y and z: first roll (z), then pitch (x), then yaw (y).</summary>
    public Vector3 LocalAngles { get => ToAngles(LocalRot); set => LocalRot = FromAngles(value); }
    public Vector3 Angles { get => ToAngles(Rot); set => Rot = FromAngles(value); }

    public Matrix4x4 World
    {
        get
        {
            if (_moved) Place();
            return _world;
        }
    }

    /// <summary>Changes whenever <see cref="World"/> does: what was derived from it can be kept as long as this stays.</summary>
    public int WorldVersion
    {
        get
        {
            if (_moved) Place();
            return _version;
        }
    }

    public Vector3 Pos
    {
        get => World.Translation;
        set => LocalPos = Parent == null ? value : Parent.ToLocal(value);
    }

    public Quaternion Rot
    {
        get
        {
            if (_moved) Place();
            return _worldRot;
        }
        set => LocalRot = Parent == null ? value : Quaternion.Inverse(Parent.Rot) * value;
    }

    /// <summary>The size along its own axes as seen in the world.</summary>
    public Vector3 WorldScale
    {
        get
        {
            var w = World;
            return new(
                Vector3.Dot(new(w.M11, w.M12, w.M13), Right),
                Vector3.Dot(new(w.M21, w.M22, w.M23), Up),
                Vector3.Dot(new(w.M31, w.M32, w.M33), Forward));
        }
    }

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rot);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rot);
    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rot);

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, World);
    public Vector3 ToLocal(Vector3 world) =>
        Matrix4x4.Invert(World, out var inverse) ? Vector3.Transform(world, inverse) : Vector3.Zero;   // flat nodes have no inside

    /// <summary>Turns so that it looks towards the point, upright.</summary>
    public void LookAt(Vector3 point) => LookAt(point, Vector3.UnitY);

    public void LookAt(Vector3 point, Vector3 up)
    {
        var to = point - Pos;
        if (to.LengthSquared() < 1e-12f) return;
        Rot = Looking(to, up);
    }

    /// <summary>The rotation that looks along a direction, upright.</summary>
    public static Quaternion Looking(Vector3 direction, Vector3 up)
    {
        var z = Vector3.Normalize(direction);
        var x = Vector3.Cross(up, z);
        if (x.LengthSquared() < 1e-10f) x = Vector3.Cross(MathF.Abs(z.Y) > 0.9f ? Vector3.UnitZ * -MathF.Sign(z.Y) : Vector3.UnitY, z);
        x = Vector3.Normalize(x);
        var y = Vector3.Cross(z, x);
        return Quaternion.CreateFromRotationMatrix(new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }

    public static Quaternion FromAngles(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y / Degrees, degrees.X / Degrees, degrees.Z / Degrees);

    /// <summary>Degrees from 0 to 360.</summary>
    public static Vector3 ToAngles(Quaternion q)
    {
        var sinPitch = 2 * (q.W * q.X - q.Y * q.Z);
        float pitch, yaw, roll;
        if (MathF.Abs(sinPitch) > 0.99999f)   // straight up or down: yaw and roll are one turn
        {
            pitch = MathF.CopySign(MathF.PI / 2, sinPitch);
            yaw = 2 * MathF.Atan2(q.Y, q.W);
            roll = 0;
        }
        else
        {
            pitch = MathF.Asin(sinPitch);
            yaw = MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y));
            roll = MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        }
        return new(Turn(pitch), Turn(yaw), Turn(roll));

        static float Turn(float radians)
        {
            var degrees = radians * Degrees % 360;
            return degrees < -1e-4f ? degrees + 360 : Math.Max(0, degrees);
        }
    }

    void MarkMoved()
    {
        if (_moved) return;
        _moved = true;
        if (_kids == null) return;
        foreach (var kid in _kids) kid.MarkMoved();
    }

    void Place()
    {
        var local = Matrix4x4.CreateFromQuaternion(_rot);
        local.M11 *= _scale.X; local.M12 *= _scale.X; local.M13 *= _scale.X;
        local.M21 *= _scale.Y; local.M22 *= _scale.Y; local.M23 *= _scale.Y;
        local.M31 *= _scale.Z; local.M32 *= _scale.Z; local.M33 *= _scale.Z;
        local.Translation = _pos;
        if (Parent == null) (_world, _worldRot) = (local, _rot);
        else
        {
            if (Parent._moved) Parent.Place();
            _world = local * Parent._world;
            _worldRot = Parent._worldRot * _rot;
        }
        _moved = false;
        _version++;
    }

    static Vector3 Divide(Vector3 a, Vector3 b) => new(Part(a.X, b.X), Part(a.Y, b.Y), Part(a.Z, b.Z));
    static float Part(float a, float b) => b == 0 ? 0 : a / b;
}
