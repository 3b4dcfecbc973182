namespace GaleHarbour;

// Stats with their buffs, upgrades, level and battle power.
public sealed partial class Ship
{
    const int LevelBuffs = (int)eBUFF_CONTENTS_TYPE.BUFF_SHIP_LEVEL, UpgradeBuffs = (int)eBUFF_CONTENTS_TYPE.BUFF_SHIP_UPGRADE;
    /// <summary>What each level of an upgrade takes of the ship's points.</summary>
    const int PointsPerLevel = 200;

    MultiStatTable _base = new();
    int _upgradeCap;
    readonly MultiStatTable _buffed = new();

    public BuffController buffController { get; private set; } = new();
    public readonly Dictionary<int, SHIP_UPGRADEINFO> m_upgradeInfoDic = [];
    public int UsedUpgradePoint { get; set; }
    /// <summary>Points that the crew has earned for the ship.</summary>
    public int m_gainedUpgradePointByCrew;
    public int RemainedUpgradePoint => Math.Max(0, buffedMaxUpgradePoint + m_gainedUpgradePointByCrew - UsedUpgradePoint);

    // The table's value, and what the player's and the ship's buffs make of it
    public int baseMaxLoadage => Stat(_base, eSTAT_SHIP.STAT_SHIP_MAX_LOADAGE);
    public int buffedMaxLoadage => Stat(_buffed, eSTAT_SHIP.STAT_SHIP_MAX_LOADAGE);
    public int baseGunPowerToShip => Stat(_base, eSTAT_SHIP.STAT_SHIP_GUNPOWER_TO_SHIP);
    public int buffedGunPowerToShip => Stat(_buffed, eSTAT_SHIP.STAT_SHIP_GUNPOWER_TO_SHIP);
    public int baseGunPowerToTroop => Stat(_base, eSTAT_SHIP.STAT_SHIP_GUNPOWER_TO_TROOP);
    public int buffedGunPowerToTroop => Stat(_buffed, eSTAT_SHIP.STAT_SHIP_GUNPOWER_TO_TROOP);
    public int baseFireSpeed => Stat(_base, eSTAT_SHIP.STAT_SHIP_FIRESPEED);
    public int buffedFireSpeed => Stat(_buffed, eSTAT_SHIP.STAT_SHIP_FIRESPEED);
    public int baseArmor => Stat(_base, eSTAT_SHIP.STAT_SHIP_ARMOR);
    public int buffedArmor => Stat(_buffed, eSTAT_SHIP.STAT_SHIP_ARMOR);
    public int baseMaxDurability => Stat(_base, eSTAT_SHIP.STAT_SHIP_MAX_DURABILITY);
    public int buffedMaxDurability => Stat(_buffed, eSTAT_SHIP.STAT_SHIP_MAX_DURABILITY);
    /// <summary>A sound ship has all that buffs give her, a sunken one nothing of it.</summary>
    public int buffedCurDurability => baseCurDurability < 1 ? 0 : Math.Max(1, (int)Math.Round(durabilityRatio * buffedMaxDurability));
    public int baseSailSpeed => Stat(_base, eSTAT_SHIP.STAT_SHIP_SAIL_SPEED);
    public int buffedSailSpeed => Stat(_buffed, eSTAT_SHIP.STAT_SHIP_SAIL_SPEED);
    public int baseTurn => Stat(_base, eSTAT_SHIP.STAT_SHIP_TURNING);
    public int buffedTurn => Stat(_buffed, eSTAT_SHIP.STAT_SHIP_TURNING);
    public int baseGunPowderCapacity => Stat(_base, eSTAT_SHIP.STAT_SHIP_GUNPOWDER_CAPACITY);
    public int buffedGunPowderCapacity => Stat(_buffed, eSTAT_SHIP.STAT_SHIP_GUNPOWDER_CAPACITY);
    public int baseCabin => Stat(_base, eSTAT_SHIP.STAT_SHIP_CABIN);
    public int buffedCabin => Stat(_buffed, eSTAT_SHIP.STAT_SHIP_CABIN);
    public int baseMaxUpgradeLevel => Stat(_base, eSTAT_SHIP.STAT_SHIP_MAX_UPGRADE_LEVEL);
    public int buffedMaxUpgradeLevel => Stat(_buffed, eSTAT_SHIP.STAT_SHIP_MAX_UPGRADE_LEVEL);
    public int baseMaxUpgradePoint => Stat(_base, eSTAT_SHIP.STAT_SHIP_MAX_UPGRADE_POINT);
    public int buffedMaxUpgradePoint => Stat(_buffed, eSTAT_SHIP.STAT_SHIP_MAX_UPGRADE_POINT);
    public double durabilityRatio => baseMaxDurability > 0 ? (double)baseCurDurability / baseMaxDurability : 0;

    static int Stat(MultiStatTable table, eSTAT_SHIP key) => (int)PublicMethod.REVISE_STAT(table[(int)key]);

    /// <summary>Works out the stats of a ship that is the player's.</summary>
    public void RefreshShipInfo()
    {
        if (shipUID > 0) ShipUpdateStats();
    }

    public void InitCalcDuability() => ShipUpdateStats();

    /// <summary>Lets the player's buffs reach the ship, and its own level.</summary>
    void BuildBuffDatas()
    {
        buffController = new(shipUID, (int)eBUFF_OWNERTYPE.SHIP);
        buffController.AttachToAffectedTable(User.Instance.buffController.afftectedTable);
        foreach (var table in (ReadOnlySpan<int>)[LevelBuffs, UpgradeBuffs, Blessings, NavigatorBuffs])
        {
            buffController.CreateTable(table);
            buffController.AttachToAffectedTable(table);
        }
    }

