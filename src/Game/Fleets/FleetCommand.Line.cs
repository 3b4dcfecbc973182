namespace GaleHarbour;

// The line that shows where a fleet sails.
public sealed partial class FleetCommand
{
    enum Whose { Mine, Allies, Others, Settlers, Merchants }

    const float Broad = 0.5f, Narrow = 0.17f, RallySpeed = 2.5f;

    BezierPathRenderer? _lineRenderer;

    bool WaitsForRally => ffBuild.fieldMoveType == (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_RALLY_ATTACK_WAIT && ffBuild.Value(1) == 0;
    bool IsRally => WaitsForRally || ffBuild.fieldMoveType == (byte)eFIELD_MOVE_GOTO.GOTO_RALLY_FLEETS && ffBuild.RallyGroupCount > 1;
    /// <summary>While a rally gathers, its line says against whom.</summary>
    bool ShowsRallyLine => fleetState == FleetState.Occupancy && ffBuild.fieldCommand is eFIELD_COMMAND_TYPE.RALLY or eFIELD_COMMAND_TYPE.STORY_ISLE && ffBuild.Value(1) == 0;

    void TakeLine()
    {
        _lineRenderer ??= FXManager.Instance.AcquireInstance(KIND_OBJ.FX_F_BattleLine, null, manageTimeLife: false)?.Get<BezierPathRenderer>();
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
        var work = Territory.Instance.GetFieldWorkFromShipGroupIDX(fleetId);
        var owner = work?.userID ?? ffBuild.UserId;
        if (myCommand || owner == User.Instance.UID) return Whose.Mine;
        if (GuildManager.Instance.GetMemberInfoFromPersonID(owner) != null) return Whose.Allies;
        if (ffBuild.fieldMoveType == (byte)eFIELD_MOVE_GOTO.GOTO_TARADE_CITY_POPULATION_MOVE) return Whose.Settlers;
        return ffBuild.fieldCommand switch
        {
            eFIELD_COMMAND_TYPE.TRADE_CITY => Whose.Merchants,
            eFIELD_COMMAND_TYPE.STORY_ISLE when WaitsForRally && ffBuild.Value(7) != 0 => Whose.Mine,
            _ => Whose.Others,
        };
    }

    void SetLineSpeed() => _lineRenderer?.SetLineSpeed(ffBuild.acceleration);
    void set_line_render(bool activate) => _lineRenderer?.Node.On = activate;

    /// <summary>From shore to shore; between near neighbours from as close as there is room for.</summary>
    void ShowRoute()
    {
        if (_lineRenderer == null || _path.Count < 2) return;
        var there = ffBuild.occTarget == Occupancy.Resource ? 0.3f : ffBuild.sizeTarget / 2 + BeforeTarget;
        var fits = Math.Min(1, 0.7f * SeaRoute.Length(_path) / (HomeRadius + there));
        if (fleetState == FleetState.Return) _path.Reverse();
        _lineRenderer.GenerateLines(_path, fits * (fleetState == FleetState.Return ? there : HomeRadius), fits * (fleetState == FleetState.Return ? HomeRadius : there));
        if (fleetState == FleetState.Return) _path.Reverse();
        SetLineSpeed();
        set_line_render(true);
        SetAttackPlaces();
    }

    public void DisableLineRenderer() => set_line_render(false);

    public void EnableRallyOccupancyLineRenderer()
    {
        if (fleetState == FleetState.Occupancy && ffBuild.fieldCommand == eFIELD_COMMAND_TYPE.RALLY && ffBuild.Value(1) == 0) EnableRallyOccupancyLineRendererForStory();
    }

    public void EnableRallyOccupancyLineRendererForStory()
    {
        _lineRenderer?.GenerateLines(_path, 0, 0);
        _lineRenderer?.SetLineSpeedConst(RallySpeed);
        set_line_render(true);
    }
}
