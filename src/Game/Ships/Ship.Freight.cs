namespace GaleHarbour;

// What the ship carries, its blessings and its sails.
public sealed partial class Ship
{
    /// <summary>Stats that can be blessed, and what the ship has of them by itself.</summary>
    static readonly (eSTAT_SHIP Stat, Func<Ship, int> Base)[] _blessed =
    [
        (eSTAT_SHIP.STAT_SHIP_MAX_LOADAGE, ship => ship.baseMaxLoadage), (eSTAT_SHIP.STAT_SHIP_CABIN, ship => ship.baseCabin),
        (eSTAT_SHIP.STAT_SHIP_MAX_DURABILITY, ship => ship.baseMaxDurability),
        (eSTAT_SHIP.STAT_SHIP_GUNPOWER_TO_SHIP, ship => ship.baseGunPowerToShip),
        (eSTAT_SHIP.STAT_SHIP_GUNPOWER_TO_TROOP, ship => ship.baseGunPowerToTroop),
        (eSTAT_SHIP.STAT_SHIP_FIRESPEED, ship => ship.baseFireSpeed), (eSTAT_SHIP.STAT_SHIP_ARMOR, ship => ship.baseArmor),
        (eSTAT_SHIP.STAT_SHIP_SAIL_SPEED, ship => ship.baseSailSpeed),
        (eSTAT_SHIP.STAT_SHIP_TURNING, ship => ship.baseTurn),
        (eSTAT_SHIP.STAT_SHIP_GUNPOWDER_CAPACITY, ship => ship.baseGunPowderCapacity),
    ];

    readonly Dictionary<int, SHIP_BLESSINGINFO> m_blessingInfoDic = [], m_gamebleInfoDic = [];
    readonly SHIP_SAIL_PAINTING _painting = new();

    /// <summary>The load by type and kind.</summary>
    public readonly Dictionary<int, SHIP_FREIGHT_INFO> freightInfoDic = [];

    public static int GetFreightKey(int keyType, int keyKind) => keyType * 1000 + keyKind;
    public SHIP_FREIGHT_INFO? GetTerritoryFreightInfo(int freightType, int freightKind) =>
        freightInfoDic.GetValueOrDefault(GetFreightKey(freightType, freightKind));

    public void SetShipFreightInfo(int freightType, int freightKind, int curLoadage, int maxLoadage)
    {
        var key = GetFreightKey(freightType, freightKind);
        if (!freightInfoDic.TryGetValue(key, out var load))
            freightInfoDic[key] = load = new() { freightType = freightType, freightKind = freightKind };
        (load.curLoadage, load.maxLoadage) = (curLoadage, maxLoadage);
    }

    /// <summary>Counts by kind; a type of 0 or more stands for every type.</summary>
    public int GetFreightCount(int loadageType = -1, int freightKind = -1, bool bMaxCount = false) => freightInfoDic.Values
        .Where(load => (loadageType >= 0 || load.freightType == loadageType) && (freightKind <= 0 || load.freightKind == freightKind))
            .Sum(load => bMaxCount ? load.maxLoadage : load.curLoadage);
    public int GetTotalFreightCount(bool bMaxCount = false) =>
        freightInfoDic.Values.Sum(load => bMaxCount ? load.maxLoadage : load.curLoadage);

    public int GetUnitCount(eUNIT_CLASS_TYPE unitClass = eUNIT_CLASS_TYPE.eUNIT_CLASS_TYPE_NONE) => Troops(unitClass, _ => true);
    public int GetUnitCount(int kind) => GetFreightCount(0, kind);
    public int GetImmortalUnitCount(eUNIT_CLASS_TYPE unitClass = eUNIT_CLASS_TYPE.eUNIT_CLASS_TYPE_NONE) =>
        Troops(unitClass, PublicMethod.IsImmortal);
    public int GetNormalUnitCount(eUNIT_CLASS_TYPE unitClass = eUNIT_CLASS_TYPE.eUNIT_CLASS_TYPE_NONE) =>
        Troops(unitClass, kind => !PublicMethod.IsImmortal(kind));

    int Troops(eUNIT_CLASS_TYPE unitClass, Predicate<int> fits) => freightInfoDic.Values.Where(load => load.freightType == 0
        && fits(load.freightKind)
        && TableBarrackInfo.Instance.Get(load.freightKind) is { } row
            && (unitClass == eUNIT_CLASS_TYPE.eUNIT_CLASS_TYPE_NONE || row.Army_Class == (int)unitClass)).Sum(load => load.curLoadage);

