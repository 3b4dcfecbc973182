namespace GaleHarbour.Server;

/// <summary>Festivals of all harbours: points for what the player does, steps to be fetched, and places among the neighbours.</summary>
sealed partial class FestivalsDesk : Desk
{
    const int FirstPlace = 101, RankPage = 20, RankTop = 3;

    long _strengthAt;
    (int Id, long Start)[] _festivalsTold = [];

    internal static Festival[] Festivals => FestivalCalendar.At(LocalServer.Now);
    static Festival? FestivalOf(int id) => Array.Find(Fairs, festival => festival.Id == id);
    /// <summary>Those that the top bar leads to.</summary>
    internal static Festival[] Fairs =>
        [.. Festivals.Where(festival => festival.Group is FestivalCalendar.ThisWeek or FestivalCalendar.Today)];

    FestivalScore? Known(Festival festival) => Me.Scores.Find(score => (score.Id, score.Start) == (festival.Id, festival.Start));

    FestivalScore Mine(Festival festival)
    {
        if (Known(festival) is { } known) return known;
        FestivalScore mine = new() { Id = festival.Id, Start = festival.Start, Castle = Me.Castle.Level,
            Strengths = StrengthDesk.Powers.Of(Me).Parts };
        Me.Scores.Add(mine);
        return mine;
    }

    internal void CountFestivals(eEVENTCONDITION_TYPE what, int which, long times, int level)
    {
        foreach (var festival in Festivals)
            if (festival.Runs
                && Array.Find(festival.Deeds, deed => deed.What == what && (deed.Which == 0 || deed.Which == which)) is { } deed)
                Score(festival, Mine(festival).Points + festival.Worth(deed, Mine(festival).Castle, which, level) * times);
    }

    void Score(Festival festival, long points)
    {
        if (festival.Group == FestivalCalendar.Work)
        {
            ScoreWork(festival, points);
            return;
        }
        if (festival.Group == FestivalCalendar.Quests)
        {
            ScoreQuest(festival, points);
            return;
        }
        var mine = Mine(festival);
        if (festival.Type == eCOMBINE_EVENT_TYPE.EVENT_REPEAT_PURCHASE_IMMEDIATE)
        {
            PutPresent(festival, mine);
            return;
        }
        if (festival.Type == eCOMBINE_EVENT_TYPE.EVENT_PAYBACK_RESOURCE) PayBack(festival, mine, points);
        var before = mine.Points > 0 ? PlaceIn(festival) : 0;
        mine.Points = points;
        var after = festival.Best > 0 ? PlaceIn(festival) : 0;
        Push(() =>
        {
            Send(b => b.GS_COMBINE_UPDATE_USER_DATA_NFY(festival.Id, mine.Points));
            if (before > after) Send(b => b.GS_COMBINE_RANK_CHANGE_NFY(festival.Id, after, before, festival.Name));
        });
    }

    const sbyte ByMail = 1;

    /// <summary>Part of what was paid comes back by itself.</summary>
    void PayBack(Festival festival, FestivalScore mine, long points)
    {
        int[] reached = [.. Enumerable.Range(0, festival.Steps.Length).Where(i => points >= festival.Steps[i].Points && mine.Paid.Add(i))];
        if (reached.Length == 0) return;
        SendGifts(reached.SelectMany(i => festival.Steps[i].Gifts), "SYSTEM_MAIL_PAYBACK_TITLE", "SYSTEM_MAIL_PAYBACK_TEXT");
        Push(() => Array.ForEach(reached, i =>
            Send(b => b.GS_COMBINE_COMP_REWARD_ACK(0, festival.Id, i + 1, mine.Rounds + 1, ByMail))));
    }

