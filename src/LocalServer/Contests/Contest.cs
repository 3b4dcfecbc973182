using System.Text.Json;

namespace GaleHarbour.Server;

/// <summary>
/// The contest between the seas: for two days lords of several servers fight for points in a sea that belongs to none of them. A harbour
/// goes there as a copy, so whatever happens to it, the one at home stays as it was. Only gold changes seas: it is in the purse here, in
/// the purse there, or in the chest between them, and each step between these is a single one, saved with both seas.
/// Every second season takes place in the sea of death. There is one for each grade, which a lord has by his place at home; whoever
/// comes first decides to which of them the players of this server go.
/// </summary>
public sealed class Contest(LocalServer home) : IRound
{
    const int Days = 2, Forms = 2;
    const long Rest = 4 * 3600, Farewell = 2 * 3600, LastHour = 3600, LastMinutes = 600;
    /// <summary>Others meet in rounds; in one of so many a pair fights, for a share of what the loser has.</summary>
    const int Round = 600, FightsOneIn = 2, Stake = 10;
    const int KeptChampions = 5, Power = 5;
    /// <summary>By so much the lords of different grades are told apart.</summary>
    const long OtherGrade = 1_000_000;
    /// <summary>How far below his castle the weakest are, and from there up to the strongest.</summary>
    internal const int Weakest = 9, Spread = 13;

    static TableConstData Rules => TableConstData.Instance;
    State State => home.State;
    ContestBook Book => State.Contest;

    /// <summary>The server that its sea has in all messages: each grade has its own.</summary>
    public int ServerId => ServerOf(Book.Grade);
    public static int ServerOf(int grade) =>
        TableSeaOfDeathConditionInfo.Instance.Get(grade)?._serverID ?? Rules.CONST_BATTLEROYAL_START_SERVER_ID;
    /// <summary>By which its rewards go.</summary>
    public int Grade => Book.Grade;

    public static IEnumerable<int> Grades => TableSeaOfDeathConditionInfo.Instance.GetAll().Keys;

    /// <summary>To which sea of death he sails, or has sailed.</summary>
    public int GradeOf(Player lord)
    {
        if (!IsGraded || Book.Level > 0 && Book.Season == Season.Number) return Book.Grade;
        var place = home.SessionOf(lord).At<RankingsDesk>().MyRank(Power);
        var rows = TableSeaOfDeathConditionInfo.Instance.GetAll().Values;
        return (rows.FirstOrDefault(row => place >= row._rankingMin && place <= row._rangkingMax) ?? rows.Last())._grade;
    }

    // ---- the calendar

    /// <summary>The season that runs or has just ended; later the next one.</summary>
    public static Season Season
    {
        get
        {
            var season = Of(Server.Season.At(LocalServer.Now, Days).Number);
            return LocalServer.Now < season.End + Farewell ? season : Of(season.Number + 1);
        }
    }

    static Season Of(int number) => Server.Season.Of(number, Days) is var all ? all with { End = all.End - Rest } : default;

    public static bool IsGraded => HasGrades(Season.Number);
    internal static bool HasGrades(int season) => season % Forms == 1;

    /// <summary>Each of the two forms counts its own seasons.</summary>
    public static int NumberOf(int season) => season / Forms;

    public static eBATTLEROYAL_SERVER_STATE Phase
    {
        get
        {
            var (season, now) = (Season, LocalServer.Now);
            return now < season.Start - LastMinutes ? eBATTLEROYAL_SERVER_STATE.STATE_WAITING_BEFORE
                : now < season.Start ? eBATTLEROYAL_SERVER_STATE.STATE_WAITING_JUSTBEFORE
                : now < season.End - LastHour ? eBATTLEROYAL_SERVER_STATE.STATE_IN_PROGRESS
                : now < season.End - LastMinutes ? eBATTLEROYAL_SERVER_STATE.STATE_END_BEFORE
                : now < season.End ? eBATTLEROYAL_SERVER_STATE.STATE_END_JUSTBEFORE : eBATTLEROYAL_SERVER_STATE.STATE_END;
        }
    }

    /// <summary>When the next battle of the same form begins.</summary>
    public static long NextStart => Season is var season && LocalServer.Now < season.End ? season.Start : Of(season.Number + Forms).Start;

    /// <summary>Only grown harbours hear of it at all.</summary>
    public static bool IsFor(Player lord) => lord.Castle.Level >= Rules.CONST_BATTLEROYAL_SHOW_FORTRESS_LEVEL;

    // ---- the way there and back

    /// <summary>His harbour over there, from the first time he goes.</summary>
    public Player? CopyOf(Player lord) => State.Abroad?.Players.Find(copy => copy.Uid == lord.Uid);

