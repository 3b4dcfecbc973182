namespace GaleHarbour.Server;

/// <summary>Rankings of lords and alliances; players stand among their neighbours.</summary>
sealed class RankingsDesk : Desk
{
    const int RankSets = 28, OfAlliances = 5, FirstMaster = TableMasterInfo.FirstRanking, LastMaster = 21;

    /// <summary>
    /// What a neighbour of level 10 has to show in each ranking, as much as a player with that castle; it grows with the square of the
    /// level.
    /// </summary>
    static readonly Dictionary<int, int> _atLevelTen = new()
    {
        [6] = 400, [7] = 35, [8] = 60, [11] = 10_000, [12] = 4, [22] = 1_500, [23] = 400, [24] = 1_400, [25] = 1_300, [26] = 2_100,
    };

    /// <summary>Which ranking of its lords tells how an alliance stands; after these come its cities.</summary>
    static readonly int[] _ofMembers = [5, 7, 8];
    const int LargestCities = 3;

    /// <summary>The best first. Who has nothing to show is not ranked.</summary>
    List<Ranked> RankingOf(int kind) =>
        kind is >= LargestCities and < OfAlliances
            ? Ranked.Sorted(Server.Alliances.All.Select(alliance => new Ranked(new(alliance.Id, "", alliance.Id, alliance.Tag, 0, 0, 0),
                CitiesOf(alliance, kind))))
            : kind < LargestCities
            ? Ranked.Sorted(RankingOf(_ofMembers[kind]).Where(lord => lord.Who.AllianceId != 0).GroupBy(lord => lord.Who.AllianceId)
                .Select(members => new Ranked(members.First().Who, members.Sum(lord => lord.Value))))
            : Ranked.Sorted(Server.State.Lords.Select(player => new Ranked(Server.Chat.WithAlliance(Person.Of(player)),
                ValueOf(player, kind)))
                .Concat(Person.AllNeighbours.Select(neighbour => new Ranked(Server.Chat.WithAlliance(neighbour),
                    ValueOf(neighbour, kind)))));

    /// <summary>The people of its cities, or how many it has had on its way to rule them all.</summary>
    long CitiesOf(Alliance alliance, int kind) => kind == LargestCities
        ? Server.State.Cities.Where(city => city.Holder == alliance.Id).Sum(city => (long)(Markets.Row(city.Kind)?.Population ?? 0))
        : Server.State.Cities.Count(city => city.Holder == alliance.Id || alliance.Taken.Contains(city.Kind));

    static long ValueOf(Player player, int kind)
    {
        var power = StrengthDesk.Powers.Of(player);
        var castle = player.House(GameDefine.KIND_BUILD_CASTLE);
        return kind switch
        {
            5 => power.All, 6 or 23 => power.Equipment, 7 => player.Victories, 8 => player.EmpireVictories,
            9 => castle == null ? 0 : castle.Level * 100 + castle.SubLevel, 10 => player.Level, 11 => player.Traded,
            12 => player.CityVictories,
            >= FirstMaster and <= LastMaster => player.Masters.GetValueOrDefault(kind - FirstMaster + 1)?.Exp ?? 0,
            22 => power.Navy, 24 => power.Fighters, 25 => power.Scholars, 26 => power.Houses, 27 => power.Lord, _ => 0,
        };
    }

    static long ValueOf(Person neighbour, int kind)
    {
        var level = (int)neighbour.Level;
        if (kind == 5) return neighbour.Power;
        if (kind == 9) return level * 100;
        if (kind == 10) return level;
        if (kind == 27) return TableLordInfo.Instance.Get(neighbour.Level)?._battlePower ?? 0;
        var talent = Person.Talent(neighbour.Id, kind);
        if (kind is >= FirstMaster and <= LastMaster)
            return TableMasterInfo.Instance.Get(kind - FirstMaster + 1, (short)Math.Clamp(level * talent / 3, 1, 10)) is { } master
                ? Math.Max(1, master.LevelInfo.RequiredExp) : 0;
        return (long)(_atLevelTen.GetValueOrDefault(kind) * level * level / 100.0 * talent);
    }

