namespace GaleHarbour.Server;

/// <summary>The alliances of this sea, and the neighbours in them, who apply, help and ask for help.</summary>
public sealed partial class Alliances(LocalServer server)
{
    public const byte Beginner = 1, Regular = 2, Officer = 3, Deputy = 4, Leader = 5;

    const int KeptEvents = 200;
    /// <summary>Seconds until somebody lends a hand, and between two neighbours who ask for one.</summary>
    const int SoonHelp = 3, LateHelp = 9, SoonAsk = 90, LateAsk = 240;
    const int MostAsking = 6;

    static readonly (string Name, string Motto, short Flag, short Symbol)[] _first =
    [
        ("The Sea Foxes", "Ask nicely, then look in the other pocket.", 8, 7), ("The High Tide", "We come back every day.", 2, 4),
        ("Oak and Anchor", "Slow, and still here.", 3, 1), ("The Fixed Star", "Onward! Where to is put to the vote.", 4, 5),
        ("The Wrens", "Small, loud, up early.", 1, 9), ("The Polite Krakens", "We knock first.", 5, 3),
    ];

    /// <summary>What their ships may fly goes with their flags: pattern, emblem, and the dyes of cloth, pattern and emblem.</summary>
    static readonly byte[][] _firstSails =
        [[5, 12, 0, 7, 14], [12, 8, 0, 2, 14], [10, 1, 0, 3, 14], [11, 4, 0, 4, 14], [2, 16, 0, 1, 14], [13, 14, 0, 5, 14]];

    readonly List<AllyWork> _works = [];
    bool _begun, _isSettled;

    State State => server.State;

    /// <summary>The neighbours' own stand there from the first day.</summary>
    public IReadOnlyList<Alliance> All
    {
        get
        {
            if (_isSettled) return State.Alliances;
            _isSettled = true;
            var isNew = State.Alliances.Count == 0;
            if (isNew) Found();
            else Rejoin();
            PaintFirst();
            LearnFirst(isNew);
            BuildFirst();
            return State.Alliances;
        }
    }

    /// <summary>Neighbours whose harbours lie elsewhere than in an older version take their old places among their allies.</summary>
    void Rejoin()
    {
        foreach (var alliance in State.Alliances)
        {
            var gone = new Queue<long>(alliance.Members.Keys.Where(id => server.Chat.Find(id) == null).ToArray());
            // they once had longer ones than players may
            if (alliance.Tag.Length > GuildNaming.TagLength) alliance.Tag = Neighbours.TagOf(alliance.Id);
            foreach (var person in Person.AllNeighbours.Where(person => person.AllianceId == alliance.Id
                && !alliance.Members.ContainsKey(person.Id)))
                if (gone.TryDequeue(out var old) && alliance.Members.Remove(old, out var member)) alliance.Members.Add(person.Id, member);
            foreach (var id in gone) alliance.Members.Remove(id);
            if (alliance.Members.Count > 0 && LeaderOf(alliance) == null)
                alliance.Members.Values.MaxBy(member => member.Rank)!.Rank = Leader;
        }
        State.Alliances.RemoveAll(alliance => alliance.Members.Count == 0);
    }

    void Found()
    {
        foreach (var group in Person.AllNeighbours.Where(person => person.AllianceId != 0).GroupBy(person => person.AllianceId)
            .OrderBy(group => group.Key))
        {
            var (name, motto, flag, symbol) = _first[(int)(group.Key - SeaThing.FirstId)];
            var alliance = new Alliance
            {
                Id = group.Key, Name = name, Tag = group.First().Alliance, Motto = motto, Flag = flag, Symbol = symbol, IsOpen = true,
                Founded = LocalServer.Now - OneDay * 90, LeastLevel = flag % 3 * 2,
            };
            var ranked = group.Skip(1).OrderByDescending(person => person.Level).Prepend(group.First());   // the leader is named first
            foreach (var (person, i) in ranked.Select((person, i) => (person, i)))
                alliance.Members.Add(person.Id,
                    new() { Rank = (byte)Math.Max(Beginner, Leader - (i + 1) / 2), Joined = alliance.Founded + i * OneDay,
                    Contribution = 4000 / (i + 1) });
            PinUpFirst(alliance);
            foreach (var (person, member) in Members(alliance).OrderBy(each => each.Member.Joined))
            {
                Note(alliance, eGUILD_LOG_TYPE.eGUILD_LOG_MEMBER_JOIN, person.Name);
                alliance.Log[0].At = member.Joined;
            }
            State.Alliances.Add(alliance);
        }
    }

