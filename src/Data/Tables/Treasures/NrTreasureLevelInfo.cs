namespace GaleHarbour;

/// <summary>The experience at which a treasure reaches a level, and its buff in percent there.</summary>
public sealed record NrTreasureLevelInfo(int requireExp, int buffPercentage);
