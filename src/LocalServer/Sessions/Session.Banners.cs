namespace GaleHarbour.Server;

/// <summary>Who comes for the first time on a day is told what is on: the race, and one of the things that last all week.</summary>
public sealed partial class Session
{
    void SendBanners()
    {
        const int Event = 6, Grown = 6;
        var today = LocalServer.Now / 86400;
        if (Me.GreetedOn == today || Castle.Level < Grown) return;
        Me.GreetedOn = today;
        if (InTheWindow != null) return;   // one thing a day
        Festival[] all = [.. Fairs.Where(festival => festival.Runs && festival.Picture != "")],
            week = [.. all.Where(festival => festival.Group == FestivalCalendar.ThisWeek)];
        Festival[] told = [.. all.Where(festival => festival.Group == FestivalCalendar.Today), week[today % week.Length]];
        Send(b => b.GS_BANNER_LIST_GET_NFY([.. told.Select((festival, i) => b.BANNER(festival.Id, Event, i,
            $",{festival.Picture},{MainGift(festival)}", festival.Start, festival.End))]));
    }

    static string MainGift(Festival festival) =>
        (festival.Places.FirstOrDefault()?.Gifts ?? festival.Steps.LastOrDefault()?.Gifts) is [var (kind, count), ..] ? $"{kind};{count}" : "";

    public const string AlmanacPage = "/almanac";

    /// <summary>What the next days bring stands on a page of the web.</summary>
    void SendAlmanac() => Send(b => b.GS_WEB_EVENT_INFO_NFY(b.WEB_EVENT_INFO("UI_EVENT_ALMANAC", $"{_server.Places.Web}/plat{AlmanacPage}",
        0, int.MaxValue, 1)));
}
