namespace GaleHarbour.Server;

/// <summary>The arena: lords send their best ships against each other's for a season's points. Nobody is hurt.</summary>
sealed class ArenaDesk : Desk
{
    const int ArenaShips = 5;
    internal const int OldDeck = 1, NoDeck = -10;

    /// <summary>How strong those are who are drawn for a player, as a part of what he surely beats.</summary>
    static readonly double[] _matches = [0.7, 0.8, 0.9, 1, 1.1, 1.2];

    internal ArenaRun Arena => Me.Arena;
    static Season ArenaSeason => ArenaSeasons.Season;

    /// <summary>The season that runs or comes next, and what the last one has brought.</summary>
    internal void TellArena()
    {
        var (season, result) = (ArenaSeason, Arena.Result);
        Send(b => b.GS_BATTLEGROUND_SEASON_NFY(result != null, result?.Season ?? 0, RewardRank: result?.Rank ?? 0,
            RewardBattlePoint: result?.Points ?? 0, Season: season.Number, StartTime: season.Start, CompleteTime: season.End));
    }

    /// <summary>Others try themselves at the player's fleet, too. Of those who came while he was away, he hears of the last few.</summary>
    internal void Defend()
    {
        const int Every = 8 * 3600, Heard = 3, Stake = 5;
        if (Arena.Deck.Count == 0 || LocalServer.Now < Arena.VisitAt || !ArenaSeason.Runs(LocalServer.Now)) return;
        var others = (LocalServer.Now - Arena.VisitAt) / Every;   // who have come since
        var visit = Math.Max(ArenaSeason.Start, Arena.VisitAt + Math.Max(0, others + 1 - Heard) * Every);
        Arena.VisitAt = visit + Every;
        if (MyDeck() is not { } mine) return;
        var who = Server.Chat.WithAlliance(Person.AllNeighbours[Server.Chance.Next(Person.AllNeighbours.Count)]);
        var theirs = Rivals.LordOf(who, (long)(mine.Power * (0.7 + 0.4 * Server.Chance.NextDouble())));
        var battle = Server.Battles.Fight([theirs], [mine], isHunt: true);
        var (before, lost) = (Arena.Points, battle.AttackerWins);
        Arena.Points = Math.Max(0, before + (lost ? -Stake : Stake));
        Send(b => b.GS_BATTLEGROUND_BATTLE_ACK(0, Arena.Season, WinUserID: lost ? who.Id : Me.Uid, SelfBattlePoint: Arena.Points,
            SelfDeltaPoint: Arena.Points - before, SelfBattleTicket: -1, Attacker: Told(b, who, theirs.Power),
            Defender: Told(b, Myself, mine.Power, Arena.Points, ArenaRank, Arena.Battles)));
        At<AttacksDesk>().TellOfBattle(battle, eBATTLE_TYPE.BATTLEGROUND_DEFENCE, !lost, theirs, eMAIL_TYPE.MAIL_TYPE_BATTLEGROUND, at: visit);
    }

    int InSeason(int season) => season == ArenaSeason.Number && ArenaSeason.Runs(LocalServer.Now) ? R_OK : R_FAIL;

    // ---- the player's deck

    /// <summary>His ships as he chose them, whole and with all hands, wherever they are now.</summary>
    ReportLord? MyDeck() => Deck(Arena.Deck);

    internal ReportLord? Deck(Dictionary<long, Dictionary<int, int>> chosen)
    {
        Ship[] ships = [.. chosen.Keys.Select(Me.Ship).OfType<Ship>()];
        if (ships.Length == 0) return null;
        var lord = At<StrengthDesk>().AsLord(ships, chosen);
        return lord with { Ships = [.. Whole(lord.Ships)] };
    }

    internal static IEnumerable<ReportShip> Whole(IEnumerable<ReportShip> ships) => ships.Select(ship => ship with { Sound = 1 });

    void GS_BATTLEGROUND_DECK_GET_REQ(Fb.GS_BATTLEGROUND_DECK_GET_REQ request)
    {
        var deck = MyDeck() is { } mine ? BattleReport.OfDeck(mine) : [];
        Send(b => b.GS_BATTLEGROUND_DECK_GET_ACK(Judge(R_OK), OldDeck, BattleData: BattleReport.Zip(deck), OriginalSize: deck.Length,
            BattlePoint: Arena.Points, BattleCount: Arena.Battles, BattleTicket: Arena.Fights, TicketCharge: Arena.Bought,
            UserRank: ArenaRank, TotalRankUser: Contenders.Count));
    }

