namespace GaleHarbour.Server;

/// <summary>
/// The alliance war. Each day two alliances send their lords' fleets against each other's for flags; nobody is hurt. A day begins when
/// one of its players comes, and waits for his fleets. The neighbours then attack one after the other, on both sides.
/// </summary>
public sealed class Wars(LocalServer server) : IRound
{
    const int Days = 14, Rest = 1;
    /// <summary>How long a player may change the fleets that he has, and how long it takes until all know of new ones.</summary>
    const int Thinking = 300, Soon = 60;
    /// <summary>Seconds between two attacks of neighbours.</summary>
    const int Pace = 100;
    /// <summary>How strong neighbours are, measured by the best ships of each player in turn. He needs some of them at home.</summary>
    static readonly (double Weakest, double Strongest) _allies = (0.5, 1);
    /// <summary>The enemies' best are now weaker, now stronger than he: on most days his own flags decide it.</summary>
    static readonly (double Weakest, double[] Strongest) _foes = (0.5, [0.8, 1.05, 0.95, 0.85, 1.1, 1, 0.9]);

    long _at;

    static GD_GuildPVPReward Rules => GD_GuildPVPReward.Ref;
    static long Now => LocalServer.Now;
    static long Today => Now / OneDay * OneDay;
    Alliances Alliances => server.Alliances;
    IEnumerable<Alliance> All => server.State.Alliances;

    /// <summary>The season that runs; on the day between two of them the next one.</summary>
    public static Season Season => Season.Next(Now, Days, Rest);
    static int LastSeason => Season.Runs(Now) ? Season.Number : Season.Number - 1;

    /// <summary>When the fighting of its day ends.</summary>
    public static long EndOf(War war) => war.Day + Rules.CONST_SUB_END_REGISTER_DECK_TIME + Rules.CONST_SUB_END_MATCH_TIME;

    /// <summary>When the other side is drawn, who attacks next, and when the day is over.</summary>
    internal static IEnumerable<long> Dues(Alliance alliance) =>
        alliance.War is { Day: > 0, IsOver: false } war ? [war.Closes + 1, war.NextAttack, EndOf(war) + 1] : [];

    // ---- the calendar

    internal void Update()
    {
        if (Now == _at) return;
        _at = Now;
        foreach (var alliance in All)
            if (alliance.War is { Day: > 0, IsOver: false }) GoOn(alliance);
    }

    /// <summary>A season ends whether somebody is there or not.</summary>
    public void Turn()
    {
        var over = server.State.WarSeason;
        if (over == Season.Number) return;
        server.State.WarSeason = Season.Number;
        if (over > 0) EndSeason(over);
    }

    /// <summary>Who leads an alliance decides whether it takes part. Neighbours always do.</summary>
    internal bool TakesPart(Alliance alliance)
    {
        if (alliance.War.Since == 0 && Season.Runs(Now) && Alliances.LeaderOf(alliance) is { IsNeighbour: true }) Enter(alliance);
        return alliance.War.Since > 0;
    }

    internal static void Enter(Alliance alliance) => alliance.War.Since = Math.Max(Season.Start, Today);

    /// <summary>A player is there: the day begins, unless it has.</summary>
    internal void Begin(Alliance alliance)
    {
        var war = alliance.War;
        if (!Season.Runs(Now) || !TakesPart(alliance) || war.Day == Today) return;
        war.Points = PointsOf(alliance, Season.Number);
        FightUnseen(alliance);
        (war.Day, war.Closes) = (Today, Today + Rules.CONST_SUB_END_REGISTER_DECK_TIME);
        war.Foe = 0;
        war.IsOver = false;
        war.Ours = [];
        war.Theirs = [];
        if (Players(alliance).Any()) CloseIn(war, Thinking);
        Alliances.Tell(alliance, session => session.At<WarDesk>().TellWarDay(0));
    }

    /// <summary>The flags of days when nobody looked were won in battles, too.</summary>
    static void FightUnseen(Alliance alliance)
    {
        var war = alliance.War;
        var first = war.Day > 0 ? war.Day + OneDay : alliance.Id < SeaThing.FirstId ? Today : Season.Start;
        for (var day = first; day < Today; day += OneDay) FightUnseen(alliance, day);
    }

