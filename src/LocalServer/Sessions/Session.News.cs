namespace GaleHarbour.Server;

/// <summary>What is told at the notice board of the port: the festivals that run.</summary>
public sealed partial class Session
{
    const int OfEvent = 2, Minute = 60, Reader = 4;   // newcomers have enough to read

    long[] _newsTold = [];
    long _newsAt;

    void TellNews()
    {
        if (LocalServer.Now < _newsAt || Castle.Level < Reader) return;
        _newsAt = LocalServer.Now + Minute;
        var news = Festivals.Where(festival => festival.Runs && festival.Id != FestivalCalendar.WholeWeek)
            .ToDictionary(festival => festival.Season * 1000L + festival.Id);
        if (_newsTold.SequenceEqual(news.Keys)) return;
        _newsTold = [.. news.Keys];
        Me.ReadNews.RemoveAll(id => !news.ContainsKey(id));
        Send(b => b.GS_ROLLING_READ_LIST_GET_ACK(Me.ReadNews));
        Send(b => b.GS_ROLLING_MESSAGE_NFY([.. news.Select(line => b.ROLLING_DATA(line.Key, OfEvent, line.Value.Start, line.Value.End,
            Told(line.Value)))]));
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

    void GS_ROLLING_READ_SET_REQ(Fb.GS_ROLLING_READ_SET_REQ request) => Me.ReadNews = [.. Me.ReadNews.Union(request.NoticeIdxs.Where(_newsTold.Contains))];
}
