namespace GaleHarbour;

/// <summary>An effect on an object of the story.</summary>
public sealed record StoryGFX(int ID, string Effectfile, int Delay, int X, int Y, int Z);
