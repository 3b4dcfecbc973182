namespace GaleHarbour;

/// <summary>A battle, told again.</summary>
public sealed class ReplayBattleStage : SceneStage;
