namespace GaleHarbour;

/// <summary>The sea of a story.</summary>
public sealed class StoryStage : SceneStage;
