namespace GaleHarbour;

/// <summary>The home port.</summary>
public sealed class TerritoryStage : SceneStage;
