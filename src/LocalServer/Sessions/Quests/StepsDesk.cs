namespace GaleHarbour.Server;

/// <summary>Quests of the day and feats: both count what happens and are paid step by step.</summary>
sealed class StepsDesk : Desk
{
    static Steps Of(Dictionary<int, Steps> quests, int kind) => quests.TryGetValue(kind, out var steps) ? steps : quests[kind] = new();

    internal void CountSteps(eEVENTCONDITION_TYPE what, int which, long times)
    {
        bool Counts(int condition, int value) => condition == (int)what && (value == 0 || value == which);
        foreach (var quest in TableDailyQuestInfo.Instance.GetEnum().Values)
            if (Counts(quest.conditionKind, quest.conditionValue))
            {
                var steps = Of(Me.Daily, quest.kind);
                steps.Count += times;
                Send(b => b.GS_QUEST_DAILY_INCREASECOUNT_NFY(quest.kind, times, steps.Count, steps.Paid));
            }
        foreach (var feat in TableChallengeQuestInfo.Instance.GetEnum().Values)
            if (Counts(feat.conditionKind, feat.conditionValue))
            {
                var steps = Of(Me.Feats, feat.kind);
                // Whoever builds nothing but small ships is no shipwright yet
                steps.Count += what == eEVENTCONDITION_TYPE.BUILD_SHIP ? times * (TableShipInfo.Instance.Get(which, 1)?.Timber ?? 1) : times;
                Send(b => b.GS_QUEST_CHALLENGE_INCREASECOUNT_NFY(feat.kind, steps.Count, steps.Paid));
            }
    }

    /// <summary>All that a day has brought and that he has not fetched.</summary>
    internal IEnumerable<(int Kind, int Count)> Earned(Days.Run day)
    {
        var points = day.Points;
        foreach (var (kind, steps) in day.Quests)
            for (int step = steps.Paid;
                TableDailyQuestInfo.Instance.Get(kind) is { } quest && MayTake(quest, steps, step, day.Castle); step++)
            {
                points += quest.rewardPoints[step];
                foreach (var gift in quest.Rewards[step]) yield return Grown(gift.Kind, gift.Quantity);
            }
        foreach (var chest in TableDailyPointInfo.Instance.GetAll().Values)
            if (MayOpen(chest, points) && !day.Paid.Contains((byte)chest.Kind))
                foreach (var gift in chest.Rewards) yield return Grown(gift.kind, gift.num);
        if (Chests.All(chest => MayOpen(chest, points)) && !Chests.All(chest => day.Paid.Contains((byte)chest.Kind)))
            foreach (var gift in ForAllChests) yield return (gift.kind, (int)gift.num);
    }

    bool MayTake(NrDailyQuestDataInfo quest, Steps steps, int step, int castle) => step < quest.targetValues.Length
        && steps.Count >= GrownGoal.At(castle, quest.conditionKind, quest.targetValues[step])
        && Me.Castle.Level >= quest.openCastleLevels[step];

    /// <summary>Those on the bar of this harbour.</summary>
    IEnumerable<NrDailyPointData> Chests =>
        TableDailyPointInfo.Instance.GetAll().Values.Where(chest => Me.Castle.Level >= chest.RequiredCastleLevel);

    /// <summary>Whoever has opened all of them has something on top.</summary>
    List<Item> ForAllChests => Chests.MaxBy(chest => chest.RequiredPoint)?.CompleteRewards ?? [];

    bool MayOpen(NrDailyPointData chest, int points) => points >= chest.RequiredPoint && Me.Castle.Level >= chest.RequiredCastleLevel;

    void GS_QUEST_DAILY_LIST_GET_REQ(Fb.GS_QUEST_DAILY_LIST_GET_REQ request) => SendDaily();

