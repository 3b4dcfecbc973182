namespace GameLogic.Resources;

/// <summary>A bundle of resources, as a price or a stock.</summary>
public record struct ASSET(long bread, long wood, long iron, long silver, long gold, long item);
