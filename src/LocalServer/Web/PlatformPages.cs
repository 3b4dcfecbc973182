using System.Net;
using System.Text;
using static GaleHarbour.Things;

namespace GaleHarbour.Server;

/// <summary>What the publisher's services would answer: notices, coupons, push messages, texts to read.</summary>
public sealed class PlatformPages(LocalServer server)
{
    const int Unknown = -740;

    public const string AlmanacPage = "/almanac";

    /// <summary>Notices that scroll over the port, with the seconds between two rounds; 0 scrolls always.</summary>
    public List<(string Text, int Interval)> Notices = [("Welcome to Gale Harbour. The lamp is lit, and the neighbours have seen it.",
        OneDay)];

    /// <summary>Coupons and what they bring; each works once for an account.</summary>
    public Dictionary<string, (int Kind, int Count)[]> Coupons = new() { ["FAIRWIND"] = [(SackOfGold, 1), (MasonsHourglass15, 3)] };

    /// <summary>What players read in their browser.</summary>
    static readonly Dictionary<string, (string Title, string Text)> _texts = new()
    {
        ["/community"] = ("The harbour's tavern",
            "Here captains would meet. This server runs on your own machine, so you are the only guest. Somebody has carved a word into the counter: FAIRWIND."),
        ["/help"] =
            ("Help",
                "Your harbour and the key to it lie in {folder}. Copy that folder while the game is closed, and you have a copy of the harbour; put it back, and all is as it was. If a page hangs, sign out and in again: nothing is lost. If the game is slow, switch off lively waves and shadows in the options. What a button does, its round question mark tells, and the guide book has a page for each house."),
        ["/policy"] = ("Terms", "You play on your own machine and owe nobody anything."),
        ["/privacy"] = ("Privacy", "This game runs on your own machine. It sends nothing to anybody."),
        ["/odds"] = ("Chances", "Nothing in this shop is left to chance: you receive all that a page shows."),
    };

    /// <summary>
    /// Notices with a picture, which is one of the pictures below, and the page that a tap on it opens; some are for one day of the week.
    /// </summary>
    public List<(string Title, string Picture, string Opens, DayOfWeek? Day)> PictureNotices = [];

    internal List<(string Title, string Picture, string Opens, DayOfWeek? Day)> PictureNoticesToday =>
        PictureNotices.FindAll(notice => notice.Day is not { } day || day == DateTimeOffset.FromUnixTimeSeconds(LocalServer.Now).DayOfWeek);

    /// <summary>Announcements that are read in a box after the login.</summary>
    public List<string> Letters = [];

    /// <summary>Pictures by their page.</summary>
    public readonly Dictionary<string, Func<byte[]>> Pictures = [];

    /// <returns>Nothing when there is no such page.</returns>
    public byte[]? Answer(string page, IReadOnlyDictionary<string, string> query) => page switch
    {
        "/notice/list" => WebJson.WriteAnswer(new
        {
            status = 1,
            result = new
            {
                count = Notices.Count + Letters.Count,
                notice = Notices.Select(notice => (notice.Text, notice.Interval, Way: NOTICE_ROLLING))
                    .Concat(Letters.Select(text => (Text: text, Interval: 0, Way: 1)))
                    .Select((notice, i) => new
                {
                    idx = i + 1, content = notice.Text, start_date = LocalServer.Now - OneDay, end_date = LocalServer.Now + OneDay,
                    platform = 0, frequency_time = notice.Way, interval = notice.Interval,
                }),
            },
        }),
        "/image-notice/list" => WebJson.WriteAnswer(new
        {
            status = 1,
            result = new { count = PictureNoticesToday.Count,
                imageNotice = PictureNoticesToday.Select((notice, i) =>
                    new { idx = i + 1, title = notice.Title, platform = 0, image_path = Address + notice.Picture, url = notice.Opens == ""
                        ? "" : Address + notice.Opens }) },
        }),
        AlmanacPage => Encoding.UTF8.GetBytes(Almanac.Page(LocalServer.Now)),
        "/coupon/check" => WebJson.WriteAnswer(new { error = new { errorType = "", errorCode = Redeem(query) } }),
        "/friends" => People(query, FriendsDesk.FriendsOf,
            people => new { data = people.Select(friend => new { id = $"{friend.Id}", name = friend.Name }) }),
        "/friends/invite" => People(query, FriendsDesk.StrangersTo,
            people => new { to = people.Take(Asked).Select(friend => $"{friend.Id}") }),
        "/purse" => WebJson.WriteAnswer(new { status = 1, result = new { money = Purse(server.Accounts.Asker(query.GetValueOrDefault("uid"))) } }),
        "/token/alarmOn" or "/token/alarmOff" or "/token/set" => WebJson.WriteAnswer(new { status = 1, result = new { } }),
        _ when _texts.TryGetValue(page.StartsWith(HelpCentre) ? "/help" : page, out var text) =>
            Encoding.UTF8.GetBytes($"<!doctype html><meta charset=utf-8><title>Gale Harbour</title><body style='font:18px sans-serif;max-width:40em;margin:3em auto'><h1>{text.Title}</h1><p>{text.Text.Replace("{folder}", Folder)}"),
        _ => Pictures.GetValueOrDefault(page)?.Invoke(),
    };

    /// <summary>All its pages, of whatever language and subject, say the same here.</summary>
    const string HelpCentre = "/hc/";

    string Address => server.Places.Web + "/plat";

    string Folder => WebUtility.HtmlEncode(server.Folder ?? "the game's data folder");

    /// <summary>So many come when they are asked.</summary>
    const int Asked = 2;

    byte[]? People(IReadOnlyDictionary<string, string> query, Func<Player, IEnumerable<Person>> who,
        Func<IEnumerable<Person>, object> told) =>
        server.Accounts.Asker(query.GetValueOrDefault("uid")) is { } player
            ? WebJson.WriteAnswer(new { status = 1, result = told(who(player)) }) : null;

    /// <summary>What a player can spend in the shop, in hundredths of a crown.</summary>
    static long Purse(Player? player)
    {
        if (player?.Purse is not { } purse) return 0;
        purse.Holds(0);
        return purse.Money;
    }

    int Redeem(IReadOnlyDictionary<string, string> query)
    {
        var code = query.GetValueOrDefault("coupon", "").Trim().ToUpperInvariant();
        if (!Coupons.TryGetValue(code, out var gifts) || server.Accounts.Asker(query.GetValueOrDefault("uid")) is not { } player)
            return Unknown;
        var session = server.SessionOf(player);
        if (!session.At<AccountDesk>().Redeem(code)) return ShopResult.CouponUsed;
        session.At<MailDesk>().Give("SYSTEM_MAIL_COUPON_TITLE", "SYSTEM_MAIL_COUPON_TEXT", 0, gifts);
        return 0;
    }
}
