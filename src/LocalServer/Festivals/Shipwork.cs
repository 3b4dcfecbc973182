using static GaleHarbour.GameDefine.eEVENTCONDITION_TYPE;

namespace GaleHarbour.Server;

/// <summary>Work on ships is judged by the timber in it, so that nobody excels by Cutters and first fittings.</summary>
static class Shipwork
{
    /// <summary>How much of a ship it was, of one that a harbour with that castle builds; nothing for other deeds.</summary>
    public static double? Share(eEVENTCONDITION_TYPE what, int which, int level, int castle)
    {
        var timber = what switch
        {
            BUILD_SHIP => TableShipInfo.Instance.Get(which, 1)?.Timber,
            UPGRADE_SHIP => TableShipUpgradeInfo.Instance.Get(which, level)?.Timber,
            _ => null,
        };
        return timber is { } loads ? (double)loads / UsualTimber(castle) : null;
    }

    /// <summary>The yard lags behind the castle, and the first day is over soon.</summary>
    static long UsualTimber(int castle)
    {
        const int FirstDay = 10;
        const double Yard = 0.75;
        return TableShipInfo.Instance.BuiltBy((int)(Math.Max(FirstDay, castle) * Yard)).Last().Timber;
    }
}
