using System.Collections;

namespace GaleHarbour;

/// <summary>The main object: starts the client, owns the stage machine and drives its frames; it outlives every scene.</summary>
public sealed partial class GameMain : Component
{
    const string NodeName = "@GameMain";
    const float SettingsKept = 3;

    /// <summary>Below which node of the scene each stage stands.</summary>
    static readonly Dictionary<Type, string> _roots = new()
    {
        [typeof(FieldStage)] = "@FieldRoot",
        [typeof(TerritoryStage)] = "@TerritoryRoot",
        [typeof(FieldMapStage)] = "@FieldMapRoot",
        [typeof(StoryStage)] = "@S_playRoot",
        [typeof(WorldMapStage)] = "@WorldMapRoot",
        [typeof(ReplayBattleStage)] = "@ReplayRoot",
    };

    static readonly PerWorld<GameMain?> _instance = new(() => null);
    static readonly PerWorld<CoFSM> _stage = new(() => new(true));
    static readonly PerWorld<bool> _isFieldLoading = new(() => false);
    static readonly PerWorld<bool> m_bIsInitialExecution = new(() => true);

    readonly Dictionary<Type, Node> _mapData = [];
    Node? m_U_Ship_Docking;

    /// <summary>The one main object; it stands from the first scene on.</summary>
    public static GameMain Instance => _instance.Value!;
    public static CoFSM Stages => _stage.Value;

    /// <summary>Set by the game-time message when the player is not in the port.</summary>
    public static bool isFieldLoading
    {
        get => _isFieldLoading.Value;
        set => _isFieldLoading.Value = value;
    }

    /// <summary>True until the port is shown for the first time after the start.</summary>
    public static bool IsInitialExecution => m_bIsInitialExecution.Value;

    /// <summary>Told of each accepted change, with the new stage.</summary>
    public event Action<CoState>? onChangeScene;

    /// <summary>Name of the main state as last seen by the frame loop.</summary>
    public string? mainStage;
    public string PrevStageName = "";

    /// <summary>Test switches of the shops.</summary>
    public bool IsQAWasPurchase, IsQAGameServerPurchase;

    public CoState? GetCurCoState => Stages.curMainState;

    public static bool IsStartStage => IsStage<StartStage>();
    public static bool IsTerritoryStage => IsStage<TerritoryStage>();
    public static bool IsFieldStage => IsStage<FieldStage>();
    public static bool IsFieldMapStage => IsStage<FieldMapStage>();
    public static bool IsReplayBattleStage => IsStage<ReplayBattleStage>();
    public static bool IsStoryStage => IsStage<StoryStage>();
    public static bool IsIntroStage => IsStage<IntroStage>();
    public static bool IsWorldMapStage => IsStage<WorldMapStage>();

    static bool IsStage<T>() where T : CoState => Stages.curMainState is T;

    public Params PARAMS => Node.GetOrAdd<Params>();

    public Node? goU_Ship_Docking => m_U_Ship_Docking ??= Assets.Load<Node>("Char/3D/Ship/U_Ship/U_Ship_Ani/U_Ship_Docking");

    /// <summary>Puts the main object and the framework object into the scene: from then on the client starts by itself.</summary>
    public static GameMain Launch()
    {
        var node = new Node(NodeName);
        node.KeepAcrossScenes();
        node.Add<GameFramework>();
        return node.Add<GameMain>();
    }

    protected override void Created()
    {
        SetLogSwitches();
        _instance.Value = this;
        KeyClip.Heard = ClipCalls.Hear;
        Emoji.Atlas = AtlasManager.Instance.Get("Atlas_Emoji");
        PerformanceChecker.SetStartTime();
        Call(Prefs.Flush, SettingsKept, SettingsKept);   // the game may end at any moment
    }

    protected override void FirstFrame() => Run(StartUp());

    protected override void Frame()
    {
        GameEventController.Instance.UpdateEvent();
        Waiting.Update();
        DebugReceiver.Instance.Updata_Debug();
        Stages.UpdateCoState();
        if (mainStage == Stages.mainStateName) return;
        mainStage = Stages.mainStateName;
        Stages.OnChangeMainState();
    }

    /// <summary>
    /// Ends the running stage at once; the new one starts with the next frame. Refused while the stages themselves make their step:
    /// there a stage names the one that follows it.
    /// </summary>
    public void ChangeStage(Type stage)
    {
        // a battle may follow a battle, and a second change the first one in the same frame
        if (GetCurCoState != null && (stage != typeof(ReplayBattleStage) || !IsReplayBattleStage)) PrevStageName = Stages.mainStateName;
        var state = StagePool.GetStage(stage) ?? throw new ArgumentException($"{stage} is no stage of the pool");
        if (!Stages.ChangeMainState(state)) return;
        onChangeScene?.Invoke(state);
        GameEventController.Instance.updatedEvent = eGameEvent.StageChanged;
    }

    /// <summary>Begins anew with the login, as after a lost session.</summary>
    public void RunStartStage()
    {
        m_bIsInitialExecution.Value = true;
        ChangeStage(typeof(StartStage));
    }

    public void SetInitialExecution() => m_bIsInitialExecution.Value = false;

    /// <summary>The node of the scene below which the stage stands.</summary>
    public Node? GetMapData(Type stage)
    {
        if (Ok(_mapData.GetValueOrDefault(stage))) return _mapData[stage];
        if (!_roots.TryGetValue(stage, out var name) || Node.FindActive(name) is not { } root) return null;
        return _mapData[stage] = root;
    }

    /// <summary>Shows the stage's root and hides those of the others.</summary>
    public void SetActiveMapRoot(Type stage)
    {
        // The new one comes last: what it sets for the whole scene, such as the night, stays.
        foreach (var (owner, root) in _mapData)
            if (owner != stage) root.On = false;
        if (_mapData.GetValueOrDefault(stage) is { } shown) shown.On = true;
    }

    /// <summary>Finds the stages' roots in a new scene and hides them. The replay brings its own.</summary>
    public void InitMapDataRoot()
    {
        foreach (var stage in _roots.Keys)
            if (stage != typeof(ReplayBattleStage) && !Ok(_mapData.GetValueOrDefault(stage)) && GetMapData(stage) is { } root)
                root.On = false;
    }

    /// <summary>Runs a task here, where it outlives forms and stages.</summary>
    public TaskRef? UpdateCoroutine(IEnumerator? routine) => routine == null ? null : Run(routine);

    /// <summary>Texts of tables write a line break as \n.</summary>
    public static string ReplaceNewLine(string text) => text.Replace("\\n", "\n");

    IEnumerator StartUp()
    {
        yield return null;
        StartGameMain();
    }

    void StartGameMain()
    {
        DataClient.Now = Language.Instance;
        GameCameraController.Make();
        TableTextLoader.Load_LoadingFirstText();
        StagePool.InitializeStagePool();
        RunStartStage();
        if (Display.Width > 1.3f * Display.Height) UIFormManager.Instance.OpenUIForm<ViduZevavDlg>();
    }

    static void SetLogSwitches()
    {
#if DEBUG
        NDebug.EnableAllLogType(IsOn("log"), IsOn("warning"), IsOn("error"), IsOn("assert"), IsOn("exception"));

        static bool IsOn(string kind) => Prefs.GetInt($"[NDebug:{kind}]", 1) == 1;
#else
        NDebug.EnableAllLogType(log: false, warning: false, error: true, assert: false, exception: false);
#endif
    }
}
