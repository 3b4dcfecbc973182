namespace GaleHarbour;

/// <summary>A member with his place among those who have brought the most.</summary>
public sealed record GuildRankLine(int Place, GuildMember Member);