    static void FightUnseen(Alliance alliance, long day)
    {
        var war = alliance.War;
        switch ((day / OneDay + alliance.Id) % 5)
        {
            case 0: war.Drawn++; break;
            case 1 or 3: war.Lost++; break;
            default: war.Won++; break;
        }
    }

    /// <summary>Somebody has chosen his fleet: there is nothing left to wait for but other players who are here without one.</summary>
    internal void Chosen(Alliance alliance)
    {
        var others = server.State.Players.Exists(player => player.War.Defence.Count == 0 && alliance.Members.ContainsKey(player.Uid)
            && server.IsHere(player));
        CloseIn(alliance.War, others ? Thinking : Soon);
        Alliances.Tell(alliance, session => session.At<WarDesk>().SendWarDay());
    }

    static void CloseIn(War war, int seconds) => war.Closes = Math.Min(war.Closes, Now + seconds + Rules.CONST_SUB_WAIT_MATCH_TIME);

    /// <summary>Players with ships to defend their flags.</summary>
    internal IEnumerable<Player> Players(Alliance alliance) =>
        server.State.Players.Where(player => player.War.Defence.Count > 0 && alliance.Members.ContainsKey(player.Uid));

    /// <summary>All who have a fleet ready.</summary>
    internal int Ready(Alliance alliance) => Neighbours(alliance).Length + Players(alliance).Count();

    Person[] Neighbours(Alliance alliance) =>
    [
        .. from each in Alliances.Members(alliance)
           where each.Person.IsNeighbour
           orderby each.Person.Level descending, each.Person.Id
           select each.Person,
    ];

    void GoOn(Alliance alliance)
    {
        var war = alliance.War;
        if (war.Foe == 0)
        {
            if (Now <= war.Closes) return;
            if (EndOf(war) < Now || !Draw(alliance))
            {
                war.IsOver = true;
                if (Neighbours(alliance).Length < Rules.CONST_GUILD_BATTLEGROUND_JOIN_MIN_MEMBER) return;
                war.Points += Usual(alliance, Season.Number);   // no player fights, so the day goes like those when none is there
                FightUnseen(alliance, war.Day);
                return;
            }
            Alliances.Tell(alliance, session => session.At<WarDesk>().TellWarDay(2));
        }
        if (war.NextAttack <= Math.Min(Now, EndOf(war)) && Attack(alliance)) war.NextAttack += Pace;
        if (Now > EndOf(war)) Count(alliance);
    }

    /// <summary>Finds the other side for today, and as many lords on both.</summary>
    bool Draw(Alliance alliance)
    {
        var (war, players, allies) = (alliance.War, Players(alliance).ToArray(), Neighbours(alliance));
        var least = Rules.CONST_GUILD_BATTLEGROUND_JOIN_MIN_MEMBER;
        Alliance[] others = [.. All.Where(other => other != alliance && Neighbours(other).Length >= least)];
        if (players.Length == 0 || others.Length == 0 || players.Length + allies.Length < least) return false;
        var foe = others[(int)((war.Day / OneDay + alliance.Id) % others.Length)];
        var foes = Neighbours(foe);
        var lords = Math.Min(players.Length + allies.Length, foes.Length);
        long[] fleets = [.. players.Select(player => server.SessionOf(player).At<WarDesk>().BestFleet).OrderDescending()];
        (war.Foe, war.NextAttack) = (foe.Id, Now + Pace);
        foreach (var player in players) war.Ours[player.Uid] = new() { Tickets = Rules.CONST_GUILD_BATTLEGROUND_FREE_TICKET_COUNT };
        LineUp(war.Ours, allies.Take(lords - players.Length), _allies);
        LineUp(war.Theirs, foes.Take(lords),
            (_foes.Weakest, _foes.Strongest[(war.Day / OneDay + alliance.Id) % _foes.Strongest.Length]));
        return true;

        void LineUp(Dictionary<long, WarLord> side, IEnumerable<Person> neighbours, (double Weakest, double Strongest) range)
        {
            Person[] all = [.. neighbours];
            for (var i = 0; i < all.Length; i++)
            {
                var strength = range.Strongest - (range.Strongest - range.Weakest) * i / Math.Max(1, all.Length - 1);
                side[all[i].Id] = new() { Tickets = Rules.CONST_GUILD_BATTLEGROUND_FREE_TICKET_COUNT,
                    Power = (long)(fleets[i % fleets.Length] * strength) };   // so each player finds some whom he can beat
            }
        }
    }

