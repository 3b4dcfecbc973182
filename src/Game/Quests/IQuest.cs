namespace GaleHarbour;

/// <summary>One quest of any kind. The server counts and pays; the client shows how far it is and asks for the reward.</summary>
public abstract class IQuest : IComparable<IQuest>
{
    protected IQuest(int kind, QuestType type, int conditionKind, int conditionValue, int targetValue)
    {
        Kind = kind;
        Type = type;
        ConditionKind = conditionKind;
        Helper = QuestHelpers.Choose((eEVENTCONDITION_TYPE)conditionKind, conditionValue, targetValue);
    }

    public int Kind { get; }
    public QuestType Type { get; }
    public int ConditionKind { get; }
    public int RequiredCastleLevel { get; protected init; }
    /// <summary>Its place in the lists, and whether it wears the band of the recommended ones.</summary>
    public int RecommandLevel { get; protected init; }
    public int RecommandLabel { get; protected init; }
    /// <summary>Leads the player to where the quest is done.</summary>
    public IQuestHelper Helper { get; }
    public QuestCompleteType CompleteType { get; set; } = QuestCompleteType.PROCESSING;

    /// <summary>Takes what the server has counted.</summary>
    public abstract void Update(int conditionKind, int conditionValue, long totalValue, int rewardLevel, bool hasRewarded);
    protected abstract QuestCompleteType Judge();
    public abstract void ReqRewardGet();
    /// <summary>A reward was paid.</summary>
    public abstract void Rewarded(int rewardLevel);
    /// <summary>A higher castle opens more of the quest.</summary>
    public virtual void Refresh(int castleLevel) { }

    public QuestCompleteType CheckCompletion() => CompleteType = Judge();

    protected virtual string CompleteMessage => "UI_QUEST_COMPLETE_MESSAGE";

    public void NotiyCompleteQuest() =>
        UIFormManager.Instance.GetUIForm<PopUpQuestCompleteDlg>()?.Set(Text("UI_QUEST_COMPLETE_DIALOGUE"), Text(CompleteMessage), "");

    /// <summary>Takes the player where the quest can be done, unless a tutorial about it is leading already.</summary>
    public void Help()
    {
        var isStory = (eEVENTCONDITION_TYPE)ConditionKind is eEVENTCONDITION_TYPE.STORYMODE_JOIN or eEVENTCONDITION_TYPE.STORYMODE_CLEAR;
        if (isStory || !TutorialManager.Instance.IsRunningGuide() || TutorialManager.Instance.CurrentGuide?.Kind != Kind) Helper.Lead();
    }

    public int CompareTo(IQuest? other) => other == null ? -1
        : (RecommandLevel, RequiredCastleLevel, Kind).CompareTo((other.RecommandLevel, other.RequiredCastleLevel, other.Kind));
}
