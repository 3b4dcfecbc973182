namespace GaleHarbour;

/// <summary>The sea that all players share.</summary>
public sealed class FieldStage : SceneStage;