    /// <summary>How he stands in this season.</summary>
    public ContestRun RunOf(Player lord)
    {
        var season = Season.Number;
        if (lord.Contest.Season == season) return lord.Contest;
        return lord.Contest = new() { Season = season, Chest = lord.Contest.Chest, Results = lord.Contest.Results };
    }

    public int MayGo(Player lord) => !IsFor(lord) || !Season.Runs(LocalServer.Now) ? R_FAIL
        : IsGraded && lord.Items.GetValueOrDefault(Rules.CONST_SEAOFDEATH_TICKET_ITEM_KIND) < 1 ? R_FAIL_COMMON_WRONG_REQ : R_OK;

    /// <summary>Who comes for the first time brings something to lose.</summary>
    public int MayGo(Player lord, long gold) => MayGo(lord) is not 0 and var no ? no
        : gold >= (CopyOf(lord) == null ? LeastGold(lord) : 0) && gold <= lord.Gold ? R_OK : R_FAIL_LACK_GOLD;

    long LeastGold(Player lord) => IsGraded && TableSeaOfDeathConditionInfo.Instance.Get(GradeOf(lord)) is { } row ? row._defaultGold
        : Rules.CONST_BATTLEROYAL_DEFAULT_GOLD;

    /// <summary>For this whoever has lost all points may stay.</summary>
    public long PriceToStay => IsGraded && TableSeaOfDeathConditionInfo.Instance.Get(Grade) is { } row ? row._revivalGold
        : Rules.CONST_BATTLEROYAL_CONTINUE_GOLD;

    /// <summary>The lord is over there from now on, and his gold under way.</summary>
    public void Go(Player lord, long gold)
    {
        Begin();
        var run = RunOf(lord);
        if (CopyOf(lord) == null)
        {
            if (Book.Level == 0) (Book.Grade, Book.Level) = (GradeOf(lord), lord.Castle.Level);
            else Book.LaterLevels.Add(lord.Castle.Level);
            home.Abroad?.Welcome();
            home.Open().State.Players.Add(Copy(lord));
            (run.Points, run.Status) = (Rules.CONST_BATTLEROYAL_START_BATTLE_POINT, eBATTLE_ROYAL_CHAR_STATUS.eBATTLE_ROYAL_CHAR_APPLY);
        }
        lord.Gold -= gold;
        run.Chest += gold;
        run.Staked += gold;
        lord.IsAbroad = true;
    }

    /// <summary>He is at home from now on, and what is left of his gold under way. What he has found over there stays there.</summary>
    public void Return(Player lord)
    {
        if (!lord.IsAbroad) return;
        var run = lord.Contest;
        if (CopyOf(lord) is { } copy)
        {
            run.Chest = Math.Min(run.Staked, run.Chest + copy.Gold);
            copy.Gold = 0;
        }
        run.Staked = 0;
        lord.IsAbroad = false;
    }

    Player Copy(Player lord)
    {
        var copy = JsonSerializer.Deserialize(JsonSerializer.SerializeToUtf8Bytes(lord, StateJson.Default.Player),
            StateJson.Default.Player)!;
        copy.Keys.Clear();
        copy.Password = [];
        copy.Salt = [];
        copy.Gold = 0;
        copy.Contest = new();
        copy.Mails = [];
        copy.Friends.Gifts.Clear();   // they wait at home, too
        copy.Outing = null;
        copy.IsleX = 0;
        copy.IsleY = 0;
        copy.BurnsUntil = 0;
        copy.Blocked.Clear();   // the lords over there are others, though they go by the same numbers
        copy.Bookmarks.Clear();
        copy.Grudges.Clear();
        copy.Emptied.Clear();
        (copy.Ranks, copy.RanksBefore) = ([], []);
        copy.TalksLeft.Clear();
        copy.Promises.Clear();
        copy.Fleets.Clear();   // all ships lie in the harbour
        copy.Works.RemoveAll(work => work.Type == eCOMMAND_TYPE.ISLE_SHIELD_TYPE);   // there is no truce
        copy.PeaceUntil = 0;
        home.State.Abroad!.LastId = Math.Max(home.State.Abroad.LastId, home.State.LastId);
        return copy;
    }

    // ---- points

    /// <summary>Somebody of the contest: a player, or a lord from elsewhere.</summary>
    public sealed record Contender(long Id, string Name, int Sea, short Face, long Points, int X, int Y);

    /// <summary>The winner carries off a share of the loser's points, and never less than of those that everybody begins with.</summary>
    internal void Win(long winner, long loser)
    {
        var held = PointsOf(loser);
        var share = Math.Min(held,
            Math.Max(held, Rules.CONST_BATTLEROYAL_START_BATTLE_POINT) * Rules.CONST_BATTLEROYAL_PLUNDER_BATTLEPOINT / 100);
        Change(loser, -share);
        Change(winner, share);
        foreach (var lord in State.Players.Where(lord => lord.Uid == winner || lord.Uid == loser)) lord.Contest.HasFought = true;
    }

