namespace GaleHarbour;

/// <summary>A quest: what it asks for, when it comes, and what it gives.</summary>
public abstract class QuestRow : ISetRow
{
    public int Kind, RequriedCastleLevel;
    /// <summary>The quests that must be done first.</summary>
    [Refers] public List<int> RequiredQuests = [];
    [Refers<eEVENTCONDITION_TYPE>] public int ConditionKind;
    public int ConditionValue, TargetValue;
    public List<QuestReward> Rewards = [];
    [TextKey] public string Subject = "", Contents = "";
    public int RecommandedIndex, ValidSwitch, RecommandLabel;
    /// <summary>The package that a mail about the quest offers.</summary>
    public int CashpackKind;

    /// <summary>From this castle on a quest asks for something new; before that, what was done already counts.</summary>
    public const int Grown = 20;
    public bool CountsAnew => RequriedCastleLevel >= Grown;

    public void SetData(Row row)
    {
        row.Cells().To(ref Kind).To(ref RequriedCastleLevel).To(ref RequiredQuests).To(ref ConditionKind).To(ref ConditionValue)
            .To(ref TargetValue).To(ref Rewards).To(ref Subject).To(ref Contents).To(ref RecommandedIndex).To(ref ValidSwitch)
            .To(ref RecommandLabel).Text(out var package);
        RequiredQuests.RemoveAll(kind => kind == 0);
        int.TryParse(package.Split(TableConst.AMPERSAND, TableConst.COLON)[0], out CashpackKind);
    }
}
