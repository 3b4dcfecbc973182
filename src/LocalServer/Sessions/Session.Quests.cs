namespace GaleHarbour.Server;

/// <summary>Quests of the quest table. Some look at what the player has, the others count what happens while they are open.</summary>
public sealed partial class Session
{
    const int Honour = 7, Experience = 9;

    /// <summary>What the player has that a quest asks for; null when it counts events.</summary>
    long? Owned(QuestRow quest) => (eEVENTCONDITION_TYPE)quest.ConditionKind switch
    {
        eEVENTCONDITION_TYPE.UPGRADE_BUILDING =>
            Me.Buildings.Where(building => building.Kind == quest.ConditionValue).Select(building => building.Level).DefaultIfEmpty().Max(),
        eEVENTCONDITION_TYPE.CREATE_BUILDING => Me.Buildings.Count(building => building.Kind == quest.ConditionValue
            && building.Status is not (BuildStatus.Locked or BuildStatus.ReadyToUnlock)),
        eEVENTCONDITION_TYPE.CHANGE_NAME => Me.Intro < IntroSeen ? 0 : 1,   // a lord takes command with a name
        eEVENTCONDITION_TYPE.REPAIR_RAMPART when IsWallSound => 1,   // by whatever means
        eEVENTCONDITION_TYPE.HAVE_SHIP => Me.Ships.Count,
        eEVENTCONDITION_TYPE.BATTLEPOWER => AllPower,
        eEVENTCONDITION_TYPE.STORYMODE_CLEAR => quest.ConditionValue == 0 ? Me.TalesDone.Count
            : Me.TalesDone.Contains(quest.ConditionValue) ? 1 : 0,
        eEVENTCONDITION_TYPE.MONSTER_KILL_GRADE_TOTAL => StarsOf(eEVENTCONDITION_TYPE.MONSTER_KILL_GRADE),
        eEVENTCONDITION_TYPE.TRADINGSHIP_KILL_GRADE_TOTAL => StarsOf(eEVENTCONDITION_TYPE.TRADINGSHIP_KILL_GRADE),
        _ => null,
    };

    bool IsWallSound => Me.House(KIND_BUILD_RAMPART) is { } wall
        && wall.Row?.Durability <= wall.Durability;

    /// <summary>Opens the quests that have become possible, and tells how far the open ones are.</summary>
    void UpdateQuests()
    {
        int[] fresh = [.. TableQuestInfo.Instance.GetAll().Values
            .Where(quest => !Me.Quests.ContainsKey(quest.Kind) && !Me.QuestsDone.Contains(quest.Kind)
            && quest.RequriedCastleLevel <= Castle.Level && quest.RequiredQuests.TrueForAll(Me.QuestsDone.Contains))
            .Select(quest => quest.Kind)];
        foreach (var kind in fresh) Me.Quests[kind] = 0;
        if (fresh.Length > 0) Send(b => b.GS_QUEST_SET_NFY(fresh));
        foreach (var (kind, before) in Me.Quests.ToArray())
            if (TableQuestInfo.Instance.Get(kind) is { } quest && Owned(quest) is { } now && now != before) SetQuest(quest, now);
        OfferPresents();
        UpdateAllianceQuests();
    }

    /// <param name="which">The kind of thing that it happened to.</param>
    internal void Count(eEVENTCONDITION_TYPE what, int which, long times)
    {
        CountSteps(what, which, times);
        CountOrders(what, times);
        CountAllianceQuests(what, which, times);
        CountFestivals(what, which, times);
        At<MastersDesk>().Teach(what, which, times);
        foreach (var (kind, before) in Me.Quests.ToArray())
            if (TableQuestInfo.Instance.Get(kind) is { } quest && quest.ConditionKind == (int)what
                && (quest.ConditionValue == 0 || quest.ConditionValue == which)) SetQuest(quest, before + times);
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
                Chat.Say(Chat.All, null, "", $"{Myself.Alliance}&{Me.Name}&{quest.TargetValue}", eCHAT_TYPE.CHATTYPE_BATTLEPOWER_MISSTION);
        }
        Send(b => b.GS_QUEST_REWARD_SET_NFY(result, kind, Items(b, items), Stocks(b), Me.Exp));
        if (result == 0) UpdateQuests();
    }

    /// <summary>Hands out a reward; false when it went into the bag.</summary>
    internal bool Gain(int kind, long count)
    {
        switch (kind)
        {
            case (int)eRESOURCE_TYPE.eBREAD: Me.Bread += count; return true;
            case (int)eRESOURCE_TYPE.eWOOD: Me.Wood += count; return true;
            case (int)eRESOURCE_TYPE.eSILVERMINE: Me.Silver += count; return true;
            case (int)eRESOURCE_TYPE.eGOLDMINE: Me.Gold += count; return true;
            case Honour: Me.Honour += count; return true;
            case Experience: AddExperience(count); return true;
        }
        if (!Me.Items.ContainsKey(kind)) Me.NewItems.Add(kind);
        Me.Items[kind] = Me.Items.GetValueOrDefault(kind) + count;
        return false;
    }
}
