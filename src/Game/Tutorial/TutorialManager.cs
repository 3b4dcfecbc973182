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

    public void Init() => Pending.Do();
    public void Start() => Pending.Do();
    public void Release() => Pending.Do();

    public void TutorialGetNfy(Fb.GS_TUTORIAL_GET_NFY nfy) => Pending.Do();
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
    public void Send_Server_Tutorial_Update(int kind, byte status) => Pending.Do();

    /// <summary>Reports what the player did; the step that waits for it ends.</summary>
    public void OnClear(TutorialStep_Type stepType, string value1 = "", string value2 = "") => Pending.Do();
    public bool OnNewTutorial(int tutokind, bool isForceSet = false, bool isForceComplete = false) => Pending.Value<bool>();
    public void OnArmyComplete(int unitkind) => Pending.Do();
    public void OnQuestComplete(int questkind) => Pending.Do();
    public void OnCompleteQuest(int questkind) => Pending.Do();
    public void OnCompleteTutorial(int tutokind) => Pending.Do();
    public void OnPackageEvent() => Pending.Do();

    public TutorialGuide? Get(int kind) => Pending.Value<TutorialGuide>();
    public bool AddTutorial(int kind, int value) => Pending.Value<bool>();
    public void Add(int kind, TutorialGuide guide) => Pending.Do();
    public void AddTutorialForce(int kind) => Pending.Do();
    public void Complete(int tutoKind) => Pending.Do();
    public void CompleteTutorialForce(int tutokind) => Pending.Do();
    public void ResetCurrentGuide() => Pending.Do();
    public void ClearCurrentGuideByForce() => Pending.Do();

    public void StopSpotGuide() => Pending.Do();
    public void AttachGuideArrowToObject(Node go, Vector3 manual_offset = default) => Pending.Do();
    public void DetachGuideArrowFromObject() => Pending.Do();
    public void Debug_Replay() => Pending.Do();
}
