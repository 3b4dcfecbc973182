namespace GaleHarbour;

/// <summary>The seas of all worlds.</summary>
public sealed class WorldMapStage : SceneStage;