    // ---- the fighting

    ReportLord? FleetOf(Player player, bool attacks) =>
        server.SessionOf(player).At<WarDesk>().WarFleet(attacks ? player.War.Attack : player.War.Defence);

    internal ReportLord? FleetOf(Alliance alliance, long lord, bool attacks) =>
        server.State.Players.Find(player => player.Uid == lord) is { } player ? FleetOf(player, attacks)
        : (alliance.War.Ours.GetValueOrDefault(lord) ?? alliance.War.Theirs.GetValueOrDefault(lord)) is { } known
            && Person.AllNeighbours.FirstOrDefault(person => person.Id == lord) is { } who ? Rivals.DeckOf(who, known.Power) : null;

    /// <summary>A neighbour attacks the strongest whom he is sure to beat, or else the weakest.</summary>
    /// <returns>False when all have fought.</returns>
    bool Attack(Alliance alliance)
    {
        var war = alliance.War;
        KeyValuePair<long, WarLord>[] Waiting(Dictionary<long, WarLord> side) =>
            [.. side.Where(lord => lord.Key >= SeaThing.FirstId && lord.Value.Tickets > 0)];
        const double Sure = 0.8;
        var (ours, theirs) = (Waiting(war.Ours), Waiting(war.Theirs));
        if (ours.Length + theirs.Length == 0) return false;
        var (attackers, defenders) = theirs.Sum(lord => lord.Value.Tickets) >= ours.Sum(lord => lord.Value.Tickets) ? (theirs, war.Ours)
            : (ours, war.Theirs);
        var attacker = attackers[server.Chance.Next(attackers.Length)];
        (long Id, long Power)[] targets =
        [
            .. from lord in defenders
               where lord.Value.Lost < GuildLimits.WarFlags && !attacker.Value.Taken.ContainsKey(lord.Key)
               let power = FleetOf(alliance, lord.Key, attacks: false)?.Power ?? 0
               where power > 0   // who has left took his fleet along
               orderby power
               select (lord.Key, power),
        ];
        attacker.Value.Tickets--;
        if (targets.Length == 0) return true;
        var beatable = Array.FindLast(targets, target => target.Power <= Sure * attacker.Value.Power);
        Clash(alliance, attacker.Key, beatable.Id > 0 ? beatable.Id : targets[0].Id);
        return true;
    }

    /// <summary>Two lords fight, and all who belong to the alliance hear how it ended.</summary>
    /// <returns>The battle and the flags that it has brought; nothing when one of them has no fleet.</returns>
    internal (FoughtBattle Battle, int Flags)? Clash(Alliance alliance, long attacker, long defender)
    {
        var war = alliance.War;
        var isOurs = war.Ours.TryGetValue(attacker, out var who);
        who ??= war.Theirs[attacker];
        var target = (isOurs ? war.Theirs : war.Ours)[defender];
        var (mine, theirs) = (FleetOf(alliance, attacker, attacks: true), FleetOf(alliance, defender, attacks: false));
        if (mine == null || theirs == null) return null;
        var battle = server.Battles.Fight([mine], [theirs], isHunt: true);

        var won = Worth(battle, mine);
        var flags = Math.Min(GuildLimits.WarFlags - target.Lost, Math.Max(0, won - who.Taken.GetValueOrDefault(defender)));
        who.Taken[defender] = Math.Max(won, who.Taken.GetValueOrDefault(defender));
        who.Fought[defender] = Now;
        target.Lost += flags;
        if (isOurs) war.Points += flags;
        var total = isOurs ? war.Points : Alliances.Find(war.Foe) is { } foe ? PointsOf(foe, Season.Number) : 0;
        Alliances.Tell(alliance, session => session.Send(b => b.GS_GUILD_BATTLEGROUND_UPDATE_RESULT_NFY(0, attacker,
            DefenderUserID: defender, WinUserID: battle.AttackerWins ? attacker : defender, TotalWinPoint: total, AddWinPoint: flags,
            ResultWinPoint: won, TicketCount: who.Tickets)));
        if (!isOurs && server.State.Players.Find(player => player.Uid == defender) is { } player)
            server.SessionOf(player).At<WarDesk>().TellWarDefence(battle, mine);
        return (battle, flags);
    }

