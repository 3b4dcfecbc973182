namespace GaleHarbour;

/// <summary>A ship in battle.</summary>
public sealed partial class CombatShip
{
    readonly BattleRules _rules;

    public readonly long m_lordUid, m_ShipUID;
    public readonly string m_lordName, m_shipName;
    public readonly int m_ShipKind, m_ShipLevel, m_mateKind, m_mateLevel, m_ShipMateBorderType, m_Cabin;
    public readonly eSHIPMATE_ATTRIBUTE m_Attribute;
    public readonly CombatShipSailPainting m_SailPainting;
    public readonly double m_BattlePower;
    /// <summary>That of all the ships of her lord.</summary>
    public readonly long m_TotalShipBattlePower;

    public bool m_Attacker;
    /// <summary>Whether her lord has lost her for good.</summary>
    public readonly bool m_sinked;

    public readonly int m_MaxDurability, m_OriDurability, m_MaxGunPowder;
    public int m_Durability, m_GunPowder;
    /// <summary>What she gains in this turn, and what her shots take.</summary>
    public int m_PreGunpowder, m_ConsumePowderNum;

    /// <summary>She acts when it is full.</summary>
    public uint m_ActiveGauge;
    /// <summary>Whom she aims at, whom her last shot went to, and who has provoked her.</summary>
    public CombatShip? m_pHitShip;
    public long m_ShotHitShipUID, m_provokeShipUID;
    /// <summary>What the skill in use has done so far, for those that heal by it.</summary>
    public int m_TotalDamageForHealDmgSkill;

    public List<CombatUnit> m_ListUnits = [];
    /// <summary>Her crew before the battle. Kinds of which nobody is left leave the list of those aboard.</summary>
    public int m_OriUnitCount;
    public List<CombatSkill> m_OwnSkills = [];
    /// <summary>What she has taken in this turn, by its source.</summary>
    public OrderedDictionary<long, Damage> m_SeaDamage = [];
    public Damage m_Damage = new();

    /// <param name="viewer">Who sees the battle: only the own ships have names.</param>
    public CombatShip(BattleRules rules, MAIL_USER lord, MAIL_SHIP ship, bool attacks, bool lost, long viewer)
    {
        var about = ship.Base!;
        _rules = rules;
        m_lordUid = lord.UID;
        m_lordName = lord.LordName;
        m_Attacker = attacks;
        m_sinked = lost;
        m_ShipUID = about.UID;
        m_ShipKind = about.ShipKind;
        m_ShipLevel = about.ShipLevel;
        m_shipName = lord.UID == viewer ? about.ShipName : "";
        m_MaxDurability = about.MaxDurability;
        m_OriDurability = about.OriginDurability;
        m_Durability = about.OriginDurability;
        m_GunPowder = about.CurCapGunpowder;
        m_MaxGunPowder = about.CurCapGunpowder;
        m_Cabin = about.CurCapUnits;
        (m_BattlePower, m_TotalShipBattlePower) = (about.BattlePower, about.UserTotalBattlePower);
        m_SailPainting = new((uint)about.SailPattern, (uint)about.SailSymbol,
            (uint)about.SailPColor1, (uint)about.SailPColor2, (uint)about.SailSColor1);
        (_powerToShip, _powerToTroop) = (new(about.CurGunPowerToShip), new(about.CurGunPowerToTroop));
        _fireSpeed = new(about.CurFireSpeed);
        _armor = new(about.CurArmor);
        _turning = new(about.CurTurn);
        (_criticalRate, _criticalPowerRate) = (new(about.CriticalRate), new(about.CriticalDamageRate));
        m_ShipMateBorderType = TableConstData.Instance.CONST_MATE_BORDER_TYPE_NONE;
        if (ship.Mate is not { } mate) return;
        m_mateKind = (int)mate.MateKind;
        m_mateLevel = mate.MateLevel;
        m_ShipMateBorderType = mate.BorderType;
        m_Attribute = (eSHIPMATE_ATTRIBUTE)mate.MateAttribute;
        foreach (var (skill, detail) in mate.SkillBases.Zip(mate.SkillDetails)) m_OwnSkills.Add(new(skill, detail));
    }

