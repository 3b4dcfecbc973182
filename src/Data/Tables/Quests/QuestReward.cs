namespace GaleHarbour;

/// <summary>One item reward of a quest, event or story chapter.</summary>
public sealed record QuestReward([property: Refers<TableItemInfo>] int Kind, int Quantity);
