namespace GaleHarbour;

// The ships of a fleet: their models, and how they keep together.
public sealed partial class FleetCommand
{
    /// <summary>What one ship looks like.</summary>
    public readonly record struct ShipsInfo(int _shipKind, SHIP_SAIL_PAINTING _shipSailInfo, int _shipRankEffectKind)
    {
        public static int Compare(ShipsInfo a, ShipsInfo b) => b._shipKind.CompareTo(a._shipKind);
    }

    /// <summary>A ship that is steered.</summary>
    sealed class Vehicle(Node slot)
    {
        public readonly Node Slot = slot;
        public Node? Model;
        public ShipAniController? Effects;
        public int Kind;
        /// <summary>Its place in the column: x to the right, z ahead of the fleet's point.</summary>
        public Vector3 Place;
        /// <summary>Where it fights from, and which way it looks there.</summary>
        public Vector3 AttackPlace, AttackWay;
        public Vector3 Speed;
        public float Heel;

        public bool IsSeen => Model is { On: true };
    }

    // A column in two files, the largest ship ahead.
    const float Row = 0.75f, File = 0.24f, Ahead = -0.01f;
    // Ships around a target, in rings.
    const float RingStep = 0.5f, BeforeTarget = 0.55f;
    // How they are steered
    const float Tow = 0.35f, CatchUp = 1.3f, TurnRate = 2.6f, FightSpeed = 1.1f, MostHeel = 0.28f;
    /// <summary>A fleet closes its ranks on the last stretch before it lands.</summary>
    const float CloseRanks = 1.6f;

    /// <summary>Degrees from where the fleet came, and the ring, for fleets of 1 to 10 ships.</summary>
    static readonly (int Angle, int Ring)[][] _attackPlaces =
    [
        [(0, 0)],
        [(-25, 0), (25, 0)],
        [(0, 0), (50, 0), (-50, 0)],
        [(-30, 0), (30, 0), (-20, 1), (20, 1)],
        [(0, 0), (50, 0), (-50, 0), (25, 1), (-25, 1)],
        [(0, 0), (50, 0), (-50, 0), (35, 1), (-35, 1), (0, 1)],
        [(0, 0), (50, 0), (-50, 0), (55, 1), (-55, 1), (23, 1), (-23, 1)],
        [(0, 0), (50, 0), (-50, 0), (55, 1), (-55, 1), (23, 1), (-23, 1), (0, 2)],
        [(0, 0), (50, 0), (-50, 0), (55, 1), (-55, 1), (23, 1), (-23, 1), (20, 2), (-20, 2)],
        [(0, 0), (50, 0), (-50, 0), (55, 1), (-55, 1), (23, 1), (-23, 1), (40, 2), (-40, 2), (0, 2)],
    ];

    readonly Vehicle[] _vehicles = new Vehicle[MostShips];

    /// <summary>Where effects hang on the ships that are in sight.</summary>
    public IEnumerable<Node> SeenShips => _vehicles.Where(ship => ship.IsSeen).Select(ship => ship.Model!.Find("DM_FX") ?? ship.Model!);
    readonly List<ShipsInfo> keepingShips = [];

    /// <summary>The other ships of a longer list have no room, and stay out of sight.</summary>
    int Count => Math.Min(keepingShips.Count, MostShips);

    // ---- models

    /// <summary>0 for the same ships, 1 for others, -1 when only their damage differs.</summary>
    public int CompareShipList(List<ShipsInfo> shipInfos)
    {
        if (shipInfos.Count != keepingShips.Count) return 1;
        shipInfos.Sort(ShipsInfo.Compare);
        for (var i = 0; i < shipInfos.Count; i++)
            if (shipInfos[i]._shipKind != keepingShips[i]._shipKind) return 1;
        return shipInfos.Zip(keepingShips).Any(pair =>
            pair.First._shipSailInfo.durabilityRatio != pair.Second._shipSailInfo.durabilityRatio) ? -1 : 0;
    }

