using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Art;

/// <summary>Bands of three points across, row after row, each point as white as its colour is opaque.</summary>
sealed class WhiteWater
{
    readonly List<Vector3> _points = [];
    readonly List<Color> _colors = [];
    readonly List<int> _tris = [];

    /// <param name="begins">The first row of a band is joined to nothing.</param>
    public void Row(bool begins, (Vector3 At, Color Color) inner, (Vector3 At, Color Color) middle, (Vector3 At, Color Color) outer)
    {
        _points.AddRange([inner.At, middle.At, outer.At]);
        _colors.AddRange([inner.Color, middle.Color, outer.Color]);
        if (begins) return;
        var n = _points.Count - 3;
        _tris.AddRange([n - 3, n - 2, n + 1, n - 3, n + 1, n, n - 2, n - 1, n + 2, n - 2, n + 2, n + 1]);
    }

    public MeshData Mesh()
    {
        var mesh = new MeshData
        {
            Points = [.. _points], Normals = [.. _points.Select(_ => Vector3.UnitY)], Uv = [.. _points.Select(_ => Vector2.Zero)],
            Colors = [.. _colors], Tris = [.. _tris],
        };
        mesh.Changed();
        return mesh;
    }
}
