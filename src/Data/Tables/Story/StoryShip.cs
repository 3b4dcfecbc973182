namespace GaleHarbour;

/// <summary>A ship of a fleet in the story.</summary>
public sealed record StoryShip(int shipKind, int unitKind, int unitCount);
