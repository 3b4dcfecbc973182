using System.Text.Json;

namespace GaleHarbour.Server;

/// <summary>
/// The contest between the seas: for two days lords of several servers fight for points in a sea that belongs to none of them. A harbour
/// goes there as a copy, so whatever happens to it, the one at home stays as it was. Only gold changes seas: it is in the purse here, in
/// the purse there, or in the chest between them, and each step between these is a single one, saved with both seas.
/// </summary>
public sealed class Contest(LocalServer home)
{
    const int Days = 2;
    const long Rest = 4 * 3600, Farewell = 2 * 3600, LastHour = 3600, LastMinutes = 600;
    /// <summary>Others meet in rounds; in one of so many a pair fights, for a share of what the loser has.</summary>
    const int Round = 600, FightsOneIn = 2, Stake = 10;
    const int KeptChampions = 5;
    /// <summary>How far below his castle the weakest are, and from there up to the strongest.</summary>
    internal const int Weakest = 9, Spread = 13;

    static TableConstData Rules => TableConstData.Instance;
    State State => home.State;
    ContestBook Book => State.Contest;

    /// <summary>The server that its sea has in all messages: each grade has its own.</summary>
    public int ServerId => TableSeaOfDeathConditionInfo.Instance.Get(Book.Grade)?._serverID ?? Rules.CONST_BATTLEROYAL_START_SERVER_ID;
    /// <summary>By which its rewards go.</summary>
    public int Grade => Book.Grade;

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

    /// <summary>When the next battle begins.</summary>
    public static long NextStart => Season is var season && LocalServer.Now < season.End ? season.Start : Of(season.Number + 1).Start;

    /// <summary>Only grown harbours hear of it at all.</summary>
    public static bool IsFor(Player lord) => Session.CastleOf(lord).Level >= Rules.CONST_BATTLEROYAL_SHOW_FORTRESS_LEVEL;

    // ---- the way there and back

    /// <summary>His harbour over there, from the first time he goes.</summary>
    public Player? CopyOf(Player lord) => State.Abroad?.Players.Find(copy => copy.Uid == lord.Uid);

    /// <summary>How he stands in this season.</summary>
    public ContestRun RunOf(Player lord)
    {
        var season = Season.Number;
        if (lord.Contest.Season == season) return lord.Contest;
        return lord.Contest = new() { Season = season, Chest = lord.Contest.Chest };
    }

    public int MayGo(Player lord) => IsFor(lord) && Season.Runs(LocalServer.Now) ? Refusal.None : Refusal.NotYet;

    /// <summary>Who comes for the first time brings something to lose.</summary>
    public int MayGo(Player lord, long gold) => MayGo(lord) is not 0 and var no ? no
        : gold >= (CopyOf(lord) == null ? Rules.CONST_BATTLEROYAL_DEFAULT_GOLD : 0) && gold <= lord.Gold ? Refusal.None : Refusal.Gold;

