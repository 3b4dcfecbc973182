namespace GaleHarbour;

/// <summary>All quests of the player, and the one that is recommended next.</summary>
public sealed class QuestManager : NrTSingleton<QuestManager>
{
    QuestManager() { }

    public readonly QuestList NormalQuestList = new(QuestType.NORMAL);
    public readonly QuestList DailyQuestList = new(QuestType.DAILY);
    public readonly QuestList ChallengeQuestList = new(QuestType.CHALLENGE);
    public readonly QuestList GuildQuestList = new(QuestType.GUILD);
    public readonly StoryRewardList RewardList = new();
    public readonly NewSecretMissionHelper NewSecretMissionList = new();

    /// <summary>The recommended quest was chosen anew.</summary>
    public Action? OnChangeRecommandQuest;

    public Quest? RecommandQuest { get; private set; }
    /// <summary>The quest list has come.</summary>
    public bool Initialized { get; set; }

    /// <summary>The quest that the player went to see to; buildings mark what it needs.</summary>
    public QuestCompleteType SelectedQuest_CompleteType { get; private set; } = QuestCompleteType.END;
    public int SelectedQuest_ConditionKind { get; private set; } = -1;

    public void SelectedQuest(IQuest quest) =>
        (SelectedQuest_CompleteType, SelectedQuest_ConditionKind) = (quest.CompleteType, quest.ConditionKind);
    public void ClearSelectedQuest() => (SelectedQuest_CompleteType, SelectedQuest_ConditionKind) = (QuestCompleteType.END, -1);

    static void Tell() => GameEventController.Instance.PushUpdatedEvent(eGameEvent.QuestsUpdated, 0);

    public void Clear()
    {
        Initialized = false;
        foreach (var list in (QuestList[])[NormalQuestList, DailyQuestList, ChallengeQuestList, GuildQuestList]) list.Clear();
        RewardList.Clear();
        StoryScriptManager.Instance.Clear();
        NewSecretMissionList.Clear();
        ClearSelectedQuest();
    }

    // ---- the player's quests

    public void InitQuestList()
    {
        Initialized = true;
        NormalQuestList.Clear();
    }

    /// <param name="isLast">The recommendation waits for the last one of many: every quest on the way would begin its tutorial.</param>
    public void AddQuest(int questKind, bool isLast) => Add(questKind, isLast, null);

    public void AddQuest(Fb.QUEST quest, bool isLast) => Add(quest.QuestKind, isLast, quest);

    void Add(int questKind, bool isLast, Fb.QUEST? known)
    {
        if (TableQuestInfo.Instance.Get(questKind) is { } row)
        {
            if (NormalQuestList.Get(questKind) == null) NormalQuestList.Add(QuestCompleteType.PROCESSING, new Quest(row));
            if (known != null)
                NormalQuestList.UpdateQuest(questKind, row.ConditionKind, row.ConditionValue, known.TotalValue0, 0, known.HasRewarded);
        }
        if (!isLast) return;
        ChooseRecommended();
        Tell();
    }

    void ChooseRecommended()
    {
        RecommandQuest = NormalQuestList.GetRecommandQuest() as Quest;
        OnChangeRecommandQuest?.Invoke();
    }

    public void UpdateQuest(int questKind, int conditionKind, int conditionValue, long totalValue, bool hasRewarded)
    {
        NormalQuestList.UpdateQuest(questKind, conditionKind, conditionValue, totalValue, 0, hasRewarded);
        if (NormalQuestList.GetRecommandQuest() != RecommandQuest) ChooseRecommended();
        Tell();
    }

    public void AckQuestRewarded(int questKind)
    {
        NormalQuestList.Rewarded(questKind, 0);
        ChooseRecommended();
        Tell();
    }

    /// <summary>How many monsters or merchants of a kind were beaten, for the stars beside them.</summary>
    public long GetMonsterStarCount(int monsterKind)
    {
        const int Hidden = 2;
        if (TableMonsterInfo.Instance.Get(monsterKind) is not { } monster) return 0;
        var (what, which) = monster.GetMonsterCategory() switch
        {
            eMONSTER_CATEGORY.MONSTER_MONSTER => (eEVENTCONDITION_TYPE.MONSTER_KILL_GRADE, monsterKind),
            eMONSTER_CATEGORY.MONSTER_MERCHANT => (eEVENTCONDITION_TYPE.TRADINGSHIP_KILL_GRADE, monster.MonsterLevel),
            _ => default,
        };
        return what == 0 ? 0 : (NormalQuestList.GetByCondition((int)what, which, Hidden).FirstOrDefault() as Quest)?.CurrentValue() ?? 0;
    }

    // ---- of the guild

    public void AddGuildQuest(int questKind)
    {
        if (TableGuildQuestInfo.Instance.Get(questKind) is { } row) GuildQuestList.Add(QuestCompleteType.PROCESSING, new GuildQuest(row));
        Tell();
    }

    public void AddGuildQuest(Fb.QUEST_GUILD quest)
    {
        AddGuildQuest(quest.QuestKind);
        if (TableGuildQuestInfo.Instance.Get(quest.QuestKind) is { } row)
            UpdateGuildQuest(row.Kind, row.ConditionKind, row.ConditionValue, quest.TotalValue0, quest.HasRewarded);
    }

    public void UpdateGuildQuest(int questKind, int conditionKind, int conditionValue, long totalValue, bool hasRewarded)
    {
        GuildQuestList.UpdateQuest(questKind, conditionKind, conditionValue, totalValue, 0, hasRewarded);
        Tell();
    }

    public void AckGuildQuestRewarded(int questKind)
    {
        GuildQuestList.Rewarded(questKind, 0);
        Tell();
    }

    // ---- of the day, and feats

    /// <summary>All that the castle has opened; what was done of them today comes afterwards.</summary>
    /// <param name="began">The castle with which the player has begun the day.</param>
    public void InitDailyQuestList(int began = 1)
    {
        DailyQuestList.Clear();
        var castle = Territory.Instance.GetCastleLevel();
        foreach (var row in TableDailyQuestInfo.Instance.GetEnum().Values)
            if (row.openCastleLevels.Any(level => castle >= level)) DailyQuestList.Add(QuestCompleteType.PROCESSING, new DailyQuest(row, began));
    }

    public void InitChallengeQuestList()
    {
        ChallengeQuestList.Clear();
        foreach (var row in TableChallengeQuestInfo.Instance.GetEnum().Values)
            if (row.MaxLevel > 0) ChallengeQuestList.Add(QuestCompleteType.PROCESSING, new ChallengeQuest(row));
    }

    public void UpdateDailyQuest(int questKind, long totalValue, int rewardLevel) =>
        Update(DailyQuestList, questKind, totalValue, rewardLevel);
    public void UpdateChallengeQuest(int questKind, long totalValue, int rewardLevel) =>
        Update(ChallengeQuestList, questKind, totalValue, rewardLevel);

    void Update(QuestList list, int questKind, long totalValue, int rewardLevel)
    {
        list.UpdateQuest(questKind, 0, 0, totalValue, rewardLevel, false);
        Tell();
    }

    public void StepRewarded(QuestList list, int questKind, int rewardLevel)
    {
        list.Rewarded(questKind, rewardLevel);
        Tell();
    }
}
