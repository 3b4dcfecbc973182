using static GaleHarbour.GameDefine.eEVENTCONDITION_TYPE;

namespace GaleHarbour;

/// <summary>
/// What a day or secret orders ask for takes as long at every castle. The tables say it for a young harbour; harvests and orders of troops
/// grow with the houses, so more of them is asked for. A fight, a haul or a research stays one.
/// </summary>
public static class GrownGoal
{
    /// <summary>A grown harbour has more fields, too.</summary>
    const double MoreFields = 1.25;
    /// <summary>From this castle on barracks train more at a time than a young one's.</summary>
    const double FirstBarracks = 10;

    public static long At(int castle, int condition, long target) => (GameDefine.eEVENTCONDITION_TYPE)condition switch
    {
        COLLECT_BREAD or COLLECT_WOOD or COLLECT_SILVER => GrownGift.Even(target * Math.Pow(GrownGift.MoreAt(castle), MoreFields)),
        RECRUIT_UNIT or HEAL_UNIT => GrownGift.Even(target * Math.Max(1, castle / FirstBarracks)),
        _ => target,
    };
}
