namespace GaleHarbour;

/// <summary>How far a quest is. Lists hold only the first three.</summary>
public enum QuestCompleteType { REWARDED, COMPLETED, PROCESSING, EVENT_WAIT, PROCESSING_WAIT, EXPIRE, INVALID, END }