    internal void SendDaily()
    {
        Send(b => b.GS_QUEST_DAILY_LIST_NFY(
            Me.Daily.Select(quest => b.QUEST_DAILY(quest.Key, quest.Value.Count, quest.Value.Paid)),
            (sbyte)Math.Clamp(Me.Castle.Level / 10 + 1, 1, 3), Me.DailyPoints, Me.PointsPaid, LocalServer.Now, Me.DayCastle));
    }

    void GS_QUEST_DAILY_REWARD_GET_REQ(Fb.GS_QUEST_DAILY_REWARD_GET_REQ request)
    {
        var quest = TableDailyQuestInfo.Instance.Get(request.QuestKind);
        var steps = quest == null ? new() : Of(Me.Daily, request.QuestKind);
        var step = steps.Paid;
        var result = Judge(quest != null && MayTake(quest, steps, step, Me.DayCastle) ? R_OK : R_FAIL_BUILD_CONDITION);
        List<int> items = [];
        if (result == 0)
        {
            steps.Paid++;
            Me.DailyPoints += quest!.rewardPoints[step];
            items = Gain(quest.Rewards[step].Select(gift => Grown(gift.Kind, gift.Quantity))
                .Select(gift => new QuestReward(gift.Kind, gift.Count)));
        }
        Send(b => b.GS_QUEST_DAILY_REWARD_SET_NFY(result, request.QuestKind, RewardLevel: steps.Paid, UserHonorPoint: Me.Honour,
            AssetTotal: Stocks(b), ItemTotal: Items(b, items), DailyPointTotal: Me.DailyPoints, GuildHonor: MyAlliance?.Honour ?? 0,
            MemberContribution: MyAlliance?.Members.GetValueOrDefault(Me.Uid)?.Contribution ?? 0));
    }

    /// <summary>A chest on the bar of daily points.</summary>
    void GS_DAILY_POINT_REWARD_GET_REQ(Fb.GS_DAILY_POINT_REWARD_GET_REQ request)
    {
        var level = request.RewardLevel;
        var chest = TableDailyPointInfo.Instance.Get(level);
        var result = Judge(chest != null && MayOpen(chest, Me.DailyPoints) && Me.PointsPaid.Add(level) ? R_OK : R_FAIL_BUILD_CONDITION);
        (int Kind, int Count)[] gifts = result == 0 ? [.. chest!.Rewards.Select(gift => Grown(gift.kind, gift.num))] : [];
        var bagged = Gain(gifts.Select(gift => new QuestReward(gift.Kind, gift.Count)));
        Item[] extra = result == 0 && Chests.All(each => Me.PointsPaid.Contains((byte)each.Kind))
            ? [.. ForAllChests] : [];
        foreach (var gift in extra) Gain(gift.kind, gift.num);
        Send(b => b.GS_DAILY_POINT_REWARD_GET_ACK(result, level, Stocks(b),
            gifts.Where(gift => bagged.Contains(gift.Kind)).Select(gift => b.ITEM(gift.Kind, gift.Count)), LocalServer.Now,
            CompleteReward: extra.Select(gift => b.ITEM(gift.kind, gift.num))));
    }

    /// <summary>Gold for every tier that is reached and not paid.</summary>
    void GS_QUEST_CHALLENGE_REWARD_GET_REQ(Fb.GS_QUEST_CHALLENGE_REWARD_GET_REQ request)
    {
        var kind = (int)request.QuestKind;
        var feat = TableChallengeQuestInfo.Instance.Get(kind);
        var steps = feat == null ? new() : Of(Me.Feats, kind);
        var reached = feat == null ? 0 : feat.targetValues.Take(feat.MaxLevel).Count(target => steps.Count >= target);
        var result = Judge(reached > steps.Paid ? R_OK : R_FAIL_BUILD_CONDITION);
        if (result == 0)
        {
            Me.Gold += feat!.rewardGolds[steps.Paid..reached].Sum();
            steps.Paid = (byte)reached;
        }
        Send(b => b.GS_QUEST_CHALLENGE_REWARD_GET_ACK(result, kind, steps.Paid, GoldTotal: Me.Gold));
    }
}
