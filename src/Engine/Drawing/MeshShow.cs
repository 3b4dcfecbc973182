namespace GaleHarbour.Engine;

/// <summary>Shows a mesh where its node stands.</summary>
public sealed class MeshShow : Drawable
{
    static readonly PerWorld<Material> _plain = new(() => new(Shader.Toon));

    [Template] MeshData _mesh = new();
    [Template] Material? _shared;
    Material? _own;
    Box _bounds;
    (MeshData? Mesh, int MeshVersion, int WorldVersion) _measured;

    public MeshData Mesh { get => _mesh; set => _mesh = value; }

    /// <summary>The material that it has in common with others; setting it drops its own.</summary>
    public Material Shared
    {
        get => _shared ?? _plain.Value;
        set => (_shared, _own) = (value, null);
    }

    /// <summary>A copy of the material for this one alone, made when it is first asked for.</summary>
    public Material Own
    {
        get => _own ??= Shared.Copy();
        set => _own = value;
    }

    /// <summary>What it is drawn with.</summary>
    public Material Material => _own ?? Shared;

    /// <summary>Single values that differ from the material's.</summary>
    public ParamSet? Overrides;
    /// <summary>Decides between things of the same queue; lower is drawn first.</summary>
    [Template] public int Order;

    public override Box Bounds
    {
        get
        {
            var now = (_mesh, _mesh.Version, Node.WorldVersion);
            if (_measured != now) (_measured, _bounds) = (now, _mesh.Bounds.Moved(Node.World));
            return _bounds;
        }
    }

    protected internal override void Draw(DrawList list) => list.Add(_mesh, Material, Node.World, Overrides, Order);
}