    public void ShipUpdateStats()
    {
        if (GetShipInfo is not { } row) return;
        buffController.DeleteAllBuffsIn(LevelBuffs);
        buffController.AddBuffs(LevelBuffs,
            TableBuffElemInfo.Instance.MakeBuffUnits(shipUID, (int)eBUFF_OWNERTYPE.SHIP, shipLevel, row.levelBuffElems));
        TakeNavigatorBuffs();
        _base = ShipStats.Of(row);
        BuffAssistant.GetTotalsOnShip(this, _base, _buffed);
        ApplyCriticalStats();
        if (_upgradeCap == buffedMaxUpgradeLevel) return;   // research has let in better fittings
        _upgradeCap = buffedMaxUpgradeLevel;
        RefreshShipUpgrades();
    }

    /// <summary>A stat with all that works on it, and how much of that is not her own.</summary>
    public (int Value, int Bonus) Stat(eSTAT_SHIP key) => (Stat(_buffed, key), Stat(_buffed, key) - Stat(_base, key));

    /// <summary>Shows the ship with stats that the caller has worked out.</summary>
    public void ForceStatSetting(MultiStatTable stats)
    {
        _base.Copy(stats);
        _buffed.Copy(stats);
    }

    public void SetShipUpgradeInfo(int upgradeKind, int upgradeLevel)
    {
        if (!m_upgradeInfoDic.TryGetValue(upgradeKind, out var upgrade))
            m_upgradeInfoDic[upgradeKind] = upgrade = new() { ShipUID = shipUID, UpgradeKind = upgradeKind };
        upgrade.UpgradeLevel = upgradeLevel;
    }

    public SHIP_UPGRADEINFO? GetShipUpgradeInfo(int kind) => m_upgradeInfoDic.GetValueOrDefault(kind);
    public SHIP_UPGRADEINFO? GetShipUpgradeInfo_FromKindGroup(int kindGroup) =>
        m_upgradeInfoDic.Values.FirstOrDefault(upgrade => TableShipUpgradeInfo.Instance.Get(upgrade.UpgradeKind)?.kindGroup == kindGroup);

    /// <summary>Lets the upgrades work on the stats, each no further than the ship's tier allows.</summary>
    public void RefreshShipUpgrades(bool updateNow = true)
    {
        buffController.DeleteAllBuffsIn(UpgradeBuffs);
        foreach (var upgrade in m_upgradeInfoDic.Values)
        {
            var level = Math.Min(upgrade.UpgradeLevel, buffedMaxUpgradeLevel);
            if (level > 0 && TableShipUpgradeInfo.Instance.Get(upgrade.UpgradeKind, level) is { } row)
                buffController.AddBuffs(UpgradeBuffs,
                    TableBuffElemInfo.Instance.MakeBuffUnits(shipUID, (int)eBUFF_OWNERTYPE.SHIP, level, row.buffElems));
        }
        SetReallyUsedUpgradePoint();
        if (updateNow) ShipUpdateStats();
    }

    /// <summary>Fittings that the ship's new kind does not know become the next of their line.</summary>
    public void ShipUpgradeKindUp()
    {
        SHIP_UPGRADEINFO[] known = [.. m_upgradeInfoDic.Values];
        m_upgradeInfoDic.Clear();
        foreach (var upgrade in known)
        {
            var group = TableShipUpgradeInfo.Instance.Get(upgrade.UpgradeKind)?.kindGroup ?? 0;
            if (GetShipInfo?.upgradeKindGroup.Contains(group) != true) upgrade.UpgradeKind++;
            m_upgradeInfoDic[upgrade.UpgradeKind] = upgrade;
        }
    }

    /// <summary>The ship becomes one of another kind; her fittings stay. Answers by how much her stats have grown.</summary>
    public MultiStatTable SetTierUp(int kind) => Gains(() =>
    {
        (shipKind, m_BlessedCount) = (kind, 0);
        ShipUpgradeKindUp();
        RefreshShipUpgrades();
    });

    public void SetReallyUsedUpgradePoint() =>
        UsedUpgradePoint = PointsPerLevel * m_upgradeInfoDic.Values.Sum(upgrade => upgrade.UpgradeLevel);
    /// <summary>How many upgrade levels a tier-up keeps.</summary>
    public static int GetUpGradeAsset(int succeedtier, int tierKind, int level)
    {
        static List<int>? Costs(int tier) => TableShipUpgradeGoldInfo.Instance.Get(tier)?._listUpgradeGoldCostPerLevel;
        return Costs(tierKind) is { } paid && paid.ElementAtOrDefault(level - 1) is > 0 and var worth && Costs(succeedtier) is { } next
            ? next.Take(paid.Count).Count(cost => cost > 0 && cost <= worth) : 0;
    }

    public void SetCurLevel(int level)
    {
        shipLevel = Math.Max(1, level);
        ShipUpdateStats();
    }

    /// <summary>Raises the ship, and answers by how much its stats have grown.</summary>
    public MultiStatTable RaiseTo(int level) => Gains(() => SetCurLevel(level));

    MultiStatTable Gains(Action change)
    {
        var (before, gains) = (new MultiStatTable(), new MultiStatTable());
        before.Copy(_buffed);
        change();
        foreach (var (key, _, _) in ShipStats.All) gains[(int)key] = _buffed[(int)key] - before[(int)key];
        return gains;
    }

    /// <summary>False when nothing changes.</summary>
    public bool SetCurDurability(int pureDurability)
    {
        if (pureDurability == baseCurDurability) return false;
        baseCurDurability = Math.Clamp(pureDurability, 0, GetShipInfo?.durability ?? int.MaxValue);
        return true;
    }
}
