namespace GaleHarbour.Engine;

/// <summary>What fills a scroll view.</summary>
public enum ContentKind { None = 0, Sheet = 1, DynamicGrid = 2, InfinityGrid = 3 }