    /// <summary>A purchase brings its present at once, as long as there are any.</summary>
    void PutPresent(Festival festival, FestivalScore mine)
    {
        if (mine.Rounds >= festival.Rounds) return;
        mine.Rounds++;
        SendGifts(festival.Steps[0].Gifts, "SYSTEM_MAIL_PACKAGE_PRESENT_TITLE", "SYSTEM_MAIL_PACKAGE_PRESENT_TEXT");
        Push(() => Send(b => b.GS_COMBINE_COMP_REWARD_ACK(0, festival.Id, 1, mine.Rounds, ByMail)));
    }

    void SendGifts(IEnumerable<(int Kind, int Count)> gifts, string title, string text)
    {
        Push(() => At<MailDesk>().Deliver(new Mail { Category = eMAIL_CATEGORY.NOTICE, Title = title,
            Sender = "SYSTEM_MAIL_FROM_HARBOURMASTER", Text = text }.With(gifts)));
    }

    /// <summary>Once a second: strength that was gained counts.</summary>
    internal void WatchStrength()
    {
        if (LocalServer.Now == _strengthAt) return;
        _strengthAt = LocalServer.Now;
        foreach (var festival in Fairs)
            if (festival is { Runs: true, Type: eCOMBINE_EVENT_TYPE.EVENT_FIGHT_POWER } && Gained(Mine(festival)) is var gained
                && gained > Mine(festival).Points) Score(festival, gained);
    }

    /// <summary>Festivals have begun, or are over.</summary>
    internal void TellFestivals()
    {
        var festivals = Fairs;
        (int Id, long Start)[] now = [.. festivals.Select(festival => (festival.Id, festival.Start))];
        var (ended, begun) = (_festivalsTold.Except(now).ToList(), now.Except(_festivalsTold).ToList());
        _festivalsTold = now;
        Send(b => b.GS_COMBINE_BROADCAST_NFY([.. ended.Select(told => b.COMBINE_COMP_STATE(1, told.Id)),
            .. festivals.Where(festival => begun.Contains((festival.Id, festival.Start))).Select(festival => State(b, festival))]));
        // What was earned in a race that is over is in the mail.
        foreach (var festival in festivals.Where(festival => !festival.Runs && Known(festival) != null)) SendFestival(festival);
    }

    /// <summary>Each part counts for itself: who has lost troops gains by a new house all the same.</summary>
    long Gained(FestivalScore score) =>
        StrengthDesk.Powers.Of(Me).Parts.Zip(score.Strengths, (now, before) => Math.Max(0, now - before)).Sum();

    List<Ranked> Ranking(Festival festival) => Server.Rounds.Festivities.RankingOf(festival);
    int PlaceIn(Festival festival) => Ranking(festival).FindIndex(ranked => ranked.Who.Id == Me.Uid) + 1;

    // ---- messages

    static Offset<Fb.COMBINE_COMP_STATE> State(FlatBufferBuilder b, Festival festival) =>
        b.COMBINE_COMP_STATE(0, festival.Id, (int)festival.Type);

    internal void SendFestivals()
    {
        var festivals = Fairs;
        _festivalsTold = [.. festivals.Select(festival => (festival.Id, festival.Start))];
        Send(b => b.GS_COMBINE_LOGIN_DATA_NFY(Groups(b, festivals), festivals.Select(festival => State(b, festival))));
    }

    void GS_COMBINE_LOGIN_DATA_REQ(Fb.GS_COMBINE_LOGIN_DATA_REQ request)
    {
        int[] asked = [.. request.CompID];
        Send(b => b.GS_COMBINE_LOGIN_DATA_ACK(Groups(b, [.. Fairs.Where(festival => asked.Contains(festival.Id))])));
    }

