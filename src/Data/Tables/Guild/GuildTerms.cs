namespace GaleHarbour;

/// <summary>What an alliance may ask of who wants to join.</summary>
public static class GuildTerms
{
    /// <summary>What members bring things for.</summary>
    public const byte ForHouses = 1, ForLearning = 2;
    /// <summary>Points for the prices of a city that another member has told of.</summary>
    public const int PriceOfPrices = 150;

    /// <summary>Higher castles than the highest that can be built would shut everybody out.</summary>
    public static bool Can(int castle, int power) => castle >= 0 && castle <= HighestCastle
        && power >= 0 && power <= TableConstData.Instance.CONST_GUILD_JOIN_CONDITION_MAX_BATTLEPOWER;

    public static int HighestCastle =>
        TableBuildingInfo.Instance.Get(GameDefine.KIND_BUILD_CASTLE)?.listLevelData.Select(step => step.buildingLevel)
            .DefaultIfEmpty().Max() ?? 0;
}
