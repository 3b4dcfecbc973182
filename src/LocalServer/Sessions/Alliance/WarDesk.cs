using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour.Server;

/// <summary>The alliance war, as the player takes part in it.</summary>
sealed class WarDesk : Desk
{
    const int WarShips = 5, Commends = 10;
    /// <summary>Seconds until the same enemy can be fought again.</summary>
    const int Patching = 300;

    /// <summary>The port is on the screen, so that the player sees what he is told.</summary>
    internal bool IsHome;
    long _warAt;

    Wars Wars => Server.Wars;
    static Season WarSeason => Wars.Season;

    /// <summary>New lords have other worries, and new allies a day to look around.</summary>
    bool MayGoToWar => MyAlliance is { } mine && Me.Castle.Level >= GD_GuildPVPReward.Ref.CONST_GUILD_BATTLEGROUND_ENTER_CASTLE_LEVEL
        && mine.Members[Me.Uid].Joined + OneDay <= LocalServer.Now;

    void GS_CLIENT_LODING_FINISH_REQ(Fb.GS_CLIENT_LODING_FINISH_REQ request) => IsHome = true;

    /// <summary>Tells of a new season, and lets the day begin.</summary>
    internal void WatchWar()
    {
        if (!IsHome || _warAt == LocalServer.Now) return;
        _warAt = LocalServer.Now;
        if (!WarSeason.Runs(LocalServer.Now) || !MayGoToWar) return;
        Wars.Begin(MyAlliance!);
        if (Me.War.Told == WarSeason.Number) return;
        Me.War.Told = WarSeason.Number;
        SendWar();
        Send(b => b.GS_GUILD_BATTLEGROUND_SEASON_STARTED_NFY(WarSeason.Number, StartOf(MyAlliance!.War), WarSeason.End));
    }

    /// <summary>For each alliance the season begins with its first day.</summary>
    static long StartOf(War? war) => war is { Since: > 0 } ? war.Since : Math.Max(WarSeason.Start, LocalServer.Now / OneDay * OneDay);

    static (long Closes, long Ends, long Rests) DayOf(War? war)
    {
        if (!WarSeason.Runs(LocalServer.Now)) return default;
        if (war is not { Day: > 0 }) war = new() { Day = LocalServer.Now / OneDay * OneDay };
        var (rules, ends) = (GD_GuildPVPReward.Ref, Wars.EndOf(war));
        var closes = war.Closes > 0 ? war.Closes : war.Day + rules.CONST_SUB_END_REGISTER_DECK_TIME;
        return (closes, ends, ends + rules.CONST_SUB_END_REMAINING_TIME);
    }

    /// <summary>Something has begun: 0 the day, 2 the fighting; 1 when that is over.</summary>
    internal void TellWarDay(int what)
    {
        if (!MayGoToWar) return;
        SendWarDay();
        Send(b => b.GS_GUILD_BATTLEGROUND_ROLLINGMSG_NFY(what));
        if (what == 1) Send(b => b.GS_GUILD_BATTLEGROUND_BATTLE_SEASON_RESULT_ACK(0, MyAlliance!.War is var war
            ? b.GUILD_BATTLEGROUND_BATTLE_RESULT(WarSeason.Number, MyAlliance.Id, Server.Id, war.Won, war.Drawn, war.Lost) : default));
        else SendWar();
    }

    /// <summary>Somebody has left the alliance, and with him a fleet.</summary>
    internal void TellWarLeft(Alliance mine, long who) =>
        Send(b => b.GS_GUILD_BATTLEGROUND_ERASE_MEMBER_ACK(0, Wars.Ready(mine), who));

    internal void SendWarDay()
    {
        var (closes, ends, rests) = DayOf(MyAlliance?.War);
        Send(b => b.GS_GUILD_BATTLEGROUND_SUB_SEASON_NFY(closes, ends, rests));
    }

    // ---- how things stand

    void GS_GUILD_BATTLEGROUND_GET_INFO_REQ(Fb.GS_GUILD_BATTLEGROUND_GET_INFO_REQ request) => SendWar();