    void GS_BATTLEGROUND_DECK_SET_REQ(Fb.GS_BATTLEGROUND_DECK_SET_REQ request)
    {
        Ship[] ships = [.. request.ShipIDX.Where(id => id > 0).Distinct().Select(Me.Ship).OfType<Ship>()];
        var result = Judge(ships.Length is 0 or > ArenaShips
            || Array.Exists(ships, ship => ship.Crew.Values.Sum() == 0 || ship.Row?.IsUniqueShip() != false)
            ? R_FAIL_BUILD_CONDITION : InSeason(request.Season));
        if (result == 0)
        {
            if (Arena.Deck.Count == 0) Arena.VisitAt = LocalServer.Now + 3600;   // word gets around
            Arena.Deck = ships.ToDictionary(ship => ship.Id, ship => ship.Crew.ToDictionary());
        }
        var deck = MyDeck() is { } mine ? BattleReport.OfDeck(mine) : [];
        Send(b => b.GS_BATTLEGROUND_DECK_SET_ACK(result, OldDeck, BattleTicket: Arena.Fights, TicketCharge: Arena.Bought,
            BattleData: BattleReport.Zip(deck), OriginalSize: deck.Length, UserRank: ArenaRank, TotalRankUser: Contenders.Count,
            BattlerPoint: Arena.Points));
    }

    // ---- opponents

    /// <summary>The deck of a neighbour: the one that was drawn for the player, or the one with which he is in the ranking.</summary>
    ReportLord? DeckOf(long lord)
    {
        if (Server.State.Players.Find(player => player.Uid == lord) is { } player) return Server.SessionOf(player).At<ArenaDesk>().MyDeck();
        if (Person.AllNeighbours.FirstOrDefault(person => person.Id == lord) is not { } who) return null;
        return Rivals.DeckOf(who, Arena.Rivals.Find(rival => rival.Id == lord)?.Power ?? 0);
    }

    void GS_BATTLEGROUND_FIGHTDECK_GET_REQ(Fb.GS_BATTLEGROUND_FIGHTDECK_GET_REQ request)
    {
        var id = request.UserID;
        var deck = DeckOf(id) is { } theirs ? BattleReport.OfDeck(theirs) : [];
        Send(b => b.GS_BATTLEGROUND_FIGHTDECK_GET_ACK(Judge(deck.Length == 0 ? NoDeck : 0), id, BattleReport.Zip(deck),
            deck.Length, OldDeck));
    }

    /// <summary>Others are drawn when the old ones have gone home, or for gold.</summary>
    void GS_BATTLEGROUND_UPDATE_OPPONENT_REQ(Fb.GS_BATTLEGROUND_UPDATE_OPPONENT_REQ request) => ShowRivals(request.Season, 0);
    void GS_BATTLEGROUND_OPPONENT_REQ(Fb.GS_BATTLEGROUND_OPPONENT_REQ request) =>
        ShowRivals(request.Season, GD_Reward.Ref.CONST_REFRESH_GOLD);

    /// <param name="price">For it others are drawn at once.</param>
    void ShowRivals(int asked, int price)
    {
        var mine = MyDeck();
        var result = Judge(mine == null ? R_FAIL_BUILD_CONDITION : InSeason(asked));
        if (result == 0) result = Pay(new(Gold: price));
        if (result != 0)
        {
            Send(b => b.GS_BATTLEGROUND_OPPONENT_ACK(result));
            return;
        }
        if (price > 0 || LocalServer.Now - Arena.RivalsAt >= TableConstData.Instance.CONST_BATTLEGROUND_RENEW_LIST_TIME)
            DrawRivals(mine!);
        var season = ArenaSeason;
        Send(b => b.GS_BATTLEGROUND_OPPONENT_ACK(0, price, Me.Gold, season.Number, Arena.RivalsAt,
            Arena.Rivals.Where(rival => !rival.IsBeaten)
            .Select(rival => (Who: Server.Chat.Find(rival.Id)!, Deck: DeckOf(rival.Id)!))
            .Select(rival => Told(b, rival.Who, rival.Deck.Power, odds: (sbyte)(1 + BattleForecast.Of(mine!.Ships, rival.Deck)),
                gain: (short)Worth(rival.Deck)))));
    }

    void DrawRivals(ReportLord mine)
    {
        var others = Person.AllNeighbours.Where(who => !Arena.Rivals.Exists(rival => rival.Id == who.Id)).ToArray();
        Server.Chance.Shuffle(others);
        Arena.Rivals =
            [.. _matches.Zip(others, (match, who) => new ArenaRival { Id = who.Id, Power = 1 + (long)(match * Beaten(mine, who)) })];
        Arena.RivalsAt = LocalServer.Now;
    }

