namespace GaleHarbour.Server;

/// <summary>The contest between the seas: the way there and home, its gold, its points and its ranking.</summary>
sealed partial class ContestDesk : Desk
{
    const int ShownRankers = 100, BestRankers = 3, SignsOnTheChart = 10;

    Contest Contest => Server.Contest;
    Player AtHome => Session.AtHome;

    /// <summary>The season and its phase that the client was told of last.</summary>
    internal (int Season, eBATTLEROYAL_SERVER_STATE Phase) ContestTold;

    internal void WatchContest()
    {
        if (!Contest.IsFor(AtHome) || AtHome.IsAbroad != Server.IsAbroad) return;   // he is leaving
        var now = (Contest.Season.Number, Contest.Phase);
        if (now != ContestTold)
        {
            var before = ContestTold;
            ContestTold = now;
            if (before.Season != now.Number)   // another season, the harbour has grown, or the player has come
            {
                Send(b => b.GS_CONTENT_STATE_FLAG_NFY(Session.Switches));
                if (Contest.IsGraded) TellGrade();
                if (Server.IsAbroad) TellStanding();
                else if (Contest.CopyOf(Me) != null) TellStatus();   // he may go back
            }
            TellSeason(isNews: before != default);
        }
        if (Contest.IsGraded && !Server.IsAbroad) InviteToSeaOfDeath();
        Unload();
        if (Server.IsAbroad) TellOfRivals();
    }

    /// <summary>Gold that was sent ahead is here.</summary>
    void Unload()
    {
        var run = AtHome.Contest;
        if (run.Chest == 0) return;
        var gold = run.Chest;
        (run.Chest, Me.Gold) = (0, Me.Gold + gold);
        if (Contest.IsGraded) TellOfCargo(gold);
        else if (Server.IsAbroad) Send(b => b.GS_BATTLEROYAL_SEND_GOLD_ACK(gold));
        else Send(b => b.GS_BATTLEROYAL_RECEV_GOLD_ACK(gold));
    }

    internal Offset<Fb.BATTLEROYAL_SEASON_INFO> ContestSeason(FlatBufferBuilder b) => Contest.IsFor(AtHome)
        ? b.BATTLEROYAL_SEASON_INFO(Contest.NumberOf(Contest.Season.Number), Contest.NextStart, Contest.Season.End,
            Contest.ServerOf(Contest.GradeOf(AtHome)), ContestState)
        : b.BATTLEROYAL_SEASON_INFO();

    void GS_BATTLEROYAL_SEASON_REQ(Fb.GS_BATTLEROYAL_SEASON_REQ request)
    {
        if (Contest.IsGraded) Send(b => b.GS_SEAOFDEATH_SEASON_ACK([SeaOfDeathSeason(b, ContestState)]));
        else Send(b => b.GS_BATTLEROYAL_SEASON_ACK(ContestSeason(b)));
    }

    // ---- the way there and home

    void GS_BATTLEROYAL_CHECK_APPLY_REQ(Fb.GS_BATTLEROYAL_CHECK_APPLY_REQ request)
    {
        var result = Judge(Server.IsAbroad ? R_FAIL_COMMON_WRONG_REQ : Contest.MayGo(Me));
        var status = (int)(Contest.CopyOf(Me) == null ? eBATTLE_ROYAL_CHAR_STATUS.eBATTLE_ROYAL_CHAR_COPY_COMPLETE : Me.Contest.Status);
        if (Contest.IsGraded)
        {
            Send(b => b.GS_SEAOFDEATH_CHECK_APPLY_ACK(result, result == 0 ? status : 0));
            return;
        }
        if (result == 0) Send(b => b.GS_BATTLEROYAL_USER_UPDATESTATUS_ACK(status));
        Send(b => b.GS_BATTLEROYAL_CHECK_APPLY_ACK(result));
    }

