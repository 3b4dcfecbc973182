using System.Text.RegularExpressions;

namespace GaleHarbour.Server;

/// <summary>
/// Lets the neighbours talk: about what is so on this sea, and to whoever speaks to them. Nobody says the same thing twice in an evening.
/// </summary>
public sealed partial class Gossip(LocalServer server)
{
    const float FirstWord = 6;
    /// <summary>Seconds between two remarks, and until somebody answers.</summary>
    const int Quiet = 70, Chatty = 160, Quick = 2, Slow = 6;
    /// <summary>How often somebody remarks on what a player has done.</summary>
    const int BetweenDeeds = 150, BetweenTrades = 400;
    const int History = 7;

    readonly HashSet<string> _said = [];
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
                for (var i = History; i > 0; i--)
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
        if (server.IsAbroad) return Unsaid(Foreigners.Says) is { } boast ? server.Contest.Boast(boast, server.Chance) : null;
        var listener = server.Watching.FirstOrDefault();
        for (var tries = 0; tries < 30; tries++)
        {
            var talker = Talkers[server.Chance.Next(Talkers.Length)];
            if (talker == _last || Unsaid(talker.Says) is not { } line || Chat.Find(talker.Name) is not { } who) continue;
            _last = talker;
            return (who, Filled(line, listener));
        }
        return null;
    }

    string? Unsaid(string[] lines)
    {
        string[] left = [.. lines.Where(line => !_said.Contains(line))];
        if (left.Length == 0) return null;
        var line = left[server.Chance.Next(left.Length)];
        _said.Add(line);
        return line;
    }

    // ---- answers

    /// <summary>One of the neighbours answers a line that all have heard.</summary>
    internal void Answer(string channel, Player speaker, string text)
    {
        var named = Array.Find(Talkers, talker => text.Contains(talker.Name.Split(' ')[0], StringComparison.OrdinalIgnoreCase));
        Talker[] others = [.. Talkers.Where(talker => talker != _last)];
        var who = named ?? others[server.Chance.Next(others.Length)];
        Reply(who, speaker, text, (person, answer) => Chat.Say(channel, person, answer));
    }

    /// <summary>Who lends a neighbour his words.</summary>
    static Talker VoiceOf(Person neighbour) =>
        Array.Find(Talkers, talker => talker.Name == neighbour.Name) ?? Talkers[neighbour.Id % Talkers.Length];

    internal void AnswerAlone(Person partner, Player speaker, string text) =>
        Reply(VoiceOf(partner), speaker, text, (_, answer) => Chat.Tell(partner, Person.Of(speaker), answer));

    internal void AnswerByLetter(Person neighbour, Player writer, string title, string text)
    {
        const string Re = "Re: ";
        var heading = title.StartsWith(Re) ? title : Re + title;
        if (heading.Length > TableConstData.Instance.CONST_MAIL_MAX_TEXT_COUNT_TITLE) heading = title;
        Reply(VoiceOf(neighbour), writer, text,
            (_, answer) => server.SessionOf(writer).At<MailDesk>().Receive(neighbour, heading, $"{answer}\n\n{neighbour.Name}",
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

    internal void AnswerInRoom(ChatRoom room, Player speaker, string text)
    {
        Talker[] there = [.. Talkers.Where(talker => Chat.Find(talker.Name) is { } person && room.Members.ContainsKey(person.Id))];
        if (there.Length == 0) return;
        Reply(there[server.Chance.Next(there.Length)], speaker, text, (person, answer) =>
        {
            if (room.Members.ContainsKey(person.Id)) Chat.SayInRoom(room, person, answer);
        });
    }

    internal void Greet(ChatRoom room, Person guest)
    {
        if (Array.Find(Talkers, talker => talker.Name == guest.Name) is not { } talker) return;
        if (server.State.Players.Find(player => player.Uid == room.Master) is not { } host) return;
        Reply(talker, host, "hello", (person, answer) => Chat.SayInRoom(room, person, answer));
    }

    internal void AnswerAlly(Alliance alliance, Player speaker, string text)
    {
        Talker[] there = [.. Talkers.Where(talker => Chat.Find(talker.Name) is { } person && alliance.Members.ContainsKey(person.Id))];
        if (there.Length > 0) Reply(there[server.Chance.Next(there.Length)], speaker, text,
            (person, answer) => Chat.SayToAllies(alliance, person, answer));
    }

    internal void AnswerCall(Alliance alliance, Person neighbour, Player caller, string text) =>
        Reply(VoiceOf(neighbour), caller, text, (_, answer) => Chat.SayToAllies(alliance, neighbour, answer));

    static readonly string[]
        _welcomes = ["Welcome aboard, {lord}!", "{lord}! Good. We were one too few.",
            "Welcome, {lord}. Take any chair but the one by the stove."],
        _thanks = ["Thank you for having me, {lord}. Where do I put my hat?", "Good day, allies! What needs doing?",
            "So this is it, {lord}. I like the flag."];

    /// <summary>The leader greets a player who has joined; a neighbour who has joined a player says thanks.</summary>
    internal void Welcome(Alliance alliance, Person who)
    {
        var player = server.State.Players.Find(player => alliance.Members.ContainsKey(player.Uid));
        var speaker = who.IsNeighbour ? who : server.Alliances.LeaderOf(alliance);
        if (player == null || speaker is not { IsNeighbour: true }) return;
        var lines = who.IsNeighbour ? _thanks : _welcomes;
        var line = Filled(lines[server.Chance.Next(lines.Length)], player);
        server.After(server.Chance.Next(Quick, Slow), () => Chat.SayToAllies(alliance, speaker, line));
    }

    static readonly string[] _refusals =
        ["A kind letter, {lord}. But I like company, and you are so few. Ask me again when more chairs are taken.",
            "Dear {lord}, thank you, not yet. My cook asked how many he would cook for, and the answer made him sad.",
            "Not yet, {lord}. Find some other lords first, I bring the songs for many voices."];

    /// <summary>A lord does not want to join a player's alliance, and says so by letter.</summary>
    internal void Decline(Person neighbour, Player host) => server.SessionOf(host).At<MailDesk>().Receive(neighbour, "Your invitation",
        $"{Filled(_refusals[server.Chance.Next(_refusals.Length)], host)}\n\n{neighbour.Name}");

    static readonly string[] _gratitude =
        ["Thank you, {lord}! The cook is singing.", "{lord}, that came just in time.", "Who packed this so well? {lord}? Thank you."];

    /// <summary>A neighbour has got something from an ally.</summary>
    internal void Thank(Alliance alliance, Person neighbour, Player giver)
    {
        var line = Filled(_gratitude[server.Chance.Next(_gratitude.Length)], giver);
        server.After(server.Chance.Next(Quick, Slow), () => Chat.SayToAllies(alliance, neighbour, line));
    }

    static readonly string[] _cheers =
        ["{lord} was at their {house}. {foe} will want new stones.", "Well aimed, {lord}. Their {house} leans a little.",
            "I hear that {foe} looks for {lord}. Politely, so far."],
        _falls = ["{lord} has taken down the {house} of {foe}. All of it!",
            "Where the {house} of {foe} stood, one can fish now. Thank you, {lord}."];

    /// <summary>Allies have heard of a blow against another alliance's building.</summary>
    internal void Cheer(Alliance alliance, Player player, string house, string foe, bool isGone)
    {
        Person[] allies = [.. server.Alliances.Members(alliance).Select(each => each.Person).Where(person => person.IsNeighbour)];
        if (allies.Length == 0) return;
        var (lines, who) = (isGone ? _falls : _cheers, allies[server.Chance.Next(allies.Length)]);
        var line = lines[server.Chance.Next(lines.Length)].Replace("{lord}", player.Name).Replace("{house}", house).Replace("{foe}", foe);
        server.After(server.Chance.Next(Quick, Slow), () => Chat.SayToAllies(alliance, who, line));
    }

    void Reply(Talker talker, Player speaker, string text, Action<Person, string> say)
    {
        if (Chat.Find(talker.Name) is not { } person) return;
        var topic = Talker.TopicOf(text);
        var line = Unsaid(talker.Answers.GetValueOrDefault(topic, [])) ?? Unsaid(talker.Answers[Topic.Any]) ?? Unsaid(talker.Says);
        if (line == null) return;   // he has said all that he has to say today
        _last = talker;
        server.After(server.Chance.Next(Quick, Slow), () => say(person, Filled(line, speaker)));
    }

    /// <summary>News travel: somebody remarks on a monster that a player has sunk.</summary>
    internal void Sunk(Player player, NrMonsterDataInfo monster, int x, int y)
    {
        if (LocalServer.Now < _deedAt + BetweenDeeds) return;
        var (what, where) = (NTextManager.Instance.GetText(monster.MonsterName), $"{x}:{y}");
        if (Unsaid(Talker.OfDeeds) is not { } line || Chat.Find(Talkers[server.Chance.Next(Talkers.Length)].Name) is not { } who) return;
        _deedAt = LocalServer.Now;
        var said = Monster(line.Replace("{lord}", player.Name), what).Replace("{place}", where);
        server.After(server.Chance.Next(8, 20), () => Chat.Say(Chat.All, who, said));
    }

    /// <summary>Now and then a trader tells what he has got, and where.</summary>
    internal void Sold(Person trader, int count, int good, long price, int city)
    {
        if (LocalServer.Now < _tradeAt + BetweenTrades || Unsaid(Talker.OfTrades) is not { } line) return;
        _tradeAt = LocalServer.Now;
        var said = line.Replace("{count}", $"{count}").Replace("{price}", $"{price}")
            .Replace("{market}", Named(Markets.Row(city)?.Name ?? ""))
            .Replace("{goods}", Named(TableTradeItemInfo.Instance.Get(good)?.Name ?? "").ToLowerInvariant());
        Chat.Say(Chat.All, trader, char.ToUpperInvariant(said[0]) + said[1..]);
    }

    // ---- what is so

    string Filled(string line, Player? listener)
    {
        if (!line.Contains('{')) return line;
        line = line.Replace("{lord}", listener?.Name ?? "my lord");
        if (TableTradeCityInfo.Instance.GetAll().Values.Where(city => city.Type == 1).ToArray() is { Length: > 0 } cities)
        {
            const byte Sells = 1, Buys = 2;
            var (seller, buyer) = (cities[server.Chance.Next(cities.Length)], cities[server.Chance.Next(cities.Length)]);
            line = line.Replace("{city}", Named(seller.Name)).Replace("{goods}", Good(seller, Sells))
                .Replace("{market}", Named(buyer.Name)).Replace("{ware}", Good(buyer, Buys));
        }
        line = char.ToUpperInvariant(line[0]) + line[1..];   // it may begin with some goods
        if (!line.Contains("{monster}") && !line.Contains("{place}")) return line;
        var (x, y, level) = (listener?.IsleX ?? (int)SeaChart.Home.X, listener?.IsleY ?? (int)SeaChart.Home.Y,
            (listener?.BeatenLevel ?? 0) + 1);
        var near = server.Sea.Nearest(x, y, thing => thing is { What: Occupancy.Monster, IsPatrol: false } && thing.Level == level
            && !TableMonsterInfo.IsMerchant(thing.Kind));
        near ??= server.Sea.Nearest(x, y, thing => thing is { What: Occupancy.Monster, IsPatrol: false });
        var name = TableMonsterInfo.Instance.Get(near?.Kind ?? 0)?.MonsterName ?? "";
        return Monster(line, Named(name)).Replace("{place}", $"{near?.X}:{near?.Y}");
    }

    static string Monster(string line, string name)
    {
        if (name != "" && "AEIOU".Contains(name[0]))
            line = line.Replace("a {monster}", "an {monster}").Replace("A {monster}", "An {monster}");
        return line.Replace("{monster}", name);
    }

    static string Named(string key) => NTextManager.Instance.GetText(key);

    string Good(NrTradeCityDataInfo city, byte state)
    {
        int[] kinds = [.. city.dictValues.Values.Where(good => good.TradeItemState == state).Select(good => good.TradeItemKind)];
        var row = kinds.Length == 0 ? null : TableTradeItemInfo.Instance.Get(kinds[server.Chance.Next(kinds.Length)]);
        return row == null ? "" : Named(row.Name).ToLowerInvariant();
    }
}