    Offset<Fb.COMBINE_COMP_LOGIN>[] Groups(FlatBufferBuilder b, Festival[] festivals) =>
        [.. festivals.GroupBy(festival => festival.Group).Select(group =>
        {
            var (name, icon) = group.Key == FestivalCalendar.Today ? ("UI_FESTIVAL_EVENT_TODAY", "trophy")
                : ("UI_FESTIVAL_EVENT_GROUP", "flag");
            var told = group.Select(festival => b.COMBINE_COMP_LOGIN_EVENT(group.Key, festival.Id, CompID: festival.Id, Version: 1,
                EventST: festival.Start, EventET: festival.End, RewardST: festival.End, RewardET: festival.End,
                CurReceiveCnt: festival.Steps.Where((step, i) => IsReady(festival, i)).Count(), MaxRepeatCnt: festival.Rounds,
                CurRepeatCnt: TimesDone(festival), Season: festival.Season, IconKey: festival.Name, IconPath: festival.Icon,
                HelpKey: $"{festival.Name};{festival.Name}_HELP", ImagePath: festival.Picture, EventTarget: festival.Targets,
                EventValue: festival.Values, OpenCastleLevel: festival.Opens)).ToArray();
            return b.COMBINE_COMP_LOGIN(group.Key, group.Key, Version: 1, IconKey: name, IconPath: icon, TitleKey: name, Event: told);
        })];

    int TimesDone(Festival festival) =>
        Mine(festival) is var mine && festival.Steps.Length > 0 && mine.Paid.Count == festival.Steps.Length ? mine.Rounds + 1 : mine.Rounds;

    bool IsReady(Festival festival, int step) =>
        Mine(festival) is { IsSettled: false } mine && mine.Points >= festival.Steps[step].Points && !mine.Paid.Contains(step);

    void GS_COMBINE_COMP_DATA_REQ(Fb.GS_COMBINE_COMP_DATA_REQ request)
    {
        var id = request.CompID;
        if (FestivalOf(id) is not { } festival || Judge(0) != 0)
        {
            Send(b => b.GS_COMBINE_COMP_DATA_ACK(Judge(R_FAIL_COMMON_WRONG_REQ), id));
            return;
        }
        SendFestival(festival);
    }

    void SendFestival(Festival festival)
    {
        var (id, mine) = (festival.Id, Mine(festival));
        festival = festival.For(mine.Castle);
        Send(b => b.GS_COMBINE_COMP_DATA_ACK(0, id, CurCount: mine.Points, EventST: festival.Start, EventET: festival.End,
            RewardST: festival.End, RewardET: festival.End, RankList: Leading(b, festival),
            CompPoint: festival.Deeds.Select(deed => deed.What == eEVENTCONDITION_TYPE.PURCHASE_PACKAGE_CASH
                ? b.COMBINE_COMP_POINT((sbyte)eCOMBINE_POINT_TYPE.ITEM_PURCHASE, ConditionKind: deed.Which, RewardAmount: deed.Points)
                : b.COMBINE_COMP_POINT((sbyte)eCOMBINE_POINT_TYPE.RESOURCE_USE, ConditionKind: (int)deed.What, RewardAmount: deed.Points)),
            CompReward: [.. festival.Steps.Select((step, i) => festival.Type == eCOMBINE_EVENT_TYPE.EVENT_REPEAT_PURCHASE_IMMEDIATE
                    ? Reward(b, i + 1, eCOMBINE_REWARD_TYPE.TYPE_PURCHASE, festival.Targets, step.Gifts)
                    : Reward(b, i + 1, eCOMBINE_REWARD_TYPE.TYPE_NORMAL, [step.Points], step.Gifts)),
                .. festival.Places.Select((place, i) => Reward(b, i + FirstPlace, eCOMBINE_REWARD_TYPE.TYPE_RANK,
                    place.Best == place.Worst ? [place.Best] : [place.Best, place.Worst], place.Gifts))],
            UserReward: festival.Steps.Select((_, i) => b.COMBINE_USER_SERVER_REWARD(Me.Uid, id, i + 1,
                mine.Rounds + (mine.Paid.Contains(i) ? 1 : 0), (sbyte)(mine.Paid.Contains(i) ? 1 : 0)))));
    }