    void GS_BATTLEROYAL_MOVE_TO_BATTLEROYALSERVER_REQ(Fb.GS_BATTLEROYAL_MOVE_TO_BATTLEROYALSERVER_REQ request)
    {
        var gold = request.SendGold;
        var result = Judge(Server.IsAbroad ? R_FAIL_COMMON_WRONG_REQ : Contest.MayGo(Me, gold));
        if (result == 0) Contest.Go(Me, gold);
        if (result == 0 && Contest.IsGraded)
            foreach (var other in Server.Sessions)
                if (other.IsInPort) other.At<ContestDesk>().TellGrade();   // whoever goes first decides for all
        if (Contest.IsGraded) Send(b => b.GS_SEAOFDEATH_MOVE_TO_SEAOFDEATHSERVER_ACK(result));
        else Send(b => b.GS_BATTLEROYAL_MOVE_TO_BATTLEROYALSERVER_ACK(result));
        if (result == 0) SendTo(Contest.ServerId);
    }

    void GS_BATTLEROYAL_MOVE_TO_NORMALSERVER_REQ(Fb.GS_BATTLEROYAL_MOVE_TO_NORMALSERVER_REQ request)
    {
        var result = Judge(Server.IsAbroad ? R_OK : R_FAIL_COMMON_WRONG_REQ);
        if (result == 0) Contest.Return(AtHome);
        if (Contest.IsGraded) Send(b => b.GS_SEAOFDEATH_MOVE_TO_NORMALSERVER_ACK(result));
        else Send(b => b.GS_BATTLEROYAL_MOVE_TO_NORMALSERVER_ACK(result));
        if (result == 0) SendTo(LocalServer.HomeId);
    }

    /// <summary>The client signs in on another server: it must have heard of it.</summary>
    void SendTo(int server)
    {
        Send(b => b.GS_SERVERLIST_GET_ACK([b.SERVER_INFO(LocalServer.HomeId), b.SERVER_INFO(Contest.ServerId)]));
        Send(b => b.GS_SERVER_CHANGE_ACK(0, server));
    }

    // ---- points

    void TellStanding()
    {
        var points = AtHome.Contest.Points;
        if (Contest.IsGraded) Send(b => b.GS_SEAOFDEATH_USER_UPDATEPOINT_ACK(points));
        else Send(b => b.GS_BATTLEROYAL_USER_UPDATEPOINT_ACK(points));
        TellStatus();
    }

    void TellStatus()
    {
        var status = (int)AtHome.Contest.Status;
        if (Contest.IsGraded) Send(b => b.GS_SEAOFDEATH_USER_UPDATESTATUS_ACK(status));
        else Send(b => b.GS_BATTLEROYAL_USER_UPDATESTATUS_ACK(status));
    }

    /// <summary>A port was stormed in the contest: the winner takes points from the loser, once for each battle.</summary>
    internal void SharePoints(long winner, long loser)
    {
        if (!Server.IsAbroad || !Contest.Season.Runs(LocalServer.Now)) return;
        Contest.Win(winner, loser);
        foreach (var who in (long[])[winner, loser])
        {
            if (Server.State.Players.Find(player => player.Uid == who) is { } lord)
                Server.SessionOf(lord).At<ContestDesk>().JudgeStanding();
            TellOfPoints(who);
        }
    }

    void JudgeStanding()
    {
        var run = AtHome.Contest;
        if (run.Points == 0) run.Status = eBATTLE_ROYAL_CHAR_STATUS.eBATTLE_ROYAL_CHAR_OUT;
        TellStanding();
        Server.ShowIsle(Me);   // its sign, and what a tap on it does
    }

    /// <summary>Where everybody has come to fight, peace costs points.</summary>
    internal void PayForTruce()
    {
        if (!Server.IsAbroad) return;
        Contest.Change(Me.Uid, -TableConstData.Instance.CONST_BATTLEROYAL_DEC_BATTLEPOINT_USE_SHIELD);
        TellStanding();
        TellOfPoints(Me.Uid);
    }

