namespace GaleHarbour;

/// <summary>One buff reward of a quest, event or story chapter.</summary>
public sealed record BuffReward(int Kind, int Value, int Percentage);
