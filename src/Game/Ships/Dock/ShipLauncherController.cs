namespace GaleHarbour;

/// <summary>A new ship sails to her berth, from the slipway or from the open sea, and the camera goes with her.</summary>
public sealed class ShipLauncherController : Component
{
    const float SlideSeconds = 1.7f, Pace = 7, SteerPace = 3.5f, FoundWay = 0.05f;
    /// <summary>
    /// How far in front of the slipway she is afloat, in the middle of the yard's basin, and how far out from there she passes the piers.
    /// </summary>
    const float Afloat = 7.5f, Fairway = 8.4f, Aside = 0.8f;
    /// <summary>
    /// From a berth to the middle between it and the next; how far aside a berth lies that she reaches without passing others; the water
    /// that she needs beyond the middle of a moored ship; and how she cuts corners.
    /// </summary>
    const float BetweenBerths = 5, Lane = 6, Clear = 6, Corner = 2;

    /// <summary>How far from the slipway people stand; and where the server counts launches, by the kind of ship.</summary>
    const float Crowd = 2.4f;
    const int FirstLaunch = 100;

    static readonly Vector3 _out = Vector3.Normalize(new(-1, 0, -1)), _along = Vector3.Normalize(new(1, 0, -1));

    static readonly PerWorld<bool> _playing = new(() => false);

    TerritoryObjectController? _ship;
    Ship? _record;
    Vector3 _berth, _before;
    Quaternion _moored;
    bool _slides, _sails, _watched, _cleared;
    float _zoom;

    /// <summary>Who came to see it.</summary>
    readonly List<(int Kind, Node Figure)> _crowd = [];

    /// <summary>Nothing but a new ship is to be seen; whoever has something to say waits.</summary>
    public static bool IsFirstShipLancherPlaying => _playing.Value;

    /// <summary>False when there is no slipway to start from, or nothing to be seen of the ship; she lies at her berth then.</summary>
    public static bool ShipLauncherStart(TerritoryObjectController ship, TerritoryBuildingController? yard)
    {
        if (ship.Model is not { } model || yard?.Model?.Find("DM_Ship") is not { } slipway) return false;
        ship.Node.GetOrAdd<ShipLauncherController>().Begin(ship, model, slipway);
        return true;
    }

    /// <summary>A ship that comes from elsewhere sails in to her berth; null when there is nothing to be seen of her.</summary>
    public static ShipLauncherController? Arrive(TerritoryObjectController ship)
    {
        const float Offing = 30, Aside = 16, Near = 0.8f;
        if (ship.Model is not { } model) return null;
        var voyage = ship.Node.GetOrAdd<ShipLauncherController>();
        voyage.Take(ship, model);
        voyage._sails = true;
        voyage.ClearScreen(Near);
        var from = voyage._berth + _out * Offing + _along * Aside;
        voyage.Node.Pos = from;
        model.Rot = Node.Looking(_out, Vector3.UnitY);
        voyage._before = from;
        AudioManager.Instance.PlayUI(null, "SFX_C_Sail", AudioManager.ePlayType.OVERLAP);
        Tween.Path(voyage.Node, [voyage._berth + _out * Offing / 2 + _along * 2, voyage._berth], Offing / SteerPace / 1.4f,
            PathKind.Smooth).Ease(Ease.InOutSine).OnDone(() =>
        {
            voyage.ForceShipLauncherEnd();
            Territory.Instance.Send_GS_SHIP_GET_REQ();   // nobody has said yet who is aboard
            ship.RunLandingAni();
            ship.RunShipActionEffect(ship.Node);
            if (ship.IsUniqueShip) FXManager.Instance.AcquireInstanceManaged(KIND_OBJ.FX_Territory_FestivalPowder, ship.Node, 6);
            AudioManager.Instance.PlayUI(null, "SFX_E_ShipLaunching01", AudioManager.ePlayType.OVERLAP);
        });
        return voyage;
    }

    public bool IsUnderWay => _ship != null;

    void Take(TerritoryObjectController ship, Node model)
    {
        ForceShipLauncherEnd();
        _ship = ship;
        _berth = Node.Pos;
        _moored = model.Rot;
        _sails = false;
        _watched = true;
        _slides = false;
        _record = ship.ObjectDta?.Record;
        Underway(ship, true);
        Touchable(false);
    }

