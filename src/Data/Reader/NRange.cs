namespace GaleHarbour;

/// <summary>Two bounds written as "min~max" in a cell.</summary>
public record struct NRange(int min, int max);
