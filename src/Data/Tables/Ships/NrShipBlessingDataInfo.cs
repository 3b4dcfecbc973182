namespace GaleHarbour;

/// <summary>What blessing a ship can do and what it costs.</summary>
public sealed class NrShipBlessingDataInfo : ISetRow
{
    [Refers<TableShipInfo>] public int shipKind;
    public int shipTier, shipLevel;
    /// <summary>How many stats a blessing touches.</summary>
    public PAIR_RANGE statCountRange;
    public List<PAIR_RANGE> listBonusRange = [];
    /// <summary>How much a blessing adds to each stat.</summary>
    public PAIR_RANGE specMaxLoadageRange, specDurabilityRange, specGunPowerToShipRange, specGunPowerToTroopRange, specFireSpeedRange,
        specArmorRange, specSpeedRange, specTurnRange, specGunpowderRange;
    public long needGoldBase, needGoldMax, needGoldRatio, bonusMinBase, bonusMinMax, bonusMinRatio;

    public void SetData(Row row) => row.Cells()
        .To(ref shipKind).To(ref shipTier).To(ref shipLevel).To(ref statCountRange.minimum)
        .To(ref statCountRange.maximum).Pairs(ref listBonusRange, (minimum, maximum) => new(minimum, maximum))
        .Pair(ref specMaxLoadageRange.minimum, ref specMaxLoadageRange.maximum)
        .Pair(ref specDurabilityRange.minimum, ref specDurabilityRange.maximum)
        .Pair(ref specGunPowerToShipRange.minimum, ref specGunPowerToShipRange.maximum)
        .Pair(ref specGunPowerToTroopRange.minimum, ref specGunPowerToTroopRange.maximum)
        .Pair(ref specFireSpeedRange.minimum, ref specFireSpeedRange.maximum)
        .Pair(ref specArmorRange.minimum, ref specArmorRange.maximum)
        .Pair(ref specSpeedRange.minimum, ref specSpeedRange.maximum)
        .Pair(ref specTurnRange.minimum, ref specTurnRange.maximum)
        .Pair(ref specGunpowderRange.minimum, ref specGunpowderRange.maximum).To(ref needGoldBase).To(ref needGoldMax)
        .To(ref needGoldRatio).To(ref bonusMinBase).To(ref bonusMinMax).To(ref bonusMinRatio);

    /// <summary>Stats that can be blessed, and what a ship has of them by herself.</summary>
    public static readonly (eSTAT_SHIP Stat, Func<NrShipDataInfo, int> Base)[] Stats =
    [
        (eSTAT_SHIP.STAT_SHIP_MAX_LOADAGE, ship => ship.maxLoadage), (eSTAT_SHIP.STAT_SHIP_MAX_DURABILITY, ship => ship.durability),
        (eSTAT_SHIP.STAT_SHIP_GUNPOWER_TO_SHIP, ship => ship.specGunPowerToShip),
        (eSTAT_SHIP.STAT_SHIP_GUNPOWER_TO_TROOP, ship => ship.specGunPowerToTroop),
        (eSTAT_SHIP.STAT_SHIP_FIRESPEED, ship => ship.specFireSpeed), (eSTAT_SHIP.STAT_SHIP_ARMOR, ship => ship.specArmor),
        (eSTAT_SHIP.STAT_SHIP_SAIL_SPEED, ship => ship.specSpeed), (eSTAT_SHIP.STAT_SHIP_TURNING, ship => ship.specTurn),
        (eSTAT_SHIP.STAT_SHIP_GUNPOWDER_CAPACITY, ship => ship.specGunpowder),
    ];

    /// <summary>
    /// Whether a blessing can land on a stat. A ship fires one tick sooner or she does not, and no fight takes all her powder: these two
    /// would mostly be gold for nothing.
    /// </summary>
    public static bool IsBlessed(eSTAT_SHIP stat) => Array.Exists(Stats, each => each.Stat == stat)
        && stat is not (eSTAT_SHIP.STAT_SHIP_FIRESPEED or eSTAT_SHIP.STAT_SHIP_GUNPOWDER_CAPACITY);

    /// <summary>The price of one more blessing.</summary>
    public long Gold(int timesBlessed) => Math.Min(needGoldMax, needGoldBase + timesBlessed * needGoldBase * needGoldRatio / 10000);

    /// <summary>What is left of a price in gold, and how many tokens pay the rest. A token gives no change.</summary>
    public static (long Gold, long Tokens) WithTokens(long price, long held)
    {
        var worth = TableConstData.Instance.CONST_MERIDIA_TOKEN_VALUE;
        var tokens = worth < 1 ? 0 : Math.Min(price / worth, held);
        return (price - tokens * worth, tokens);
    }

    /// <summary>What the next blessing brings in all, in hundredths of a percent. Ships that are blessed far enough get more.</summary>
    /// <param name="total">What the ship's blessings add now, in percent.</param>
    /// <param name="raise">What buffs add to the least.</param>
    public (long Least, long Most) Range(int timesBlessed, double total, long raise = 0)
    {
        var bonus = TableShipBlessBonusInfo.Instance.GetByBlessValue(total);
        var most = listBonusRange is [.., var last] ? last.maximum + (bonus?._blessMax ?? 0) : 0;
        if (bonus != null && listBonusRange is [var first, ..]) return (bonus._blessMin + first.minimum, most);
        return (Math.Min(timesBlessed * bonusMinBase * bonusMinRatio / 10000 + Math.Max(bonusMinBase, raise),
            Math.Max(bonusMinMax, raise)), most);
    }

    // The buffs under which the blessed stats count.
    public static int BUFF_UID_MAX_LOADAGE => TableConstData.Instance.CONST_BLESSING_CAPACITY;
    public static int BUFF_UID_DURABILITY => TableConstData.Instance.CONST_BLESSING_ENDURANCE;
    public static int BUFF_UID_GUNPOWERTOSHIP => TableConstData.Instance.CONST_BLESSING_GUNPOWER_SHIP;
    public static int BUFF_UID_GUNPOWERTOTROOP => TableConstData.Instance.CONST_BLESSING_GUNPOWER_TROOP;
    public static int BUFF_UID_FIRESPEED => TableConstData.Instance.CONST_BLESSING_FIRE_SPEED;
    public static int BUFF_UID_ARMOR => TableConstData.Instance.CONST_BLESSING_ARMOR;
    public static int BUFF_UID_SPEED => TableConstData.Instance.CONST_BLESSING_SAIL_SPEED;
    public static int BUFF_UID_TURN => TableConstData.Instance.CONST_BLESSING_TURNING;
    public static int BUFF_UID_GUNPOWDER => TableConstData.Instance.CONST_BLESSING_GUNPOWDER_CAPACITY;
}
