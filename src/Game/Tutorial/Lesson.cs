using static GaleHarbour.TutorialGuide;

namespace GaleHarbour;

/// <summary>What a lesson is about, when it may begin, and what it leads the player through.</summary>
/// <param name="Quest">It waits until the player turns to this quest. Without one it begins by itself, when he is at leisure.</param>
public sealed record Lesson(int Quest, Func<TutorialStep[]> Steps)
{
    /// <summary>When the server is told that it is done.</summary>
    public TutorialCondition Ends = Quest > 0 ? TutorialCondition.QUEST_COMPLETE : TutorialCondition.COMPLETE_ON_START;
    /// <summary>The step that counts for COMPLETE_ON_STEP.</summary>
    public int EndStep = -1;
    /// <summary>The lower, the earlier.</summary>
    public int Priority;
    public bool AtSea, InPort = true;
    /// <summary>It is about what the player has just done, and follows at once; others leave him time of his own first.</summary>
    public bool Answers;
    /// <summary>It begins although a dialog is open.</summary>
    public bool InDialogs;
    /// <summary>Any one that holds keeps it from beginning.</summary>
    public Func<bool>[] Unless = [];
    /// <summary>Without this there is nothing to teach. What the client hears only when the port stands belongs to Unless.</summary>
    public Func<bool> Makes = () => true;
    public Func<bool>? IsDone;

    public TutorialGuide? Make(int kind)
    {
        if (!Makes()) return null;
        var guide = new TutorialGuide(kind, Quest, Quest > 0 ? TutorialCondition.QUEST_OPEN : TutorialCondition.NONE, Ends)
            { Priority = Priority, Answers = Answers, EndStepIndex = EndStep, CompleteChecker = IsDone };
        guide.CancelChecker.Add(() => !(GameMain.IsTerritoryStage && InPort || GameMain.IsFieldStage && AtSea)
            || !InDialogs && !UIFormManager.Instance.IsSoonStandBy());
        guide.CancelChecker.AddRange(Unless);
        foreach (var step in Steps()) guide.AddStep(step);
        return guide;
    }
}
