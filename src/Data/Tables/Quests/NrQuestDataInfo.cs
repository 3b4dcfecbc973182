namespace GaleHarbour;

/// <summary>A quest of the player.</summary>
public sealed class NrQuestDataInfo : QuestRow;
