namespace GaleHarbour;

/// <summary>One level of a guild research.</summary>
public sealed class NrGuildResearchInfo : GuildSkillRow;
