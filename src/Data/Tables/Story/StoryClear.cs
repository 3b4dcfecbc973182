namespace GaleHarbour;

/// <summary>What ends a step of the story.</summary>
public sealed record StoryClear(int type, int Kind, int Quantity);
