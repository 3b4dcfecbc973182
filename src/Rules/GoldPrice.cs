namespace GaleHarbour;

/// <summary>What gold can replace, and how much of it that takes.</summary>
public static class GoldPrice
{
    /// <summary>Gold for an amount of one kind, not rounded; -1 for a negative amount.</summary>
    public static double Of(GameDefine.eEXCHANGE_GOLD_TO kind, double amount)
    {
        var rules = TableConstData.Instance;
        return Of(kind switch
        {
            GameDefine.eEXCHANGE_GOLD_TO.EXCHANGE_BREAD => rules.CONST_RESOURCE_VALUE_FOOD_PER_GOLD,
            GameDefine.eEXCHANGE_GOLD_TO.EXCHANGE_WOOD => rules.CONST_RESOURCE_VALUE_WOOD_PER_GOLD,
            GameDefine.eEXCHANGE_GOLD_TO.EXCHANGE_IRON => rules.CONST_RESOURCE_VALUE_IRON_PER_GOLD,
            GameDefine.eEXCHANGE_GOLD_TO.EXCHANGE_SILVER => rules.CONST_RESOURCE_VALUE_SILVER_PER_GOLD,
            GameDefine.eEXCHANGE_GOLD_TO.EXCHANGE_TIMESEC => rules.CONST_TIME_VALUE_PER_GOLD,
            _ => 0,
        }, amount);
    }

    /// <summary>Another name for the lord; a castle that is whole at once, and burns no longer.</summary>
    public const int NewName = 100, WholeCastle = 100;

    /// <summary>A ship's fitting goes back a level.</summary>
    public static int OfOlderFitting => Math.Max(500, TableConstData.Instance.CONST_SHIP_DOWNGRADE_GOLD);

    /// <summary>Gold for seconds of crafting.</summary>
    public static double OfCrafting(double seconds) => Of(TableConstData.Instance.CONST_CRAFT_ITEM_TIME_VALUE_PER_GOLD, seconds);

    /// <summary>Other goods at the flotsam market, for the n-th time that day that is not free.</summary>
    public static int OfNewGoods(int times) => 5 * Math.Max(0, times);

    /// <summary>Gold for all that is missing; what there is too much of costs nothing.</summary>
    public static long Of(double bread, double wood, double iron, double silver, double seconds) => (long)Math.Ceiling(
        Math.Max(0, Of(GameDefine.eEXCHANGE_GOLD_TO.EXCHANGE_BREAD, bread))
            + Math.Max(0, Of(GameDefine.eEXCHANGE_GOLD_TO.EXCHANGE_WOOD, wood))
        + Math.Max(0, Of(GameDefine.eEXCHANGE_GOLD_TO.EXCHANGE_IRON, iron))
        + Math.Max(0, Of(GameDefine.eEXCHANGE_GOLD_TO.EXCHANGE_SILVER, silver))
        + Math.Max(0, Of(GameDefine.eEXCHANGE_GOLD_TO.EXCHANGE_TIMESEC, seconds)));

    static double Of(long perGold, double amount) =>
        Math.Abs(amount) <= double.Epsilon ? 0 : amount < 0 ? -1 : perGold <= 0 ? 0 : amount / (perGold * 0.0001);
}
