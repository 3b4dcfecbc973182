using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>Whoever plunders needs room in his sack, and all the more the weaker the other is.</summary>
public static class Plunder
{
    /// <summary>The Company fills its outposts again only after days, and where servers meet nobody counts.</summary>
    public static bool TakesPoints(bool isOfCompany, bool isAbroad) => !isOfCompany && !isAbroad;

    public static long Cost(eSACK_TARGET_TYPE type, int level, int targetLevel)
    {
        var rules = TableConstData.Instance;
        var ofAlliance = type == eSACK_TARGET_TYPE.RESOURCE_COLLECT_GUILD_OBJECT;
        var power = (ofAlliance ? rules.CONST_GUILD_BUILD_SACK_CONSUME_RATIO : rules.CONST_SACK_CONSUME_RATIO) * 0.0001;
        var worth = ofAlliance ? level * (long)rules.CONST_GUILD_BUILD_SACK_LEVEL_RATIO * 0.0001
            : level - targetLevel >= rules.CONST_SACK_CONSUME_LEVEL ? level - targetLevel : 0;
        return (long)Math.Floor(worth <= 0 ? 0 : Math.Pow(worth, power)) + rules.CONST_SACK_SAILING_FOR_ATTACK;
    }
}
