namespace GaleHarbour;

// What the navigator gives the ship, and its critical hits.
public sealed partial class Ship
{
    const int NavigatorBuffs = (int)eBUFF_CONTENTS_TYPE.BUFF_MATE_SHIP_STAT;

    /// <summary>Critical hits count in basis points, and navigators raise them by stats of their own.</summary>
    static readonly (eSTAT_SHIP Key, eBUFF_STAT_KIND Own, eBUFF_STAT_KIND ByMate)[] _criticals =
    [
        (eSTAT_SHIP.STAT_SHIP_CRITICAL_RATE, eBUFF_STAT_KIND.BATTLE_SHIP_CRITICAL_RATE, eBUFF_STAT_KIND.MATE_BATTLE_SHIP_CRITICAL_RATE),
        (eSTAT_SHIP.STAT_SHIP_CRITICAL_POWER_RATE, eBUFF_STAT_KIND.BATTLE_SHIP_CRITICAL_DAMAGE_RATE,
            eBUFF_STAT_KIND.MATE_BATTLE_SHIP_CRITICAL_DAMAGE_RATE),
    ];

    static bool MatesCount => GameFramework.Instance.IsContentStateOn(GameFramework.CONTENT_SHIP_MATE_STAT);

    public int GetCriticalRateCurrentStat() => Stat(_buffed, eSTAT_SHIP.STAT_SHIP_CRITICAL_RATE);
    public int GetCriticalPowerRateCurrentStat() => Stat(_buffed, eSTAT_SHIP.STAT_SHIP_CRITICAL_POWER_RATE);
    public int GetCiriticalRateBaseStat() => Stat(_base, eSTAT_SHIP.STAT_SHIP_CRITICAL_RATE);
    public int GetCiriticalPowerRateBaseStat() => Stat(_base, eSTAT_SHIP.STAT_SHIP_CRITICAL_POWER_RATE);
    public int GetCriticalRateBuffedStat() => GetCriticalRateCurrentStat() - GetCiriticalRateBaseStat();
    public int GetCriticalPowerRateBuffedStat() => GetCriticalPowerRateCurrentStat() - GetCiriticalPowerRateBaseStat();

    void TakeNavigatorBuffs()
    {
        buffController.DeleteAllBuffsIn(NavigatorBuffs);
        if (!MatesCount || shipMateID <= 0 || User.Instance.Navigators.GetShipMateByUID(shipMateID) is not { level: > 0 } mate
            || mate.mateKind != shipMateKind) return;
        ShipStats.AddNavigator(buffController, NavigatorBuffs, mate.mateKind, mate.level);
    }

    void ApplyCriticalStats()
    {
        foreach (var (key, own, byMate) in _criticals)
        {
            var plain = (long)_base[(int)key];
            _buffed[(int)key] = plain + Raised(own) + (MatesCount ? Raised(byMate) : 0);

            long Raised(eBUFF_STAT_KIND kind) =>
                buffController.afftectedTable.GetFigure((int)kind, out var figure, BuffAssistant.ShipPred(this))
                ? BuffCalculator.GetAppliedBasisPointByUnitValues(plain, figure) : 0;
        }
    }
}