    internal void Change(long who, long points)
    {
        if (State.Players.Find(player => player.Uid == who) is { } lord) lord.Contest.Points = Math.Max(0, lord.Contest.Points + points);
        else Book.Taken[who] = Book.Taken.GetValueOrDefault(who) - points;
    }

    public long PointsOf(long who) => State.Players.Find(player => player.Uid == who)?.Contest.Points
        ?? Rivals.FirstOrDefault(rival => rival.Id == who)?.Points ?? 0;

    /// <summary>For the sign over his isle.</summary>
    internal (int Status, long Points) StandingOf(long who) => State.Players.Find(player => player.Uid == who) is { } lord
        ? ((int)lord.Contest.Status, lord.Contest.Points)
        : ((int)eBATTLE_ROYAL_CHAR_STATUS.eBATTLE_ROYAL_CHAR_APPLY, PointsOf(who));

    /// <summary>All who take part, the best first.</summary>
    public List<Contender> Ranking =>
        Ranked(Season, State.Players.Where(lord => lord.Contest.Season == Season.Number && CopyOf(lord) != null));

    List<Contender> Ranked(Season season, IEnumerable<Player> lords) => Sorted(lords
        .Select(lord => new Contender(lord.Uid, lord.Name, LocalServer.HomeId, lord.Portrait, lord.Contest.Points,
            CopyOf(lord)?.IsleX ?? 0, CopyOf(lord)?.IsleY ?? 0))
        .Concat(RivalsOf(season, Book.Grade, Book.Season == season.Number ? Book.Taken : [])));

    static List<Contender> Sorted(IEnumerable<Contender> all) => [.. all.OrderByDescending(one => one.Points).ThenBy(one => one.Id)];

    /// <summary>Of a sea of death, also of one where nobody from here is.</summary>
    public List<Contender> RankingOf(int grade) => grade == Book.Grade ? Ranking : Sorted(RivalsOf(Season, grade, []));

    /// <summary>How its last season has ended.</summary>
    public IEnumerable<Champion> LastRankingOf(int grade)
    {
        var last = Season.Number - Forms;
        return Book.Last.Exists(one => (one.Season, one.Grade) == (last, grade)) ? Book.Last
            : Sorted(RivalsOf(Of(last), grade, [])).Select(one => Crown(last, grade, one));
    }

    public int RankOf(Player lord) => Ranking.FindIndex(one => one.Id == lord.Uid) + 1;

    IEnumerable<Contender> Rivals => RivalsOf(Season, Book.Grade, Book.Season == Season.Number ? Book.Taken : []);

    static SeaThing[] Harbours => [.. SeaLife.All.Where(thing => thing.IsHarbour)];

    readonly Dictionary<(int Season, int Grade), (int Round, long[] Points)> _fought = [];

    /// <summary>They fight each other all the time, some with more luck than others.</summary>
    IEnumerable<Contender> RivalsOf(Season season, int grade, Dictionary<long, long> taken)
    {
        var (harbours, now) = (Harbours, (int)(Math.Clamp(LocalServer.Now - season.Start, 0, season.End - season.Start) / Round));
        var (round, points) = _fought.GetValueOrDefault((season.Number, grade));
        if (points == null || round > now)
            (round, points) = (0, [.. harbours.Select(_ => (long)Rules.CONST_BATTLEROYAL_START_BATTLE_POINT)]);
        for (; round < now; round++) Fight(season.Number, grade, round, points);
        _fought[(season.Number, grade)] = (round, points);
        return harbours.Select((harbour, i) => (harbour, Who: Foreigners.At(harbour.Kind, grade), Points: points[i]))
            .Select(one => new Contender(one.harbour.Id + (grade - Book.Grade) * OtherGrade, Foreigners.NameOf(one.Who),
                Foreigners.SeaOf(one.Who), Foreigners.FaceOf(one.Who), Math.Max(0, one.Points - taken.GetValueOrDefault(one.harbour.Id)),
                one.harbour.X, one.harbour.Y));
    }

    static void Fight(int season, int grade, int round, long[] points)
    {
        var chance = new Random(season * 1000 + round + (grade - 1) * 7_919_000);
        var sum = chance.Next(points.Length);
        for (var one = 0; one < points.Length; one++)
        {
            var other = (sum - one + points.Length) % points.Length;
            if (one >= other || chance.Next(FightsOneIn) > 0) continue;
            // Everybody has a season in which he is good at it
            int Form(int who) => 20 + (Foreigners.At(who, grade) * 37 + season * 61) % 80;
            var wins = chance.Next(Form(one) + Form(other)) < Form(one);
            var (winner, loser) = wins ? (one, other) : (other, one);
            var share = points[loser] * Stake / 100;
            points[loser] -= share;
            points[winner] += share;
        }
    }

