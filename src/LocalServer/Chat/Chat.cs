namespace GaleHarbour.Server;

/// <summary>Keeps what was said in each channel, and brings new lines to those who hear it.</summary>
public sealed class Chat(LocalServer server)
{
    public const string All = "all", World = "world";

    /// <summary>So many lines of a channel are remembered, and of one player's in all his talks and rooms.</summary>
    const int Kept = 300, KeptOfOne = 500;

    /// <summary>Lines that a player may say.</summary>
    internal Pace Pace { get; } = new(60, 60);
    internal Pace LetterPace { get; } = new(20, 60);

    public static string Alliance(long id) => $"alliance {id}";
    public static string Room(long id) => $"room {id}";
    public static string Talk(long one, long other) => $"talk {Math.Min(one, other)} {Math.Max(one, other)}";

    State State => server.State;

    public Person? Find(long id) =>
        State.Players.Find(player => player.Uid == id) is { } player ? WithAlliance(Person.Of(player))
        : Person.AllNeighbours.FirstOrDefault(neighbour => neighbour.Id == id) is { } neighbour ? WithAlliance(neighbour) : null;

    /// <summary>Whoever bears that name, or else whose name holds it.</summary>
    public Person? Find(string name)
    {
        const int Telling = 3;
        name = name.Trim();
        Person[] everybody = [.. State.Lords.Select(Person.Of), .. Person.AllNeighbours];
        var found = Array.Find(everybody, person => string.Equals(person.Name, name, StringComparison.OrdinalIgnoreCase))
            ?? (name.Length < Telling ? null
                : Array.Find(everybody, person => person.Name.Contains(name, StringComparison.OrdinalIgnoreCase)));
        return found == null ? null : WithAlliance(found);
    }

    /// <summary>Neighbours, too, may have joined somebody else's, or left.</summary>
    public Person WithAlliance(Person person) => person.IsCity ? person : server.Alliances.Of(person.Id) is var alliance
        ? person with { AllianceId = alliance?.Id ?? 0, Alliance = alliance?.Tag ?? "" } : person;

    public void SayToAllies(Alliance alliance, Person? from, string text, string param = "", eCHAT_TYPE type = eCHAT_TYPE.NORMAL,
        Dictionary<int, string>? translated = null)
    {
        var line = Keep(Alliance(alliance.Id), from, text, param, type);
        line.Translated = translated ?? [];
        server.Alliances.Tell(alliance, session => session.At<AllianceDesk>().HearAlly(line));
    }

    public IReadOnlyList<ChatLine> Lines(string channel) => State.Chats.GetValueOrDefault(channel) ?? [];

    readonly Dictionary<long, long> _spoke = [];

    /// <summary>When somebody last said something, as far as anybody remembers.</summary>
    public long SpokeAt(long person) => _spoke.GetValueOrDefault(person);

    /// <summary>Writes a line down; it gets its number and its time.</summary>
    public ChatLine Keep(string channel, Person? from, string text, string param = "", eCHAT_TYPE type = eCHAT_TYPE.NORMAL,
        Person? to = null)
    {
        (from, to) = (from == null ? null : WithAlliance(from), to == null ? null : WithAlliance(to));
        if (from != null) _spoke[from.Id] = LocalServer.Now;
        var line = new ChatLine
        {
            Id = State.NextId(), At = LocalServer.Now, Type = (byte)type, Text = text, Param = param,
            From = from?.Id ?? 0, Name = from?.Name ?? "", Alliance = from?.Alliance ?? "",
            FromAlliance = from is { AllianceId: var allies } && channel == Alliance(allies) ? allies : 0,
            Level = from?.Level ?? 0, Face = from?.Face ?? 0, To = to?.Id ?? 0, ToName = to?.Name ?? "", ToAlliance = to?.Alliance ?? "",
            ToFace = to?.Face ?? 0,
        };
        if (!State.Chats.TryGetValue(channel, out var lines)) State.Chats.Add(channel, lines = []);
        lines.Add(line);
        // Old news go before what people have said: there are many more of them.
        while (lines.Count > Kept) lines.RemoveAt(Math.Max(0,
            lines.FindIndex(0, Kept / 2, old => old.Type >= (byte)eCHAT_TYPE.CITYOCCUPATION_REMAIN_TIME)));
        if (from is { IsNeighbour: false }) ForgetOldest(from.Id);
        return line;
    }

    public void Forget(string channel, Predicate<ChatLine> which) => State.Chats.GetValueOrDefault(channel)?.RemoveAll(which);

    void ForgetOldest(long player)
    {
        var all = State.Chats.Values.SelectMany(lines => lines, (lines, line) => (lines, line)).Where(each => each.line.From == player)
            .OrderBy(each => each.line.Id).ToArray();
        foreach (var (lines, line) in all.SkipLast(KeptOfOne)) lines.Remove(line);
    }

    /// <summary>The newest lines before a time; a page never ends within a second, or the next one would miss a line.</summary>
    public static IEnumerable<ChatLine> Page(long before, int count, IEnumerable<ChatLine> lines)
    {
        const int Longest = 200;   // but then somebody floods the channel
        ChatLine[] older = [.. lines.Where(line => before <= 0 || line.At < before).OrderBy(line => line.At).ThenBy(line => line.Id)];
        var first = Math.Max(0, older.Length - Math.Clamp(count, 1, 100));
        while (first > 0 && older.Length - first < Longest && older[first - 1].At == older[first].At) first--;
        return older[first..];
    }

    /// <summary>
    /// Says how far something is that comes round again. What was said of it before is true no longer, but for who has won, which takes
    /// more facts.
    /// </summary>
    internal void SayTurn(string facts, eCHAT_TYPE type)
    {
        Forget(All, line => line.Type == (byte)type && line.Param.Count(letter => letter == '&') < 2);
        Say(All, null, "", facts, type);
    }

    /// <summary>Says something in a channel that everybody hears.</summary>
    public void Say(string channel, Person? from, string text, string param = "", eCHAT_TYPE type = eCHAT_TYPE.NORMAL)
    {
        var line = Keep(channel, from, text, param, type);
        foreach (var session in server.Sessions)
            if (session.Player != null) session.At<ChatDesk>().Hear(channel, line);
        if (from is { IsNeighbour: true } && !server.IsAbroad && Neighbours.HomeOf(from.Id) is { } home)
            server.TellSea(home.X, home.Y, near =>
            {
                if (near.Player is { } player && !player.Blocked.Contains(from.Id))
                    near.Send(b => b.GS_AITOOLTIP_ACK((short)home.X, (short)home.Y, text));
            });
    }

    /// <summary>Says something to one person alone. Both hear it.</summary>
    public void Tell(Person from, Person to, string text, string param = "", eCHAT_TYPE type = eCHAT_TYPE.NORMAL)
    {
        var line = Keep(Talk(from.Id, to.Id), from, text, param, type, to);
        foreach (var session in server.Sessions)
            if (session.Player is { } player && (player.Uid == from.Id || player.Uid == to.Id && !player.Blocked.Contains(from.Id)))
            {
                session.At<ChatDesk>().HearTalk(line);
                player.LastHeard = line.Id;
            }
    }

    public void SayInRoom(ChatRoom room, Person from, string text, string param = "", eCHAT_TYPE type = eCHAT_TYPE.NORMAL)
    {
        var line = Keep(Room(room.Id), from, text, param, type);
        foreach (var session in server.Sessions)
            if (session.Player is { } player && room.Members.ContainsKey(player.Uid)) session.At<ChatDesk>().HearRoom(room, line);
    }
}