    internal void SendWar()
    {
        var (mine, season) = (MyAlliance, WarSeason);
        var war = mine != null && Wars.TakesPart(mine) ? mine.War : null;
        var (closes, ends, rests) = DayOf(war);
        var (attack, defence) = (Packed(WarFleet(Me.War.Attack)), Packed(WarFleet(Me.War.Defence)));
        Send(b => b.GS_GUILD_BATTLEGROUND_GET_INFO_ACK(Judge(0), season.Number, StartTime: StartOf(war), RegDeckTime: closes,
            MatchTime: ends, RemaningTime: rests, CompleteTime: season.End,
            BattleTicket: war?.Ours.GetValueOrDefault(Me.Uid)?.Tickets ?? GD_GuildPVPReward.Ref.CONST_GUILD_BATTLEGROUND_FREE_TICKET_COUNT,
            GuildID: war == null ? 0 : mine!.Id, GuildFlagID: mine?.Flag ?? 0, GuildSymbolID: mine?.Symbol ?? 0,
            GuildName: war == null ? "" : mine!.Name, GuildNick: war == null ? "" : mine!.Tag,
            GuildMemberCount: war == null ? 0 : Wars.Ready(mine!), GuildPoint: war == null ? 0 : Wars.PointsOf(mine!, season.Number),
            GuildWin: war?.Won ?? 0, GuildLose: war?.Lost ?? 0, GuildDraw: war?.Drawn ?? 0, GuildBattlePower: 0,
            GuildNationFlagID: mine?.NationalFlag ?? 0, AttBattleData: BattleReport.Zip(attack), AttOriginalSize: attack.Length,
            DefBattleData: BattleReport.Zip(defence), DefOriginalSize: defence.Length, AttDeckVer: ArenaDesk.OldDeck,
            DefDeckVer: ArenaDesk.OldDeck));
    }

    Offset<Fb.GUILD_BATTLEGROUND_GUILD> Told(FlatBufferBuilder b, Alliance alliance, int season, int points) =>
        b.GUILD_BATTLEGROUND_GUILD(season, Server.Id, GuildID: alliance.Id, TotalBattlePower: At<AllianceDesk>().PowerOf(alliance),
            TotalWinPoint: points, GuildFlagID: alliance.Flag, GuildSymbolID: alliance.Symbol, GuildName: alliance.Name,
            GuildNickName: alliance.Tag, MemberCount: alliance.Members.Count, WinCount: alliance.War.Won, DrawCount: alliance.War.Drawn,
            LoseCount: alliance.War.Lost, NationalFlagID: alliance.NationalFlag,
            MasterLordImgID: Server.Alliances.LeaderOf(alliance)?.Face ?? 0);

    /// <summary>The leaders sign their alliance up. One that is too small has to grow first.</summary>
    void GS_GUILD_BATTLEGROUND_GUILD_INFO_SET_REQ(Fb.GS_GUILD_BATTLEGROUND_GUILD_INFO_SET_REQ request)
    {
        var mine = MyAlliance;
        var result = Judge(!MayGoToWar || !May(eGUILD_AUTH_START_EVENT) || !WarSeason.Runs(LocalServer.Now) ? R_FAIL_BUILD_CONDITION
            : mine!.Members.Count < GD_GuildPVPReward.Ref.CONST_GUILD_BATTLEGROUND_JOIN_MIN_MEMBER ? R_FAIL_BUILD_CONDITION_POSSESSION_LIMIT
            : R_OK);
        if (result == 0)
        {
            if (!Wars.TakesPart(mine!)) Wars.Enter(mine!);
            Wars.Begin(mine!);
        }
        Send(b => b.GS_GUILD_BATTLEGROUND_GUILD_INFO_SET_ACK(result, Me.Uid,
            result == 0 ? Told(b, mine!, WarSeason.Number, Wars.PointsOf(mine!, WarSeason.Number)) : default));
    }

    // ---- fleets

    /// <summary>The ships as the player chose them, whole and with all hands, wherever they are now.</summary>
    internal ReportLord? WarFleet(Dictionary<long, Dictionary<int, int>> chosen) => At<ArenaDesk>().Deck(chosen);

