namespace GaleHarbour;

/// <summary>A ship of the replay: how she looks, what is left of her as the balls land, and the signs that hang over her.</summary>
public sealed class BattleShip : Component
{
    CombatShip _ship = null!;
    BattleScene _fire = null!;

    public FightingShip Look { get; private set; } = null!;
    public N3DFReplayShipDlg? Plate { get; private set; }

    /// <summary>Whether she is on the side of who watches.</summary>
    public bool IsOwn { get; private set; }
    public bool IsSunk { get; private set; }

    public long GetShipUId => _ship.GetShipUID();
    public int ShipKind => _ship.GetShipKind();
    public int ShipLevel => _ship.GetShipLevel();
    public string ShipName => _ship.ShownName();
    public string Picture => _ship.Picture();
    public int curDurabillity => _ship.m_Durability;
    public int maxDurabillity => _ship.m_MaxDurability;
    public int curGunPower => _ship.m_GunPowder;
    public int maxGunPower => _ship.m_MaxGunPowder;
    public List<CombatUnit> haveUnit => _ship.m_ListUnits;

    /// <param name="ship">Her own copy: she loses on it what the balls take.</param>
    public void Init(BattleScene fire, CombatShip ship, FightingShip look, bool own)
    {
        _fire = fire;
        _ship = ship;
        Look = look;
        IsOwn = own;
        Plate = UIFormManager.Instance.InstantiateUIForm3D<N3DFReplayShipDlg>(nameof(N3DFReplayShipDlg), Node, fire.Camera);
        Plate?.Init(fire.Camera, own, ship);
        Show();
    }

    /// <summary>A hit, with all that came along with it.</summary>
    public void shipDamege(DamageMeFireData hit)
    {
        var dead = 0;
        foreach (var loss in hit.m_deadUnit)
            if (haveUnit.Find(unit => unit.m_Kind == loss.kind) is { } unit)
            {
                unit.m_Count = Math.Max(0, unit.m_Count - loss.deadCount);
                dead += loss.deadCount;
            }
        _ship.DecCurDurability(hit.m_decHPShip);
        if (hit.m_decHPShip > 0 || dead > 0) _fire.ShowNumber(this, hit.m_decHPShip, dead, hit.isCritical);
        Show();
    }

    /// <summary>Damage or healing by something other than a shot, which may have a name.</summary>
    public void Change(int damage, int heal, string by = "")
    {
        _ship.DecCurDurability(damage);
        _ship.IncCurDurability(heal);
        if (damage > 0) _fire.ShowNumber(this, damage, 0, false, by);
        if (heal > 0) _fire.ShowHeal(this, heal, by);
        Show();
    }

    /// <summary>The turn is over: what she has is what the battle left her, and without a hull she goes down.</summary>
    public void EndTurn(int? hull, int shots, int gained, int perShot)
    {
        if (hull is { } left) _ship.m_Durability = left;
        _ship.m_GunPowder = Math.Clamp(Math.Max(0, _ship.m_GunPowder - shots * perShot) + gained, 0, Math.Max(0, _ship.m_MaxGunPowder));
        Show();
        if (curDurabillity < 1) shipDiePlay();
    }

    void shipDiePlay()
    {
        if (IsSunk) return;
        IsSunk = true;
        Look.Sink();
        AudioManager.Instance.PlaySFX(null, "SFX_B_WoodBreak", AudioManager.ePlayType.OVERLAP);
        if (Plate != null) Plate.Node.On = false;
        _fire.Tell(this);
    }

    void Show()
    {
        var hull = (float)_ship.RatioDurability();
        Look.Damage = 1 - hull;
        Plate?.setSliderValue(hull, (float)_ship.GetUnitCount() / Math.Max(1, _ship.GetTotalUnitCount()));
        Plate?.setCountGunPower(curGunPower);
        _fire.Tell(this);
    }
}
