namespace GaleHarbour;

/// <summary>A line in the list of members: a rank, or somebody who has it. Rank 0 are those who want to join.</summary>
public sealed record GuildMemberLine(eGUILD_MEMBER_RANK Rank, GuildMember[] All, GuildMember? Member = null);
