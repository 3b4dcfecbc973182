namespace GaleHarbour;

// What the ship carries, its blessings and its sails.
public sealed partial class Ship
{
    /// <summary>The load by type and kind.</summary>
    public readonly Dictionary<int, SHIP_FREIGHT_INFO> freightInfoDic = [];

    public void SetShipFreightInfo(int freightType, int freightKind, int curLoadage, int maxLoadage, int reminderHP = 0) => Pending.Do();
    public int GetFreightCount(int loadageType = -1, int freightKind = -1, bool bMaxCount = false) => Pending.Value<int>();
    public int GetTotalFreightCount(bool bMaxCount = false) => freightInfoDic.Values.Sum(load => bMaxCount ? load.maxLoadage : load.curLoadage);
    public int GetUnitCount(eUNIT_CLASS_TYPE unitClass = eUNIT_CLASS_TYPE.eUNIT_CLASS_TYPE_NONE) => Pending.Value<int>();
    public int GetUnitCount(int kind) => GetFreightCount(0, kind);
    public int GetImmortalUnitCount(eUNIT_CLASS_TYPE unitClass = eUNIT_CLASS_TYPE.eUNIT_CLASS_TYPE_NONE) => Pending.Value<int>();
    public int GetNormalUnitCount(eUNIT_CLASS_TYPE unitClass = eUNIT_CLASS_TYPE.eUNIT_CLASS_TYPE_NONE) => Pending.Value<int>();

    public void SetShipBlessingInfo(int shipStat, long blessAddUnitValue) => Pending.Do();
    public void ClearShipBlessingInfo() => Pending.Do();
    public long GetBlessingUnitValue(int kind) => Pending.Value<long>();
    public double GetBlessingValuesForPercent() => Pending.Value<double>();
    public long GetBlessingGold() => Pending.Value<long>();
    public long GetBlessingMinAmount() => Pending.Value<long>();
    public long GetBlessingMaxAmount() => Pending.Value<long>();

    /// <summary>Blessings that were rolled and not yet taken.</summary>
    public void SetGambleBlessingInfo(int blessingKind, long blessingValue) => Pending.Do();
    public void ClearGambleBlessingInfo() => Pending.Do();
    public long GetGambleUnitValue(int kind) => Pending.Value<long>();
    public double GetGambleValuesForPercent() => Pending.Value<double>();

    public void SetShipSailPaintingInfo(long shipid, int pattern, int symbol, int p_color1, int p_color2, int s_color1) => Pending.Do();
    /// <summary>How the sails are painted; null when they never were.</summary>
    public SHIP_SAIL_PAINTING? GetShipSailPaintingInfo() => Pending.Value<SHIP_SAIL_PAINTING>();
}