    /// <summary>What his best ships are worth together, whichever he chooses. Only one of them can be unique.</summary>
    internal long BestFleet
    {
        get
        {
            var all = At<StrengthDesk>().AsLord(Me.Ships.Where(ship => ship.Crew.Values.Sum() > 0));
            static bool IsUnique(ReportShip ship) => TableShipInfo.Instance.Get(ship.Kind, ship.Level)?.IsUniqueShip() == true;
            ReportShip[] best = [.. ArenaDesk.Whole(all.Ships).OrderByDescending(ship => ship.Power)];
            return (all with { Ships = [.. best.Where(ship => !IsUnique(ship) || ship == Array.Find(best, IsUnique))
                .Take(WarShips)] }).Power;
        }
    }

    static byte[] Packed(ReportLord? fleet) => fleet == null ? [] : BattleReport.OfDeck(fleet);

    /// <summary>No ship can attack and defend. Unique ships only attack.</summary>
    Dictionary<long, Dictionary<int, int>>? ChosenForWar(
        int season, IEnumerable<long> ids, Dictionary<long, Dictionary<int, int>> others, bool mayBeUnique)
    {
        Ship[] ships = [.. ids.Where(id => id > 0).Distinct().Select(Me.Ship).OfType<Ship>()];
        return season == WarSeason.Number && MayGoToWar && Wars.TakesPart(MyAlliance!) && ships.Length is > 0 and <= WarShips
            && ships.Count(ship => ship.Row?.IsUniqueShip() != false) <= (mayBeUnique ? 1 : 0)
            && Array.TrueForAll(ships, ship => ship.Crew.Values.Sum() > 0 && !others.ContainsKey(ship.Id))
            ? ships.ToDictionary(ship => ship.Id, ship => ship.Crew.ToDictionary()) : null;
    }

    void GS_GUILD_BATTLEGROUND_ATTACK_DECK_SET_REQ(Fb.GS_GUILD_BATTLEGROUND_ATTACK_DECK_SET_REQ request)
    {
        var chosen = ChosenForWar(request.Season, request.ShipIDX, Me.War.Defence, mayBeUnique: true);
        var result = Judge(chosen == null ? R_FAIL_BUILD_CONDITION : R_OK);
        if (result == 0) Me.War.Attack = chosen!;
        var fleet = Packed(WarFleet(Me.War.Attack));
        Send(b => b.GS_GUILD_BATTLEGROUND_ATTACK_DECK_SET_ACK(result, BattleReport.Zip(fleet), fleet.Length, ArenaDesk.OldDeck));
    }

    void GS_GUILD_BATTLEGROUND_DEFENSE_DECK_SET_REQ(Fb.GS_GUILD_BATTLEGROUND_DEFENSE_DECK_SET_REQ request)
    {
        var (mine, chosen) = (MyAlliance, ChosenForWar(request.Season, request.ShipIDX, Me.War.Attack, mayBeUnique: false));
        var result = Judge(chosen == null || mine!.War is { Day: > 0, Foe: not 0 } ? R_FAIL_BUILD_CONDITION : R_OK);
        if (result == 0)
        {
            Me.War.Defence = chosen!;
            Wars.Begin(mine!);
            Wars.Chosen(mine!);
        }
        var (fleet, ready) = (Packed(WarFleet(Me.War.Defence)), mine == null ? 0 : Wars.Ready(mine));
        Send(b => b.GS_GUILD_BATTLEGROUND_DEFENSE_DECK_SET_ACK(result, ready, BattleReport.Zip(fleet), fleet.Length, ArenaDesk.OldDeck));
        if (result != 0) return;
        Server.Alliances.Tell(mine!,
            session => session.Send(b => b.GS_GUILD_BATTLEGROUND_MEMBER_DEFENSE_DECK_SET_NFY(mine!.Id, Me.Uid, ready)));
    }

    void GS_GUILD_BATTLEGROUND_DEFENSE_DECK_GET_REQ(Fb.GS_GUILD_BATTLEGROUND_DEFENSE_DECK_GET_REQ request)
    {
        var id = request.EnemyUserID;
        var fleet = MyAlliance is { } mine && mine.War.Theirs.ContainsKey(id) ? Packed(Wars.FleetOf(mine, id, attacks: false)) : [];
        var result = Judge(fleet.Length == 0 ? ArenaDesk.NoDeck : 0);
        Send(b => b.GS_GUILD_BATTLEGROUND_DEFENSE_DECK_GET_ACK(result, id, BattleReport.Zip(fleet), fleet.Length, ArenaDesk.OldDeck));
    }

