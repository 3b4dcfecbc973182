namespace GaleHarbour;

/// <summary>Tables by season: a season without rows of its own has those of the last one before it.</summary>
public static class Seasons
{
    public static T? OfSeason<T>(this Dictionary<int, T> seasons, int season) where T : class =>
        seasons.GetValueOrDefault(season) ?? seasons.Where(each => each.Key < season).OrderBy(each => each.Key).LastOrDefault().Value;
}