    /// <summary>Who loses hardly anything takes all three flags.</summary>
    public static int Worth(FoughtBattle battle, ReportLord attacker) => !battle.AttackerWins ? 0
        : (battle.LostPower(attacker) / (double)Math.Max(1, attacker.Power)) switch { < 0.1 => 3, < 0.4 => 2, _ => 1 };

    static int Taken(Dictionary<long, WarLord> from) => from.Values.Sum(lord => lord.Lost);

    /// <summary>The day is over.</summary>
    void Count(Alliance alliance)
    {
        var war = alliance.War;
        var (ours, theirs) = (Taken(war.Theirs), Taken(war.Ours));
        war.IsOver = true;
        if (ours > theirs) war.Won++;
        else if (ours < theirs) war.Lost++;
        else war.Drawn++;
        Alliances.Tell(alliance, session => session.At<WarDesk>().TellWarDay(1));
        var (foe, flags) = (Alliances.Find(war.Foe)?.Name ?? "", ours == 1 ? "1 flag" : $"{ours} flags");
        server.Chat.SayToAllies(alliance, Neighbours(alliance).FirstOrDefault(),
            ours > theirs ? $"{flags} to {theirs}. {foe} ask for the laundry back."
            : ours < theirs ? $"{flags} to {theirs}. {foe} were very polite about it."
            : $"{flags} each. {foe} say that they let us.");
    }

    // ---- the season

    /// <summary>What neighbours take on a day when nobody looks.</summary>
    static int Usual(Alliance alliance, int season) => 8 + (int)((alliance.Id * 31 + season * 17) % 7);

    /// <summary>Flags of a season, as it stands or has ended.</summary>
    internal int PointsOf(Alliance alliance, int number)
    {
        if (alliance.PastWars.TryGetValue(number, out var past)) return past;
        if (alliance.War is { Day: > 0 } war && Season.Of(number, Days, Rest) is var season && season.Start <= war.Day
            && war.Day < season.End)
            return war.Points + Usual(alliance, number) * (int)Math.Max(0, (Math.Min(Today, season.End) - war.Day) / OneDay - 1);
        const int Luck = 12;
        if (alliance.Id < SeaThing.FirstId) return 0;
        var days = Math.Clamp((Now - Season.Of(number, Days, Rest).Start) / (double)OneDay, 0, Days - Rest);
        return (int)(days * (Usual(alliance, number) + (alliance.Id * 7 + number * 5) % Luck / (double)Luck));
    }

    /// <summary>The best first; those without a flag are not ranked.</summary>
    internal List<(Alliance Alliance, int Points)> Ranking(int season) =>
        [.. All.Select(alliance => (alliance, Points: PointsOf(alliance, season)))
        .Where(each => each.Points > 0).OrderByDescending(each => each.Points).ThenBy(each => each.alliance.Id)];

    internal List<(Alliance Alliance, int Points)> Ranking() => Ranking(LastSeason);

    /// <summary>Who came first in the seasons before.</summary>
    internal IEnumerable<(int Season, Alliance Alliance, int Points)> Fame(int most) =>
        from season in Enumerable.Range(1, Math.Max(0, Season.Number - 1)).Reverse().Take(most)
        let first = Ranking(season).FirstOrDefault()
        where first.Alliance != null
        select (season, first.Alliance, first.Points);

    /// <summary>Places are rewarded: everybody who has fought finds something in the mail.</summary>
    void EndSeason(int number)
    {
        foreach (var alliance in All)
        {
            if (alliance.War.Day > 0) alliance.PastWars[number] = PointsOf(alliance, number);
        }
        var ranking = Ranking(number);
        foreach (var alliance in All) alliance.War = new();
        foreach (var player in server.State.Players)
        {
            var fought = player.War.Fought == number;
            player.War = new();   // the ships are free for other berths
            if (fought && ranking.FindIndex(each => each.Alliance.Members.ContainsKey(player.Uid)) is >= 0 and var place)
                LocalServer.Guard(() => server.SessionOf(player).At<WarDesk>().RewardWar(number, place + 1, ranking[place].Points));
        }
        foreach (var session in server.Sessions.Where(session => session.Player != null)) session.At<WarDesk>().SendWar();
    }
}
