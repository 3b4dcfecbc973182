namespace GaleHarbour;

// Stats with their buffs, upgrades, level and battle power.
public sealed partial class Ship
{
    /// <summary>Keys of the stat tables.</summary>
    public enum eSTAT_SHIP
    {
        STAT_SHIP_MAX_LOADAGE = 1001, STAT_SHIP_GUNPOWER_TO_SHIP, STAT_SHIP_GUNPOWER_TO_TROOP, STAT_SHIP_FIRESPEED, STAT_SHIP_ARMOR,
        STAT_SHIP_MAX_DURABILITY, STAT_SHIP_SAIL_SPEED, STAT_SHIP_TURNING, STAT_SHIP_GUNPOWDER_CAPACITY,
        STAT_SHIP_FOCUS_AIM = 1100, STAT_SHIP_COLLECT_ISLE_SPEED, STAT_SHIP_MONSTER_ADDITIONAL_REWARD,
        STAT_SHIP_CABIN = 2001, STAT_SHIP_MAX_UPGRADE_LEVEL, STAT_SHIP_MAX_UPGRADE_POINT,
        STAT_SHIP_CUR_DURABILITY = 3001,
        STAT_SHIP_STAMINA = 4001, STAT_SHIP_STAMINA_TIME,
        STAT_SHIP_CRITICAL_RATE = 5001, STAT_SHIP_CRITICAL_POWER_RATE,
    }

    public BuffController buffController { get; private set; } = new();
    public readonly Dictionary<int, SHIP_UPGRADEINFO> m_upgradeInfoDic = [];
    public int UsedUpgradePoint { get; set; }
    public int RemainedUpgradePoint => Pending.Value<int>();

    // The table's value, and what the player's and the ship's buffs make of it
    public int baseMaxLoadage => Pending.Value<int>();
    public int buffedMaxLoadage => Pending.Value<int>();
    public int baseGunPowerToShip => Pending.Value<int>();
    public int buffedGunPowerToShip => Pending.Value<int>();
    public int baseGunPowerToTroop => Pending.Value<int>();
    public int buffedGunPowerToTroop => Pending.Value<int>();
    public int baseFireSpeed => Pending.Value<int>();
    public int buffedFireSpeed => Pending.Value<int>();
    public int baseArmor => Pending.Value<int>();
    public int buffedArmor => Pending.Value<int>();
    public int baseMaxDurability => Pending.Value<int>();
    public int buffedMaxDurability => Pending.Value<int>();
    public int buffedCurDurability => Pending.Value<int>();
    public int baseSailSpeed => Pending.Value<int>();
    public int buffedSailSpeed => Pending.Value<int>();
    public int baseTurn => Pending.Value<int>();
    public int buffedTurn => Pending.Value<int>();
    public int baseGunPowderCapacity => Pending.Value<int>();
    public int buffedGunPowderCapacity => Pending.Value<int>();
    public int baseCabin => Pending.Value<int>();
    public int buffedCabin => Pending.Value<int>();
    public int baseMaxUpgradeLevel => Pending.Value<int>();
    public int buffedMaxUpgradeLevel => Pending.Value<int>();
    public int baseMaxUpgradePoint => Pending.Value<int>();
    public int buffedMaxUpgradePoint => Pending.Value<int>();
    public double durabilityRatio => baseMaxDurability > 0 ? (double)baseCurDurability / baseMaxDurability : 0;

    public void RefreshShipInfo() => Pending.Do();
    public void InitCalcDuability() => Pending.Do();

    public void SetShipUpgradeInfo(int upgradeKind, int upgradeLevel) => Pending.Do();
    public SHIP_UPGRADEINFO? GetShipUpgradeInfo(int kind) => m_upgradeInfoDic.GetValueOrDefault(kind);
    public SHIP_UPGRADEINFO? GetShipUpgradeInfo_FromKindGroup(int kindGroup) => Pending.Value<SHIP_UPGRADEINFO>();
    public void RefreshShipUpgrades(bool updateNow = true) => Pending.Do();
    public void SetCurrentUpgradeLevel(int level) => Pending.Do();
    public void ShipUpgradeKindUp() => Pending.Do();
    public void SetReallyUsedUpgradePoint() => Pending.Do();
    /// <summary>How many upgrade levels a tier-up keeps.</summary>
    public int GetUpGradeAsset(int succeedtier, int tierKind, int level) => Pending.Value<int>();

    public void SetCurLevel(int level, bool forceUpdate = true) => Pending.Do();
    public bool SetCurDurability(int pureDurability, bool forceUpdate = true) => Pending.Value<bool>();

    public int GetBattlePower(bool IsUser = false) => Pending.Value<int>();
    public int GetCriticalRateCurrentStat() => Pending.Value<int>();
    public int GetCriticalPowerRateCurrentStat() => Pending.Value<int>();
    public int GetCiriticalRateBaseStat() => Pending.Value<int>();
    public int GetCiriticalPowerRateBaseStat() => Pending.Value<int>();
    public int GetCriticalRateBuffedStat() => Pending.Value<int>();
    public int GetCriticalPowerRateBuffedStat() => Pending.Value<int>();
}
