namespace GaleHarbour;

/// <summary>A kind of ship at one of its levels.</summary>
public sealed class NrShipDataInfo : ISetRow
{
    public const int Built = 2, UniqueShip = 3, Torpedo = 4;

    public int shipKind, shipTier, shipLevel;
    [Refers<TableShipLevelUpRequirementInfo>] public int levelUpRequirementKind;
    [TextKey] public string strName = "";
    public string shipIconName = "";
    public int shipType, shipClass, shipCoolTime, buildShipyardLevel;
    public long breadCost, woodCost, ironCost, silverCost, makeTime;
    /// <summary>The research that opens the kind.</summary>
    [Refers<TableRoyalSocietyInfo>] public KindSet unlockSkill;
    [Refers<TableItemInfo>] public List<KindSet> needItemCannon = [], needItemNormal = [];
    public int repairValue, maxLoadage, specGunPowerToShip, specGunPowerToTroop, specFireSpeed, specArmor;
    public int durability, specSpeed, specTurn, specGunpowder, specPirates, specCriticalRate;
    public int specCriticalPowerRate, specLuck, specUpgradePoint, specAddUpgradePoint, specCannonCnt;
    public float turningRadius;
    public List<int> upgradeKindGroup = [];
    public int upgradeMaxLevel;
    [TextKey] public string explain = "";
    /// <summary>Buffs of the ship at this level, and buffs for its whole fleet.</summary>
    public List<NrBuffElemInfo> levelBuffElems = [], fleetBuffElems = [];
    [TextKey] public string fleetBuffName = "";
    public int recoveryGold, shiptierup_itemkind, shipTierUp_ResourceRate;
    /// <summary>What selling a ship of a grade gives back.</summary>
    public readonly List<CollectGrade> collectionGrades = [];
    public int ship_stamina;
    public long ship_stamina_time;
    public short ship_mate_batch_control;
    /// <summary>The navigators that may board when not all may.</summary>
    [Refers<TableShipMateInfo>] public List<int> ship_mate_batch_able_kind = [];

    public void SetData(Row row)
    {
        row.Cells().To(ref shipKind).To(ref shipTier).To(ref shipLevel).To(ref levelUpRequirementKind).To(ref strName).Skip()
            .To(ref shipIconName).To(ref shipType).To(ref shipClass).To(ref shipCoolTime).To(ref buildShipyardLevel)
            .To(ref breadCost).To(ref woodCost).To(ref ironCost).To(ref silverCost).To(ref makeTime)
            .Pair(ref unlockSkill.kind, ref unlockSkill.count)
            .Pairs(ref needItemCannon, (kind, count) => new(kind, count)).Pairs(ref needItemNormal, (kind, count) => new(kind, count))
            .To(ref repairValue).To(ref maxLoadage).To(ref specGunPowerToShip).To(ref specGunPowerToTroop).To(ref specFireSpeed)
            .To(ref specArmor)
            .To(ref durability).To(ref specSpeed).To(ref specTurn).To(ref specGunpowder).To(ref specPirates).To(ref specCriticalRate)
            .To(ref specCriticalPowerRate).To(ref specLuck).To(ref specUpgradePoint).To(ref specAddUpgradePoint).To(ref specCannonCnt)
            .To(ref turningRadius).To(ref upgradeKindGroup).To(ref upgradeMaxLevel).To(ref explain).To(ref levelBuffElems)
            .To(ref fleetBuffElems)
            .To(ref fleetBuffName).To(ref recoveryGold).To(ref shiptierup_itemkind).To(ref shipTierUp_ResourceRate)
            .Text(out var grades).Text(out var resale).To(ref ship_stamina).To(ref ship_stamina_time).To(ref ship_mate_batch_control)
            .To(ref ship_mate_batch_able_kind);
        SetGrades(grades, resale);
    }

