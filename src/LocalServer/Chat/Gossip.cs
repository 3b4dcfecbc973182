using System.Text.RegularExpressions;

namespace GaleHarbour.Server;

/// <summary>
/// Lets the neighbours talk: about what is so on this sea, and to whoever speaks to them. A line comes again when all others have been
/// said, however many evenings that takes.
/// </summary>
public sealed partial class Gossip(LocalServer server)
{
    const float FirstWord = 6;
    /// <summary>Seconds between two remarks, and until somebody answers.</summary>
    const int Quiet = 70, Chatty = 160, Quick = 2, Slow = 6;
    /// <summary>How often somebody remarks on what a player has done.</summary>
    const int BetweenDeeds = 150, BetweenTrades = 400;
    const int History = 7, HistoryAbroad = 2;
    /// <summary>When nothing new is left, somebody speaks only now and then.</summary>
    const int RepeatOneIn = 4;
    /// <summary>So long players are among themselves after one of them has spoken.</summary>
    const int Talking = 600;

    Talker? _last;
    bool _begun;
    long _deedAt, _tradeAt;

    static Talker[] Talkers => Talker.All;
    Chat Chat => server.Chat;

    /// <summary>Somebody listens now. Whoever comes first finds the channels already in use.</summary>
    internal void Begin()
    {
        if (_begun || Talkers.Length == 0) return;
        _begun = true;
        foreach (var channel in (string[])[Chat.All, Chat.World])
            if (Chat.Lines(channel).Count == 0)
                for (var i = server.IsAbroad ? HistoryAbroad : History; i > 0; i--)
                    if (Remark() is { } said) Chat.Keep(channel, said.Who, said.Text).At -= i * 97;
        server.After(FirstWord, Speak);
    }

    void Speak()
    {
        server.After(server.Chance.Next(Quiet, Chatty), Speak);
        if (!server.Watching.Any()) return;
        if (Remark() is { } said) Chat.Say(server.Chance.Next(4) == 0 ? Chat.World : Chat.All, said.Who, said.Text);
    }

    /// <summary>Something that has not been said yet, by somebody else than the last speaker.</summary>
    (Person Who, string Text)? Remark()
    {
        if (server.IsAbroad)
            return Seldom(Foreigners.Says) is { } boast ? server.Contest.Boast(boast, server.Chance) : null;
        const int NewsOneIn = 8;
        var listener = server.Watching.FirstOrDefault();
        string[] LinesOf(Talker talker) => listener?.Castle.Level >= Talker.Grown ? [.. talker.Says, .. talker.Later] : talker.Says;
        Talker[] there = [.. Talkers.Where(talker => talker != _last && Chat.Find(talker.Name) != null)];
        Talker[] fresh = [.. there.Where(talker => Unsaid(LinesOf(talker)) != null)];
        if (there.Length == 0 || fresh.Length == 0 && server.Chance.Next(RepeatOneIn) > 0) return null;
        _last = fresh.Length > 0 ? fresh[server.Chance.Next(fresh.Length)] : there[server.Chance.Next(there.Length)];
        var news = server.Chance.Next(NewsOneIn) == 0 ? News() : null;
        return (Chat.Find(_last.Name)!, news ?? Filled(Pick(LinesOf(_last)), listener));
    }

