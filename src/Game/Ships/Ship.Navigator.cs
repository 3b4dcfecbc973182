namespace GaleHarbour;

// Her navigator, and her critical hits.
public sealed partial class Ship
{
    static bool MatesCount => GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_SHIP_MATE_STAT);

    public int GetCriticalRateCurrentStat() => Stat(Buffed, eSTAT_SHIP.STAT_SHIP_CRITICAL_RATE);
    public int GetCriticalPowerRateCurrentStat() => Stat(Buffed, eSTAT_SHIP.STAT_SHIP_CRITICAL_POWER_RATE);
    public int GetCiriticalRateBaseStat() => Stat(Base, eSTAT_SHIP.STAT_SHIP_CRITICAL_RATE);
    public int GetCiriticalPowerRateBaseStat() => Stat(Base, eSTAT_SHIP.STAT_SHIP_CRITICAL_POWER_RATE);
    public int GetCriticalRateBuffedStat() => GetCriticalRateCurrentStat() - GetCiriticalRateBaseStat();
    public int GetCriticalPowerRateBuffedStat() => GetCriticalPowerRateCurrentStat() - GetCiriticalPowerRateBaseStat();

    /// <summary>Whoever steers her.</summary>
    ShipMate? Navigator => MatesCount && shipMateID > 0
        && User.Instance.Navigators.GetShipMateByUID(shipMateID) is { level: > 0 } mate && mate.mateKind == shipMateKind ? mate : null;
}
