namespace GaleHarbour;

// The line that shows where a fleet sails.
public sealed partial class FleetCommand
{
    enum Whose { Mine, Allies, Others, Settlers, Merchants }

    const float Broad = 0.5f, Narrow = 0.17f, RallySpeed = 2.5f;

    BezierPathRenderer? _lineRenderer;

    bool WaitsForRally => Fleet.Stays == OCCUPANCY_RALLY_ATTACK_WAIT && Fleet.ShowsRally;
    bool IsRally => WaitsForRally || Fleet.Goes == GOTO_RALLY_FLEETS && Fleet.Lords > 1;
    /// <summary>While a rally gathers, its line says against whom.</summary>
    bool ShowsRallyLine =>
        fleetState == FleetState.Occupancy && Fleet.Command is eFIELD_COMMAND_TYPE.RALLY or eFIELD_COMMAND_TYPE.STORY_ISLE
        && Fleet.ShowsRally;

    void TakeLine()
    {
        _lineRenderer ??= FXManager.Instance.AcquireInstance(KIND_OBJ.FX_F_BattleLine, null, manageTimeLife: false)
            ?.Get<BezierPathRenderer>();
        if (_lineRenderer == null) return;
        _lineRenderer.SetLineTypes((int)get_line_color(), IsRally ? 1 : 0, IsRally ? Broad : Narrow);
        SetLineSpeed();
        set_line_render(false);
    }

    void ReleaseLine()
    {
        if (_lineRenderer != null) FXManager.Instance.ReleaseInstance(KIND_OBJ.FX_F_BattleLine, _lineRenderer.Node);
        _lineRenderer = null;
    }

    Whose get_line_color()
    {
        if (Fleet.IsMine) return Whose.Mine;
        if (GuildManager.Instance.GetMemberInfoFromPersonID(Fleet.Owner) != null) return Whose.Allies;
        if (Fleet.Goes == GOTO_TARADE_CITY_POPULATION_MOVE) return Whose.Settlers;
        return Fleet.Command switch
        {
            eFIELD_COMMAND_TYPE.TRADE_CITY => Whose.Merchants,
            eFIELD_COMMAND_TYPE.STORY_ISLE when WaitsForRally && Fleet.WaitsInTale => Whose.Mine,
            _ => Whose.Others,
        };
    }

    void SetLineSpeed() => _lineRenderer?.SetLineSpeed(Fleet.Pace);
    void set_line_render(bool activate) => _lineRenderer?.Node.On = activate;

    /// <summary>From shore to shore; between near neighbours from as close as there is room for.</summary>
    void ShowRoute()
    {
        if (_lineRenderer == null || _path.Count < 2) return;
        var there = _targetKind == Occupancy.Resource ? 0.3f : _targetSize / 2 + BeforeTarget;
        var fits = Math.Min(1, 0.7f * SeaRoute.Length(_path) / (HomeRadius + there));
        if (fleetState == FleetState.Return) _path.Reverse();
        _lineRenderer.GenerateLines(_path, fits * (fleetState == FleetState.Return ? there : HomeRadius),
            fits * (fleetState == FleetState.Return ? HomeRadius : there));
        if (fleetState == FleetState.Return) _path.Reverse();
        SetLineSpeed();
        set_line_render(true);
        SetAttackPlaces();
    }

    public void DisableLineRenderer() => set_line_render(false);

    public void EnableRallyOccupancyLineRenderer()
    {
        if (fleetState == FleetState.Occupancy && Fleet.Command == eFIELD_COMMAND_TYPE.RALLY && Fleet.ShowsRally)
            EnableRallyOccupancyLineRendererForStory();
    }

    public void EnableRallyOccupancyLineRendererForStory()
    {
        _lineRenderer?.GenerateLines(_path, 0, 0);
        _lineRenderer?.SetLineSpeedConst(RallySpeed);
        set_line_render(true);
    }
}