    /// <summary>Who has won the last seasons of this form, the newest first; also those in which no player took part.</summary>
    public IEnumerable<Champion> ChampionsOf(int grade) => Enumerable.Range(1, KeptChampions).Select(back => Season.Number - back * Forms)
        .Where(number => number > 0).Select(number => Book.Champions.Find(champion => (champion.Season, champion.Grade) == (number, grade))
            ?? Crown(number, grade, RivalsOf(Of(number), grade, []).MaxBy(one => one.Points)!));

    internal static Champion Crown(int season, int grade, Contender best) => new()
        { Season = season, Grade = grade, Sea = best.Sea, Face = best.Face, Lord = best.Id, Name = best.Name, Points = best.Points };

    /// <summary>Somebody from elsewhere says it; nobody speaks of himself as the leader.</summary>
    internal (Person, string) Boast(string line, Random chance)
    {
        var ranking = Ranking;
        var others = ranking.Skip(1).Where(one => one.Sea != LocalServer.HomeId).ToArray();
        var who = others[chance.Next(others.Length)];
        return (Person.AllNeighbours.First(person => person.Id == who.Id),
            line.Replace("{leader}", ranking[0].Name).Replace("{points}", $"{who.Points:N0}"));
    }

    // ---- the end of a season

    void IRound.Turn()
    {
        TellTurn();
        if (Book.Season == 0) return;
        if (!Book.IsPaid && LocalServer.Now >= Of(Book.Season).End) Pay();
        if (Book.Season != Season.Number) Begin();
    }

    /// <summary>The phase that the chat has heard of last.</summary>
    (int Season, eBATTLEROYAL_SERVER_STATE Phase) _told;

    /// <summary>
    /// As soon as there is somebody whom it concerns, the chat tells how far a season is, here and over there, and at last who has won.
    /// </summary>
    void TellTurn()
    {
        var (before, now) = (_told, (Season.Number, Phase));
        if (now == before) return;
        _told = now;
        if (before == default || !State.Players.Exists(IsFor)) return;
        var phase = (int)Phase;
        var (turn, type) = IsGraded
            ? (phase <= (int)eBATTLEROYAL_SERVER_STATE.STATE_IN_PROGRESS ? phase * 2 - 1 : phase + 3, eCHAT_TYPE.CHATTYPE_SEAOFDEATH)
            : (phase, eCHAT_TYPE.CHATTYPE_BATTLEROYAL);
        Say(chat => chat.SayTurn($"{turn}", type));
        // Each of the two forms has its winner's name in another piece, and that of his sea in the same
        if (Phase == eBATTLEROYAL_SERVER_STATE.STATE_END && Ranking[0] is var best)
            Say(chat => chat.Say(Chat.All, null, "", $"100&UI_COMBINE_SERVER_BATTLE_WINNER&{best.Name}&{best.Name}&&&&&"
                + $"{NTextManager.Instance.GetText("UI_WORLDMAP_EMPIRE").Trim()} #{best.Sea}&", type));

        void Say(Action<Chat> news)
        {
            foreach (var server in (LocalServer?[])[home, home.Abroad])
                if (server != null) news(server.Chat);
        }
    }

    /// <summary>Everybody gets what he has won, whether he is there or not.</summary>
    void Pay()
    {
        // Who has only looked in has no place, though he still has points that everybody begins with
        var ranking = Ranked(Of(Book.Season), State.Players.Where(lord => lord.Contest.Season == Book.Season && CopyOf(lord) != null
            && (lord.Contest.HasFought || lord.Contest.Points > Rules.CONST_BATTLEROYAL_START_BATTLE_POINT)));
        Book.IsPaid = true;
        Book.Champions.Insert(0, Crown(Book.Season, Book.Grade, ranking[0]));
        if (Book.Champions.Count > KeptChampions * Forms) Book.Champions.RemoveAt(KeptChampions * Forms);
        if (HasGrades(Book.Season)) Book.Last = [.. ranking.Select(one => Crown(Book.Season, Book.Grade, one))];
        foreach (var (i, one) in ranking.Index())
            if (State.Players.Find(player => player.Uid == one.Id) is { } lord)
            {
                lord.Contest.Rank = i + 1;
                if (HasGrades(Book.Season)) lord.Contest.Results = [new(Book.Season, Book.Grade, i + 1), .. lord.Contest.Results.Take(1)];
                home.SessionOf(lord).At<ContestDesk>().Award(lord.Contest);
            }
    }

    /// <summary>Another season: whoever is still over there is brought home.</summary>
    void Begin()
    {
        if (Book.Season == Season.Number) return;
        foreach (var lord in State.Players.Where(lord => lord.IsAbroad)) Return(lord);
        home.CloseAbroad();
        State.Contest = new() { Season = Season.Number, Champions = Book.Champions, Last = Book.Last };
    }
}