    /// <summary>A player who leads one may want plain sails.</summary>
    void PaintFirst()
    {
        foreach (var alliance in State.Alliances)
            if (alliance.Sails.All(part => part == 0) && alliance.Id >= SeaThing.FirstId && alliance.Id < SeaThing.FirstId + _firstSails.Length
                && !State.Players.Exists(player => alliance.Members.GetValueOrDefault(player.Uid)?.Rank == Leader))
                alliance.Sails = _firstSails[alliance.Id - SeaThing.FirstId];
    }

    public Alliance? Find(long id) => All.FirstOrDefault(alliance => alliance.Id == id);
    public Alliance? Of(long person) => All.FirstOrDefault(alliance => alliance.Members.ContainsKey(person));
    public bool AreAllies(long one, long other) => Of(one)?.Members.ContainsKey(other) == true;
    /// <summary>Its seats; older alliances may have more members than there would be seats today, and all of them stay.</summary>
    public static int MostMembers(Alliance alliance) => Math.Max(alliance.Members.Count,
        (int)Revise.Whole(Raised(alliance, eBUFF_STAT_KIND.GUILD_MAXMEMBER, TableConstData.Instance.CONST_GUILD_MEMBER_MAXIMUM)));

    public IEnumerable<(Person Person, AllianceMember Member)> Members(Alliance alliance)
    {
        foreach (var (id, member) in alliance.Members)
            if (server.Chat.Find(id) is { } person) yield return (person, member);
    }

    public Person? LeaderOf(Alliance alliance) =>
        server.Chat.Find(alliance.Members.FirstOrDefault(member => member.Value.Rank == Leader).Key);

    public void Note(Alliance alliance, eGUILD_LOG_TYPE type, string who, string whom = "", int kind = 0, int level = 0,
        int x = 0, int y = 0)
    {
        alliance.Log.Insert(0, new()
        {
            Id = State.NextId(), At = LocalServer.Now, Type = (byte)type, Who = who, Whom = whom, Kind = kind, Level = level, X = x, Y = y,
        });
        if (alliance.Log.Count > KeptEvents) alliance.Log.RemoveAt(KeptEvents);
        Tell(alliance, session => session.At<AllianceDesk>().TellNoted(alliance));
    }

    public void Tell(Alliance alliance, Action<Session> tell)
    {
        foreach (var session in server.Sessions)
            if (session.Player is { } player && alliance.Members.ContainsKey(player.Uid)) tell(session);
    }

    /// <summary>Nobody applies in two places.</summary>
    internal void Withdraw(long person)
    {
        foreach (var alliance in All)
            if (alliance.Applicants.Remove(person) && server.Chat.Find(person) is { } who)
                Tell(alliance, session => session.At<AllianceDesk>().TellWithdrawn(alliance, who));
    }

    /// <summary>Takes somebody in, and tells all members.</summary>
    /// <param name="by">Who has let him in; nobody where he came by himself.</param>
    public void Join(Alliance alliance, Person person, string by = "")
    {
        Withdraw(person.Id);
        alliance.Members[person.Id] = new() { Rank = Beginner, Joined = LocalServer.Now };
        if (by == "") Note(alliance, eGUILD_LOG_TYPE.eGUILD_LOG_MEMBER_JOIN, person.Name);
        else Note(alliance, eGUILD_LOG_TYPE.eGUILD_LOG_APPROVE, by, person.Name);
        if (!person.IsNeighbour) Choose(alliance);
        Tell(alliance, session => session.At<AllianceDesk>().TellJoined(alliance, person));
        if (State.Players.Find(player => player.Uid == person.Id) is { } joined) server.SessionOf(joined).At<AllianceDesk>().HaveJoined();
        server.ShowIsle(person.Id);
        server.Chat.SayToAllies(alliance, person, "", type: eCHAT_TYPE.GUILD_JOIN);
        Begin();
        TellWorks(alliance);
    }