    /// <summary>What hangs over a berth stays away until she lies there.</summary>
    void Underway(TerritoryObjectController ship, bool isOn)
    {
        _record?.m_launching = isOn;
        if (!ship.Node.OnInScene) return;
        ship.UpdateLevelFlag();
        TerritoryShipHeadupDlg.SetHeadupState(ship.ShipID);
    }

    void Begin(TerritoryObjectController ship, Node model, Node slipway)
    {
        Take(ship, model);
        (Node.Pos, model.Rot) = (slipway.Pos, slipway.Rot);
        _before = Node.Pos;
        Foams(model, false);
        if (User.Instance.Limits.GetUserLimitCount(FirstLaunch + (ship.ObjectDta?.Record?.shipKind ?? 0)) > 0) Slide(slipway);
        else Celebrate(slipway);
    }

    /// <summary>The first ship of her kind: people come to the yard, and nothing else is on the screen.</summary>
    void Celebrate(Node slipway)
    {
        const float Cheers = 3.6f, Near = 0.62f;
        ClearScreen(Near);
        foreach (var (side, place) in from side in (int[])[-1, 1] from place in Enumerable.Range(0, 5) select (side, place))
        {
            var kind = KindId.GetKindValue(KIND_OBJ.T_Troops_Pirate_G0 + _crowd.Count);
            if (RecycleManager.Instance.AcquireInstance(kind) is not { } figure) continue;
            figure.SetParent(slipway.Parent, keepWorld: false);
            figure.SetLayerDeep(Layers.C1);
            figure.Pos = slipway.Pos + _along * side * (Crowd + 0.35f * (place % 2)) + _out * (place * 0.8f - 1.2f);
            figure.Rot = Node.Looking(_along * side, Vector3.UnitY);
            figure.On = true;
            figure.GetBelow<StateAnim>()?.Play("Idle2");
            _crowd.Add((kind, figure));
        }
        AudioManager.Instance.PlayUI(null, "SFX_B_VictoryCry01", AudioManager.ePlayType.OVERLAP);
        FXManager.Instance.AcquireInstanceManaged(KIND_OBJ.FX_Territory_FestivalPowder, slipway.Parent, Cheers);
        Tween.After(Cheers, () => Slide(slipway), Node);
    }

    /// <summary>Nothing but the ship is to be seen, from closer by.</summary>
    void ClearScreen(float near)
    {
        _playing.Value = _cleared = true;
        PublicUIMethod.MainUI(false);
        PublicUIMethod.BlockInput(true);
        PublicUIMethod.Active_HeadUpIcon(false);
        if (GameCameraController.Instance is not { } rig) return;
        rig.ShowPlates(false);
        _zoom = rig.TARGET_ZOOM;
        rig.TARGET_ZOOM = _zoom * near;
    }

    /// <summary>The player has his screen back, however the scene ends.</summary>
    void GiveScreenBack()
    {
        if (!_cleared) return;
        _playing.Value = _cleared = false;
        GameCameraController.Instance?.TARGET_ZOOM = _zoom;
        GameCameraController.Instance?.ShowPlates(true);
        PublicUIMethod.Active_HeadUpIcon(true);
        PublicUIMethod.BlockInput(false);
        PublicUIMethod.MainUI(true);
    }

    void Slide(Node slipway)
    {
        var water = (slipway.Pos + _out * Afloat - _along * Aside) with { Y = _berth.Y };
        _slides = true;
        AudioManager.Instance.PlayUI(null, "SFX_E_ShipLaunching01", AudioManager.ePlayType.OVERLAP);
        FXManager.Instance.AcquireInstanceManaged(KIND_OBJ.FX_Territory_FestivalPowder, slipway.Parent, 6);
        Tween.Move(Node, water, SlideSeconds, local: false).Ease(Ease.InQuad).OnDone(() =>
        {
            FXManager.Instance.AcquireInstanceManaged(KIND_OBJ.FX_Territory_Ship_Launching, Node, 5);
            GiveScreenBack();
            if (_ship?.Model is { } model) Foams(model, true);
            SetSail(water);
        });
    }

