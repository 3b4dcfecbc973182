using System.Collections;
using System.Numerics;

namespace GaleHarbour;

/// <summary>Runs the tutorials. The whole game reports to it what the player has done.</summary>
public sealed class TutorialManager : NrTSingleton<TutorialManager>
{
    TutorialManager() { }

    /// <summary>What the server knows of one tutorial: 1 is done.</summary>
    public sealed class Tutorial(int kind, int status)
    {
        public readonly int kind = kind;
        public int status = status;
    }

    readonly List<Tutorial> _tutoServerInfo = [];

    public Tutorial? GetTuto(int kind) => _tutoServerInfo.Find(tutorial => tutorial.kind == kind);
    public bool HasClearTutorial(int kind) => GetTuto(kind) is { status: 1 };
    /// <summary>The server has named it, and the player is not through with it.</summary>
    public bool IsOpen(int kind) => GetTuto(kind) is { status: 0 };

    public Action? OnChangeTutorial;
    public TutorialGuide? CurrentGuide { get; set; }
    /// <summary>The player turns by himself to what a waiting guide is about: it begins.</summary>
    public bool StartWaiting(Predicate<TutorialGuide> isMeant) =>
        CurrentGuide is { State: TutorialGuide.TutorialState.WAIT } guide && isMeant(guide)
            && guide.Start() == TutorialGuide.StartResult.START;
    public bool IsRunningGuide() => CurrentGuide?.State == TutorialGuide.TutorialState.RUNNING;

    public bool HasInit { get; private set; }
    /// <summary>Guides that are still to be played, the most urgent first.</summary>
    readonly List<TutorialGuide> _tutorials = [];

    public void Init()
    {
        if (HasInit) return;
        Release();
        QuestManager.Instance.OnChangeRecommandQuest += CheckQuestForTutorial;
        HasInit = true;
    }

    /// <summary>Begins to choose and play guides, frame by frame.</summary>
    public void Start()
    {
        if (!HasInit) return;
        CheckTreasure();
        _playing ??= GameMain.Instance.Run(Play());
    }

    TaskRef? _playing;

    /// <summary>The first piece of a treasure is explained as soon as there is a house for it, wherever it came from.</summary>
    public void CheckTreasure()
    {
        const int Treasure = 2;
        if (Inventory.Instance.TreasureInven.HasTreasure()) OnNewTutorial(Treasure);
    }

    /// <summary>The story, replays and charts are left alone.</summary>
    static bool HasPlace => GameMain.IsTerritoryStage || GameMain.IsFieldStage;
    static bool IsPlayed => GameMain.IsTerritoryStage || GameMain.IsFieldStage && FieldStage._InitComplete;

    IEnumerator Play()
    {
        while (true)
        {
            if (Input.Touches.Count > 0 || Input.MouseHeld(0)) _touched = Clock.Now;
            if (Input.MousePos != _pointer) (_pointer, _reached) = (Input.MousePos, Clock.Now);
            if (IsRunningGuide()) _taught = Clock.Now;
            if (IsRunningGuide() && !HasPlace) PutOff(CurrentGuide!);
            if (IsPlayed) CheckCurrentGuideComplition();
            if (IsPlayed && CurrentGuide is not { IsRunning: true } && !EventDirectionQueueManager.Instance.IsRunningEvent())
                FindNextGuideAndStart();
            yield return null;
        }
    }

    /// <summary>Seconds without a touch before somebody answers, or speaks up by himself; and seconds between two lessons.</summary>
    const float Blink = 0.6f, Idle = 3, Leisure = 30;
    double _touched, _reached, _taught = -Leisure;
    Vector2 _pointer;

    /// <summary>
    /// He has done nothing for a moment and reaches for nothing, so what comes up by itself comes neither between a deed and its answer nor
    /// under his next tap.
    /// </summary>
    public bool IsAtRest => Clock.Now >= Math.Max(_touched + Idle, _reached + Blink);