    public void SetShipList(List<ShipsInfo> shipInfos)
    {
        if (shipInfos.Count == 0) return;
        Keep(shipInfos);
        for (var i = 0; i < MostShips; i++)
        {
            var ship = _vehicles[i];
            var kind = i < Count ? ModelOf(keepingShips[i]._shipKind) : 0;
            if (kind != ship.Kind) Release(ship);
            if (kind == 0) continue;
            if (ship.Model == null) Take(ship, kind);
            ship.Place = PlaceInColumn(i, Count);
            if (ship.Model == null) continue;
            var look = keepingShips[i];
            ship.Model.Get<ShipDyeController>()?.Paint(look._shipSailInfo.i64ShipID > 0 ? look._shipSailInfo : null);
            ship.Effects?.SetShipKind(look._shipKind);
            ship.Effects?.SetRankShipEffect(i == 0 && GetFieldType() == FieldType.PVP
                ? (KIND_OBJ)PublicMethod.GetShipRankEffect_RecyclerKind(look._shipRankEffectKind) : KIND_OBJ.Empty);
        }
        ShowDamage();
        _starts = fleetState != FleetState.None;   // new ships take their places
    }

    public void UpdateShipList(List<ShipsInfo> shipInfos)
    {
        if (shipInfos.Count == 0) return;
        Keep(shipInfos);
        ShowDamage();
    }

    void Keep(List<ShipsInfo> shipInfos)
    {
        shipInfos.Sort(ShipsInfo.Compare);
        keepingShips.Clear();
        keepingShips.AddRange(shipInfos);
    }

    void ShowDamage()
    {
        for (var i = 0; i < Count; i++) _vehicles[i].Effects?.SetDamageLevel(keepingShips[i]._shipSailInfo.durabilityRatio);
    }

    /// <summary>The recycle key of a ship's model. The special ships of others look alike.</summary>
    int ModelOf(int ship) => KindId.GetKindValue(RecycleType.Object,
        PublicMethod.IsTorpedo(ship) ? Math.Clamp(ship - 8150, (int)KIND_OBJ.F_TORPEDO_01, (int)KIND_OBJ.F_TORPEDO_05)
        : !PublicMethod.IsUniqueShip(ship) ? Math.Clamp(ship % 100 + 1900, (int)KIND_OBJ.F_Ship_01, (int)KIND_OBJ.F_Ship_16)
        : Fleet.IsMine || GetFieldType() == FieldType.STORY ? Math.Clamp(ship + 1650, (int)KIND_OBJ.U_F_Ship_01, (int)KIND_OBJ.U_F_Ship_05)
            : (int)KIND_OBJ.F_SecretShip_00);

    void Take(Vehicle ship, int kind)
    {
        if (RecycleManager.Instance.AcquireInstance(kind) is not { } model)
        {
            NDebug.LogError($"Not found field ship kid{kind}");
            return;
        }
        model.SetParent(ship.Slot, keepWorld: false);
        (model.LocalPos, model.LocalRot) = (default, Quaternion.Identity);
        model.SetLayerDeep(ship.Slot.Layer);
        ship.Model = model;
        ship.Kind = kind;
        ship.Effects = model.Get<ShipAniController>();
        // Taps go to the slot, which knows the fleet.
        if (model.Get<BoxShape>() is { } shape && ship.Slot.Get<BoxShape>() is { } own)
        {
            own.Center = shape.Center;
            own.Size = shape.Size;
            own.Enabled = true;
            shape.Enabled = false;
        }
    }

    static void Release(Vehicle ship)
    {
        if (ship.Slot.Get<BoxShape>() is { } own) own.Enabled = false;
        if (Ok(ship.Model))
        {
            if (ship.Model.Get<BoxShape>() is { } shape) shape.Enabled = true;
            ship.Effects?.ReleaseAllEffect();
            ship.Effects?.ReleaseShipRankEffect();
            RecycleManager.Instance.ReleaseInstance(ship.Kind, ship.Model);
        }
        ship.Model = null;
        ship.Effects = null;
        ship.Kind = 0;
    }

    void ReleaseShips()
    {
        foreach (var ship in _vehicles) Release(ship);
        keepingShips.Clear();
    }

    public void SetShipsOnFire()
    {
        foreach (var ship in _vehicles) ship.Effects?.SetDamageLevel(ShipAniController.DamageState.FIRE);
    }

    void HideShips()
    {
        foreach (var ship in _vehicles) ship.Model?.On = false;
    }

    static void Show(Vehicle ship)
    {
        if (ship.Model is not { On: false } model) return;
        model.On = true;
        ship.Effects?.RunAnimation("Run");
    }

    // ---- sailing

    static Vector3 PlaceInColumn(int i, int count)
    {
        var back = Ahead - Row * ((i + 1) / 2);
        var alone = i == 0 || i == count - 1 && count % 2 == 0;
        return new(alone ? 0 : i % 2 == 1 ? -File : File, 0, back);
    }

