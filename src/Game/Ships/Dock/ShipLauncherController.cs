namespace GaleHarbour;

/// <summary>A new ship leaves the slipway: she slides into the water and sails to her berth, and the camera goes with her.</summary>
public sealed class ShipLauncherController : Component
{
    const float SlideSeconds = 1.7f, Pace = 7, SteerPace = 3.5f, FoundWay = 0.05f;
    /// <summary>How far in front of the slipway she is afloat, beside the yard's pier, and how far out a ship can pass before the piers.</summary>
    const float Afloat = 7.5f, Fairway = 15.8f, BesidePier = 3.3f;

    static readonly Vector3 _out = Vector3.Normalize(new(-1, 0, -1)), _along = Vector3.Normalize(new(1, 0, -1));

    TerritoryObjectController? _ship;
    Vector3 _berth, _before;
    Quaternion _moored;
    bool _sails, _watched;

    /// <summary>False when there is no slipway to start from, or nothing to be seen of the ship; she lies at her berth then.</summary>
    public static bool ShipLauncherStart(TerritoryObjectController ship, TerritoryBuildingController? yard)
    {
        if (ship.Model is not { } model || yard?.Model?.Find("DM_Ship") is not { } slipway) return false;
        ship.Node.GetOrAdd<ShipLauncherController>().Begin(ship, model, slipway);
        return true;
    }

    void Begin(TerritoryObjectController ship, Node model, Node slipway)
    {
        ForceShipLauncherEnd();
        (_ship, _berth, _moored, _sails, _watched) = (ship, Node.Pos, model.Rot, false, true);
        ship.ObjectDta?.Record?.m_launching = true;
        Touchable(false);
        (Node.Pos, model.Rot) = (slipway.Pos, slipway.Rot);
        _before = Node.Pos;
        var water = (slipway.Pos + _out * Afloat - _along * BesidePier) with { Y = _berth.Y };
        AudioManager.Instance.PlayUI(null, "SFX_E_ShipLaunching01", AudioManager.ePlayType.OVERLAP);
        FXManager.Instance.AcquireInstanceManaged(KIND_OBJ.FX_Territory_FestivalPowder, slipway.Parent, 6);
        Tween.Move(Node, water, SlideSeconds, local: false).Ease(Ease.InQuad).OnDone(() =>
        {
            FXManager.Instance.AcquireInstanceManaged(KIND_OBJ.FX_Territory_Ship_Launching, Node, 5);
            SetSail(water);
        });
    }

    /// <summary>Out to where the piers end, along them, and in again.</summary>
    void SetSail(Vector3 from)
    {
        AudioManager.Instance.PlayUI(null, "SFX_C_Sail", AudioManager.ePlayType.OVERLAP);
        _sails = true;
        var (wide, far) = (Vector3.Dot(_berth - from, _along), Vector3.Dot(_berth - from, _out));
        var fairway = Fairway - Afloat;
        Vector3[] way = [from + _out * fairway + _along * wide * 0.12f, from + _out * fairway + _along * wide * 0.88f, _berth];
        var length = Math.Abs(wide) > 6 ? fairway + Math.Abs(wide) + Math.Abs(far - fairway) : Vector3.Distance(from, _berth);
        Tween.Path(Node, Math.Abs(wide) > 6 ? way : [_berth], length / Pace, PathKind.Smooth).Ease(Ease.InOutSine).OnDone(ForceShipLauncherEnd);
    }

    protected override void LateFrame()
    {
        if (_ship?.Model is not { } model) return;
        var move = (Node.Pos - _before) with { Y = 0 };
        _before = Node.Pos;
        if (_sails)
        {
            // Models look backwards along their depth. Near her berth she turns as she will lie there.
            var goal = Vector3.Distance(Node.Pos, _berth) < 4 || move.Length() < FoundWay * Clock.Delta ? _moored : Node.Looking(-move, Vector3.UnitY);
            model.Rot = Quaternion.Slerp(model.Rot, goal, 1 - MathF.Exp(-SteerPace * Clock.Delta));
        }
        if (UiCamera.Down.Count > 0) _watched = false;   // the player looks elsewhere
        if (_watched) GameCameraController.Instance?.SetTargetPos(GameCameraController.CamComponentType.Territory, Node.Pos);
    }

    void Touchable(bool on)
    {
        if (Node.Get<BoxShape>() is { } touch) touch.Enabled = on;
    }

    /// <summary>She lies at her berth at once.</summary>
    public void ForceShipLauncherEnd()
    {
        if (_ship is not { } ship) return;
        _ship = null;
        Tween.Kill(Node);
        Touchable(true);
        ship.ObjectDta?.Record?.m_launching = false;
        Node.Pos = _berth;
        if (ship.Model is { } model) model.Rot = _moored;
    }

    protected override void TurnedOff() => ForceShipLauncherEnd();
}
