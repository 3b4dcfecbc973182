namespace GaleHarbour;

/// <summary>
/// One fleet on the sea map. The server says where it goes and when it is there; where it is now follows from the time alone.
/// </summary>
public sealed partial class FleetCommand : Component
{
    const int MostShips = 10;
    /// <summary>Ships put to sea from the shore of their isle, not from its middle.</summary>
    const float HomeRadius = 1;
    /// <summary>Fleets of others are given up when their whole way lies farther from the camera than the corners of a wide view.</summary>
    const float ViewRadius = 50;
    const int FramesBetweenLooks = 13;

    readonly List<Vector2> _path = [];
    Vector3 v0, v1;
    bool _starts, _arrived;
    int _frame;

    /// <summary>The point that sails the route; the ships follow it, and what hangs over the fleet stands on it.</summary>
    Node followTarget = null!;
    Node shipsRoot = null!;
    public Node uiDummy { get; private set; } = null!;
    public Node pos10 { get; private set; } = null!;

    static readonly Fleet None = new(0);

    /// <summary>Whose ships these are, and what they do.</summary>
    public Fleet Fleet { get; private set; } = None;
    /// <summary>What the fleet was first seen to sail to, and how many cells wide that is.</summary>
    Occupancy _targetKind;
    float _targetSize;
    /// <summary>Shows what it carries.</summary>
    public FleetStateDlg? stateDlg;
    public FleetState fleetState { get; private set; }
    public long fleetId => Fleet.Id;
    FleetState State => Fleet.State == FleetState.ForceReturn ? FleetState.Return : Fleet.State;
    /// <summary>It sails or fights; elsewhere its ships lie out of sight.</summary>
    public bool IsSeen =>
        fleetState is FleetState.GoTo or FleetState.Return or FleetState.Combat && !_starts && followTarget.On || _starts
        && State is FleetState.GoTo or FleetState.Return or FleetState.Combat;
    public FieldType GetFieldType() => Fleet.Sea;

    /// <summary>Makes the holder known in which fleets are kept.</summary>
    public static void Register() => Assets.Register("Field/FD_FleetCommand", path => Template(Path.GetFileName(path)));

    static Node Template(string name)
    {
        var root = new Node(name) { On = false };
        var head = new Node("Head", root);
        _ = new Node("DM_UI", head);
        _ = new Node("DM_Headup", head) { LocalPos = new(0, 0.5f, 0) };
        var ships = new Node("Ships", root);
        for (var i = 0; i < MostShips; i++)
        {
            var slot = new Node($"Ship{i + 1}", ships);
            slot.Add<BoxShape>().Enabled = false;
            slot.Add<FleetCommandEvent>();
        }
        root.Add<FleetCommand>();
        root.SetLayerDeep((int)Layer.C2);
        return root;
    }

    protected override void Created()
    {
        (followTarget, shipsRoot) = (Node.Find("Head")!, Node.Find("Ships")!);
        (uiDummy, pos10) = (followTarget.Find("DM_UI")!, followTarget.Find("DM_Headup")!);
        for (var i = 0; i < MostShips; i++) _vehicles[i] = new(shipsRoot.Kids[i]);
    }

    /// <summary>Its ships and its route come with it, so what they are for begins with the next frame.</summary>
    internal void Show(Fleet fleet)
    {
        if (Fleet == None) SetTarget(fleet);
        var before = (State, Fleet.FromX, Fleet.FromY, EndOf(Fleet));
        Fleet = fleet;
        if ((State, fleet.FromX, fleet.FromY, EndOf(fleet)) != before) BeginLeg();
        else if (!WaitsForRally) SetLineSpeed();

        List<ShipsInfo> looks = [.. fleet.Looks];
        var changed = CompareShipList(looks);
        if (changed > 0) SetShipList(looks);
        else if (changed < 0) UpdateShipList(looks);
        SwapPaths(fleet.Way);
        if (fleet is { Command: eFIELD_COMMAND_TYPE.STORY_ISLE, Stays: OCCUPANCY_RALLY_ATTACK_WAIT })
            EnableRallyOccupancyLineRendererForStory();
        else if (fleet.Stays == OCCUPANCY_FLEET_SUPPORT) DisableLineRenderer();
        else EnableRallyOccupancyLineRenderer();
    }

    void SetTarget(Fleet fleet)
    {
        var kind = FieldMapManager.GetOccupancyState(fleet);
        _targetSize = fleet.Command == eFIELD_COMMAND_TYPE.BATTLE_WORLDBOSS || kind >= Occupancy.Isle ? 2 : 1;
        _targetKind = fleet.TargetType == eWT_TARGET_ISLE_TYPE.eRESOURCE ? Occupancy.Resource : kind;
    }

    void BeginLeg()
    {
        if (FieldMapManager.Get(Fleet.Sea) is { } map) Node.SetParent(map.Node, keepWorld: false);
        (Node.LocalPos, Node.On) = (default, true);
        var (x, y) = EndOf(Fleet);
        (v0, v1) = (Place(Fleet.FromX, Fleet.FromY, 2), Place(x, y, _targetSize));
        TakeLine();
        change_fleet_state(State);
        if (Sails) (_starts, _arrived) = (true, false);   // the same again, but elsewhere
    }

