namespace GaleHarbour.Server;

/// <summary>
/// Why an order is refused: short names for the results that orders share, and those that mean something with an order alone.
/// </summary>
public static class Refusal
{
    public const int
        None = (int)eRESULT.R_OK, Unknown = (int)eRESULT.R_FAIL_COMMON_WRONG_REQ,
        Bread = (int)eRESULT.R_FAIL_LACK_BREAD, Wood = (int)eRESULT.R_FAIL_LACK_WOOD, Silver = (int)eRESULT.R_FAIL_LACK_SILVER,
            Gold = (int)eRESULT.R_FAIL_LACK_GOLD,
        Item = (int)eRESULT.R_FAIL_PRODUCT_CONDITION_ITEM, Condition = (int)eRESULT.R_FAIL_BUILD_CONDITION,
            Limit = (int)eRESULT.R_FAIL_BUILD_CONDITION_POSSESSION_LIMIT,
        Working = (int)eRESULT.R_FAIL_ALREADY_WORK, NoWorker = (int)eRESULT.R_FAIL_WORKSLOT_FULL,
            NoResearch = (int)eRESULT.R_FAIL_FORGE_RSSKILL_LEVEL,
        NoPlate = (int)eRESULT.R_FAIL_NOT_ENOUGH_BUILDING_PLATE;

    public const int Full = (int)eRESULT.R_FAIL_OVER_LIMIT_COUNT;

    public const int
        NoSpeedUp = OrderResult.NotYet, NotYet = OrderResult.NotYet, Researching = OrderResult.IsResearching,
        Later = OrderResult.StillInTheWay,
        NoArms = OrderResult.NoParts, Purse = -20;
}
