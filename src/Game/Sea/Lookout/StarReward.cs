using static GaleHarbour.GameDefine.eEVENTCONDITION_TYPE;

namespace GaleHarbour;

/// <summary>A reward for all the stars that were won against monsters, or against merchants.</summary>
public sealed class StarReward(Quest quest)
{
    const int ForStars = 6;   // of a quest's valid switch

    public long Needed => quest.Row.TargetValue;
    public bool IsDue => quest.CompleteType == QuestCompleteType.COMPLETED;

    /// <summary>Those for the fewest stars come first.</summary>
    public static List<StarReward> Of(LordAchieveDlg.STATE what)
    {
        if (what is not (LordAchieveDlg.STATE.MONSTER or LordAchieveDlg.STATE.MERCHANTSHIP)) return [];
        var total = (int)(what == LordAchieveDlg.STATE.MONSTER ? MONSTER_KILL_GRADE_TOTAL : TRADINGSHIP_KILL_GRADE_TOTAL);
        return [.. Enum.GetValues<QuestCompleteType>().SelectMany(QuestManager.Instance.NormalQuestList.GetEnum).OfType<Quest>()
            .Where(quest => quest.Row.ConditionKind == total && quest.Row.ValidSwitch == ForStars)
            .Select(quest => new StarReward(quest)).OrderBy(reward => reward.Needed)];
    }

    public static long Won(LordAchieveDlg.STATE what) =>
        TableMonsterInfo.Instance.Get(what == LordAchieveDlg.STATE.MONSTER
            ? eMONSTER_CATEGORY.MONSTER_MONSTER : eMONSTER_CATEGORY.MONSTER_MERCHANT)
            .Sum(monster => QuestManager.Instance.GetMonsterStarCount(monster.MonsterKind));

    /// <param name="from">What the reward before it takes.</param>
    public PointStep Step(long from) => new(from, Needed, $"{Needed}",
        [.. quest.Row.Rewards.Select(reward => new Item(reward.Kind, reward.Quantity))],
        quest.CompleteType switch
        {
            QuestCompleteType.COMPLETED => PointStep.States.Reached, QuestCompleteType.REWARDED => PointStep.States.Taken,
            _ => PointStep.States.Open,
        }, quest.ReqRewardGet);
}
