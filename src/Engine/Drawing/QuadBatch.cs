namespace GaleHarbour.Engine;

/// <summary>Many flat pictures of one material, kept on the graphics card until they change: a form is a few of these.</summary>
public sealed class QuadBatch
{
    public QuadVertex[] Vertices = new QuadVertex[64];
    /// <summary>Corners in use, four a quad.</summary>
    public int Count;
    public required Material Material;

    /// <summary>Nothing outside is drawn; in the coordinates of the vertices.</summary>
    public Rect? Clip;
    /// <summary>Width of the border, inside the clip, over which pictures fade out.</summary>
    public Vector2 Soft;

    public void Clear() => Count = 0;

    public void Add(in QuadVertex a, in QuadVertex b, in QuadVertex c, in QuadVertex d)
    {
        if (Count + 4 > Vertices.Length) Array.Resize(ref Vertices, Vertices.Length * 2);
        Vertices[Count] = a;
        Vertices[Count + 1] = b;
        Vertices[Count + 2] = c;
        Vertices[Count + 3] = d;
        Count += 4;
    }

    /// <summary>Call it after changing vertices; clip and material need none.</summary>
    public void Changed() => Version++;
    internal int Version { get; private set; } = 1;
    /// <summary>What the backend keeps for it.</summary>
    internal IDisposable? Held;
}
