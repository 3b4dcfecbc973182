namespace GaleHarbour;

/// <summary>How far a quest is.</summary>
public enum QuestCompleteType { REWARDED, COMPLETED, PROCESSING, END }