    /// <summary>The cell where its drawn way ends: one that was called back has turned before its target.</summary>
    static (short X, short Y) EndOf(Fleet fleet) =>
        fleet.Way.Count > 0 ? ((short)fleet.Way[^1].X, (short)fleet.Way[^1].Y) : (fleet.ToX, fleet.ToY);

    /// <summary>Sped up, or given other times.</summary>
    internal void UpdateTimeData(Fleet fleet)
    {
        Fleet = fleet with { Way = Fleet.Way };
        if (!WaitsForRally) SetLineSpeed();
    }

    /// <summary>The middle of what covers so many cells from there; the port of a trade city has a place of its own.</summary>
    static Vector3 Place(short x, short y, float size) =>
        FieldMapManager.GetTradePortID(Field.GetPosKey(x, y)) >= 0 ? new(x, 0, y) : new(x + size / 2, 0, y + size / 2);

    /// <summary>The way that the server has found.</summary>
    void SwapPaths(IReadOnlyList<Vector2> paths)
    {
        var (from, to) = (new Vector2(v0.X, v0.Z), new Vector2(v1.X, v1.Z));
        _path.Clear();
        if (paths.Any(point => point.X < 0 || point.Y < 0))
        {
            NDebug.LogError($"The route of fleet {fleetId} leaves the map: {string.Join(' ', paths)}");
            _path.AddRange([from, to]);
            return;
        }
        // Ships that gather go to their own place at the spot.
        var last = _targetKind == Occupancy.Resource && paths.Count > 1 ? paths[^1] : to;
        _path.Add(from);
        for (var i = 1; i < paths.Count - 1; i++) _path.Add(paths[i]);
        _path.Add(last);
    }

    void change_fleet_state(FleetState fstate)
    {
        if (fstate == fleetState) return;
        if (fleetState == FleetState.Combat) EndBattle(fstate);
        fleetState = fstate;
        _starts = true;
        _arrived = false;
    }

    bool Sails => fleetState is FleetState.GoTo or FleetState.Return;

    void Begin()
    {
        var seen = Sails || fleetState == FleetState.Combat;
        followTarget.On = shipsRoot.On = seen;
        if (Sails)
        {
            ShowRoute();
            if (Fleet.Sea == FieldType.STORY) TellTale();
        }
        else if (!ShowsRallyLine) set_line_render(false);
        if (!seen) HideShips();
        else if (fleetState == FleetState.Combat) BeginBattle();
        else FormUp();
    }

    protected override void Frame()
    {
        if (State == FleetState.None) return;
        if (!Fleet.IsMine && (fleetId + ++_frame) % FramesBetweenLooks == 0 && IsFarAway())
        {
            var (map, id) = (FieldMapManager.Get(Fleet.Sea), fleetId);
            map?.DeleteFleetCommandInstance(id);
            Fleets.Remove(id);
            return;
        }
        if (_starts)
        {
            _starts = false;
            Begin();
        }
        var ratio = Fleet.Sailed;
        if (Sails && !_arrived) SailOn(ratio);
        if (fleetState == FleetState.Combat || _arrived && fleetState == FleetState.GoTo) FanOut();
        if (fleetState == FleetState.Combat) FireAtTarget();
    }

    void SailOn(float ratio)
    {
        Vector3 at = followTarget.Pos, way = followTarget.Forward;
        _lineRenderer?.GetTargetData(ratio, default, ref at, ref way);
        (followTarget.Pos, followTarget.Rot) = (at, Node.Looking(way, Vector3.UnitY));
        _lineRenderer?.SetPassed(ratio);
        FollowHead(ratio);
        if (ratio <= 0.999f) return;
        _arrived = true;
        set_line_render(false);
        if (fleetState == FleetState.GoTo && AttacksThere) return;
        // In port, or where it stays.
        followTarget.On = shipsRoot.On = false;
        HideShips();
    }

    bool IsFarAway() => GameCameraController.Instance is { } camera && !_path.Zip(_path.Skip(1)).Any(leg =>
        UMath3d.LineSphereIntersection(new(leg.First.X, 0, leg.First.Y), new(leg.Second.X, 0, leg.Second.Y),
            camera.CamGroundPosition, ViewRadius));

    protected override void TurnedOff() => change_fleet_state(FleetState.None);

    public void ReleaseToPool()
    {
        CloseStateDlg();
        change_fleet_state(FleetState.None);
        _path.Clear();
        ReleaseShips();
        ReleaseLine();
        Fleet = None;
        RecycleManager.Instance.ReleaseInstance(KindId.GetKindValue(RecycleType.F_Dummy, (int)Occupancy.FleetCommand), Node);
    }

    public void CloseStateDlg()
    {
        if (Ok(stateDlg)) RecycleManager.Instance.ReleaseInstance(KindId.GetKindValue(KIND_OBJ.UI_FleetStateDlg), stateDlg.Node);
        stateDlg = null;
    }

    /// <summary>The camera glides there.</summary>
    public void Focus() => GameCameraController.Instance?.SetTargetPos(uiDummy.Pos);
}