    // ---- the battle

    void GS_GUILD_BATTLEGROUND_MATCH_INFO_GET_REQ(Fb.GS_GUILD_BATTLEGROUND_MATCH_INFO_GET_REQ request)
    {
        if (MyAlliance is not { War: { Foe: > 0 } war } mine || Server.Alliances.Find(war.Foe) is not { } foe)
        {
            Send(b => b.GS_GUILD_BATTLEGROUND_MATCH_INFO_GET_ACK(Judge(R_FAIL_BUILD_CONDITION)));
            return;
        }
        Send(b => b.GS_GUILD_BATTLEGROUND_MATCH_INFO_GET_ACK(Judge(0), b.GUILD_BATTLEGROUND_MATCH(
            Told(b, foe, WarSeason.Number, Wars.PointsOf(foe, WarSeason.Number)),
            Fighters(b, mine, foe, war.Theirs), Fights(b, foe, war.Theirs), Server.Alliances.LeaderOf(mine)?.Face ?? 0,
            Fighters(b, mine, mine, war.Ours), Fights(b, mine, war.Ours))));
    }

    Offset<Fb.GUILD_BATTLEGROUND_USER>[] Fighters(FlatBufferBuilder b, Alliance mine, Alliance of, Dictionary<long, WarLord> side) =>
    [
        .. from lord in side
           let who = Server.Chat.Find(lord.Key)
           where who != null
           let defence = Wars.FleetOf(mine, who.Id, attacks: false)?.Power ?? 0
           let attack = Wars.FleetOf(mine, who.Id, attacks: true)?.Power ?? 0
           select b.GUILD_BATTLEGROUND_USER(Server.Id, of.Id, UserID: who.Id, LordImage: who.Face, LordName: who.Name, GuildFlagID: of.Flag,
               GuildName: of.Tag, DefenseDeckBattlePower: defence, VipLevel: PatronLevelOf(who.Id), Season: WarSeason.Number, Ticket: lord.Value.Tickets,
               IsleLevel: who.Castle, AttackDeckBattlePower: attack),
    ];

    static Offset<Fb.GUILD_BATTLEGROUND_BATTLE>[] Fights(FlatBufferBuilder b, Alliance of, Dictionary<long, WarLord> side) =>
        [.. side.Select(lord =>
    {
        var (first, second) = (lord.Value.Taken.FirstOrDefault(), lord.Value.Taken.Skip(1).FirstOrDefault());
        return b.GUILD_BATTLEGROUND_BATTLE(of.Id, lord.Key, EnemyUID1: first.Key, WinPoint1: first.Value, EnemyUID2: second.Key,
            WinPoint2: second.Value, LostPoint: lord.Value.Lost);
    })];

    int MayFight(War? war, long enemy)
    {
        if (war is not { Foe: > 0, IsOver: false } || Me.War.Attack.Count == 0 || !war.Ours.TryGetValue(Me.Uid, out var mine)
            || !war.Theirs.TryGetValue(enemy, out var theirs) || WarFleet(Me.War.Attack) == null) return R_FAIL_BUILD_CONDITION;
        if (theirs.Lost >= GuildLimits.WarFlags) return R_FAIL_GUILD_BATTLEGROUND_BATTLE_EMPTY_FLAG;
        if (mine.Fought.TryGetValue(enemy, out var last))
            return last + Patching > LocalServer.Now ? R_FAIL_GUILD_BATTLEGROUND_BATTLE_LOCK : R_OK;
        return mine.Tickets > 0 ? R_OK : R_FAIL_BUILD_CONDITION;
    }