    /// <summary>One who goes leaves the lead to the highest who stays; without anybody the alliance ends.</summary>
    public void Leave(Alliance alliance, long person)
    {
        alliance.Members.Remove(person);
        server.Chat.SayToAllies(alliance, server.Chat.Find(person), "", type: eCHAT_TYPE.GUILD_LEAVE);
        if (alliance.Members.Count == 0) End(alliance);
        else if (!alliance.Members.Values.Any(member => member.Rank == Leader))
        {
            var (heir, member) = alliance.Members.MaxBy(each => each.Value.Rank);
            member.Rank = Leader;
            if (server.Chat.Find(person) is { } gone) WriteOfRank(alliance, gone, heir, change: 1);
            Tell(alliance, session => session.At<AllianceDesk>().SendAlliance(alliance, quietly: true));
        }
        _works.RemoveAll(work => work.Owner.Id == person);
        if (alliance.War.Since > 0) Tell(alliance, session => session.At<WarDesk>().TellWarLeft(alliance, person));
        server.ShowIsle(person);
    }

    /// <summary>What all see over its members' isles has changed.</summary>
    internal void ShowIsles(Alliance alliance)
    {
        foreach (var member in alliance.Members.Keys) server.ShowIsle(member);
    }

    /// <summary>Its name, tag or flag has changed, which its buildings and cities show, too.</summary>
    internal void ShowFlag(Alliance alliance)
    {
        ShowIsles(alliance);
        foreach (var house in alliance.Houses.Where(house => house.Status != AllianceHouse.Stored)) ShowAtSea(alliance, house);
        foreach (var city in server.Cities.All.Where(city => alliance.Id == city.Holder || alliance.Id == city.Challenger))
            server.Cities.Tell(city);
    }

    /// <summary>An alliance is no more: what it has built goes with it, and its cities are free.</summary>
    internal void End(Alliance alliance)
    {
        foreach (var house in alliance.Houses.Where(house => house.Status != AllianceHouse.Stored)) Clear(alliance, house);
        foreach (var city in State.Cities.Where(city => city.Holder == alliance.Id)) server.Cities.GiveUp(city);
        State.Alliances.Remove(alliance);
        ShowIsles(alliance);
        alliance.Members.Clear();   // what was being learned, and skills at work, tell nobody any more
    }

    /// <summary>A player goes, or all with the alliance: what is his in the cellar goes along.</summary>
    internal void Part(Alliance alliance, long? only = null)
    {
        foreach (var player in State.Players.Where(player => only is not { } one || player.Uid == one))
            if (alliance.Members.TryGetValue(player.Uid, out var member))
            {
                HandOut(alliance, player, LocalServer.Now);   // in the evening he is no longer on the roll
                server.SessionOf(player).At<AllianceDesk>().PartFromAlliance(member);
            }
    }

    /// <summary>Neighbours who were away and have come because a player called.</summary>
    readonly HashSet<long> _called = [];

    /// <summary>A player comes or goes, and his allies see it.</summary>
    internal void TellPresence(Player player)
    {
        if (Of(player.Uid) is { } alliance && server.Chat.Find(player.Uid) is { } person)
            Tell(alliance, session =>
            {
                if (session.Player != player) session.At<AllianceDesk>().TellPresence(alliance, person);
            });
    }

    /// <summary>The stronger a lord is, the more company he wants to find.</summary>
    internal static bool Tempts(Alliance alliance, Person neighbour)
    {
        const int Company = 6;
        var weaker = Person.AllNeighbours.Count(other => other.Power < neighbour.Power);
        return alliance.Members.Count > Company * weaker / Person.AllNeighbours.Count;
    }

    internal void Call(Alliance alliance, Person neighbour, Player caller, string text) =>
        server.After(server.Chance.Next(SoonHelp, LateHelp), () =>
        {
            if (!alliance.Members.ContainsKey(neighbour.Id)) return;
            _called.Add(neighbour.Id);
            Tell(alliance, session => session.At<AllianceDesk>().TellPresence(alliance, neighbour));
            server.Gossip.AnswerCall(alliance, neighbour, caller, text);
            foreach (var work in WorksOf(alliance).Where(work => work.Owner.Id == caller.Uid).ToArray()) Help(alliance, work, neighbour);
            TellWorks(alliance);
        });