    /// <summary>Who holds a city, who leads a race, how the alliance war ends.</summary>
    string? News()
    {
        const int SoonOver = 3;
        List<Func<string>> news = [];
        var (now, war) = (LocalServer.Now, Wars.Season);
        City[] held = [.. server.State.Cities.Where(city => server.Alliances.Find(city.Holder) != null)];
        if (held.Length > 0 && held[server.Chance.Next(held.Length)] is var city)
            news.Add(() => Pick(Talker.OfCities).Replace("{town}", Named(Markets.Row(city.Kind)?.Name ?? ""))
                .Replace("{holder}", server.Alliances.Find(city.Holder)!.Name));
        var race = FestivalCalendar.At(now)
            .FirstOrDefault(festival => festival is { Best: > 0, Runs: true } && now > festival.Start + OneDay / 4);
        if (race != null && server.Rounds.Festivities.RankingOf(race) is [var first, var second, ..])
            news.Add(() => Pick(Talker.OfRaces).Replace("{first}", first.Who.Name).Replace("{second}", second.Who.Name));
        var days = (war.End - now + OneDay - 1) / OneDay;
        if (war.Runs(now) && days is > 1 and <= SoonOver && server.Wars.Ranking(war.Number) is [var best, ..])
            news.Add(() => Pick(Talker.OfWars).Replace("{days}", $"{days}").Replace("{first}", best.Alliance.Name));
        return news.Count == 0 ? null : news[server.Chance.Next(news.Count)]();
    }

    /// <summary>How a line is remembered.</summary>
    static int MarkOf(string line) => line.Aggregate(17, (mark, sign) => mark * 31 + sign);

    /// <summary>One that has not been said yet, if there is one.</summary>
    string? Unsaid(string[] lines)
    {
        string[] left = [.. lines.Where(line => !server.State.Said.Contains(MarkOf(line)))];
        return left.Length == 0 ? null : left[server.Chance.Next(left.Length)];
    }

    /// <summary>Chooses what to say: something new, or else what was said longest ago.</summary>
    internal string Pick(params string[] lines)
    {
        const int Remembered = 2000;
        var said = server.State.Said;
        string[] old = [.. lines.OrderBy(line => said.IndexOf(MarkOf(line)))];
        var line = Unsaid(lines) ?? old[server.Chance.Next((old.Length + 2) / 3)];
        said.Remove(MarkOf(line));
        said.Add(MarkOf(line));
        if (said.Count > Remembered) said.RemoveAt(0);
        return line;
    }

    /// <summary>The same for what need not be said: old lines come only now and then.</summary>
    string? Seldom(string[] lines) => Unsaid(lines) == null && server.Chance.Next(RepeatOneIn) > 0 ? null : Pick(lines);

    // ---- answers

    /// <summary>One of the neighbours answers a line that all have heard.</summary>
    internal void Answer(string channel, Player speaker, string text) =>
        AnswerAmong(server.IsAbroad ? Person.AllNeighbours : Talkers.Select(talker => Chat.Find(talker.Name)).OfType<Person>(), channel,
            speaker, text, (person, answer) => Chat.Say(channel, person, answer));

    /// <summary>Whether a line is for another player: he is named, or has just spoken. Who asks anybody is answered by anybody.</summary>
    bool ArePlayersTalking(string channel, Player speaker, string text) => !Talker.IsForAnybody(text)
        && (server.Sessions.Any(session => session.Player is { } player && player != speaker
                && text.Contains(player.Name, StringComparison.OrdinalIgnoreCase))
            || Chat.Lines(channel).Any(line => line is { From: > 0 and < SeaThing.FirstId, Type: (byte)eCHAT_TYPE.NORMAL }
                && line.From != speaker.Uid && line.At > LocalServer.Now - Talking));

    internal void AnswerAlone(Person partner, Player speaker, string text) =>
        Reply(partner, speaker, text, answer => Chat.Tell(partner, Person.Of(speaker), answer));

    internal void AnswerByLetter(Person neighbour, Player writer, string title, string text)
    {
        const string Re = "Re: ";
        var heading = title.StartsWith(Re) ? title : Re + title;
        if (heading.Length > TableConstData.Instance.CONST_MAIL_MAX_TEXT_COUNT_TITLE) heading = title;
        Reply(neighbour, writer, text,
            answer => server.SessionOf(writer).At<MailDesk>().Receive(neighbour, heading, $"{answer}\n\n{neighbour.Name}",
                PlacesIn(answer)));
    }

