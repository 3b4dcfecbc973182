using System.Net;

namespace GaleHarbour.Server;

/// <summary>The page that players read in their browser: what each of the next days brings.</summary>
static class Almanac
{
    const int Days = 7;

    public static string Page(long now)
    {
        var today = now / OneDay;
        var page = new System.Text.StringBuilder("<!doctype html><meta charset=utf-8><title>The Harbour Almanac</title>"
            + "<body style='font:18px/1.5 sans-serif;max-width:40em;margin:3em auto;padding:0 1em;color:#3d2f26;background:#f3e6cb'>"
            + "<h1>The Harbour Almanac</h1><p>What is on, as far as anybody can tell. Days begin at midnight by the harbour's clock.");
        for (var day = today; day < today + Days; day++)
        {
            var name = day == today ? "Today" : day == today + 1 ? "Tomorrow"
                : $"{DateTimeOffset.FromUnixTimeSeconds(day * OneDay).DayOfWeek}";
            page.Append($"<h2>{name}</h2>");
            foreach (var festival in FestivalCalendar.At(day * OneDay).Where(festival => IsNew(festival, day, today)))
                page.Append($"<p><b>{Say(festival.Name)}.</b> "
                    + Say($"{festival.Name}_HELP", $"{festival.Values.ElementAtOrDefault(2):N0}",
                        EventAim.Names(festival.Type, festival.Targets))
                    + (festival.Opens > 0 ? $" {Say("UI_MYCITY_RESOURCE_FIELD_MAX_CONDITION_MESSAGE", $"{festival.Opens}")}" : ""));
        }
        return $"{page}";
    }

    /// <summary>The race of each day, and what lasts a week on its first day.</summary>
    static bool IsNew(Festival festival, long day, long today) => festival.Group switch
    {
        FestivalCalendar.Today => festival.Start == day * OneDay,
        FestivalCalendar.ThisWeek => day == today || festival.Start == day * OneDay,
        _ => false,
    };

    static string Say(string key, string first = "", string second = "") =>
        WebUtility.HtmlEncode(NTextManager.Instance.GetText(key).Replace("{0}", first).Replace("{1}", second).Replace('\n', ' '));
}
