namespace GaleHarbour;

/// <summary>One tutorial: when it opens, its steps, and how far the player is.</summary>
public sealed class TutorialGuide(int kind, int questKind = 0, TutorialGuide.TutorialCondition open = TutorialGuide.TutorialCondition.NONE,
    TutorialGuide.TutorialCondition complete = TutorialGuide.TutorialCondition.NONE)
{
    public enum TutorialState { LOCK, READY, RUNNING, WAIT, COMPLETE }
    public enum TutorialCondition { NONE, QUEST_OPEN, QUEST_COMPLETE, SHIP_BUILD_COMPLETE, QUEST_COMPLETE_ONLY, COMPLETE_ON_START,
        COMPLETE_ON_TUTOEND, COMPLETE_ON_STEP, NO_COMPLETE }
    public enum StartResult { START, CANCEL, COMPLETE }

    public readonly int Kind = kind, QuestKind = questKind;
    public readonly TutorialCondition OpenCondition = open, CompleteCondition = complete;
    public readonly List<TutorialStep> Steps = [];
    /// <summary>Any one that holds keeps the guide from starting.</summary>
    public readonly List<Func<bool>> CancelChecker = [];
    public Func<bool>? CompleteChecker;
    public Action? OnStartFunc;
    public TutorialState State;
    public int Priority;
    /// <summary>It is about what the player has just done, and follows at once.</summary>
    public bool Answers;
    /// <summary>With COMPLETE_ON_STEP, the step whose end the server is told.</summary>
    public int EndStepIndex = -1;
    /// <summary>How often something that it needs did not come, and until when it is left alone.</summary>
    public int BrokenOff;
    public double RestsUntil;

    int _current;

    static TutorialManager Manager => TutorialManager.Instance;
    public bool IsRunning => State == TutorialState.RUNNING;
    public bool IsComplete() => CompleteChecker?.Invoke() == true || CheckAllStepCleared();
    public bool CheckAllStepCleared() => Steps.TrueForAll(step => step.Clear);
    public TutorialStep? GetCurrentStep() => _current >= 0 && _current < Steps.Count ? Steps[_current] : null;

    public TutorialGuide AddStep(TutorialStep step)
    {
        (step.Parent, step.Index) = (this, Steps.Count);
        Steps.Add(step);
        return this;
    }

    public StartResult Start()
    {
        Manager.CurrentGuide = this;
        if (IsComplete())
        {
            ClearAll();
            Manager.OnCompleteTutorial(Kind);
            Manager.Complete(Kind);
            return StartResult.COMPLETE;
        }
        if (PublicMethod.IsMaxCastleLevel() || CancelChecker.Exists(holds => holds()))
        {
            Manager.CurrentGuide = null;
            return StartResult.CANCEL;
        }
        Manager.DetachGuideArrowFromObject();
        UIFormManager.Instance.FindUIForm<ImageNoticeDlg>()?.Close();
        if (UIFormManager.Instance.isShow<TansyDlg>()) UIFormManager.Instance.CloseUIForm<TansyDlg>();
        State = TutorialState.RUNNING;
        InAppEventLogger.LogAppEvent("Started_Tutorial", ("Type", Kind));
        if (CompleteCondition == TutorialCondition.COMPLETE_ON_START) Manager.Send_Server_Tutorial_Update(Kind, 1);
        OnStartFunc?.Invoke();
        PlayCurrentStep();
        return StartResult.START;
    }

    /// <summary>What the player did; it ends the current step when that waits for it.</summary>
    public void ClearStep(TutorialStep_Type type, string value1, string value2)
    {
        var before = _current;
        if (GetCurrentStep()?.ClearStep(type, value1, value2) != true || IsComplete()) return;
        if (CompleteCondition == TutorialCondition.COMPLETE_ON_STEP && EndStepIndex == before) Manager.Send_Server_Tutorial_Update(Kind, 1);
        Advance();
    }

    void Advance()
    {
        _current = _current + 1 < Steps.Count ? _current + 1 : -1;
        PlayCurrentStep();
    }

    /// <summary>Passes over steps that are done already, and goes back from those that cannot be done yet.</summary>
    void PlayCurrentStep()
    {
        for (var turns = 0; GetCurrentStep() is { } step && turns <= 2 * Steps.Count; turns++)
        {
            if (step.CompleteChecker?.Invoke() == true)
            {
                step.End();
                if (_current == Steps.Count - 1) return;
                _current++;
            }
            else if (step.CancelChecker.Exists(holds => holds())) _current--;
            else
            {
                step.Begin();
                return;
            }
        }
        if (GetCurrentStep() != null) Manager.BreakOff($"Steps of lesson {Kind} send to each other");
    }

    public TutorialState UpdateState()
    {
        if (State is TutorialState.RUNNING or TutorialState.COMPLETE) return State;
        if (OpenCondition == TutorialCondition.QUEST_OPEN)
            State = QuestManager.Instance.RecommandQuest is { } quest && quest.Kind == QuestKind ? TutorialState.WAIT : TutorialState.LOCK;
        else if (QuestKind == 0) State = TutorialState.READY;
        return State;
    }

    /// <summary>Back to its first step, to be played when the player is ready.</summary>
    public void Reset()
    {
        foreach (var step in Steps) step.Rewind();
        _current = 0;
        State = TutorialState.WAIT;
        Manager.GiveBack();
    }

    public void ClearAll()
    {
        State = TutorialState.COMPLETE;
        foreach (var step in Steps) step.End();
        Steps.Clear();
        OnStartFunc = null;
        Manager.GiveBack();
    }

    /// <summary>Takes out the n-th step that waits for this.</summary>
    public void DeleteStepByIndex(TutorialStep_Type type, int n)
    {
        if (Steps.Where(step => step.StepType == type).ElementAtOrDefault(n - 1) is not { } gone) return;
        Steps.Remove(gone);
        for (var i = 0; i < Steps.Count; i++) Steps[i].Index = i;
    }
}
