namespace GaleHarbour;

/// <summary>One level of a guild skill.</summary>
public sealed class NrGuildSkillInfo : GuildSkillRow;