    /// <summary>Grades as in (1:0);(2:0), and at the same places the items of each: (5001:1&amp;5002:2);(5003:3).</summary>
    void SetGrades(string grades, string resale)
    {
        var read = true;
        var kinds = Columns.ToPairs(grades, (grade, _) => grade, Bad.Ends, ref read);
        if (kinds.Count == 0) return;
        foreach (var (place, sale) in resale.Split(TableConst.SEMICOLON, StringSplitOptions.RemoveEmptyEntries).Index())
        {
            var items = Columns.ToPairs<KindSet>(sale, (kind, count) => new(kind, count), Bad.Ends, ref read);
            if (items.Count > 0) collectionGrades.Add(new(kinds.ElementAtOrDefault(place), items));
        }
    }

    public bool IsUniqueShip() => shipType == UniqueShip;

    /// <summary>Cartloads of wood in her hull: what she counts for whoever builds ships to be praised for it.</summary>
    public long Timber => Math.Max(1, woodCost / 100);

    public bool IsMateBatchAble(int mateKind) => ship_mate_batch_control == 0 || ship_mate_batch_able_kind.Contains(mateKind);

    // The stats that buffs on this ship change; those with a tier have a kind of their own for every tier.
    public int GetShipLevelUpTimeStatKind =>
        (int)(IsUniqueShip() ? eBUFF_STAT_KIND.TIME_UNIQUE_SHIP_LEVELUP : eBUFF_STAT_KIND.TIME_NORMAL_SHIP_LEVELUP);
    public int GetShipLevelUpResourceStatKind =>
        (int)(IsUniqueShip() ? eBUFF_STAT_KIND.RESOURCE_UNIQUE_SHIP_LEVELUP : eBUFF_STAT_KIND.RESOURCE_NORMAL_SHIP_LEVELUP);
    public int GetGunPowerShipStatKind => (int)eBUFF_STAT_KIND.BATTLE_SHIP_GUNPOWER_SHIP + shipTier;
    public int GetGunPowerTroopStatKind => (int)eBUFF_STAT_KIND.BATTLE_SHIP_GUNPOWER_TROOP + shipTier;
    public int GetArmorStatKind => (int)eBUFF_STAT_KIND.BATTLE_SHIP_ARMOR + shipTier;
    public int GetMaxEnduranceStatKind => (int)eBUFF_STAT_KIND.BATTLE_SHIP_MAX_ENDURANCE + shipTier;
    public int GetCabinStatKind => (int)eBUFF_STAT_KIND.BATTLE_SHIP_CABIN + shipTier;
    public int GetFireSpeedStatKind => (int)eBUFF_STAT_KIND.BATTLE_SHIP_FIRESPEED;
    public int GetTurningAbilityStatKind => (int)eBUFF_STAT_KIND.BATTLE_SHIP_TURNINGABILITY;
    public int GetCapacityStatKind => (int)eBUFF_STAT_KIND.BATTLE_SHIP_CAPACITY;
    public int GetCapacityGunPowderStatKind => (int)eBUFF_STAT_KIND.BATTLE_SHIP_CAPACITY_GUNPOWDER;
    public int GetFocusAimStatKind => (int)eBUFF_STAT_KIND.BATTLE_SHIP_FOCUS_AIM;
    public int GetUpgradePointStatKind =>
        (int)(IsUniqueShip() ? eBUFF_STAT_KIND.UNIQUE_SHIP_UPGRADE_POINT : eBUFF_STAT_KIND.BATTLE_SHIP_UPGRADE_POINT);
    public int GetMaxUpgradeLevelStatKind => IsUniqueShip() ? 0 : (int)eBUFF_STAT_KIND.AMOUNT_SHIP_MAX_UPGRADE_LEVEL + shipTier;
    public int GetSailSpeedStatKind => (int)eBUFF_STAT_KIND.SPEED_SAIL;
    public int GetCollectIsleSpeedStatKind => (int)eBUFF_STAT_KIND.SPEED_COLLECT_ISLE;
    public int GetMonsterAdditionalRewardStatKind => (int)eBUFF_STAT_KIND.AMOUNT_MONSTER_REWARD;
    public int GetCriticalRateStatKind => (int)eBUFF_STAT_KIND.BATTLE_SHIP_CRITICAL_RATE;
    public int GetCriticalDamageRateStatKind => (int)eBUFF_STAT_KIND.BATTLE_SHIP_CRITICAL_DAMAGE_RATE;
}