    void GS_GUILD_BATTLEGROUND_BATTLE_REQ(Fb.GS_GUILD_BATTLEGROUND_BATTLE_REQ request)
    {
        var (mine, enemy) = (MyAlliance, request.EnemyUserID);
        var result = Judge(MayFight(mine?.War, enemy));
        if (result == 0 && !mine!.War.Ours[Me.Uid].Fought.ContainsKey(enemy)) mine.War.Ours[Me.Uid].Tickets--;
        if (result != 0 || Wars.Clash(mine!, Me.Uid, enemy) is not var (battle, flags))
        {
            Send(b => b.GS_GUILD_BATTLEGROUND_BATTLE_ACK(result == 0 ? R_FAIL_BUILD_CONDITION : result));
            return;
        }
        Me.War.Fought = WarSeason.Number;
        if (GD_GuildPVPReward.Ref.GetGuildPVPPointInfo(flags)?.pointValue is [var honour, var ours])
        {
            (Me.Honour, mine!.Honour) = (Me.Honour + honour, mine.Honour + ours);
            mine.Members[Me.Uid].Contribution += Commends * flags;
            Server.Alliances.Tell(mine, session => session.Send(b => b.GS_GUILD_BATTLEGROUND_HONOR_INCREASE_NFY(0, Me.Uid, honour,
                TotalHonorPoint: Me.Honour, GuildHonorPointAdd: ours, TotalGuildHonorPoint: mine.Honour)));
        }
        var report = Server.Battles.Get(battle.Sides.Id)!;
        Send(b => b.GS_GUILD_BATTLEGROUND_BATTLE_ACK(0, battle.AttackerWins ? Me.Uid : enemy, report.Report, report.Size));
        At<AttacksDesk>().TellOfBattle(battle, eBATTLE_TYPE.GUILD_BATTLEGROUND_ATTACK, battle.AttackerWins,
            Wars.FleetOf(mine!, enemy, attacks: false)!, eMAIL_TYPE.MAIL_TYPE_GUILD_BATTLEGROUND);
    }

    /// <summary>Somebody has tried to take the player's flags.</summary>
    internal void TellWarDefence(FoughtBattle battle, ReportLord enemy) => At<AttacksDesk>().TellOfBattle(battle,
        eBATTLE_TYPE.GUILD_BATTLEGROUND_DEFENSE, !battle.AttackerWins, enemy, eMAIL_TYPE.MAIL_TYPE_GUILD_BATTLEGROUND);

    // ---- rankings and rewards

    void GS_GUILD_BATTLEGROUND_RANKING_REQ(Fb.GS_GUILD_BATTLEGROUND_RANKING_REQ request)
    {
        var (ranking, opens) = (Wars.Ranking(), request.UIOpen);
        var shown = ranking.Take(GD_GuildPVPReward.Ref.CONST_RANK_LIST_MAX_SIZE);
        Send(b => b.GS_GUILD_BATTLEGROUND_RANKING_ACK(ranking.FindIndex(each => each.Alliance == MyAlliance) + 1,
            shown.Select(each => Told(b, each.Alliance, WarSeason.Number, each.Points)), opens));
    }

    void GS_GUILD_BATTLEGROUND_HALL_OF_FAME_REQ(Fb.GS_GUILD_BATTLEGROUND_HALL_OF_FAME_REQ request) =>
        Send(b => b.GS_GUILD_BATTLEGROUND_HALL_OF_FAME_ACK(
        Wars.Fame(TowerDesk.Famous).Select(first => Told(b, first.Alliance, first.Season, first.Points))));

    internal void RewardWar(int season, int rank, int flags)
    {
        var prize = GD_GuildPVPReward.Ref.m_guild_table_reward.FirstOrDefault(row => rank >= row.pvpRankMin && rank <= row.pvpRankMax);
        if (prize == null) return;
        var mail = new Mail { Category = eMAIL_CATEGORY.NOTICE, Title = "SYSTEM_MAIL_WAR_TITLE", Sender = "SYSTEM_MAIL_FROM_HARBOURMASTER",
            Text = "SYSTEM_MAIL_WAR_TEXT", Facts = { new($"{season}"), new($"{rank}"), new($"{flags}") } };
        foreach (var reward in prize.items) mail.Present[reward.itemKind] = reward.itemCnt;
        At<MailDesk>().Deliver(mail);
        Send(b => b.GS_GUILD_BATTLEGROUND_SEASON_COMPLETE_NFY());   // it says that there is mail
    }
}
