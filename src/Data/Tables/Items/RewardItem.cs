namespace GaleHarbour;

/// <summary>So many items of a kind, as a table gives them for a reward.</summary>
public record struct RewardItem([property: Refers<TableItemInfo>] int itemKind, int itemCnt);
