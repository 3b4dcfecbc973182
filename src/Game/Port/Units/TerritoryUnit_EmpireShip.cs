namespace GaleHarbour;

/// <summary>
/// A hostile ship off the port: it sails in and fires at the rampart, and a tap on it lets the rampart's cannons answer. Who sinks it gets
/// a reward from the server, which keeps up to five of them.
/// </summary>
public sealed class TerritoryUnit_EmpireShip : TerritoryUnit
{
    public const int Slots = 5;
    const float Speed = 2.2f, bulletSpeed = 14, bulletTopOffsetY = 4, delayPerBullet = 0.15f;
    const int Volley = 3, DarkSails = 6;
    const KIND_OBJ Smoke = KIND_OBJ.FX_Territory_ShipDurability01, Flames = KIND_OBJ.FX_Territory_ShipDurability02;

    readonly Dictionary<KIND_OBJ, Node> _damage = [];
    Vector3[] _way = [];
    int _next, _life, _maxLife;
    double _firesAt;

    public int rewardSlotIndex { get; private set; } = -1;
    public bool IsDead => _life < 1;
    /// <summary>She still comes in.</summary>
    public bool IsMoving => _next < _way.Length;
    static int[] Kinds => User.Instance.empireEvent_ShipKind;

    public static TerritoryUnit_EmpireShip? GetEmpireShip(int slot) =>
        TerritoryController.Instance?.territoryUnitRoot.AllBelow<TerritoryUnit_EmpireShip>(includeOff: true)
            .Find(ship => ship.rewardSlotIndex == slot);

    /// <summary>Shows the ships that the server has sent, and no others.</summary>
    public static void UpdateUnits()
    {
        for (var slot = 0; slot < Slots; slot++)
            if (Kinds[slot] > 0) Begin(slot, Kinds[slot]);
            else GetEmpireShip(slot)?.DestroyUnit();
    }

    static void Begin(int slot, int shipKind)
    {
        if (GetEmpireShip(slot) != null
            || Take<TerritoryUnit_EmpireShip>((KIND_OBJ)((int)KIND_OBJ.T_Ship_01 + Math.Clamp(shipKind, 1, 16) - 1)) is not { } ship)
            return;
        ship.rewardSlotIndex = slot;
        ship._maxLife = (shipKind + 3) / 4;
        ship._life = (shipKind + 3) / 4;
        var closer = Closer();
        ship._way = [.. (TerritoryPath.GetPath($"Path_EmpireShip_{slot + 1}")?.Points ?? []).Select(point => point + closer)];
        // Whoever is asked to sink one does not wait until she has sailed in.
        if (QuestManager.Instance.NormalQuestList.Get(TableQuestInfo.Uninvited) is { CompleteType: QuestCompleteType.PROCESSING })
            ship._way = ship._way[Math.Max(0, ship._way.Length - 2)..];
        ship._next = 1;
        ship._firesAt = Clock.Now + 5;
        if (ship._way.Length > 1)
        {
            ship.Node.Pos = ship._way[0];
            ship.Steer(1);
        }
        if (ship.Node.Get<BoxShape>() is { } touch) touch.Enabled = true;
        ship.Node.Get<ShipDyeController>()?.Paint(new() { ui8Color = { [0] = DarkSails } });
    }

    /// <summary>The fewer rows of berths the dock has, the closer she comes.</summary>
    static Vector3 Closer()
    {
        const int InRow = 5, LastRow = 2;
        var row = Math.Clamp((User.Instance.Ships.MaxOwnerbleShipCount() - 1) / InRow, 0, LastRow);
        return TerritoryController.Instance is { } port && port.GetShipPositionDummy(row * InRow + 1) is { } last
            && port.GetShipPositionDummy(LastRow * InRow + 1) is { } outmost ? last.Node.Pos - outmost.Node.Pos : default;
    }

    protected override void Frame()
    {
        if (IsDead) return;
        if (_next < _way.Length)
        {
            var way = _way[_next] - Node.Pos;
            var step = Speed * Clock.Delta;
            if (way.Length() <= step) _next++;
            else Node.Pos += Vector3.Normalize(way) * step;
            Steer(Math.Min(1, Clock.Delta * 0.8f));
        }
        if (Clock.Now >= _firesAt) Fire();
    }

    /// <summary>Turns the bow towards the next point; models look backwards along their depth.</summary>
    void Steer(float share)
    {
        if (_next < _way.Length)
            Node.Rot = Quaternion.Slerp(Node.Rot, Node.Looking((Node.Pos - _way[_next]) with { Y = 0 }, Vector3.UnitY), share);
    }

    void Fire()
    {
        _firesAt = Clock.Now + 6 + 4 * Random.Shared.NextSingle();
        if (TerritoryController.Instance?.GetBuildingController_ByKind(KIND_BUILD_RAMPART) is not { } rampart
            || Node.Find("DM_FX") is not { } muzzle) return;
        for (var shot = 0; shot < Volley; shot++)
            Tween.After(shot * delayPerBullet, () =>
            {
                if (Ok(this) && !IsDead && Ok(rampart))
                    CannonShot.Fire(muzzle, CannonShot.SomewhereOn(rampart.Node), bulletSpeed, bulletTopOffsetY);
            }, this);
    }

    public override void OnClick()
    {
        base.OnClick();
        if (IsDead || !TerritoryUnit_Turret.FireAll(this, 0.3f)) return;
        FXManager.Instance.AcquireInstance(KIND_OBJ.FX_Territory_Target, Node.Find("DM_FX_Bottom"));
        ModelBlink.Play(Node, bright: 1.5f, seconds: 0.1f);
    }

    public void TakeDamage(int amount)
    {
        if (IsDead) return;
        _life = Math.Max(0, _life - amount);
        Show(_life == 0 ? Flames : Smoke);
        if (_life == 0) User.Instance.SendGS_EMPIRE_EVENT_REWARD_REQ(rewardSlotIndex);
    }

    void Show(KIND_OBJ damage)
    {
        if (!_damage.ContainsKey(damage)
            && FXManager.Instance.AcquireInstance(damage, Node.Find("DM_FX"),
                manageTimeLife: false) is { } effect) _damage[damage] = effect;
    }

    /// <summary>The server has counted it: the ship goes down, and leaves her place to the next.</summary>
    public void Die()
    {
        const float Seconds = 3;
        _life = 0;
        LeavePlace();
        if (FXManager.Instance.AcquireInstance(KIND_OBJ.FX_Territory_ShipDie, Node.Parent) is { } burst) burst.Pos = Node.Pos;
        AudioManager.Instance.PlaySFX(Node, "SFX_B_WoodBreak");
        Tween.Move(Node, Node.LocalPos + new Vector3(0, -6, 0), Seconds).Ease(Ease.InQuad).OnDone(DestroyUnit);
        Tween.Turn(Node, Node.LocalAngles + new Vector3(22, 0, 35), Seconds);
    }

    void LeavePlace()
    {
        if (rewardSlotIndex >= 0) Kinds[rewardSlotIndex] = 0;
        rewardSlotIndex = -1;
    }

    public override void DestroyUnit()
    {
        foreach (var (kind, effect) in _damage) FXManager.Instance.ReleaseInstance(kind, effect);
        _damage.Clear();
        Tween.Kill(this);
        Tween.Kill(Node);
        ModelBlink.Stop(Node);
        LeavePlace();
        Node.Get<ShipDyeController>()?.Paint(null);
        base.DestroyUnit();
    }
}
