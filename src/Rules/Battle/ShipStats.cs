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
        (eSTAT_SHIP.STAT_SHIP_CRITICAL_RATE, row => row.specCriticalRate, _ => []),
        (eSTAT_SHIP.STAT_SHIP_CRITICAL_POWER_RATE, row => row.specCriticalPowerRate + 10000, _ => []),
    ];

    /// <summary>What a navigator gives the ship.</summary>
    public static void AddNavigator(BuffController buffs, int table, int kind, int level)
    {
        foreach (var stat in TableShipMateStatInfo.Instance.Get(kind)?.listStatBuffInfos ?? [])
            if (TableBuffElemInfo.Instance.Get((int)stat.lBuffUID) is { } elem)
                buffs.CreateBuff(table, elem.buffProperty, (long)TableBuffElemInfo.Instance.MakeQuantity(elem, level, true), elem.calcType);
    }

    /// <summary>The buff that a blessing of each stat gives; others have none.</summary>
    public static readonly Dictionary<eSTAT_SHIP, Func<int>> BlessingBuffs = new()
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

    /// <summary>What the ship has by itself, ready to be buffed.</summary>
    public static MultiStatTable Of(NrShipDataInfo row)
    {
        var stats = new MultiStatTable();
        foreach (var (key, value, buffs) in All)
        {
            stats[(int)key] = value(row);
            stats.SetStatKinds((int)key, buffs(row));
        }
        return stats;
    }

    const int ShipBuffs = (int)eBUFF_CONTENTS_TYPE.BUFF_SHIP_LEVEL;

    /// <summary>What a ship has with her level, her upgrades, her navigator and all that buffs her lord.</summary>
    /// <param name="more">Adds what else makes her better to that table.</param>
    public static MultiStatTable Of(NrShipDataInfo row, long ship, long lord, BuffTable lords, IEnumerable<KeyValuePair<int, int>> upgrades,
        (int Kind, int Level) navigator, Action<BuffController, int>? more = null)
    {
        var (owner, buffs) = ((int)eBUFF_OWNERTYPE.SHIP, new BuffController(ship, (int)eBUFF_OWNERTYPE.SHIP));
        buffs.AttachToAffectedTable(lords);
        buffs.CreateTable(ShipBuffs);
        buffs.AttachToAffectedTable(ShipBuffs);
        buffs.AddBuffs(ShipBuffs, TableBuffElemInfo.Instance.MakeBuffUnits(ship, owner, row.shipLevel, row.levelBuffElems));
        foreach (var (kind, level) in upgrades)
            if (TableShipUpgradeInfo.Instance.Get(kind, level) is { } upgrade)
                buffs.AddBuffs(ShipBuffs, TableBuffElemInfo.Instance.MakeBuffUnits(ship, owner, level, upgrade.buffElems));
        more?.Invoke(buffs, ShipBuffs);
        if (navigator.Kind > 0) AddNavigator(buffs, ShipBuffs, navigator.Kind, navigator.Level);
        var stats = Of(row);
        stats.ApplyTotal(buffs.afftectedTable, new BuffPredShipDefault().Option(ship, lord, 0, 0));
        return stats;
    }
}
