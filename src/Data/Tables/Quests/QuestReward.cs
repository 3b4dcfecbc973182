namespace GaleHarbour;

/// <summary>One item reward of a quest, event or story chapter.</summary>
public sealed record QuestReward(int Kind, int Quantity);
