namespace GaleHarbour.Server;

/// <summary>Quests of the quest table. Some look at what the player has, the others count what happens while they are open.</summary>
sealed class QuestsDesk : Desk
{
    /// <summary>What the player has that a quest asks for; null when it counts events.</summary>
    long? Owned(QuestRow quest) => (eEVENTCONDITION_TYPE)quest.ConditionKind switch
    {
        eEVENTCONDITION_TYPE.UPGRADE_BUILDING =>
            Me.Buildings.Where(building => building.Kind == quest.ConditionValue).Select(building => building.Level).DefaultIfEmpty().Max(),
        eEVENTCONDITION_TYPE.CREATE_BUILDING =>
            Me.Buildings.Count(building => building.Kind == quest.ConditionValue && building.IsOpen),
        eEVENTCONDITION_TYPE.CHANGE_NAME => Me.Intro < LordDesk.IntroSeen ? 0 : 1,   // a lord takes command with a name
        eEVENTCONDITION_TYPE.REPAIR_RAMPART when IsWallSound => 1,   // by whatever means
        eEVENTCONDITION_TYPE.HAVE_SHIP => Me.Ships.Count,
        eEVENTCONDITION_TYPE.GUILD_JOIN when MyAlliance != null => 1,
        eEVENTCONDITION_TYPE.BATTLEPOWER => At<StrengthDesk>().AllPower,
        eEVENTCONDITION_TYPE.STORYMODE_CLEAR => quest.ConditionValue == 0 ? Me.TalesDone.Count
            : Me.TalesDone.Contains(quest.ConditionValue) ? 1 : 0,
        eEVENTCONDITION_TYPE.MONSTER_KILL_GRADE_TOTAL => StarsOf(eEVENTCONDITION_TYPE.MONSTER_KILL_GRADE),
        eEVENTCONDITION_TYPE.TRADINGSHIP_KILL_GRADE_TOTAL => StarsOf(eEVENTCONDITION_TYPE.TRADINGSHIP_KILL_GRADE),
        _ => null,
    };

    long Reached(QuestRow quest, long counted) =>
        Owned(quest) ?? (quest.CountsAnew ? counted : Math.Max(counted, Me.Done(quest.ConditionKind, quest.ConditionValue)));

    bool IsWallSound => Me.House(KIND_BUILD_RAMPART) is { } wall
        && wall.Row?.Durability <= wall.Durability;

    /// <summary>
    /// Opens the quests that have become possible, and tells how far the open ones are. What was done before counts for a young
    /// lord, and what is once reached stays so.
    /// </summary>
    internal void UpdateQuests()
    {
        int[] fresh = [.. TableQuestInfo.Instance.GetAll().Values
            .Where(quest => !Me.Quests.ContainsKey(quest.Kind) && !Me.QuestsDone.Contains(quest.Kind)
            && quest.RequriedCastleLevel <= Me.Castle.Level && quest.RequiredQuests.TrueForAll(Me.QuestsDone.Contains))
            .Select(quest => quest.Kind)];
        foreach (var kind in fresh) Me.Quests[kind] = 0;
        if (fresh.Length > 0) Send(b => b.GS_QUEST_SET_NFY(fresh));
        foreach (var (kind, before) in Me.Quests.ToArray())
            if (TableQuestInfo.Instance.Get(kind) is { } quest && before < quest.TargetValue && Reached(quest, before) is var now
                && now != before) SetQuest(quest, now);
        At<TutorialDesk>().OfferPresents();
        At<AllianceQuestsDesk>().UpdateAllianceQuests();
    }

    internal void CountQuests(eEVENTCONDITION_TYPE what, int which, long times)
    {
        foreach (var (kind, before) in Me.Quests.ToArray())
            if (TableQuestInfo.Instance.Get(kind) is { } quest && quest.ConditionKind == (int)what
                && (quest.ConditionValue == 0 || quest.ConditionValue == which)) SetQuest(quest, Owned(quest) ?? before + times);
    }

    void SetQuest(QuestRow quest, long total)
    {
        Me.Quests[quest.Kind] = total;
        Send(b => b.GS_QUEST_INCREASECOUNT_NFY(0, quest.Kind, quest.ConditionKind, quest.ConditionValue, total));
    }

    void GS_QUEST_REWARD_GET_REQ(Fb.GS_QUEST_REWARD_GET_REQ request)
    {
        var kind = request.QuestKind;
        var quest = TableQuestInfo.Instance.Get(kind);
        var result = Judge(quest != null && Me.Quests.GetValueOrDefault(kind, -1) >= quest.TargetValue ? R_OK : R_FAIL_BUILD_CONDITION);
        List<int> items = [];
        if (result == 0)
        {
            Me.Quests.Remove(kind);
            Me.QuestsDone.Add(kind);
            items = Gain(quest!.Rewards);
            if (quest.ConditionKind == (int)eEVENTCONDITION_TYPE.BATTLEPOWER)
                Server.Chat.Say(Chat.All, null, "", $"{Myself.Alliance}&{Me.Name}&{quest.TargetValue}",
                    eCHAT_TYPE.CHATTYPE_BATTLEPOWER_MISSTION);
        }
        Send(b => b.GS_QUEST_REWARD_SET_NFY(result, kind, Items(b, items), Stocks(b), Me.Exp));
        if (result == 0) UpdateQuests();
    }

    // ---- stars

    const int MostStars = 3;

    /// <summary>The best victory over each kind counts; the weakest are beaten in any case.</summary>
    internal void WinStars(NrMonsterDataInfo monster, int stars)
    {
        var (what, which) = TableMonsterInfo.IsMerchant(monster.MonsterKind)
            ? (eEVENTCONDITION_TYPE.TRADINGSHIP_KILL_GRADE, monster.MonsterLevel)
            : (eEVENTCONDITION_TYPE.MONSTER_KILL_GRADE, monster.MonsterKind);
        if (monster.MonsterLevel == 1) stars = MostStars;
        foreach (var (kind, before) in Me.Quests.ToArray())
            if (TableQuestInfo.Instance.Get(kind) is { } quest && quest.ConditionKind == (int)what && quest.ConditionValue == which
                && before < stars)
            {
                SetQuest(quest, stars);
                if (before == 0) At<PresentsDesk>().TreatAllies(PresentsDesk.Occasion.FirstKill, monster.MonsterKind);
                if (stars == MostStars) At<PresentsDesk>().TreatAllies(PresentsDesk.Occasion.PerfectKill, monster.MonsterKind);
                if (stars == MostStars && quest.Rewards.Exists(reward => reward.Quantity > 0)) PayFirstVictory(monster, quest);
            }
        UpdateQuests();
    }

    /// <summary>The first clean victory over some is paid at once. The stars stay, so the quest does.</summary>
    void PayFirstVictory(NrMonsterDataInfo monster, QuestRow quest)
    {
        var items = Gain(quest.Rewards);
        Send(b => b.GS_QUEST_REWARD_SET_NFY(0, quest.Kind, Items(b, items), Stocks(b), Me.Exp));
        At<MailDesk>().TellAway("SYSTEM_MAIL_CLEAN_VICTORY_TITLE", "SYSTEM_MAIL_CLEAN_VICTORY_TEXT", new(monster.MonsterName, IsKey: true),
            new(MailDesk.Listed(quest.Rewards.Where(reward => reward.Quantity > 0).Select(reward => (reward.Kind, (long)reward.Quantity)))));
    }

    long StarsOf(eEVENTCONDITION_TYPE what) =>
        Me.Quests.Where(open => TableQuestInfo.Instance.Get(open.Key)?.ConditionKind == (int)what).Sum(open => open.Value);
}
