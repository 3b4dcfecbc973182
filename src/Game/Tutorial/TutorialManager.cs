namespace GaleHarbour;

/// <summary>Runs the tutorials. The whole game reports to it what the player has done.</summary>
public sealed partial class TutorialManager : NrTSingleton<TutorialManager>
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

    public Action? OnChangeTutorial;
    public TutorialGuide? CurrentGuide { get; set; }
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
    public void Start() => Pending.Do();

    public void Release()
    {
        QuestManager.Instance.OnChangeRecommandQuest -= CheckQuestForTutorial;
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
        for (var i = 0; i < Math.Min(nfy.KindsLength, nfy.StatusLength); i++)
        {
            var (kind, status) = (nfy.GetKinds(i), nfy.GetStatus(i));
            if (AlreadyQuestCompleted(kind)) continue;
            _tutoServerInfo.Add(new(kind, status));
            if (status == 0) AddTutorial(kind, QuestValue(kind));
        }
        CheckQuestForTutorial();
    }

    static int QuestValue(int kind) => TableQuestInfo.Instance.Get(TutorialLinks.QuestOf(kind))?.ConditionValue ?? 0;
    static bool AlreadyQuestCompleted(int kind) => TutorialLinks.QuestOf(kind) is > 0 and var quest
        && (QuestManager.Instance.NormalQuestList.Get(QuestCompleteType.COMPLETED, quest) != null || QuestManager.Instance.NormalQuestList.Get(QuestCompleteType.REWARDED, quest) != null);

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
        if (nfy.Result == 0) UpdateTutoServerInfo(nfy.Kind, (byte)nfy.Status);
    }
    public void UpdateTutoServerInfo(int kind, byte status)
    {
        if (GetTuto(kind) is { } tutorial) tutorial.status = status;
        else _tutoServerInfo.Add(new(kind, status));
    }

    public void Send_Server_Tutorial_Set(int kind) => NFlatBufferBuilder.SendBytes(b => Fb.GS_TUTORIAL_SET_REQ.CreateGS_TUTORIAL_SET_REQ(b, Kind: kind));
    public void Send_Server_Tutorial_Update(int kind, byte status) => NFlatBufferBuilder.SendBytes(b => Fb.GS_TUTORIAL_UPDATE_REQ.CreateGS_TUTORIAL_UPDATE_REQ(b, Kind: kind, Status: status));

    /// <summary>Reports what the player did; the step that waits for it ends.</summary>
    public void OnClear(TutorialStep_Type stepType, string value1 = "", string value2 = "") => Pending.Do();

    /// <summary>Opens a tutorial and tells the server; false when it is known already or has nothing to show.</summary>
    public bool OnNewTutorial(int tutokind, bool isForceSet = false, bool isForceComplete = false)
    {
        if (tutokind < 1 || PublicMethod.IsBattleRoyalServer() || GetTuto(tutokind) != null && !isForceSet) return false;
        UpdateTutoServerInfo(tutokind, 0);
        var shows = AddTutorial(tutokind, QuestValue(tutokind));
        Send_Server_Tutorial_Set(tutokind);
        if (isForceComplete) Send_Server_Tutorial_Update(tutokind, 1);
        return shows;
    }

    /// <summary>Each kind of troops has a guide of its own when it is first trained.</summary>
    public void OnArmyComplete(int unitkind) => OnNewTutorial(unitkind + 900);
    public void OnQuestComplete(int questkind) => OnNewTutorial(TutorialLinks.Follows(questkind));

    public void OnCompleteTutorial(int tutokind)
    {
        if (!HasClearTutorial(tutokind)) Send_Server_Tutorial_Update(tutokind, 1);
    }
    public void OnPackageEvent() => Pending.Do();

    public TutorialGuide? Get(int kind) => _tutorials.Find(guide => guide.Kind == kind);
    public bool AddTutorial(int kind, int value) => Pending.Value<bool>();
    public void Add(int kind, TutorialGuide guide) => Pending.Do();
    public void AddTutorialForce(int kind) => Pending.Do();
    public void Complete(int tutoKind) => Pending.Do();

    /// <summary>The player has done by himself what a tutorial would teach.</summary>
    public void CompleteTutorialForce(int tutokind)
    {
        if (CurrentGuide?.Kind == tutokind) CurrentGuide = null;
        _tutorials.RemoveAll(guide => guide.Kind == tutokind);
        OnCompleteTutorial(tutokind);
    }

    public void ResetCurrentGuide() => Pending.Do();
    public void ClearCurrentGuideByForce() => Pending.Do();

    public void StopSpotGuide() => Pending.Do();
    public void AttachGuideArrowToObject(Node go, Vector3 manual_offset = default) => Pending.Do();
    public void DetachGuideArrowFromObject() => Pending.Do();
    public void Debug_Replay() => Pending.Do();
}
