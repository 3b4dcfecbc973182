namespace GaleHarbour;

/// <summary>
/// What is about to be put on the sea map, as it would lie there. Its node goes wherever the
/// player drags it; the model keeps to whole cells,
/// and each cell below it shows whether it fits.
/// </summary>
public sealed class FieldBuildingCellController : Component
{
    const float Above = 0.12f, Height = 1.6f;

    static readonly int _cellKind = KindId.GetKindValue(KIND_OBJ.F_Cell_01);
    static readonly Color _water = Color.Hex("FFC23D"), _region = Color.Hex("2FB4F0"), _blocked = Color.Hex("F0392B");

    readonly List<Node> _cells = [];
    FieldMapMono _map = null!;
    int _kind;
    Node? _model;

    public int Size { get; private set; }
    public int RegionHalfSize { get; private set; }
    public GUILD_REGION_CHECK_TYPE RegionCheck { get; private set; }

    // The node lies in the middle of the stretch that belongs to a cell.
    public int GetCellX() => (int)MathF.Ceiling(Node.Pos.X);
    public int GetCellY() => (int)MathF.Ceiling(Node.Pos.Z);
    /// <summary>The corner of its first cell.</summary>
    public Vector3 Cell => new(GetCellX(), 0, GetCellY());
    public Vector3 Middle => Cell + new Vector3(Size, 0, Size) / 2;

    /// <summary>Whether it may be put where it lies.</summary>
    public bool Fits => _map.IsBuildableZone(Cell, Size, RegionHalfSize, RegionCheck == GUILD_REGION_CHECK_TYPE.IN_OUR_REGION)
        && (RegionCheck != GUILD_REGION_CHECK_TYPE.NOT_OTHER_REGION || !_map.InRegionOtherGuild(User.Instance.GUILDID, Cell, Size));

    /// <summary>Puts a preview on a map.</summary>
    /// <param name="kind">The recycle key of its model.</param>
    public static FieldBuildingCellController Show(FieldMapMono map, Vector3 cell, int kind, int size, int regionHalfSize,
        GUILD_REGION_CHECK_TYPE regionCheck)
    {
        var made = new Node(nameof(FieldBuildingCellController), map.Node) { Layer = (int)Layer.C2,
            Pos = cell - new Vector3(0.5f, 0, 0.5f) }.Add<FieldBuildingCellController>();
        made._map = map;
        made._kind = kind;
        made.Size = size;
        made.RegionHalfSize = regionHalfSize;
        made.RegionCheck = regionCheck;
        made.Build();
        return made;
    }

    void Build()
    {
        var touch = Node.Add<BoxShape>();
        (touch.Center, touch.Size) = (new(0.5f + Size / 2f, Height / 2, 0.5f + Size / 2f), new(Size + 1, Height, Size + 1));
        _model = RecycleManager.Instance.AcquireInstance(_kind);
        _model?.SetParent(Node, keepWorld: false);
        _model?.SetLayerDeep(Node.Layer);
        _model?.On = true;
        for (var i = 0; i < Size * Size; i++)
        {
            if (RecycleManager.Instance.AcquireInstance(_cellKind) is not { } cell) break;
            cell.SetParent(Node, keepWorld: false);
            cell.SetLayerDeep(Node.Layer);
            cell.On = true;
            _cells.Add(cell);
        }
        Node.Add<FieldObjectDrag>();
        LateFrame();
    }

    protected override void LateFrame()
    {
        _model?.Pos = Cell with { Y = Above };
        for (var i = 0; i < _cells.Count; i++)
        {
            var at = Cell + new Vector3(i % Size, 0, i / Size);
            _cells[i].Pos = at + new Vector3(0.5f, 0, 0.5f);
            if (_cells[i].GetBelow<MeshShow>() is { } square) (square.Overrides ??= new()).Set("_Color", Look(at));
        }
    }

    Color Look(Vector3 cell)
    {
        var own = _map.InRegionMyGuildCompleteZone(cell, 1);
        var fits = _map.IsMovableZone(cell, 1) && (RegionHalfSize == 0 || _map.IsRegionBuildableZone(cell, 1, RegionHalfSize))
            && RegionCheck switch
        {
            GUILD_REGION_CHECK_TYPE.IN_OUR_REGION => own,
            GUILD_REGION_CHECK_TYPE.NOT_OTHER_REGION => !_map.InRegionOtherGuild(User.Instance.GUILDID, cell, 1),
            _ => true,
        };
        return !fits ? _blocked : own ? _region : _water;
    }

    /// <summary>Until the player takes it up himself, it lies at the nearest place where it fits.</summary>
    public void SeekPlace() => Call(MoveWhereItFits, 0, 0.5f);   // the map comes bit by bit

    void MoveWhereItFits()
    {
        const int Far = 12;
        var (start, drag) = (Node.Pos, Node.Get<FieldObjectDrag>());
        if (drag?.WasHeld != false)
        {
            CancelCall(MoveWhereItFits);
            return;
        }
        if (Fits) return;
        var around = from x in Enumerable.Range(-Far, 2 * Far + 1)
                     from z in Enumerable.Range(-Far, 2 * Far + 1)
                     orderby x * x + z * z
                     select start + new Vector3(x, 0, z);
        foreach (var place in around)
        {
            Node.Pos = place;
            if (!Fits) continue;
            GameCameraController.Instance?.SetTargetPos(place, 0.3f, false);
            return;
        }
        Node.Pos = start;
    }

    /// <summary>Takes it away again.</summary>
    public void ReleaseToPool()
    {
        foreach (var cell in _cells) RecycleManager.Instance.ReleaseInstance(_cellKind, cell);
        _cells.Clear();
        if (Ok(_model)) RecycleManager.Instance.ReleaseInstance(_kind, _model);
        _model = null;
        Node.Destroy();
    }
}
