namespace GaleHarbour.Engine;

/// <summary>What one camera sees in one frame, put in order of drawing.</summary>
public sealed class DrawList
{
    /// <summary>A mesh, a kept batch, or some of this frame's own quads.</summary>
    internal struct Entry
    {
        public MeshData? Mesh;
        public QuadBatch? Batch;
        public int First, Count;
        public Material Material;
        public ParamSet? Overrides;
        public Matrix4x4 World;
    }

    readonly record struct Key(ulong Main, uint Number);

    sealed class ByKey : IComparer<Key>
    {
        public int Compare(Key a, Key b) => a.Main != b.Main ? a.Main.CompareTo(b.Main) : a.Number.CompareTo(b.Number);
    }

    const int FarFirst = 2500;

    static readonly ByKey Comparer = new();

    Key[] _keys = new Key[256];
    int[] _order = new int[256];
    Entry[] _items = new Entry[256];
    QuadVertex[] _quads = new QuadVertex[1024];
    Vector3 _forward;

    public Camera Camera { get; private set; } = null!;
    public Matrix4x4 ViewProjection { get; private set; }
    public Frustum Frustum { get; private set; }
    public Vector3 Eye { get; private set; }
    /// <summary>What the picture starts with, unless it shows through.</summary>
    internal Color? Clear { get; private set; }

    internal uint Number;
    internal int Count { get; private set; }
    internal int QuadCount { get; private set; }
    internal QuadVertex[] Quads => _quads;
    internal ref Entry this[int index] => ref _items[_order[index]];

    public void Add(MeshData mesh, Material material, in Matrix4x4 world, ParamSet? overrides = null, int order = 0)
    {
        ref var entry = ref Next(material, material.Queue, order, Vector3.Transform(mesh.Bounds.Center, world));
        entry.Mesh = mesh;
        entry.Overrides = overrides;
        entry.World = world;
    }

    /// <summary>Pictures that stay as they are from frame to frame.</summary>
    /// <param name="queue">Stands for the material's own.</param>
    public void Add(QuadBatch batch, in Matrix4x4 world, int? queue = null, int order = 0)
    {
        if (batch.Count == 0) return;
        ref var entry = ref Next(batch.Material, queue ?? batch.Material.Queue, order, world.Translation);
        (entry.Batch, entry.World) = (batch, world);
    }

    /// <summary>Pictures of this frame only, four corners each, in world space.</summary>
    public void Add(ReadOnlySpan<QuadVertex> quads, Material material, ParamSet? overrides = null, int? queue = null, int order = 0)
    {
        if (quads.Length == 0) return;
        ref var entry = ref Next(material, queue ?? material.Queue, order, (quads[0].Pos + quads[2].Pos) / 2);
        entry.First = QuadCount;
        entry.Count = quads.Length;
        entry.Overrides = overrides;
        while (QuadCount + quads.Length > _quads.Length) Array.Resize(ref _quads, _quads.Length * 2);
        quads.CopyTo(_quads.AsSpan(QuadCount));
        QuadCount += quads.Length;
    }

    internal void Begin(Camera camera, bool first)
    {
        Camera = camera;
        Clear = camera.Clear ?? (first ? Color.Black : null);
        ViewProjection = camera.ToCamera * camera.Lens;
        Frustum = new(ViewProjection);
        Eye = camera.Node.Pos;
        _forward = camera.Node.Forward;
        Array.Clear(_items, 0, Count);   // lets go of what has been destroyed
        Count = QuadCount = 0;
    }

    internal void Sort() => _keys.AsSpan(0, Count).Sort(_order.AsSpan(0, Count), Comparer);

    ref Entry Next(Material material, int queue, int order, Vector3 at)
    {
        if (Count == _items.Length)
        {
            Array.Resize(ref _items, Count * 2);
            Array.Resize(ref _keys, Count * 2);
            Array.Resize(ref _order, Count * 2);
        }
        // Positive floats sort like their bits.
        var distance = BitConverter.SingleToUInt32Bits(Math.Max(0, Vector3.Dot(at - Eye, _forward)));
        if (queue >= FarFirst) distance = ~distance;
        _keys[Count] =
            new((ulong)(ushort)Math.Clamp(queue, 0, 0xffff) << 48 | (ulong)(ushort)(Math.Clamp(order, -0x8000, 0x7fff)
                + 0x8000) << 32 | distance, Number);
        _order[Count] = Count;
        ref var entry = ref _items[Count++];
        entry = default;
        entry.Material = material;
        return ref entry;
    }
}
