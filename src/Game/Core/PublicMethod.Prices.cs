namespace GaleHarbour;

// Gold prices, and in whose favour a figure is rounded.
public static partial class PublicMethod
{
    public static long REVISE_FAR_FROM_ZERO(double value) => Revise.FarFromZero(value);
    public static long REVISE_CLOSE_TO_ZERO(double value) => Revise.CloseToZero(value);

    public static long REVISE_REQUIRED(double val) => REVISE_FAR_FROM_ZERO(val);
    public static long REVISE_REWARD(double val) => REVISE_FAR_FROM_ZERO(val);
    public static long REVISE_WAITINGTIME(double val) => REVISE_FAR_FROM_ZERO(val);
    public static long REVISE_STAT(double val) => REVISE_FAR_FROM_ZERO(val);
    public static int REVISE_COMBAT_STAT(double val) => (int)REVISE_FAR_FROM_ZERO(val);
    public static long REVISE_CLOSE_WAITINGTIME(double val) => REVISE_CLOSE_TO_ZERO(val);
    public static long REVISE_CLOSE_STORAGE(double val) => REVISE_CLOSE_TO_ZERO(val);

    /// <summary>Basis points (1/10000) as a factor.</summary>
    public static double BP_RATE(double value) => value * 0.0001;
    public static double BP_TO_PER(int value) => value * 0.01;
    public static double RATE_TO_PER(double value) => value * 100;

    public static GameDefine.eSACK_TARGET_TYPE BattleTypeToSackType(GameDefine.eBattleUserType battleUserType) =>
        battleUserType == GameDefine.eBattleUserType.eBATTLE_USER_GUILD_OBJECT ? GameDefine.eSACK_TARGET_TYPE.RESOURCE_COLLECT_GUILD_OBJECT
            : GameDefine.eSACK_TARGET_TYPE.NORMAL;

    public static double exchange_resource_to_gold(GameDefine.eEXCHANGE_GOLD_TO exchangeType, double amount) =>
        GoldPrice.Of(exchangeType, amount);
    public static long exchange_resource_to_gold(double bread, double wood, double iron, double silver, double timesec) =>
        GoldPrice.Of(bread, wood, iron, silver, timesec);
    public static long exchange_resource_to_gold(GameLogic.Resources.ASSET reqAsset, double timesec) =>
        Bundle(reqAsset, GoldPrice.Of(GameDefine.eEXCHANGE_GOLD_TO.EXCHANGE_TIMESEC, timesec));
    public static double exchange_craftitem_to_gold(double amount) => GoldPrice.OfCrafting(amount);
    public static long exchange_craftitem_to_gold(GameLogic.Resources.ASSET reqAsset, double timesec) =>
        Bundle(reqAsset, GoldPrice.OfCrafting(timesec));

    static long Bundle(GameLogic.Resources.ASSET need, double time) => REVISE_REQUIRED(need.gold
        + GoldPrice.Of(GameDefine.eEXCHANGE_GOLD_TO.EXCHANGE_BREAD, need.bread)
        + GoldPrice.Of(GameDefine.eEXCHANGE_GOLD_TO.EXCHANGE_WOOD, need.wood)
        + GoldPrice.Of(GameDefine.eEXCHANGE_GOLD_TO.EXCHANGE_IRON, need.iron) + GoldPrice.Of(GameDefine.eEXCHANGE_GOLD_TO.EXCHANGE_SILVER,
            need.silver) + time);
}