    /// <summary>Has lost all points in the contest, and only looks on.</summary>
    internal bool IsOut => Server.IsAbroad && AtHome.Contest.Status == eBATTLE_ROYAL_CHAR_STATUS.eBATTLE_ROYAL_CHAR_OUT;

    /// <summary>What the signs over the isles in view say; each is told once it differs.</summary>
    readonly Dictionary<long, long> _toldPoints = [];
    long _nextLook;

    void TellOfRivals()
    {
        const int Every = 10;
        if (LocalServer.Now < _nextLook) return;
        _nextLook = LocalServer.Now + Every;
        foreach (var one in Contest.Ranking)
            if (At<SeaDesk>().Sees(one.X, one.Y) && _toldPoints.GetValueOrDefault(one.Id, -1) != one.Points) TellOfPoints(one);
    }

    void TellOfPoints(long who)
    {
        if (Contest.Ranking.Find(one => one.Id == who) is { } one)
            Server.TellSea(one.X, one.Y, session => session.At<ContestDesk>().TellOfPoints(one));
    }

    void TellOfPoints(Contest.Contender one)
    {
        _toldPoints[one.Id] = one.Points;
        Send(b => b.GS_BATTLEROYAL_ISLE_BRPOINT_NFY((short)one.X, (short)one.Y, one.Points));
    }

    /// <summary>Who has no points left may buy his way back.</summary>
    void GS_BATTLEROYAL_CONTINUE_REQ(Fb.GS_BATTLEROYAL_CONTINUE_REQ request)
    {
        if (BuyBack() is > 0 and var price) Send(b => b.GS_BATTLEROYAL_CONTINUE_ACK(Gold: price, BattleRoyalPoint: AtHome.Contest.Points));
    }

    /// <returns>What it has cost; 0 if he may not.</returns>
    long BuyBack()
    {
        var (run, price) = (AtHome.Contest, Contest.PriceToStay);
        if (!IsOut || Judge(Pay(new(Gold: price))) != 0) return 0;
        (run.Status, run.Points) = (eBATTLE_ROYAL_CHAR_STATUS.eBATTLE_ROYAL_CHAR_CONTINUE,
            TableConstData.Instance.CONST_BATTLEROYAL_START_BATTLE_POINT / 2);
        TellStanding();
        Server.ShowIsle(Me);
        TellOfPoints(Me.Uid);
        return price;
    }

    // ---- rankings

    void GS_BATTLEROYAL_RANKINFO_GET_REQ(Fb.GS_BATTLEROYAL_RANKINFO_GET_REQ request)
    {
        var (season, kind, dialog) = (Contest.NumberOf(Contest.Season.Number), request.RankKind, request.UIType);
        Send(b => b.GS_BATTLEROYAL_RANKINFO_GET_ACK(Judge(R_OK), Contest.RankOf(AtHome),
            Contest.Ranking.Take(ShownRankers)
                .Select(one => b.BATTLEROYAL_RANKERINFO(season, one.Sea, UserID: one.Id, Name: one.Name, FaceImage: one.Face,
                    FlagID: one.Sea, Point: one.Points, VipLevel: PatronLevelOf(one.Id))),
            Contest.ChampionsOf(1)
                .Select(one => b.BATTLEROYAL_RANKERINFO(Contest.NumberOf(one.Season), one.Sea, UserID: one.Lord, Name: one.Name,
                    FaceImage: one.Face, FlagID: one.Sea, Point: one.Points, VipLevel: PatronLevelOf(one.Lord))), kind, dialog));
    }

    /// <summary>How the season has ended.</summary>
    void GS_BATTLEROYAL_MY_RANKINFO_GET_REQ(Fb.GS_BATTLEROYAL_MY_RANKINFO_GET_REQ request)
    {
        var (kind, dialog) = (request.RankKind, request.UIType);
        Send(b => b.GS_BATTLEROYAL_MY_RANKINFO_GET_ACK(Judge(R_OK), AtHome.Contest.Rank, kind, dialog, BestOfContest(b)));
    }

