namespace GaleHarbour;

/// <summary>
/// Something that stands on the sea map: an isle, a monster, a place to gather from, a building of an alliance. Its node holds the place
/// and
/// takes the taps; the model is there only while the camera sees it.
/// </summary>
public sealed partial class FieldObject : Component
{
    /// <summary>How often it looks whether it is in sight, in seconds; and how far its model may reach over its cells.</summary>
    const float Look = 0.3f, Overhang = 0.8f, Height = 1.5f, Sign = 0.5f;

    /// <summary>Farther away than so many blocks it leaves the map.</summary>
    const float Reach = 2.25f;

    static readonly PerWorld<FieldObject?> _curFieldObject = new(() => null);

    /// <summary>What the player has tapped last.</summary>
    public static FieldObject? CurFieldObject { get => OrNull(_curFieldObject.Value); set => _curFieldObject.Value = value; }

    FieldObjBuilder _build;
    Node? _model;
    INamePlate? _plate;
    TimeInfo? _timeInfo;
    /// <summary>All of it that is seen, which is more than what takes the taps.</summary>
    Box _bounds;
    bool _hasNoModel, _isNew;
    /// <summary>A neighbour has changed, and with it how this one looks.</summary>
    internal bool updateComposit;

    public FieldObjBuilder foBuild => _build;
    public int posKey => _build.posKey;
    public Occupancy occupancy => _build.occupancy;
    /// <summary>It is dying or leaving.</summary>
    public bool reserveRemove { get; set; }
    /// <summary>The middle of the cells that it covers.</summary>
    public Vector3 Middle => Node.Pos + new Vector3(_build.size, 0, _build.size) / 2;

    // ---- the holder

    static readonly Dictionary<Occupancy, Occupancy> _holders = new()
    {
        [Occupancy.MermaidIsleRaidMonster] = Occupancy.RaidMonster, [Occupancy.AssaultIsle] = Occupancy.Isle,
        [Occupancy.StoryIsle] = Occupancy.Isle,
    };

    /// <summary>The recycle key of the node that bears such a thing.</summary>
    public static int HolderKind(Occupancy occupancy) =>
        KindId.GetKindValue(RecycleType.F_Dummy, (int)_holders.GetValueOrDefault(occupancy, occupancy));

    /// <summary>Makes the holders known; they are this component and the box that takes the taps.</summary>
    public static void Register()
    {
        foreach (var occupancy in (ReadOnlySpan<Occupancy>)[Occupancy.Monster, Occupancy.Resource, Occupancy.GuildBuild_1x1,
            Occupancy.Isle, Occupancy.GuildBuild_2x2, Occupancy.RaidMonster])
            Assets.Register($"Field/FD_{occupancy}", path =>
            {
                var holder = new Node(Path.GetFileName(path)) { Layer = (int)Layer.C2, On = false };
                holder.Add<BoxShape>();
                holder.Add<FieldObject>();
                return holder;
            });
    }

    public void CreateFromRecycler(FieldObjBuilder builder)
    {
        builder.CalcSize();
        (_build, _isNew) = (builder, true);
        var size = builder.size;
        Node.SetParent(FieldMapManager.Get(builder.fieldType)?.Node);
        Node.Pos = new(builder.x, 0, builder.y);
        // It answers on the sign before it, too.
        if (Node.Get<BoxShape>() is { } touch)
            (touch.Center, touch.Size) =
                (new((size - Sign) / 2, Height * 0.2f, (size - Sign) / 2), new(size + Sign, Height * 0.4f, size + Sign));
        _bounds = Box.Around(Middle with { Y = Height / 2 }, new(size + 2 * Overhang, Height, size + 2 * Overhang));
        TakeCells();
        Node.On = true;
        Call(UpdateView, Random.Shared.NextSingle() * Look, Look);   // not all in the same frame
    }

    /// <summary>Nothing else can lie there.</summary>
    internal void TakeCells() => FieldMapManager.Get(_build.fieldType)?.fMap
        .SetOccupancy(_build.x, _build.y, _build.occupancy, _build.size, true, _build.ndtKind);

    /// <summary>Takes it off the map.</summary>
    public void ReleaseToPool()
    {
        FieldMapManager.Get(_build.fieldType)?.fMap.ResetOccupancy(_build.x, _build.y, _build.size);
        HideModel();
        DettachGuideRingEffect();
        CancelCalls();
        if (CurFieldObject == this)   // the holder will bear something else
        {
            CurFieldObject = null;
            GameEventController.Instance.PushUpdatedEvent(eGameEvent.SeaUpdated, 0);
        }
        var kind = HolderKind(_build.occupancy);
        _build = default;
        _timeInfo = null;
        reserveRemove = false;
        updateComposit = false;
        _hasNoModel = false;
        _burns = false;
        RecycleManager.Instance.ReleaseInstance(kind, Node);
    }

    /// <summary>Takes the selected one off the map, because the server no longer knows it.</summary>
    public static void RemoveCurrent()
    {
        if (CurFieldObject is { } gone)
            FieldMapManager.Get(gone._build.fieldType)?.fManager.DelFieldObjectIntance(gone._build.x, gone._build.y);
        CurFieldObject = null;
    }

    // ---- the model

    public bool CheckBoundsInViewFrustum() => GameCameraController.Instance?.IsInGameCameraViewFrustum(_bounds) ?? false;

    void UpdateView()
    {
        if (GameCameraController.Instance is { } camera && FieldMapManager.Get(_build.fieldType) is { fMap.BLOCK_CELL_SIZE: > 0 } map
            && Vector3.Distance(camera.CamGroundPosition, Node.Pos) > map.fMap.BLOCK_CELL_SIZE * Reach)
        {
            map.fManager.DelFieldObjectIntance(_build.x, _build.y);
            return;
        }
        if (!CheckBoundsInViewFrustum()) HideModel();
        else if (_model == null) ShowModel();
        else if (updateComposit) UpdateState(_build);
    }

    /// <summary>A fence joins those beside it, and one outside its guild's region stands alone.</summary>
    int ModelKind => _build.ndtKind != KIND_BUILD_GUILD_FENCE ? _build.realKind : KindId.GetKindValue(RecycleType.Object,
        (int)KIND_OBJ.F_GuildRampart_00 + (_build.IsGuildRegion
            ? FieldMapManager.Get(_build.fieldType)?.fManager.GetFieldFenceTileID(_build.uid, _build.x, _build.y) ?? 0 : 16));

    void ShowModel()
    {
        if (_hasNoModel) return;
        if (RecycleManager.Instance.AcquireInstance(ModelKind) is not { } model)
        {
            _hasNoModel = true;
            NDebug.LogError($"There is no model of the kind {ModelKind} for {_build}");
            return;
        }
        _model = model;
        model.SetParent(Node, keepWorld: false);
        model.LocalPos = default;
        model.SetLayerDeep(Node.Layer);
        model.On = true;
        Refresh();
        Appear();
    }

    void HideModel()
    {
        if (_model == null) return;
        ReleaseEffects();
        HideGift();
        _work.Hide();
        _plate?.Node.On = false;   // who takes the model next may show none
        _plate = null;
        SetFaint(false);
        if (Ok(_model)) RecycleManager.Instance.ReleaseInstance(_model.Get<RecycleProp>()!.kind, _model);
        _model = null;
    }
}