    public long GetShipUID() => m_ShipUID;
    public int GetShipKind() => m_ShipKind;
    public int GetShipLevel() => m_ShipLevel;
    public string GetShipName() => m_shipName;
    public eSHIPMATE_ATTRIBUTE GetAttribute() => m_Attribute;
    public CombatSkill? GetOwnSkill(int skillKind) => m_OwnSkills.Find(skill => skill.m_SkillKind == skillKind);
    public bool HaveOwnSkillBySituation(eBATTLE_SITUATION situation) =>
        m_OwnSkills.Exists(skill => skill.m_pSkillBase.situation == situation);

    public int GetCurDurability() => m_Durability;
    public void ZeroCurDurability() => m_Durability = 0;
    public void DecCurDurability(int dec) => m_Durability = Math.Max(0, m_Durability - dec);
    public void IncCurDurability(int inc) => m_Durability = Math.Min(m_MaxDurability, m_Durability + inc);
    public double RatioDurability() => m_MaxDurability < 1 ? 0 : (double)m_Durability / m_MaxDurability;

    /// <summary>Answers the gauge, which never falls below 0.</summary>
    public uint AddActiveGauge(int valueGauge) => m_ActiveGauge = (uint)Math.Max(0, (int)m_ActiveGauge + valueGauge);

    public void ResetProvoke() => m_provokeShipUID = 0;
    public void InitTotalDamageForHealDmgSkill() => m_TotalDamageForHealDmgSkill = 0;

    public int GetCurGunPowder() => m_GunPowder;
    public bool IsZeroCurGunpowder() => m_GunPowder < 1;
    public void SetConsumeGunpowder(int targetNum) => m_ConsumePowderNum = targetNum * _rules.NeedGunpowder;

    /// <summary>Settles a turn: first she spends, then she gains.</summary>
    public int ConsumeGunpowder()
    {
        m_GunPowder = Math.Clamp(Math.Max(0, m_GunPowder - m_ConsumePowderNum) + m_PreGunpowder, 0, Math.Max(0, m_MaxGunPowder));
        (m_ConsumePowderNum, m_PreGunpowder) = (0, 0);
        return m_GunPowder;
    }

    /// <summary>Fires a volley at a port. Answers how much of one she had the gunpowder for.</summary>
    public double DecCurCapGunpowder()
    {
        var had = m_GunPowder;
        m_GunPowder = Math.Max(0, had - _rules.NeedGunpowder);
        return had < _rules.NeedGunpowder ? (double)had / _rules.NeedGunpowder : 1;
    }

    public int GetUnitCount() => m_ListUnits.Count();
    public int GetTotalUnitCount() => m_OriUnitCount;
    public int GetUnitAttack(int baseSpeed) => m_ListUnits.Attack(baseSpeed);
    public int GetUnitDefence() => m_ListUnits.Defence();
    public int GetUnitHealth() => m_ListUnits.Health();
    public void InitUnitCount() => m_ListUnits.Kill();
    public void ClearUnits() => m_ListUnits.Clear();

    /// <summary>Whoever is aboard a sunken ship dies with her.</summary>
    public void DecUnitHealth(int curDurabillity, int decreaseValue, List<UnitDeadData> deadValue)
    {
        if (curDurabillity > 0)
        {
            m_ListUnits.Hurt(decreaseValue, deadValue);
            return;
        }
        foreach (var unit in m_ListUnits) deadValue.Add(new(unit.m_Kind, unit.m_Count));
        m_ListUnits.Kill();
    }

    /// <summary>A copy to look at. It shares what does not change.</summary>
    public CombatShip Clone()
    {
        var copy = (CombatShip)MemberwiseClone();
        (copy.m_Damage, copy.m_SeaDamage) = (new(), []);
        copy.m_ListUnits = m_ListUnits.ConvertAll(unit => unit.Clone());
        copy.m_AppliedEffectList = m_AppliedEffectList.ConvertAll(effect => effect.Clone());
        return copy;
    }
}