    /// <summary>How strong somebody's fleet may be, so that the player still beats it whatever the luck.</summary>
    static double Beaten(ReportLord mine, Person who)
    {
        const int Tries = 5;
        var (least, most) = (0.3 * mine.Power, 1.7 * mine.Power);
        for (var i = 0; i < Tries; i++)
        {
            var middle = (least + most) / 2;
            if (BattleForecast.Of(mine.Ships, Rivals.LordOf(who, (long)middle)) >= BattleForecast.Odds.Costly) least = middle;
            else most = middle;
        }
        return least;
    }

    /// <summary>What it brings to beat them.</summary>
    int Worth(ReportLord theirs) => ArenaFight.Gain(theirs.Power, Rivals.UsualPower(Me.Castle.Level));

    void GS_BATTLEGROUND_BATTLE_REQ(Fb.GS_BATTLEGROUND_BATTLE_REQ request)
    {
        var id = request.UserID;
        var (mine, rival) = (MyDeck(), Arena.Rivals.Find(rival => rival.Id == id && !rival.IsBeaten));
        var result = Judge(mine == null || rival == null || Arena.Fights < 1 ? R_FAIL_BUILD_CONDITION : InSeason(request.Season));
        if (result != 0)
        {
            Send(b => b.GS_BATTLEGROUND_BATTLE_ACK(result));
            return;
        }
        var (theirs, before, season) = (DeckOf(id)!, Arena.Points, ArenaSeason.Number);
        var battle = Server.Battles.Fight([mine!], [theirs], isHunt: true);
        var won = battle.AttackerWins;
        Arena.Points = Math.Max(0, before + (won ? Worth(theirs) : -ArenaFight.Loss));
        Arena.Battles++;
        Arena.Fights -= 1;
        rival!.IsBeaten = true;
        var report = Server.Battles.Get(battle.Sides.Id)!;
        Send(b => b.GS_BATTLEGROUND_BATTLE_ACK(0, season, WinUserID: won ? Me.Uid : id, SelfBattlePoint: Arena.Points,
            SelfDeltaPoint: Arena.Points - before, SelfBattleTicket: Arena.Fights,
            Attacker: Told(b, Myself, mine!.Power, Arena.Points, ArenaRank, Arena.Battles),
            Defender: Told(b, Server.Chat.Find(id)!, theirs.Power), BattleData: report.Report,
            OriginalSize: report.Size));
        At<AttacksDesk>().TellOfBattle(battle, eBATTLE_TYPE.BATTLEGROUND_ATTACK, won, theirs, eMAIL_TYPE.MAIL_TYPE_BATTLEGROUND);
    }

    void GS_BATTLEGROUND_BATTLE_TICKET_REQ(Fb.GS_BATTLEGROUND_BATTLE_TICKET_REQ request)
    {
        var price = GD_Reward.Ref.CONST_COUNT_CHARGE_FIRST_GOLD * (Arena.Bought + 1);
        var result = Judge(InSeason(request.Season));
        if (result == 0) result = Pay(new(Gold: price));
        if (result == 0) (Arena.Fights, Arena.Bought) = (Arena.Fights + 1, Arena.Bought + 1);
        Send(b => b.GS_BATTLEGROUND_BATTLE_TICKET_ACK(result, result == 0 ? price : 0, Me.Gold, Arena.Fights, Arena.Bought,
            result == 0 ? 1 : 0));
    }

    // ---- the ranking

    List<Ranked> Contenders => Server.Rounds.Arena.RankingOf(Arena.Season);

    int ArenaRank => Contenders.FindIndex(lord => lord.Who.Id == Me.Uid) + 1;

    Offset<Fb.BATTLEGROUND_USER> Told(FlatBufferBuilder b, Person who, long power, long? points = null, int rank = 0, int battles = 0,
        int season = 0, sbyte odds = 0, short gain = 0) =>
        b.BATTLEGROUND_USER(1, who.Id, LordImage: who.Face, LordName: who.Name,
            GuildFlagID: Server.Alliances.Find(who.AllianceId)?.NationalFlag ?? 0, GuildName: who.Alliance, BattlePower: power,
            BattlePoint: points ?? ArenaSeasons.PointsOf(who, Arena.Season), VipLevel: PatronLevelOf(who.Id), Season: season == 0 ? Arena.Season : season,
            Rank: rank, BattleCnt: battles, Odds: odds, Gain: gain);