    /// <summary>Some of the troops that belong aboard are missing, or there is room for more.</summary>
    public bool IsNeedOrganize()
    {
        foreach (var load in freightInfoDic.Values)
            if (load.freightType == 0 && load.curLoadage < load.maxLoadage) return true;
        return GetTotalFreightCount() < buffedCabin;
    }

    // ---- blessings

    public void SetShipBlessingInfo(int shipStat, long blessAddUnitValue)
    {
        Store(m_blessingInfoDic, shipStat, blessAddUnitValue);
        ShipUpdateStats();
    }

    public void ClearShipBlessingInfo()
    {
        m_blessingInfoDic.Clear();
        ShipUpdateStats();
    }

    void Store(Dictionary<int, SHIP_BLESSINGINFO> where, int stat, long value)
    {
        if (!where.TryGetValue(stat, out var known)) where[stat] = known = new() { ShipUID = shipUID, BlessingKind = stat };
        known.BlessingValue = (int)value;
    }

    public long GetBlessingUnitValue(int kind) => m_blessingInfoDic.GetValueOrDefault(kind)?.BlessingValue ?? 0;
    /// <summary>How much all blessings together raise the ship's stats.</summary>
    public double GetBlessingValuesForPercent() => Math.Round(Percent(m_blessingInfoDic));
    double Percent(Dictionary<int, SHIP_BLESSINGINFO> blessings) =>
        _blessed.Sum(stat => stat.Base(this) is not 0 and var own && blessings.TryGetValue((int)stat.Stat, out var blessing)
            ? Math.Abs(blessing.BlessingValue * 0.0001 / own) : 0) * 100;

    /// <summary>Unique ships are blessed by the rules of their level.</summary>
    NrShipBlessingDataInfo? BlessingRow => TableShipBlessingInfo.Instance.Get(shipKind, IsUniqueShip ? shipLevel : 1);

    /// <summary>The price of the next blessing.</summary>
    public long GetBlessingGold() =>
        BlessingRow is not { } row ? 0
        : BuffAssistant.GetTotalOnUser_U(row.Gold(m_BlessedCount), eBUFF_STAT_KIND.RESOURCE_SHIP_BLESSING_GOLD);

    // What the next blessing brings, in percent.
    (long Least, long Most) NextBlessing =>
        BlessingRow?.Range(m_BlessedCount, GetBlessingValuesForPercent(),
            BuffAssistant.GetTotalOnUser_U(10000, eBUFF_STAT_KIND.ABILITY_SHIP_BLESSING_MIN_VALUE) - 10000) ?? default;
    public long GetBlessingMinAmount() => NextBlessing.Least / 100;
    public long GetBlessingMaxAmount() => NextBlessing.Most / 100;

    /// <summary>How much of a stat the blessings add, and how much those add that wait to be taken, in percent.</summary>
    public (double Now, double Rolled) GetBlessingShares(eSTAT_SHIP stat)
    {
        var own = Array.Find(_blessed, blessed => blessed.Stat == stat).Base?.Invoke(this) ?? 0;
        return own == 0 ? default : (GetBlessingUnitValue((int)stat) * 0.01 / own, GetGambleUnitValue((int)stat) * 0.01 / own);
    }

    /// <summary>Blessings that were rolled and not yet taken.</summary>
    public void SetGambleBlessingInfo(int blessingKind, long blessingValue) => Store(m_gamebleInfoDic, blessingKind, blessingValue);
    public void ClearGambleBlessingInfo() => m_gamebleInfoDic.Clear();
    public long GetGambleUnitValue(int kind) => m_gamebleInfoDic.GetValueOrDefault(kind)?.BlessingValue ?? 0;
    public double GetGambleValuesForPercent() => Percent(m_gamebleInfoDic);

    // ---- sails

    public void SetShipSailPaintingInfo(long shipid, int pattern, int symbol, int p_color1, int p_color2, int s_color1)
    {
        _painting.i64ShipID = shipid;
        _painting.ui8Pettern = (uint)pattern;
        _painting.ui8Symbol = (uint)symbol;
        _painting.ui8Color[0] = (uint)p_color1;
        _painting.ui8Color[1] = (uint)p_color2;
        _painting.ui8Color[2] = (uint)s_color1;
    }

    /// <summary>How the sails are painted; null when they never were.</summary>
    public SHIP_SAIL_PAINTING? GetShipSailPaintingInfo() => _painting.i64ShipID < 1 ? null : _painting;
}