    /// <summary>Out beside the yard, along where no ship lies in her way, and in again.</summary>
    void SetSail(Vector3 from)
    {
        AudioManager.Instance.PlayUI(null, "SFX_C_Sail", AudioManager.ePlayType.OVERLAP);
        _sails = true;
        // Seen from her: how far along the shore, and how far out.
        Vector2 Seen(Vector3 place) => new(Vector3.Dot(place - from, _along), Vector3.Dot(place - from, _out));
        var (wide, far) = Seen(_berth) is var berth ? (berth.X, berth.Y) : default;
        List<Vector2> way = [];
        if (Math.Abs(wide) < Lane)
        {
            if (far > Clear) way.AddRange([new(0, far / 2), new(0, far - Corner)]);
        }
        else
        {
            var side = MathF.CopySign(1, wide);
            Vector2[] others = [.. from ship in TerritoryController.Instance?.GetShipControllerArray() ?? []
                where ship != _ship && ship.Model != null let place = Seen(ship.Node.Pos)
                where place.X * side > Corner && place.X * side < wide * side + Corner select place];
            var outside = others.Select(place => place.Y + Clear).Append(Fairway).Order()
                .First(level => level >= Fairway && Array.TrueForAll(others, place => Math.Abs(place.Y - level) > Clear - 0.1f));
            // Past a ship of her own column she comes in from the side.
            var hidden = others.Any(place => Math.Abs(place.X - wide) < Corner && (place.Y - far) * (place.Y - outside) < 0);
            var column = hidden ? wide - side * BetweenBerths : wide;
            if (hidden) outside += Corner;
            var turn = outside > far ? Corner : -Corner;
            way.AddRange([new(0, outside / 2), new(0, outside - Corner), new(side * Corner, outside), new(column / 2, outside),
                new(column - side * Corner, outside)]);
            if (Math.Abs(outside - far) > 2 * Corner) way.Add(new(column, outside - turn));
            if (hidden) way.Add(new(column, far + turn));
        }
        Vector3[] path = [.. way.Select(place => from + _along * place.X + _out * place.Y), _berth];
        var length = path.Zip([from, .. path], Vector3.Distance).Sum();
        Tween.Path(Node, path, length / Pace, PathKind.Smooth).Ease(Ease.InOutSine).OnDone(ForceShipLauncherEnd);
    }

    protected override void LateFrame()
    {
        if (_ship?.Model is not { } model) return;
        var move = (Node.Pos - _before) with { Y = 0 };
        _before = Node.Pos;
        if (_slides && !_sails)   // down between the ships that lie beside the yard
            model.Rot = Quaternion.Slerp(model.Rot, Node.Looking(-_out, Vector3.UnitY), 1 - MathF.Exp(-SteerPace * Clock.Delta));
        if (_sails)
        {
            // Models look backwards along their depth. Near her berth she turns as she will lie there.
            var goal = Vector3.Distance(Node.Pos, _berth) < 4 || move.Length() < FoundWay * Clock.Delta ? _moored
                : Node.Looking(-move, Vector3.UnitY);
            model.Rot = Quaternion.Slerp(model.Rot, goal, 1 - MathF.Exp(-SteerPace * Clock.Delta));
        }
        if (UiCamera.Down.Count > 0 && !_cleared) _watched = false;   // the player looks elsewhere
        if (_watched) GameCameraController.Instance?.SetTargetPos(GameCameraController.CamComponentType.Territory, Node.Pos);
    }

    /// <summary>Not on dry land.</summary>
    static void Foams(Node model, bool on) => model.Find("Foam")?.Get<MeshShow>()?.Enabled = on;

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
        GiveScreenBack();
        foreach (var (kind, figure) in _crowd)
            if (Ok(figure)) RecycleManager.Instance.ReleaseInstance(kind, figure);
        _crowd.Clear();
        Touchable(true);
        Underway(ship, false);
        Node.Pos = _berth;
        if (ship.Model is not { } model) return;
        model.Rot = _moored;
        Foams(model, true);
    }

    protected override void TurnedOff() => ForceShipLauncherEnd();
}
