namespace GaleHarbour;

/// <summary>A sound of the story: its delay in milliseconds, its volume in percent.</summary>
public sealed record StorySFX(string Soundfile, int Delay, int Volumne);
