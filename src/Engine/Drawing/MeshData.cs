using System.Numerics;

namespace GaleHarbour.Engine;

/// <summary>A shape of triangles, clockwise as seen from their front. What is empty reads as zero, colours as white.
/// Texture coordinates run from (0, 0) at the picture's lower left to (1, 1) at its upper right.</summary>
public sealed class MeshData
{
    readonly Func<MeshData>? _make;

    public MeshData() { }

    /// <summary>The shape is made on another thread when the backend first draws it.</summary>
    public MeshData(Box bounds, Func<MeshData> make) => (Bounds, _make) = (bounds, make);

    public string Name = "";
    public Vector3[] Points = [];
    public Vector3[] Normals = [];
    public Vector2[] Uv = [], Uv2 = [], Uv3 = [];
    public Color[] Colors = [];
    public int[] Tris = [];
    public Box Bounds { get; private set; } = Box.Empty;

    /// <summary>Call it after changing the arrays.</summary>
    public void Changed() => Pending.Do();

    /// <summary>The same shape with colours of its own.</summary>
    public MeshData WithColors(Color[] colors) => Pending.Value(this);
}
