namespace GaleHarbour.Server;

/// <summary>What a new member of an alliance learns by doing. Each quest is done once.</summary>
sealed class AllianceQuestsDesk : Desk
{
    IEnumerable<NrGuildQuestDataInfo> AllianceQuests =>
        TableGuildQuestInfo.Instance.GetEnum().Values.Where(quest => quest.ValidSwitch == 1 && quest.RequriedCastleLevel <= Me.Castle.Level
            && quest.RequiredQuests.TrueForAll(Me.AllianceQuestsDone.Contains));

    /// <summary>Whoever is in an alliance has joined one, however long ago.</summary>
    long Reached(NrGuildQuestDataInfo quest) => quest.ConditionKind == (int)eEVENTCONDITION_TYPE.GUILD_JOIN && MyAlliance != null
        ? quest.TargetValue
        : Math.Max(Me.AllianceQuests.GetValueOrDefault(quest.Kind), Me.Done(quest.ConditionKind, quest.ConditionValue));

    void GS_QUEST_GUILD_LIST_GET_REQ(Fb.GS_QUEST_GUILD_LIST_GET_REQ request) => SendAllianceQuests();

    int _allianceQuestsKnown = -1;   // how many the client has been told of; none before it has the list

    internal void SendAllianceQuests()
    {
        _allianceQuestsKnown = AllianceQuests.Count();
        Send(b => b.GS_QUEST_GUILD_LIST_NFY(AllianceQuests.Select(quest =>
            b.QUEST_GUILD(quest.Kind, Me.AllianceQuestsDone.Contains(quest.Kind), Reached(quest)))));
    }

    /// <summary>A higher castle opens more of them.</summary>
    internal void UpdateAllianceQuests()
    {
        if (_allianceQuestsKnown >= 0 && AllianceQuests.Count() > _allianceQuestsKnown) SendAllianceQuests();
    }

    internal void CountAllianceQuests(eEVENTCONDITION_TYPE what, int which, long times)
    {
        foreach (var quest in AllianceQuests.ToArray())
        {
            if (quest.ConditionKind != (int)what || quest.ConditionValue != 0 && quest.ConditionValue != which
                || Me.AllianceQuestsDone.Contains(quest.Kind)) continue;
            TellReached(quest, Me.AllianceQuests[quest.Kind] = Reached(quest) + times);
        }
    }

    void TellReached(NrGuildQuestDataInfo quest, long total) =>
        Send(b => b.GS_QUEST_GUILD_INCREASECOUNT_NFY(0, quest.Kind, quest.ConditionKind, quest.ConditionValue, total));

    /// <summary>With the reward the next quests may come.</summary>
    void GS_QUEST_GUILD_REWARD_GET_REQ(Fb.GS_QUEST_GUILD_REWARD_GET_REQ request)
    {
        var quest = AllianceQuests.FirstOrDefault(quest => quest.Kind == request.QuestKind);
        var result = Judge(quest != null && Reached(quest) >= quest.TargetValue
            && !Me.AllianceQuestsDone.Contains(quest.Kind) ? R_OK : R_FAIL_BUILD_CONDITION);
        List<int> items = [];
        var before = AllianceQuests.ToHashSet();
        if (result == 0)
        {
            Me.AllianceQuests.Remove(quest!.Kind);
            Me.AllianceQuestsDone.Add(quest.Kind);
            items = Gain(quest.Rewards);
        }
        Send(b => b.GS_QUEST_GUILD_REWARD_SET_NFY(result, request.QuestKind, Items(b, items), Stocks(b), Me.Exp));
        NrGuildQuestDataInfo[] fresh = [.. AllianceQuests.Except(before)];
        if (fresh.Length > 0) Send(b => b.GS_QUEST_GUILD_SET_NFY(fresh.Select(open => open.Kind)));
        foreach (var open in fresh)
            if (Reached(open) is > 0 and var done) TellReached(open, done);   // what was done before it opened counts
        _allianceQuestsKnown = AllianceQuests.Count();
    }
}
