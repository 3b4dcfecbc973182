namespace GaleHarbour;

/// <summary>The main object: owns the stage machine, the timers of shops and mail, and the presentation of the port.</summary>
public sealed partial class GameMain
{
    static readonly PerWorld<GameMain?> _instance = new(() => null);
    static readonly PerWorld<bool> _isFieldLoading = new(() => false);

    public GameMain() => _instance.Value = this;

    /// <summary>The one main object; it stands from the first scene on.</summary>
    public static GameMain Instance => _instance.Value!;

    /// <summary>Set by the game-time message when the player is not in the port.</summary>
    public static bool isFieldLoading
    {
        get => _isFieldLoading.Value;
        set => _isFieldLoading.Value = value;
    }

    /// <summary>Name of the stage as last seen by the frame loop.</summary>
    public string? mainStage;
    public string PrevStageName = "";

    /// <summary>Test switches of the shops.</summary>
    public bool IsQAWasPurchase, IsQAGameServerPurchase;

    public static bool IsStartStage => IsStage("StartStage");
    public static bool IsTerritoryStage => IsStage("TerritoryStage");
    public static bool IsFieldStage => IsStage("FieldStage");
    public static bool IsFieldMapStage => IsStage("FieldMapStage");
    public static bool IsReplayBattleStage => IsStage("ReplayBattleStage");
    public static bool IsStoryStage => IsStage("StoryStage");
    public static bool IsIntroStage => IsStage("IntroStage");
    public static bool IsWorldMapStage => IsStage("WorldMapStage");

    static bool IsStage(string name) => _instance.Value?.mainStage == name;

    public void ChangeStage(Type stage) => Pending.Do();
    public void RunStartStage() => Pending.Do();
    public void SetActiveMapRoot(Type stage) => Pending.Do();
    public void InitMapDataRoot() => Pending.Do();
}
