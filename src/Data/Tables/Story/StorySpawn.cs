namespace GaleHarbour;

/// <summary>An object that a step of the story puts on the map.</summary>
public sealed record StorySpawn(long ID, int Type, int Kind, int X, int Y, int Menu, int Value1);
