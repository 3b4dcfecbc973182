namespace GaleHarbour;

/// <summary>A quest with up to thirty levels.</summary>
public sealed class NrChallengeQuestDataInfo : ISetRow
{
    public int kind;
    [Refers<eEVENTCONDITION_TYPE>] public int conditionKind;
    public int conditionValue;
    /// <summary>By level; 0 where there is none.</summary>
    public readonly long[] targetValues = new long[QUEST_CHALLENGE_TARGET_MAX];
    public readonly int[] rewardGolds = new int[QUEST_CHALLENGE_TARGET_MAX];
    [TextKey] public string Title = "", Contents = "";

    public void SetData(Row row) => row.Cells()
        .To(ref kind).To(ref conditionKind).To(ref conditionValue).To(targetValues).To(rewardGolds).To(ref Title)
        .To(ref Contents).Skip();

    public int MaxLevel => Array.FindLastIndex(targetValues, target => target != 0) + 1;

    public string GetContentsString()
    {
        if (conditionKind != (int)eEVENTCONDITION_TYPE.COLLECT_TREASURE_SET) return NTextManager.Instance.GetText(Contents);
        return TableTreasureCollectionInfo.Instance.GetFromSkillKind(conditionValue) is { } set
            ? string.Format(NTextManager.Instance.GetText(Contents), NTextManager.Instance.GetText(set.TreasureSetName)) : "";
    }
}
