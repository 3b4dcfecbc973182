namespace GaleHarbour;

/// <summary>So many troops of a tier.</summary>
public record struct Troop(int Tier, int Count);
