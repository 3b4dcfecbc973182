namespace GaleHarbour.Server;

// The stars that are won in battles at sea.
public sealed partial class Session
{
    const int MostStars = 3;

    /// <summary>The best victory over each kind counts; the weakest are beaten in any case.</summary>
    void WinStars(NrMonsterDataInfo monster, int stars)
    {
        var (what, which) = TableMonsterInfo.IsMerchant(monster.MonsterKind)
            ? (eEVENTCONDITION_TYPE.TRADINGSHIP_KILL_GRADE, monster.MonsterLevel) : (eEVENTCONDITION_TYPE.MONSTER_KILL_GRADE, monster.MonsterKind);
        if (monster.MonsterLevel == 1) stars = MostStars;
        foreach (var (kind, before) in Me.Quests.ToArray())
            if (TableQuestInfo.Instance.Get(kind) is { } quest && quest.ConditionKind == (int)what && quest.ConditionValue == which
                && before < stars)
            {
                SetQuest(quest, stars);
                if (stars == MostStars && quest.Rewards.Exists(reward => reward.Quantity > 0)) PayFirstVictory(quest);
            }
        UpdateQuests();
    }

    /// <summary>The first clean victory over some is paid at once. The stars stay, so the quest does.</summary>
    void PayFirstVictory(QuestRow quest)
    {
        var items = Gain(quest.Rewards);
        Send(b => b.GS_QUEST_REWARD_SET_NFY(0, quest.Kind, Items(b, items), Stocks(b), Me.Exp));
    }

    long StarsOf(eEVENTCONDITION_TYPE what) =>
        Me.Quests.Where(open => TableQuestInfo.Instance.Get(open.Key)?.ConditionKind == (int)what).Sum(open => open.Value);
}