    /// <summary>
    /// No lesson begins by itself under the player's finger. After each he has time of his own, in which he can order something, unless the
    /// next one answers what he has just done. Nor does one talk over the menu in which he is about to choose, or to people of the story
    /// who are talking to him: they stand before all forms, and are none of those that a lesson waits for.
    /// </summary>
    bool IsBusy(TutorialGuide guide) =>
        (guide.Answers ? Clock.Now < _touched + Blink : !IsAtRest || Clock.Now < _taught + Leisure)
        || !guide.Answers && UIFormManager.Instance.isShow<MainBuildSelectDlg>()
        || !guide.Answers && GameMain.IsTerritoryStage && !TerritoryStage._InitComplete   // what he is shown at his return comes first
        || UIFormManager.Instance.isShow<StoryDialogBoxDlg>();

    public void Release()
    {
        QuestManager.Instance.OnChangeRecommandQuest -= CheckQuestForTutorial;
        _playing?.Stop();
        _playing = null;
        foreach (var guide in _tutorials.ToArray()) guide.ClearAll();
        _tutorials.Clear();
        _tutoServerInfo.Clear();
        CurrentGuide = null;
        HasInit = false;
    }

    /// <summary>Takes what the server knows, but for tutorials whose quest is done.</summary>
    public void TutorialGetNfy(Fb.GS_TUTORIAL_GET_NFY nfy)
    {
        _tutorials.Clear();
        _tutoServerInfo.Clear();
        foreach (var (i, kind) in nfy.Kinds.Index())
        {
            var status = i < nfy.Status.Count ? nfy.Status[i] : (byte)0;
            if (AlreadyQuestCompleted(kind)) continue;
            _tutoServerInfo.Add(new(kind, status));
            if (status == 0) AddTutorial(kind);
        }
        CheckQuestForTutorial();
    }

    static bool AlreadyQuestCompleted(int kind) => TutorialLinks.QuestOf(kind) is > 0 and var quest
        && (QuestManager.Instance.NormalQuestList.Get(QuestCompleteType.COMPLETED, quest) != null
            || QuestManager.Instance.NormalQuestList.Get(QuestCompleteType.REWARDED, quest) != null);

    void CheckQuestForTutorial()
    {
        if (QuestManager.Instance.RecommandQuest is { } quest) OnNewTutorial(TutorialLinks.OpensWith(quest.Kind));
    }

    public void TutorialSetNfy(Fb.GS_TUTORIAL_SET_NFY nfy)
    {
        if (nfy.Result == 0) UpdateTutoServerInfo(nfy.Kind, (byte)nfy.Status);
    }

