namespace GaleHarbour;

/// <summary>A quest of a guild.</summary>
public sealed class NrGuildQuestDataInfo : QuestRow;