    internal int MyRank(int kind) => RankingOf(kind).FindIndex(ranked =>
        kind < OfAlliances ? ranked.Who.AllianceId == MyAlliance?.Id : ranked.Who.Id == Me.Uid) + 1;

    /// <summary>The player's places now; those of an earlier day are kept to show what has changed.</summary>
    Dictionary<int, int> TakeRanks()
    {
        var today = LocalServer.Now / OneDay;
        if (Me.RankedOn != today) (Me.RankedOn, Me.RanksBefore) = (today, Me.Ranks);
        return Me.Ranks = Enumerable.Range(0, RankSets).ToDictionary(kind => kind, MyRank);
    }

    static sbyte OfContest => (sbyte)(Contest.IsGraded ? eRANK_TYPE.SEAOFDEATH_RANK : eRANK_TYPE.BATTLEROYAL_RANK);
    int PlaceInContest => Contest.IsFor(Session.AtHome) ? Server.Contest.RankOf(Session.AtHome) : 0;

    void GS_RANKING_MYRANK_GET_REQ(Fb.GS_RANKING_MYRANK_GET_REQ request)
    {
        var (now, contest) = (TakeRanks(), PlaceInContest);
        Send(b => b.GS_RANKING_MYRANK_GET_ACK(0,
            [.. now.Select(rank => b.MYRANKING(0, rank.Key, rank.Value)),
                .. contest > 0
                    ? [b.MYRANKING(OfContest, 0, contest)]
                    : (Offset<Fb.MYRANKING>[])[]], Me.RanksBefore.Select(rank => b.MYRANKING(0, rank.Key, rank.Value))));
    }

    void GS_RANKING_LIST_GET_REQ(Fb.GS_RANKING_LIST_GET_REQ request)
    {
        var kind = request.RankingSetKind;
        if (kind is < 0 or >= RankSets)
        {
            Send(b => b.GS_RANKING_LIST_GET_ACK(Judge(R_FAIL_COMMON_WRONG_REQ), kind));
            return;
        }
        Send(b => b.GS_RANKING_LIST_GET_ACK(0, kind, MyRank(kind), RankingOf(kind).Select(ranked =>
        {
            var who = ranked.Who;
            return kind < OfAlliances && Server.Alliances.Find(who.AllianceId) is { } alliance
                ? b.RANKERINFO(0, who.AllianceId, Name: alliance.Name, NickName: alliance.Tag, MainImage: alliance.Flag,
                    SubImage: alliance.Symbol, Point: ranked.Value)
                : b.RANKERINFO(who.Id, who.AllianceId, Name: who.Name, NickName: who.Alliance, MainImage: who.Face, SubImage: 0,
                    Point: ranked.Value, VipLevel: PatronLevelOf(who.Id));
        })));
    }

    void GS_RANKING_CHANGE_REQ(Fb.GS_RANKING_CHANGE_REQ request)
    {
        var before = Me.Ranks;
        Dictionary<int, int> ranks = Server.IsAbroad ? new() : TakeRanks();   // among strangers everybody begins anew
        var changed = ranks.Where(rank => before.TryGetValue(rank.Key, out var old) && old != rank.Value).ToList();
        var (run, place) = (Session.AtHome.Contest, PlaceInContest);
        var (told, hasMoved) = (run.ToldRank, place > 0 && run.ToldRank > 0 && place != run.ToldRank);
        run.ToldRank = place;
        Send(b => b.GS_RANKING_CHANGE_NFY((sbyte)(changed.Count > 0 || hasMoved ? 1 : 0),
            [.. changed.Select(rank => b.CHANGE_RANK_INFO(0, rank.Key, before[rank.Key], rank.Value)),
                .. hasMoved ? [b.CHANGE_RANK_INFO(OfContest, 0, told, place)] : (Offset<Fb.CHANGE_RANK_INFO>[])[]], request.ShowNotify));
    }
}
