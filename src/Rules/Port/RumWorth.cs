namespace GaleHarbour;

/// <summary>What the player gets for rum.</summary>
public static class RumWorth
{
    /// <summary>A third of it goes for each stock; what makes no whole piece of one is added to the next third.</summary>
    /// <param name="castle">A grown harbour's crews want as much of their day's work for it.</param>
    public static (long Bread, long Wood, long Silver) OfThirds(int rum, int castle)
    {
        rum = (int)(rum * GrownGift.MoreAt(castle));
        var (rules, third) = (TableConstData.Instance, rum / 3f);
        var silver = Take(rules.CONST_RUM_EXCHANGE_SILVER_SHOW);
        var wood = Take(rules.CONST_RUM_EXCHANGE_WOOD_SHOW);
        return (Take(rules.CONST_RUM_EXCHANGE_BREAD_SHOW), wood, silver);

        long Take(int rate)
        {
            var worth = third * rate * 0.0001f;
            var whole = (long)worth;
            third += worth - whole;
            return whole;
        }
    }
}