    // ---- what has its time

    long _at = server.State.SavedAt;

    /// <summary>When something is learned or wears off; and raiders are kept in view.</summary>
    internal IEnumerable<long> Dues =>
    [
        .. State.Alliances.SelectMany(alliance => alliance.Studies.Values)
            .Select(study => study.State == AllianceStudy.Learning ? study.Ends : study.UsedUntil),
        server.Marches.All.Exists(Marches.IsRaid) ? (LocalServer.Now / Look + 1) * Look : 0,
    ];

    internal void Update()
    {
        var (before, now) = (_at, LocalServer.Now);
        if (now == before) return;
        _at = now;
        if (now / Look > before / Look)
            foreach (var march in server.Marches.All.Where(march => Marches.IsRaid(march) && !march.Fleet.GoesHome).ToArray())
                if (TargetOf(march) is var (alliance, _)) WatchGuns(alliance, march);
        foreach (var alliance in State.Alliances.ToArray())
            foreach (var (kind, study) in alliance.Studies.ToArray())
                if (study.State == AllianceStudy.Learning && study.Ends <= now) Learn(alliance, kind);
                else if (study.UsedUntil > before && study.UsedUntil <= now) EndSkill(alliance, kind);
    }

    // ---- what neighbours do

    /// <summary>From now on there is always something to do for the others.</summary>
    internal void Begin()
    {
        const int FirstAsking = 3;
        for (var i = 0; i < FirstAsking && _works.Count < FirstAsking; i++) AskForHelp();
        if (_begun) return;
        _begun = true;
        foreach (var alliance in WithPlayers) Choose(alliance);
        server.After(SoonAsk, Live);
    }

    void Live()
    {
        server.After(server.Chance.Next(SoonAsk, LateAsk), Live);
        if (!server.Watching.Any()) return;
        AskForHelp();
        foreach (var alliance in WithPlayers) TellWorks(alliance);
        SeekAlliance();
        foreach (var alliance in WithPlayers)
        {
            BringSomething(alliance);
            BuildSomething(alliance);
            Plan(alliance);
            SufferRaid(alliance);
            GatherSomething(alliance);
            HandOut(alliance);
            UseSomething(alliance);
            Promote(alliance);
            ShareSomething(alliance);
            Dare(alliance);
            server.Rallies.Call(alliance);
            server.Marches.Trouble(alliance);
            server.Gossip.TalkAmongAllies(alliance);
        }
        foreach (var alliance in All.Except(WithPlayers).ToArray()) Recover(alliance);
    }

    IEnumerable<Alliance> WithPlayers => All.Where(alliance => alliance.Members.Keys.Any(id => id < SeaThing.FirstId)).ToArray();

    /// <summary>Neighbours without an alliance find those of the players; the last seats stay free for other players.</summary>
    void SeekAlliance()
    {
        const int ForPlayers = 2;
        foreach (var alliance in WithPlayers)
        {
            if (alliance.Members.Count + alliance.Applicants.Count >= MostMembers(alliance) - ForPlayers) continue;
            Person[] free = [.. Person.AllNeighbours
                .Where(person => Of(person.Id) == null && !All.Any(other => other.Applicants.ContainsKey(person.Id))
                    && alliance.TurnedAway.GetValueOrDefault(person.Id) <= LocalServer.Now
                    && person.Level >= alliance.LeastLevel && person.Power >= alliance.LeastPower && Tempts(alliance, person))];
            if (free.Length == 0) continue;
            var who = free[server.Chance.Next(free.Length)];
            if (alliance.IsOpen) Join(alliance, who);
            else
            {
                alliance.Applicants.Add(who.Id, LocalServer.Now);
                Tell(alliance, session => session.At<AllianceDesk>().TellApplicant(alliance, who));
            }
        }
    }

