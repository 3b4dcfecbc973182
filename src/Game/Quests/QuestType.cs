namespace GaleHarbour;

/// <summary>Kinds of quests.</summary>
public enum QuestType { NORMAL, DAILY, CHALLENGE, GUILD, SECRETMISSION }
