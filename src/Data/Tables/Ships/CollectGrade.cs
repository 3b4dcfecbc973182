namespace GaleHarbour;

/// <summary>What selling a ship of a grade gives back.</summary>
public sealed record CollectGrade(int Grade, List<KindSet> Items);
