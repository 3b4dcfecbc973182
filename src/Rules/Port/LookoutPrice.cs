namespace GaleHarbour;

/// <summary>What the watchtower's next search costs.</summary>
public static class LookoutPrice
{
    /// <param name="extra">Searches that were granted besides the free ones of a day.</param>
    public static long Of(int searched, int free, int extra = 0)
    {
        var rules = TableConstData.Instance;
        return extra > 0 || searched < free ? 0
            : rules.CONST_WATCHTOWER_SEARCH_COST + (searched - free) * (long)rules.CONST_WATCHTOWER_SEARCH_COST_INCREASE;
    }
}
