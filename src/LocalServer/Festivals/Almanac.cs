using System.Net;

namespace GaleHarbour.Server;

/// <summary>The page that players read in their browser: what each of the next days brings.</summary>
static class Almanac
{
    const int Days = 7, DaySeconds = 86400;

    public static string Page(long now)
    {
        var today = now / DaySeconds;
        var page = new System.Text.StringBuilder("<!doctype html><meta charset=utf-8><title>The Harbour Almanac</title>"
            + "<body style='font:18px/1.5 sans-serif;max-width:40em;margin:3em auto;padding:0 1em;color:#3d2f26;background:#f3e6cb'>"
            + "<h1>The Harbour Almanac</h1><p>What is on, as far as anybody can tell. Days begin at midnight by the harbour's clock.");
        for (var day = today; day < today + Days; day++)
        {
            var name = day == today ? "Today" : day == today + 1 ? "Tomorrow"
                : $"{DateTimeOffset.FromUnixTimeSeconds(day * DaySeconds).DayOfWeek}";
            page.Append($"<h2>{name}</h2>");
            foreach (var festival in FestivalCalendar.At(day * DaySeconds).Where(festival => IsNew(festival, day, today)))
                page.Append($"<p><b>{Say(festival.Name)}.</b> {Say($"{festival.Name}_HELP", $"{festival.Values.ElementAtOrDefault(2):N0}")}"
                    + (About(festival) is not "" and var what ? $" <i>{what}.</i>" : ""));
        }
        return $"{page}";
    }

    /// <summary>The race of each day, and what lasts a week on its first day.</summary>
    static bool IsNew(Festival festival, long day, long today) => festival.Group switch
    {
        FestivalCalendar.Today => festival.Start == day * DaySeconds,
        FestivalCalendar.ThisWeek => day == today || festival.Start == day * DaySeconds,
        _ => false,
    };

    /// <summary>The house, field, thing or package that it is about this time.</summary>
    static string About(Festival festival) =>
        string.Join(", ", festival.Targets.Select(target => Name(festival.Type, (int)target)).Where(name => name != ""));

    static string Name(eCOMBINE_EVENT_TYPE type, int target) => type switch
    {
        eCOMBINE_EVENT_TYPE.EVENT_DECREASE_BUILD => Say(TableBuildingInfo.Instance.Get(target)?.buildingName ?? ""),
        eCOMBINE_EVENT_TYPE.EVENT_DECREASE_RESEARCH => WebUtility.HtmlEncode(
            TableRoyalSocietyUIInfo.Instance.GetAll().Values.FirstOrDefault(row => (int)row._group == target)?.GetGroupName2() ?? ""),
        eCOMBINE_EVENT_TYPE.EVENT_USE_ITEM => Say(TableItemInfo.Instance.Get(target)?.itemName ?? ""),
        _ => Say(TableShopPackageInfo.Instance.Get(target)?.Title ?? ""),
    };

    static string Say(string key, string first = "") =>
        WebUtility.HtmlEncode(NTextManager.Instance.GetText(key).Replace("{0}", first).Replace('\n', ' '));
}