    public void TutorialUpdateNfy(Fb.GS_TUTORIAL_UPDATE_NFY nfy)
    {
        if (nfy.Result != 0) return;
        UpdateTutoServerInfo(nfy.Kind, (byte)nfy.Status);
        if (nfy.AddItem is not { ItemKind: > 0 } present) return;
        Inventory.Instance.AddItemNum(ItemTrace.LessonReward, present.ItemKind, present.ItemNum);
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.Items, 0);
    }

    public void UpdateTutoServerInfo(int kind, byte status)
    {
        if (GetTuto(kind) is { } tutorial) tutorial.status = status;
        else _tutoServerInfo.Add(new(kind, status));
    }

    public void Send_Server_Tutorial_Set(int kind) => SendBytes(b => b.GS_TUTORIAL_SET_REQ(Kind: kind));
    public void Send_Server_Tutorial_Update(int kind, byte status) => SendBytes(b => b.GS_TUTORIAL_UPDATE_REQ(Kind: kind, Status: status));

    /// <summary>Reports what the player did; the step that waits for it ends.</summary>
    public void OnClear(TutorialStep_Type stepType, string value1 = "", string value2 = "")
    {
        if (CurrentGuide is not { IsRunning: true } guide) return;
        guide.ClearStep(stepType, value1, value2);
        CheckCurrentGuideComplition();
    }

    /// <summary>Opens a tutorial and tells the server; false when it is known already or has nothing to show.</summary>
    public bool OnNewTutorial(int tutokind, bool isForceSet = false, bool isForceComplete = false)
    {
        if (tutokind < 1 || PublicMethod.IsBattleRoyalServer() || GetTuto(tutokind) != null && !isForceSet) return false;
        UpdateTutoServerInfo(tutokind, 0);
        var shows = AddTutorial(tutokind);
        Send_Server_Tutorial_Set(tutokind);
        if (isForceComplete) Send_Server_Tutorial_Update(tutokind, 1);
        return shows;
    }

    /// <summary>The player has heard something that he need not hear again.</summary>
    public void Remember(int kind)
    {
        if (GetTuto(kind) == null) Send_Server_Tutorial_Set(kind);
        UpdateTutoServerInfo(kind, 1);
        Send_Server_Tutorial_Update(kind, 1);
    }

    /// <summary>Each kind of troops has a guide of its own when it is first trained.</summary>
    public void OnArmyComplete(int unitkind) => OnNewTutorial((int)eTUTORIAL_TYPE.UNIT_FIRST_RECRUIT_TIER_START + unitkind);

    /// <summary>Ends what taught the quest, and opens what follows it.</summary>
    public void OnQuestComplete(int questkind)
    {
        foreach (var guide in _tutorials.FindAll(guide => guide.QuestKind == questkind && questkind > 0))
        {
            if (guide.OpenCondition == TutorialGuide.TutorialCondition.QUEST_COMPLETE) guide.State = TutorialGuide.TutorialState.READY;
            else if (guide.CompleteCondition is TutorialGuide.TutorialCondition.QUEST_COMPLETE or TutorialGuide.TutorialCondition.QUEST_COMPLETE_ONLY)
            {
                guide.ClearAll();
                Complete(guide.Kind);
                OnCompleteTutorial(guide.Kind);
            }
            else continue;
            break;
        }
        OnNewTutorial(TutorialLinks.Follows(questkind));
    }

    public void OnCompleteTutorial(int tutokind)
    {
        InAppEventLogger.LogAppEvent("Completed_Tutorial", ("Type", tutokind));
        if (!HasClearTutorial(tutokind)) Send_Server_Tutorial_Update(tutokind, 1);
    }

    public TutorialGuide? Get(int kind) => _tutorials.Find(guide => guide.Kind == kind);

    /// <summary>Makes the guide of a kind; false when it is there already, or teaches nothing.</summary>
    public bool AddTutorial(int kind)
    {
        if (Get(kind) != null || PublicMethod.IsMaxCastleLevel() || TutorialContent.Make(kind) is not { } guide) return false;
        Add(kind, guide);
        return true;
    }

    public void Add(int kind, TutorialGuide guide)
    {
        guide.UpdateState();
        _tutorials.Add(guide);
        _tutorials.Sort((a, b) => (a.Priority, a.Kind).CompareTo((b.Priority, b.Kind)));
    }

    public void AddTutorialForce(int kind) => AddTutorial(kind);

    // ---- playing

    const float AsksAgain = 0.5f;

    /// <summary>Starts what is ready; else the guide of the recommended quest waits until the player taps the quest.</summary>
    void FindNextGuideAndStart()
    {
        var before = CurrentGuide;
        for (var i = 0; i < _tutorials.Count; i++)
        {
            var guide = _tutorials[i];
            if (guide.UpdateState() != TutorialGuide.TutorialState.READY || IsBusy(guide) || Clock.Now < guide.RestsUntil) continue;
            if (guide.Start() != TutorialGuide.StartResult.CANCEL)
            {
                OnChangeTutorial?.Invoke();
                return;
            }
            guide.RestsUntil = Clock.Now + AsksAgain;
        }
        var waiting = _tutorials.Find(guide => guide.State == TutorialGuide.TutorialState.WAIT);
        CurrentGuide = waiting;
        if (waiting != before) OnChangeTutorial?.Invoke();
    }

    void CheckCurrentGuideComplition()
    {
        if (CurrentGuide is not { IsRunning: true } guide || !guide.IsComplete()) return;
        EndCurrentGuide();
        Complete(guide.Kind);
    }

    void EndCurrentGuide()
    {
        var guide = CurrentGuide!;
        if (guide.CompleteCondition == TutorialGuide.TutorialCondition.QUEST_COMPLETE_ONLY)
        {
            guide.Reset();
            return;
        }
        if (guide.CompleteCondition != TutorialGuide.TutorialCondition.NO_COMPLETE) OnCompleteTutorial(guide.Kind);
        guide.ClearAll();
        CurrentGuide = null;
    }

    /// <summary>Forgets a guide that has ended.</summary>
    public void Complete(int tutoKind)
    {
        if (Get(tutoKind) is not { } guide || guide.CompleteCondition == TutorialGuide.TutorialCondition.QUEST_COMPLETE_ONLY
            && !AlreadyQuestCompleted(tutoKind)) return;
        if (CurrentGuide == guide) CurrentGuide = null;
        _tutorials.Remove(guide);
    }

    /// <summary>The player has done by himself what a tutorial would teach.</summary>
    public void CompleteTutorialForce(int tutokind)
    {
        if (Get(tutokind) is { } guide)
        {
            if (guide.IsRunning) guide.ClearAll();
            if (CurrentGuide == guide) CurrentGuide = null;
            _tutorials.Remove(guide);
        }
        OnCompleteTutorial(tutokind);
    }

    /// <summary>The player has left the guided path: the guide ends, and waits for its quest again when it has one.</summary>
    public void ResetCurrentGuide()
    {
        if (CurrentGuide is { IsRunning: true } guide)
        {
            if (guide.OpenCondition == TutorialGuide.TutorialCondition.QUEST_OPEN) guide.Reset();
            else
            {
                EndCurrentGuide();
                Complete(guide.Kind);
            }
        }
        GiveBack();
    }

    const int Tries = 3;
    const float Rest = 120;

    /// <summary>Something that a guide needs has not come. It is not done: it is tried again later, but not for ever.</summary>
    public void BreakOff(string why)
    {
        if (CurrentGuide is { IsRunning: true } guide)
        {
            Log.Warning($"Lesson {guide.Kind} breaks off: {why}");
            PutOff(guide);
            if (++guide.BrokenOff >= Tries) _tutorials.Remove(guide);
        }
        GiveBack();
    }

    /// <summary>It begins anew some time later.</summary>
    void PutOff(TutorialGuide guide)
    {
        guide.RestsUntil = Clock.Now + Rest;
        CurrentGuide = null;
        guide.Reset();
    }

    /// <summary>The player knows what the guide would teach, and is not told again.</summary>
    public void Dismiss()
    {
        if (CurrentGuide is { IsRunning: true } guide) CompleteTutorialForce(guide.Kind);
        GiveBack();
        OnChangeTutorial?.Invoke();
    }

    /// <summary>Every way out of a guide leads through here: the player has the whole screen again.</summary>
    public void GiveBack()
    {
        if (IsRunningGuide()) return;   // what a quest has ended was another one
        StopSpotGuide();
        DetachGuideArrowFromObject();
        Guide_BoxDlg.EndLesson();
    }

    /// <summary>What it teaches has ended under it.</summary>
    public void ResetGuide(int kind)
    {
        if (CurrentGuide?.Kind == kind) ResetCurrentGuide();
    }

    public void ClearCurrentGuideByForce() => ResetCurrentGuide();

    // ---- pointing

    /// <summary>Darkens all but a thing that is to be touched, and follows it; without one, all.</summary>
    public void SpotGuide(Node? target) => UIFormManager.Instance.GetUIForm<SpotGuideDlg>()?.Aim(target);
    public void StopSpotGuide() => UIFormManager.Instance.FindUIForm<SpotGuideDlg>()?.Close();

    public void AttachGuideArrowToObject(Node go) => UIFormManager.Instance.GetUIForm<GuideArrowDlg>()?.Guide(go);
    public void DetachGuideArrowFromObject() => UIFormManager.Instance.FindUIForm<GuideArrowDlg>()?.Close();
}
