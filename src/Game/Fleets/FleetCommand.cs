namespace GaleHarbour;

/// <summary>
/// One fleet on the sea map. The server says where it goes and when it is there; where it is now follows from the time alone.
/// </summary>
public sealed partial class FleetCommand : Component
{
    const int MostShips = 10;
    /// <summary>Ships put to sea from the shore of their isle, not from its middle.</summary>
    const float HomeRadius = 1;
    /// <summary>Fleets of others are given up when their whole way lies farther from the camera.</summary>
    const float ViewRadius = 26;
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

    public FieldFleetBuilder ffBuild { get; private set; } = new();
    /// <summary>The player's own fleet.</summary>
    public bool myCommand;
    /// <summary>Shows what it carries.</summary>
    public FleetStateDlg? stateDlg;
    public FleetState fleetState { get; private set; }
    public long fleetId => ffBuild.fleetIId;
    /// <summary>It sails or fights; elsewhere its ships lie out of sight.</summary>
    public bool IsSeen => fleetState is FleetState.GoTo or FleetState.Return or FleetState.Combat && !_starts && followTarget.On || _starts && ffBuild.state is FleetState.GoTo or FleetState.Return or FleetState.Combat;
    public FieldType GetFieldType() => ffBuild.fieldType;
    public FieldFleetBuilder GetFieldFleetBuilder() => ffBuild with { };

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

    /// <summary>Takes what the server tells. Its ships and its route follow, so what they are for begins with the next frame.</summary>
    public void CreateFromRecycler(FieldFleetBuilder fleetinfo)
    {
        var state = fleetinfo.state == FleetState.ForceReturn ? FleetState.Return : fleetinfo.state;
        var same = state == ffBuild.state && (fleetinfo.xTarget, fleetinfo.yTarget) == (ffBuild.xTarget, ffBuild.yTarget);
        UpdateTimeData(fleetinfo);
        if (same) return;
        ffBuild = fleetinfo with { state = state };
        if (FieldMapManager.Get(ffBuild.fieldType) is { } map) Node.SetParent(map.Node, keepWorld: false);
        (Node.LocalPos, Node.On) = (default, true);
        (v0, v1) = (Place(ffBuild.xOrigin, ffBuild.yOrigin, 2), Place(ffBuild.xTarget, ffBuild.yTarget, ffBuild.sizeTarget));
        TakeLine();
        change_fleet_state(state);
    }

    /// <summary>Sped up, or given other times.</summary>
    public void UpdateTimeData(FieldFleetBuilder fleetinfo)
    {
        if (fleetinfo.fleetIId != fleetId || (fleetinfo.StartTime, fleetinfo.CompleteTime, fleetinfo.acceleration) == (ffBuild.StartTime, ffBuild.CompleteTime, ffBuild.acceleration)) return;
        ffBuild.UpdateTimeData(fleetinfo);
        if (!WaitsForRally) SetLineSpeed();
    }

    /// <summary>The middle of what covers so many cells from there; the port of a trade city has a place of its own.</summary>
    static Vector3 Place(short x, short y, float size) => FieldMapManager.GetTradePortID(Field.GetPosKey(x, y)) >= 0 ? new(x, 0, y) : new(x + size / 2, 0, y + size / 2);

    /// <summary>The way that the server has found; the list stays the caller's.</summary>
    public void SwapPaths(List<Vector2> paths)
    {
        var (from, to) = (new Vector2(v0.X, v0.Z), new Vector2(v1.X, v1.Z));
        _path.Clear();
        if (paths.Exists(point => point.X < 0 || point.Y < 0))
        {
            NDebug.LogError($"The route of fleet {fleetId} leaves the map: {string.Join(' ', paths)}");
            _path.AddRange([from, to]);
            return;
        }
        // Ships that gather go to their own place at the spot.
        var last = ffBuild.occTarget == Occupancy.Resource && paths.Count > 1 ? paths[^1] : to;
        _path.Add(from);
        for (var i = 1; i < paths.Count - 1; i++) _path.Add(paths[i]);
        _path.Add(last);
    }

    void change_fleet_state(FleetState fstate)
    {
        if (fstate == fleetState) return;
        if (fleetState == FleetState.Combat) EndBattle(fstate);
        (fleetState, _starts, _arrived) = (fstate, true, false);
    }

    bool Sails => fleetState is FleetState.GoTo or FleetState.Return;

    void Begin()
    {
        var seen = Sails || fleetState == FleetState.Combat;
        followTarget.On = shipsRoot.On = seen;
        if (Sails) ShowRoute();
        else if (!ShowsRallyLine) set_line_render(false);
        if (!seen) HideShips();
        else if (fleetState == FleetState.Combat) BeginBattle();
        else FormUp();
    }

    protected override void Frame()
    {
        if (ffBuild.state == FleetState.None) return;
        if (!myCommand && (fleetId + ++_frame) % FramesBetweenLooks == 0 && IsFarAway())
        {
            var map = FieldMapManager.Get(ffBuild.fieldType);
            var (x, y, id) = (ffBuild.xTarget, ffBuild.yTarget, fleetId);
            map?.DeleteFleetCommandInstance(id);
            map?.fManager.DelFieldResourceData(x, y, id);
            return;
        }
        ffBuild.FixedUpdateTime();
        if (_starts)
        {
            _starts = false;
            Begin();
        }
        var ratio = ffBuild.GetTimeRemainRatio();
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

    bool IsFarAway() => OrNull(GameCameraController.Instance) is { } camera && !UMath3d.LineSphereIntersection(v0, v1, camera.CamGroundPosition, ViewRadius);

    protected override void TurnedOff() => change_fleet_state(FleetState.None);

    public void ReleaseToPool()
    {
        CloseStateDlg();
        change_fleet_state(FleetState.None);
        _path.Clear();
        ReleaseShips();
        ReleaseLine();
        (ffBuild, myCommand) = (new(), false);
        RecycleManager.Instance.ReleaseInstance(KindId.GetKindValue(RecycleType.F_Dummy, (int)Occupancy.FleetCommand), Node);
    }

    public void CloseStateDlg()
    {
        if (Ok(stateDlg)) RecycleManager.Instance.ReleaseInstance(KindId.GetKindValue(KIND_OBJ.UI_FleetStateDlg), stateDlg.Node);
        stateDlg = null;
    }

    /// <summary>The camera glides there.</summary>
    public void Focus() => OrNull(GameCameraController.Instance)?.SetTargetPos(uiDummy.Pos);
}
