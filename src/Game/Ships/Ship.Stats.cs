namespace GaleHarbour;

// Stats with their buffs, upgrades, level and battle power.
public sealed partial class Ship
{
    MultiStatTable _base = new(), _buffed = new();
    /// <summary>What had changed when the stats were worked out; see <see cref="OwnShips.Changes"/>.</summary>
    int _workedOutAt = Stale;
    const int Stale = -1, Shown = -2;

    MultiStatTable Base => Worked()._base;
    MultiStatTable Buffed => Worked()._buffed;

    public readonly Dictionary<int, SHIP_UPGRADEINFO> m_upgradeInfoDic = [];
    public int UsedUpgradePoint { get; set; }
    /// <summary>Points that the crew has earned for the ship.</summary>
    public int m_gainedUpgradePointByCrew;
    public int RemainedUpgradePoint => Math.Max(0, buffedMaxUpgradePoint + m_gainedUpgradePointByCrew - UsedUpgradePoint);

    // The table's value, and what the player's and the ship's buffs make of it
    public int baseMaxLoadage => Stat(Base, eSTAT_SHIP.STAT_SHIP_MAX_LOADAGE);
    public int buffedMaxLoadage => Stat(Buffed, eSTAT_SHIP.STAT_SHIP_MAX_LOADAGE);
    public int baseGunPowerToShip => Stat(Base, eSTAT_SHIP.STAT_SHIP_GUNPOWER_TO_SHIP);
    public int buffedGunPowerToShip => Stat(Buffed, eSTAT_SHIP.STAT_SHIP_GUNPOWER_TO_SHIP);
    public int baseGunPowerToTroop => Stat(Base, eSTAT_SHIP.STAT_SHIP_GUNPOWER_TO_TROOP);
    public int buffedGunPowerToTroop => Stat(Buffed, eSTAT_SHIP.STAT_SHIP_GUNPOWER_TO_TROOP);
    public int baseFireSpeed => Stat(Base, eSTAT_SHIP.STAT_SHIP_FIRESPEED);
    public int buffedFireSpeed => Stat(Buffed, eSTAT_SHIP.STAT_SHIP_FIRESPEED);
    public int baseArmor => Stat(Base, eSTAT_SHIP.STAT_SHIP_ARMOR);
    public int buffedArmor => Stat(Buffed, eSTAT_SHIP.STAT_SHIP_ARMOR);
    public int baseMaxDurability => Stat(Base, eSTAT_SHIP.STAT_SHIP_MAX_DURABILITY);
    public int buffedMaxDurability => Stat(Buffed, eSTAT_SHIP.STAT_SHIP_MAX_DURABILITY);
    /// <summary>A sound ship has all that buffs give her, a sunken one nothing of it.</summary>
    public int buffedCurDurability => baseCurDurability < 1 ? 0 : Math.Max(1, (int)Math.Round(durabilityRatio * buffedMaxDurability));
    public int baseSailSpeed => Stat(Base, eSTAT_SHIP.STAT_SHIP_SAIL_SPEED);
    public int buffedSailSpeed => Stat(Buffed, eSTAT_SHIP.STAT_SHIP_SAIL_SPEED);
    public int baseTurn => Stat(Base, eSTAT_SHIP.STAT_SHIP_TURNING);
    public int buffedTurn => Stat(Buffed, eSTAT_SHIP.STAT_SHIP_TURNING);
    public int baseGunPowderCapacity => Stat(Base, eSTAT_SHIP.STAT_SHIP_GUNPOWDER_CAPACITY);
    public int buffedGunPowderCapacity => Stat(Buffed, eSTAT_SHIP.STAT_SHIP_GUNPOWDER_CAPACITY);
    public int baseCabin => Stat(Base, eSTAT_SHIP.STAT_SHIP_CABIN);
    public int buffedCabin => Stat(Buffed, eSTAT_SHIP.STAT_SHIP_CABIN);
    public int baseMaxUpgradeLevel => Stat(Base, eSTAT_SHIP.STAT_SHIP_MAX_UPGRADE_LEVEL);
    public int buffedMaxUpgradeLevel => Stat(Buffed, eSTAT_SHIP.STAT_SHIP_MAX_UPGRADE_LEVEL);
    public int baseMaxUpgradePoint => Stat(Base, eSTAT_SHIP.STAT_SHIP_MAX_UPGRADE_POINT);
    public int buffedMaxUpgradePoint => Stat(Buffed, eSTAT_SHIP.STAT_SHIP_MAX_UPGRADE_POINT);
    public double durabilityRatio => baseMaxDurability > 0 ? (double)baseCurDurability / baseMaxDurability : 0;

    static int Stat(MultiStatTable table, eSTAT_SHIP key) => (int)PublicMethod.REVISE_STAT(table[(int)key]);

    /// <summary>Something about her has changed: her stats are worked out anew when somebody looks.</summary>
    public void ShipUpdateStats() => _workedOutAt = Stale;

    Ship Worked()
    {
        var changes = User.Instance.Ships.Changes;
        if (_workedOutAt == changes || _workedOutAt == Shown || GetShipInfo is not { } row) return this;
        _workedOutAt = changes;
        _base = ShipStats.Of(row);
        _buffed = User.Instance.Strength.StatsOf(Fitted);
        return this;
    }

    /// <summary>A stat with all that works on it, and how much of that is not her own.</summary>
    public (int Value, int Bonus) Stat(eSTAT_SHIP key) => (Stat(Buffed, key), Stat(Buffed, key) - Stat(Base, key));

    /// <summary>Shows the ship with stats that the caller has worked out.</summary>
    public void ForceStatSetting(MultiStatTable stats)
    {
        _base.Copy(stats);
        _buffed.Copy(stats);
        _workedOutAt = Shown;
    }

    public void SetShipUpgradeInfo(int upgradeKind, int upgradeLevel)
    {
        if (!m_upgradeInfoDic.TryGetValue(upgradeKind, out var upgrade))
            m_upgradeInfoDic[upgradeKind] = upgrade = new() { ShipUID = shipUID, UpgradeKind = upgradeKind };
        upgrade.UpgradeLevel = upgradeLevel;
        ShipUpdateStats();
    }

    public SHIP_UPGRADEINFO? GetShipUpgradeInfo(int kind) => m_upgradeInfoDic.GetValueOrDefault(kind);
    public SHIP_UPGRADEINFO? GetShipUpgradeInfo_FromKindGroup(int kindGroup) =>
        m_upgradeInfoDic.Values.FirstOrDefault(upgrade => TableShipUpgradeInfo.Instance.Get(upgrade.UpgradeKind)?.kindGroup == kindGroup);

    /// <summary>Lets the upgrades work on the stats.</summary>
    public void RefreshShipUpgrades()
    {
        SetReallyUsedUpgradePoint();
        ShipUpdateStats();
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
        UsedUpgradePoint = TableShipUpgradeInfo.PointsPerLevel * m_upgradeInfoDic.Values.Sum(upgrade => upgrade.UpgradeLevel);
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
        before.Copy(Buffed);
        change();
        foreach (var (key, _, _) in ShipStats.All) gains[(int)key] = Stat(Buffed, key) - Stat(before, key);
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
