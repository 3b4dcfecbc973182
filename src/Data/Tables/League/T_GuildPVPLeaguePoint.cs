namespace GaleHarbour;

/// <summary>The points of the guilds' battleground.</summary>
public sealed class T_GuildPVPLeaguePoint() : SectionTable<GUILDPVPREWARDLEAGUEPOINTINFO>("[POINT]", row => row.pointKind);
