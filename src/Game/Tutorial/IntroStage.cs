namespace GaleHarbour;

/// <summary>The scenes before the first day.</summary>
public sealed class IntroStage : SceneStage;
