namespace GaleHarbour;

/// <summary>What a product gives on one of its days.</summary>
public sealed record MonthlyRewardItem(List<Item> RewardItems);