    void GS_BATTLEGROUND_RANKING_REQ(Fb.GS_BATTLEGROUND_RANKING_REQ request)
    {
        var all = Contenders;
        Send(b => b.GS_BATTLEGROUND_RANKING_ACK(0, ArenaRank, all.Count, Arena.Season, all.Take(GD_Reward.Ref.CONST_THE_REST_RANK)
            .Select((lord, i) => Told(b, lord.Who, lord.Who.Power, lord.Value, i + 1))));
    }

    /// <summary>Who was first in the seasons before.</summary>
    void GS_BATTLEGROUND_HALLOFFAME_REQ(Fb.GS_BATTLEGROUND_HALLOFFAME_REQ request) =>
        Send(b => b.GS_BATTLEGROUND_HALLOFFAME_ACK(0, Arena.Season, PastSeasons.Select(season =>
        {
            var first = Server.Rounds.Arena.BestOf(season);
            return Told(b, first.Who, first.Who.Power, first.Value, 1, 0, season);
        })));

    IEnumerable<int> PastSeasons => Enumerable.Range(1, Math.Max(0, Arena.Season - 1)).Reverse().Take(TowerDesk.Famous);

    /// <summary>Whose navigators win: those of the lords who are ahead, in the seasons before and in this one.</summary>
    IEnumerable<(int Mate, int Wins)> WinningMates(int season)
    {
        const int ForVictory = 20;
        return (from lord in Server.Rounds.Arena.RankingOf(season).Take(20)
                where lord.Value >= ForVictory
                from mate in MatesOf(lord.Who)
                group (int)(lord.Value / ForVictory) by mate into wins
                select (wins.Key, wins.Sum())).OrderByDescending(mate => mate.Item2).ThenBy(mate => mate.Key);
    }

    IEnumerable<int> MatesOf(Person lord) => Server.State.Players.Find(player => player.Uid == lord.Id) is { } player
        ? Server.SessionOf(player).At<ArenaDesk>().MyMates : MatesOf(Rivals.LordOf(lord, lord.Level));
    static IEnumerable<int> MatesOf(ReportLord? deck) => (deck?.Ships ?? []).Select(ship => ship.MateKind).Where(mate => mate > 0);
    internal IEnumerable<int> MyMates => MatesOf(MyDeck());

    /// <summary>Of seasons that are over.</summary>
    static readonly PerWorld<Dictionary<int, int[]>> _bestMates = new(() => []);

    /// <summary>Where a player was first, his navigators are named first.</summary>
    int[] BestMates(int season)
    {
        if (!_bestMates.Value.TryGetValue(season, out var mates))
            _bestMates.Value.Add(season, mates = [.. Server.State.FirstMates.GetValueOrDefault(season, [])
                .Concat(WinningMates(season).Select(mate => mate.Mate)).Distinct().Take(ArenaShips)]);
        return mates;
    }

    void GS_BATTLEGROUND_MATEFAME_REQ(Fb.GS_BATTLEGROUND_MATEFAME_REQ request) => Send(b => b.GS_BATTLEGROUND_MATEFAME_ACK(0,
        PastSeasons.Select(season => b.WIN_RESULT_MATE_INFO(season, BestMates(season)))));

    void GS_BATTLEGROUND_CURRENT_SEASON_MATE_RANK_GET_REQ(Fb.GS_BATTLEGROUND_CURRENT_SEASON_MATE_RANK_GET_REQ request) =>
        Send(b => b.GS_BATTLEGROUND_CURRENT_SEASON_MATE_RANK_GET_ACK(Arena.Season, WinningMates(Arena.Season)
            .Select((mate, i) => b.MATE_RANK_INFO(i + 1, [mate.Mate], mate.Wins))));

    // ---- what a season brings in the end

    void GS_BATTLEGROUND_REWARD_REQ(Fb.GS_BATTLEGROUND_REWARD_REQ request)
    {
        var result = Arena.Result?.Season == request.Season ? Arena.Result : null;
        var refusal = Judge(result == null ? R_FAIL_BUILD_CONDITION : R_OK);
        if (refusal == 0)
        {
            Arena.Result = null;
            foreach (var (kind, count) in ArenaSeasons.PrizeOf(result!))
                if (Gain(kind, count)) SendStocks();
                else SendItem(kind);
        }
        Send(b => b.GS_BATTLEGROUND_REWARD_ACK(refusal, request.Season, result?.Rank ?? 0));
    }
}