    void AskForHelp()
    {
        _works.RemoveAll(work => work.IsOver);
        foreach (var alliance in WithPlayers)
        {
            Person[] members = [.. Members(alliance).Select(each => each.Person)
                .Where(person => person.IsNeighbour && !_works.Exists(work => work.Owner.Id == person.Id))];
            // Those whom all players have helped keep nobody from asking
            long[] players = [.. alliance.Members.Keys.Where(id => id < SeaThing.FirstId)];
            if (members.Length == 0 || _works.Count(work => alliance.Members.ContainsKey(work.Owner.Id)
                && !players.All(work.Helpers.Contains)) >= MostAsking) continue;
            var (who, houses) = (members[server.Chance.Next(members.Length)],
                (int[])[KIND_BUILD_CASTLE, KIND_BUILD_BARRACK, KIND_BUILD_SHIPYARD, KIND_BUILD_FARM, KIND_BUILD_RAMPART]);
            _works.Add(new(who, new()
            {
                Id = State.NextId(), Type = eCOMMAND_TYPE.EXTEND_TYPE, Kind = houses[server.Chance.Next(houses.Length)],
                Start = LocalServer.Now, End = LocalServer.Now + server.Chance.Next(1200, 14400),
            }, 10));
        }
    }

    /// <summary>A player may have ended his work before its time.</summary>
    internal IEnumerable<AllyWork> WorksOf(Alliance alliance) =>
        _works.Concat(from player in State.Players
                      where alliance.Members.ContainsKey(player.Uid)
                      from work in player.Works
                      where work.Helpers != null
                      select new AllyWork(Person.Of(player), work, MostHelpers(alliance, player)))
            .Where(work => !work.IsOver && alliance.Members.ContainsKey(work.Owner.Id));

    static int MostHelpers(Alliance alliance, Player player) => Math.Min(alliance.Members.Count - 1,
        player.House(KIND_BUILD_EMBASSY)?.Row?.Helpers ?? 0);

    /// <summary>Whoever can help sees at once that somebody asks, and that nobody does any more.</summary>
    internal void TellWorks(Alliance alliance) => Tell(alliance, session => session.At<AllianceDesk>().TellWorks());

    /// <summary>A player asks for help with a work, once; the neighbours come one after the other.</summary>
    internal bool Ask(Alliance alliance, Player player, Work work)
    {
        if (work.Helpers != null) return false;
        work.Helpers = [];
        PromiseHelp(alliance, player, work);
        TellWorks(alliance);
        return true;
    }

    void PromiseHelp(Alliance alliance, Player player, Work work)
    {
        Person[] idle = [.. Members(alliance).Select(each => each.Person)
            .Where(person => person.IsNeighbour && !work.Helpers!.Contains(person.Id))];
        if (idle.Length > 0)
            server.SessionOf(player).At<PromiseDesk>().Give(Promise.Deed.LendHand, server.Chance.Next(SoonHelp, LateHelp),
                idle[server.Chance.Next(idle.Length)].Id, work.Id);
    }

    /// <summary>A neighbour comes to help a player, and after him the next one.</summary>
    internal void LendHand(Player player, Person helper, long id)
    {
        if (Of(player.Uid) is not { } alliance || WorksOf(alliance).FirstOrDefault(work => work.Id == id) is not { } work) return;
        if (alliance.Members.ContainsKey(helper.Id)) Help(alliance, work, helper);
        TellWorks(alliance);
        if (!work.IsOver) PromiseHelp(alliance, player, work.Order);
    }

    /// <summary>Each help saves the same time, but never more than a small part of what is left: there are many helpers.</summary>
    internal bool Help(Alliance alliance, AllyWork work, Person helper, bool all = false)
    {
        const int Part = 30, Least = 5;
        if (work.IsOver || helper.Id == work.Owner.Id || !work.Helpers.Add(helper.Id)) return false;
        var usual = (long)Raised(alliance, eBUFF_STAT_KIND.GUILD_TIME_SUPPORT, TableConstData.Instance.CONST_GUILD_WORK_SUPPORT_TIME);
        var saved = Math.Min(usual, Math.Max(Least, (work.Order.End - LocalServer.Now) / Part));
        work.Order.End -= saved;
        work.Order.Gained += saved;
        Tell(alliance, session => session.At<AllianceDesk>().TellHelped(alliance, work, helper, all));
        return true;
    }
}
