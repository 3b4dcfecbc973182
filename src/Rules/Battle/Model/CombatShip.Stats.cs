/*
 * Keeps a ship's fighting stats, each a CombatStat that pairs the reported value with the one
 * skills have made of it. The CalcBuffedStat methods change the current value and answer it, while
 * the CalcBuffedValue and CalcBuff_DebuffCountEffect methods only work out an amount and store
 * nothing. Changes pile up until ResetSkillBuffedStat goes back to the reported values, so
 * applying the same effects anew without a reset counts them twice.
 */
namespace GaleHarbour;

// The stats that skills change.
public sealed partial class CombatShip
{
    /// <summary>
    /// CombatStat is a mutable struct, so these fields must not be readonly: Change and Reset would
    /// then work on a copy and be lost.
    /// </summary>
    CombatStat _powerToShip, _powerToTroop, _fireSpeed, _armor, _turning, _criticalRate, _criticalPowerRate;

    /// <summary>What others have put on her armour.</summary>
    int _pierced;

    public int GetShipStatPowerToShip() => _powerToShip.Buffed;
    public int GetShipStatPowerToTroop() => _powerToTroop.Buffed;
    public int GetShipStatFireSpeed() => _fireSpeed.Buffed;
    public int GetShipStatArmor() => _armor.Buffed;
    public int GetShipStatTurning() => _turning.Buffed;
    public int GetShipStatCriticalRate() => _criticalRate.Buffed;
    public int GetShipStatCriticalPowerRate() => _criticalPowerRate.Buffed;
    public int Get_Damage_Def_Pearce() => _pierced;
    /// <summary>
    /// Adds to the sum instead of replacing it, and ResetSkillBuffedStat leaves that sum as it is.
    /// </summary>
    public void Set_Damage_Def_Pearce(int value) => _pierced += value;

    public void ResetSkillBuffedStat()
    {
        _powerToShip.Reset();
        _powerToTroop.Reset();
        _fireSpeed.Reset();
        _armor.Reset();
        _turning.Reset();
        _criticalRate.Reset();
        _criticalPowerRate.Reset();
        ResetSkillBuffedStat_Pirate();
    }

    /// <summary>
    /// Resets the crew alone, so the ship's own stats keep their changes.
    /// </summary>
    public void ResetSkillBuffedStat_Pirate()
    {
        foreach (var unit in m_ListUnits) unit.ResetSkillBuffedStat();
    }

    // Changes of a stat, by a share of what was reported and by an amount
    public int CalcBuffedStatPowerToShip(double mulRealValue, double addRealValue) => _powerToShip.Change(mulRealValue, addRealValue);
    /// <summary>
    /// The share is of the reported stat but lands on the current one, so shares add up and do not
    /// compound: from 1000, 2000 and 50 give 1250, and another 2000 gives 1450, not 1500. A result
    /// below 0 is cut to 0, and later gains start from there.
    /// </summary>
    public int CalcBuffedStatPowerToTroop(double mulRealValue, double addRealValue) => _powerToTroop.Change(mulRealValue, addRealValue);
    public int CalcBuffedStatDefence(double mulRealValue, double addRealValue) => _armor.Change(mulRealValue, addRealValue);
    public int CalcBuffedStatFireSpeed(double mulRealValue, double addRealValue) => _fireSpeed.Change(mulRealValue, addRealValue);
    public int CalcBuffedStatTurning(double mulRealValue, double addRealValue) => _turning.Change(mulRealValue, addRealValue);
    public int CalcBuffedStatCriticalRate(double mulRealValue, double addRealValue) => _criticalRate.Change(mulRealValue, addRealValue);
    public int CalcBuffedStatCriticalPowerRate(double mulRealValue, double addRealValue) =>
        _criticalPowerRate.Change(mulRealValue, addRealValue);

    // Shares of a stat as it is now
    public int CalcBuffedValueByPowerToShip(double mulRealValue) => CombatStat.Share(_powerToShip.Buffed, mulRealValue);
    /// <summary>
    /// Taken from the buffed stat, so earlier changes count: at 1250 now, 2000 gives 250, whatever
    /// was reported.
    /// </summary>
    public int CalcBuffedValueByPowerToTroop(double mulRealValue) => CombatStat.Share(_powerToTroop.Buffed, mulRealValue);
    public int CalcBuffedValueByDefence(double mulRealValue) => CombatStat.Share(_armor.Buffed, mulRealValue);
    public int CalcBuffedValueByFireSpeed(double mulRealValue) => CombatStat.Share(_fireSpeed.Buffed, mulRealValue);
    /// <summary>
    /// With 50000 durability on a shared monster and 8000 in the table, 500 gives 400, not 2500. A
    /// kind missing from the table gives 0.
    /// </summary>
    public int CalcBuffedValueByMaxDurability(double mulRealValue) => CombatStat.Share(AsHull(m_MaxDurability), mulRealValue);
    /// <summary>
    /// The cap applies to what is left, so the share shrinks only once the hull is below the
    /// table's durability.
    /// </summary>
    public int CalcBuffedValueByCurDurability(double mulRealValue) => CombatStat.Share(AsHull(m_Durability), mulRealValue);

    /// <summary>What burns or mends a share of a hull does no more to a monster that many lords fight than to a ship of its kind.</summary>
    int AsHull(int durability) => TableMonsterInfo.IsShared(m_lordUid)
        ? Math.Min(durability, TableShipInfo.Instance.Get(m_ShipKind, 1)?.durability ?? 0) : durability;

    public int CalcBuffedValueByCurGunpowder(double mulRealValue) => CombatStat.Share(m_GunPowder, mulRealValue);
    public int CalcBuffedValueByTroopCurCount(double mulRealValue) => CombatStat.Share(GetUnitCount(), mulRealValue);
    public int CalcBuffedValueByTotalDamageForHealDmgSkill(double mulRealValue) =>
        CombatStat.Share(m_TotalDamageForHealDmgSkill, mulRealValue);

    // The same share for each of so many buffs or debuffs; never less than nothing
    public int CalcBuff_DebuffCountEffectByPowerToShip(int count, double mulRealValue) =>
        PerCount(count, _powerToShip.Buffed, mulRealValue);
    public int CalcBuff_DebuffCountEffectByMaxDurability(int count, double mulRealValue) => PerCount(count, m_MaxDurability, mulRealValue);
    public int CalcBuff_DebuffCountEffectByCurDurability(int count, double mulRealValue) => PerCount(count, m_Durability, mulRealValue);
    public int CalcBuff_DebuffCountEffectByArmor(int count, double mulRealValue) => PerCount(count, _armor.Buffed, mulRealValue);
    public int CalcBuff_DebuffCountEffectByFireSpeed(int count, double mulRealValue) => PerCount(count, _fireSpeed.Buffed, mulRealValue);

    /// <summary>
    /// One share is rounded first and then multiplied, so the rounding counts once per effect: 3
    /// effects at 500 of 1000 give 3 * 50 = 150. A negative share ends as 0.
    /// </summary>
    static int PerCount(int count, int value, double mulRealValue) => Math.Max(0, count * CombatStat.Share(value, mulRealValue));
}