    IEnumerable<Offset<Fb.RANKERINFO>> BestOfContest(FlatBufferBuilder b) =>
        Contest.Ranking.Take(BestRankers).Select(one => b.RANKERINFO(one.Id, 0, Name: one.Name, NickName: "", MainImage: one.Face,
            SubImage: 0, Point: one.Points, VipLevel: PatronLevelOf(one.Id)));

    /// <summary>Where the best lie, for the chart.</summary>
    void GS_BATTLEROYAL_RANKER_LIST_REQ(Fb.GS_BATTLEROYAL_RANKER_LIST_REQ request)
    {
        Contest.Contender[] best = Server.IsAbroad ? [.. Contest.Ranking.Take(SignsOnTheChart)] : [];
        if (Contest.IsGraded)
            Send(b => b.GS_SEAOFDEATH_RANKER_LIST_ACK(Judge(R_OK), best.Select(one => one.Id),
                best.Select(one => b.VECTOR2(one.X, one.Y)), best.Length));
        else
            Send(b => b.GS_BATTLEROYAL_RANKER_LIST_ACK(Judge(R_OK), best.Select(one => one.Id),
                best.Select(one => b.VECTOR2(one.X, one.Y)), best.Length));
    }

    /// <summary>What a season has brought, for the place and for the points.</summary>
    internal void Award(ContestRun run)
    {
        NrSeaOfDeathRankRewardInfo? Row(NrSeaOfDeathRankRewardInfo.SeaOfDeathRewardType type, long reached) =>
            TableSeaOfDeathRewardInfo.Instance.GetRewardList_RewardType((int)type, Contest.Grade)
                .Find(row => reached >= row._rewardCriterionMin && reached <= row._rewardCriterionMax);
        var (place, points) = (Row(NrSeaOfDeathRankRewardInfo.SeaOfDeathRewardType.RankReward, run.Rank),
            Row(NrSeaOfDeathRankRewardInfo.SeaOfDeathRewardType.BPReward, run.Points));
        var mail = new Mail
        {
            Category = eMAIL_CATEGORY.NOTICE, Title = "UI_COMBINE_SERVER_BATTLE_MAIL_FINISHED_TITEL",
            Sender = "SYSTEM_MAIL_FROM_HARBOURMASTER",
            Text = "SYSTEM_MAIL_ROYAL_REWARD_TEXT", Facts = [new($"{run.Rank}"), new($"{run.Points:N0}")],
        };
        foreach (var item in (place?._listPVPRankRewards ?? []).Concat(points?._listPVPRankRewards ?? []))
            mail.Present[item.itemKind] = mail.Present.GetValueOrDefault(item.itemKind) + item.itemCnt;
        At<MailDesk>().Deliver(mail);
        if (Contest.HasGrades(run.Season) && TableSeaOfDeathWinnerBuffInfo.Instance.Get(Contest.Grade, run.Rank) is { } proof)
            GiveHonour(proof.RewardBuffList, proof.DurationTime);
        else if (!Contest.HasGrades(run.Season)
            && TableBattleRoyalWinnerBuffInfo.Instance.Get(place?._rewardCriterionMin ?? 0) is { } honour)
            GiveHonour(honour.RewardBuffList, honour.DurationTime);
    }

    void GiveHonour(IEnumerable<RewardBuff> buffs, long seconds)
    {
        foreach (var buff in buffs)
        {
            var work = Me.Works.Find(work => work.IsPrize && work.Kind == buff.buff_UID);
            if (work == null)
                Me.Works.Add(work = new() { Id = Server.State.NextId(), Type = eCOMMAND_TYPE.BUFF_WORK, Kind = (int)buff.buff_UID,
                    Source = eBUFF_CONTENTS_TYPE.BUFF_BATTLEROYAL_WINNERSERVER });
            work.Level = buff.buff_Level;
            (work.Start, work.End) = (LocalServer.Now, LocalServer.Now + seconds);
            At<WorksDesk>().Answer(new(work.Type, work.Kind, 1) { Work = work }, R_OK);
        }
    }
}
