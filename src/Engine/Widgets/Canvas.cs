namespace GaleHarbour.Engine;

/// <summary>Takes a widget's pictures in the widget's own coordinates and puts them where its panel sees them.</summary>
public sealed class Canvas
{
    internal readonly record struct Stretch(Material Material, int End);

    internal QuadVertex[] Vertices = new QuadVertex[256];
    internal int Count;
    internal readonly List<Stretch> Stretches = [];
    Matrix4x4 _place;
    Vector2 _grid;
    float _alpha;

    /// <summary>Pixels of the screen in one unit: what is drawn at this size is sharp.</summary>
    public float Sharpness { get; private set; } = 1;

    internal void Begin(in Matrix4x4 place, float alpha, float sharpness)
    {
        _place = place;
        _alpha = alpha;
        Sharpness = sharpness;
        Count = 0;
        Stretches.Clear();
        var upright = MathF.Abs(place.M11 - 1) < 1e-3f && MathF.Abs(place.M12) < 1e-3f && MathF.Abs(place.M22 - 1) < 1e-3f;
        _grid = upright ? new(place.M41, place.M42) : new(float.NaN);
    }

    /// <summary>The nearest point that lies on the screen's pixels, as long as the widget is neither turned nor scaled.</summary>
    public Vector2 OnPixel(Vector2 point)
    {
        if (float.IsNaN(_grid.X)) return point;
        var at = (point + _grid) * Sharpness;
        return new Vector2(MathF.Round(at.X), MathF.Round(at.Y)) / Sharpness - _grid;
    }

    /// <param name="uv">The part of the picture, from 0 to 1, y up; a negative size mirrors it.</param>
    public void Quad(Material material, in Rect at, in Rect uv, Color color, float grey = 0) =>
        Quad(material, at, uv, color, color, grey);

    /// <summary>With one colour at its lower and one at its upper edge.</summary>
    public void Quad(Material material, in Rect at, in Rect uv, Color low, Color high, float grey = 0)
    {
        Rgba a = low.WithAlpha(low.A * _alpha), b = high.WithAlpha(high.A * _alpha);
        Quad(material,
            new QuadVertex(new(at.X, at.Y, 0), new(uv.X, uv.Y), a, grey), new QuadVertex(new(at.X, at.Top, 0), new(uv.X, uv.Top), b, grey),
            new QuadVertex(new(at.Right, at.Top, 0), new(uv.Right, uv.Top), b, grey),
            new QuadVertex(new(at.Right, at.Y, 0), new(uv.Right, uv.Y), a, grey));
    }

    /// <summary>Any four corners, whose colours count as they are.</summary>
    public void Quad(Material material, in QuadVertex a, in QuadVertex b, in QuadVertex c, in QuadVertex d)
    {
        if (Count + 4 > Vertices.Length) Array.Resize(ref Vertices, Vertices.Length * 2);
        Put(a);
        Put(b);
        Put(c);
        Put(d);
        if (Stretches.Count > 0 && Stretches[^1].Material == material) Stretches[^1] = new(material, Count);
        else Stretches.Add(new(material, Count));
    }

    void Put(in QuadVertex corner)
    {
        ref var to = ref Vertices[Count++];
        to = corner;
        to.Pos = Vector3.Transform(corner.Pos, _place);
    }

    /// <summary>The colour as it shows when everything above fades.</summary>
    public Color Faded(Color color) => color.WithAlpha(color.A * _alpha);
}
