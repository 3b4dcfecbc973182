namespace GaleHarbour;

/// <summary>The map of the sea.</summary>
public sealed class FieldMapStage : SceneStage;
