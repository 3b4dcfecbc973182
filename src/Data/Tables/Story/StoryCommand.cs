namespace GaleHarbour;

/// <summary>Something that happens in a step of the story.</summary>
public sealed record StoryCommand(int type, int id, int value1, int value2);