    /// <summary>The lord is over there from now on, and his gold under way.</summary>
    public void Go(Player lord, long gold)
    {
        Turn();
        var run = RunOf(lord);
        if (CopyOf(lord) == null)
        {
            if (Book.Level == 0) Book.Level = Session.CastleOf(lord).Level;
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
        var copy = JsonSerializer.Deserialize(JsonSerializer.SerializeToUtf8Bytes(lord, StateJson.Default.Player), StateJson.Default.Player)!;
        copy.Keys.Clear();
        (copy.Password, copy.Salt, copy.Gold, copy.Contest) = ([], [], 0, new());
        (copy.Mails, copy.Outing, copy.IsleX, copy.IsleY, copy.BurnsUntil) = ([], null, 0, 0, 0);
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
        var share = Math.Min(held, Math.Max(held, Rules.CONST_BATTLEROYAL_START_BATTLE_POINT) * Rules.CONST_BATTLEROYAL_PLUNDER_BATTLEPOINT / 100);
        Change(loser, -share);
        Change(winner, share);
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
    public List<Contender> Ranking => [.. State.Players.Where(lord => lord.Contest.Season == Season.Number && CopyOf(lord) != null)
        .Select(lord => new Contender(lord.Uid, lord.Name, LocalServer.HomeId, lord.Portrait, lord.Contest.Points, CopyOf(lord)!.IsleX, CopyOf(lord)!.IsleY))
        .Concat(Rivals).OrderByDescending(one => one.Points).ThenBy(one => one.Id)];

    public int RankOf(Player lord) => Ranking.FindIndex(one => one.Id == lord.Uid) + 1;

    IEnumerable<Contender> Rivals => RivalsOf(Season, Book.Season == Season.Number ? Book.Taken : []);

    static SeaThing[] Harbours => [.. SeaLife.All.Where(thing => thing.What == Occupancy.Isle)];

    (int Season, int Round, long[] Points) _rounds;

    /// <summary>They fight each other all the time, some with more luck than others.</summary>
    IEnumerable<Contender> RivalsOf(Season season, Dictionary<long, long> taken)
    {
        var (harbours, now) = (Harbours, (int)(Math.Clamp(LocalServer.Now - season.Start, 0, season.End - season.Start) / Round));
        if (_rounds.Season != season.Number || _rounds.Round > now || _rounds.Points == null)
            _rounds = (season.Number, 0, [.. harbours.Select(_ => (long)Rules.CONST_BATTLEROYAL_START_BATTLE_POINT)]);
        for (; _rounds.Round < now; _rounds.Round++) Fight(season.Number, _rounds.Round, _rounds.Points);
        return harbours.Select((harbour, i) => new Contender(harbour.Id, Foreigners.NameOf(harbour.Kind), Foreigners.SeaOf(harbour.Kind),
            Foreigners.FaceOf(harbour.Kind), Math.Max(0, _rounds.Points[i] - taken.GetValueOrDefault(harbour.Id)), harbour.X, harbour.Y));
    }

    static void Fight(int season, int round, long[] points)
    {
        var chance = new Random(season * 1000 + round);
        var sum = chance.Next(points.Length);
        for (var one = 0; one < points.Length; one++)
        {
            var other = (sum - one + points.Length) % points.Length;
            if (one >= other || chance.Next(FightsOneIn) > 0) continue;
            // Everybody has a season in which he is good at it
            static int Form(int season, int who) => 20 + (who * 37 + season * 61) % 80;
            var wins = chance.Next(Form(season, one) + Form(season, other)) < Form(season, one);
            var (winner, loser) = wins ? (one, other) : (other, one);
            var share = points[loser] * Stake / 100;
            points[loser] -= share;
            points[winner] += share;
        }
    }

    /// <summary>Who has won the last seasons, the newest first; also those in which no player took part.</summary>
    public IEnumerable<Champion> Champions => Enumerable.Range(1, KeptChampions).Select(back => Season.Number - back).Where(number => number > 0)
        .Select(number => Book.Champions.Find(champion => champion.Season == number) ?? Crown(number, RivalsOf(Of(number), []).MaxBy(one => one.Points)!));

    static Champion Crown(int season, Contender best) =>
        new() { Season = season, Sea = best.Sea, Face = best.Face, Lord = best.Id, Name = best.Name, Points = best.Points };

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

    internal void Update()
    {
        if (Book.Season == 0) return;
        if (!Book.IsPaid && LocalServer.Now >= Of(Book.Season).End) Pay();
        if (Book.Season != Season.Number) Turn();
    }

    /// <summary>Everybody gets what he has won, whether he is there or not.</summary>
    void Pay()
    {
        var season = Of(Book.Season);
        Contender[] ranking = [.. State.Players.Where(lord => lord.Contest.Season == Book.Season && CopyOf(lord) != null)
            .Select(lord => new Contender(lord.Uid, lord.Name, LocalServer.HomeId, lord.Portrait, lord.Contest.Points, 0, 0))
            .Concat(RivalsOf(season, Book.Taken)).OrderByDescending(one => one.Points).ThenBy(one => one.Id)];
        Book.IsPaid = true;
        Book.Champions.Insert(0, Crown(Book.Season, ranking[0]));
        if (Book.Champions.Count > KeptChampions) Book.Champions.RemoveAt(KeptChampions);
        foreach (var (i, one) in ranking.Index())
            if (State.Players.Find(player => player.Uid == one.Id) is { } lord)
            {
                lord.Contest.Rank = i + 1;
                home.SessionOf(lord).Award(lord.Contest);
            }
    }

    /// <summary>Another season: whoever is still over there is brought home.</summary>
    void Turn()
    {
        if (Book.Season == Season.Number) return;
        foreach (var lord in State.Players.Where(lord => lord.IsAbroad)) Return(lord);
        home.CloseAbroad();
        State.Contest = new() { Season = Season.Number, Champions = Book.Champions };
    }
}
