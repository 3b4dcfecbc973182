namespace GaleHarbour.Server;

/// <summary>What is told at the notice board of the port: the festivals that run.</summary>
sealed class NewsDesk : Desk
{
    const int Minute = 60, Reader = 4;   // newcomers have enough to read

    long[] _newsTold = [];
    long _newsAt;

    internal void TellNews()
    {
        if (LocalServer.Now < _newsAt || Me.Castle.Level < Reader) return;
        _newsAt = LocalServer.Now + Minute;
        var news = FestivalsDesk.Festivals.Where(festival => festival.Runs && festival.Id != FestivalCalendar.WholeWeek
            && At<FestivalsDesk>().IsNews(festival))
            .ToDictionary(festival => festival.Season * 1000L + festival.Id);
        if (_newsTold.SequenceEqual(news.Keys)) return;
        _newsTold = [.. news.Keys];
        Me.ReadNews.RemoveAll(id => !news.ContainsKey(id));
        Send(b => b.GS_ROLLING_READ_LIST_GET_ACK(Me.ReadNews));
        Send(b => b.GS_ROLLING_MESSAGE_NFY([.. news.Select(line => b.ROLLING_DATA(line.Key, NOTICE_OF_EVENT, line.Value.Start,
            line.Value.End, Told(line.Value)))]));
    }

    /// <summary>Its name and the first thing that is said of it.</summary>
    static string Told(Festival festival)
    {
        var texts = NTextManager.Instance;
        var about = ((string[])["_HELP", "_TEXT"]).Select(part => texts.GetText(festival.Name + part))
            .FirstOrDefault(text => !text.Contains(festival.Name));
        return $"[b]{texts.GetText(festival.Name)}[/b]{(about == null ? ""
            : $"\n{about.Split(". ")[0].TrimEnd('.').Replace("{1}", EventAim.Names(festival.Type, festival.Targets))}.")}";
    }

    void GS_ROLLING_READ_SET_REQ(Fb.GS_ROLLING_READ_SET_REQ request) =>
        Me.ReadNews = [.. Me.ReadNews.Union(request.NoticeIdxs.Where(_newsTold.Contains))];

    // ---- what is on, for who comes for the first time on a day

    internal void SendBanners()
    {
        const int Event = 6, Grown = 6;
        var today = LocalServer.Now / OneDay;
        if (Me.GreetedOn == today || Me.Castle.Level < Grown) return;
        Me.GreetedOn = today;
        if (At<ShopDesk>().InTheWindow != null) return;   // one thing a day
        Festival[] all = [.. FestivalsDesk.Fairs.Where(festival => festival.Runs && festival.Picture != "")],
            week = [.. all.Where(festival => festival.Group == FestivalCalendar.ThisWeek)];
        Festival[] told = [.. all.Where(festival => festival.Group == FestivalCalendar.Today), week[today % week.Length]];
        Send(b => b.GS_BANNER_LIST_GET_NFY([.. told.Select((festival, i) => b.BANNER(festival.Id, Event, i,
            $",{festival.Picture},{MainGift(festival)}", festival.Start, festival.End))]));
    }

    static string MainGift(Festival festival) =>
        (festival.Places.FirstOrDefault()?.Gifts ?? festival.Steps.LastOrDefault()?.Gifts) is [var (kind, count), ..]
            ? $"{kind};{count}" : "";

    /// <summary>What the next days bring stands on a page of the web.</summary>
    internal void SendAlmanac() =>
        Send(b => b.GS_WEB_EVENT_INFO_NFY(b.WEB_EVENT_INFO("UI_EVENT_ALMANAC", $"{Server.Places.Web}/plat{PlatformPages.AlmanacPage}", 0,
            int.MaxValue, 1)));
}