    static Offset<Fb.COMBINE_COMP_CLIENT_REWARD> Reward(FlatBufferBuilder b, int id, eCOMBINE_REWARD_TYPE type, long[] condition,
        (int Kind, int Count)[] gifts) => b.COMBINE_COMP_CLIENT_REWARD(id, (sbyte)type, MainItemCnt: gifts[0].Count,
            MainItemKind: gifts[0].Kind, Condition: condition, RewardKind: gifts.Select(gift => gift.Kind),
            RewardAmount: gifts.Select(gift => gift.Count));

    /// <summary>The first three, and the player wherever he stands.</summary>
    Offset<Fb.COMBINE_COMP_RANK>[] Leading(FlatBufferBuilder b, Festival festival) =>
        RankedIn(b, festival, (place, who) => place <= RankTop || who == Me.Uid);

    Offset<Fb.COMBINE_COMP_RANK>[] RankedIn(FlatBufferBuilder b, Festival festival, Func<int, long, bool> which) =>
        [.. Ranking(festival).Select((ranked, i) => (Place: i + 1, ranked.Who, ranked.Value))
            .Where(ranked => which(ranked.Place, ranked.Who.Id))
            .Select(ranked => b.COMBINE_COMP_RANK(ranked.Who.Id, ranked.Place, ranked.Who.Face, PatronLevelOf(ranked.Who.Id),
                ranked.Value, ranked.Who.Name))];

    /// <summary>A page of the ranking, which begins below somebody.</summary>
    void GS_COMBINE_COMP_RANK_REQ(Fb.GS_COMBINE_COMP_RANK_REQ request)
    {
        var (id, below, opens) = (request.CompID, request.UserID, request.UIOpen);
        if (FestivalOf(id) is not { Best: > 0 } festival || Judge(0) != 0)
        {
            Send(b => b.GS_COMBINE_COMP_RANK_ACK(Judge(R_FAIL_COMMON_WRONG_REQ), id, opens));
            return;
        }
        var from = below == 0 ? 0 : Ranking(festival).FindIndex(ranked => ranked.Who.Id == below) + 1;
        Send(b => b.GS_COMBINE_COMP_RANK_ACK(0, id, opens, Leading(b, festival),
            RankedIn(b, festival, (place, _) => place > from && place <= from + RankPage)));
    }

    void GS_COMBINE_COMP_REWARD_REQ(Fb.GS_COMBINE_COMP_REWARD_REQ request)
    {
        var (id, reward) = (request.CompID, request.RewardID);
        var festival = FestivalOf(id);
        var result = Judge(festival != null && reward >= 1 && reward <= festival.Steps.Length && IsReady(festival, reward - 1)
            ? R_OK : R_FAIL_BUILD_CONDITION);
        if (result != 0)
        {
            Send(b => b.GS_COMBINE_COMP_REWARD_ACK(result, id, reward));
            return;
        }
        var (mine, gifts) = (Mine(festival!), festival!.For(Mine(festival).Castle).Steps[reward - 1].Gifts);
        mine.Paid.Add(reward - 1);
        int Of(eRESOURCE_TYPE kind) => gifts.Where(gift => gift.Kind == (int)kind).Sum(gift => gift.Count);
        Gain(gifts.Select(gift => new QuestReward(gift.Kind, gift.Count)));
        Send(b => b.GS_COMBINE_COMP_REWARD_ACK(0, id, RewardID: reward, RewardCnt: mine.Rounds + 1, IsMailType: 0,
            Silver: Of(eRESOURCE_TYPE.eSILVERMINE), Bread: Of(eRESOURCE_TYPE.eBREAD), Wood: Of(eRESOURCE_TYPE.eWOOD),
            Gold: Of(eRESOURCE_TYPE.eGOLDMINE)));
        if (festival.GoesOn(mine))
            Push(() => Send(b => b.GS_COMBINE_COMP_REWARD_RESET_NFY(id, mine.Points, (sbyte)eCOMBINE_REWARD_TYPE.TYPE_NORMAL)));
    }
}