    /// <summary>A letter brings the places along that it names: there they can be tapped.</summary>
    string PlacesIn(string text) => string.Concat(Place().Matches(text).Select(place =>
    {
        var (x, y) = (int.Parse(place.Groups[1].Value), int.Parse(place.Groups[2].Value));
        return $"{Named(TableMonsterInfo.Instance.Get(server.Sea.At(x, y)?.Kind ?? 0)?.MonsterName
            ?? "UI_GUILD_BUILDING_PLACE")}\v{x}\v{y}\v0\n";
    }));

    [GeneratedRegex(@"\b(\d{1,4}):(\d{1,4})\b")]
    private static partial Regex Place();

    internal void AnswerInRoom(ChatRoom room, Player speaker, string text) =>
        AnswerAmong(room.Members.Keys.Select(Chat.Find).OfType<Person>(), Chat.Room(room.Id), speaker, text, (person, answer) =>
        {
            if (room.Members.ContainsKey(person.Id)) Chat.SayInRoom(room, person, answer);
        });

    internal void Greet(ChatRoom room, Person guest)
    {
        if (server.State.Players.Find(player => player.Uid == room.Master) is { } host)
            Reply(guest, host, "hello", answer => Chat.SayInRoom(room, guest, answer));
    }

    internal void AnswerAlly(Alliance alliance, Player speaker, string text) =>
        AnswerAmong(server.Alliances.Members(alliance).Select(each => each.Person), Chat.Alliance(alliance.Id), speaker, text,
            (person, answer) => Chat.SayToAllies(alliance, person, answer));

    /// <summary>One of those who can hear it answers, if it was not for another player.</summary>
    void AnswerAmong(IEnumerable<Person> hearers, string channel, Player speaker, string text, Action<Person, string> say)
    {
        Person[] there = [.. hearers.Where(person => person.IsNeighbour)];
        Person[] others = [.. there.Where(person => person.Name != _last?.Name)];
        var named = Array.Find(there, person => IsNamed(person, text));
        if (others.Length == 0) others = there;
        if (there.Length == 0 || named == null && ArePlayersTalking(channel, speaker, text)) return;
        var who = named ?? others[server.Chance.Next(others.Length)];
        Reply(who, speaker, text, answer => say(who, answer));
    }

    static readonly string[] _titles = ["Old", "Ser", "Captain"];

    static bool IsNamed(Person person, string text) => person.Name.Split(' ').Except(_titles)
        .Any(name => Names(text, name));

    static bool Names(string text, string name) =>
        Regex.IsMatch(text, $@"\b{Regex.Escape(name)}\b", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant);

    internal void AnswerCall(Alliance alliance, Person neighbour, Player caller, string text) =>
        Reply(neighbour, caller, text, answer => Chat.SayToAllies(alliance, neighbour, answer));

    void Reply(Person who, Player speaker, string text, Action<string> say)
    {
        var voice = Array.Find(Talkers, talker => talker.Name == who.Name) ?? Talker.Anybody;
        var (fitting, any) = (voice.Answers.GetValueOrDefault(Talker.TopicOf(text), []), voice.Answers[Topic.Any]);
        var line = Pick(Unsaid(fitting) != null ? fitting : Unsaid(any) != null ? any : [.. fitting, .. any]);
        _last = voice;
        server.After(server.Chance.Next(Quick, Slow), () => say(Filled(line, speaker, text)));
    }

    /// <summary>News travel: somebody remarks on a monster that a player has sunk.</summary>
    internal void Sunk(Player player, NrMonsterDataInfo monster, int x, int y)
    {
        if (LocalServer.Now < _deedAt + BetweenDeeds || !TableMonsterInfo.IsBeast(monster.MonsterKind)) return;
        var (what, where) = (NTextManager.Instance.GetText(monster.MonsterName), $"{x}:{y}");
        if (Chat.Find(Talkers[server.Chance.Next(Talkers.Length)].Name) is not { } who || Seldom(Talker.OfDeeds) is not { } line) return;
        _deedAt = LocalServer.Now;
        var said = Monster(line.Replace("{lord}", player.Name), what).Replace("{place}", where);
        server.After(server.Chance.Next(8, 20), () => Chat.Say(Chat.All, who, said));
    }

    /// <summary>Now and then a trader tells what he has got, and where.</summary>
    internal void Sold(Person trader, int count, int good, long price, int city)
    {
        if (LocalServer.Now < _tradeAt + BetweenTrades || Seldom(Talker.OfTrades) is not { } line) return;
        _tradeAt = LocalServer.Now;
        var said = line.Replace("{count}", $"{count}").Replace("{price}", $"{price}")
            .Replace("{market}", Named(Markets.Row(city)?.Name ?? ""))
            .Replace("{goods}", Named(TableTradeItemInfo.Instance.Get(good)?.Name ?? "").ToLowerInvariant());
        Chat.Say(Chat.All, trader, char.ToUpperInvariant(said[0]) + said[1..]);
    }

    // ---- what is so

    /// <param name="asked">What is answered: a good that it names is the one that is told of.</param>
    internal string Filled(string line, Player? listener, string asked = "")
    {
        if (!line.Contains('{')) return line;
        line = line.Replace("{lord}", listener?.Name ?? "my lord");
        if (TableTradeCityInfo.Instance.GetAll().Values.Where(city => city.Type == 1).ToArray() is { Length: > 0 } cities)
        {
            const byte Sells = 1, Buys = 2;
            var wanted = TableTradeItemInfo.Instance.GetAll().Values.FirstOrDefault(good => Names(asked, Named(good.Name)))?.Kind ?? 0;
            var (seller, buyer) = (CityFor(Sells), CityFor(Buys));
            line = line.Replace("{city}", Named(seller.Name)).Replace("{goods}", Good(seller, Sells, wanted))
                .Replace("{market}", Named(buyer.Name)).Replace("{ware}", Good(buyer, Buys, wanted));

            NrTradeCityDataInfo CityFor(byte state)
            {
                var those = Array.FindAll(cities, city => city.Get(wanted)?.TradeItemState == state);
                if (those.Length == 0) those = cities;
                return those[server.Chance.Next(those.Length)];
            }
        }
        line = char.ToUpperInvariant(line[0]) + line[1..];   // it may begin with some goods
        if (!line.Contains("{monster}") && !line.Contains("{place}")) return line;
        var (x, y, level) = (listener?.IsleX ?? (int)SeaChart.Home.X, listener?.IsleY ?? (int)SeaChart.Home.Y,
            (listener?.BeatenLevel ?? 0) + 1);
        var near = server.Sea.Nearest(x, y, thing => thing.Level == level && IsBeast(thing)) ?? server.Sea.Nearest(x, y, IsBeast);
        var name = TableMonsterInfo.Instance.Get(near?.Kind ?? 0)?.MonsterName ?? "";
        return Monster(line, Named(name)).Replace("{place}", $"{near?.X}:{near?.Y}");

        static bool IsBeast(SeaThing thing) => thing.What == Occupancy.Monster && TableMonsterInfo.IsBeast(thing.Kind);
    }

    static string Monster(string line, string name)
    {
        if (name != "" && "AEIOU".Contains(name[0]))
            line = line.Replace("a {monster}", "an {monster}").Replace("A {monster}", "An {monster}");
        return line.Replace("{monster}", name);
    }

    static string Named(string key) => NTextManager.Instance.GetText(key);

    string Good(NrTradeCityDataInfo city, byte state, int wanted)
    {
        int[] kinds = [.. city.dictValues.Values.Where(good => good.TradeItemState == state).Select(good => good.TradeItemKind)];
        if (kinds.Contains(wanted)) kinds = [wanted];
        var row = kinds.Length == 0 ? null : TableTradeItemInfo.Instance.Get(kinds[server.Chance.Next(kinds.Length)]);
        return row == null ? "" : Named(row.Name).ToLowerInvariant();
    }
}
