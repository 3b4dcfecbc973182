namespace GaleHarbour;

/// <summary>What the cities that an alliance holds give its members.</summary>
public static class CityGift
{
    /// <summary>From 1 to 3: a city where more people live gives more.</summary>
    public static int LevelOf(long population)
    {
        var rules = TableConstData.Instance;
        if (rules.CONST_TRADE_POPULATION_CHECK < 1) return 1;
        var people = Math.Min(Math.Max(population, rules.CONST_TRADE_POPULATION_MIN), rules.CONST_TRADE_POPULATION_MAX);
        return (int)Math.Clamp((people - 1) / rules.CONST_TRADE_POPULATION_CHECK + 1, 1, 3);
    }

    /// <summary>Of several cities that give the same, only the best counts.</summary>
    public static IEnumerable<(NrTradeCityDataInfo City, int Level)> Counted(IEnumerable<(NrTradeCityDataInfo City, long Population)> held) =>
        held.Where(each => each.City.AffectedGroup > 0).Select(each => (each.City, Level: LevelOf(each.Population)))
            .GroupBy(each => each.City.AffectedGroup).Select(same => same.MaxBy(each => each.Level));
}
