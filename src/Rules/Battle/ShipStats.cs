/*
 * Sets out a ship's base stats and the buffs that may change them, so that one table of rows
 * drives the whole build. Of walks All, reads each base value and its buff kinds from the ship's
 * data row, and puts both into a fresh MultiStatTable; no buff is applied there. Calculator is the
 * rule for working out a buffed value: for the two critical stats the helper returns only the
 * change in basis points, so the base is added back. Blessing stands apart and makes a single buff
 * for one stat, which the caller has to put to use.
 */
namespace GaleHarbour;

/// <summary>The stats of a player's ship.</summary>
public static class ShipStats
{
    /// <summary>What each stat is in the ship's row, and which buffs change it. Some buffs are for one tier only.</summary>
    public static readonly (eSTAT_SHIP Key, Func<NrShipDataInfo, double> Base, Func<NrShipDataInfo, int[]> Buffs)[] All =
    [
        (eSTAT_SHIP.STAT_SHIP_MAX_LOADAGE, row => row.maxLoadage,
            row => [row.GetCapacityStatKind, (int)eBUFF_STAT_KIND.AMOUNT_SHIP_MAXLOADAGE]),
        (eSTAT_SHIP.STAT_SHIP_GUNPOWER_TO_SHIP, row => row.specGunPowerToShip,
            row => [row.GetGunPowerShipStatKind, (int)eBUFF_STAT_KIND.MATE_BATTLE_SHIP_GUNPOWER_SHIP]),
        (eSTAT_SHIP.STAT_SHIP_GUNPOWER_TO_TROOP, row => row.specGunPowerToTroop,
            row => [row.GetGunPowerTroopStatKind, (int)eBUFF_STAT_KIND.MATE_BATTLE_SHIP_GUNPOWER_TROOP]),
        (eSTAT_SHIP.STAT_SHIP_FIRESPEED, row => row.specFireSpeed,
            row => [row.GetFireSpeedStatKind, (int)eBUFF_STAT_KIND.MATE_BATTLE_SHIP_FIRESPEED]),
        (eSTAT_SHIP.STAT_SHIP_ARMOR, row => row.specArmor, row => [row.GetArmorStatKind, (int)eBUFF_STAT_KIND.MATE_BATTLE_SHIP_ARMOR]),
        (eSTAT_SHIP.STAT_SHIP_MAX_DURABILITY, row => row.durability,
            row => [row.GetMaxEnduranceStatKind, (int)eBUFF_STAT_KIND.MATE_BATTLE_SHIP_MAX_ENDURANCE]),
        (eSTAT_SHIP.STAT_SHIP_SAIL_SPEED, row => row.specSpeed, row => [row.GetSailSpeedStatKind]),
        (eSTAT_SHIP.STAT_SHIP_TURNING, row => row.specTurn,
            row => [row.GetTurningAbilityStatKind, (int)eBUFF_STAT_KIND.MATE_BATTLE_SHIP_TURNINGABILITY]),
        (eSTAT_SHIP.STAT_SHIP_GUNPOWDER_CAPACITY, row => row.specGunpowder,
            row => [row.GetCapacityGunPowderStatKind, (int)eBUFF_STAT_KIND.MATE_BATTLE_SHIP_CAPACITY_GUNPOWDER]),
        (eSTAT_SHIP.STAT_SHIP_CABIN, row => row.specPirates, row => [row.GetCabinStatKind]),
        (eSTAT_SHIP.STAT_SHIP_MAX_UPGRADE_LEVEL, row => row.upgradeMaxLevel, row => [row.GetMaxUpgradeLevelStatKind]),
        (eSTAT_SHIP.STAT_SHIP_MAX_UPGRADE_POINT, row => row.specUpgradePoint, row => [row.GetUpgradePointStatKind]),
        (eSTAT_SHIP.STAT_SHIP_CRITICAL_RATE, row => row.specCriticalRate,
            row => [row.GetCriticalRateStatKind, (int)eBUFF_STAT_KIND.MATE_BATTLE_SHIP_CRITICAL_RATE]),
        (eSTAT_SHIP.STAT_SHIP_CRITICAL_POWER_RATE, row => row.specCriticalPowerRate + 10000,
            row => [row.GetCriticalDamageRateStatKind, (int)eBUFF_STAT_KIND.MATE_BATTLE_SHIP_CRITICAL_DAMAGE_RATE]),
    ];

