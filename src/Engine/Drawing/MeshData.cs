namespace GaleHarbour.Engine;

/// <summary>
/// A shape of triangles, clockwise as seen from their front. What is empty reads as zero, colours as white.
/// Texture coordinates run from (0, 0) at the picture's lower left to (1, 1) at its upper right.
/// </summary>
public sealed class MeshData
{
    Made<MeshData>? _made;
    Box? _bounds;

    public MeshData() { }

    /// <summary>The shape is made on another thread when it is first drawn.</summary>
    public MeshData(Box bounds, Func<MeshData> make) => (_bounds, _made) = (bounds, new(make, () => new()));

    public string Name = "";
    public Vector3[] Points { get { Make(); return field; } set; } = [];
    public Vector3[] Normals { get { Make(); return field; } set; } = [];
    public Vector2[] Uv { get { Make(); return field; } set; } = [];
    public Vector2[] Uv2 { get { Make(); return field; } set; } = [];
    public Vector2[] Uv3 { get { Make(); return field; } set; } = [];
    public Color[] Colors { get { Make(); return field; } set; } = [];
    public int[] Tris { get { Make(); return field; } set; } = [];

    public Box Bounds => _bounds ??= Measure();

    /// <summary>Call it after changing the arrays.</summary>
    public void Changed()
    {
        _bounds = null;
        Version++;
    }

    /// <summary>A copy whose arrays can be changed alone.</summary>
    public MeshData Copy() => new()
    {
        Name = Name, Points = [.. Points], Normals = [.. Normals], Uv = [.. Uv], Uv2 = [.. Uv2], Uv3 = [.. Uv3], Colors = [.. Colors],
        Tris = [.. Tris],
    };

    /// <summary>Gives every point the mean direction of the triangles that meet in it.</summary>
    public void SmoothNormals()
    {
        var normals = new Vector3[Points.Length];
        for (var i = 0; i < Tris.Length; i += 3)
        {
            Vector3 a = Points[Tris[i]], b = Points[Tris[i + 1]], c = Points[Tris[i + 2]];
            var across = Vector3.Cross(b - a, c - a);   // as long as the triangle is large
            for (var k = 0; k < 3; k++) normals[Tris[i + k]] += across;
        }
        for (var i = 0; i < normals.Length; i++)
            if (normals[i] != default) normals[i] = Vector3.Normalize(normals[i]);
        Normals = normals;
    }

    internal int Version { get; private set; } = 1;
    /// <summary>What the backend keeps for it.</summary>
    internal IDisposable? Held;

    /// <summary>True when the shape is there; else has it made.</summary>
    internal bool Ready => _made == null || _made.Ready;

    void Make()
    {
        if (_made is not { } made) return;
        _made = null;
        var m = made.Value;
        Points = m.Points;
        Normals = m.Normals;
        Uv = m.Uv;
        Uv2 = m.Uv2;
        Uv3 = m.Uv3;
        Colors = m.Colors;
        Tris = m.Tris;
    }

    Box Measure()
    {
        var box = Box.Empty;
        foreach (var point in Points) box = box.With(point);
        return box;
    }
}