    /// <summary>Ships that are in sight sail on from where they are; the others wait for their turn to put to sea.</summary>
    void FormUp()
    {
        var ratio = Fleet.Sailed;
        foreach (var ship in _vehicles)
        {
            if (ship.Model == null || ship.IsSeen) continue;
            Vector3 at = default, way = Vector3.UnitZ;
            _lineRenderer?.GetTargetData(ratio, ship.Place, ref at, ref way);
            ship.Slot.Pos = at;
            ship.Slot.Rot = Node.Looking(way, Vector3.UnitY);
            ship.Speed = default;
            ship.Heel = 0;
        }
    }

    void FollowHead(float ratio)
    {
        if (_lineRenderer is not { pathLength: > 0 and var length } line) return;
        var ranks = fleetState == FleetState.Return || !AttacksThere ? Math.Clamp((1 - ratio) * length / CloseRanks, 0.1f, 1) : 1;
        foreach (var ship in _vehicles)
        {
            if (ship.Model == null) continue;
            var place = ship.Place with { Z = ship.Place.Z * ranks };
            Vector3 at = default, way = default;
            line.GetTargetData(ratio, place, ref at, ref way);
            if (!ship.IsSeen)
            {
                if (ratio * length + place.Z < 0) continue;   // still behind the shore
                (ship.Slot.Pos, ship.Slot.Rot) = (at - way * Tow, Node.Looking(way, Vector3.UnitY));
                Show(ship);
            }
            // Each is towed by its place in the column, on a line that lets it swing round corners.
            var to = at - ship.Slot.Pos;
            var distance = to.Length();
            if (distance > Tow)
                ship.Slot.Pos += to / distance * Math.Min(distance - Tow,
                    (CatchUp + length / Math.Max(1, Fleet.End - Fleet.Start)) * Clock.Delta);
            Turn(ship, distance > 0.01f ? to : way);
        }
    }

    /// <summary>Turns like a ship: not at once, and heeling away from the turn.</summary>
    static void Turn(Vehicle ship, Vector3 towards)
    {
        var heading = ship.Slot.Forward with { Y = 0 };
        var off = UMath3d.SignedVectorAngle(heading, towards with { Y = 0 }, Vector3.UnitY) * MathF.PI / 180;
        var turn = Math.Clamp(off * 4, -TurnRate, TurnRate) * Clock.Delta;
        ship.Heel += (Math.Clamp(off * 0.5f, -MostHeel, MostHeel) - ship.Heel) * Math.Min(1, 4 * Clock.Delta);
        var yaw = MathF.Atan2(heading.X, heading.Z) + turn;
        ship.Slot.Rot = Quaternion.CreateFromYawPitchRoll(yaw, 0, ship.Heel);
    }

    // ---- around the target

    void SetAttackPlaces()
    {
        if (Count == 0) return;
        var came = _path.Count > 1 ? new Vector3(_path[^2].X - _path[^1].X, 0, _path[^2].Y - _path[^1].Y) : v0 - v1;
        came = came.LengthSquared() > 1e-6f ? Vector3.Normalize(came) : Vector3.UnitZ;
        var places = _attackPlaces[Count - 1];
        for (var i = 0; i < Count; i++)
        {
            var (angle, ring) = places[i];
            var away = Turned(came, angle);
            _vehicles[i].AttackPlace = v1 + away * (ring * RingStep + _targetSize / 2 + BeforeTarget);
            _vehicles[i].AttackWay = Turned(away, angle < 0 ? -90 : 90);   // the broadside to the target
        }
    }

    static Vector3 Turned(Vector3 way, float degrees) =>
        Vector3.Transform(way, Quaternion.CreateFromAxisAngle(Vector3.UnitY, degrees * MathF.PI / 180));

    void FanOut()
    {
        foreach (var ship in _vehicles)
        {
            if (!ship.IsSeen) continue;
            var to = ship.AttackPlace - ship.Slot.Pos;
            var distance = to.Length();
            var wanted = distance > 1e-4f ? to / distance * Math.Min(FightSpeed, distance * 2) : default;
            ship.Speed += (wanted - ship.Speed) * Math.Min(1, 3 * Clock.Delta);
            ship.Slot.Pos += ship.Speed * Clock.Delta;
            Turn(ship, distance > 0.3f ? to : ship.AttackWay);
        }
    }
}