    /// <summary>Critical hits are counted in ten-thousandths, all else plainly.</summary>
    public static readonly BuffCalculator Calculator = new((stat, value, buffs) =>
        (eSTAT_SHIP)stat is eSTAT_SHIP.STAT_SHIP_CRITICAL_RATE or eSTAT_SHIP.STAT_SHIP_CRITICAL_POWER_RATE
            ? value + BuffCalculator.GetAppliedBasisPointByUnitValues((long)value, buffs)
            : IStatBuff.DEFAULT_CALC.Calculate(stat, value, buffs));

    /// <summary>
    /// The uid is behind a function, so it is read when a blessing is asked for and not when this
    /// class is initialised. Cabin, both upgrade stats and both critical stats have no entry, so
    /// Blessing answers null for them.
    /// </summary>
    static readonly Dictionary<eSTAT_SHIP, Func<int>> _blessings = new()
    {
        [eSTAT_SHIP.STAT_SHIP_MAX_LOADAGE] = () => NrShipBlessingDataInfo.BUFF_UID_MAX_LOADAGE,
        [eSTAT_SHIP.STAT_SHIP_GUNPOWER_TO_SHIP] = () => NrShipBlessingDataInfo.BUFF_UID_GUNPOWERTOSHIP,
        [eSTAT_SHIP.STAT_SHIP_GUNPOWER_TO_TROOP] = () => NrShipBlessingDataInfo.BUFF_UID_GUNPOWERTOTROOP,
        [eSTAT_SHIP.STAT_SHIP_FIRESPEED] = () => NrShipBlessingDataInfo.BUFF_UID_FIRESPEED,
        [eSTAT_SHIP.STAT_SHIP_ARMOR] = () => NrShipBlessingDataInfo.BUFF_UID_ARMOR,
        [eSTAT_SHIP.STAT_SHIP_MAX_DURABILITY] = () => NrShipBlessingDataInfo.BUFF_UID_DURABILITY,
        [eSTAT_SHIP.STAT_SHIP_SAIL_SPEED] = () => NrShipBlessingDataInfo.BUFF_UID_SPEED,
        [eSTAT_SHIP.STAT_SHIP_TURNING] = () => NrShipBlessingDataInfo.BUFF_UID_TURN,
        [eSTAT_SHIP.STAT_SHIP_GUNPOWDER_CAPACITY] = () => NrShipBlessingDataInfo.BUFF_UID_GUNPOWDER,
    };

    /// <summary>The buff that a blessing of a stat gives; some have none.</summary>
    /// <param name="value">In ten-thousandths.</param>
    public static BuffUnit? Blessing(long ship, eSTAT_SHIP stat, long value)
    {
        // Null comes back in three cases: the stat has no entry, the table has no element for its
        // uid, or that element has no property. The order matters, as uid may only be called once
        // the lookup has found it.
        if (!_blessings.TryGetValue(stat, out var uid)
            || TableBuffElemInfo.Instance.Get(uid()) is not { buffProperty: { } property }) return null;
        var buff = new BuffUnit(ship, (int)eBUFF_OWNERTYPE.SHIP, property);
        // Additive, so the value is a fixed amount on top of the stat and not a share of it: 25000
        // stands for 2.5 points, whatever the ship's base is.
        buff.SetUnitValue(value, (int)eBUFF_CALCTYPE.BUFF_CALCTYPE_ADDITIVE);
        return buff;
    }

    /// <summary>What the ship has by itself, ready to be buffed.</summary>
    public static MultiStatTable Of(NrShipDataInfo row)
    {
        var stats = new MultiStatTable();
        // A stat that is missing from All gets neither a base value nor buff kinds here, so a new
        // stat needs a row there first.
        foreach (var (key, value, buffs) in All)
        {
            // Here value is the row's function, not a number. For critical power it adds 10000 to
            // what the data says, so 5000 in the row is stored as 15000.
            stats[(int)key] = value(row);
            // The first kind comes from the ship's row and can differ between ships; the second,
            // where there is one, is the same for all of them.
            stats.SetStatKinds((int)key, buffs(row));
        }
        return stats;
    }
}
